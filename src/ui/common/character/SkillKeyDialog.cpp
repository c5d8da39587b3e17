/*
 * Lets the player pick a key for the skill given to updateInfo. Clicks on cells only change
 * chosen_, the key text and the marks; nothing reaches the model until listenerQuit stores the
 * choice and closes the window. listenerSure merely clears the choice and leaves the dialog open.
 */
#include "ui/common/character/SkillKeyDialog.h"

#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "ui/common/character/SkillPage.h"

namespace GGAME {
namespace {

constexpr int functionKeys = 8, withControl = 10;

}  // namespace

std::string skillKeyName(int code, const std::string& control) {
  // Code 13 gives 3 and so F3 behind the control text. Codes 9 and 10 are not above withControl,
  // yet exceed the eight keys, so they get no name, as do 0 and 19.
  const int number = code > withControl ? code - withControl : code;
  if (number < 1 || number > functionKeys) return "";
  return (code > withControl ? control : "") + "F" + std::to_string(number);
}

bool SkillKeyDialog::init() {
  if (!build({.layout = "game/gameMenu/SkillSet.csb", .anchor = {0.5f, 0.5f}, .escape = false})) return false;
  setName("skillKeys");
  icon_ = need<engine::Sprite>("panel/frame/icon");
  name_ = need<engine::Text>("panel/skillName");
  key_ = need<engine::Text>("panel/skillKey");
  onClick("panel/panelSure", [this] { listenerSure(); });
  onClick("panel/panelQuit", [this] { listenerQuit(); });
  for (int number = 1; number <= 2 * functionKeys; ++number) addCell(number);
  return isComplete();
}

void SkillKeyDialog::onShown() {
  const engine::Size screen = engine::Director::visibleSize();
  placeAt({screen.width / 2, screen.height / 2});
}

void SkillKeyDialog::addCell(int number) {
  const std::string path = "panel/skill" + std::to_string(number);
  // Cells 9 to 16 stand for the control keys: cell 9 becomes 9 - 8 + 10 = 11, and cell 16 becomes
  // 18.
  const int code = number <= functionKeys ? number : number - functionKeys + withControl;
  marks_.emplace_back(code, need(path + "/img2"));
  need<engine::Text>(path + "/text")->setString(skillKeyName(code, ""));
  need(path)->setTouchListener([this, code, pressed = need(path + "/img1")](Widget*, int kind) {
    if (kind == engine::TouchMoved) return;
    // The cell already chosen shows no pressed picture and makes no sound.
    const bool isPressed = kind == engine::TouchBegan && code != chosen_;
    pressed->setVisible(isPressed);
    if (isPressed) UITools::playClick(UITools::SoundSmall);
    if (kind != engine::TouchBegan) choose(code);
  });
}

void SkillKeyDialog::updateInfo(engine::SpriteFrame* icon, const std::string& name, int key) {
  showSkillIcon(icon_, icon);
  name_->setString(name);
  choose(key);
}

// A code without a name is stored as 0. No cell has that code, so all marks go out.
void SkillKeyDialog::choose(int code) {
  const std::string name = skillKeyName(code, "Ctrl+");
  chosen_ = name.empty() ? 0 : code;
  key_->setString(name);
  for (const auto& [cellCode, mark] : marks_) mark->setVisible(cellCode == chosen_);
}

void SkillKeyDialog::listenerQuit() {
  // The choice must be stored before choose(0) resets it, or the skill would always lose its key.
  GMODEL::models()->getPropertyModel()->updateSkillKey(chosen_);
  choose(0);
  closeView();
}

}  // namespace GGAME
