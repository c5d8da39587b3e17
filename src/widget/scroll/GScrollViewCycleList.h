// A list of any number of rows that has widgets only for those in sight and a few more.
#pragma once

#include "widget/scroll/GScrollViewExtend.h"

namespace GGAME {

class GScrollViewCycleList : public GScrollViewExtend {
 public:
  static engine::RefPtr<GScrollViewCycleList> create() { return engine::create<GScrollViewCycleList>(); }
  bool init() override;

  void setItemModel(engine::RefPtr<engine::Widget> model);  // the rows are its clones
  void updateViewByMaxNum(int rows);                        // anew, from the top

  void onSizeChanged() override;
  void updateScrollBar(engine::Vec2 outOfBoundary) override;

  std::function<void(engine::Widget* row, int index)> itemCallback;  // fills a row that comes into sight
  int itemSpacing = 0;                                               // below each row
  int spareRows = 4;                                                 // beyond those in sight, half on each side

 private:
  struct Slot {
    engine::Widget* widget;
    int row = -1;  // that it shows
  };
  void fitContent();
  void growPool(int size);
  void recycle();

  engine::RefPtr<engine::Widget> model_;
  engine::Widget* content_ = nullptr;
  std::vector<Slot> pool_;  // row r is shown by the one at r modulo their number
  int rowCount_ = 0, rowHeight_ = 0;
  unsigned changes_ = 0;
};

}  // namespace GGAME
