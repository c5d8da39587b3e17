/*
 * Shows goods and treasures as cards and passes taps on to the shop model. A tap on a card, tab or
 * arrow changes nothing here by itself; the view changes when the model calls updateDisplay(),
 * updateTreasure() or onGoodsSelected(). chosen_ and fromTreasure_ together name the one marked
 * card of both shelves, and the buy button sends them.
 */
#include "ui/common/shop/ShopWindow.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "res/GShadowMgr.h"
#include "ui/common/root/GameRoot.h"
#include "ui/common/shop/OfferPrice.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

using engine::Text;
using GMODEL::ShopModel;

constexpr float topGap = 30;

ShopModel* model() { return GMODEL::models()->getShopModel(); }

}  // namespace

bool ShopWindow::init() {
  if (!build({.layout = "game/gameMenu/ShopLayer.csb", .anchor = {0.5f, 1}})) return false;
  setName("shop");
  page_ = need<Text>("panel/textPage");
  info_ = need<Text>("panel/textGoodInfo");
  for (int tab = 0; tab < ShopModel::tabCount; ++tab) {
    const std::string name = "panel" + std::to_string(tab + 1);
    kit::onTap(need("panel"), name.c_str(), [tab] { model()->selectTab(tab); });
    tabMarks_.push_back(need("panel/" + name + "/img3"));
  }
  goods_ = findCards("good", ShopModel::pageSize, &ShopModel::selectGoods);
  treasures_ = findCards("cgood", ShopModel::treasureCount, &ShopModel::selectTreasure);
  onClick("panel/panelL", [] { model()->nextPage(); });
  onClick("panel/panelR", [] { model()->prePage(); });
  onClick("panel/sureClose", [this] { closeView(); });
  onClick("panel/surePanel", [this] {
    // chosen_ is -1 while nothing is marked, and then the button does nothing.
    if (chosen_ >= 0) model()->buy(chosen_, fromTreasure_);
  });
  if (!isComplete()) return false;
  // Comes after the check, so the model's calls find the cards and texts in place.
  model()->notify = this;
  return true;
}

// Wires either shelf: select is the model's method that a tap calls. The layout counts cards from
// 1 and the model from 0, so a tap on good1 selects index 0.
ShopWindow::Cards ShopWindow::findCards(const std::string& name, int count, void (ShopModel::*select)(int)) {
  Cards cards;
  for (int index = 0; index < count; ++index) {
    const std::string path = "panel/" + name + std::to_string(index + 1);
    cards.push_back({onClick(path, [=] { (model()->*select)(index); }), need(path + "/mark"),
                     need<engine::Sprite>(path + "/icon"), need<Text>(path + "/text1"), need<Text>(path + "/text2"),
                     need<Text>(path + "/text3")});
    cards.back().icon->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  }
  return cards;
}

void ShopWindow::onShown() {
  const engine::Size screen = engine::Director::visibleSize();
  // Worked out anew at each showing, from the current screen: 1000 by 600 gives the point (500,
  // 570).
  placeAt({screen.width / 2, screen.height - topGap});
  model()->open();
}

void ShopWindow::updateDisplay(const Offers& offers, const std::string& pageText, int tab) {
  page_->setString(pageText);
  for (int i = 0; Node * mark : tabMarks_) mark->setVisible(i++ == tab);
  fill(goods_, offers);
}

void ShopWindow::fill(const Cards& cards, const Offers& offers) {
  // Filling one shelf drops the choice even if it lies on the other. It also keeps a mark from
  // staying on a card that now shows another offer.
  clearChoice();
  for (size_t i = 0; i < cards.size(); ++i) {
    const Card& card = cards[i];
    card.node->setVisible(i < offers.size());
    // A card without an offer is hidden and keeps its old texts until it is filled again.
    if (i >= offers.size()) continue;
    card.name->setString(offers[i]->goodsName);
    card.note->setString(offers[i]->note);
    card.price->setString(priceOf(*offers[i]));
    card.price->setTextColor(priceColorOf(*offers[i]));
    engine::SpriteFrame* picture = offers[i]->getSpriteFrame();
    card.icon->setVisible(picture);
    if (picture) card.icon->setSpriteFrame(picture);
    card.icon->setAnchorPoint({0.5f, 0.5f});
  }
}

void ShopWindow::clearChoice() {
  // fromTreasure_ tells which shelf chosen_ counts in, so both must still hold the old choice
  // here.
  if (chosen_ >= 0) (fromTreasure_ ? treasures_ : goods_)[chosen_].mark->setVisible(false);
  chosen_ = -1;
  info_->setString("");
}

void ShopWindow::onGoodsSelected(const GSET::GShopGoodsConfig* offer, int index, bool treasure) {
  // Has to run before the two fields change, as it finds the old mark through them.
  clearChoice();
  const Cards& cards = treasure ? treasures_ : goods_;
  // Without an offer, or with an index outside the shelf, nothing stays chosen; -1 fails the test
  // too, as a huge size_t.
  if (!offer || size_t(index) >= cards.size()) return;
  chosen_ = index;
  fromTreasure_ = treasure;
  cards[index].mark->setVisible(true);
  info_->setString(offer->detail);
}

}  // namespace GGAME
