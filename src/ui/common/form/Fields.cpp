/*
 * Puts input boxes and ticks into the places of a layout and reads them back. A tick has no state
 * of its own: it is on while its child "img" is visible.
 */
#include "ui/common/form/Fields.h"

#include <algorithm>

#include "base/LeadingInt.h"
#include "data/StringConfigMgr.h"
#include "widget/Kit.h"
#include "widget/Palette.h"

namespace GGAME::form {

CE::GMyInputBox* addBox(engine::Node* place, const Look& look, int inputMode, int maxLength) {
  // Left free on both sides: a font of 15 gives 7, so a place 100 wide holds a box of 86.
  const float margin = std::floor(look.boxFont / 2.f);
  const auto [width, height] = place->getContentSize();
  auto* box = kit::input(place, "", {{margin, 0}}, {width - 2 * margin, height}, maxLength, look.boxFont, 1);
  box->setFontColor(palette::paper);
  box->setInputMode(inputMode);
  return box;
}

int tidyNumber(CE::GMyInputBox* box, Bounds bounds) {
  // Clamped in 64 bits before it becomes an int. Within 0 to 65535, "70000" gives 65535.
  const int number = int(std::clamp<int64_t>(GBASE::leadingInt(box->getString()), bounds.low, bounds.high));
  box->setString(std::to_string(number));
  return number;
}

void setTicked(engine::Node* check, bool on) {
  if (auto* tick = check->childByName("img")) tick->setVisible(on);
}

void onTick(engine::Widget* check, std::function<void(engine::Widget*, bool)> changed) {
  // It works on the sender, not on `check`, so that a clone turns over its own tick.
  UITools::addNodeClickListener(check, [changed = std::move(changed)](engine::Widget* sender) {
    UITools::playClick(UITools::SoundSmall);
    auto* tick = sender->childByName("img");
    if (!tick) return;
    tick->setVisible(!tick->isVisible());
    changed(sender, tick->isVisible());
  });
}

void showKeyedTexts(engine::Node* root) {
  if (auto* text = dynamic_cast<engine::Text*>(root); text && text->getString().starts_with('@'))
    text->setString(GSET::StringConfigMgr::getInstance()->getString(text->getString().substr(1)));
  for (const auto& child : root->children()) showKeyedTexts(child);
}

}  // namespace GGAME::form
