/*
 * Lists the skills and goods that can be placed and lets a finger drag them out of the window.
 * While it is open, a timer refills both grids, and a changed list leads through fill() to
 * stackGrids(), which sets the scroll height. A drag runs through pick(), carry() and drop(), with
 * picked_ as the state they share, and ends in endDrag(). Skills are handed to the pad and goods
 * to the belt. The root view carries the icon under the finger, so the drag isn't bound to this
 * window's area.
 */
#include "ui/touch/pad/SkillViewMobile.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "engine/ui/text.h"
#include "model/ModelManager.h"
#include "model/character/SkillMobileModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/tip/AttrModelMobile.h"
#include "model/tip/GoodsTip.h"
#include "ui/common/pad/SkillIcon.h"
#include "ui/common/tip/TipDialog.h"
#include "ui/touch/hud/GameMainViewMobile.h"
#include "ui/touch/pad/SkillTouchListMobile.h"
#include "ui/touch/root/WorldViewMobile.h"
#include "widget/scroll/GScrollViewBarExtend.h"
#include "widget/scroll/GScrollViewExtend.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

constexpr int firstSkill = 3;
constexpr size_t columns = 5;
constexpr Vec2 step{90, 82};
constexpr float titleHeight = 32, skillWidth = 60, tipSlack = 30, barWidth = 28;

// Null as long as there is no root view. The two helpers below pass that on, so their callers can
// test one pointer.
WorldViewMobile* root() { return WorldUIManagerMobile::getInstance()->root(); }
GameMainViewMobile* hud() { return root() ? root()->mainView() : nullptr; }
SkillTouchListMobile* pad() { return root() ? root()->getSkillPad() : nullptr; }

// The point is brought into the node's own coordinates, so the node's position and scale are
// accounted for.
bool isUnder(const Node& node, Vec2 world) {
  return Rect{0, 0, node.getContentSize().width, node.getContentSize().height}.contains(node.toLocal(world));
}

}  // namespace

bool SkillViewMobile::init() {
  if (!build({.layout = "game/gameMenu/skillLayer.csb", .draggable = true})) return false;
  setName("skillSlots");
  GMODEL::models()->getSkillMobileModel()->notify = this;
  onClick("panel/panelClose", [this] { closeView(); });
  cellPattern_ = need("panel/cell");
  content_ = need("panel/view/content");
  const auto findGrid = [this](const std::string& node, const std::string& title, const char* textKey) {
    auto* text = need<Text>("panel/view/content/" + title);
    text->setString(GSET::text(textKey));
    return Grid{.title = text, .node = need("panel/view/content/" + node)};
  };
  skills_ = findGrid("skills", "skillTitle", TextKey::mobile_skill_set_label1);
  goods_ = findGrid("goods", "goodsTitle", TextKey::mobile_skill_set_label2);
  // This has to come before addScrollView(), which takes content_ out of the layout and builds on
  // it.
  if (!isComplete()) return false;
  addScrollView();

  // In front of the list, which doesn't scroll under a finger that has picked something.
  const auto hand = Node::create();
  addChild(hand, 100);
  // A cancelled touch counts as a lifted finger: what was picked is dropped at the touch's last
  // location.
  const auto release = [this](Touch* touch, Event*) { drop(*touch); };
  hand->listen(TouchHandlers{.began = [this](Touch* touch, Event*) { return pick(*touch); },
                             .moved = [this](Touch* touch, Event*) { carry(*touch); },
                             .ended = release,
                             .cancelled = release,
                             .swallow = true});
  return true;
}

void SkillViewMobile::addScrollView() {
  Node* view = content_->parent();
  const Size size = view->getContentSize();
  const auto scroll = GScrollViewExtend::create();
  scroll->setContentSize(size);
  scroll->setBarEnabled(false);
  // Holds the content while it has no parent. Without this reference, removing it could destroy it
  // before the scroll view takes it.
  const RefPtr<Node> content = content_;
  content->removeFromParent();
  scroll->addChild(content);
  view->addChild(scroll);
  scroll_ = scroll;

  const auto bar = GScrollViewBarExtend::create(scroll, {barWidth, size.height});
  bar->setPosition(size.width - barWidth, 0);
  bar->createClickButton("mobile_scroller_up_normal.png", "mobile_scroller_down_normal.png", "", "");
  bar->createBackground("mobile_scroller_bg.png", Rect{4, 7, 20, 10});
  bar->createBarImage("mobile_scroller_thumb.png", "");
  view->addChild(bar);
  scroll->barExtend = bar.get();
}

