/*
 * Lays out the form for a new account beside a panel of help. Whichever box gains the focus puts
 * its own text into that panel. Since needsAllBoxes is false here, Enter in the last box sends the
 * form as soon as the account has text.
 */
#include "ui/classic/entry/GDlgRegister.h"

#include "data/StringConfigMgr.h"
#include "ui/classic/entry/GSceneLogin.h"

namespace GGAME {

// The order is fixed by the getters, which read the boxes by index, up to 12 for the email.
constexpr AccountDialog::Field registerFields[] = {
    {"account", {163, 348}, 110, 10, false, "reg_account_tip"},
    {"password", {163, 327}, 110, 10, true, "reg_password_tip"},
    {"repeat", {163, 306}, 110, 10, true, "reg_password_repeat_tip"},
    {"name", {163, 277}, 110, 10, false, "reg_name_tip"},
    {"identity", {163, 258}, 110, 20, false, "reg_id_tip"},
    {"birthday", {163, 237}, 110, 10, false, "reg_birth_tip"},
    {"question1", {163, 208}, 160, 15, false, "reg_q1_tip"},
    {"answer1", {163, 188}, 160, 15, false, "reg_a1_tip"},
    {"question2", {163, 167}, 160, 15, false, "reg_q2_tip"},
    {"answer2", {163, 148}, 160, 15, false, "reg_a2_tip"},
    {"telephone", {163, 117}, 110, 16, false, "reg_tel_tip"},
    {"mobile", {163, 96}, 110, 16, false, "reg_mobile_tip"},
    {"email", {163, 76}, 110, 30, false, "reg_email_tip"},
};
constexpr engine::Rect helpBox{386, 232, 214, 120};

bool GDlgRegister::init() {
  if (!build("entry_register", 427, registerFields)) return false;
  // The close key has its own small sound, so the scene call stays silent.
  addCloseButton({587, 416}, [] { tellScene(&GSceneLogin::onClickRegisterCancel, UITools::SoundNone); });
  pieces().button("ok1", {196, 41}, "entry_ok", [this] { clickOK(); });
  pieces().button("cancel1", {494, 38}, "entry_cancel", [] { tellScene(&GSceneLogin::onClickRegisterCancel); });
  addHelp();
  return true;
}

void GDlgRegister::addHelp() {
  const EntryPieces add = pieces();
  add.ground("ui/row.png", {helpBox.x - 10, helpBox.y - 6, helpBox.width + 20, helpBox.height + 16});
  auto* help = add.text("", {helpBox.x, helpBox.y + helpBox.height}, {0, 1});
  // Places are in the dialog's measure, but the area of a label is given with the scale applied.
  help->setArea({helpBox.width * add.scale, helpBox.height * add.scale});
  add.caption("entry_needed", {helpBox.x - 8, helpBox.y - 16}, {0, 1})->setArea({(helpBox.width + 16) * add.scale, 0});
  for (size_t i = 0; i < boxes_.size(); ++i) {
    // Box i was built from field i, so the index finds its help. The help stays when the focus
    // goes, until another box gains it.
    boxes_[i]->focusCallback = [help, key = registerFields[i].helpKey](CE::GMyInputBox*, bool gained) {
      if (gained) help->setString(GSET::text(key));
    };
  }
}

void GDlgRegister::send() { tellScene(&GSceneLogin::onClickRegisterOK); }

}  // namespace GGAME
