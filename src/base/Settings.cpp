/*
 * Builds one set of settings on the first lookup and answers all later ones from it. The package's
 * file is the base, and the files named in the environment are laid over it in their order.
 */
#include "base/Settings.h"

#include <cstdlib>
#include <fstream>
#include <iterator>
#include <sstream>

#include "engine/base/log.h"
#include "engine/io/files.h"
#include "engine/io/json.h"

namespace {

// Replaces whole top-level entries: a nested object in the file takes the place of the old one and
// isn't merged with it.
void layOver(engine::Json& settings, const std::string& file) {
  std::ifstream text(file);
  const engine::Json changes(std::string(std::istreambuf_iterator<char>(text), {}));
  if (changes.isEmpty()) engine::log("the settings of CLOUDPASS_SETTINGS cannot be read: %s", file.c_str());
  for (auto& name : changes.keys()) {
    engine::Json value;
    if (changes.Get(name, value)) settings.set(name, value);
  }
}

engine::Json readAll() {
  // Only the package's own: patches come from download servers, and the keys that check them stand here.
  engine::Json settings(engine::Files::readText(engine::Files::packagePath() + "settings.json"));
  if (settings.isEmpty()) engine::log("settings.json is missing or broken");
  const char* own = getenv("CLOUDPASS_SETTINGS");
  // getenv gives null when the variable is unset; the empty text then yields no names, and the
  // package's values stand alone.
  std::istringstream names(own ? own : "");
  for (std::string name; std::getline(names, name, ':');) layOver(settings, name);
  return settings;
}

const engine::Json& all() {
  // The language runs this initializer once even when threads race for it. The object is never
  // deleted, so the reference stays valid until the program ends.
  static const auto* settings = new engine::Json(readAll());
  return *settings;
}

}  // namespace

namespace Settings {
std::string text(const std::string& name) { return all().value(name, ""); }
int number(const std::string& name) { return all().value(name, 0); }
}  // namespace Settings
