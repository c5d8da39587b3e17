/*
 * Turns a sheet's description into named sprite frames that share one texture. Each entry is read
 * by engine::Frames, and in format 3 it may also get a polygon, built from three lists of numbers
 * in text form. Frames that can't be read are left out, while a polygon that doesn't fit only
 * costs the frame its outline.
 */
#include "res/SheetFrames.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

namespace GRES {

namespace {

// A missing key gives a default Value, so lookups can be chained without checks.
engine::Value member(const engine::ValueMap& map, const std::string& key) {
  const auto found = map.find(key);
  return found == map.end() ? engine::Value() : found->second;
}

/// Numbers with one blank between them.
std::vector<int> parseIntegerList(const std::string& text) {
  std::vector<int> numbers;
  // atoi stops at the blank by itself. "12 7" is read at 0 and at 3, then the position becomes 5
  // and ends the loop. An empty text still gives one number, 0.
  for (size_t at = 0; at <= text.size(); at = std::min(text.find(' ', at), text.size()) + 1) {
    numbers.push_back(atoi(&text[at]));
  }
  return numbers;
}

/// Null when the lists don't fit together: the frame then shows its whole rectangle. The vertices count from the top
/// left of the untrimmed frame, their places in the texture stand in `places`.
std::optional<engine::Polygon> initializePolygonInfo(engine::Size texture, engine::Size frame,
                                                     const std::vector<int>& vertices, const std::vector<int>& places,
                                                     const std::vector<int>& triangles) {
  // Two numbers make a vertex, x and then y; an odd one at the end is ignored.
  const int count = static_cast<int>(vertices.size() / 2);
  const auto isVertex = [count](int index) { return index >= 0 && index < count; };
  // Checked before anything is built: the loop reads `places` at the same positions as `vertices`,
  // the texture's size is a divisor, and the indices must point to existing vertices.
  if (places.size() < vertices.size() || texture.width <= 0 || texture.height <= 0 ||
      !std::ranges::all_of(triangles, isVertex)) {
    return {};
  }
  engine::Polygon polygon{.rect = {0, 0, frame.width, frame.height}};
  for (int i = 0; i < 2 * count; i += 2) {
    // The height is turned over, as the polygon counts y from the bottom: y 30 in a frame 100 high
    // becomes 70. Places become fractions of the texture, 64 of 256 being 0.25.
    polygon.vertices.push_back({{float(vertices[i]), frame.height - float(vertices[i + 1])},
                                engine::color::white,
                                {float(places[i]) / texture.width, float(places[i + 1]) / texture.height}});
  }
  polygon.indices.assign(triangles.begin(), triangles.end());
  return polygon;
}

}  // namespace

void addSpriteFramesWithDictionary(const engine::ValueMap& description, engine::RefPtr<engine::Texture> texture,
                                   std::map<std::string, engine::RefPtr<engine::SpriteFrame>>& frames) {
  const engine::Value metadata = member(description, "metadata"), entries = member(description, "frames");
  const int format = member(metadata.asMap(), "format").asInt();
  const engine::Size size = engine::PropertyList::size(member(metadata.asMap(), "size").asString());
  for (const auto& [name, value] : entries.asMap()) {
    // Checked before reading, so a known name costs no work.
    if (frames.contains(name)) continue;
    const engine::ValueMap& entry = value.asMap();
    auto frame = engine::Frames::read(entry, format, texture);
    if (!frame) continue;
    if (format == 3 && entry.contains("vertices")) {
      const auto numbers = [&entry](const char* key) { return parseIntegerList(member(entry, key).asString()); };
      auto polygon = initializePolygonInfo(size, frame->untrimmedSize(), numbers("vertices"), numbers("verticesUV"),
                                           numbers("triangles"));
      if (polygon) frame->setPolygon(std::move(*polygon));
    }
    frames.emplace(name, std::move(frame));
  }
}

}  // namespace GRES
