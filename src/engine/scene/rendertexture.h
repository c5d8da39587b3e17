// Draws nodes into a texture.
#pragma once

#include "engine/gfx/renderer.h"
#include "engine/scene/node.h"

namespace engine {

/// Its rows lie as GL stores them, bottom first: a plain sprite shows them upside down.
struct RenderTexture : Ref {
  static RefPtr<RenderTexture> create(int width, int height);  // null when too large or out of memory
  explicit RenderTexture(RefPtr<Texture> texture) : texture_(std::move(texture)) {}

  void begin(Color4B clear = {0, 0, 0, 0});
  void draw(Node* node);  // with its own transform, not its parents'; it needs no parent or stage
  void end();             // frame buffer, viewport, projection, blend and clipping are as before
  Texture* texture() const { return texture_; }
  Color4B pixel(int x, int y) const;  // premultiplied; y counted from the bottom

 private:
  RefPtr<Texture> texture_;
  std::unique_ptr<Renderer> renderer_;  // while drawing
};

}  // namespace engine
