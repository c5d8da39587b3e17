// The classic role scene: the account's two roles, one alive and one of stone.
#pragma once

#include <array>
#include <optional>

#include "model/entry/RoleListener.h"
#include "scene/GSceneTemplate.h"
#include "ui/classic/entry/EntryDialogs.h"
#include "ui/classic/entry/GRoleAnimation.h"

namespace GGAME {

class GDlgCreateRole;
class GMiddleCtrl;
class GRolePaneCtrl;

class GSceneChoiceRole : public GSceneTemplate, public GMODEL::RoleListener {
 public:
  static engine::RefPtr<GSceneChoiceRole> create() { return engine::create<GSceneChoiceRole>(); }
  static GSceneChoiceRole* running();  // null without one
  ~GSceneChoiceRole() override;
  bool init() override;
  void updateScenes(float dt) override;

  // From the buttons
  void onClickedRoleChoice(GRolePaneCtrl* pane);
  void onClickedRoleCreate();
  void onClickedRoleDelete();
  void onClickedStart();
  void onClickedExit();

  // From the forms for a new role
  void onCreateRoleChange(GDlgCreateRole* dialog);
  void onCreateRole(GDlgCreateRole* dialog);
  void onCreateRoleClose(GDlgCreateRole* dialog);

  // From the server
  void showRoles(int chosen) override;
  void updateRoleChangeCreate(const std::string& name) override;
  void updateRoleChangeDelete(const std::string& name) override;
  void onLoginBusy() override;

 private:
  /// The place of a role; the first is the left one.
  struct Slot {
    std::optional<GRoleAnimation> figure;
    GRolePaneCtrl* pane = nullptr;
    GDlgCreateRole* dialog = nullptr;
  };
  static constexpr int none = -1;

  std::vector<std::string> picturesToCome() const override { return {"ui/game_main"}; }  // of the panels
  void addSlot(engine::Node* picture, int slot);
  Slot& slotOf(const GDlgCreateRole* dialog) { return slots_[dialog == slots_[1].dialog]; }
  void giveKeyboard();
  void animate(int slot, GRoleAnimation::GRoleAnimationType type);

  EntryDialogs dialogs_{this};
  GMiddleCtrl* middle_ = nullptr;
  std::array<Slot, 2> slots_;
  int chosen_ = none;
};

}  // namespace GGAME
