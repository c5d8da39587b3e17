/*
 * Collects the existing .png files that a layout names by walking its parsed values. open gathers
 * definitions from the file and its includes; look then walks the file itself and turns to a
 * definition when a "kind" or a child's key names it.
 */
#include "engine/ui/layoutpictures.h"

#include <map>
#include <set>

#include "engine/io/files.h"
#include "engine/ui/layoutvalue.h"

namespace engine {
namespace {

struct Search {
  std::map<std::string, LayoutValue> documents;
  std::multimap<std::string, const LayoutValue*> unusedKinds;
  std::set<std::string> found;

  const LayoutValue& open(Str file) {
    const auto [entry, isNew] = documents.try_emplace(file);
    LayoutValue& document = entry->second;
    // The entry is made before the includes are followed, so files that include each other don't
    // recurse forever.
    if (!isNew || !LayoutValue::parse(Files::readText(file), document).empty()) return document;
    if (const auto* files = document.find("include")) {
      for (auto& [key, name] : files->members) open(name.text);
    }
    if (const auto* definitions = document.find("define")) {
      for (auto& [name, definition] : definitions->members) unusedKinds.emplace(name, &definition);
    }
    return document;
  }

  // extract takes a definition out before it is searched, which ends the recursion for kinds that
  // name themselves.
  void use(Str kind) {
    while (const auto definition = unusedKinds.extract(kind)) look(*definition.mapped());
  }

  void look(const LayoutValue& value) {
    if (value.text.ends_with(".png") && Files::exists(value.text)) found.insert(value.text);
    for (auto& [key, member] : value.members) {
      if (key == "define") continue;
      if (key == "kind") use(member.text);
      if (const size_t blank = key.find(' '); blank != key.npos) use(key.substr(0, blank));
      look(member);
    }
  }
};

}  // namespace

std::vector<std::string> LayoutFile::pictures(Str file) {
  Search search;
  search.look(search.open(file));
  return {search.found.begin(), search.found.end()};
}

}  // namespace engine
