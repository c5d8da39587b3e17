/*
 * Breaks a text into lines and builds one label for each, in place of those of the text before.
 * When the time is up the node is only hidden; its labels stay until the next text. An empty text
 * removes them and leaves visibility and timer alone.
 */
#include "world/actors/players/PlayerSay.h"

#include "engine/base/utf8.h"
#include "world/actors/players/PlayerName.h"

namespace GCORE {

namespace {
constexpr engine::Size bubbleSize{220, 56};
constexpr int charactersPerLine = 18;
constexpr float lineHeight = 14, secondsShown = 5;

/// A word that doesn't fit begins the next line, unless it is alone in its own.
std::vector<std::string> linesOf(const std::string& text) {
  std::vector<std::string> lines;
  const engine::Utf8Text characters(text);
  for (int from = 0; from < characters.length();) {
    // One character more than fits, so that a blank right after 18 full characters still counts as
    // a break.
    const std::string withNext = characters.sub(from, charactersPerLine + 1);
    const size_t blank = withNext.rfind(' ');
    // A blank at 0 is refused: it would give an empty line.
    const bool atBlank = characters.length() - from > charactersPerLine && blank != std::string::npos && blank > 0;
    lines.push_back(atBlank ? withNext.substr(0, blank) : characters.sub(from, charactersPerLine));
    // Counts characters, whereas `blank` is in bytes. The blank at the break is skipped too.
    from += engine::Utf8Text(lines.back()).length() + atBlank;
  }
  return lines;
}

}  // namespace

bool PlayerSay::init() {
  if (!Node::init()) return false;
  setContentSize(bubbleSize);
  return true;
}

void PlayerSay::setString(const std::string& text, engine::Color4B color) {
  removeAllChildren();
  if (text.empty()) return;

  const auto lines = linesOf(text);
  for (size_t below = lines.size(); const std::string& line : lines) {
    auto label = createFigureLabel(line, color);
    // Three lines stand at 28, 14 and 0, so the bubble grows upwards.
    label->setPosition(bubbleSize.width / 2, float(--below) * lineHeight);
    addChild(label);
  }
  scheduleOnce("end", secondsShown, [this](float) { setVisible(false); });
  setVisible(true);
}

}  // namespace GCORE
