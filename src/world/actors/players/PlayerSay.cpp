#include "world/actors/players/PlayerSay.h"

#include "engine/base/utf8.h"
#include "world/actors/players/PlayerName.h"

namespace GCORE {

namespace {
constexpr engine::Size bubbleSize{220, 56};
constexpr int charactersPerLine = 18;
constexpr float lineHeight = 14, secondsShown = 5;
}  // namespace

bool PlayerSay::init() {
  if (!Node::init()) return false;
  setContentSize(bubbleSize);
  return true;
}

void PlayerSay::setString(const std::string& text, engine::Color4B color) {
  removeAllChildren();
  if (text.empty()) return;

  const engine::Utf8Text characters(text);
  const int lines = (characters.length() + charactersPerLine - 1) / charactersPerLine;
  for (int line = 0; line < lines; ++line) {
    auto label = createFigureLabel(characters.sub(line * charactersPerLine, charactersPerLine), color);
    label->setPosition(bubbleSize.width / 2, float(lines - 1 - line) * lineHeight);
    addChild(label);
  }
  scheduleOnce("end", secondsShown, [this](float) { setVisible(false); });
  setVisible(true);
}

}  // namespace GCORE
