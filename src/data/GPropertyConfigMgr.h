// The names of the properties that game masters can change, "cfg_property.json".
#pragma once

#include <string>
#include <vector>

#include "base/Singleton.h"

namespace GSET {

class GPropertyConfigMgr : public Singleton<GPropertyConfigMgr> {
 public:
  void Read(const char* data, int len);
  const std::vector<std::string>& names() const { return names_; }

 private:
  std::vector<std::string> names_;
};

}  // namespace GSET
