/*
 * Tabs are placed from left to right while the size of the row grows with them, and a radio group
 * keeps one of them selected and reports changes by index, in the order of the names.
 */
#include "ui/classic/TabRow.h"

using namespace engine;

namespace GGAME {

RefPtr<TabRow> TabRow::create(Str prefix, std::initializer_list<const char*> names, float gap,
                              std::function<void(int index)> onOpened) {
  auto row = engine::create<TabRow>();
  const auto group = RadioGroup::create();
  // Starting at minus one gap puts the first tab at 0. With a gap of 4, tabs of 50 and 60 stand at
  // 0 and 54, and the row is 114 wide.
  Size size{-gap, 0};
  for (const char* name : names) {
    const std::string closed = prefix + name + "_normal.png";
    const auto tab = RadioButton::create(closed, closed, prefix + name + "_selected.png");
    tab->setName(name);
    tab->setAnchorPoint({0, 0});
    tab->setPosition(size.width + gap, 0);
    size = {size.width + gap + tab->getContentSize().width, tab->getContentSize().height};
    group->addButton(tab);
    row->addChild(tab);
  }
  row->setContentSize(size);
  row->setAnchorPoint({0, 1});
  group->select(0);
  // The listener is set after the first selection, so onOpened isn't called for the tab that is
  // open at first.
  group->setSelectListener([onOpened = std::move(onOpened)](RadioButton*, int index) { onOpened(index); });
  return row;
}

}  // namespace GGAME
