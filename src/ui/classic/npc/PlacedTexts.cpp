/*
 * Builds a text node from each JSON item. The label comes first, since its measured width decides
 * where the text stands and where the next may begin. An item with a command also gets an
 * underline, a touch area and a click that hands the command to run_. The items must come in page
 * order, because placeOf() carries flow_ from one to the next.
 */
#include "ui/classic/npc/PlacedTexts.h"

#include <cmath>

#include "base/GRand.h"
#include "model/npc/NpcDocument.h"
#include "res/GTzFloorVoiceMgr.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Color4B plainInk{255, 255, 255, 255}, commandInk{255, 255, 0, 255}, pressedInk{255, 0, 0, 255};
constexpr float blinkTime = 0.2f;

Color4B colorOf(const Json& item, bool isCommand) {
  const auto channel = [&](const char* key) { return uint8_t(item.value(key, 255)); };
  const Color4B color{channel("r"), channel("g"), channel("b"), 255};
  // A command in plain white, which is also what missing channels give, turns yellow.
  return isCommand && color == plainInk ? commandInk : color;
}

Widget* addTouchArea(Node* text, Vec2 margin) {
  const Size size = text->getContentSize();
  // The margin counts on both sides: a text of 40 by 13 with a margin of 5 by 3 gets an area of 50
  // by 19 that starts at -5, -3.
  Widget* area = kit::put(text, Widget::create(), {{-margin.x, -margin.y}});
  area->setContentSize({size.width + 2 * margin.x, size.height + 2 * margin.y});
  return area;
}

void blink(Label* label) {
  label->schedule("blink", blinkTime, [label](float) {
    const auto channel = [] { return uint8_t(GBASE::GRand::range(0, 255)); };
    label->setTextColor({channel(), channel(), channel(), 255});
  });
}

}  // namespace

RefPtr<Node> PlacedTexts::make(const Json& item) {
  const std::string command = item.value("e", "");
  const Color4B color = colorOf(item, !command.empty());
  const int fontSize = std::clamp(item.value("f", 13), 1, GMODEL::NpcDocument::largestFont);
  const int align = item.value("a", 0);

  const auto text = Node::create();
  Label* label = kit::label(text, item.value("t", ""), {}, color, fontSize);
  const Rect box = label->boundingBox();
  text->setContentSize({box.width, box.height});
  text->setAnchorPoint({align == 1 ? 0.5f : align == 2 ? 1 : 0, 1});
  text->setPosition(placeOf(item, box.width, text->anchorPoint().x));

  if (!command.empty()) {
    label->setUnderline(true);
    Widget* area = addTouchArea(text, {float(item.value("w", 0)), float(item.value("h", 0))});
    const auto press = [label](Widget*) {
      label->setTextColor(pressedInk);
      GRES::GTzFloorVoiceMgr::getInstance()->playEffectClickButtonDialog();
    };
    UITools::addNodeTouchListener(area, press, {}, [label, color](Widget*) { label->setTextColor(color); });
    // The click holds its own copy of run_, so it does not need this PlacedTexts to live on.
    area->setClickListener(deliberately([run = run_, command] { run(command); }));
  }
  if (item.value("l", 0) == 1) blink(label);
  return text;
}

Vec2 PlacedTexts::placeOf(const Json& item, float width, float anchorX) {
  const Vec2 given{float(item.value("x", 0)), float(item.value("y", 0))};
  Vec2 place = given;
  // A left-aligned text at x 100, 40.6 wide and with "v", sets flow_ to 140. A centred one, 30
  // wide and with "au", then gets x 155, so its left edge is at 140, and moves flow_ to 170.
  if (item.value("au", 0) == 1 && flow_) {
    place.x = *flow_ + width * anchorX;
    flow_ = std::trunc(*flow_ + width);
  }
  if (item.value("v", 0) >= 1) flow_ = std::trunc(given.x + width * (1 - anchorX));
  return place;
}

}  // namespace GGAME
