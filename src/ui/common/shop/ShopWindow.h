// The shop: five tabs of goods, a shelf of treasures, and a button that buys the chosen one.
#pragma once

#include "model/shop/ShopModel.h"
#include "ui/common/WindowFrame.h"

namespace GGAME {

class ShopWindow : public WindowFrame, public GMODEL::ShopNotify {
 public:
  using WindowFrame::WindowFrame;
  bool init() override;

  void updateDisplay(const Offers& offers, const std::string& pageText, int tab) override;
  // Drops the current choice as well, since fill() does.
  void updateTreasure(const Offers& offers) override { fill(treasures_, offers); }
  void onGoodsSelected(const GSET::GShopGoodsConfig* offer, int index, bool treasure) override;
  bool isShopOpen() const override { return isVisible(); }

 private:
  // The widgets of one offer, looked up once by findCards() and then refilled for each page.
  struct Card {
    Widget *node, *mark;
    engine::Sprite* icon;
    engine::Text *name, *note, *price;
  };
  using Cards = std::vector<Card>;

  void onShown() override;
  // Cards come back in layout order, so a card's place in the result is the index that select is
  // called with.
  Cards findCards(const std::string& name, int count, void (GMODEL::ShopModel::*select)(int));
  void fill(const Cards& cards, const Offers& offers);
  void clearChoice();

  Cards goods_, treasures_;
  std::vector<Node*> tabMarks_;
  engine::Text *page_ = nullptr, *info_ = nullptr;
  // Index into treasures_ or goods_, as fromTreasure_ says; -1 when nothing is chosen.
  int chosen_ = -1;
  // Has a meaning only while chosen_ is not -1.
  bool fromTreasure_ = false;
};

}  // namespace GGAME
