#include "ui/desktop/root/WorldView.h"

#include "base/Pending.h"

namespace GGAME {

GameRoot::MakeWindow WorldView::makerOf(WindowId id) const {
  switch (id) {
      // Goods

      // The team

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
