/*
 * Turns a role's numbers into texts: occupation 2 gives the one for "magic", 4 gives "", and any
 * sex but 1 "female".
 */
#include "ui/common/entry/RoleText.h"

#include "data/StringConfigMgr.h"

namespace GGAME {

std::string occupationText(int occupation) {
  constexpr const char* keys[] = {"warrior", "magic", "taoist"};
  return occupation >= 1 && occupation <= 3 ? GSET::text(keys[occupation - 1]) : "";
}

std::string sexText(int sex) { return GSET::text(sex == 1 ? "male" : "female"); }

}  // namespace GGAME
