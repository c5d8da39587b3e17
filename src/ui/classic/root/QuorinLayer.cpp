/*
 * Stacks the dialogs over the panels; the dialog layer is scaled as a whole about its middle,
 * while the host scales panels one by one.
 */
#include "ui/classic/root/QuorinLayer.h"

#include "ui/common/root/Depth.h"
#include "widget/Kit.h"

namespace GGAME {

bool QuorinLayer::init() {
  if (!Layer::init()) return false;
  host = kit::put(this, engine::create<QuorinLowerLayer>(), {.z = Depth::Window});
  dialogs = kit::put(this, Layer::create(), {.anchor = kit::middle, .z = Depth::Dialog});
  dialogs->setScale(Screen::classicScale);
  return true;
}

}  // namespace GGAME
