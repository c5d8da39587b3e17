/*
 * Shows a single picture, fits the widget to its size and keeps the name it was found by, which
 * copies take over.
 */
#include "engine/ui/imageview.h"

namespace engine {

RefPtr<ImageView> ImageView::create(Str name, int pictureKind) {
  auto view = engine::create<ImageView>();
  view->setPicture(name, pictureKind);
  return view;
}

ImageView::ImageView() : picture_(addPicture()) {}

RefPtr<Node> ImageView::makeSame() const { return create(); }

void ImageView::copyFrom(const Node& original) {
  Widget::copyFrom(original);
  name_ = static_cast<const ImageView&>(original).name_;
}

void ImageView::setPicture(Str name, int pictureKind) {
  name_ = name;
  picture_->show(WidgetPicture::find(name, pictureKind));
  // Measured from the picture just shown, so show() has to come first.
  fitTo(picture_->pictureSize());
}

}  // namespace engine
