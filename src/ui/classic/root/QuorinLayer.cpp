#include "ui/classic/root/QuorinLayer.h"

#include "ui/classic/Pieces.h"
#include "ui/common/root/Depth.h"
#include "world/GGameMgr.h"

namespace GGAME {

bool QuorinLayer::init() {
  if (!Layer::init()) return false;
  host = pieces::put(this, engine::create<QuorinLowerLayer>(), {.z = Depth::Window});
  dialogs = pieces::put(this, Layer::create(), {.anchor = pieces::middle, .z = Depth::Dialog});
  dialogs->setScale(GGameMgr::getInstance()->classicScale);
  return true;
}

}  // namespace GGAME
