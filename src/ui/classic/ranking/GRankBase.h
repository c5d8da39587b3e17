// The rankings by level: of all, and of each occupation.
#pragma once

#include <array>

#include "engine/ui/text.h"
#include "model/ranking/RankModel.h"
#include "ui/classic/PlainWindow.h"

namespace GGAME {

class GRankBase : public PlainWindow, public GMODEL::RankNotify {
 public:
  using PlainWindow::init;
  bool init() override;
  void setVisible(bool visible) override;  // it opens with the choice of lists

  void updateHuman(std::span<const RankItem> rows) override;
  void onTabSelected(unsigned char tab) override { openTitleByTag(tab); }

 private:
  struct Row {
    engine::Widget* widget;
    Node* mark = nullptr;
    std::array<engine::Label*, 3> texts{};  // rank, name, level
  };

  void initTitles();
  void initLayout1();
  void initLayoutList();
  void addRow(int index, int count);

  void openTitleByTag(int title);
  void openLayout1ButtonByTag(GMODEL::RankModel::RankType type);
  void chooseListItem(int row);
  void markRow(int chosen);

  std::vector<Node*> titleMarks_;
  Node *typeLayout_ = nullptr, *listLayout_ = nullptr;
  std::vector<Row> rows_;
  int64_t nextTypeClick_ = 0;
};

}  // namespace GGAME
