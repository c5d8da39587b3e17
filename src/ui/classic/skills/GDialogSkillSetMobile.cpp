/*
 * Shows the player's skills and goods in two grids, from which they are dragged to the skill pad
 * or the belt. Updates gather the entries, fill reuses or adds cells and updateScrollView stacks
 * both grids. A drag runs from pick, which remembers the entry and the finger, through the moves
 * of a floating icon to drop and endDrag. The icon, pad and belt belong to the running game
 * screen, so a drag begins only when that screen exists.
 */
#include "ui/classic/skills/GDialogSkillSetMobile.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/character/SkillMobileModel.h"
#include "ui/classic/corners/BottomLayer.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/pad/GSkillTouchList.h"
#include "ui/classic/pad/MobileBelt.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/common/pad/SkillIcon.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/scroll/GScrollViewExtend.h"
#include "world/GGameMgr.h"
#include "world/goods/GGoods.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {
namespace {

constexpr int firstSkill = 5;
constexpr size_t columns = 5;
constexpr Size dialogSize{530, 400}, viewSize{500, 310}, cellSize{76, 90};
constexpr Vec2 viewPlace{15, 35}, step{90, 100};
constexpr float firstColumn = 50, skillWidth = 60, titleX = 21, titleHeight = 40, gridGap = 10;

LayerAdaptation* frame() {
  const auto* root = GLayer_GameUIMobile::running();
  return root ? root->frame : nullptr;
}

// Null without a running touch screen, which pick checks before it starts a drag.
GSkillTouchList* pad() { return frame() ? frame()->bottomRight->getSkillList() : nullptr; }

Node* addCell(Node* grid, size_t number) {
  Node* cell = kit::put(grid, Node::create(), {.anchor = {0.5f, 1}});
  cell->setName("cell" + std::to_string(number));
  cell->setContentSize(cellSize);
  kit::picture(cell, corner::file("skill_btn_bg"), kit::centreOf(cell));
  addIconSprite(cell, 0);
  Label* name = kit::label(cell, "", {{cellSize.width / 2, 12}, {0.5f, 1}}, color::white, 12, Screen::touchScale);
  name->setName("name");
  // The name gets 86 units after scaling, wider than its cell but still short of the 90 from one
  // cell to the next.
  name->setArea({(step.x - 4) / name->scale(), 0});  // a long one takes a second line
  name->setAlign(AlignCenter, AlignTop);
  kit::picture(cell, corner::file("tip_skill_set"), {{14, 70}, kit::middle})->setName("choose");
  return cell;
}

}  // namespace

bool GDialogSkillSetMobile::init() {
  if (!GDialogBaseMobile::init()) return false;
  setName("skillSet");
  GMODEL::models()->getSkillMobileModel()->notify = this;
  // These settings replace what the base init has just chosen: its size, its height on the screen
  // and that it can't be dragged.
  draggable = true;
  updateDialogSize(dialogSize);
  setPositionY(Director::visibleSize().height - 10);
  setTitle(GSET::text(TextKey::mobile_skill_set_title));
  addScrollView();
  skills_ = addGrid("skills", TextKey::mobile_skill_set_label1);
  goods_ = addGrid("goods", TextKey::mobile_skill_set_label2);
  // Both grids must exist by now, because the layout reads the height of each, even while they are
  // empty.
  updateScrollView();
  addHand();
  return true;
}

void GDialogSkillSetMobile::addScrollView() {
  scroll_ = kit::put(this, GScrollViewExtend::create(), {viewPlace});
  scroll_->setContentSize(viewSize);
  scroll_->setBarEnabled(false);
  auto* bar = kit::put(this, GScrollViewBarExtend::create(scroll_, {28, viewSize.height}), {{480, viewPlace.y}});
  const std::string start = "ui/mobile/dialog/scroller_";
  bar->createClickButton(start + "up_normal.png", start + "down_normal.png", "", "");
  bar->createBackground(start + "bg.png", Rect{4, 7, 20, 10});
  bar->createBarImage(start + "thumb.png", "");
  scroll_->barExtend = bar;
}

