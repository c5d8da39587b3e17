/*
 * Both pages create their labels once in init, with empty values, and afterwards only replace the
 * strings, so nothing is shown until the first update. A row is tied to its number by its index
 * alone: the order of a key table is also the order of the value labels. All numbers that vary are
 * read from the GPlayerHost instance at the moment of the update, so it must exist by then.
 */
#include "ui/classic/character/NumberPages.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GPlayerHost;
using std::to_string;

namespace GGAME {
namespace {

constexpr auto i2money = GASSIST::StringTool::i2money;

// Of the player's attributes
enum Slot { Accuracy = 10, Agility = 11, WristLimit = 12, MagicAvoid = 14, WornLimit = 25 };

// The order is fixed by updateState: five ranges first, then life and mana. A new key needs a
// place there and a larger values_ as well.
constexpr const char* stateKeys[] = {TextKey::def,  TextKey::pdef,   TextKey::atk,   TextKey::patk,
                                     TextKey::datk, TextKey::hp_val, TextKey::mp_val};
constexpr engine::Color4B grey{198, 198, 198, 255}, yellow{255, 255, 0, 255};

std::string pair(int first, const char* between, int second) { return to_string(first) + between + to_string(second); }
GPlayerHost& host() { return *GPlayerHost::getInstance(); }
int slot(size_t index) { return host().attributes[index]; }
std::string noPercent() { return "+0%"; }
std::string none() { return "0"; }

constexpr struct {
  const char* key;
  // The lambdas capture nothing, so they turn into plain function pointers and the table can be
  // constexpr. They read the player only when called. The number of rows must match the 16 labels
  // of the page, since init runs over the table and updateAttr over the labels.
  std::string (*value)();
} attributeRows[] = {
    {TextKey::cur_exp, [] { return i2money(host().exp); }},
    {TextKey::lv_exp, [] { return i2money(host().nextExp); }},
    {TextKey::bag_weight, [] { return pair(host().getBagWeight(), "/", slot(GPlayerHost::bagLimitSlot)); }},
    {TextKey::wear_weight, [] { return pair(host().getBodyWearWeight(), "/", slot(WornLimit)); }},
    {TextKey::wrist, [] { return pair(host().getWist(), "/", slot(WristLimit)); }},
    {TextKey::accuracy, [] { return to_string(slot(Accuracy)); }},
    {TextKey::agility, [] { return to_string(slot(Agility)); }},
    {TextKey::magic_avoid, [] { return "+" + to_string(slot(MagicAvoid)) + "%"; }},
    {TextKey::poison_avoid, noPercent},
    {TextKey::poison_recovery, noPercent},
    {TextKey::spirit_recovery, noPercent},
    {TextKey::mp_recovery, noPercent},
    {TextKey::diamond_num, none},
    {TextKey::symbol_num, none},
    {TextKey::ingot_num, [] { return i2money(host().gem); }},
    {TextKey::inner_recovery, [] { return to_string(host().pkValue); }}};

}  // namespace

bool ClassicStatePage::init() {
  setName("state");
  for (size_t row = 0; row < values_.size(); ++row) {
    // Seven rows go down from 258 to 138. Names end at 106 and values begin at 110.
    const float y = 258 - 20 * float(row);
    kit::fit(kit::label(this, "", {{106, y}, {1, 0.5f}}, grey), GSET::text(stateKeys[row]), 64, 10);
    values_[row] = kit::label(this, "", {{110, y}, {0, 0.5f}});
  }
  return true;
}

void ClassicStatePage::updateState() {
  // Ranges lie in the first ten attributes as pairs of lower and upper value: row 1 reads slots 2
  // and 3, so 3 and 7 are shown as "3-7".
  for (size_t row = 0; row < 5; ++row) values_[row]->setString(pair(slot(2 * row), "-", slot(2 * row + 1)));
  values_[5]->setString(pair(host().hp, "-", host().hpMax));
  values_[6]->setString(pair(host().mp, "-", host().mpMax));
}

bool ClassicAttrPage::init() {
  setName("attributes");
  // The picture comes first, because the values are aligned to the right edge of the page, which
  // takes its width from it.
  setPicture("ui/game_main/property/property_attr_bg.png");
  for (size_t row = 0; const auto& [key, value] : attributeRows) {
    // Sixteen rows, from 214 down to 4.
    const float y = 214 - 14 * float(row);
    // As a string_view the key is compared by its characters, not by its address.
    const engine::Color4B color = std::string_view(key) == TextKey::ingot_num ? yellow : grey;
    kit::label(this, GSET::text(key), {{10, y}}, color);
    values_[row++] = kit::label(this, "", {{getContentSize().width - 10, y}, {1, 0}}, color);
  }
  return true;
}

void ClassicAttrPage::updateAttr() {
  for (size_t row = 0; row < values_.size(); ++row) values_[row]->setString(attributeRows[row].value());
}

}  // namespace GGAME
