// The player's choice of a server area. It lasts as long as the program.
#pragma once

#include <string>

#include "model/entry/AreaNotify.h"

namespace GMODEL {

class AreaModel {
 public:
  Notified<AreaNotify> notify;
  // Of the area that was confirmed last
  std::string areaName, areaId, gameId, serverId, rechargeRatio;

  void loadArea();                     // fills the view, with the choice of the last time marked
  void selectSection(int groupIndex);  // shows the areas of another group
  void submitArea();                   // takes what the player marked
  void takeRememberedArea();           // without a view; the first, if none is remembered
  const std::string& getChooseAreaName() const { return areaName; }
  int getRechargeRatio() const;
};

}  // namespace GMODEL
