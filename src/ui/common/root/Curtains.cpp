/*
 * Builds three full-screen layers from their layouts and gives each its answer to a press. The
 * first two start hidden and are shown by openView, while the notice is visible from the moment it
 * is added and takes its text through setContent. Two of them share blockInput, which keeps
 * touches, mouse and keys from what lies beneath.
 */
#include "ui/common/root/Curtains.h"

#include "net/GNetBehaviorMgr.h"
#include "widget/AnswerKeys.h"

namespace GGAME {
namespace {

constexpr int buttonFrames = 12;
constexpr float buttonFrameTime = 0.1f;

void blockInput(engine::Widget* curtain, AnswerKeys::Answer onEnter = {}) {
  curtain->setTouchEnabled(true);
  UITools::addMouseStopPropagation(curtain);
  answerKeys(curtain, {.enter = std::move(onEnter), .isModal = true});
}

}  // namespace

bool DeathCurtain::init() {
  if (!loadFullScreen("game/gameMenu/DeadGameLayer.csb")) return false;
  UITools::addNodeClickListener(this, [this](Widget*) { onTap_(); });
  setVisible(false);
  return true;
}

void DeathCurtain::openView(Act onTap) {
  onTap_ = std::move(onTap);
  setVisible(true);
}

bool LeavingCurtain::init() {
  if (!loadFullScreen("game/gameMenu/OutGameLayer.csb")) return false;
  blockInput(this);
  look.fit(need<engine::Text>("panel/text"));
  setVisible(false);
  return isComplete();
}

bool AdvertCurtain::init() {
  if (!loadFullScreen("game/GameAdvert.csb")) return false;
  // The comma makes this yield true once the request is sent. Enter and the button share it, so
  // both ask the server in the same way.
  const auto confirm = [] { return GNET::GNetBehaviorMgr::getInstance()->requestActiveGame(), true; };
  blockInput(this, confirm);
  Widget* board = need("panel/bgPanel");
  animated_ = board->child<engine::ImageView>("start");
  onClick("panel/bgPanel/start", confirm);
  look.fit(board);
  return isComplete();
}

void AdvertCurtain::setContent(const std::string& text) {
  std::string lines = text;
  std::ranges::replace(lines, '\\', '\n');
  need<engine::Text>("panel/bgPanel/lines")->setString(lines);
}

void AdvertCurtain::update(float dt) {
  // Time is counted only when there is an animated button. Each picture stays for a little over
  // 0.1 s, and after btn11 comes (11 + 1) % 12 = 0, so btn0 again.
  if (!animated_ || (elapsed_ += dt) <= buttonFrameTime) return;
  elapsed_ = 0;
  frame_ = (frame_ + 1) % buttonFrames;
  animated_->setPicture(look.file("game/gameMenu/advert/btn" + std::to_string(frame_) + ".png"));
}

}  // namespace GGAME
