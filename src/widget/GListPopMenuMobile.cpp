/*
 * A menu that is its own black ground. addItems sets its height by the number of texts and adds a
 * row for each, tagged with its index, which onItemClick reads back for itemCallback. A touch
 * outside takes the menu from its parent instead of hiding it.
 */
#include "widget/GListPopMenuMobile.h"

#include "base/GSpriteTool.h"
#include "base/TextKeys.h"
#include "engine/base/utf8.h"
#include "engine/scene/label.h"
#include "widget/UITools.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

bool GListPopMenuMobile::init() {
  if (!Layout::init()) return false;
  setBackgroundSolid(true);
  setBackgroundColor(color::black);
  setContentSize({110, 150});
  setTouchEnabled(true);
  return true;
}

void GListPopMenuMobile::addItems(const std::vector<std::string>& texts) {
  if (texts.empty()) return;
  const int count = int(texts.size());
  const float width = getContentSize().width;
  setContentSize({width, float(count) * 36 + 4});
  for (int i = 0; i < count; ++i) {
    auto* row = UITools::createLayout(this);
    // Counted from below, so that the first text is on top: of three rows in a height of 112,
    // index 0 stands at 76 and index 2 at 4.
    UITools::_updateNodeUIPointAnchorSize(row, 4, float(count - 1 - i) * 36 + 4, 0, 0, width - 8, 32);
    row->setTag(i);
    row->setSwallowTouches(false);
    UITools::addNodeClickListener(row, [this](Widget* sender) { onItemClick(sender); });
    auto ground = Sprite::create();
    ground->setPicture("csbMobile/game/func_set/dia_btn_bg.png");
    ground->setAnchorPoint({0, 0});
    row->addChild(ground);
    const std::string& text = texts[size_t(i)];
    // Counts characters, not bytes: five Chinese ones are 15 bytes in UTF-8 and still get size 18.
    // From six on it is 14.
    auto label = Label::create(text, fontPath, Utf8Text(text).length() < 6 ? 18 : 14);
    UITools::setPointCenter(label, row);
    row->addChild(label);
  }
}

void GListPopMenuMobile::onItemClick(Widget* sender) {
  const auto callback = itemCallback;
  if (callback) callback(sender->tag());
}

bool GListPopMenuMobile::onTouchBegan(Touch* touch, Event* event) {
  if (!GSpriteTool::isVisible(this, 10)) return false;
  event->stop();
  if (GSpriteTool::touchInObjectSprite(this, touch)) return true;
  // Comes last, since it may drop the last reference to the menu: no member may be used after it.
  removeFromParent();
  return false;
}

}  // namespace GGAME
