#include "ui/classic/root/GLayer_GameUIMobile.h"

#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/root/QuorinLayer.h"
#include "ui/common/root/Depth.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"

namespace GGAME {

/// Layers span the screen, and only hold what is drawn.
static bool isDrawnAt(engine::Node* node, engine::Vec2 world) {
  if (!node->isVisible()) return false;
  if (!dynamic_cast<engine::Layer*>(node) && GASSIST::GSpriteTool::worldPosInNode(node, world)) return true;
  return std::ranges::any_of(node->children(), [world](const auto& child) { return isDrawnAt(child.get(), world); });
}

bool GLayer_GameUIMobile::init() {
  if (!ClassicRoot::init()) return false;
  loading_->setScale(Screen::touchScale);
  frame = kit::put(this, engine::create<LayerAdaptation>(), {.z = Depth::Hud});
  host_ = frame->quorin->host;
  dialogs_ = frame->quorin->dialogs;
  frame->fill();
  getTrade();  // others begin trades too
  getRemoteStall();
  addTapCatcher();
  addGoodsOverlays();
  loadGuild();
  return true;
}

void GLayer_GameUIMobile::update(float dt) {
  frame->update(dt);
  updateContrastMenu(dt);
}

bool GLayer_GameUIMobile::pointInUILayer(engine::Vec2 world) {
  return frame->quorin->capturePoint(world) || isDrawnAt(frame, world);
}

void GLayer_GameUIMobile::fitNotch(bool on, int /*offset*/) { frame->fitNotch(on); }

}  // namespace GGAME
