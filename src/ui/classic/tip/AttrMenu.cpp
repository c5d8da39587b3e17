/*
 * Builds a card from the top down: showByGoods empties the page, then the steps write their labels
 * at used_, the height taken so far, and move it on. write leaves used_ alone so that several
 * labels can share a line, while addRow and addSeparator advance it; the order of the calls is
 * thus the order on the card. Only at the end is the height known, and the card is sized and
 * shown. Style and count are remembered so that renew can build it again.
 */
#include "ui/classic/tip/AttrMenu.h"

#include "base/AttrCategory.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "data/SuitConfigMgr.h"
#include "model/trade/StallOffers.h"
#include "widget/text/GLableOutline.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using namespace GCORE;
using GASSIST::StringTool;
using GSET::text;

namespace GGAME {
namespace {

constexpr float topMargin = 6, leftMargin = 8, valueGap = 6, rowHeight = 14, titleSize = 14, textSize = 12;
constexpr Color4B white{255, 255, 255, 255}, red{255, 0, 0, 255}, green{0, 255, 0, 255}, yellow{255, 255, 0, 255};
constexpr Color4B basicColor{165, 206, 247, 255};
constexpr Color4B suitActive{22, 242, 13, 255}, suitInactive{128, 129, 126, 255}, suitNeutral{210, 216, 209, 255};

float widthOf(const std::string& words) { return float(StringTool::stringWidth(words, textSize)); }

// Equipment other than amulets answers true; an amulet does so only above 10,000, so one with 500
// left answers false and one with 12,000 true.
bool countsWearInThousands(const GGoods& goods) {
  constexpr int mostPieces = 10'000;  // of what is worn as an amulet and used up piece by piece
  return goods.type == GoodsEquipment && (!goods.hasEquipLoc(LocAmulet) || goods.getDuration() > mostPieces);
}

}  // namespace

bool AttrMenu::init() {
  if (!NineSprite::init()) return false;
  setPicture("ui/game_main/attr_menu/ic_scale_shadow.9.png");
  setCapInsets({2, 2, 46, 46});
  setAnchorPoint({0, 1});
  const auto page = Node::create();
  addChild(page);
  page_ = page;
  setVisible(false);
  return true;
}

void AttrMenu::clearDisplay() {
  page_->removeAllChildren();
  setVisible(false);
}

void AttrMenu::showByGoods(const GGoods* goods, Style style) {
  clearDisplay();
  if (!goods) return;
  style_ = style;
  count_ = goods->count;
  used_ = topMargin;
  if (style.headerOf >= 0) addHeader(style.headerOf);
  // The room is kept even if no header is written, so the name starts at 6 + 14 = 20 on cards with
  // and without one; without the room it starts at 8.
  used_ += style.roomForHeader ? rowHeight : 2;
  addName(*goods);
  addSeparator();
  if (goods->config) addFacts(*goods);
  addAttributes(*goods);
  addSuit(*goods, style.worn);
  addNote(*goods);
  if (style.price) addPrice(*goods);
  setContentSize({width, used_ + topMargin});
  // Labels lie at negative heights below the page's origin, so the origin goes to the upper edge:
  // used_ = 100 gives a card 106 high and a page at 106.
  page_->setPositionY(used_ + topMargin);
  setVisible(true);
}

void AttrMenu::renew(const GGoods* goods) {
  if (isVisible() && goods && goods->count != count_) showByGoods(goods, style_);
}

// What it says

void AttrMenu::addHeader(int position) {
  std::string header = "(" + text(TextKey::equip_body) + ")";
  if (position == 3 || position == 5) header += " (" + text(TextKey::right) + ")";
  if (position == 4 || position == 6) header += " (" + text(TextKey::left) + ")";
  // A header 60 wide starts at (182 - 60) / 2 = 61; showByGoods counts the line itself.
  write(header, green, std::floor((width - widthOf(header)) / 2));
}

void AttrMenu::addName(const GGoods& goods) {
  const bool isArmor = goods.type == GoodsEquipment && goods.hasEquipLoc(LocArmor);
  const bool isForOthers = isArmor && goods.config->sexneed && goods.config->sexneed != GPlayerHost::getInstance()->sex;
  write(goods.dispname, isForOthers ? red : white, leftMargin, titleSize);
  used_ += titleSize;
}

void AttrMenu::addFacts(const GGoods& goods) {
  const GSET::GGoodsConfig& row = *goods.config;
  if (row.lvneed || row.acneed || row.maneed || row.scneed) {
    StringTool::setNeedDisplay(&goods, write("", white, leftMargin));
    used_ += rowHeight;
  }
  if (row.weight) addRow(text(TextKey::weight) + " " + std::to_string(row.weight), white);
  if (goods.getDuration() && !goods.isStacking())
    addRow(text(TextKey::durable) + " " + StringTool::getDurationDisplay(goods, countsWearInThousands(goods)), white);
}

void AttrMenu::addAttributes(const GGoods& goods) {
  std::vector<GASSIST::AttrCategory> attributes;
  StringTool::getAttrList(&goods, attributes);
  for (const auto& [words, addition, category] : attributes) {
    // The addition is written first, as addRow moves used_ to the next line; words 60 wide put it
    // at 8 + 60 + 6 = 74.
    if (!addition.empty()) write(addition, green, leftMargin + widthOf(words) + valueGap);
    addRow(words, category == GASSIST::AttrCategory::Basic ? basicColor : white);
  }
}

void AttrMenu::addSuit(const GGoods& goods, bool active) {
  const GSET::SuitGroup* suit =
      goods.config ? GSET::SuitConfigMgr::getInstance()->getSuit(goods.config->name) : nullptr;
  if (!suit) return;
  const Color4B color = active ? suitActive : suitInactive;
  addSeparator();
  // Three labels make up one line because the count has its own colour; the later ones are placed
  // by the measured width of those before.
  const std::string opening = text(TextKey::suit_condition) + " (", count = active ? "1" : "0";
  const float countX = leftMargin + widthOf(opening) + 2;
  write(opening, suitNeutral, leftMargin);
  write(count, suitActive, countX);
  write("/1)", suitNeutral, countX + widthOf(count));
  used_ += rowHeight;
  addRow(suit->name, color);
  addRow(text(TextKey::suit_effect), suitNeutral);

  std::vector<GSET::AttrValue> effects;
  suit->getAttrValueGroup(effects);
  for (size_t index = 0; const auto& [percent, name, value] : effects) {
    const bool isSecond = index++ % 2;
    write(name + " +" + std::to_string(value) + (percent ? "%" : ""), color, leftMargin + (isSecond ? width / 2 : 0));
    // Two effects share a line, so three take two: the second ends the first line, and the third,
    // being the last, ends its own half-filled one.
    if (isSecond || index == effects.size()) used_ += rowHeight;
  }
}

void AttrMenu::addNote(const GGoods& goods) {
  if (!goods.config || goods.config->note.empty()) return;
  addSeparator();
  addRow(goods.config->note, white);
}

void AttrMenu::addPrice(const GGoods& goods) {
  // Only goods that are a stall offer carry a price; others add no row.
  const auto* offer = dynamic_cast<const StallGoods*>(&goods);
  if (!offer) return;
  const GMODEL::stall::Price price(*offer);
  addRow(text(TextKey::stall_sell_price) + price.text(), price.inGems ? yellow : green);
}

// Writing

CE::GLableOutline* AttrMenu::write(const std::string& words, Color4B color, float x, float fontSize) {
  const auto label = CE::GLableOutline::createWithSystemFont(words, "fonts/simsun.ttc", fontSize);
  label->setAnchorPoint({0, 1});
  label->setPosition(x, -used_);
  label->setTextColor(color);
  page_->addChild(label);
  StringTool::rectifyLabelFont(label);
  return label;
}

void AttrMenu::addRow(const std::string& words, Color4B color) {
  constexpr float room = width - 2 * leftMargin;
  Label* label = write(words, color, leftMargin)->label();
  // The area is in the label's own units, before scaling: at a scale of 0.5 the 166 free become
  // 332, and 0 leaves the height open.
  if (widthOf(words) > room) label->setArea({room / label->scale(), 0});
  const size_t lines = label->lines().size();
  // A single line takes the fixed 14 so that rows keep an even pace; wrapped text takes its real
  // height, rounded up.
  used_ += lines == 1 ? rowHeight : std::ceil(label->getContentSize().height * label->scale());
}

void AttrMenu::addSeparator() {
  const auto line = Sprite::create();
  line->setTextureRect({0, 0, width - 12, 1});
  line->setColor({124, 129, 130});
  line->setOpacity(180);
  line->setAnchorPoint({0, 0});
  // The line lies 6 below used_, and the 12 added afterwards leave another 6 beneath it.
  line->setPosition(leftMargin - 2, -used_ - topMargin);
  page_->addChild(line);
  used_ += 2 * topMargin;
}

}  // namespace GGAME