GDialogSkillSetMobile::Grid GDialogSkillSetMobile::addGrid(const std::string& name, const char* titleKey) {
  // Anchored at the top, so the grid's position is its upper edge and the grid extends downwards.
  Node* node = kit::put(scroll_, Node::create(), {.anchor = {0, 1}});
  node->setName(name);
  return {
      .title = kit::label(scroll_, GSET::text(titleKey), {{titleX, 0}, {0, 1}}, color::yellow, 20, Screen::touchScale),
      .node = node};
}

/// In front of the list, which doesn't scroll under a finger that has picked something.
void GDialogSkillSetMobile::addHand() {
  const auto carry = [this](Touch* touch, Event*) {
    if (picked_ && picked_->touchId == touch->id)
      frame()->updateSpriteTouchIconPoint(touch->location.x, touch->location.y);
  };
  // pick returns false unless an icon was hit, and such touches go on to the list and the dialog
  // beneath. A touch that was taken is swallowed, so it moves neither of them.
  kit::put(this, Node::create(), {.z = 100})
      ->listen(TouchHandlers{.began = [this](Touch* touch, Event*) { return pick(*touch); },
                             .moved = carry,
                             .ended = [this](Touch* touch, Event*) { drop(*touch); },
                             .cancelled = [this](Touch*, Event*) { endDrag(); },
                             .swallow = true});
}

void GDialogSkillSetMobile::openCloseDialog() {
  // Visibility is switched first, since both updates do nothing in a hidden dialog. Opening
  // therefore refreshes the grids and closing doesn't.
  setVisible(!isVisible());
  updateUserSkill();
  updateUserGood();
}

// The grids

void GDialogSkillSetMobile::updateUserSkill() {
  if (isVisible()) fill(skills_, skillsToPlace(firstSkill, pad()));
}

void GDialogSkillSetMobile::updateUserGood() {
  if (isVisible()) fill(goods_, goodsToPlace());
}

void GDialogSkillSetMobile::fill(Grid& grid, std::vector<Placeable> entries) {
  // The grids are told apart by address, so the argument has to be the member itself, not a copy.
  const bool ofSkills = &grid == &skills_;
  // Pictures may still be on their way, so the grid is asked for again after a quarter of a
  // second. This stands before the comparison below, as otherwise an unchanged list would end the
  // waiting. Each grid uses its own name for the timer, and hiding the dialog ends the repetition.
  if (std::ranges::any_of(entries, [](const Placeable& entry) { return !entry.picture; })) {
    scheduleOnce(grid.node->name(), 0.25f,
                 [this, ofSkills](float) { ofSkills ? updateUserSkill() : updateUserGood(); });
  }
  if (entries == grid.entries) return;
  grid.entries = std::move(entries);
  while (grid.cells.size() < grid.entries.size()) grid.cells.push_back(addCell(grid.node, grid.cells.size()));
  // Rounded up to whole rows: seven entries give (7 + 4) / 5 = 2 rows and a height of 200. The
  // last of them, index 6, then stands at 140, 100.
  const size_t rows = (grid.entries.size() + columns - 1) / columns;
  const float height = step.y * float(rows);
  grid.node->setContentSize({viewSize.width, height});
  for (size_t i = 0; i < grid.cells.size(); ++i) {
    Node* cell = grid.cells[i];
    const size_t row = i / columns;
    cell->setPosition(firstColumn + step.x * float(i % columns), height - step.y * float(row));
    // Cells are never removed, so those beyond the entries are hidden, and an entry is read only
    // for a visible cell.
    cell->setVisible(i < grid.entries.size());
    if (cell->isVisible()) show(grid.entries[i], ofSkills, *cell);
  }
  updateScrollView();
}

void GDialogSkillSetMobile::show(const Placeable& entry, bool isSkill, Node& cell) const {
  cell.childByName("choose")->setVisible(entry.isPlaced);
  // An entry carries only an id, and the name is looked up here. The id must belong to a
  // configured skill or to goods that are still carried.
  cell.child<Label>("name")->setString(isSkill
                                           ? GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(entry.id))->name
                                           : findCarried(entry.id).goods->dispname);
  auto* icon = cell.child<Sprite>("icon");
  icon->setVisible(false);
  if (!entry.picture) return;
  // Dividing by the dialog's own scale cancels it, so goods appear at the classic scale. Skills
  // get a fixed width instead.
  const float goodsWidth = entry.picture->untrimmedSize().width * Screen::classicScale / scale();
  showIcon(icon, entry.picture, isSkill ? skillWidth : goodsWidth);
}

