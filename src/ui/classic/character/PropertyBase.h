// The character panel: equipment, state, attributes and skills. Of another player it shows only the equipment.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/button.h"
#include "ui/classic/goods/GoodsWindow.h"

namespace GGAME {

class ClassicAttrPage;
class ClassicStatePage;
class GoodsLines;
class PaperDoll;
class SkillListPage;

enum class DisplayType { Equipment = 1, State, Attributes, Skills };

/// The same for mouse and fingers. While it is open it follows the player's numbers by itself.
class PropertyBase : public GoodsWindow {
 public:
  explicit PropertyBase(bool remote = false) : remote_(remote) {}
  using GoodsWindow::init;
  bool init() override;
  void toggle() override;
  void close() override;
  void setVisible(bool visible) override;

  void changeDisplay(DisplayType page);
  void pageUp() { turn(-1); }
  void pageDown() { turn(1); }

  void refresh();  // the page that shows
  void loadSkill();
  void updateSkillInfo(unsigned short skillId);
  void setSkillButtonEnable(bool enabled);
  void updateGuildTitle();
  void updateEquipAttr(int position);  // a few lines at the foot; none without goods

  void lookEquip(const std::string& equipment, unsigned short playerId, const std::string& title);

 private:
  void addArrow(const std::string& name, engine::Vec2 corner, int pages);
  void turn(int pages);
  void onZodiacClick() const;

  const bool remote_;
  DisplayType page_ = DisplayType::Equipment;
  engine::Label* name_ = nullptr;
  PaperDoll* doll_ = nullptr;
  ClassicStatePage* state_ = nullptr;
  ClassicAttrPage* attributes_ = nullptr;
  SkillListPage* skills_ = nullptr;
  engine::Button* zodiac_ = nullptr;
  GoodsLines* lines_ = nullptr;
};

}  // namespace GGAME
