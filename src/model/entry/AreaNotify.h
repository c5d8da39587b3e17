// What the server-area model tells and asks its view.
#pragma once

#include <string>
#include <vector>

#include "model/Notified.h"

namespace GMODEL {

class AreaNotify : public Notify {
 public:
  virtual void updateGroupData(const std::vector<std::string>& groupNames, int groupIndex) = 0;
  virtual void updateAreaData(const std::vector<std::string>& areaNames, int areaIndex, int groupIndex) = 0;
  virtual void updateHistoryName(const std::string& name) = 0;
  // submitArea reads this and getIndexArea when the player confirms, so both must count as the
  // lists last sent to updateGroupData and updateAreaData do.
  virtual int getIndexPanel() = 0;
  virtual int getIndexArea() = 0;
  virtual void closeView() = 0;

 protected:
  // Protected, so nobody deletes a view through this type.
  ~AreaNotify() = default;
};

}  // namespace GMODEL
