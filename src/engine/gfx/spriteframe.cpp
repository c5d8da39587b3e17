/*
 * Turns atlas files and loose pictures into frames and finds them again by name. addAtlas() stores
 * a frame for each entry of a property list, all cut from one texture. find() looks among these
 * first, then among loose pictures already loaded, and last in the folders. purge() empties an
 * atlas entry but leaves the name of its atlas, from which find() can load it again. As frames
 * hold their textures, Textures::purge() can drop more once the frames were purged.
 */
#include "engine/gfx/spriteframe.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/io/files.h"

namespace engine {
namespace {
float finite(float number) { return std::isfinite(number) ? number : 0; }
float length(float number) { return possibleLength(finite(number)); }
}  // namespace

// The numbers may come straight from a file, so NaN and infinity become 0 before they are stored.
RefPtr<SpriteFrame> SpriteFrame::create(RefPtr<Texture> texture, Rect rect, bool rotated, Vec2 offset, Size untrimmed) {
  auto frame = make<SpriteFrame>();
  frame->texture_ = std::move(texture);
  frame->rect_ = {finite(rect.x), finite(rect.y), length(rect.width), length(rect.height)};
  frame->rotated_ = rotated;
  frame->offset_ = {finite(offset.x), finite(offset.y)};
  // A size left out means that nothing was trimmed: the frame is then as large as its rectangle.
  frame->untrimmed_ = untrimmed == Size{} ? Size{frame->rect_.width, frame->rect_.height}
                                          : Size{length(untrimmed.width), length(untrimmed.height)};
  return frame;
}

// The indices are checked before anything is stored, so a refused polygon leaves the old one in
// place. The old one is replaced and not altered, because copies of the frame may share it.
void SpriteFrame::setPolygon(Polygon polygon) {
  const auto isOutside = [&](size_t index) { return index >= polygon.vertices.size(); };
  if (std::ranges::any_of(polygon.indices, isOutside)) return;
  // Of 8 indices 6 stay: the last two make no triangle.
  polygon.indices.resize(polygon.indices.size() / 3 * 3);  // whole triangles
  polygon_ = std::make_shared<const Polygon>(std::move(polygon));
}

// The copy shares texture and polygon. A later setAnchor() or setPolygon() on either frame leaves
// the other as it was.
RefPtr<SpriteFrame> SpriteFrame::copy() const {
  auto frame = create(texture_, rect_, rotated_, offset_, untrimmed_);
  frame->anchor_ = anchor_;
  frame->polygon_ = polygon_;
  return frame;
}

namespace {
struct AtlasFrame {
  std::string atlas;
  RefPtr<SpriteFrame> frame;  // null once it was purged
};
struct Registry {
  std::unordered_map<std::string, AtlasFrame> packed;
  std::unordered_map<std::string, RefPtr<SpriteFrame>> loose;
  std::vector<std::string> folders;
};
Registry& registry() {
  // Never deleted, so it can still be used while static objects are destroyed at exit.
  static auto* all = new Registry;
  return *all;
}

// A missing key gives a shared empty value that is never destroyed, so callers get a valid
// reference without a check.
const Value& member(const ValueMap& map, Str key) {
  static const auto* none = new Value;
  const auto found = map.find(key);
  return found == map.end() ? *none : found->second;
}
}  // namespace

namespace Frames {

RefPtr<SpriteFrame> read(const ValueMap& entry, int format, RefPtr<Texture> texture) {
  const auto number = [&](Str key) { return member(entry, key).asFloat(); };
  const auto text = [&](Str key) { return member(entry, key).asString(); };
  switch (format) {
    case 0:
      return SpriteFrame::create(texture, {number("x"), number("y"), number("width"), number("height")}, false,
                                 {number("offsetX"), number("offsetY")},
                                 {std::abs(number("originalWidth")), std::abs(number("originalHeight"))});
    case 1:
    case 2:
      // Only format 2 heeds "rotated"; in format 1 the key has no effect.
      return SpriteFrame::create(texture, PropertyList::rect(text("frame")),
                                 format == 2 && member(entry, "rotated").asBool(), PropertyList::point(text("offset")),
                                 PropertyList::size(text("sourceSize")));
    case 3: {
      const Rect place = PropertyList::rect(text("textureRect"));
      const Size size = PropertyList::size(text("spriteSize"));
      // Only the corner comes from textureRect; the size is that of spriteSize.
      auto frame = SpriteFrame::create(
          texture, {place.x, place.y, size.width, size.height}, member(entry, "textureRotated").asBool(),
          PropertyList::point(text("spriteOffset")), PropertyList::size(text("spriteSourceSize")));
      if (entry.contains("anchor")) frame->setAnchor(PropertyList::point(text("anchor")));
      return frame;
    }
  }
  return nullptr;
}

bool addAtlas(Str plist) {
  const ValueMap file = PropertyList::load(plist);
  const ValueMap& frames = member(file, "frames").asMap();
  const int format = member(member(file, "metadata").asMap(), "format").asInt();
  if (frames.empty() || format < 0 || format > 3) {
    logMissing("atlas", plist);
    return false;
  }
  // "ui/a.plist" leads to "ui/a.png".
  auto texture = Textures::load(plist.substr(0, plist.rfind('.')) + ".png");
  if (!texture) return false;
  for (const auto& [name, entry] : frames) {
    // A name that is already known is overwritten, so the atlas added last wins. The format was
    // checked above, so read() gives no null here.
    registry().packed[name] = {plist, read(entry.asMap(), format, texture)};
  }
  return true;
}

void addFolder(Str folder) {
  auto& folders = registry().folders;
  // "ui" becomes "ui/", because find() puts the name right behind it. An empty folder stays empty
  // and leaves the name as it is.
  const std::string path = folder.empty() || folder.ends_with('/') ? folder : folder + '/';
  if (std::ranges::find(folders, path) == folders.end()) folders.push_back(path);
}

RefPtr<SpriteFrame> find(Str name) {
  if (name.empty()) return nullptr;
  const auto packed = registry().packed.find(name);
  if (packed != registry().packed.end()) {
    AtlasFrame& known = packed->second;
    // The name is passed as a copy because addAtlas() assigns to this very entry. `known` stays
    // valid even if the table grows, since unordered_map doesn't move its elements. The other
    // frames of the atlas are replaced too: whoever holds an old one keeps it, later calls get the
    // new one.
    if (!known.frame) addAtlas(std::string(known.atlas));
    if (known.frame) return known.frame;
  }
  const auto loose = registry().loose.find(name);
  if (loose != registry().loose.end()) return loose->second;
  for (const auto& folder : registry().folders) {
    if (!Files::exists(folder + name)) continue;
    auto texture = Textures::load(folder + name);
    // A picture that can't be loaded doesn't end the search: a later folder may have a usable one.
    if (!texture) continue;
    const Size size = texture->size();
    return registry().loose[name] = SpriteFrame::create(texture, {0, 0, size.width, size.height});
  }
  logMissing("frame", name);
  return nullptr;
}

void purge() {
  for (auto& [name, packed] : registry().packed) {
    // A count of 1 is the table's own reference. The entry itself must stay, as it tells find()
    // which atlas to load.
    if (packed.frame && packed.frame->refCount() == 1) packed.frame = nullptr;
  }
  std::erase_if(registry().loose, [](const auto& entry) { return entry.second->refCount() == 1; });
}

}  // namespace Frames
}  // namespace engine
