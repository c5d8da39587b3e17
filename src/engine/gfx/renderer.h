// Collects what the nodes draw, in drawing order, and hands it to GL in as few calls as possible.
#pragma once

#include <functional>
#include <memory>
#include <span>

#include "engine/base/ref.h"
#include "engine/gfx/spriteframe.h"

namespace engine {

/// GL calls of the client's own, in drawing order. They may leave any GL state behind.
struct DrawCommand : Ref {
  std::function<void()> run;
};

struct Renderer {
  Renderer();
  ~Renderer();

  void add(RefPtr<DrawCommand> command);
  static int drawCalls();             // GL draw calls of the last frame
  static bool hasContext();           // is there a window to draw in? Without one drawing is skipped
  static void setContext(bool made);  // by whoever makes and destroys the GL context
  static int context();               // its number, 0 while there is none: names of an older one mean nothing

  /// What nodes draw with, in world space and plain colours: the renderer sees to premultiplied textures. Without a
  /// texture the shape is solid, without a state it is drawn by the default program.
  void drawQuad(Texture* texture, ProgramState* state, Blend blend, const Vertex (&corners)[4]);  // as a Z: 0 1 / 2 3
  void drawTriangles(Texture* texture, ProgramState* state, Blend blend, std::span<const Vertex> vertices,
                     std::span<const uint16_t> indices);
  Vec2 pixels() const;  // of the target, that show one unit across and one up
  /// Can anything inside these bounds be seen, inside the window and the clip?
  bool sees(Rect worldBounds) const;

  /// Cuts what follows to a rectangle in world space, inside the one before it.
  void pushClip(Rect world);
  void popClip();
  /// What is drawn between the first two calls is a mask; what is drawn until the third shows only inside it. Nests.
  void beginMask(float alphaThreshold);
  void endMask();
  void popMask();

  /// One target from clearing to the GL calls, which all happen in finish(). Frame buffer 0 is the window.
  void begin(Size target, Color4B clear, Vec2 pixels = {1, 1});
  void finish(unsigned frameBuffer = 0);
  bool usesMasks() const;  // then the target needs a stencil buffer

 private:
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace engine
