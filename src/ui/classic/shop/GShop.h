// The mall: five tabs of goods in pages of ten, a column of featured ones, and a button that buys the chosen one.
#pragma once

#include "model/shop/ShopModel.h"
#include "ui/classic/PlainWindow.h"
#include "widget/GCommonUI.h"

namespace GGAME {

class GShopBase : public PlainWindow, public GMODEL::ShopNotify, private GCommonUI {
 public:
  enum Selection { NoCell, GoodsCell, FeaturedCell };

  bool init() override;
  void setVisible(bool visible) override;  // it opens at the first tab

  void initData();
  void openTitleByTag(int tab);
  void chooseItem(Selection kind, int cell);

  void updateDisplay(const Offers& offers, const std::string& pageText, int tab) override;
  void updateTreasure(const Offers& offers) override;
  void onGoodsSelected(const GSET::GShopGoodsConfig* offer, int index, bool treasure) override;
  bool isShopOpen() const override { return isVisible(); }

 private:
  struct Cell {
    engine::Layout* node;
    engine::Sprite* icon;
    engine::Vec2 iconMiddle;
    engine::Text *name, *price, *note = nullptr;  // featured goods have no note
  };

  void createButtons();
  void createTabs();
  Cell createCell(Selection kind, int index, engine::Rect box, engine::Vec2 iconMiddle);
  void createCLayout(int index, engine::Vec2 at);
  void createQLayout(int index, engine::Vec2 at);
  static engine::Text* createLine(Node* parent, engine::Vec2 at);

  static void fill(const std::vector<Cell>& cells, const Offers& offers);
  void mark(const Cell* cell, const std::string& detail);
  void buy();

  std::vector<Cell> goodsCells_, featuredCells_;
  const Cell* selected_ = nullptr;
  std::vector<engine::Widget*> tabs_;
  engine::Text *detail_ = nullptr, *pageText_ = nullptr;
  engine::NineSprite* highlight_ = nullptr;
};

struct GShop : GShopBase {
  static engine::RefPtr<GShop> create() { return engine::create<GShop>(); }
};

struct GShopMobile : GShopBase {
  static engine::RefPtr<GShopMobile> create() { return engine::create<GShopMobile>(); }
};

}  // namespace GGAME
