// The player's options, and their definitions.
#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "base/Singleton.h"
#include "model/settings/AutoPotions.h"
#include "model/settings/EventSMType.h"

namespace GGAME {

/// An option. Its value is a text: "1" is on, numbers are decimal.
struct SetMenuConfig {
  void clearHero() { value = defaultValue; }

  std::string tag;
  std::string name, tip;  // its label and its line of help
  std::string defaultValue, value;
  std::vector<std::string> goodsNames;  // where the value chooses among goods
};

/// What is done with one kind of goods on the ground; 1 is yes.
struct Goodstruct {
  std::string name;
  int autoPick = 1, showName = 1;
};

class GControllerSettingMenu : public Singleton<GControllerSettingMenu> {
 public:
  enum GoodsFlag : int { GoodsAutoPick = 1, GoodsShowName = 2 };

  void Read(const char* data, int len);  // the definitions, "cfg_set.json"
  void delayReadGood();                  // all tables are there
  void initUserLocalData();              // the settings that the server keeps have arrived

  static const char* tagOf(EventSMType option);  // its name in the table

  // An option without a definition is null, off, "" and 0.
  const SetMenuConfig* getConfig(EventSMType option) const {
    return size_t(option) < byOption_.size() ? byOption_[size_t(option)] : nullptr;
  }
  const SetMenuConfig* getSetMenuConfigByTag(const std::string& tag) const;
  bool getStateByTag(EventSMType option) const {  // is it on?
    const SetMenuConfig* config = getConfig(option);
    return config && config->value == std::string_view("1");
  }
  std::string getStateStringByTag(EventSMType option) const;
  int getNumberByTag(EventSMType option) const;

  // A change is saved, and takes effect at once.
  void listenerChooseCheckState(EventSMType option, bool on) { emitMessageState(option, on ? 1 : 0); }
  void emitMessageState(EventSMType option, int value);
  void emitMessageState(EventSMType option, const std::string& value);
  void emitMessageStateValue(const std::string& tag, const std::string& value);
  void emitMessageGood(const std::string& goodsName, int flag, int value);
  void openSettingMenu();

  bool isCan_mobile_screen() const { return getStateByTag(EventSMType::mobile_screen); }
  bool isCan_mobile_rocker() const { return getStateByTag(EventSMType::mobile_rocker); }
  bool isCan_mobile_auto_move() const { return getStateByTag(EventSMType::auto_move); }
  bool isFixJoyStick() const { return getStateByTag(EventSMType::fix_joystick); }
  bool getShowNameTitle() const { return getStateByTag(EventSMType::show_name_title); }
  bool getShowNameAll() const { return getStateByTag(EventSMType::show_name_all); }
  bool getSimpleMonster() const { return getStateByTag(EventSMType::simple_monster); }
  bool getSimplePlayer() const { return getStateByTag(EventSMType::simple_player); }
  bool getSceneScale() const { return getStateByTag(EventSMType::scene_scale); }
  int get_mobile_screen_num() const { return getNumberByTag(EventSMType::mobile_screen_num); }
  float notchOffset() const { return isCan_mobile_screen() ? float(get_mobile_screen_num()) : 0; }
  int getSceneScaleNum() const { return getNumberByTag(EventSMType::scene_scale_num); }

  // Goods by their names; -1 and false for unknown ones
  static int getGoodIdByName(const std::string& name);
  static int getConsumablesGoodIdByName(const std::string& name);  // whatever its capitals
  bool getGoodAutopickByName(const std::string& name) const;
  bool getGoodShownameByName(const std::string& name) const;

  bool canDurationWarning();  // of worn goods; a yes begins the pause before the next

  // Practising a skill
  bool canAutoSkill() const;
  std::string getAutoSkillName() const;
  void setUserSkillTime();

  // Potions
  void updateHpMpState(bool life, int value, int max) { potions_.updateHpMpState(life, value, max); }
  int getIndexGoodByIdBelt(int configId) const;  // -1: none, as for the next
  int getIndexGoodByIdBag(int configId) const;
  int getGoodsByPositionInBody(int position) const;  // 0: none
  bool sendUserGood(int container, int cell) { return AutoPotions::sendUserGood(container, cell); }

  // The tabs of the page of goods
  std::vector<int> goodsTypes;
  std::vector<std::string> goodsTypeNames;
  std::map<int, std::vector<const Goodstruct*>> goodsTypeLists;

 private:
  void changeState(EventSMType option);
  void change_mobile_screen() const;
  void change_mobile_rocker() const;

  std::map<std::string, SetMenuConfig> configs_;  // by tag
  std::array<const SetMenuConfig*, size_t(EventSMType::scene_scale) + 1> byOption_{};
  std::map<std::string, Goodstruct> goodsByName_;
  AutoPotions potions_;
  int64_t practiceLastTick_ = 0, lastDurationWarning_ = 0;
};

inline bool isOn(EventSMType option) { return GControllerSettingMenu::getInstance()->getStateByTag(option); }

}  // namespace GGAME
