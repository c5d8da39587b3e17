/*
 * Walks the running scene once, from the root down, and sorts what it meets into lists of things,
 * goods, cells, windows and dialogs. Children are visited in order, which makes the last entry of
 * a list the front one. The constructor then picks the front dialog, or else the front window, and
 * copies the things inside it to inFront.
 */
#include "MonkeySights.h"

#include <algorithm>

#include "engine/engine.h"
#include "scene/MapLayer.h"
#include "ui/classic/guild/GuildNoticeDialog.h"
#include "ui/classic/map/EntireMap.h"
#include "ui/classic/npc/GNPCCommonDialog.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/skills/GDialogBaseMobile.h"
#include "ui/classic/skills/SkillSettingDialog.h"
#include "ui/classic/trade/TradeBase.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/dialog/ModalDialog.h"
#include "ui/common/goods/SpriteStuff.h"
#include "ui/common/npc/NpcFrame.h"
#include "widget/dialog/CommonDialog.h"
#include "widget/dialog/CommonInputDialog.h"
#include "widget/picture/GCircularLoading.h"

using namespace engine;
using namespace GGAME;

namespace {

template <class... Kinds>
bool is(const Node& node) {
  return (dynamic_cast<const Kinds*>(&node) || ...);
}

bool isWindow(const Node& node) {
  if (is<WindowFrame, NpcFrame, EntireMap, GDialogBaseMobile, TradeBase>(node)) return true;
  // Reads the parent without a check, so the caller must have made sure that there is one.
  return is<GCORE::UISprite>(node) && is<PanelHost>(*node.parent());
}

bool isWorthATry(Node& node) {
  if (node.touchTarget() && node.touchTarget()->isTouchEnabled()) return true;
  return is<GCORE::TouchableSprite, Label, Text, Sprite>(node);
}

bool liesIn(const Node& node, const Node* holder) {
  // Climbs to the root. A null holder matches nothing, which leaves inFront empty when no window
  // is open.
  return &node == holder || (node.parent() && liesIn(*node.parent(), holder));
}

/// Of a node whose middle can be seen.
std::optional<Rect> boxOf(const Node& node) {
  const Size size = node.getContentSize(), window = Director::visibleSize();
  const Vec2 low = node.toWorld({}), high = node.toWorld({size.width, size.height}), middle = (low + high) * 0.5f;
  // In a window 800 wide, a node from 700 to 880 counts, as its middle is at 790; one from 740 to
  // 880 doesn't, with its middle at 810.
  if (size.width < 1 || size.height < 1 || !Rect{0, 0, window.width, window.height}.contains(middle)) return {};
  for (const Node* above = node.parent(); above; above = above->parent())
    if (above->clipsOut(middle)) return {};
  return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace

MonkeySights::MonkeySights() {
  look(*Director::runningScene(), 0);
  const Node* front = !dialogs.empty() ? dialogs.back() : !windows.empty() ? windows.back() : nullptr;
  std::ranges::copy_if(things, back_inserter(inFront), [front](auto& thing) { return liesIn(*thing.node, front); });
}

void MonkeySights::look(Node& node, size_t id) {
  if (const auto* icon = dynamic_cast<SpriteStuff*>(&node)) {
    if (icon->isVisible()) goodsShown.insert(icon->getGoods());
    const auto box = boxOf(node);
    if (box && node.isVisible()) goods.push_back({*box, id, &node});
    // Taken before the visibility test below, so that the hidden icon of an empty cell still
    // yields the cell, by its parent's box.
    if (const auto cell = boxOf(*node.parent())) cells.push_back({*cell, id, &node});
  }
  // Nothing below the map is listed; figures are aimed at through the server's world.
  if (!node.isVisible() || is<MapLayer>(node)) return;
  if (is<GCircularLoading>(node)) hasSpinner = true;
  if (is<ModalDialog, CommonDialog, CommonInputDialog, GNPCCommonDialog, SkillSettingDialog, GuildNoticeDialog>(node))
    dialogs.push_back(&node);
  else if (node.parent() && isWindow(node))
    windows.push_back(&node);
  if (const auto box = isWorthATry(node) ? boxOf(node) : std::nullopt) things.push_back({*box, id, &node});
  for (const auto& child : node.children()) {
    const Node& below = *child;
    const std::string name = below.name() + typeid(below).name();
    // The id is made from the names, classes and tags along the path, not from addresses. Siblings
    // alike in all three share one.
    look(*child, id * 31 + std::hash<std::string>{}(name) + size_t(below.tag()));
  }
}
