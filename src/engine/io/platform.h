// What the system around the program does for it.
#pragma once

#include <functional>
#include <string>

#include "engine/io/files.h"

namespace engine::Platform {

void openUrl(Str address);  // in the system's browser
std::string macAddress();   // "" when unknown, as the next
std::string ipAddress();

/// Seals a text with a key that the desktop's key service keeps. Empty when there is no key.
Data protect(Str text);
bool unprotect(const Data& sealed, std::string& text);
void setProtectionKey(const Data& key);  // for tests

/// Hands a request to the program around us; without a handler the answer is "".
std::string hostCall(Str method, Str argument);
void setHostHandler(std::function<std::string(Str method, Str argument)> handler);

}  // namespace engine::Platform
