/*
 * Loads layouts through LayoutReader and keeps their pinned nodes in place when a parent changes
 * its size. Each pin remembers the parent size it was last fitted to, so refit works from the
 * growth since then and goes from parents down to children. check reads a file the same way, but
 * returns the faults where load logs them.
 */
#include "engine/ui/layoutfile.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/io/files.h"
#include "engine/ui/layoutreader.h"

namespace engine {

namespace {

/// Moves or grows a node on one axis, where its parent has grown by `growth`.
void fitAxis(int pin, float growth, float anchor, float scale, float& position, float& length) {
  // Near matches no case and stays put. For a growth of 200, Middle moves by 100 and Far by 200;
  // Both with anchor 0.5 and scale 2 moves by 100 and lengthens by 100, which shows as 200.
  if (pin == Pin::Middle) position += growth / 2;
  if (pin == Pin::Far) position += growth;
  if (pin != Pin::Both) return;
  position += growth * anchor;
  if (scale != 0) length = std::max(0.f, length + growth / std::abs(scale));
}

void fit(Node& node) {
  const Size parent = LayoutReader::roomIn(*node.parent());
  const Size growth{parent.width - node.pin->parentSize.width, parent.height - node.pin->parentSize.height};
  // Stored at once, so a second refit without a new size finds no growth.
  node.pin->parentSize = parent;
  if (growth == Size{}) return;
  const Size before = node.getContentSize();
  Size size = before;
  Vec2 place = node.position();
  const Vec2 anchor = node.anchorPoint();
  fitAxis(node.pin->x, growth.width, anchor.x, node.scaleX(), place.x, size.width);
  fitAxis(node.pin->y, growth.height, anchor.y, node.scaleY(), place.y, size.height);
  node.setPosition(place);
  if (size != before) node.setContentSize(size);
}

/// "panel/title", or "panel/title:text" for a node of that kind.
bool has(Node* root, Str required) {
  const size_t colon = required.rfind(':');
  // If no kind has the name after the colon, the whole text is searched as a path.
  const auto* kind = colon == required.npos ? nullptr : LayoutKind::find(required.substr(colon + 1));
  Node* const node = root->child<Node>(kind ? required.substr(0, colon) : required);
  return node && (!kind || kind->fits(node));
}

}  // namespace

RefPtr<Layout> LayoutFile::load(Str name) {
  LayoutReader reader(name);
  if (!Files::exists(reader.file())) {
    logMissing("layout", reader.file());
    return nullptr;
  }
  auto root = reader.read();
  for (auto& fault : reader.faults()) logOnce(fault);
  return root;
}

RefPtr<Layout> LayoutFile::load(Str name, Size fitted) {
  auto root = load(name);
  if (!root) return nullptr;
  root->setContentSize(fitted);
  refit(root);
  return root;
}

void LayoutFile::refit(Node* loaded) {
  if (!loaded) return;
  for (auto& child : loaded->children()) {
    if (!child->pin) continue;
    fit(*child);
    // Comes after fit, since the grandchildren measure their room in the child's new size. Below a
    // child without a pin nothing is refitted.
    refit(child);
  }
}

std::vector<std::string> LayoutFile::check(Str name, const std::vector<std::string>& required) {
  LayoutReader reader(name);
  const auto root = reader.read();
  std::vector<std::string> faults = reader.faults();
  if (!root) return faults;
  for (auto& path : required) {
    if (!has(root, path)) faults.push_back(reader.file() + ": " + path + ": missing");
  }
  return faults;
}

}  // namespace engine
