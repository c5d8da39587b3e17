/*
 * Shortens a compiler's function signature to the bare name and logs it.
 */
#include "base/Pending.h"

#include <string>

#include "engine/base/log.h"

bool logPending(const char* signature) {
  std::string name = signature;
  name.resize(std::min(name.find('('), name.size()));
  // Cut at the parenthesis, "void A::b(int)" is "void A::b"; dropping all up to the last blank
  // leaves "A::b".
  name.erase(0, name.rfind(' ') + 1);
  engine::log("pending: %s", name.c_str());
  return true;
}
