// The mall: five tabs of goods in pages of ten, a column of featured ones, and a button that buys the chosen one.
#pragma once

#include <array>

#include "data/GShopGoodsConfigMgr.h"
#include "ui/classic/PlainWindow.h"
#include "widget/GCommonUI.h"

namespace GGAME {

class GShopBase : public PlainWindow, private GCommonUI {
 public:
  enum Selection { NoCell, GoodsCell, FeaturedCell };

  bool init() override;
  void setVisible(bool visible) override;  // it opens at the first tab

  void initData();  // copies the shop's table, which may be read anew at any time
  void openTitleByTag(int tab);
  void chooseItem(Selection kind, int cell);

 private:
  using Offer = GSET::GShopGoodsConfig;
  static constexpr int tabCount = 5, featuredCategory = 5;
  struct Cell {
    engine::Layout* node;
    engine::Sprite* icon;
    engine::Vec2 iconMiddle;
    engine::Text *name, *price, *note = nullptr;
    const Offer* offer = nullptr;  // in the catalogue
  };

  void createButtons();
  void createTabs();
  Cell createCell(Selection kind, int index, engine::Rect box, engine::Vec2 iconMiddle);
  void createCLayout(int index, engine::Vec2 at);
  void createQLayout(int index, engine::Vec2 at);
  static engine::Text* createLine(Node* parent, engine::Vec2 at);

  void initTypeDataBy5();
  void initTitleDataByTag(int tab, int page);
  void turnPage(int step);
  static void fill(std::vector<Cell>& cells, const std::vector<Offer>& offers, size_t first);
  void refreshIfChanged();
  void buy();

  std::array<std::vector<Offer>, featuredCategory + 1> catalogue_;
  bool isLoaded_ = false;
  int tab_ = 0, page_ = 0, pageCount_ = 1;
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
