// The pictures of the minimaps.
#pragma once

#include <map>
#include <string>

#include "base/Singleton.h"

namespace GSET {

class MiniMapMgr : public Singleton<MiniMapMgr> {
 public:
  /// "MiniMap.txt": lines of a map key and a picture number. A key that is already known keeps its picture.
  void read(const char* data, int len);
  const std::map<std::string, std::string>& pictures() const { return pictures_; }

  std::string getMapName(int number) const;                   // the picture of that number, from 1; "" below
  std::string findMiniMap(const std::string& mapName) const;  // the picture that the map table names; "" when none

 private:
  std::map<std::string, std::string> pictures_;
};

}  // namespace GSET
