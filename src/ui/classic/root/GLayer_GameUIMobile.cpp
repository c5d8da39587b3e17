/*
 * Builds the root for fingers, whose host and dialog layer belong to the frame's QuorinLayer and
 * are only borrowed here. Both pointers must be set before frame->fill() and the getters run,
 * since those may ask the root for panels.
 */
#include "ui/classic/root/GLayer_GameUIMobile.h"

#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/root/QuorinLayer.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"

namespace GGAME {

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

void GLayer_GameUIMobile::fitNotch(bool on, int /*offset*/) { frame->fitNotch(on); }

}  // namespace GGAME
