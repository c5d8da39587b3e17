// The player's options, and their definitions.
#pragma once

#include <string>

#include "base/Singleton.h"
#include "model/settings/EventSMType.h"

namespace GGAME {

class GControllerSettingMenu : public Singleton<GControllerSettingMenu> {
 public:
  void Read(const char* data, int len);  // the definitions, "cfg_set.json"
  void delayReadGood();                  // all tables are there
  void initUserLocalData();              // the settings that the server keeps have arrived

  bool getStateByTag(EventSMType option) const;  // is it on?
  std::string getStateStringByTag(EventSMType option) const;
  void emitMessageState(EventSMType option, int value);
  void emitMessageState(EventSMType option, const std::string& value);
  void openSettingMenu();

  bool isCan_mobile_auto_move() const { return getStateByTag(EventSMType::auto_move); }
  bool isFixJoyStick() const { return getStateByTag(EventSMType::fix_joystick); }
  bool getShowNameTitle() const { return getStateByTag(EventSMType::show_name_title); }
  bool getShowNameAll() const { return getStateByTag(EventSMType::show_name_all); }
  bool getSimpleMonster() const { return getStateByTag(EventSMType::simple_monster); }
  bool getSimplePlayer() const { return getStateByTag(EventSMType::simple_player); }
  bool getGoodAutopickByName(const std::string& name) const;
  bool getGoodShownameByName(const std::string& name) const;

  // Practising a skill
  bool canAutoSkill() const;
  std::string getAutoSkillName() const;
  void setUserSkillTime();

  // Potions
  void updateHpMpState(bool life, int value, int max);
  int getIndexGoodByIdBag(int configId) const;       // -1: none
  int getGoodsByPositionInBody(int position) const;  // 0: none
  bool sendUserGood(int container, int cell);
};

inline bool isOn(EventSMType option) { return GControllerSettingMenu::getInstance()->getStateByTag(option); }

}  // namespace GGAME
