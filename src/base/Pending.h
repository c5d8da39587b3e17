// Marks a function whose feature isn't built yet.
#pragma once

/// The only line of such a function: logs "pending: CLASS::FUNCTION" the first time that it runs.
#define PENDING()                                               \
  do {                                                          \
    static const bool logged = logPending(__PRETTY_FUNCTION__); \
    (void)logged;                                               \
  } while (false)

bool logPending(const char* signature);
