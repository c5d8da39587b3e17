/*
 * Lays out the form for a new password and passes OK and Cancel on to the running login scene.
 */
#include "ui/classic/entry/GDlgChangePass.h"

#include "ui/classic/entry/GSceneLogin.h"

namespace GGAME {

// The getters read these by index: 0 and 1 in the base class, 2 for the new password and 3 for its
// repetition. A row put between them would shift what they answer.
constexpr AccountDialog::Field changePassFields[] = {{"account", {242, 174}, 135, 10},
                                                     {"old_password", {242, 142}, 135, 10, true},
                                                     {"new_password", {242, 115}, 135, 10, true},
                                                     {"repeat", {242, 83}, 135, 10, true}};

bool GDlgChangePass::init() {
  if (!build("entry_change", 254, changePassFields)) return false;
  pieces().caption("entry_password_rule", {210, 218}, {0.5f, 0.5f});
  pieces().button("agree", {219, 30}, "entry_ok", [this] { clickOK(); });
  pieces().button("cancel1", {324, 31}, "entry_cancel", [] { tellScene(&GSceneLogin::onClickCPCancel); });
  return true;
}

void GDlgChangePass::send() { tellScene(&GSceneLogin::onClickCPOK); }

}  // namespace GGAME
