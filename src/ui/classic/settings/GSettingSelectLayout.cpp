/*
 * Shows a drop-down list of names and reports the tapped one to its listener by index. Rows are
 * made on demand and reused: setData adds missing ones, hides the surplus and lays out the rest
 * from the top. Set the width before the data, because the sizes are worked out in setData. Each
 * call of setData marks the first row again, so a stored choice has to be located afterwards.
 */
#include "ui/classic/settings/GSettingSelectLayout.h"

#include <algorithm>

#include "ui/classic/PopUpList.h"
#include "widget/Kit.h"
#include "widget/Palette.h"
#include "widget/scroll/GScrollViewExtend.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float itemHeight = 14, maxHeight = 10 * itemHeight, indent = 5;

}  // namespace

bool GSettingSelectLayout::init(GInterfaceSettingMenu* listener) {
  if (!Layout::init()) return false;
  listener_ = listener;
  // Hung by its top left corner, the list grows downwards from where it is placed.
  setAnchorPoint({0, 1});
  const auto view = GScrollViewExtend::create();
  addChild(view);
  scrollView_ = view;
  view->setBarEnabled(false);
  view->setBackgroundPicture("ui/board.png");
  view->setBackgroundCapInsets({8, 8, 8, 8});
  highlight_ = kit::chosenMark(view);
  highlight_->setAnchorPoint({0, 1});
  highlight_->setVisible(true);
  behaveAsPopUp(this, view);
  return true;
}

void GSettingSelectLayout::addRow() {
  const auto row = Widget::create();
  // The tag is the position the row is about to take in rows_, and it is what the listener
  // receives later.
  row->setTag(int(rows_.size()));
  UITools::addNodeClickListener(row, [this](Widget* sender) { listenerChoose(sender); });
  kit::label(row, "", {{indent, itemHeight / 2}, {0, 0.5f}}, palette::paper)->setName("label");
  scrollView_->addChild(row);
  rows_.push_back(row);
}

void GSettingSelectLayout::setData(const std::vector<std::string>& names) {
  while (rows_.size() < names.size()) addRow();
  // Twelve names make a list 168 high in a view of 140, with the first row's top at 168 and the
  // second's at 154.
  listHeight_ = itemHeight * float(names.size());
  setContentSize({layoutWidth_, std::min(maxHeight, listHeight_)});
  scrollView_->setContentSize(getContentSize());
  scrollView_->setInnerContainerSize({layoutWidth_, listHeight_});
  for (size_t index = 0; Widget * row : rows_) {
    row->setVisible(index < names.size());
    UITools::_updateNodeUIPointAnchorSize(row, 0, listHeight_ - itemHeight * float(index), 0, 1, layoutWidth_,
                                          itemHeight);
    if (row->isVisible()) kit::fit(row->child<Label>("label"), names[index], layoutWidth_ - indent);
    ++index;
  }
  highlight_->setContentSize({layoutWidth_, itemHeight});
  locationSelectIndex(0);
}

void GSettingSelectLayout::locationSelectIndex(int index) {
  // Rows left over from a longer list still exist but are hidden, so they count as out of range.
  if (size_t(index) >= rows_.size() || !rows_[size_t(index)]->isVisible()) return;
  const float top = rows_[size_t(index)]->position().y;
  scrollView_->stopScroll();
  // Brings the row to the upper edge of the view, but never lifts the content above its lower end.
  // With twelve names, index 1 has its top at 154 and gives -14, while index 5 at 98 would give 42
  // and is held at 0.
  scrollView_->setInnerContainerPosition({0, std::min(0.f, getContentSize().height - top)});
  highlight_->setPositionY(top);
}

void GSettingSelectLayout::listenerChoose(const Widget* row) {
  listener_->onListenerSelect(row->tag());
  setVisible(false);
  UITools::playClick(UITools::SoundSmall);
}

}  // namespace GGAME
