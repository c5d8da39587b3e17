// Pictures in the graphics memory.
#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

/// Made on the main thread; the last reference may go anywhere. Without a window it keeps only its size.
struct Texture : Ref {
  static RefPtr<Texture> create(const Image* image);  // null when too large or out of memory, as the next
  static RefPtr<Texture> create(int width, int height, const uint8_t* rgba);
  static RefPtr<Texture> solid(int width, int height, Color4B color);
  static RefPtr<Texture> fromText(Str text, Str font, float size, Color4B color);  // measured width x line height
  ~Texture() override;

  Size size() const { return {float(width_), float(height_)}; }
  /// True for textures that were drawn into.
  bool isPremultiplied() const { return premultiplied_; }
  void setNearest(bool nearest);  // off at first: linear

  unsigned glName() const { return name_; }

 private:
  friend struct RenderTexture;
  friend struct GlyphPage;
  Texture(int width, int height) : width_(width), height_(height) {}
  bool upload(const uint8_t* rgba);

  int width_, height_;
  unsigned name_ = 0;  // 0 while there is no GL
  bool premultiplied_ = false;
};

/// Textures of files, cached by path.
namespace Textures {
RefPtr<Texture> load(Str file);
void drop(Str file);  // users keep theirs
void purge();         // drops those that nobody else holds
void freeNames();     // frees the GL names of textures that are gone; the director calls it once a frame
}  // namespace Textures

}  // namespace engine
