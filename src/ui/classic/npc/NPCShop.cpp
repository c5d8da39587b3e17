/*
 * Lists an NPC's wares on two levels and sends the requests to buy them. piecePage_ tells the
 * level: while it is unset the lines show kinds_, held here in full; once set they show pieces_, a
 * single page of one kind. OK on a kind buys it or asks for its pieces, OK on a piece buys that
 * piece. A line is a place on the screen and a row an index into the list, joined by Line::row.
 * Drawing a list clears the selection, so a line must be selected afterwards.
 */
#include "ui/classic/npc/NPCShop.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/Money.h"
#include "data/StringConfigMgr.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"
#include "world/goods/GGoods.h"

using namespace engine;
using GASSIST::StringTool;
using GSET::text;

namespace GGAME {
namespace {

const std::string folder = "ui/game_main/npc/shop/npc_shop_";

constexpr struct {
  const char* title;
  float titleX, x, width, ruleX, ruleWidth;
} columns[] = {{TextKey::goods_list, 18, 18, 130, 10, 141},
               {TextKey::cost, 158, 158, 80, 152, 88},
               {TextKey::durable, 228, 244, 38, 241, 42}};
constexpr float rowWidth = 288, titleY = 188, firstRuleY = 148;

struct Table {
  int lines;
  float top, pitch, fontSize;
  float markY, markHeight;  // of the first line
};
constexpr Table desktopTable{10, 173, 13, 12, 160, 16}, touchTable{5, 171, 28, 16, 148, 28};
const Table& table() { return GGameMgr::isMobile() ? touchTable : desktopTable; }

// init binds each act to the shop, so a further button needs only an entry here.
constexpr struct {
  const char* name;
  Vec2 at;
  void (NPCShopBase::*act)();
} buttons[] = {{"pre", {43, 6}, &NPCShopBase::prePage},
               {"next", {90, 6}, &NPCShopBase::nextPage},
               {"ok", {215, 18}, &NPCShopBase::onOkClick}};

auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
auto* tips() { return GASSIST::AttrMenuMgr::getInstance(); }
auto* configOf(uint16_t kind) { return GSET::GGoodsConfigMgr::getInstance()->getGoods(kind); }

void addRule(Node* shop, Vec2 at, float width) {
  Sprite* rule = kit::picture(shop, "", {at});
  rule->setTextureRect({0, 0, width, 1});
  rule->setColor({90, 90, 90});
}

}  // namespace

NPCShopBase::NPCShopBase() : SensitiveSprite(folder + "bg.png") {}

bool NPCShopBase::init() {
  if (!SensitiveSprite::init()) return false;
  setName("npcShop");
  for (auto& column : columns) kit::label(this, text(column.title), {{column.titleX, titleY}, {0, 0.5f}});
  initLines();
  for (auto& [name, at, act] : buttons) {
    const std::string picture = folder + name;
    kit::button(this, picture + "_normal.png", picture + ".png", {at}, std::bind_front(act, this))->setName(name);
  }
  setCloseEnabled(true);
  setCloseOffset(291, 183);
  return true;
}

// Marks and labels are made once; the lists later change only texts, rows and visibility.
void NPCShopBase::initLines() {
  const auto [count, top, pitch, fontSize, markY, markHeight] = table();
  lines_.resize(size_t(count));
  for (int line = 0; line < count; ++line) {
    Node* mark = lines_[size_t(line)].mark = kit::chosenMark(this, 0);
    mark->setContentSize({rowWidth, markHeight});
    mark->setPosition(columns[0].ruleX, markY - pitch * float(line));
    for (size_t index = 0; index < std::size(columns); ++index) {
      const auto& column = columns[index];
      const float down = pitch * float(line);
      TouchableLabel* label = kit::put(this, TouchableLabel::create(), {{column.x, top - down}, {0, 1}});
      label->setFontSize(fontSize);
      label->setCustomContentSizeWidth(column.width);
      // The tag is how onTouched learns which line was meant.
      label->setTag(line);
      label->delegate = this;
      label->touchMargin = true;
      StringTool::rectifyLabelFont(label->label());
      lines_[size_t(line)].labels[index] = label;
      // Only the touch table has rules, between its lines: four in each column for five lines.
      if (GGameMgr::isMobile() && line + 1 < count) addRule(this, {column.ruleX, firstRuleY - down}, column.ruleWidth);
    }
  }
}

void NPCShopBase::setVisible(bool visible) {
  // Only a shop that was visible takes the menu away; hiding a hidden one leaves a menu opened
  // elsewhere alone.
  if (isVisible() && !visible) tips()->hideAttrMenu();
  SensitiveSprite::setVisible(visible);
}

// The lists

void NPCShopBase::setShopItems(uint16_t npcId, const std::vector<ShopItem>& kinds) {
  npcId_ = npcId;
  kinds_ = kinds;
  kindPage_ = 0;
  // Must come before the list is drawn, because selectLine takes a set piecePage_ to mean that
  // rows index pieces_.
  piecePage_.reset();
  showLevel1List();
}

void NPCShopBase::setShopItems(uint16_t npcId, PiecePage page, const std::vector<ShopGoodsItem>& pieces) {
  npcId_ = npcId;
  pieces_ = pieces;
  piecePage_ = page;
  showLevel2List();
}

void NPCShopBase::clearDisplay() {
  for (Line& line : lines_) {
    line.row = none;
    for (TouchableLabel* label : line.labels) label->setString("");
  }
  // Puts out the marks and hides the attribute menu as well.
  selectLine(none);
}

void NPCShopBase::showLine(int line, int row, const std::string& name, uint32_t price, const std::string& third) {
  if (line >= linesPerPage()) return;
  Line& shown = lines_[size_t(line)];
  shown.row = row;
  const std::string texts[] = {name, GSET::inCoins(price), third};
  for (size_t index = 0; index < std::size(columns); ++index) {
    kit::fit(shown.labels[index]->label(), texts[index], columns[index].width, table().fontSize);
    standsFor(shown.labels[index], texts[0] + texts[1] + texts[2]);
  }
}

void NPCShopBase::showLevel1List() {
  clearDisplay();
  // With 10 lines and 23 kinds, page 2 shows rows 20 to 22.
  const int first = kindPage_ * linesPerPage(), end = std::min(int(kinds_.size()), first + linesPerPage());
  for (int row = first, line = 0; row < end; ++row) {
    const ShopItem& kind = kinds_[size_t(row)];
    // A kind without a configuration takes no line, so the lines below it move up and line and row
    // part.
    if (const auto* config = configOf(kind.tableId)) showLine(line++, row, config->name, kind.price, "-->>");
  }
}

void NPCShopBase::showLevel2List() {
  clearDisplay();
  const auto* config = configOf(piecePage_->kind);
  for (int row = 0; config && row < int(pieces_.size()); ++row) {
    const ShopGoodsItem& piece = pieces_[size_t(row)];
    // Here a piece without an id leaves its line empty, so line and row stay equal.
    if (piece.goodsId) showLine(row, row, config->name, piece.price, StringTool::round(float(piece.duration) / 1000));
  }
}

/// The kinds are all here; a page of pieces has to be asked for.
void NPCShopBase::turnPage(int by) {
  const int page = by + (piecePage_ ? piecePage_->page : kindPage_);
  const int total = piecePage_ ? piecePage_->total : int(kinds_.size());
  // With 10 lines and 20 wares page 2 is refused, as 2 * 10 reaches the total. Only steps forward
  // are held against the total; a step of 0 asks for the same page again.
  if (page < 0 || (by > 0 && page * linesPerPage() >= total)) return;
  // piecePage_ isn't changed here: the shown page stays until setShopItems brings the new one.
  if (piecePage_) return requests()->requestNPCGoods(npcId_, piecePage_->kind, uint8_t(linesPerPage()), uint8_t(page));
  kindPage_ = page;
  showLevel1List();
}

// Choosing and buying

void NPCShopBase::onTouched(TouchableLabel* label) {
  // A touch on an empty line hides the menu but keeps the selection.
  label && !label->getString().empty() ? selectLine(label->tag()) : tips()->hideAttrMenu();
}

void NPCShopBase::selectLine(int line) {
  // A line that is out of range or empty selects nothing, and with that no mark is shown.
  selectedRow_ = line >= 0 && line < linesPerPage() ? lines_[size_t(line)].row : none;
  for (const Line& shown : lines_) shown.mark->setVisible(selectedRow_ != none && shown.row == selectedRow_);
  if (piecePage_ && selectedRow_ != none) return showSelectGoodsAttr(line);
  tips()->hideAttrMenu();
}

// Needs a set piecePage_ and a chosen row; selectLine checks both before it calls this.
void NPCShopBase::showSelectGoodsAttr(int line) {
  const ShopGoodsItem& piece = pieces_[size_t(selectedRow_)];
  GCORE::GGoods goods(piecePage_->kind, 1, piece.attributeText);
  goods.count = piece.duration;
  const float top = lines_[size_t(line)].labels[0]->position().y;
  tips()->showAttrMenu(&goods, {0, 0.5f}, toWorld({getContentSize().width, top}));
}

void NPCShopBase::onOkClick() {
  if (selectedRow_ == none) return;
  if (piecePage_) {
    boughtPiece_ = pieces_[size_t(selectedRow_)].goodsId;
    return requests()->requestNPCBuy(npcId_, piecePage_->kind, boughtPiece_);
  }
  const uint16_t kind = kinds_[size_t(selectedRow_)].tableId;
  const auto* config = configOf(kind);
  // A kind whose duration is 0 is bought at once. One with a duration, or without a configuration,
  // first has its pieces listed from page 0.
  if (config && !config->duration) return requests()->requestNPCBuyAuto(npcId_, kind);
  requests()->requestNPCGoods(npcId_, kind, uint8_t(linesPerPage()), 0);
}

/// What is bought by the next click on OK, as far as the player can see: of equal pieces he may take one by one.
std::string NPCShopBase::selectedWares() const {
  if (selectedRow_ == none || !piecePage_) return "";
  const ShopGoodsItem& piece = pieces_[size_t(selectedRow_)];
  return std::to_string(piece.price) + " " + std::to_string(piece.duration) + " " + piece.attributeText;
}

/// The piece that was paid for goes, whichever is selected by now.
void NPCShopBase::notifyBuySuccess(uint16_t id) {
  // The answer may carry the id of the piece or of the NPC. Without a purchase under way it is
  // ignored, and the exchange below lets each purchase count once.
  if (!piecePage_ || !boughtPiece_ || (id != boughtPiece_ && id != npcId_)) return;
  const auto bought = std::ranges::find(pieces_, std::exchange(boughtPiece_, 0), &ShopGoodsItem::goodsId);
  if (bought == pieces_.end()) return;
  // A selection below the bought piece moves up with its row: row 4 becomes 3 when row 2 goes. If
  // row 2 itself was selected, 2 now means the piece after it.
  const int selected = selectedRow_ - (selectedRow_ > bought - pieces_.begin());
  // Taken before the erase, while selectedRow_ still fits pieces_.
  const std::string before = selectedWares();
  pieces_.erase(bought);
  --piecePage_->total;
  showLevel2List();
  // An emptied page 1 of 10 lines is asked for again if 12 pieces remain in total, and page 0 if
  // 10 remain. A hidden shop asks for nothing.
  if (checkVisible()) pieces_.empty() ? leaveEmptyPage() : selectLine(std::min(selected, int(pieces_.size()) - 1));
  if (selectedWares() != before) hasChanged(childByName("ok"));
}

/// For the pieces that move up, or for the page before.
void NPCShopBase::leaveEmptyPage() { turnPage(piecePage_->page * linesPerPage() < piecePage_->total ? 0 : -1); }

}  // namespace GGAME
