// The questions of the own stall: what goods shall cost, and whether to buy more cells.
#pragma once

#include "ui/common/WindowFrame.h"

namespace CE {
class GMyInputBox;
}

namespace GGAME {

class StallDialogWindow : public WindowFrame {
 public:
  using WindowFrame::WindowFrame;
  bool init() override;

  void openPriceDialog(const std::string& goodsName);
  void openCellDialog(const std::string& gemPrice);

 private:
  engine::Widget* addFace(const std::string& path, const Act& onSure);
  void showFace(engine::Widget* face);
  void onClosed() override;

  engine::Widget *priceFace_ = nullptr, *cellFace_ = nullptr;
  engine::Text *goodsName_ = nullptr, *cellPrice_ = nullptr;
  CE::GMyInputBox* priceBox_ = nullptr;
};

}  // namespace GGAME
