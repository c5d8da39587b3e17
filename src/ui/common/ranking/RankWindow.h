// The rankings: a choice of four lists, and a page of the chosen one.
#pragma once

#include "model/ranking/RankModel.h"
#include "ui/common/WindowFrame.h"

namespace GGAME {

class RankWindow : public WindowFrame, public GMODEL::RankNotify {
 public:
  using WindowFrame::WindowFrame;
  bool init() override;
  void openView() override;  // closed this way, it forgets the chosen list

  void updateHuman(std::span<const RankItem> rows) override;
  void onTabSelected(unsigned char tab) override;

 private:
  struct Row {
    Node* line;
    engine::Text *rank, *name, *level;
  };
  void showList(bool shown);

  Node *choice_ = nullptr, *list_ = nullptr;
  std::array<Row, GMODEL::RankModel::mostRows> rows_{};
};

}  // namespace GGAME
