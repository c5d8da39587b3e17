/*
 * Shows a long list through a small pool of cloned widgets. updateViewByMaxNum sets the row count
 * and height and sizes the content; after that a scroll update runs recycle, which hides the slots
 * whose rows left the range and gives them to rows that came in. The model has to be set first,
 * since without one updateViewByMaxNum returns at once. Rows hang from the top of the content, so
 * their y depends on its height.
 */
#include "widget/scroll/GScrollViewCycleList.h"

#include <algorithm>
#include <cmath>

using namespace engine;

namespace GGAME {

bool GScrollViewCycleList::init() {
  if (!GScrollViewExtend::init()) return false;
  auto content = Widget::create();
  content->setAnchorPoint({0, 0});
  addChild(content);
  content_ = content;
  return true;
}

void GScrollViewCycleList::setItemModel(RefPtr<Widget> model) {
  if (!model) return;
  model_ = std::move(model);
  // The slots point at children of the content without owning them, so both are emptied together.
  pool_.clear();
  content_->removeAllChildren();
}

void GScrollViewCycleList::updateViewByMaxNum(int rows) {
  if (!model_) return;
  const RefPtr<Node> held(this);
  // A zero count keeps updateScrollBar from recycling the old rows during the jump.
  rowCount_ = 0;
  jumpToTop();
  for (auto& slot : pool_) {
    slot.row = -1;
    slot.widget->setVisible(false);
  }
  rowHeight_ = int(model_->getContentSize().height) + itemSpacing;
  if (rowHeight_ > 0 && rows > 0) {
    rowCount_ = rows;
    growPool(std::min(rows, int(getContentSize().height) / rowHeight_ + 2 * spareRows));
  }
  fitContent();
  if (rowCount_ > 0) recycle();  // content of the same size as before hasn't moved
}

void GScrollViewCycleList::fitContent() {
  const Size view = getContentSize();
  const Size size{view.width, std::max(view.height, float(rowHeight_) * float(rowCount_))};
  content_->setContentSize(size);
  setInnerContainerSize(size);
}

void GScrollViewCycleList::onSizeChanged() {
  GScrollViewExtend::onSizeChanged();
  if (content_) fitContent();
}

void GScrollViewCycleList::updateScrollBar(Vec2 outOfBoundary) {
  GScrollViewExtend::updateScrollBar(outOfBoundary);
  if (rowCount_ > 0) recycle();
}

void GScrollViewCycleList::growPool(int size) {
  if (size <= int(pool_.size())) return;
  while (int(pool_.size()) < size) {
    auto widget = model_->clone();
    widget->setAnchorPoint({0, 1});
    widget->setVisible(false);
    content_->addChild(widget);
    pool_.push_back({widget});
  }
  // Another pool size changes which slot a row maps to, so the old assignments are void.
  for (auto& slot : pool_) slot.row = -1;
}

void GScrollViewCycleList::recycle() {
  const unsigned change = ++changes_;
  const float viewHeight = getContentSize().height, contentHeight = innerContainerSize().height;
  const float top = contentHeight + innerContainerPosition().y;  // of the first row, in the view
  const int margin = rowHeight_ * (spareRows / 2);
  // With rows of 50, 4 spare and a view of 300, top is 300 at the start and rows 0 to 7 are shown;
  // scrolled by 500 it is 800, giving rows 8 to 17.
  const int first = std::max(0, int(std::ceil((top - viewHeight - float(margin)) / float(rowHeight_))));
  const int end = std::min(rowCount_, int(std::ceil((top + float(margin)) / float(rowHeight_))));
  growPool(end - first);

  for (auto& slot : pool_) {
    if (slot.row >= first && slot.row < end) continue;
    slot.row = -1;
    slot.widget->setVisible(false);
  }
  for (int row = first; row < end; ++row) {
    // The range is no longer than the pool, so no two of its rows share a slot.
    Slot& slot = pool_[row % pool_.size()];
    slot.widget->setPositionY(contentHeight - float(row * rowHeight_));
    if (slot.row == row) continue;
    slot.row = row;
    slot.widget->setVisible(true);
    slot.widget->setTag(row);
    const auto callback = itemCallback;
    if (callback) callback(slot.widget, row);
    if (change != changes_) return;  // the callback has changed the list, and that has seen to all rows
  }
}

}  // namespace GGAME
