// Decoded pictures on the CPU. From any thread.
#pragma once

#include <vector>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

struct Image : Ref {
  static RefPtr<Image> create(Str file);  // null when it cannot be decoded
  bool initWithBytes(const void* bytes, size_t length);

  int width() const { return width_; }
  int height() const { return height_; }
  bool hasAlpha() const { return hasAlpha_; }
  /// RGBA, 8 bits each, top row first, not premultiplied.
  const uint8_t* pixels() const { return pixels_.data(); }
  /// At y * width + x: are all four bytes 0?
  std::vector<bool> blankMask() const;

 private:
  int width_ = 0, height_ = 0;
  bool hasAlpha_ = false;
  std::vector<uint8_t> pixels_;
};

}  // namespace engine
