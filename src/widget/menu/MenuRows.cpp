/*
 * Builds the button-like rows of a touch menu and works out how wide such a menu has to be. The
 * menu must have its width before rows are added, as each row takes its own from it.
 */
#include "widget/menu/MenuRows.h"

#include <algorithm>

#include "base/StringTool.h"
#include "widget/GCommonUI.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME::MenuRows {

namespace {
constexpr float height = 32, usualWidth = 110, textMargin = 12;
constexpr Rect middle{12, 12, 78, 8};  // of the face
}  // namespace

float menuWidth(Str text, float fontSize) {
  const float needed = float(GASSIST::StringTool::stringWidth(text, fontSize)) + 2 * margin;
  // A text 102 wide needs 110 and gets the usual width. One 103 wide needs 111 and gets 111 + 24 =
  // 135.
  return needed <= usualWidth ? usualWidth : needed + 2 * textMargin;
}

void add(Layout* menu, Str text, float fontSize, int id, float bottom, std::function<void(Widget* row)> click) {
  auto* row = GCommonUI::createLayout(menu);
  const Size size{menu->getContentSize().width - 2 * margin, height};
  row->setPosition(margin, bottom);
  row->setContentSize(size);
  row->setTag(id);
  // Otherwise the row would keep its touches from the menu beneath it.
  row->setSwallowTouches(false);
  GCommonUI::addNodeClickListener(row, [click = std::move(click)](Widget* pressed) {
    if (isMeantFor(pressed)) click(pressed);
  });
  row->setBackgroundPicture("csbMobile/game/func_set/dia_btn_bg.png");
  row->setBackgroundCapInsets(middle);
  GCommonUI::setPointCenter(GCommonUI::createLabel(false, row, text, int(fontSize)), row);
}

}  // namespace GGAME::MenuRows
