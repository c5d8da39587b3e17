/*
 * Builds an account form from a table of fields and leads the player through it. The boxes keep
 * the order of the table, and the getters, Tab and Enter all rest on that order. A form that is
 * sent goes through clickOK to the send of the derived dialog, which calls a method of the running
 * login scene.
 */
#include "ui/classic/entry/AccountDialog.h"

#include <algorithm>

#include "ui/classic/entry/GSceneLogin.h"
#include "ui/common/entry/FormKeyboard.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

bool AccountDialog::build(const char* titleKey, float titleY, std::span<const Field> fields) {
  if (!GDlgCommon::init()) return false;
  const EntryPieces add = pieces();
  dialogBackground->setScale(add.scale);
  add.title(titleKey, titleY);
  for (const Field& field : fields) {
    add.caption((std::string("entry_") + field.name).c_str(), field.place - Vec2{12, 0});
    boxes_.push_back(add.box(field.place, field.width, field.maxLength, field.password));
    boxes_.back()->setName(field.name);
  }
  listenToKeys();
  return true;
}

EntryPieces AccountDialog::pieces() const { return {dialogBackground, GGameMgr::getInstance()->loginScale}; }

void AccountDialog::addCloseButton(Vec2 corner, std::function<void()> act) {
  pieces().key({"close", corner, {8, 8}, "", UITools::SoundSmall}, std::move(act));
}

void AccountDialog::tellScene(Action action, int sound) {
  UITools::playClick(sound);
  // With no login scene running, just the click is heard.
  if (auto* scene = GSceneLogin::running()) (scene->*action)();
}

void AccountDialog::setVisible(bool visible) {
  if (visible && !isVisible()) hasChanged(this);  // its boxes lie where the button was that has opened it
  GDlgCommon::setVisible(visible);
  if (visible) return;
  for (auto* box : boxes_) {
    box->closeBoxKeyboard();
    if (!keepsTexts()) box->setString("");
  }
}

size_t AccountDialog::focused() const {
  // Without a focused box this is boxes_.size(), so Tab then starts at the first box: of two boxes
  // the answer is 2, next is 3, and 3 wraps to 0.
  return size_t(std::ranges::find_if(boxes_, &CE::GMyInputBox::isBoxKeyboard) - boxes_.begin());
}

void AccountDialog::onTabPressed() {
  const size_t next = focused() + 1;
  boxes_[next < boxes_.size() ? next : 0]->enter();
}

void AccountDialog::clickOK() {
  FormKeyboard::finish(boxes_, needsAllBoxes());
  send();
}

void AccountDialog::onEnterPressed() {
  const size_t box = focused();
  const bool isLast = box + 1 >= boxes_.size();
  // The last box, or none in focus, means sending, if the box named here has text. Before that,
  // Enter moves on from a filled box and stays in an empty one.
  const auto* needed = needsAllBoxes() ? boxes_.back() : boxes_.front();
  if (isLast && !needed->getString().empty()) return clickOK();
  if (!isLast && !textOf(box).empty()) return onTabPressed();
  if (box < boxes_.size()) boxes_[box]->keepBoxKeyboard();
}

}  // namespace GGAME
