/*
 * Lays out the potion rules on a page taller than its view and keeps the input boxes in step with
 * scrolling. init builds three groups from top to bottom: the row for low life with its choice of
 * goods, four timed rules and five rows of potions for drops. The ticks and boxes are tied to
 * options of EventSMType, and many boxes find theirs by counting on from the first option of the
 * row. The chosen goods go to the store as an index.
 */
#include "ui/classic/settings/GSettingMenuTProtect.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "ui/classic/settings/SettingPictures.h"
#include "widget/scroll/GScrollViewExtend.h"

using namespace engine;

namespace GGAME {
namespace {

using enum EventSMType;

constexpr float contentHeight = 338, left = 74, rowStep = 20;
constexpr Rect lines[] = {{70, 2, 1, 334}, {71, 309, 282, 1}, {71, 239, 282, 1}, {71, 119, 282, 1}};

/// The options of a row follow each other.
constexpr EventSMType behind(EventSMType first, int steps) { return EventSMType(int(first) + steps); }

}  // namespace

bool GSettingMenuTProtect::init() {
  static constexpr Title titles[] = {{TextKey::protect_hero_name, {24, 321}},
                                     {TextKey::protect_percent, {left, 319}},
                                     {TextKey::protect_drug_percent, {left, 249}},
                                     {TextKey::protect_hp_mp, {206, 249}},
                                     {TextKey::protect_MS, {266, 249}},
                                     {TextKey::protect_drop_hp, {206, 129}},
                                     {TextKey::protect_MS, {266, 129}}};

  if (!GSettingMenuTBase::init()) return false;
  getScrollView()->setInnerContainerSize({viewWidth, contentHeight});
  createImageView(content_, setting_pictures::tab)->setPosition(36, 321);
  createTitles(content_, titles);
  for (const Rect line : lines) createLine(content_, line);
  createLowLifeRow();
  createTimedRows();
  createDropRows();
  // The page is moved to its top before the listener is attached, and the listener is then run
  // once by hand, so the boxes further down start out hidden.
  getScrollView()->jumpToTop();
  getScrollView()->addScrollListener([this](Widget*) { listenerScroll(); });
  listenerScroll();
  return true;
}

/// Long names push what follows them to the right.
void GSettingMenuTProtect::createLowLifeRow() {
  constexpr float y = 296, usualRoom = 34, gap = 3, boxWidth = 32;
  // Places a label and returns the x at which the next item may begin. A label 20 wide still takes
  // the usual 34, giving x + 37, while one 40.2 wide is rounded up to 41 and gives x + 44.
  const auto named = [&](EventSMType option, float x, float mostRoom) {
    const float width = createLabel(content_, nameOf(option), {x, y}, mostRoom)->boundingBox().width;
    return x + std::max(usualRoom, std::ceil(width)) + gap;
  };
  createCheckItem(content_, int(protect_hp_low), {left, y}, isOn(protect_hp_low))->setName("protect_hp_low");
  const float boxX = named(protect_hp_low_num, left + labelGap, 90);
  createEditBox(content_, protect_hp_low_num, {boxX, y}, boxWidth);
  createChoiceBox(content_, {named(protect_hp_low_good, boxX + boxWidth + 2, 60), y});

  // The names have to be set before the stored choice is shown, as that choice is an index into
  // them. Without a config the choices are left alone.
  if (const SetMenuConfig* config = store()->getConfig(protect_hp_low_good)) setChoices(config->goodsNames);
  onListenerSelect(store()->getNumberByTag(protect_hp_low_good));
}

void GSettingMenuTProtect::createTimedRows() {
  // Each rule is the first of three consecutive options: the tick, then the box at 204, then the
  // box at 264. Reordering the enumerators would tie the boxes to other settings. The rows stand
  // at 226, 206, 186 and 166.
  for (float y = 226;
       EventSMType rule : {protect_hp_normal, protect_mp_normal, protect_hp_special, protect_mp_special}) {
    createCheckAndLabel({rule, {left, y}});
    createEditBox(content_, behind(rule, 1), {204, y}, 32);
    createEditBox(content_, behind(rule, 2), {264, y}, 52);
    y -= rowStep;
  }
}

void GSettingMenuTProtect::createDropRows() {
  createCheckAndLabel({protect_drop_drug, {left, 129}}, 130);
  // Again three consecutive options make a row, but here the first one is a box as well. The rows
  // run from 106 down to 26.
  for (float y = 106; EventSMType potion : {protect_drop_drug_1, protect_drop_drug_2, protect_drop_drug_3,
                                            protect_drop_drug_4, protect_drop_drug_5}) {
    createEditBox(content_, potion, {73, y}, 122);
    createEditBox(content_, behind(potion, 1), {203, y}, 52);
    createEditBox(content_, behind(potion, 2), {263, y}, 56);
    y -= rowStep;
  }
}

void GSettingMenuTProtect::onListenerSelect(int index) {
  // The store is told only when showChoice accepts the index, and it gets the position in the
  // list, not the name.
  if (showChoice(index)) store()->emitMessageState(protect_hp_low_good, choiceIndex_);
}

/// Nobody types into a box that is out of sight, and no list hangs where its box was.
void GSettingMenuTProtect::listenerScroll() {
  closeChoices();
  const ScrollView* view = getScrollView();
  for (auto* box : inputBoxes_) {
    // The sum is the height of the box within the view. With the page at its top, the inner
    // container lies at the view height minus 338, so a box at 296 is 42 below the upper edge.
    // Half a box of margin at both ends keeps a partly visible box on show.
    const float y = box->position().y + view->innerContainerPosition().y;
    const bool inSight = y >= -boxHeight / 2 && y <= view->getContentSize().height + boxHeight / 2;
    // The keyboard is closed while the box is still visible, and only then is the box hidden.
    if (!inSight && box->isBoxKeyboard()) box->closeBoxKeyboard();
    box->setVisible(inSight);
  }
}

}  // namespace GGAME
