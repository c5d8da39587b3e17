#include "support/Screen.h"

#include <optional>

#include "engine/engine.h"

using namespace engine;

namespace {

void look(Node& node, const std::string& wanted, std::optional<Rect>& found) {
  if (!node.isVisible()) return;
  const auto* text = dynamic_cast<Text*>(&node);
  const auto* label = dynamic_cast<Label*>(&node);
  const std::string shown = text ? text->getString() : label ? label->getString() : "";
  if (shown.find(wanted) != std::string::npos) {
    const Size size = node.getContentSize();
    const Vec2 low = node.toWorld({}), high = node.toWorld({size.width, size.height});
    found = Rect{low.x, low.y, high.x - low.x, high.y - low.y};
  }
  for (const auto& child : node.children()) look(*child, wanted, found);
}

std::optional<Rect> find(const std::string& text) {
  std::optional<Rect> found;
  if (auto* scene = Director::runningScene()) look(*scene, text, found);
  return found;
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