/// What was scrolled out at the top stays so.
void GDialogSkillSetMobile::updateScrollView() {
  // Read before the container is resized. In a view of 310 with a content of 510, the top lies at
  // -200, so a position of -150 means that 50 are scrolled out.
  const float scrolled =
      std::abs(viewSize.height - scroll_->innerContainerSize().height - scroll_->innerContainerPosition().y);
  const auto heightOf = [](const Grid& grid) { return titleHeight + grid.node->getContentSize().height + gridGap; };
  const float height = std::max(heightOf(skills_) + heightOf(goods_), viewSize.height);
  // The grids are stacked downwards from the top, each with its title above it. If they are
  // shorter than the view, the spare room stays at the bottom.
  float top = height;
  for (const Grid* grid : {&skills_, &goods_}) {
    grid->title->setPositionY(top - titleHeight / 2);
    grid->node->setPositionY(top - titleHeight);
    top -= heightOf(*grid);
  }
  scroll_->setInnerContainerSize({viewSize.width, height});
  const float hidden = height - viewSize.height;
  // The distance becomes a share of what is hidden now: 50 of 200 are 25 percent, and after
  // growing to 400 they are 12.5. If nothing is hidden, the division is avoided.
  scroll_->jumpToPercentVertical(hidden > 0 ? std::min(scrolled / hidden, 1.f) * 100 : 0);
}

// Dragging

bool GDialogSkillSetMobile::pick(const Touch& touch) {
  // Icons scrolled out of the view still have a place on the screen, so the touch has to be inside
  // the view before they are tested.
  if (!pad() || !GSpriteTool::worldPosInNode(scroll_, touch.location)) return false;
  for (const Grid* grid : {&skills_, &goods_}) {
    // Counting the entries instead of the cells leaves out the hidden cells at the end.
    for (size_t i = 0; i < grid->entries.size(); ++i) {
      auto* icon = grid->cells[i]->child<Sprite>("icon");
      if (!GSpriteTool::worldPosInNode(icon, touch.location)) continue;
      // The id is copied, so the drag doesn't depend on the grid keeping its order until the drop.
      picked_ = {grid == &skills_, grid->entries[i].id, touch.id};
      UITools::playClick(UITools::SoundSmall);
      // The floating icon is outside the dialog, so the dialog's scale is multiplied in to keep
      // the size it had in the grid.
      frame()->setSpriteTouchIcon(icon->spriteFrame(), icon->scale() * scale());
      frame()->updateSpriteTouchIconPoint(touch.location.x, touch.location.y);
      pad()->openTouchSkillState(picked_->isSkill);
      return true;
    }
  }
  return false;
}

void GDialogSkillSetMobile::drop(const Touch& touch) {
  // Another finger being lifted doesn't end the drag.
  if (!picked_ || picked_->touchId != touch.id) return;
  if (!picked_->isSkill) {
    putOnBelt(picked_->id, frame()->bottom->getBelt()->updateTouchEndLayout(touch.location));
  } else if (const int slot = pad()->updateTouchEndLayout(touch.location); slot != SkillSlots::noSlot) {
    // The skill is looked up again at the drop, and nothing is placed if the player doesn't have
    // it. The refresh afterwards brings the marks of placed skills up to date.
    if (GCORE::GSkillMgr::getInstance()->getSkill(uint16_t(picked_->id)))
      pad()->dropSkill(slot, picked_->id, touch.location);
    updateUserSkill();
  }
  // This comes last because it clears picked_, which the steps above still read. It also runs when
  // the drop missed every slot.
  endDrag();
}

void GDialogSkillSetMobile::endDrag() {
  // The exchange clears the pick and tells whether there was one, so a call without a drag changes
  // nothing.
  if (!std::exchange(picked_, {})) return;
  frame()->hideSpriteTouchIcon();
  pad()->openTouchSkillState(false);
}

}  // namespace GGAME
