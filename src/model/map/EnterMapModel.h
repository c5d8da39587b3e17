// What stands behind the window of the whole map.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GCORE {
class GMap;
}  // namespace GCORE

namespace GMODEL {

class EnterMapModel {
 public:
  void onEnterMap(GCORE::GMap* map);
  void onLeaveMap();
};

}  // namespace GMODEL
