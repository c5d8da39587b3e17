/*
 * Fills blocks with names by reusing child nodes, then lays the blocks out anew. flow() gets its
 * items from showClones(), has updateItem() fit each to its name, places them in rows and sets the
 * area's height. The blocks and the view take no notice of that by themselves, so restack() has to
 * follow once the areas are filled.
 */
#include "ui/common/guild/NameBlocks.h"

#include <cmath>

#include "ui/common/Arrange.h"

using namespace engine;

namespace GGAME {
namespace {

void setWidth(Node* node, float width) { node->setContentSize({width, node->getContentSize().height}); }
void setHeight(Node* node, float height) { node->setContentSize({node->getContentSize().width, height}); }

}  // namespace

std::vector<Node*> childrenOf(const Node* parent) {
  const auto children = parent->children();
  return {children.begin(), children.end()};
}

// Children the parent already has count as clones, so it should hold nothing else. With five
// children and a count of 3, the last two are hidden and left out of the answer, but stay for a
// longer list.
std::vector<Node*> showClones(Node* parent, const Widget& pattern, size_t count) {
  while (size_t(parent->childCount()) < count) parent->addChild(pattern.clone());
  std::vector<Node*> clones = childrenOf(parent);
  for (size_t i = 0; i < clones.size(); ++i) clones[i]->setVisible(i < count);
  clones.resize(count);
  return clones;
}

std::string namesIn(const std::vector<GuildSection>& sections) {
  std::string names;
  for (const GuildSection& section : sections) {
    names += section.title + "\n";
    for (const GuildPerson& person : section.members) names += person.name + ",";
  }
  return names;
}

void NameBlocks::updateItem(Node* item, const std::string& name, Color4B color) const {
  constexpr float padding = 16;
  auto* text = item->child<Text>("text");
  text->setString(name);
  text->setTextColor(color);
  // A text 50.5 wide gives a width of 66, unless leastName is more, and starts at 7: both are
  // rounded down to whole units.
  const float textWidth = text->boundingBox().width, width = std::max(sizes.leastName, std::floor(textWidth + padding));
  text->setPositionX(std::floor((width - textWidth) / 2));
  for (Node* part : {item, item->childByName("img1"), item->childByName("img2")})
    if (part) setWidth(part, width);
}

std::vector<Node*> NameBlocks::flow(Node* area, const std::vector<GuildPerson>& people) const {
  constexpr float indent = 20, headroom = 5;
  const std::vector<Node*> items = showClones(area, *itemPattern, people.size());
  for (size_t i = 0; i < items.size(); ++i) updateItem(items[i], people[i].name, people[i].online ? green : grey);

  const Size gap{indent, sizes.nameStep - itemPattern->getContentSize().height};
  const float used = flowItems(items, {indent, 0}, area->getContentSize().width - indent, gap);
  const float height = std::max(used + gap.height, sizes.nameStep);
  setHeight(area, height);
  // The shift needs the final height, which is known only after all items have been placed.
  for (Node* item : items) item->setPositionY(item->position().y + height - headroom);
  return items;
}

void NameBlocks::restack() const {
  const auto hiddenHeight = [this] { return view->innerContainerSize().height - view->getContentSize().height; };
  // Must be read before anything is restacked. With 500 inside a view of 300, 200 are hidden; an
  // inner y of -150 means 50 scrolled.
  const float scrolled = std::abs(hiddenHeight() + view->innerContainerPosition().y);
  const std::vector<Node*> blocks = childrenOf(view);
  for (Node* block : blocks) {
    const std::vector<Node*> parts = childrenOf(block);
    // The first pass serves for the height it returns, the second places the parts within it.
    setHeight(block, stackRows(block, parts));
    stackRows(block, parts);  // from its new top
  }
  stackRows(view, blocks);
  // The old distance becomes a share of the new hidden height: 50 of 400 is 12.5 percent. If
  // nothing is hidden, there is no division.
  view->jumpToPercentVertical(hiddenHeight() > 0 ? std::min(scrolled / hiddenHeight(), 1.f) * 100 : 0);
}

}  // namespace GGAME
