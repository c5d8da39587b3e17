/*
 * Asks for the price of goods that are to be offered, in one of two currencies. setBagPos() passes
 * the bag position to the model, and openPriceDialog() then shows the window with the name of the
 * goods. Choosing a tab sets the currency, the range shown and an empty input. confirm() hands the
 * typed text to the model and closes the window only if the offer is accepted.
 */
#include "ui/classic/stall/StallTariff.h"

#include "base/TextKeys.h"
#include "data/Money.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "ui/classic/stall/StallPieces.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"

using namespace engine;
using GSET::text;

namespace GGAME {
namespace {

using stall::pictureOf;

// Indexed by Currency, so the rows must stand in the order of that enum. The function in each row
// turns an amount into text.
constexpr struct {
  const char *name, *caption;
  std::string (*told)(int64_t);
} currencies[] = {{"gems", TextKey::stall_tariff_gem, GSET::inGems},
                  {"coins", TextKey::stall_tariff_gold, GSET::inCoins}};

constexpr Color4B plainInk{232, 207, 183, 255}, dimInk{168, 159, 150, 255}, tipInk{255, 16, 27, 255},
    nameInk{48, 243, 43, 255};
constexpr float left = 34, right = 126;
constexpr int mostDigits = 10;

GMODEL::StallModel* model() { return GMODEL::models()->getStallModel(); }

}  // namespace

bool StallTariffBase::init() {
  if (!initWindow("tariff", pictureOf("tariff_bg"), {0, 0}, {})) return false;
  const Size screen = Director::visibleSize(), size = getContentSize();
  const float top = size.height;
  // Centred by the scaled size, with fractions cut off so the window lies on whole units: a screen
  // of 1281 and a width of 300 at scale 1 give 490, not 490.5.
  setPosition(float(int((screen.width - size.width * scale()) / 2)), float(int((screen.height - top * scale()) / 2)));

  addTab(Gems);
  addTab(Coins);
  kit::label(this, text(TextKey::stall_tariff_tip), {{left, top - 55}}, tipInk);
  goodsName_ = kit::label(this, "", {{left, top - 72}}, nameInk);
  range_ = kit::label(this, "", {{right, top - 72}}, plainInk);
  kit::label(this, text(TextKey::stall_tariff_price_tip), {{left, top - 93}}, plainInk);

  kit::picture(this, pictureOf("tariff_input_bg"), {{right, top - 97}});
  priceInput_ = stall::addInput(this, "price", {right + 2, top - 80}, 146, mostDigits);
  priceInput_->setInputMode(CE::GMyInputBox::ModeNumeric);
  priceInput_->setPlaceText(text(TextKey::stall_tariff_lot_tip));
  kit::keepKeyboard(this, priceInput_);
  stall::addButton(this, "tariff_btn", TextKey::mobile_bag_sure, {182, top - 128}, plainInk, [this] { confirm(); });
  stall::addButton(this, "tariff_btn", TextKey::mobile_bag_cancel, {234, top - 128}, plainInk, [this] { close(); });
  answerKeys(this, {.enter = [this] { return confirm(), true; }, .escape = [this] { return close(), true; }});
  // Comes last, for it paints both tabs and writes to range_ and priceInput_, which must exist by
  // then.
  select(Gems);
  return true;
}

void StallTariffBase::addTab(Currency currency) {
  const auto picture = ImageView::create(pictureOf("tariff_tab_normal"));
  // Tabs stand side by side: with pictures 60 wide the first begins at 10, the second at 70.
  const float x = 10 + picture->getContentSize().width * float(currency);
  kit::put(this, picture, {{x, getContentSize().height - 35}})->setName(currencies[currency].name);
  UITools::addNodeClickListener(picture, [this, currency](Widget*) { select(currency); });
  addDragExclude(picture);
  tabs_[currency] = {picture, stall::addCaption(picture, currencies[currency].caption, plainInk)};
}

void StallTariffBase::select(Currency currency) {
  currency_ = currency;
  for (const Tab& tab : tabs_) {
    // Compared by address, so a tab is known by its place in tabs_ and needs no currency of its
    // own.
    const bool isSelected = &tab == &tabs_[currency];
    tab.picture->setPicture(pictureOf(isSelected ? "tariff_tab_selected" : "tariff_tab_normal"));
    tab.caption->setTextColor(isSelected ? plainInk : dimInk);
    tab.caption->setPositionY(isSelected ? 4 : 3);
  }
  range_->setString(text(TextKey::stall_tariff_range_tip) + " " +
                    currencies[currency].told(GMODEL::StallModel::highestPrice));
  // An amount typed for one currency must not be taken over into the other.
  priceInput_->setString("");
}

// Shows nothing itself. The window opens through openPriceDialog(), which
// OwnStall::showPriceDialog() calls with the name.
void StallTariffBase::setBagPos(int bagPos) { model()->openPriceDialog(bagPos); }

void StallTariffBase::openPriceDialog(const std::string& goodsName) {
  // The name gets 126 - 34 - 4 = 88, which keeps it clear of the range beside it.
  kit::fit(goodsName_, goodsName, right - left - 4);
  priceInput_->setString("");  // it was for other goods
  setVisible(true);            // if it was in sight, it comes forward again, with the keyboard
}

void StallTariffBase::setVisible(bool visible) {
  UISprite::setVisible(visible);
  // Covers a call that comes before init() has made the input.
  if (!priceInput_) return;
  if (!visible) return priceInput_->closeBoxKeyboard();
  raiseUp();
  priceInput_->openBoxKeyboard();
}

void StallTariffBase::close() {
  UISprite::close();
  // Puts the dialog back to gems with an empty price, so the next opening does not start from the
  // last choice.
  select(Gems);
}

void StallTariffBase::confirm() {
  const std::string typed = priceInput_->getString();
  // Given to the model as well, so that the keyboard can come back after a refused price.
  const auto askAgain = [this] { priceInput_->openBoxKeyboard(); };
  priceInput_->closeBoxKeyboard();  // the next Enter is for what may be told now
  // Without a price the model is not asked, and the dialog stays open for typing.
  if (typed.empty()) return askAgain();
  if (model()->confirmOffer(typed, currency_ == Gems, askAgain)) close();
}

void StallTariff::onMouseDown(MouseEvent* event) {
  // The attribute menu goes only if this window is visible and captures the press. The base class
  // gets the event in either case.
  if (checkVisible() && captureMouseEvent(event)) GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
  StallTariffBase::onMouseDown(event);
}

}  // namespace GGAME
