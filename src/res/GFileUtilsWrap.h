// How the client looks files up and reads them, from any thread.
#pragma once

#include <string>

#include "base/Singleton.h"
#include "engine/io/files.h"
#include "engine/io/value.h"

namespace GRES {

class GFileUtilsWrap : public Singleton<GFileUtilsWrap> {
 public:
  void Wrap_fullPathForFilename(const std::string& name, std::string& path);  // "" when there is no such file
  void Wrap_getDataFromFile(const std::string& path, engine::Data& buffer);   // empty when missing, as the next
  void Wrap_getValueMapFromFile(const std::string& path, engine::ValueMap& map);
  bool Wrap_isFileExist(const std::string& path);
  void Wrap_getWritablePath(std::string& path);
};

}  // namespace GRES

void getMD5(const std::string& text, std::string& digest);  // 32 lower-case digits
