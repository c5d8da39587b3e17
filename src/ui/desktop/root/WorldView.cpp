#include "ui/desktop/root/WorldView.h"

#include "base/Pending.h"
#include "ui/desktop/team/TeamView.h"

namespace GGAME {

GameRoot::MakeWindow WorldView::makerOf(WindowId id) const {
  switch (id) {
      // Goods

      // The team
    case WindowId::Team:
      return maker<TeamView>;

      // The character

      // Settings

      // NPCs

      // Shops

      // Trade

      // The guild

      // Voice and rankings

    default:
      return nullptr;
  }
}

void WorldView::addHud() { PENDING(); }

void WorldView::addOverlays() {
  // Tips

  // Carried goods
}

}  // namespace GGAME
