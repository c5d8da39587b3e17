/*
 * Draws the children through a mask made from the stencil's picture, and judges by the stencil's
 * bounding box whether a point is cut off. A copy gets its own clone of the stencil.
 */
#include "engine/scene/clippingnode.h"

#include "engine/gfx/renderer.h"

namespace engine {

RefPtr<ClippingNode> ClippingNode::create() { return engine::create<ClippingNode>(); }

void ClippingNode::visit(Renderer& renderer) {
  if (!isVisible() || !stencil_ || isDrawing_) return;
  isDrawing_ = true;  // a stencil may hold its own clipping node
  renderer.beginMask(threshold_);
  stencil_->visitIn(renderer, worldTransform());
  renderer.endMask();
  Node::visit(renderer);
  renderer.popMask();
  isDrawing_ = false;
}

// Without a stencil each point is out. A stencil of zero size cuts none off, as it has no box to
// test.
bool ClippingNode::clipsOut(Vec2 world) const {
  return !stencil_ || (stencil_->getContentSize() != Size{} && !stencil_->boundingBox().contains(toLocal(world)));
}

RefPtr<Node> ClippingNode::makeSame() const { return ClippingNode::create(); }

void ClippingNode::copyFrom(const Node& original) {
  Node::copyFrom(original);
  const auto& clipping = static_cast<const ClippingNode&>(original);
  stencil_ = clipping.stencil_ ? clipping.stencil_->clone() : nullptr;
  threshold_ = clipping.threshold_;
}

}  // namespace engine
