/*
 * Draws a background behind child widgets, clips them on request and places them in a row or
 * column. The background parts are made when a setter first asks for them, and visit draws them
 * ahead of the children. Changes of size, children or arrangement just call arrangeLater; the
 * positions themselves are worked out in arrangeChildren, which leaves an Absolute layout alone.
 */
#include "engine/ui/layout.h"

#include "engine/gfx/renderer.h"

namespace engine {

RefPtr<Layout> Layout::create() { return engine::create<Layout>(); }

Layout::Layout() { Node::setAnchorPoint({0, 0}); }

RefPtr<Node> Layout::makeSame() const { return create(); }

void Layout::copyFrom(const Node& original) {
  auto& from = static_cast<const Layout&>(original);
  // The picture part has to exist before the base class copies, as nothing further down carries it
  // over. The solid background is rebuilt through its setters instead.
  if (from.picture_) picture();
  Widget::copyFrom(original);
  arrangement_ = from.arrangement_;
  clipping_ = from.clipping_;
  if (from.ground_) {
    setBackgroundSolid(from.ground_->isVisible());
    setBackgroundColor(from.ground_->color());
    setBackgroundOpacity(from.ground_->opacity());
  }
}

// Background

Sprite* Layout::ground() {
  if (ground_) return ground_;
  auto sprite = Sprite::create();
  // Set before boxChanged below, which sizes the sprite through this member. The pointer is raw,
  // so addPart has to keep the sprite alive once the local reference is gone.
  ground_ = sprite;
  ground_->setAnchorPoint({0, 0});
  ground_->setVisible(false);
  ground_->setTextureRect({0, 0, 1, 1});
  ground_->setProgramState(shownProgram());
  addPart(sprite);
  boxChanged();
  return ground_;
}

WidgetPicture* Layout::picture() {
  if (!picture_) picture_ = addPicture();
  return picture_;
}

void Layout::programChanged() {
  Widget::programChanged();
  // A ground made later takes the program in ground().
  if (ground_) ground_->setProgramState(shownProgram());
}

void Layout::setBackgroundSolid(bool solid) { ground()->setVisible(solid); }

void Layout::setBackgroundColor(Color3B color) { ground()->setColor(color); }

void Layout::setBackgroundOpacity(uint8_t opacity) { ground()->setOpacity(opacity); }

void Layout::setBackgroundPicture(Str name, int pictureKind) {
  picture()->show(WidgetPicture::find(name, pictureKind));
  boxChanged();
}

void Layout::setBackgroundCapInsets(Rect middle) {
  picture()->setNinePatch(true);
  picture()->setCapInsets(middle);
}

void Layout::visit(Renderer& renderer) {
  if (!isVisible()) return;
  if (ground_) ground_->visit(renderer);
  if (picture_) picture_->visit(renderer);
  if (!clipping_) return Widget::visit(renderer);
  const Size size = getContentSize();
  // Pushed after the background, which therefore isn't clipped. Each push needs its popClip, so
  // don't return in between.
  renderer.pushClip(worldTransform().bounds({0, 0, size.width, size.height}));
  Widget::visit(renderer);
  renderer.popClip();
}

// Arrangement

void Layout::boxChanged() {
  Widget::boxChanged();
  if (ground_) ground_->setContentSize(getContentSize());
  if (arrangement_ != Absolute) arrangeLater();
}

void Layout::setArrangement(int arrangement) {
  arrangement_ = arrangement;
  // A change to Absolute leaves the children where the last arrangement put them.
  if (arrangement_ != Absolute) arrangeLater();
}

void Layout::childChanged(Node*, ChildChange) {
  if (arrangement_ != Absolute) arrangeLater();
}

void Layout::arrangeChildren() {
  if (arrangement_ == Absolute) return;
  float run = 0;  // how far the row or column has come
  for (auto& child : Widget::children()) {
    auto* widget = dynamic_cast<Widget*>(child.get());
    // Children that aren't widgets are skipped and take no room; hidden widgets still do.
    if (!widget) continue;
    const Size own = widget->getContentSize();
    const Size box{own.width * widget->scaleX(), own.height * widget->scaleY()};
    const Vec2 corner = placeInRun(*widget, box, run);
    const Vec2 anchor = widget->anchorPoint();
    // A position is that of the anchor: with its corner at 20, a box 100 wide and anchored at 0.5
    // goes to 70.
    widget->setPosition(corner.x + anchor.x * box.width, corner.y + anchor.y * box.height);
  }
}

/// The lower left corner of the next child.
Vec2 Layout::placeInRun(const Widget& child, Size box, float& run) const {
  const Size size = getContentSize();
  const Margin& margin = child.margin();
  if (arrangement_ == Vertical) {
    // The column runs down from the top. In a height of 300, a box 50 high with margins 10 above
    // and 5 below gets y 240 and brings run to 65.
    const float y = size.height - run - margin.top - box.height;
    run += margin.top + box.height + margin.bottom;
    switch (child.gravity()) {
      case GravityRight:
        return {size.width - margin.right - box.width, y};
      case GravityCenterHorizontal:
        return {(size.width - box.width) / 2 + margin.left - margin.right, y};
      default:
        return {margin.left, y};
    }
  }
  const float x = run + margin.left;
  run += margin.left + box.width + margin.right;
  switch (child.gravity()) {
    case GravityBottom:
      return {x, margin.bottom};
    case GravityCenterVertical:
      return {x, (size.height - box.height) / 2 + margin.bottom - margin.top};
    default:
      return {x, size.height - margin.top - box.height};
  }
}

}  // namespace engine
