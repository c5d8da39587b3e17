/*
 * Lays out one line per text on a dark ground and turns a click's height into the index of its
 * line; the list hides itself before it reports the choice.
 */
#include "ui/classic/team/TeamModeExpend.h"

#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {
constexpr float rowHeight = 14;
}

bool TeamModeExpend::init(float width, const Texts& texts) {
  if (!TouchableSprite::init()) return false;
  setName("rules");
  count_ = int(texts.size());
  float top = rowHeight * float(count_);
  setContentSize({width, top});
  kit::ground(this, {0, 0, width, top}, {0, 0, 0, 235});  // the leader's name lies below it
  for (const std::string& text : texts) {
    kit::label(this, text, {{6, top - rowHeight / 2}, {0, 0.5f}});
    top -= rowHeight;
  }
  listen(TouchHandlers{.began = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); },
                       .swallow = true});
  setVisible(false);
  return true;
}

void TeamModeExpend::mouseUp(MouseEvent* event) {
  if (!captureMouseEvent(event)) return;
  // Rows count from the top: in a list of two, 28 high, y = 5 gives 23 / 14, so row 1.
  const int row = int((getContentSize().height - getTouchPointInSprite(event).y) / rowHeight);
  UITools::playClick(UITools::SoundSmall);
  setVisible(false);
  // A click at y = 0 gives 28 / 14 = 2, which is cut to the last row.
  if (onItemClick) onItemClick(std::min(row, count_ - 1));
}

bool TeamModeExpend::onTouchBegan(Touch* touch, Event*) {
  if (!checkVisible()) return false;
  // A press outside closes the list and is still claimed.
  if (!capturePoint(touch->location)) setVisible(false);
  return true;
}

}  // namespace GGAME
