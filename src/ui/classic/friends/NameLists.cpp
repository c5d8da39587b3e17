#include "ui/classic/friends/NameLists.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "engine/scene/director.h"
#include "widget/GSpriteTool.h"
#include "widget/UITools.h"
#include "world/GGameMgr.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

bool NameCell::init() {
  if (!Layout::init()) return false;
  setTouchEnabled(true);
  if (GGameMgr::isMobile()) return true;
  listen(MouseHandlers{.down = [this](MouseEvent* event) {
    if (GSpriteTool::isVisible(this, 10)) onMouseDown(event);
  }});
  return true;
}

bool NameCell::onTouchBegan(Touch* touch, Event* event) {
  if (!GGameMgr::isMobile()) return Layout::onTouchBegan(touch, event);
  if (!GSpriteTool::isVisible(this, 10)) return false;
  const bool hit = isMouseMove(touch->location);
  if (hit && selected_) openMenu(touch->location);
  setSelected(hit);
  return false;
}

void NameCell::setSelected(bool selected) {
  if (selected && !selected_) UITools::playClick(UITools::SoundSmall);
  if (std::exchange(selected_, selected) || selected) showSelected(selected);
}

CE::GMyInputBox* addNameSearch(Node* ground, Vec2 corner, int maxLength,
                               std::function<void(const std::string&)> onChange) {
  const auto box = CE::GMyInputBox::create("", fontPath, 12, 180, 16, color::black, color::blue, color::white, false,
                                           GGameMgr::getInstance()->classicScale);
  box->setName("search");
  box->setBoxMaxLength(maxLength);
  box->setPosition(corner);
  box->textChangeCallback = [onChange = std::move(onChange)](CE::GMyInputBox*, const std::string& part) {
    onChange(part);
  };
  ground->addChild(box, 100, 100);
  return box;
}

float touchMenuScale() { return GGameMgr::getInstance()->touchScale / GGameMgr::getInstance()->classicScale; }

void keepMenuOnScreen(Node* menu) {
  const Size screen = Director::visibleSize(), size = menu->getContentSize();
  const Vec2 low = menu->toWorld({0, 0}), high = menu->toWorld({size.width, size.height});
  const Vec2 shift{std::max(-low.x, std::min(0.f, screen.width - high.x)),
                   std::max(-low.y, std::min(0.f, screen.height - high.y))};
  menu->setPosition(menu->position() + UITools::distanceBeside(menu, low, low + shift));
}

}  // namespace GGAME
