/*
 * Shows a list of texts under or over a box and reports the one that is chosen. init must succeed
 * first, then setData sizes the list to its entries, and openAt places and shows it. The rows are
 * clones that the cycle list fills through showRow, so current_ and not a row holds the choice.
 */
#include "ui/common/form/ChoiceList.h"

#include <algorithm>

#include "ui/common/form/Scrolling.h"

namespace GGAME {

bool ChoiceList::init() {
  if (!loadLayout("game/gameMenu/ChoiceList.csb")) return false;
  look.sharpen(this);
  beside_ = need("beside");
  ground_ = need("ground");
  Widget *place = need("ground/rows"), *row = need("ground/rows/row");
  need("ground/rows/row/chosen");
  need<engine::Text>("ground/rows/row/label");
  if (!isComplete()) return false;

  rowHeight_ = row->getContentSize().height;
  maxHeight_ = place->getContentSize().height;
  // What the ground has around its rows, kept so that setData can fit it to another height.
  rim_ = ground_->getContentSize().height - maxHeight_;
  // Set on the model before scrollRows takes it, as the rows are its clones.
  UITools::addNodeClickListener(row, [this](Widget* chosen) { listenerChoose(chosen); });
  rows_ = form::scrollRows(place, row);
  rows_->itemCallback = [this](Widget* shown, int index) { showRow(shown, index); };
  UITools::addMouseStopPropagation(ground_);
  beside_->setTouchListener([this](Widget*, int kind) {
    if (kind == engine::TouchBegan) close();
  });
  setVisible(false);
  return true;
}

void ChoiceList::setData(std::vector<std::string> entries) {
  entries_ = std::move(entries);
  // With rows 20 high and a place of 100, three entries give 60 and no bar, eight give 100 and a
  // bar.
  const float allRows = rowHeight_ * float(entries_.size()), height = std::min(allRows, maxHeight_);
  rows_->setContentSize({rows_->getContentSize().width, height});
  rows_->barExtend.get()->setVisible(allRows > maxHeight_);
  ground_->setContentSize({ground_->getContentSize().width, height + rim_});
  setContentSize(ground_->getContentSize());
  locationSelectIndex(0);
}

void ChoiceList::locationSelectIndex(int index) {
  current_ = index;
  rows_->stopAutoScroll();
  rows_->updateViewByMaxNum(int(entries_.size()));
  // Where the container shows its first row. With a view of 100, rows of 20 and eight entries it
  // is -60: index 2 gives -20, and index 5 would give 40 but stops at 0, the end of the list.
  const float top = rows_->getContentSize().height - rows_->innerContainerSize().height;
  rows_->setInnerContainerPosition({0, std::min(top + rowHeight_ * float(index), 0.f)});
}

void ChoiceList::openAt(Node* box) {
  if (entries_.empty()) return;
  const engine::Size size = getContentSize();
  engine::Vec2 corner = parent()->toLocal(box->toWorld({0, 0})) - engine::Vec2{0, size.height};
  if (parent()->toWorld(corner).y < 0) corner.y += size.height + box->getContentSize().height;
  corner.x = std::min(corner.x, parent()->getContentSize().width - size.width);
  setPosition(std::round(corner.x), std::round(corner.y));
  setVisible(true);
}

void ChoiceList::close() {
  rows_->stopAutoScroll();
  setVisible(false);
}

void ChoiceList::showRow(Widget* row, int index) const {
  row->child<engine::Text>("label")->setString(entries_[size_t(index)]);
  row->childByName("chosen")->setVisible(index == current_);
}

void ChoiceList::listenerChoose(Widget* row) {
  current_ = row->tag();
  // Rows that come into view later get their mark from showRow.
  for (const auto& other : row->parent()->children()) other->childByName("chosen")->setVisible(other.get() == row);
  close();
  UITools::playClick(UITools::SoundSmall);
  if (onListenerSelect) onListenerSelect(current_);
}

}  // namespace GGAME
