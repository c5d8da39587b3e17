// What stands behind the window of the player's own equipment, attributes and skills.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GMODEL {

class PropertyModel {
 public:
  void notifyGuildInfoChanged();
  void setGoods(int position);
  void deleteGoods(int position);
  void setGoodsVisible(int position, bool visible);
  void showAllGoods();
  void clearChooseState();
  void setFashionNudeShow(bool nude);  // while its armour is in the hand
  void setRoleName(const std::string& name);
  void onAttrChanged();
  void onStateChanged();
  void onFashionChanged(bool shown);
  void reloadSkill();
  void updateSkillInfo();
  void notifyHairChange(int hair);
};

}  // namespace GMODEL
