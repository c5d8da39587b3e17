// A scroll view that stacks its items from the top.
#pragma once

#include "engine/ui/scrollview.h"

namespace engine {

struct ListView : ScrollView {
  static RefPtr<ListView> create();
  ListView();
  void pushBackItem(RefPtr<Widget> item);
  void insertItem(RefPtr<Widget> item, int index);
  void removeItem(int index);
  void removeAllItems();
  std::vector<RefPtr<Widget>> items() const;
  int indexOf(Widget* item) const;
  int currentIndex() const;  // the item tapped last, -1 at first
  void setPadding(float left, float top, float right, float bottom);
  void setItemsMargin(float margin);
  void setSelectListener(std::function<void(ListView*, int index)> listener);  // a tap on an item has ended
};

}  // namespace engine
