// A scroll view that stacks its items from the top.
#pragma once

#include "engine/ui/scrollview.h"

namespace engine {

struct ListView : ScrollView {
  static RefPtr<ListView> create();
  void pushBackItem(RefPtr<Widget> item);
  void insertItem(RefPtr<Widget> item, int index);
  void removeItem(int index);
  void removeAllItems();
  std::vector<RefPtr<Widget>> items() const;
  int indexOf(Widget* item) const;
  int currentIndex() const { return indexOf(current_); }  // the item tapped last, -1 at first
  void setPadding(float left, float top, float right, float bottom);
  void setItemsMargin(float margin);
  /// A tap on an item has ended, whoever took the touch.
  void setSelectListener(std::function<void(ListView*, int index)> listener) { selectListener_ = std::move(listener); }

 protected:
  void contentChanged(Node* child, ChildChange change) override;
  void arrangeContent() override;
  void tapEnded(const Touch& touch) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;
  void copyChildrenTo(Node& clone) const override;

 private:
  struct Item {
    Widget* widget;
    float height;
  };
  void renewLength();
  Widget* itemAt(Vec2 world) const;

  std::vector<Item> items_;
  double itemsHeight_ = 0;       // the sum of all
  size_t nextIndex_ = SIZE_MAX;  // where the next child goes
  Widget* current_ = nullptr;
  Margin padding_;
  float itemsMargin_ = 0;
  std::function<void(ListView*, int)> selectListener_;
};

}  // namespace engine
