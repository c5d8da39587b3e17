/*
 * Lets the player click a key for one skill and then confirm it. show() loads the skill and marks
 * its present key; clicks only move selectedKey_ and repaint the pictures. Nothing reaches the
 * skills or the network until close() compares selectedKey_ with openingKey_ and, if they differ,
 * gives the key away. While the dialog is visible its handlers stop the mouse events they get, and
 * once hidden they let them pass.
 */
#include "ui/classic/skills/SkillSettingDialog.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/event.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GResMgr.h"
#include "ui/common/pad/SkillIcon.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {
namespace {

// Plain keys are numbered 1 to 8, those of the second row 11 to 18.
constexpr int functionKeys = 8, withControl = 10;
constexpr float keyWidth = 32, iconWidth = 32;

std::string file(Str name) { return "ui/game_main/skill_set_pc/" + name + ".png"; }

// Empty for a number that is neither a key nor SkillKeyNone; show() relies on this.
std::string nameOf(SkillKey key) { return key == SkillKeyNone ? "none" : shortcutPictureName(key); }

std::string keyFile(SkillKey key, Str state) { return file("shortcut_" + nameOf(key) + "_" + state); }

// The local skill changes at once, without waiting for an answer to the request.
void give(GCORE::GSkillBase& skill, SkillKey key) {
  skill.key = key;
  GNET::GNetBehaviorMgr::getInstance()->requestUpdateSkillShortcut(skill.id, key);
}

}  // namespace

std::string shortcutPictureName(SkillKey key) {
  // 18 becomes 8 and gives "cf8", 3 gives "f3". 9 and 10 are not above withControl, stay as they
  // are and fail the range check, so they give "".
  const int number = key > withControl ? key - withControl : key;
  if (number < 1 || number > functionKeys) return "";
  return (key > withControl ? "cf" : "f") + std::to_string(number);
}

bool SkillSettingDialog::init() {
  if (!Layer::init()) return false;
  setName("skillKeys");
  const Vec2 middle{getContentSize().width / 2, getContentSize().height / 2};
  ground_ = kit::picture(this, file("skill_dialog_bg"), {middle, kit::middle});
  icon_ = addIconSprite(ground_, 0);
  icon_->setPosition(49 + iconWidth / 2, 119 + iconWidth / 2);
  title_ = kit::label(ground_, "", {{90, 128}}, {198, 198, 198});
  confirm_ = kit::picture(ground_, file("skill_setting_ok_normal"), {{296, 27}});
  confirm_->setName("confirm");
  for (int i = 0; i < functionKeys; ++i) {
    // The second half is moved 7 to the right: the fourth key ends at 25 + 96 + 32 = 153 and the
    // fifth begins at 32 + 128 = 160.
    const float x = (i < functionKeys / 2 ? 25.f : 32.f) + keyWidth * float(i);
    addKey(SkillKey(1 + i), {x, 71});
    addKey(SkillKey(withControl + 1 + i), {x, 30});
  }
  addKey(SkillKeyNone, {39 + keyWidth * functionKeys, 68});

  // Wraps a handler so that it acts only while the dialog is visible. The event is stopped even
  // without an act, which is how mouse moves are kept from what lies beneath.
  const auto whileShown = [this](void (SkillSettingDialog::*act)(Vec2)) {
    return [this, act](MouseEvent* event) {
      if (!isVisible()) return;
      event->stop();
      if (act) (this->*act)(event->location());
    };
  };
  listen(MouseHandlers{.down = whileShown(&SkillSettingDialog::onMouseDown),
                       .up = whileShown(&SkillSettingDialog::onMouseUp),
                       .move = whileShown(nullptr)});
  // A left press is a touch as well, which the buttons beneath would take.
  listen(TouchHandlers{.began = [this](Touch*, Event*) { return isVisible(); }, .swallow = true});
  return true;
}

void SkillSettingDialog::addKey(SkillKey key, Vec2 place) {
  keys_.push_back({key, kit::picture(ground_, keyFile(key, "normal"), {place})});
  keys_.back().sprite->setName(nameOf(key));
}

void SkillSettingDialog::show(unsigned short skillId, SkillKey key) {
  const auto* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(skillId);
  if (!skillId || !config) return;
  skillId_ = skillId;
  title_->setString(config->name + GSET::text(TextKey::shortcut_set));
  icon_->setVisible(false);
  showIcon(icon_, GRES::GResMgr::getInstance()->getSkillPressedStaticFrame(config->icon), iconWidth);
  // A key without a picture, such as 9, opens as none. Both fields start equal, so confirming
  // without a new choice counts as no change.
  showSelected(openingKey_ = nameOf(key).empty() ? SkillKeyNone : key);
  pressed_ = false;
  setVisible(true);
  if (onOpen) onOpen();
}

void SkillSettingDialog::close() {
  // Compared before openingKey_ is overwritten below. After that the two are equal, so a second
  // close() sends nothing and reports no change.
  const bool changes = selectedKey_ != openingKey_;
  if (changes) giveKey();
  openingKey_ = selectedKey_;
  setVisible(false);
  if (onClose) onClose(changes);
}

/// Another skill that has the key loses it.
void SkillSettingDialog::giveKey() const {
  auto* skills = GCORE::GSkillMgr::getInstance();
  GCORE::GSkillBase* skill = skills->getSkill(skillId_);
  if (!skill) return;
  // The new holder is told first, then each former one is cleared.
  give(*skill, selectedKey_);
  // Any number of skills may be without a key. Going on would match all of those and send a
  // needless request for each.
  if (selectedKey_ == SkillKeyNone) return;
  for (auto& [id, other] : skills->all()) {
    if (id != skillId_ && other.key == selectedKey_) give(other, SkillKeyNone);
  }
}

void SkillSettingDialog::showSelected(SkillKey key) {
  selectedKey_ = key;
  confirm_->setPicture(file("skill_setting_ok_normal"));
  // All keys are repainted, which also takes back the pressed look that onMouseDown() has left on
  // one of them.
  for (const KeyButton& button : keys_)
    button.sprite->setPicture(keyFile(button.key, button.key == key ? "selected" : "normal"));
}

// The mouse

const SkillSettingDialog::KeyButton* SkillSettingDialog::keyAt(Vec2 world) const {
  // The pointer returned leads into keys_ and stays valid because keys are added in init() alone.
  const auto hit = std::ranges::find_if(
      keys_, [world](const KeyButton& button) { return GSpriteTool::worldPosInNode(button.sprite, world); });
  return hit == keys_.end() ? nullptr : &*hit;
}

void SkillSettingDialog::onMouseDown(Vec2 world) {
  pressed_ = true;
  if (GSpriteTool::worldPosInNode(confirm_, world)) confirm_->setPicture(file("skill_setting_ok_pressed"));
  if (const KeyButton* button = keyAt(world)) button->sprite->setPicture(keyFile(button->key, "pressed"));
}

void SkillSettingDialog::onMouseUp(Vec2 world) {
  // Clears the mark while reading it, so a release counts only after a press that the dialog
  // itself has seen.
  if (!std::exchange(pressed_, false)) return;
  const KeyButton* button = keyAt(world);
  const bool confirms = GSpriteTool::worldPosInNode(confirm_, world);
  if (button || confirms) UITools::playClick(UITools::SoundBig);
  // The release decides, not the press: down on f1 and up on f2 selects f2. Beside the keys the
  // old choice is painted again. This has to come before close(), which reads selectedKey_.
  showSelected(button ? button->key : selectedKey_);
  if (confirms) close();
}

}  // namespace GGAME
