// Decoded pictures on the CPU. From any thread.
#pragma once

#include <memory>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

struct Image : Ref {
  static RefPtr<Image> create(Str file);                                              // null when it cannot be decoded
  static RefPtr<Image> fromPixels(int width, int height, std::vector<uint8_t> rgba);  // top row first
  bool initWithBytes(const void* bytes, size_t length);                               // PNG or JPEG

  int width() const { return width_; }
  int height() const { return height_; }
  bool hasAlpha() const { return hasAlpha_; }  // is any pixel not opaque?
  /// RGBA, 8 bits each, top row first, not premultiplied.
  const uint8_t* pixels() const { return pixels_.get(); }
  /// At y * width + x: are all four bytes 0?
  std::vector<bool> blankMask() const;

 private:
  using Pixels = std::shared_ptr<const uint8_t>;
  void take(int width, int height, Pixels rgba);

  int width_ = 0, height_ = 0;
  bool hasAlpha_ = false;
  Pixels pixels_;
};

}  // namespace engine
