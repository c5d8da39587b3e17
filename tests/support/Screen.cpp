#include "support/Screen.h"

#include <optional>

#include "engine/engine.h"

using namespace engine;

namespace {

struct Search {
  std::string text;
  bool whole = false;           // a text of just these characters was found
  std::optional<Rect> place{};  // on the screen

  void look(Node& node) {
    if (!node.isVisible()) return;
    const auto* text = dynamic_cast<Text*>(&node);
    const auto* label = dynamic_cast<Label*>(&node);
    const auto* picture = dynamic_cast<ImageView*>(&node);
    compare(node, text ? text->getString() : label ? label->getString() : picture ? picture->pictureName() : "");
    for (const auto& child : node.children()) look(*child);
  }
  void compare(const Node& node, const std::string& shown) {
    const bool same = shown == text;
    if (whole ? !same : shown.find(text) == std::string::npos) return;
    whole = same;
    const Size size = node.getContentSize();
    const Vec2 low = node.toWorld({}), high = node.toWorld({size.width, size.height});
    place = Rect{low.x, low.y, high.x - low.x, high.y - low.y};
  }
};

std::optional<Rect> find(const std::string& text) {
  Search search{text};
  if (auto* scene = Director::runningScene()) search.look(*scene);
  return search.place;
}

testing::AssertionResult missing(const std::string& text) {
  return testing::AssertionFailure() << "\"" << text << "\" isn't on the screen";
}

}  // namespace

namespace screen {

bool shows(const std::string& text) { return find(text).has_value(); }

testing::AssertionResult tap(const std::string& text) {
  const auto place = find(text);
  if (!place) return missing(text);
  Input::tap({place->x + place->width / 2, place->y + place->height / 2});
  return testing::AssertionSuccess();
}

testing::AssertionResult fill(const std::string& label, const std::string& typed) {
  const auto place = find(label);
  if (!place) return missing(label);
  Input::tap({place->x + place->height, place->y - place->height * 1.5f});
  Input::keyDown(key::LeftCtrl);
  Input::keyDown(key::Character + 'A');
  Input::keyUp(key::Character + 'A');
  Input::keyUp(key::LeftCtrl);
  Input::text(typed);
  return testing::AssertionSuccess();
}

}  // namespace screen
