// The dialog from which skills are dragged to the pad, and goods to the belt.
#pragma once

#include <optional>

#include "model/character/SkillMobileNotify.h"
#include "ui/classic/skills/GDialogBaseMobile.h"
#include "ui/common/pad/Placeable.h"

namespace GGAME {

class GScrollViewExtend;

class GDialogSkillSetMobile : public GDialogBaseMobile, public GMODEL::SkillMobileNotify {
 public:
  static engine::RefPtr<GDialogSkillSetMobile> create() { return engine::create<GDialogSkillSetMobile>(); }
  bool init() override;

  void openCloseDialog();
  void updateUserSkill() override;  // both only while it is shown
  void updateUserGood();
  // Overridden with an empty body, so a call through SkillMobileNotify changes nothing here.
  void clearChooseState() override {}

 private:
  // Skills and goods have the same shape, so addGrid() and fill() can serve both.
  struct Grid {
    Node *title = nullptr, *node = nullptr;
    std::vector<Placeable> entries;
    std::vector<Node*> cells;
  };
  // The id alone would not tell a skill from goods, hence isSkill beside it. The touchId ties the
  // pick to one finger where several are down.
  struct Picked {
    bool isSkill;
    int id, touchId;
  };

  void addScrollView();
  Grid addGrid(const std::string& name, const char* titleKey);
  void addHand();
  void fill(Grid& grid, std::vector<Placeable> entries);
  void show(const Placeable& entry, bool isSkill, Node& cell) const;
  void updateScrollView();

  bool pick(const engine::Touch& touch);
  void drop(const engine::Touch& touch);
  void endDrag();

  Grid skills_, goods_;
  GScrollViewExtend* scroll_ = nullptr;
  // Empty while nothing is picked, so that no id has to be set aside to mean "none".
  std::optional<Picked> picked_;
};

}  // namespace GGAME
