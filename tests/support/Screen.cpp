/*
 * Finds texts, pictures and named nodes in the running scene and turns them into points for Input.
 * Each find() walks the tree anew with a Search, so a point holds only for the scene as it stands.
 * Search offers its matches to take(), which keeps the latest one that has a visible point.
 */
#include "support/Screen.h"

#include <string_view>

#include "engine/engine.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace screen {
namespace {

std::string shownBy(Node& node) {
  if (const auto* text = dynamic_cast<Text*>(&node)) return text->getString();
  if (const auto* label = dynamic_cast<Label*>(&node)) return label->getString();
  if (const auto* picture = dynamic_cast<ImageView*>(&node)) return picture->pictureName();
  return "";
}

Rect boxOf(const Node& node) {
  const Size size = node.getContentSize();
  const Vec2 low = node.toWorld({}), high = node.toWorld({size.width, size.height});
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool canBeSeenAt(const Node& node, Vec2 place) {
  // Begins with the parent: what a node itself cuts off concerns its children, not its own box.
  for (const Node* above = node.parent(); above; above = above->parent())
    if (above->clipsOut(place)) return false;
  const Size window = Director::visibleSize();
  return Rect{0, 0, window.width, window.height}.contains(place);
}

std::optional<Vec2> visiblePointOf(const Node& node) {
  // Tried in this order: the middle, the sides, the corners. In a box from x = 100 to 300 they lie
  // at 200, 110 and 290.
  constexpr Vec2 shares[] = {{0.5f, 0.5f},   {0.5f, 0.95f},  {0.5f, 0.05f},  {0.05f, 0.5f}, {0.95f, 0.5f},
                             {0.05f, 0.05f}, {0.05f, 0.95f}, {0.95f, 0.05f}, {0.95f, 0.95f}};
  const Rect box = boxOf(node);
  for (const Vec2 share : shares) {
    const Vec2 place{box.x + box.width * share.x, box.y + box.height * share.y};
    if (canBeSeenAt(node, place)) return place;
  }
  return {};
}

struct Search {
  explicit Search(const Target& target) : text(target.text) {
    if (auto* scene = Director::runningScene()) look(*scene, target.path);
  }

  /// `path` holds the names that are still to be met on the way down.
  void look(Node& node, std::string_view path) {
    if (!node.isVisible()) return;
    if (const auto name = path.substr(0, path.find('/')); !path.empty() && node.name() == name) {
      // At a node "bag", "bag/close" shrinks to "close". The last name has no slash behind it, so
      // min() stops at the end.
      path.remove_prefix(std::min(name.size() + 1, path.size()));
      if (path.empty() && text.empty()) take(node, true);
    }
    // A target without text is the named node itself, so nothing below it is searched.
    if (path.empty() && text.empty()) return;
    if (path.empty()) {
      const std::string shown = shownBy(node);
      // For "Start", a "Start now" is taken at first and a later "Start" replaces it; after that
      // "Start again" no longer counts.
      if (whole ? shown == text : shown.find(text) != std::string::npos) take(node, shown == text);
    }
    // Later children overwrite earlier matches, which favours the frontmost. The path goes by
    // value, so siblings don't see what one branch has used up.
    for (const auto& child : node.children()) look(*child, path);
  }

  void take(const Node& node, bool isWhole) {
    const auto point = visiblePointOf(node);
    // A match that can't be seen leaves the earlier one in place.
    if (!point) return;
    whole = isWhole;
    place = point;
    box = boxOf(node);
  }

  const std::string& text;
  bool whole = false;  // a text of just these characters was found
  std::optional<Vec2> place;
  Rect box;
};

}  // namespace

Target Target::in(const std::string& names) const {
  Target inside = *this;
  // The new names go outside: named("close").in("bag") looks for "bag/close".
  inside.path = path.empty() ? names : names + "/" + path;
  return inside;
}

std::string Target::describe() const {
  if (text.empty()) return "the node " + path;
  return '"' + text + '"' + (path.empty() ? "" : " in " + path);
}

Target named(const std::string& path) { return Target("").in(path); }

// A given place is returned as it is, without asking whether anything is visible there.
std::optional<Vec2> find(const Target& target) { return target.place ? target.place : Search(target).place; }

std::optional<Vec2> findField(const Target& label) {
  const Search search(label);
  if (!search.place) return {};
  // Reckoned from the label's height: one at (100, 300), 20 high, gives (120, 270).
  return Vec2{search.box.x + search.box.height, search.box.y - search.box.height * 1.5f};
}

testing::AssertionResult missing(const Target& target) {
  return testing::AssertionFailure() << target.describe() << " isn't on the screen";
}

bool shows(const Target& target) { return find(target).has_value(); }

void looks() { Clock::advance(GGAME::reactionTime); }

testing::AssertionResult tap(const Target& target) {
  const auto place = find(target);
  if (!place) return missing(target);
  Input::tap(*place);
  return testing::AssertionSuccess();
}

testing::AssertionResult fill(const Target& label, const std::string& typed) {
  const auto place = findField(label);
  if (!place) return missing(label);
  Input::tap(*place);
  retype(typed);
  return testing::AssertionSuccess();
}

void retype(const std::string& typed) {
  // Ctrl+A selects what the field holds, so the text that follows replaces it. The field must
  // already be in editing.
  Input::keyDown(key::LeftCtrl);
  Input::keyDown(key::Character + 'A');
  Input::keyUp(key::Character + 'A');
  Input::keyUp(key::LeftCtrl);
  Input::text(typed);
}

}  // namespace screen
