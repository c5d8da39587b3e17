#include "base/Pending.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

StallBase* ClassicRoot::getStall() {
  PENDING();
  return nullptr;
}

StallTariffBase* ClassicRoot::getStallTariff() {
  PENDING();
  return nullptr;
}

StallBase* ClassicRoot::getRemoteStall() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onStallOffer(int /*bagCell*/, bool /*offered*/) { PENDING(); }

void ClassicRoot::onOwnStall(bool /*open*/) { PENDING(); }

void ClassicRoot::onRemoteStall(uint16_t /*ownerId*/, Text /*name*/,
                                const std::vector<const GCORE::StallGoods*>& /*goods*/) {
  PENDING();
}

void ClassicRoot::onRemoteStallBought(int /*cell*/) { PENDING(); }

void ClassicRoot::onRemoteStallClosed(uint16_t /*ownerId*/) { PENDING(); }

}  // namespace GGAME
