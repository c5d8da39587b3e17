/*
 * Thin forwards to the engine's file and property list readers; each result replaces what the
 * caller's variable held, so nothing old is left in it when a file is missing.
 */
#include "res/GFileUtilsWrap.h"

#include "engine/io/digest.h"

namespace GRES {

void GFileUtilsWrap::Wrap_fullPathForFilename(const std::string& name, std::string& path) {
  path = engine::Files::fullPath(name);
}

void GFileUtilsWrap::Wrap_getDataFromFile(const std::string& path, engine::Data& buffer) {
  buffer = engine::Files::read(path);
}

void GFileUtilsWrap::Wrap_getValueMapFromFile(const std::string& path, engine::ValueMap& map) {
  map = engine::PropertyList::load(path);
}

bool GFileUtilsWrap::Wrap_isFileExist(const std::string& path) { return engine::Files::exists(path); }

void GFileUtilsWrap::Wrap_getWritablePath(std::string& path) { path = engine::Files::writablePath(); }

}  // namespace GRES

void getMD5(const std::string& text, std::string& digest) { digest = engine::md5Hex(text.data(), text.size()); }
