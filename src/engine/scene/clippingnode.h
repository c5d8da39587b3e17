// Shows its children only where another node, the stencil, has ink.
#pragma once

#include "engine/scene/node.h"

namespace engine {

struct ClippingNode : Node {
  static RefPtr<ClippingNode> create();
  void setStencil(RefPtr<Node> stencil) { stencil_ = std::move(stencil); }
  void setAlphaThreshold(float threshold) {
    if (areFinite(threshold)) threshold_ = threshold;
  }
  void visit(Renderer& renderer) override;
  bool clipsOut(Vec2 world) const override;

 protected:
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  RefPtr<Node> stencil_;
  float threshold_ = 0.5f;
  bool isDrawing_ = false;
};

}  // namespace engine
