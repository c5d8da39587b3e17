#include "ui/classic/stall/StallTariff.h"

#include <charconv>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/stall/StallPieces.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/Dialogs.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using GSET::text;

namespace GGAME {
namespace {

using stall::pictureOf;

constexpr struct {
  const char *name, *caption, *word, *complaint;
} currencies[] = {{"gems", TextKey::stall_tariff_gem, TextKey::gem, TextKey::stall_tariff_gem_err_tip},
                  {"coins", TextKey::stall_tariff_gold, TextKey::coin, TextKey::stall_tariff_gold_err_tip}};

constexpr Color4B plainInk{232, 207, 183, 255}, dimInk{168, 159, 150, 255}, tipInk{255, 16, 27, 255},
    nameInk{48, 243, 43, 255};
constexpr float left = 34, right = 126;
constexpr unsigned highestPrice = 1'500'000'000;
constexpr int mostDigits = 10;

/// 0 for what is none.
unsigned priceOf(const std::string& typed) {
  unsigned price = 0;
  const auto [end, error] = std::from_chars(typed.data(), typed.data() + typed.size(), price);
  return error == std::errc() && end == typed.data() + typed.size() && price <= highestPrice ? price : 0;
}

}  // namespace

bool StallTariffBase::init() {
  if (!initWindow("tariff", pictureOf("tariff_bg"), {0, 0}, {})) return false;
  const Size screen = Director::visibleSize(), size = getContentSize();
  const float top = size.height;
  setPosition(float(int((screen.width - size.width * scale()) / 2)), float(int((screen.height - top * scale()) / 2)));

  addTab(Gems);
  addTab(Coins);
  pieces::label(this, text(TextKey::stall_tariff_tip), {{left, top - 55}}, tipInk);
  goodsName_ = pieces::label(this, "", {{left, top - 72}}, nameInk);
  range_ = pieces::label(this, "", {{right, top - 72}}, plainInk);
  pieces::label(this, text(TextKey::stall_tariff_price_tip), {{left, top - 93}}, plainInk);

  pieces::picture(this, pictureOf("tariff_input_bg"), {{right, top - 97}});
  priceInput_ = stall::addInput(this, "price", {right + 2, top - 80}, 146, mostDigits);
  priceInput_->setInputMode(CE::GMyInputBox::ModeNumeric);
  stall::addButton(this, "tariff_btn", TextKey::mobile_bag_sure, {182, top - 128}, plainInk, [this] { confirm(); });
  stall::addButton(this, "tariff_btn", TextKey::mobile_bag_cancel, {234, top - 128}, plainInk, [this] { close(); });
  select(Gems);
  return true;
}

void StallTariffBase::addTab(Currency currency) {
  const auto picture = ImageView::create(pictureOf("tariff_tab_normal"));
  const float x = 10 + picture->getContentSize().width * float(currency);
  pieces::put(this, picture, {{x, getContentSize().height - 35}})->setName(currencies[currency].name);
  UITools::addNodeClickListener(picture, [this, currency](Widget*) { select(currency); });
  addDragExclude(picture);
  tabs_[currency] = {picture, stall::addCaption(picture, currencies[currency].caption, plainInk)};
}

void StallTariffBase::select(Currency currency) {
  currency_ = currency;
  for (const Tab& tab : tabs_) {
    const bool isSelected = &tab == &tabs_[currency];
    tab.picture->setPicture(pictureOf(isSelected ? "tariff_tab_selected" : "tariff_tab_normal"));
    tab.caption->setTextColor(isSelected ? plainInk : dimInk);
    tab.caption->setPositionY(isSelected ? 4 : 3);
  }
  range_->setString(text(TextKey::stall_tariff_range_tip) + " 1500,000,000 " + text(currencies[currency].word));
  priceInput_->setString("");
}

void StallTariffBase::setBagPos(int bagPos) {
  bagPos_ = bagPos;
  const auto* goods = GCORE::GPlayerHost::getInstance()->bag.getGoods(bagPos);
  goodsName_->setString(goods ? goods->dispname : "");
  pieces::squeeze(goodsName_, right - left - 4);
}

void StallTariffBase::setVisible(bool visible) {
  UISprite::setVisible(visible);
  if (!priceInput_) return;
  if (!visible) return priceInput_->closeBoxKeyboard();
  raiseUp();
  priceInput_->openBoxKeyboard();
}

void StallTariffBase::close() {
  UISprite::close();
  bagPos_ = -1;
  select(Gems);
}

void StallTariffBase::confirm() {
  const std::string typed = priceInput_->getString();
  if (typed.empty()) return;
  const unsigned price = priceOf(typed);
  if (!price) return dialogs::tell(text(currencies[currency_].complaint));
  // The bag may have been sorted meanwhile: the price was meant for other goods.
  const auto* goods = GCORE::GPlayerHost::getInstance()->bag.getGoods(bagPos_);
  if (goods && goods->dispname != goodsName_->getString()) return close();
  const bool inGems = currency_ == Gems;
  GNET::GNetBehaviorMgr::getInstance()->requestStallAddGoods(bagPos_, inGems ? 0 : price, inGems ? price : 0);
  close();
}

void StallTariff::onMouseDown(MouseEvent* event) {
  if (checkVisible() && captureMouseEvent(event)) GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
  StallTariffBase::onMouseDown(event);
}

}  // namespace GGAME
