/*
 * Shows queued lines through a fixed set of six labels that are used in turn. addLabels() must
 * have made them before advance() runs. advance() then fills the labels from the queue, waits for
 * holdTime and calls scroll() until the top line is gone, after which the queue is shown afresh.
 * Between these rounds labels_[i] stands for queue_[i], which is why both are shifted together.
 */
#include "ui/common/hud/FlashTip.h"

#include <algorithm>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"
#include "widget/text/GLableOutline.h"
#include "world/goods/GGoods.h"

namespace GGAME {
namespace {

constexpr int lineGap = 2;

engine::Color4B colorOf(int kind) {
  if (kind == TipItem::Red) return {255, 96, 80, 255};  // light, to be read on its dark edge
  return kind == TipItem::LightGreen ? engine::color::green : engine::Color4B{22, 208, 131, 255};
}

/// It belongs to the letters: who taps on a line means what lies beneath it.
struct Ground : engine::NineSprite {
  bool hasPicture() const override { return false; }
};

// Measures the text as it is now, so it has to follow each setString(). A text 80 wide gets a
// ground of 92, starting 6 to its left.
void layGround(const CE::GLableOutline& line) {
  constexpr float margin = 6;
  const engine::Rect text = line.label()->boundingBox();
  engine::Node* ground = line.childByName("ground");
  ground->setPosition(text.x - margin, text.y);
  ground->setContentSize({text.width + 2 * margin, text.height + lineGap});  // with the edge of its letters
}

}  // namespace

bool FlashTip::init() {
  if (!Layout::init()) return false;
  setContentSize({200, 120});
  addLabels(*this, {0, 100}, 20);
  return true;
}

// Place and scale are taken while the old parent still counts. A tip 200 wide that covers 300 in
// the world gets a scale of 1.5, which presumes that `over` itself is not scaled.
void FlashTip::liftTo(Node* over) {
  // Leaving the parent may drop the last other reference, so one is held until `over` has taken
  // the tip.
  const engine::RefPtr<Node> kept(this);
  const auto [width, height] = getContentSize();
  const engine::Vec2 anchor{anchorPoint().x * width, anchorPoint().y * height};
  const engine::Vec2 place = toWorld(anchor);
  setScale((toWorld({width, 0}).x - toWorld({0, 0}).x) / width);
  removeFromParent();
  setPosition(over->toLocal(place));
  over->addChild(this, Depth::Tip);
}

bool BagTips::init() {
  if (!Layer::init()) return false;
  addLabels(*this, {20, getContentSize().height - 39}, 12);
  return true;
}

// The owner keeps the labels alive; labels_ holds plain pointers. At a font size of 20 the pitch
// is 22, so lines starting at 100 lie at 100, 78, 56 and so on down to -10.
void TipQueue::addLabels(engine::Node& owner, engine::Vec2 place, float fontSize) {
  pitch_ = int(fontSize) + lineGap;
  for (auto& label : labels_) {
    const auto made = CE::GLableOutline::createWithSystemFont("", fontPath, fontSize);
    made->setAnchorPoint({0, 0});
    made->setPosition(place);
    made->setVisible(false);
    GASSIST::StringTool::rectifyLabelFont(made.get());
    auto* ground = kit::put(made, engine::create<Ground>(), {.z = -1});
    ground->setPicture("ui/glass.png");
    ground->setName("ground");
    owner.addChild(made);
    label = made;
    place.y -= float(pitch_);
  }
}

void TipQueue::alignRight(float x) {
  for (auto* label : labels_) {
    label->setAnchorPoint({1, 0});
    label->setPositionX(x);
  }
}

void TipQueue::addName(const std::string& name) {
  if (!name.empty()) addDefaultTip(name + " " + GSET::text(TextKey::finded));
}

void TipQueue::addName(const GCORE::GGoods* goods) {
  if (goods) addName(goods->dispname);
}

void TipQueue::addToQueue(TipItem item) {
  if (item.text.empty()) return;
  if (queue_.size() == capacity) deleteName();
  queue_.push_back(std::move(item));
}

void TipQueue::deleteName(int) {
  if (!queue_.empty()) queue_.pop_front();
}

// While a round runs, showQueue() is not called, so new lines wait for its end. timer_ stays above
// holdTime during the scroll, which therefore moves one unit per call, whatever dt is.
void TipQueue::advance(float dt) {
  if (!animating_) return showQueue();
  if ((timer_ += dt) > holdTime) scroll();
}

void TipQueue::showQueue() {
  const size_t shown = std::min(queue_.size(), maxLines);
  for (size_t i = 0; i < capacity; ++i) {
    labels_[i]->setVisible(i < shown);
    if (i >= shown) continue;
    labels_[i]->setString(queue_[i].text);
    labels_[i]->setTextColor(colorOf(queue_[i].kind));
    layGround(*labels_[i]);
  }
  animating_ = !queue_.empty();
}

// With a pitch of 22, the first 22 calls raise all labels by one each and fade the top one, to 128
// at step 11 and 0 at step 22. The next call ends the round.
void TipQueue::scroll() {
  CE::GLableOutline* top = labels_.front();
  if (++step_ <= pitch_) {
    top->setOpacity(uint8_t(255 - step_ * 255 / pitch_));
    for (auto* label : labels_) label->setPositionY(label->position().y + 1);
    return;
  }
  // Has to precede the rotation, while back() is still the lowest label. All have risen by one
  // pitch, so this is the place the lowest had before.
  top->setPositionY(labels_.back()->position().y - float(pitch_));
  top->setOpacity(255);
  top->setVisible(false);
  std::ranges::rotate(labels_, labels_.begin() + 1);
  deleteName();
  step_ = 0, timer_ = 0, animating_ = false;
}

}  // namespace GGAME