void SkillViewMobile::onShown() {
  placeAt({40 + GControllerSettingMenu::getInstance()->notchOffset(), Director::visibleSize().height - 100});
  const auto refresh = [this](float) {
    updateUserSkill();
    updateUserGood();
  };
  // Filled at once, so the window doesn't wait for the timer's first tick.
  refresh(0);
  // fill() returns early when a list is unchanged, so the layout is done here in any case.
  stackGrids();
  schedule("refresh", 0.2f, refresh);  // goods come and go, pictures are delivered
}

void SkillViewMobile::onClosed() {
  unschedule("refresh");
  // A drag may still be going on when the window closes. This takes away its icon and the
  // highlights on pad and belt.
  endDrag();
}

// The grids

void SkillViewMobile::updateUserSkill() {
  // Skipped while hidden, since the model can notify at any time.
  if (isVisible()) fill(skills_, skillsToPlace(firstSkill, pad()));
}

void SkillViewMobile::updateUserGood() { fill(goods_, goodsToPlace()); }

void SkillViewMobile::fill(Grid& grid, std::vector<Entry> entries) {
  // The timer comes here five times a second. Equal lists stop at this line, which spares the
  // layout and leaves an open tip alone.
  if (entries == grid.entries) return;
  closeTipDialog();
  grid.entries = std::move(entries);
  // Cells are only added, never removed. A shorter list leaves the surplus ones hidden for later
  // use.
  while (grid.cells.size() < grid.entries.size()) {
    const auto cell = cellPattern_->clone();
    cell->setName("cell" + std::to_string(grid.cells.size()));
    addIconSprite(cell, 1);
    grid.node->addChild(cell);
    grid.cells.push_back(cell);
  }
  // Rows are rounded up: 7 entries give (7 + 4) / 5 = 2 rows and a height of 164, none give 0.
  const float height = step.y * float((grid.entries.size() + columns - 1) / columns);
  grid.node->setContentSize({grid.node->getContentSize().width, height});
  for (Node* cell : grid.cells) cell->setVisible(false);
  for (size_t i = 0; i < grid.entries.size(); ++i) {
    const Entry& entry = grid.entries[i];
    Node* cell = grid.cells[i];
    cell->setVisible(true);
    // Row 0 is at the top, while y grows upwards. With 7 entries, entry 6 is in column 1 of row 1,
    // at x = 52 + 90 = 142 and y = 164 - 82 * 1.5 = 41.
    cell->setPosition(52 + step.x * float(i % columns), height - step.y * (float(i / columns) + 0.5f));
    cell->childByName("choose")->setVisible(entry.isPlaced);
    auto* icon = cell->child<Sprite>("icon");
    // Hidden first, so a reused cell doesn't go on showing its former picture. pick() passes over
    // cells whose icon is invisible.
    icon->setVisible(false);
    const float natural = entry.picture ? entry.picture->untrimmedSize().width : 0;
    // Skills are fitted to one width, while goods keep their natural width times the look's scale.
    // An entry without a picture gives 0 there.
    showIcon(icon, entry.picture, &grid == &skills_ ? skillWidth : natural * look.iconScale);
  }
  stackGrids();
}

void SkillViewMobile::stackGrids() {
  const Size view = scroll_->getContentSize();
  // The distance scrolled from the top, read before the container is resized. With a view of 300,
  // a container of 500 and a position of -150 it is 50.
  const float scrolled =
      std::abs(view.height - scroll_->innerContainerSize().height - scroll_->innerContainerPosition().y);
  const float needed = 2 * titleHeight + skills_.node->getContentSize().height + goods_.node->getContentSize().height;
  // At least the height of the view, so that short lists stay at its top.
  const float height = std::max(needed, view.height);
  // Goes down from the top, title before grid. With a height of 310 and grids of 164 and 82, the
  // skills' node is put at 310 - 32 - 164 = 114 and the goods' at 114 - 32 - 82 = 0.
  float top = height;
  for (const Grid* grid : {&skills_, &goods_}) {
    grid->title->setPositionY(top - 8);
    top -= titleHeight + grid->node->getContentSize().height;
    grid->node->setPositionY(top);
  }
  scroll_->setInnerContainerSize({view.width, height});
  const float hidden = height - view.height;
  // The old distance becomes a percentage of the new hidden height, so the list stays where the
  // player left it: 50 of 200 is 25. It is capped at 100 for a list that has shrunk, and 0 avoids
  // a division when nothing is hidden.
  scroll_->jumpToPercentVertical(hidden > 0 ? std::min(scrolled / hidden, 1.f) * 100 : 0);
  scroll_->barExtend.get()->setVisible(hidden > 0);
}

