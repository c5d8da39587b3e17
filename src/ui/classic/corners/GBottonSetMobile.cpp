/*
 * Builds a row of buttons that toggle panels, and slides it into or out of view by moving its
 * parent together with the layers in alsoRising. The state is Moving until the parent arrives, and
 * clicks count only once it is Open. onSlide is called when the slide starts, not when it ends.
 */
#include "ui/classic/corners/GBottonSetMobile.h"

#include "engine/scene/action.h"
#include "engine/scene/director.h"
#include "ui/classic/corners/CornerPieces.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float height = 76, buttonY = 37, slideTime = 0.2f;
constexpr struct {
  Panel panel;
  const char* name;
  int x;  // from the middle
} buttons[] = {
    {Panel::Trade, "func_deal", -265}, {Panel::Guild, "func_guild", -163}, {Panel::Friends, "func_friend", -60},
    {Panel::Settings, "func_set", 43}, {Panel::Shop, "func_shop", 146},    {Panel::Rank, "func_rank", 249},
    {Panel::Stall, "func_pitch", 352},
};

}  // namespace

bool GBottonSetMobile::init() {
  if (!Layout::init()) return false;
  setScale(Screen::touchScale);
  // The row scales itself, so its width is divided by that scale to span the screen.
  const int width = int(Director::visibleSize().width / scale());
  setContentSize({float(width), height});
  setAnchorPoint({0, 1});
  kit::fill(this, {0, 0, 0, 150});
  setTouchEnabled(true);
  for (const auto& button : buttons) {
    const int x = width / 2 + button.x;
    Node* ground = corner::largeGround(this, {{float(x), buttonY}, kit::middle});
    corner::iconOn(ground, button.name, [this, panel = button.panel] { onClickItem(panel); });
  }
  return true;
}

void GBottonSetMobile::openAction() {
  // The direction depends on where the parent stands, not on state_, so a call in the middle of a
  // slide turns it back. The rise is scaled too: at a scale of 1.5 it is 76 * 1.5 = 114.
  const bool opens = parent()->position().y <= 0;
  const auto slide = [opens, y = opens ? height * scale() : 0](Node* layer) {
    const auto move = Act::moveTo(slideTime, {layer->position().x, y});
    // On the parent this also drops the arrive call of an earlier slide, which would otherwise set
    // the state too soon.
    layer->stopAllActions();
    return opens ? Act::easeSineOut(move) : Act::easeSineIn(move);
  };
  state_ = State::Moving;
  for (Node* layer : alsoRising) layer->runAction(slide(layer));
  const auto arrive = Act::call([this, opens] { state_ = opens ? State::Open : State::Closed; });
  parent()->runAction(Act::sequence({slide(parent()), arrive}));
  if (onSlide) onSlide(opens);
}

void GBottonSetMobile::onClickItem(Panel panel) const {
  if (state_ == State::Open) corner::toggle(panel);
}

}  // namespace GGAME
