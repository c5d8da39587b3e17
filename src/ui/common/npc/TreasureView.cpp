/*
 * Plays two panels in turn: a box opening frame by frame, then a draw in which a mark runs around
 * eight goods. The visible panel decides which animation update() advances. The view only sends
 * events to the npc script; the winner comes in through startGoodsAni(), and the clicks after that
 * depend on running_ and done_.
 */
#include "ui/common/npc/TreasureView.h"

#include "res/GTzFloorVoiceMgr.h"
#include "scripting/GScript.h"

namespace GGAME {
namespace {

// The steps from boxCount up to lastBoxFrame (7 to 12) have no picture of their own and alternate
// between the last two. The centre's index, 8, follows those of the prizes, 0 to 7.
constexpr int boxCount = 7, lastBoxFrame = boxCount + 5, prizeCount = 8, centre = prizeCount, idleCount = 4;
constexpr long treasureNpc = 10101;

void send(const char* event) { GScript::getInstance()->callVoidFunc("npc_recvCommand", treasureNpc, "", event); }
void toggle(engine::Node* node) { node->setVisible(!node->isVisible()); }

}  // namespace

bool TreasureView::init() {
  if (!loadLayout("TreasureLayer.csb")) return false;
  boxPanel_ = need("panelBox");
  boxes_ = needAll("panelBox/box", 1, boxCount);
  boxEffects_ = needAll("panelBox/boxAni", 1, boxCount);
  goodsPanel_ = need("panelGoods");
  centreMark_ = need("panelGoods/ani1");
  // ani1 belongs to the centre, so the marks run one number ahead of the buttons: prize 0 has but1
  // and ani2.
  marks_ = needAll("panelGoods/ani", 2, prizeCount + 1);
  idleMarks_ = needAll("panelGoods/sani", 1, idleCount);
  for (int index = 0; auto* button : needAll("panelGoods/but", 1, prizeCount))
    UITools::addNodeClickListener(button, [this, prize = index++](Widget*) { pickGoods(prize); });
  UITools::addNodeClickListener(need("panelGoods/butCenter"), [this](Widget*) { pickGoods(centre); });
  onClick("panelGoods/butStart", [this] {
    if (!running_) send("startRandom");
  });
  goodsPanel_->setVisible(false);
  return isComplete();
}

void TreasureView::showBox(bool shown) {
  if (shown) GRES::GTzFloorVoiceMgr::getInstance()->playEffectOpenTreasure();
  boxPanel_->setVisible(shown);
  goodsPanel_->setVisible(!shown);
}

void TreasureView::startGoodsAni(int end) {
  running_ = true;
  // An end outside 0 to 7 becomes 0, since updateDraw() stops only when the mark reaches end_.
  end_ = end >= 0 && end < prizeCount ? end : 0;
  showOnly(idleMarks_, -1);
}

bool TreasureView::pickGoods(int index) {
  // The centre can be had only until the draw starts, a prize only once the draw is done and only
  // if it is the winner.
  if (index == centre ? running_ : !done_ || index != end_) return false;
  UITools::playClick(UITools::SoundSmall);
  send(index == centre ? "pickCenter" : "pickRandom");
  return true;
}

void TreasureView::update(float dt) {
  if (goodsPanel_->isVisible()) return running_ ? updateDraw(dt) : updateIdle(dt);
  if (boxFrame_ <= lastBoxFrame) updateBox(dt);
}

void TreasureView::updateBox(float dt) {
  if (!isDue(boxTimer_, dt, 0.2f)) return;
  if (++boxFrame_ > lastBoxFrame) return send("onBoxEnd");
  // Steps 1 to 6 show their own picture, then 7 gives 6 - 1 = 5, 8 gives 6, 9 gives 5 and so on.
  const int shown = boxFrame_ < boxCount ? boxFrame_ : boxCount - 1 - boxFrame_ % 2;
  showOnly(boxes_, shown);
  showOnly(boxEffects_, shown);
}

void TreasureView::updateDraw(float dt) {
  // Idle blinking may have left this mark lit when the draw began.
  centreMark_->setVisible(false);
  if (done_) {
    if (isDue(blinkTimer_, dt, 0.2f)) toggle(marks_[size_t(mark_)]);
    return;
  }
  total_ += dt;
  if (!isDue(stepTimer_, dt, 0.04f)) return;
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectTreasureRandom();
  showOnly(marks_, mark_ = (mark_ + 1) % prizeCount);
  // A lap takes 8 * 0.04 = 0.32 s, so the mark runs about ten laps and then on to the winner. With
  // end_ 5 that is some 85 steps, or 3.4 s.
  done_ = total_ >= 3.2f && mark_ == end_;
}

void TreasureView::updateIdle(float dt) {
  if (isDue(stepTimer_, dt, 0.15f)) showOnly(idleMarks_, idleMark_ = (idleMark_ + 1) % idleCount);
  if (isDue(blinkTimer_, dt, 0.2f)) toggle(centreMark_);
}

}  // namespace GGAME
