/*
 * Shows rows of text on a dark panel inside a larger layer that hears the touches. addItem sizes
 * and fills the panel, openAt places it and brings the layer into sight, and a picked row passes
 * its id to itemCallback. The layer is hidden, not removed, when it closes, so the same menu can
 * be filled and opened again.
 */
#include "widget/menu/GDialogListPopMenu.h"

#include <algorithm>
#include <numeric>

#include "widget/GSpriteTool.h"
#include "widget/button/Meant.h"
#include "widget/menu/MenuRows.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

namespace {
constexpr float fontSize = 18;
}

bool GDialogListPopMenu::init() {
  if (!Layout::init()) return false;
  setTouchEnabled(true);
  setSwallowTouches(false);
  setTouchListener([](Widget* sender, int touchKind) {
    if (touchKind >= TouchEnded && isMeantFor(sender)) sender->setVisible(false);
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

/// It may lie under the finger, whose tap may be the first of two.
void GDialogListPopMenu::openAt(Vec2 own) {
  setMenuPoint(own.x, own.y);
  hasChanged(this);
  setVisible(true);
}

float GDialogListPopMenu::getMenuHeight() const { return menuBg_->getContentSize().height; }

void GDialogListPopMenu::addItem(const std::vector<std::string>& texts) {
  std::vector<int> ids(texts.size());
  std::iota(ids.begin(), ids.end(), 0);
  addItem(texts, ids);
}

// Replaces the rows, as many as the shorter list has entries. With none to show, the menu is
// hidden and its former rows and size stay as they were.
void GDialogListPopMenu::addItem(const std::vector<std::string>& texts, const std::vector<int>& ids) {
  const size_t count = std::min(texts.size(), ids.size());
  if (count == 0) return setVisible(false);
  const float height = float(count) * MenuRows::pitch + 2 * MenuRows::margin;
  float width = 0;
  for (auto& text : texts) width = std::max(width, MenuRows::menuWidth(text, fontSize));
  menuBg_->setContentSize({width, height});
  menuBg_->removeAllChildren();
  for (size_t i = 0; i < count; ++i) {
    // Rows go from the top down, each placed by its lower edge. If the pitch were 30 and the
    // margin 5, two rows would give a height of 70 and lower edges at 38 and 8.
    const float bottom = height - 2 - float(i + 1) * MenuRows::pitch;
    MenuRows::add(menuBg_, texts[i], fontSize, ids[i], bottom, [this](Widget* row) {
      // The copy keeps the function alive while it runs, even if it sets another itemCallback.
      const auto callback = itemCallback;
      if (callback) callback(row->tag());
    });
  }
}

bool GDialogListPopMenu::onTouchBegan(Touch* touch, Event* event) {
  if (!GSpriteTool::isVisible(this, 10)) return false;
  // The touch that closes the menu is stopped too, so that it doesn't also act on what lies below.
  event->stop();
  const bool inside = GSpriteTool::touchInObjectSprite(this, touch);
  if (!inside) setVisible(false);
  return inside;
}

}  // namespace GGAME