// Dragging

bool SkillViewMobile::pick(const Touch& touch) {
  // Testing the scroll view's area first keeps cells that are scrolled out of it from being
  // picked. Returning false leaves the touch to the list, which can then scroll.
  if (!isVisible() || !hud() || !pad() || !isUnder(*scroll_, touch.start)) return false;
  for (const Grid* grid : {&skills_, &goods_}) {
    for (size_t i = 0; i < grid->entries.size(); ++i) {
      const auto* icon = grid->cells[i]->child<Sprite>("icon");
      if (!icon->isVisible() || !isUnder(*icon, touch.start)) continue;
      // A second finger may pick while the first still drags. The first drag is ended here, and
      // its later events fail the touch id test in carry() and drop().
      endDrag();
      // The id is kept, not the index, because the timer can refill the grid during the drag. It
      // must be set before showTip(), which reads it.
      picked_ = {grid, grid->entries[i].id, touch.id};
      UITools::playClick(UITools::SoundSmall);
      root()->updateLobalZOrder(this);
      root()->setSpriteTouchIcon(icon->spriteFrame(), icon->scale() * scale());
      root()->updateSpriteTouchIconPoint(touch.start);
      // Lights up the place where this kind can be dropped.
      grid == &skills_ ? pad()->openTouchSkillState(true) : hud()->openTouchStateEquip(true);
      showTip(*icon);
      return true;
    }
  }
  return false;
}

void SkillViewMobile::carry(const Touch& touch) {
  if (!picked_ || picked_->touchId != touch.id) return;
  root()->updateSpriteTouchIconPoint(touch.location);
  const Vec2 way = touch.location - touch.start;
  // The tip survives small movements on either axis: (20, 25) keeps it, (31, 0) closes it.
  if (std::max(std::abs(way.x), std::abs(way.y)) > tipSlack) closeTipDialog();
}

void SkillViewMobile::drop(const Touch& touch) {
  if (!picked_ || picked_->touchId != touch.id || !hud()) return;
  if (picked_->from == &skills_) {
    dropSkill(picked_->id, touch.location);
  } else {
    // Beside the belt the cell is -1, and it is passed on like that.
    putOnBelt(picked_->id, hud()->updateTouchEndLayoutEquip(touch.location.x, touch.location.y));
  }
  endDrag();
}

void SkillViewMobile::dropSkill(int skillId, Vec2 world) {
  const int slot = pad()->updateTouchEndLayout(world);
  // Nothing is placed beside the slots, or if the skill manager no longer has the skill.
  if (slot == SkillTouchListMobile::noSlot || !GSkillMgr::getInstance()->getSkill(uint16_t(skillId))) return;
  pad()->dropSkill(slot, skillId, world);
  // Renews the marks on placed skills now instead of at the next tick.
  updateUserSkill();
}

void SkillViewMobile::endDrag() {
  // picked_ is emptied in the same step as it is tested, so calls without a drag do nothing. The
  // tip isn't closed here and can outlast the drag.
  if (!std::exchange(picked_, {})) return;
  root()->hideSpriteTouchIcon();
  pad()->openTouchSkillState(false);
  hud()->openTouchStateEquip(false);
}

// Tips

void SkillViewMobile::showTip(const Sprite& icon) {
  auto* tips = GMODEL::models()->getAttrModelMobile();
  Node* tip = nullptr;
  if (picked_->from == &skills_) {
    tip = tips->showSkillAttr(GMODEL::TipSkillSlot,
                              GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(picked_->id)));
  } else if (GGoods* goods = findCarried(picked_->id).goods) {
    tip = tips->showGoodsAttr(GMODEL::TipSkillSlot, 0, goods);
  }
  showsTip_ = tip;
  placeTipBeside(tip, &icon);
}

void SkillViewMobile::closeTipDialog() {
  // Closes only a tip that this window has opened, and not one that others have put up since the
  // flag was cleared. The flag is reset even when the root view is already gone.
  if (!std::exchange(showsTip_, false) || !root() || !root()->isTipDialogVisible()) return;
  root()->closeTipDialog();
  auto* tips = GMODEL::models()->getAttrModelMobile();
  tips->lastContainer = tips->lastPos = -1;
}

}  // namespace GGAME
