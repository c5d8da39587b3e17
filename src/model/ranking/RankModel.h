// The four rankings, each kept for an hour and shown page by page.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "model/Notified.h"

struct RankItem {
  uint16_t rank = 0, level = 0;  // the first has rank 1
  std::string name, levelText;
};

namespace GMODEL {

class RankNotify : public Notify {
 public:
  virtual void updateHuman(std::span<const RankItem> rows) = 0;  // one page
  virtual void onTabSelected(unsigned char tab) = 0;
};

class RankModel {
 public:
  enum RankType { All, Warrior, Magic, Taoist };
  static constexpr int mostRows = 10;

  void chooseTab(unsigned char tab);  // only the first has lists
  void showRank(RankType type);       // at once, or when the server has answered
  void onRankResp(RankType type, std::vector<RankItem> items);

  void firstPage() { turnTo(0); }
  void prePage() { turnTo(currentPage_ - 1); }
  void nextPage() { turnTo(currentPage_ + 1); }
  void lastPage() { turnTo(lastPageIndex()); }
  void myRank();

  Notified<RankNotify> notify;
  int pageSize = mostRows;  // for the window to say

 private:
  struct List {
    std::vector<RankItem> items;
    int64_t expiry = 0, answerDue = 0;  // after both the server is asked again
  };
  const std::vector<RankItem>& current() const { return lists_[currentType_].items; }
  int lastPageIndex() const { return (int(current().size()) + pageSize - 1) / pageSize - 1; }
  void turnTo(int page);  // nothing happens when it is shown already, or doesn't exist
  void showPage(int page);

  std::array<List, 4> lists_;
  RankType currentType_ = All;
  int currentPage_ = 0;
};

}  // namespace GMODEL
