// What stands behind the window of the player's own equipment, attributes and skills.
#pragma once

#include <optional>

#include "model/character/PropertyNotify.h"

namespace GMODEL {

class PropertyModel : public BodyViews<WornNotify, PropertyNotify> {
 public:
  // What is worn
  void setGoods(int position);
  void deleteGoods(int position);
  void setGoodsVisible(int position, bool visible);
  void showAllGoods();
  GCORE::GGoods* getBodyGoods(int position) const;
  bool hasFashionArmor() const;
  bool hasBambooHat() const;
  int unloadEquip(int position);  // answers the cell of the bag that it goes to; negative: the bag is full

  // Looks and names
  void changeFashion();
  void onFashionChanged(bool shown);
  void setFashionNudeShow(bool nude);  // while its armour is in the hand
  void notifyHairChange(int hair);
  int getSex() const;
  int getHairId() const;
  void setRoleName(const std::string& name);
  void notifyGuildInfoChanged();

  // Numbers. The server sends the finer ones only while it is asked to.
  void onAttrChanged();
  void updateGem() { onAttrChanged(); }
  void onStateChanged();
  void openAttrNotify(bool open);
  void openSkillNotify(bool open);

  // Skills, in pages that count from 1
  void loadSkill();  // only the first time
  void reloadSkill();
  void updateSkillInfo();
  void nextSkillPage();
  void preSkillPage();
  void skillPage(int page);
  int totalSkillPage() const;
  void showSkillDialog(GCORE::GSkillBase* skill);
  void updateSkillKey(int key);  // of the skill that the dialog was last shown for

 private:
  int curSkillPage_ = 0;
  std::optional<unsigned short> selectSkill_;  // by its id: it may be lost while the dialog is open
};

std::string shownSkillName(unsigned short skillId);

}  // namespace GMODEL
