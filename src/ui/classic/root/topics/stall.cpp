/*
 * Looks up the hero's own stall, a remote one and the tariff. The remote stall has one class, the
 * other two come in two variants.
 */
#include "ui/classic/stall/Stall.h"

#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/stall/RemoteStall.h"
#include "ui/classic/stall/StallTariff.h"

namespace GGAME {

OwnStall* ClassicRoot::getStall() { return panel<OwnStall, Stall, StallMobile>(Panel::Stall); }
RemoteStall* ClassicRoot::getRemoteStall() { return host_->get<RemoteStall>(Panel::RemoteStall); }

StallTariffBase* ClassicRoot::getStallTariff() {
  return panel<StallTariffBase, StallTariff, StallTariffMobile>(Panel::StallTariff);
}

}  // namespace GGAME
