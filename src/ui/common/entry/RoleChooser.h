// The role view: the account's two roles, one of which enters the world.
#pragma once

#include <array>
#include <memory>

#include "engine/ui/layout.h"
#include "engine/ui/text.h"
#include "model/entry/RoleNotify.h"
#include "ui/common/Look.h"
#include "ui/common/entry/FormKeyboard.h"
#include "ui/common/entry/HeroPreview.h"
#include "ui/common/entry/PictureCycle.h"
#include "ui/common/entry/RoleCreateForm.h"
#include "ui/common/entry/RoleRestoreForm.h"
#include "widget/Dialogs.h"

namespace GGAME {

class MessageDialog;

// Serves as the view, the receiver of the role model's news and the current place for dialogs. A
// family of layouts derives from it to supply the message dialog.
class RoleChooser : public engine::Widget, public GMODEL::RoleNotify, public Dialogs {
 public:
  // The Look is kept by reference and must outlive the view.
  RoleChooser(const Look& look, int breathFrameTime) : look_(look), breathFrameTime_(breathFrameTime) {}
  ~RoleChooser() override;
  bool init() override;
  void update(float dt) override;

  void showMessage(Notice notice) override;
  void showQuestion(Question question) override;
  void onRoleSelected(GASSIST::GChoiceRole* role, int position) override;
  void onUpdateRole(const std::vector<GASSIST::GChoiceRole*>& activeRoles, int selected) override;
  void onRoleCreated(bool success) override;
  void onRoleDeleted(bool success) override;
  void onRoleRestore(bool success) override;

 protected:
  // Called once by init, which fails if the result is null.
  virtual engine::RefPtr<MessageDialog> makeTip() const = 0;

 private:
  struct Slot {
    engine::Widget* panel = nullptr;
    engine::Layout* card = nullptr;
    engine::Text *level = nullptr, *occupation = nullptr, *name = nullptr;
    // Not owned: it points to a role handed to onUpdateRole and must stay valid until the next
    // call replaces it.
    GASSIST::GChoiceRole* role = nullptr;

    bool find(engine::Node* info, const char* panelName);
    void show(GASSIST::GChoiceRole* shown);
    void mark(bool selected);
  };
  struct Confirmation {
    engine::Widget* layer = nullptr;
    engine::Widget* frame = nullptr;
    // The place in the layout, noted before the frame can be dragged.
    engine::Vec2 home;
    // Stays set after an answer; the next question replaces it.
    Act onSure;
  };

  bool initUI();
  bool addBackground(engine::Node* root);
  bool addSlots(engine::Node* info);
  void bindButtons(engine::Node* info);
  bool addConfirmation(engine::Node* root);
  void openCreateRole();
  void openResumeRole();
  void updateLocalZOrder(const engine::Widget* front);  // the create or the restore form
  // Closes one layer at a time: the confirmation, the restore form, then the create form.
  bool closeUppermostForm();                            // false: none is open
  void pressMainButton();                               // of the uppermost form
  void confirm();
  void markSlots();
  void showSelectedRole();

  const Look& look_;
  const int breathFrameTime_;
  engine::Node* roleNode_ = nullptr;
  // Created by addBackground, once the node it draws on is found.
  std::unique_ptr<HeroPreview> hero_;
  std::vector<PictureCycle> background_;
  std::array<Slot, 2> slots_;
  // Index into slots_, or -1 when the account has no role.
  int selected_ = -1;
  RoleCreateForm create_;
  FormKeyboard keyboard_;
  RoleRestoreForm restore_;
  Confirmation confirmation_;
  MessageDialog* tip_ = nullptr;
};

}  // namespace GGAME
