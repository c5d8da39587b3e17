// A cut of a texture, shown as if it still had its untrimmed size.
#pragma once

#include <optional>
#include <vector>

#include "engine/base/ref.h"
#include "engine/gfx/texture.h"
#include "engine/io/value.h"

namespace engine {

struct Vertex {
  Vec3 position;
  Color4B color;
  Vec2 texCoord;
};
/// Triangles in the space of the untrimmed frame, y up.
struct Polygon {
  std::vector<Vertex> vertices;
  std::vector<uint16_t> indices;
  Rect rect;
};

/// Pure data, shared by all who show it. From any thread.
struct SpriteFrame : Ref {
  /// The rectangle counts from the top left of the texture, its size is that of the unturned picture. `offset` leads
  /// from the centre of the untrimmed frame to that of the trimmed picture, y up.
  static RefPtr<SpriteFrame> create(RefPtr<Texture> texture, Rect rect, bool rotated = false, Vec2 offset = {},
                                    Size untrimmed = {});
  Texture* texture() const { return texture_; }
  Rect rect() const { return rect_; }
  bool isRotated() const { return rotated_; }
  Vec2 offset() const { return offset_; }
  Size untrimmedSize() const { return untrimmed_; }

  bool hasAnchor() const { return anchor_.has_value(); }
  Vec2 anchor() const { return anchor_.value_or(Vec2{0.5f, 0.5f}); }
  void setAnchor(Vec2 anchor) { anchor_ = anchor; }
  void setPolygon(Polygon polygon);  // ignored when an index lies outside its vertices
  const Polygon* polygon() const { return polygon_.get(); }
  RefPtr<SpriteFrame> copy() const;

 private:
  RefPtr<Texture> texture_;
  Rect rect_;
  bool rotated_ = false;
  Vec2 offset_;
  Size untrimmed_;
  std::optional<Vec2> anchor_;
  std::shared_ptr<const Polygon> polygon_;
};

/// Frames of packaged atlases, by name without folder.
namespace Frames {
bool addAtlas(Str plist);    // a property list, its picture (.png) beside it
void addFolder(Str folder);  // loose files
RefPtr<SpriteFrame> find(Str name);
/// An entry of an atlas file. Null for an unknown format.
RefPtr<SpriteFrame> read(const ValueMap& entry, int format, RefPtr<Texture> texture);
void purge();  // drops atlases and files that nobody else uses
}  // namespace Frames

}  // namespace engine
