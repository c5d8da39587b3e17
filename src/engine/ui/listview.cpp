/*
 * Keeps a list of item widgets beside the children of the scroll view and stacks them from the
 * top. Items come and go as children: contentChanged records each change with the item's height,
 * renewLength sets the content's height from the running sum, and arrangeContent later places the
 * items. A tap that starts and ends on one item makes it current and tells the listener.
 */
#include "engine/ui/listview.h"

#include <algorithm>
#include <unordered_map>

namespace engine {

namespace {
float shownHeight(const Widget& widget) { return widget.getContentSize().height * widget.scaleY(); }
}  // namespace

RefPtr<ListView> ListView::create() { return engine::create<ListView>(); }

RefPtr<Node> ListView::makeSame() const { return create(); }

void ListView::copyFrom(const Node& original) {
  ScrollView::copyFrom(original);
  auto& from = static_cast<const ListView&>(original);
  padding_ = from.padding_;
  itemsMargin_ = from.itemsMargin_;
  selectListener_ = from.selectListener_;
}

/// The items' own order isn't that of drawing, in which they were copied.
void ListView::copyChildrenTo(Node& clone) const {
  ScrollView::copyChildrenTo(clone);
  const auto originals = children(), copies = clone.children();
  std::unordered_map<const Node*, Node*> copyOf;
  // Copies stand in the same order as their originals, so equal indices make a pair. The item list
  // is then copied whole and its pointers are exchanged for those of the clone.
  for (size_t i = 0; i < originals.size(); ++i) copyOf[originals[i]] = copies[i];
  auto& list = static_cast<ListView&>(clone);
  list.items_ = items_;
  for (auto& item : list.items_) item.widget = static_cast<Widget*>(copyOf[item.widget]);
  list.arrangeContentLater();
}

void ListView::pushBackItem(RefPtr<Widget> item) { addChild(std::move(item)); }

void ListView::insertItem(RefPtr<Widget> item, int index) {
  // contentChanged reads this while addChild runs. SIZE_MAX, set again afterwards, makes other
  // children go to the end.
  nextIndex_ = size_t(std::max(index, 0));
  addChild(std::move(item));
  nextIndex_ = SIZE_MAX;
}

void ListView::removeItem(int index) {
  if (index >= 0 && index < int(items_.size())) items_[size_t(index)].widget->removeFromParent();
}

void ListView::removeAllItems() {
  // These references keep the widgets alive after items_ is empty. contentChanged then finds no
  // index for them and returns early.
  const auto all = items();
  items_.clear();  // so that the length changes only once
  itemsHeight_ = 0;
  current_ = nullptr;
  for (auto item = all.rbegin(); item != all.rend(); ++item) (*item)->removeFromParent();
  renewLength();
}

std::vector<RefPtr<Widget>> ListView::items() const {
  std::vector<RefPtr<Widget>> all;
  all.reserve(items_.size());
  for (auto& item : items_) all.emplace_back(item.widget);
  return all;
}

int ListView::indexOf(Widget* item) const {
  const auto found = std::find_if(items_.begin(), items_.end(), [&](const Item& each) { return each.widget == item; });
  return found == items_.end() ? -1 : int(found - items_.begin());
}

void ListView::setPadding(float left, float top, float right, float bottom) {
  if (!areFinite(left, top, right, bottom)) return;
  padding_ = {left, top, right, bottom};
  renewLength();
}

void ListView::setItemsMargin(float margin) {
  if (!areFinite(margin)) return;
  itemsMargin_ = margin;
  renewLength();
}

void ListView::contentChanged(Node* child, ChildChange change) {
  auto* widget = dynamic_cast<Widget*>(child);
  if (!widget) return;
  if (change == ChildChange::Came) {
    const size_t at = std::min(nextIndex_, items_.size());
    items_.insert(items_.begin() + ptrdiff_t(at), {widget, shownHeight(*widget)});
    itemsHeight_ += items_[at].height;
    return renewLength();
  }
  const int index = indexOf(widget);
  if (index < 0) return;
  const auto item = items_.begin() + index;
  // Takes off the height that was added, since the widget may have another by now.
  itemsHeight_ -= item->height;
  if (change == ChildChange::Left) {
    items_.erase(item);
    if (current_ == widget) current_ = nullptr;
  } else {
    item->height = shownHeight(*widget);
    itemsHeight_ += item->height;
  }
  renewLength();
}

void ListView::renewLength() {
  // Three items of 40 with a margin of 10 and a padding of 5 above and below give 5 + 120 + 20 + 5
  // = 150.
  const auto gaps = items_.empty() ? 0 : float(items_.size() - 1);
  arrangeContentLater();
  setContentHeight(padding_.top + float(itemsHeight_) + gaps * itemsMargin_ + padding_.bottom);
}

void ListView::arrangeContent() {
  float top = innerContainerSize().height - padding_.top;
  for (auto& [widget, height] : items_) {
    const Vec2 anchor = widget->anchorPoint();
    const float width = widget->getContentSize().width * widget->scaleX();
    // With a content height of 150, a top padding of 5 and an item 40 high, top is 145; an anchor
    // of 0.5 puts the item at y = 145 - 40 + 20 = 125. With a margin of 10 the next top is 95.
    widget->setPosition(padding_.left + anchor.x * width, top - height + anchor.y * height);
    top -= height + itemsMargin_;
  }
}

Widget* ListView::itemAt(Vec2 world) const {
  for (auto& item : items_) {
    if (item.widget->Widget::isMouseMove(world)) return item.widget;
  }
  return nullptr;
}

void ListView::tapEnded(const Touch& touch) {
  Widget* item = itemAt(touch.location);
  if (!item || item != itemAt(touch.start)) return;
  current_ = item;
  // A copy, so the listener may set another one while it runs.
  const auto listener = selectListener_;
  if (listener) listener(this, indexOf(item));
}

}  // namespace engine
