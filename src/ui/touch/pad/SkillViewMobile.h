// The window from which skills are dragged to the pad, and goods to the belt.
#pragma once

#include "engine/scene/sprite.h"
#include "model/character/SkillMobileNotify.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/pad/Placeable.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

class GScrollViewExtend;

// Each grid is rebuilt from a fresh list, not altered entry by entry, so a drag refers to its
// entry by id. The model reaches the window through SkillMobileNotify.
class SkillViewMobile : public WindowFrame, public GMODEL::SkillMobileNotify {
 public:
  static engine::RefPtr<SkillViewMobile> create() { return engine::create<SkillViewMobile>(); }
  SkillViewMobile() : WindowFrame(touchLook) {}
  bool init() override;

  void updateUserSkill() override;
  void clearChooseState() override {}

 private:
  using Entry = Placeable;
  // Entry i is shown by cell i. There can be more cells than entries, and the extra ones are
  // hidden.
  struct Grid {
    engine::Node *title = nullptr, *node = nullptr;
    std::vector<Entry> entries;
    std::vector<engine::Node*> cells;
  };
  // One drag. from points to skills_ or goods_ of the same window, which tells where a drop goes.
  struct Picked {
    const Grid* from;
    int id, touchId;
  };

  void addScrollView();
  void onShown() override;
  void onClosed() override;
  void updateUserGood();
  void fill(Grid& grid, std::vector<Entry> entries);
  void stackGrids();

  bool pick(const engine::Touch& touch);
  void carry(const engine::Touch& touch);
  void drop(const engine::Touch& touch);
  void dropSkill(int skillId, engine::Vec2 world);
  void endDrag();
  void showTip(const engine::Sprite& icon);
  void closeTipDialog();

  Grid skills_, goods_;
  engine::Node *content_ = nullptr, *cellPattern_ = nullptr;
  GScrollViewExtend* scroll_ = nullptr;
  // Empty when nothing is dragged. At most one finger drags at a time.
  std::optional<Picked> picked_;
  bool showsTip_ = false;
};

}  // namespace GGAME
