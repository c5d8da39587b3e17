/*
 * Connects the bag, the goods in hand and the comparison menu to the root. Both roots build the
 * same pair of overlays, the menu and a drag layer, and give the drag layer callbacks with which
 * it asks whether a point lies on the interface. On the touch root that question ends in a search
 * of the root's children that leaves the drag layer out.
 */
#include "ui/classic/goods/BagMobile.h"
#include "ui/classic/goods/GDlgBag.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "ui/classic/goods/MobileDragLayer.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/root/QuorinLayer.h"
#include "ui/classic/tip/ContrastMenu.h"
#include "ui/common/root/Depth.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"

namespace GGAME {

BagBase* ClassicRoot::getBag() { return panel<BagBase, GDlgBag, BagMobile>(Panel::Bag); }

void ClassicRoot::emptyHand() { GoodsHand::emptyHand(); }

void ClassicRoot::onCarryChanged(int container) {
  for (GoodsPanel* panel : GoodsPanel::all()) panel->onCarryChanged(container);
}

/// The hand is over all of it, and no part of it.
bool ClassicRoot::pointInUILayer(engine::Vec2 world) const {
  return std::ranges::any_of(children(), [=](const auto& part) {
    // Without the first test, what is drawn at the hand itself could count as interface under it.
    return part != LayerDragBase::running() && GASSIST::GSpriteTool::isDrawnAt(part, world);
  });
}

void ClassicRoot::sortBag() { getBag()->sortBag(); }

void ClassicRoot::updateContrastMenu(float dt) { contrastMenu->update(dt); }

void GLayer_GameUI::addGoodsOverlays() {
  contrastMenu = kit::put(this, engine::create<ContrastMenu>(), {.z = Depth::Tip});
  addChild(engine::create<GLayer_Drag>(), Depth::Carrier);
  // running() is asked after the layer has been added, and the callbacks below are set on what it
  // returns.
  dragLayer = GLayer_Drag::running();
  dragLayer->isOnInterface = [this](engine::MouseEvent* event) { return touchInUiLayer(event); };
}

void GLayer_GameUIMobile::addGoodsOverlays() {
  // The menu hangs in the quorin layer here, not in the root, so frame has to exist by now.
  contrastMenu = kit::put(frame->quorin, engine::create<ContrastMenu>(), {.z = Depth::Tip});
  contrastMenu->setScale(Screen::classicScale);
  addChild(engine::create<MobileDragLayer>(), Depth::Carrier);
  dragLayer = MobileDragLayer::running();
  dragLayer->isOnInterface = [this](engine::Vec2 world) { return pointInUILayer(world); };
  dragLayer->isAsking = [this] { return isAsking(); };
}

}  // namespace GGAME
