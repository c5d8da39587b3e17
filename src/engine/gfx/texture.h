// Pictures in the graphics memory.
#pragma once

#include <atomic>
#include <string>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

/// Made on the main thread; the last reference may go anywhere. Without a window it keeps only its size.
struct Texture : Ref {
  static RefPtr<Texture> create(const Image* image);  // null when too large or out of memory, as the next
  static RefPtr<Texture> create(int width, int height, const uint8_t* rgba);
  static RefPtr<Texture> solid(int width, int height, Color4B color);
  static RefPtr<Texture> fromText(Str text, Str font, float size, Color4B color);  // measured width x line height
  Texture(int width, int height) : width_(width), height_(height) {}
  ~Texture() override;

  Size size() const { return {float(width_) / fineness, float(height_) / fineness}; }  // in points
  /// True for textures that were drawn into.
  bool isPremultiplied() const { return premultiplied_; }
  void setNearest(bool nearest);  // off at first: linear

  float fineness = 1;  // pixels for each point

  // For the engine's own classes
  unsigned glName() const;  // 0 when it was made without a window, or for an earlier one
  /// To be drawn into, or filled piece by piece. Null as above.
  static RefPtr<Texture> empty(int width, int height, bool premultiplied);
  void replace(int x, int y, int width, int height, const uint8_t* rgba);

 private:
  bool upload(const uint8_t* rgba);

  int width_, height_;
  bool premultiplied_ = false;
  unsigned name_ = 0;
  int context_ = 0;  // that of the name
};

/// Textures of files, cached by path.
namespace Textures {
/// While it is set, "x@2x.png" stands in for "x.png" where there is one: twice as fine, and shown as large. For windows
/// that are shown larger than their pictures were drawn.
inline std::atomic<bool> prefersFine = false;
std::string source(Str file);  // the file whose picture is shown for this one; from any thread
RefPtr<Texture> load(Str file);
RefPtr<Texture> add(Str file, const Image* decoded);  // of source(file), for load() to find
void drop(Str file);                                  // users keep theirs
void purge();                                         // drops those that nobody else holds
void freeNames();  // frees the GL names of textures that are gone; the director calls it once a frame
}  // namespace Textures

}  // namespace engine
