// Asks what goods of the bag are to cost at the player's stall.
#pragma once

#include <array>

#include "engine/ui/imageview.h"
#include "ui/classic/goods/GoodsWindow.h"
#include "widget/text/GLableOutline.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class StallTariffBase : public GoodsWindow {
 public:
  bool init() override;
  void setVisible(bool visible) override;
  void close() override;
  void setBagPos(int bagPos);  // opens it for the goods that lie there
  void openPriceDialog(const std::string& goodsName);

 private:
  enum Currency { Gems, Coins };
  struct Tab {
    engine::ImageView* picture;
    CE::GLableOutline* caption;
  };

  void addTab(Currency currency);
  void select(Currency currency);
  void confirm();

  Currency currency_ = Gems;
  std::array<Tab, 2> tabs_{};
  engine::Label *goodsName_ = nullptr, *range_ = nullptr;
  CE::GMyInputBox* priceInput_ = nullptr;
};

class StallTariff : public StallTariffBase {
 public:
  void onMouseDown(engine::MouseEvent* event) override;
};

using StallTariffMobile = StallTariffBase;

}  // namespace GGAME
