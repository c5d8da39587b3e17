/*
 * A menu of rows on a nearly opaque black ground, which closes by hiding and can be filled and
 * shown again. addItem fits the ground to the number of rows, replaces the old ones and gives each
 * an id, which a click hands to itemCallback. The rows don't swallow their touch, so the menu's
 * own listener gets it as well and hides the menu.
 */
#include "widget/GDialogListPopMenu.h"

#include <algorithm>
#include <numeric>

#include "base/GSpriteTool.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

namespace {
constexpr float rowPitch = 36, rowHeight = 32, menuMargin = 4;
}

bool GDialogListPopMenu::init() {
  if (!Layout::init()) return false;
  setTouchEnabled(true);
  setSwallowTouches(false);
  setTouchListener([](Widget* sender, int touchKind) {
    if (touchKind >= TouchEnded) sender->setVisible(false);
  });
  initLayoutBg();
  return true;
}

void GDialogListPopMenu::initLayoutBg() {
  menuBg_ = createLayout(this);
  menuBg_->setContentSize({110, 150});
  menuBg_->setBackgroundSolid(true);
  menuBg_->setBackgroundColor(color::black);
  menuBg_->setBackgroundOpacity(230);
}

void GDialogListPopMenu::setMenuPoint(float x, float y) { menuBg_->setPosition(x, y); }

void GDialogListPopMenu::setMenuAnchorPoint(float x, float y) { menuBg_->setAnchorPoint({x, y}); }

float GDialogListPopMenu::getMenuHeight() const { return menuBg_->getContentSize().height; }

void GDialogListPopMenu::addItem(const std::vector<std::string>& texts) {
  std::vector<int> ids(texts.size());
  std::iota(ids.begin(), ids.end(), 0);
  addItem(texts, ids);
}

void GDialogListPopMenu::addItem(const std::vector<std::string>& texts, const std::vector<int>& ids) {
  // The shorter list decides: a text without an id gets no row, nor does an id without a text.
  const size_t count = std::min(texts.size(), ids.size());
  if (count == 0) return setVisible(false);
  // Three rows make 3 * 36 + 2 * 4 = 116. Their tops lie at 110, 74 and 38, and the last ends at
  // 6, as far from the edge as the first.
  const float height = float(count) * rowPitch + 2 * menuMargin;
  menuBg_->setContentSize({menuBg_->getContentSize().width, height});
  menuBg_->removeAllChildren();
  for (size_t i = 0; i < count; ++i) {
    addRow(texts[i], ids[i], height - menuMargin - float(i) * rowPitch - (rowPitch - rowHeight) / 2);
  }
}

void GDialogListPopMenu::addRow(Str text, int id, float top) {
  auto* row = createLayout(menuBg_);
  _updateNodeUIPointAnchorSize(row, 4, top, 0, 1, menuBg_->getContentSize().width - 8, rowHeight);
  row->setTag(id);
  row->setSwallowTouches(false);  // the menu closes with the same touch
  addNodeClickListener(row, [this, id](Widget*) {
    // A copy, so that the function stays whole while it runs, even if it replaces itemCallback or
    // ends the menu.
    const auto callback = itemCallback;
    if (callback) callback(id);
  });
  setPointCenter(createImageView(row, "csbMobile/game/func_set/dia_btn_bg.png"), row);
  setPointCenter(createLabel(false, row, text, 18), row);
}

bool GDialogListPopMenu::onTouchBegan(Touch* touch, Event* event) {
  if (!GSpriteTool::isVisible(this, 10)) return false;
  // Stopped before it is known whether the touch is inside, so one that merely closes the menu
  // isn't passed on either.
  event->stop();
  const bool inside = GSpriteTool::touchInObjectSprite(this, touch);
  if (!inside) setVisible(false);
  return inside;
}

}  // namespace GGAME
