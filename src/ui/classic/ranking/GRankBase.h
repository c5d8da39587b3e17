// The rankings by level: of all, and of each occupation.
#pragma once

#include <array>

#include "engine/ui/text.h"
#include "ui/classic/PlainWindow.h"

namespace GNET {
class GMsg;
}

namespace GGAME {

class GRankBase : public PlainWindow {
 public:
  static constexpr int typeCount = 4;  // all, warriors, magic users, taoists

  using PlainWindow::init;
  bool init() override;
  void setVisible(bool visible) override;  // it opens with the choice of lists

  /// The message stands at the number of entries, and stays there.
  void onResponseData(int type, const GNET::GMsg& message);

 private:
  struct Entry {
    std::string name;
    uint16_t level;
  };
  struct List {
    std::vector<Entry> entries;
    int64_t currentUntil = 0;
  };
  struct Row {
    engine::Widget* widget;
    std::array<engine::Text*, 3> texts;  // rank, name, level
  };

  void initTitles();
  void initLayout1();
  void initLayoutList();
  void addRow(int index, int count);

  void openTitleByTag(int title);
  void openLayout1ButtonByTag(int type);
  void updateListData(int type, int first);
  void turnTo(int entry);  // its page, if there is such an entry
  int ownEntry() const;
  void chooseListItem(int row);
  void colorRows(int chosen);
  const std::vector<Entry>& entries() const { return lists_[size_t(type_)].entries; }

  std::vector<Node*> titleMarks_;
  Node *typeLayout_ = nullptr, *listLayout_ = nullptr;
  std::vector<Row> rows_;
  std::array<List, typeCount> lists_;
  int type_ = 0, first_ = 0;  // of what is shown
  int64_t nextTypeClick_ = 0;
};

}  // namespace GGAME
