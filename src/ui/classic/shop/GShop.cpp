/*
 * Shows the mall window and passes the player's actions to the shop model. Opening, turning pages,
 * changing tabs and choosing goods are calls to the model, and the window changes when the model's
 * notifications arrive through ShopNotify. updateDisplay fills the page of goods, updateTreasure
 * the featured column, and onGoodsSelected marks a cell. The cells are built once in init and
 * refilled afterwards, and selected_ points into their vectors, so these must not grow once a cell
 * can be chosen.
 */
#include "ui/classic/shop/GShop.h"

#include "base/TextKeys.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "ui/common/shop/OfferPrice.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"

using namespace engine;
using GMODEL::ShopModel;

namespace GGAME {
namespace {

constexpr float tabPlaces[] = {180, 234, 293, 349, 407};
constexpr float featuredPlaces[] = {280, 214, 150, 84, 19};
constexpr Size buttonSize{56, 18}, arrowSize{40, 40}, detailSize{135, 130};

ShopModel* model() { return GMODEL::models()->getShopModel(); }
std::string picture(int number) { return "ui/game_main/shop/shop_" + std::to_string(number) + ".png"; }

/// Goods without a picture among the numbered ones show that of their look.
SpriteFrame* iconOf(const GSET::GShopGoodsConfig& offer) {
  // An offer with goods id 0 gets no picture at all, not even that of its look.
  if (offer.goodsId == 0) return nullptr;
  SpriteFrame* numbered = GRES::GResMgr::getInstance()->getGoodsStaticFrame(offer.modalid);
  return numbered ? numbered : offer.getSpriteFrame();
}

/// Up to the right edge of its cell.
void showLine(Text* line, const std::string& text) {
  // The line may be null, as featured cells have no note.
  if (line) kit::fit(line, text, line->parent()->getContentSize().width - line->position().x);
}

}  // namespace

// Building

bool GShopBase::init() {
  if (!PlainWindow::init(picture(1))) return false;
  setName("mall");
  _updateNodeUIPointAnchorSize(this, 0, Director::visibleSize().height, 0, 1);
  _updateNodeUIPointAnchorSize(createImageView(this, picture(10)), 20, 209, 0, 0);
  addCloseButton({614, 386});
  createButtons();
  createTabs();

  detail_ = createText(true, this, "");
  // The area is measured before scaling, so dividing by the scale makes the text cover 135 by 130
  // in the window.
  detail_->setArea({detailSize.width / detail_->scale(), detailSize.height / detail_->scale()});
  _updateNodeUIPointAnchorSize(detail_, 22, 150, 0, 1)->setName("detail");
  pageText_ = createLine(this, {450, 54});

  highlight_ = kit::chosenMark(this, 0);
  // Two columns, filled row by row. Index 3 is on the right in the second row, at 351, 240.
  for (int index = 0; index < ShopModel::pageSize; ++index)
    createCLayout(index, {index % 2 ? 351.f : 180.f, float(294 - 54 * (index / 2))});
  for (int index = 0; const float y : featuredPlaces) createQLayout(index++, {518, y});
  // Registered last, because the notifications write to the tabs, texts and cells created above.
  model()->notify = this;
  return true;
}

/// The ground shows them at rest.
void GShopBase::createButtons() {
  const auto add = [this](const char* name, Str pressed, Size size, Vec2 at, std::function<void()> act) {
    Widget* button = createSingleButtonTouch(this, pressed, size, kit::Click{std::move(act)});
    _updateNodeUIPointAnchorSize(button, at.x, at.y, 0, 0)->setName(name);
  };
  add("previous", "ui/game_main/npc/shop/npc_shop_pre.png", arrowSize, {189, 23}, [] { model()->prePage(); });
  add("next", "ui/game_main/npc/shop/npc_shop_next.png", arrowSize, {279, 23}, [] { model()->nextPage(); });
  add("buy", picture(7), buttonSize, {328, 22}, [this] { buy(); });
  add("gift", picture(8), buttonSize, {386, 22}, [] {});
  add("leave", picture(9), buttonSize, {444, 22}, [this] { close(); });
}

void GShopBase::createTabs() {
  // On touch screens a tab reacts over 10 more units of height, and half of that is taken off its
  // position. It is then 28 high at 367 instead of 18 at 372, with the same middle at 381.
  const float forFingers = GGameMgr::isMobile() ? 10 : 0;
  for (int tab = 0; tab < ShopModel::tabCount; ++tab) {
    // The tab pictures follow the window's own, so tab 0 uses number 2.
    Widget* button = createSingleButton(this, picture(2 + tab), {buttonSize.width, buttonSize.height + forFingers});
    _updateNodeUIPointAnchorSize(button, tabPlaces[tab], 372 - forFingers / 2, 0, 0);
    button->setName("tab" + std::to_string(tab));
    kit::onTap(button, [this, tab] { openTitleByTag(tab); });
    tabs_.push_back(button);
  }
}

Text* GShopBase::createLine(Node* parent, Vec2 at) {
  Text* line = createText(true, parent, "");
  _updateNodeUIPointAnchorSize(line, at.x, at.y, 0, 0);
  return line;
}

GShopBase::Cell GShopBase::createCell(Selection kind, int index, Rect box, Vec2 iconMiddle) {
  Layout* node = createLayout(this);
  _updateNodeUIPointAnchorSize(node, box.x, box.y, 0, 0, box.width, box.height)->setTag(index);
  // The handler keeps the kind and index, not the address of a cell, since the cells move while
  // their vector grows during building.
  addNodeClickListener(node, [this, kind, index](Widget*) { chooseItem(kind, index); });
  const auto icon = Sprite::create();
  icon->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  node->addChild(icon);
  // The texts start out null. The caller has to add a name and a price at once, as fill colours
  // the price without checking it.
  return {.node = node, .icon = icon, .iconMiddle = iconMiddle};
}

void GShopBase::createCLayout(int index, Vec2 at) {
  Cell& cell = goodsCells_.emplace_back(createCell(GoodsCell, index, {at.x, at.y, 158, 50}, {21, 24}));
  cell.name = createLine(cell.node, {49, 36});
  cell.note = createLine(cell.node, {49, 19});
  cell.price = createLine(cell.node, {49, 4});
}

void GShopBase::createQLayout(int index, Vec2 at) {
  // The note stays null in these cells, which is how buy recognises a featured one.
  Cell& cell = featuredCells_.emplace_back(createCell(FeaturedCell, index, {at.x, at.y, 88, 58}, {55, 42}));
  cell.name = createLine(cell.node, {2, 13});
  cell.price = createLine(cell.node, {2, 0});
}

// What is on offer

void GShopBase::setVisible(bool visible) {
  PlainWindow::setVisible(visible);
  // Without tabs the window hasn't been built yet and there is nothing to fill. Once built, each
  // showing asks the model to open the shop again.
  if (visible && !tabs_.empty()) initData();
}

void GShopBase::initData() { model()->open(); }
void GShopBase::openTitleByTag(int tab) { model()->selectTab(tab); }

void GShopBase::updateDisplay(const Offers& offers, const std::string& pageText, int tab) {
  // The choice is dropped first, because the same cells are about to show other offers.
  chooseItem(NoCell, -1);
  for (int at = 0; Widget * button : tabs_) button->childByName("img")->setVisible(at++ == tab);
  // An empty tab reads as page 1 of 1. While the model is reading, its text is shown as it is,
  // without the word for pages.
  const std::string pages = (offers.empty() ? "1/1" : pageText) + " " + getStringByTag(TextKey::shop_page);
  pageText_->setString(model()->isReading() ? pageText : pages);
  fill(goodsCells_, offers);
}

void GShopBase::updateTreasure(const Offers& offers) {
  chooseItem(NoCell, -1);
  fill(featuredCells_, offers);
}

void GShopBase::fill(const std::vector<Cell>& cells, const Offers& offers) {
  for (size_t index = 0; const Cell& cell : cells) {
    // The index advances only while offers remain, so the cells beyond the last one get null and
    // are hidden.
    const auto* offer = index < offers.size() ? offers[index++] : nullptr;
    cell.node->setVisible(offer);
    if (!offer) continue;
    showLine(cell.name, offer->goodsName);
    showLine(cell.note, offer->note);
    showLine(cell.price, priceOf(*offer));
    cell.price->setTextColor(priceColorOf(*offer));
    SpriteFrame* frame = iconOf(*offer);
    // Cells are reused, so an offer without a picture has to hide the icon of the one before.
    cell.icon->setVisible(frame);
    if (frame) cell.icon->setSpriteFrame(frame);
    _updateNodeUIPointAnchorSize(cell.icon, cell.iconMiddle.x, cell.iconMiddle.y, 0.5f, 0.5f);
  }
}

// Choosing and buying

void GShopBase::chooseItem(Selection kind, int cell) {
  // Nothing is marked here for real cells: the choice goes to the model, and the mark is set in
  // onGoodsSelected. Only NoCell clears the mark directly.
  if (kind == GoodsCell) return model()->selectGoods(cell);
  if (kind == FeaturedCell) return model()->selectTreasure(cell);
  mark(nullptr, "");
}

void GShopBase::onGoodsSelected(const GSET::GShopGoodsConfig* offer, int index, bool treasure) {
  const auto& cells = treasure ? featuredCells_ : goodsCells_;
  // The index is used only when there is an offer, and must then be the place of its cell in the
  // vector picked above.
  mark(offer ? &cells[size_t(index)] : nullptr, offer ? offer->detail : "");
}

void GShopBase::mark(const Cell* cell, const std::string& detail) {
  selected_ = cell;
  detail_->setString(detail);
  highlight_->setVisible(selected_);
  if (!selected_) return;
  constexpr float rim = 2;  // around what the cell holds
  // The mark is larger than the cell on all sides. A cell of 158 by 50 at 180, 294 gets a mark of
  // 162 by 54 at 178, 292.
  const Rect box = selected_->node->boundingBox();
  highlight_->setPosition(box.x - rim, box.y - rim);
  highlight_->setContentSize({box.width + 2 * rim, box.height + 2 * rim});
}

void GShopBase::buy() {
  // The tag is the cell's index in its own group, and the second argument says whether that group
  // is the featured one. Without a choice the button does nothing.
  if (selected_) model()->buyOne(selected_->node->tag(), !selected_->note);
}

}  // namespace GGAME
