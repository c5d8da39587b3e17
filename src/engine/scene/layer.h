// Nodes as large as the window, placed by their lower left corner.
#pragma once

#include "engine/scene/node.h"

namespace engine {

/// The position is where its lower left corner lies at scale 1; scaling and turning go about the anchor.
struct Layer : Node {
  static RefPtr<Layer> create();
  Layer();
  bool init() override;
  virtual void onKeyPressed(int /*key*/, Event*) {}  // empty hooks; a listener of yours calls them
  virtual void onKeyReleased(int /*key*/, Event*) {}

 protected:
  RefPtr<Node> makeSame() const override;
};

struct Scene : Layer {
  static RefPtr<Scene> create();
};

struct ColorLayer : Layer {
  static RefPtr<ColorLayer> create();
  static RefPtr<ColorLayer> create(Color4B color);
  bool hasPicture() const override { return shownColor().a > 0; }

 protected:
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
};

}  // namespace engine
