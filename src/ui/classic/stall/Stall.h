// A stall that is kept in person: the player's own, to be stocked and opened, or that of another, to buy from.
#pragma once

#include <array>
#include <optional>

#include "ui/classic/goods/GoodsWindow.h"
#include "ui/classic/goods/GridPanel.h"
#include "widget/text/GMyInputBox.h"
#include "world/goods/GGoods.h"

namespace GGAME {

class StallBase : public GoodsWindow, public GridPanel {
 public:
  enum Owner { Own, Remote };

  explicit StallBase(Owner owner) : isRemote_(owner == Remote) {}
  bool init() override;
  void setVisible(bool visible) override;
  void close() override;

  // The own one
  void onDeleteByBagPos(int bagPos);

  // That of another. Its goods are copied; an empty cell is null.
  void showRemote(uint16_t ownerId, const std::string& name, const std::vector<const GCORE::StallGoods*>& goods);
  void onDeleteByStallPos(int pos);
  void onCloseRemote(uint16_t ownerId);
  GCORE::StallGoods* getRemoteStallGoods(int pos) const;

  GCORE::GGoods* getGoods(int cell) const override;
  bool onMouseClick(int cell, engine::Vec2 point) override;

 protected:
  static void askForPrice(int bagPos);

 private:
  using Offers = std::array<std::unique_ptr<GCORE::StallGoods>, 10>;

  bool mayMove(int cell) const override;
  void showSelected(int cell) override;
  void setRemoteGoods(Offers goods);
  void askToBuy();
  void confirmBuy();

  const bool isRemote_;
  Offers remoteGoods_;
  std::optional<uint16_t> remoteOwnerId_;
  int selectedPos_ = -1;
  CE::GMyInputBox* nameInput_ = nullptr;
};

/// The price is asked when the button that has put the goods down comes up again.
class Stall : public StallBase {
 public:
  using StallBase::StallBase;
  void onGoodsDropped(int /*container*/, int cell) override { pendingBagPos_ = cell; }
  void onMouseRelease() override;
  void onMouseUp(engine::MouseEvent* event) override;

 private:
  int pendingBagPos_ = -1;
};

class StallMobile : public StallBase {
 public:
  using StallBase::StallBase;
  void onGoodsDropped(int /*container*/, int cell) override { askForPrice(cell); }
};

}  // namespace GGAME
