/*
 * Passes game events on the touch root to the corner layers that show them: the hero's values go
 * to the bottom state, the target to the top layer, gained goods and tips to the tip lists of
 * three different layers. The sticks are reached through the bottom left layer. Nothing is kept
 * here, so frame and its layers have to be in place before the first event. Two touch handlers are
 * set up as well, one that folds open parts on a tap elsewhere and one that keeps taps on the
 * drawn interface from going further.
 */
#include "ui/classic/chat/GDialogChatMobile.h"
#include "ui/classic/corners/BottomLayer.h"
#include "ui/classic/corners/BottomLeftLayer.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/corners/BottomState.h"
#include "ui/classic/corners/GBottonSetMobile.h"
#include "ui/classic/corners/TargetCtrl.h"
#include "ui/classic/corners/TopLayer.h"
#include "ui/classic/corners/TopLeftLayer.h"
#include "ui/classic/corners/TopRightLayer.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/common/hud/FlashTip.h"
#include "ui/common/root/Depth.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"

namespace GGAME {

/// A touch that nothing of the interface has taken folds what is open.
void GLayer_GameUIMobile::addTapCatcher() {
  auto* catcher = kit::put(this, engine::Layout::create(), {.z = Depth::TapCatcher});
  catcher->setContentSize(getContentSize());
  catcher->setTouchEnabled(true);
  // The catcher is as large as the whole layer, so if it swallowed touches, nothing behind it
  // would get one.
  catcher->setSwallowTouches(false);
  catcher->setTouchListener([this](engine::Widget* sender, int kind) {
    // Kinds that count lower than TouchEnded are passed over, so folding waits until the touch is
    // over.
    if (kind < engine::TouchEnded) return;
    GBottonSetMobile* bar = frame->bottom->getButtonSet();
    const bool isBesideBar = !GASSIST::GSpriteTool::worldPosInNode(bar, sender->touchEnd());
    // openAction is a switch here: on an open bar it folds. The state check keeps a tap elsewhere
    // from opening a closed one.
    if (bar->state() == GBottonSetMobile::State::Open && isBesideBar) bar->openAction();
    // A chat that was not yet made gives null here, and the tap then has nothing to fold.
    auto* chat = static_cast<GDialogChatMobile*>(existing(Panel::Chat));
    if (chat && chat->isOpen() && !chat->touchLayoutOther(sender->touchEnd())) chat->openDialog();
  });
  // What is drawn takes the taps that none of its buttons wants.
  listen(engine::TouchHandlers{
      .began = [this](engine::Touch* touch, engine::Event*) { return pointInUILayer(touch->location); },
      .swallow = true});
}

// The hero

void GLayer_GameUIMobile::onHP(int current, int most) { frame->bottom->getBottomState()->setHP(current, most); }
void GLayer_GameUIMobile::onMP(int current, int most) { frame->bottom->getBottomState()->setMP(current, most); }
void GLayer_GameUIMobile::onLevel(int level) { frame->bottom->getBottomState()->setLevel(level); }
void GLayer_GameUIMobile::onExp(int64_t current, int64_t most) {
  frame->bottom->getBottomState()->setExp(current, most);
}
void GLayer_GameUIMobile::onAtkMode(int mode) { frame->bottom->getBottomState()->updateAtkMode(mode); }
void GLayer_GameUIMobile::onMoveEnd() { frame->bottom->getBottomState()->updateLocation(); }
void GLayer_GameUIMobile::onPetChanged() { frame->bottomRight->updatePetPickState(); }
void GLayer_GameUIMobile::onAutoFightChanged(bool on) {
  // The flag is turned round: the pick button shows while auto fight is off.
  frame->bottomRight->showPickButton(!on);
  frame->top->setAutoAttack(on);
}

void GLayer_GameUIMobile::onEnterMap(GCORE::GMap* map) { frame->bottom->getBottomState()->onEnterMap(map); }

// The target

void GLayer_GameUIMobile::onTarget(GCORE::GRole* target) { frame->top->setTarget(target); }

void GLayer_GameUIMobile::onActorHP(const GCORE::GRole& actor) { frame->top->getTargetCtrl()->setHP(actor); }

// Passing lines

void GLayer_GameUIMobile::onGoodsGained(GCORE::GGoods& goods) { frame->topLeft->getTips()->addName(&goods); }

void GLayer_GameUIMobile::addTip(TipColor color, Text text) {
  // Red alone goes to the bottom list; any other colour ends up as a light green tip at the top
  // right.
  color == TipColor::Red ? frame->bottom->getTips()->addRedTip(text)
                         : frame->topRight->getTips()->addLightGreenTip(text);
}

// The sticks

JoyStick* GLayer_GameUIMobile::getJoyStick() { return frame->bottomLeft->getJoyStick(); }
DualJoyStick* GLayer_GameUIMobile::getDualStick() { return frame->bottomLeft->getDualStick(); }
void GLayer_GameUIMobile::switchJoyStick(bool dual) { frame->bottomLeft->setDualMode(dual); }

}  // namespace GGAME
