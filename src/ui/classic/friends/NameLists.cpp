/*
 * Turns presses on a name row into a selection or a menu, and builds the search box and scale used
 * beside such rows. Mouse presses go straight to the subclass; on mobile, touches drive the
 * selection here. The subclass draws it and opens the menu.
 */
#include "ui/classic/friends/NameLists.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "engine/scene/director.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

bool NameCell::init() {
  if (!Layout::init()) return false;
  setTouchEnabled(true);
  if (GGameMgr::isMobile()) return true;
  listen(MouseHandlers{.down = [this](MouseEvent* event) {
    if (GSpriteTool::isVisible(this, 10) && isMeantFor(this)) onMouseDown(event);
  }});
  return true;
}

bool NameCell::onTouchBegan(Touch* touch, Event* event) {
  if (!GGameMgr::isMobile()) return Layout::onTouchBegan(touch, event);
  if (!GSpriteTool::isVisible(this, 10)) return false;
  const bool hit = isMouseMove(touch->location) && isMeantFor(this);
  // selected_ still holds the state before this touch, so the first touch selects and a second
  // opens the menu.
  if (hit && selected_) openMenu(touch->location);
  // A touch elsewhere passes false here, which deselects the row.
  setSelected(hit);
  return false;
}

void NameCell::setSelected(bool selected) {
  if (selected && !selected_) UITools::playClick(UITools::SoundSmall);
  // Nothing is redrawn when an unselected row is deselected again; selecting redraws even if
  // repeated.
  if (std::exchange(selected_, selected) || selected) showSelected(selected);
}

CE::GMyInputBox* addNameSearch(Node* ground, Vec2 corner, int maxLength,
                               std::function<void(const std::string&)> onChange) {
  auto* box = kit::input(ground, "search", {corner, {0, 1}, 100}, {180, 16}, maxLength);
  box->textChangeCallback = [onChange = std::move(onChange)](CE::GMyInputBox*, const std::string& part) {
    onChange(part);
  };
  return box;
}

float touchMenuScale() { return Screen::touchScale / Screen::classicScale; }

}  // namespace GGAME
