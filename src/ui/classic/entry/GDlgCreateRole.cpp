/*
 * Builds the form for a new role, in which two rows of buttons each set one Choice. A change there
 * updates the marks and the text and is told to the scene, which shows the figure to match. The OK
 * button and the Enter key share one way to the scene. Hiding the form clears the name but leaves
 * both choices.
 */
#include "ui/classic/entry/GDlgCreateRole.h"

#include "ui/classic/entry/GSceneChoiceRole.h"
#include "ui/common/entry/RoleText.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

constexpr EntryPieces::Key occupations[] = {{"warrior", {48, 224}, {}, "", UITools::SoundNone},
                                            {"magic", {93, 224}, {}, "", UITools::SoundNone},
                                            {"taoist", {138, 224}, {}, "", UITools::SoundNone}};
constexpr EntryPieces::Key sexes[] = {{"male", {93, 151}, {}, "", UITools::SoundNone},
                                      {"female", {138, 151}, {}, "", UITools::SoundNone}};
constexpr int longestName = 7;

bool GDlgCreateRole::init() {
  if (!GDlgCommon::init()) return false;
  const EntryPieces add = pieces();
  add.title("entry_create", 375);
  add.caption("entry_name", {48, 324}, {0, 0.5f});
  name_ = add.box({72, 301}, 138, longestName, false);
  name_->setName("name");
  // Both functions must be set before addChoice, which ends by showing the text of the first
  // value.
  occupation_.textOf = occupationText;
  sex_.textOf = sexText;
  addChoice(occupation_, "occupation", occupations);
  addChoice(sex_, "entry_sex", sexes);
  add.caption("err_role_format_tip", {48, 128}, {0, 1})->setArea({210 * add.scale, 0});
  add.button("ok1", {150, 39}, "entry_ok", [this] { onEnterPressed(); });
  add.key({"close", {248, 364}, {20, 20}, "", UITools::SoundSmall},
          [this] { tellScene(&GSceneChoiceRole::onCreateRoleClose); });
  listenToKeys();
  return true;
}

EntryPieces GDlgCreateRole::pieces() const { return {dialogBackground, GGameMgr::getInstance()->roleSceneScale}; }

void GDlgCreateRole::addChoice(Choice& choice, const char* captionKey, std::span<const EntryPieces::Key> keys) {
  // Caption and text are placed from the first key, so a row moves as a whole: keys at 224 put the
  // caption at 272 and the text at 242.
  const float y = keys.front().corner.y;
  pieces().caption(captionKey, {48, y + 48}, {0, 0.5f});
  choice.label = pieces().text("", {192, y + 18}, {0, 0.5f});
  for (const auto& key : keys) {
    // The marks counted before this key's own is added give its value, so three keys get 1, 2 and
    // 3.
    pieces().key(key, [this, &choice, value = int(choice.marks.size()) + 1] { choose(choice, value); });
    const std::string picture = std::string("ui/") + key.name + "_selected.png";
    choice.marks.push_back(kit::picture(dialogBackground, picture, {.at = key.corner, .z = 2}));
  }
  choice.show();
}

void GDlgCreateRole::Choice::show() const {
  for (int number = 1; auto* mark : marks) mark->setVisible(number++ == value);
  label->setString(textOf(value));
}

void GDlgCreateRole::choose(Choice& choice, int value) {
  // A press on what is already chosen does nothing, not even a click.
  if (std::exchange(choice.value, value) == value) return;
  UITools::playClick(UITools::SoundBig);
  choice.show();
  tellScene(&GSceneChoiceRole::onCreateRoleChange);
}

void GDlgCreateRole::onEnterPressed() {
  UITools::playClick(UITools::SoundBig);
  tellScene(&GSceneChoiceRole::onCreateRole);
}

void GDlgCreateRole::tellScene(void (GSceneChoiceRole::*action)(GDlgCreateRole*)) {
  // The scene has one such dialog for each slot and finds the slot by this pointer.
  if (auto* scene = GSceneChoiceRole::running()) (scene->*action)(this);
}

void GDlgCreateRole::setVisible(bool visible) {
  GDlgCommon::setVisible(visible);
  // The box is null until init has made it.
  if (!name_ || visible) return;
  name_->closeBoxKeyboard();
  name_->setString("");
}

}  // namespace GGAME
