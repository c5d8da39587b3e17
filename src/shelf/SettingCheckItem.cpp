/*
 * Builds the rows of the settings window. A SettingCheckItem reports each turn of its box to
 * checkDelegate, with its own tag as the type, so the tag must be set for a report to go out; a
 * GoodsItem reports nothing.
 */
#include "shelf/SettingCheckItem.h"

#include "widget/Kit.h"

using namespace engine;

namespace GGAME {

Label* createGreyText(Node* parent, Str text, Vec2 left) {
  return kit::label(parent, text, {left, {0, 0.5f}}, color::gray);
}

bool SettingCheckItem::init(Str background, Str cross) {
  if (!Layout::init()) return false;
  const auto box = CheckBox::create(background, background, cross);
  addChild(box);
  checkBox_ = box;
  box->setAnchorPoint({0, 0});
  box->setCheckListener([this](CheckBox*, bool) { report(); });
  const Size size = box->getContentSize();
  setContentSize({100, size.height});
  titleText_ = createGreyText(this, "", {size.width + 2, size.height / 2});
  // A click beside the box has to turn it over by hand before reporting.
  UITools::addNodeClickListener(this, [this](Widget*) {
    checkBox_->setSelected(!checkBox_->isSelected());
    report();
  });
  return true;
}

void SettingCheckItem::setTitle(Str title) {
  // The title gets what the box leaves: in a row of 110 with a box 16 wide it starts at 18 and has
  // 92.
  kit::fit(titleText_, title, getContentSize().width - titleText_->position().x);
}

void SettingCheckItem::report() {
  // Tags outside 1 to 27 are never cast or reported.
  if (checkDelegate && tag() >= FirstSettingCheck && tag() <= LastSettingCheck)
    checkDelegate->onCheckChanged(SettingCheckType(tag()), checkBox_->isSelected());
}

bool GoodsItem::init(Str name) {
  constexpr Size size{332, 18};
  constexpr const char *off = "ui/game_main/func_check_off.png", *on = "ui/game_main/func_check_on.png";
  if (!Layout::init()) return false;
  setContentSize(size);
  kit::fit(createGreyText(this, "", {0, size.height / 2}), name, 155);
  for (const float x : {165.f, 275.f}) {
    const auto box = CheckBox::create(off, off, on);
    addChild(box);
    box->setPosition(x, size.height / 2);
  }
  return true;
}

}  // namespace GGAME
