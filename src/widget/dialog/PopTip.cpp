/*
 * Shows one line of text on a light panel within a black one, whose uncovered rim serves as the
 * frame. init nests the parts, and setTips sizes them from the text outwards, so the tip fits its
 * text only after setTips has run.
 */
#include "widget/dialog/PopTip.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"

using namespace engine;

namespace GGAME {

namespace {
constexpr float frameWidth = 1, innerMargin = 3, fontSize = 12;
}

bool PopTip::init() {
  if (!Layout::init()) return false;
  setBackgroundSolid(true);
  setBackgroundColor(color::black);
  auto inner = Layout::create();
  inner->setBackgroundSolid(true);
  inner->setBackgroundColor({247, 247, 222});
  inner->setPosition(frameWidth, frameWidth);
  addChild(inner);
  auto text = Text::create("", fontPath, fontSize);
  text->setTextColor(color::black);
  text->setAnchorPoint({0, 0});
  text->setPosition(innerMargin, innerMargin);
  inner->addChild(text);
  inner_ = inner;
  text_ = text;
  return true;
}

void PopTip::setTips(Str text) {
  text_->setString(text);
  // A text 40 wide gives an inner panel of 46 by 18, and a whole tip of 48 by 20.
  const Size inner{float(GASSIST::StringTool::stringWidth(text, fontSize)) + 2 * innerMargin,
                   fontSize + 2 * innerMargin};
  inner_->setContentSize(inner);
  setContentSize({inner.width + 2 * frameWidth, inner.height + 2 * frameWidth});
}

}  // namespace GGAME
