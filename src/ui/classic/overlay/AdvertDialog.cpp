/*
 * Shows the server's text as centred rows above one button. init() makes lines_ and so must run
 * before setContent(), which replaces the rows shown before.
 */
#include "ui/classic/overlay/AdvertDialog.h"

#include <ranges>

#include "net/GNetBehaviorMgr.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Size listSize{236, 338};
constexpr float rowHeight = 14;
constexpr Color4B paper{246, 246, 247, 255};

}  // namespace

bool AdvertDialog::init() {
  if (!Sprite::init()) return false;
  setPicture("ui/game_main/dialog/advert_bg.png");
  const Size size = getContentSize();
  lines_ = kit::put(this, Node::create(), {.at = {10, size.height - 349}, .z = 1});
  kit::button(
      this, "ui/game_main/widget/btn_confirm_normal.png", "ui/game_main/widget/btn_confirm_pressed.png",
      {{size.width / 2, 20}, {0.5f, 0}, 2}, [this] { onConfirmClick(); }, UITools::SoundNone)
      ->setName("confirm");
  return true;
}

void AdvertDialog::setContent(const std::string& text) {
  lines_->removeAllChildren();
  float y = listSize.height;
  for (const auto line : text | std::views::split('\\')) {
    y -= rowHeight;
    // An empty line still takes up its 14 units. The label of the first row stands at 338 - 14 + 2
    // = 326.
    if (line.empty()) continue;
    kit::label(lines_, std::string(line.begin(), line.end()), {{listSize.width / 2, y + 2}, {0.5f, 0}}, paper);
  }
}

void AdvertDialog::onConfirmClick() {
  // Played here and not by the button, so that the enter key in GLayer_GameActive sounds the same.
  UITools::playClick(UITools::SoundBig);
  GNET::GNetBehaviorMgr::getInstance()->requestActiveGame();
}

}  // namespace GGAME
