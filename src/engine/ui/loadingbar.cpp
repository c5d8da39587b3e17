/*
 * Shows as much of a picture as a percentage says. A new picture, percentage or size leads to
 * boxChanged, which fills the share anew.
 */
#include "engine/ui/loadingbar.h"

#include <algorithm>
#include <utility>

namespace engine {

RefPtr<LoadingBar> LoadingBar::create() { return engine::create<LoadingBar>(); }

RefPtr<LoadingBar> LoadingBar::create(Str name, int pictureKind) {
  auto bar = create();
  bar->setPicture(name, pictureKind);
  return bar;
}

LoadingBar::LoadingBar() : share_{addPicture()} {}

RefPtr<Node> LoadingBar::makeSame() const { return create(); }

void LoadingBar::copyFrom(const Node& original) {
  Widget::copyFrom(original);
  auto& from = static_cast<const LoadingBar&>(original);
  // Only the values are copied; the clone keeps the picture part that its own constructor added.
  share_.whole = from.share_.whole;
  share_.percent = from.share_.percent;
}

void LoadingBar::setPicture(Str name, int pictureKind) {
  share_.whole = WidgetPicture::find(name, pictureKind);
  fitTo(share_.whole ? share_.whole->untrimmedSize() : Size{});
  // Called outright, as a new picture may have the old size.
  boxChanged();
}

void LoadingBar::setPercent(float percent) {
  if (!areFinite(percent)) return;
  const float before = std::exchange(share_.percent, std::clamp(percent, 0.f, 100.f));
  if (share_.percent == before) return;  // owners say it in every frame
  boxChanged();
}

}  // namespace engine
