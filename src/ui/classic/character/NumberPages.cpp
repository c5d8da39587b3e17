#include "ui/classic/character/NumberPages.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/classic/Pieces.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GPlayerHost;
using std::to_string;

namespace GGAME {
namespace {

// Of the player's attributes
enum Slot { Accuracy = 10, Agility = 11, WristLimit = 12, MagicAvoid = 14, WornLimit = 25 };

constexpr const char* stateKeys[] = {TextKey::def,  TextKey::pdef,   TextKey::atk,   TextKey::patk,
                                     TextKey::datk, TextKey::hp_val, TextKey::mp_val};
constexpr engine::Color4B grey{198, 198, 198, 255}, yellow{255, 255, 0, 255};

std::string pair(int first, const char* between, int second) { return to_string(first) + between + to_string(second); }

}  // namespace

bool ClassicStatePage::init() {
  setName("state");
  for (size_t row = 0; row < values_.size(); ++row) {
    const float y = 258 - 20 * float(row);
    pieces::label(this, GSET::text(stateKeys[row]), {{105, y}, {1, 0.5f}}, grey, 10);
    values_[row] = pieces::label(this, "", {{110, y}, {0, 0.5f}});
  }
  return true;
}

void ClassicStatePage::updateState() {
  const GPlayerHost& host = *GPlayerHost::getInstance();
  for (size_t row = 0; row < 5; ++row)
    values_[row]->setString(pair(host.attributes[2 * row], "-", host.attributes[2 * row + 1]));
  values_[5]->setString(pair(host.hp, "-", host.hpMax));
  values_[6]->setString(pair(host.mp, "-", host.mpMax));
}

bool ClassicAttrPage::init() {
  constexpr size_t gemRow = 14;
  setName("attributes");
  setPicture("ui/game_main/property/property_attr_bg.png");
  for (size_t row = 0; row < rows_.size(); ++row)
    rows_[row] = pieces::label(this, "", {{20, 214 - 14 * float(row)}}, row == gemRow ? yellow : grey);
  return true;
}

void ClassicAttrPage::updateAttr() {
  GPlayerHost& host = *GPlayerHost::getInstance();
  const auto& slots = host.attributes;
  const struct {
    const char* key;
    size_t blanks;
    std::string value;
  } lines[] = {{TextKey::cur_exp, 5, to_string(host.exp)},
               {TextKey::lv_exp, 5, to_string(host.nextExp)},
               {TextKey::bag_weight, 5, pair(host.getBagWeight(), "/", slots[GPlayerHost::bagLimitSlot])},
               {TextKey::wear_weight, 5, pair(host.getBodyWearWeight(), "/", slots[WornLimit])},
               {TextKey::wrist, 9, pair(host.getWist(), "/", slots[WristLimit])},
               {TextKey::accuracy, 7, to_string(slots[Accuracy])},
               {TextKey::agility, 7, to_string(slots[Agility])},
               {TextKey::magic_avoid, 5, "+" + to_string(slots[MagicAvoid]) + "%"},
               {TextKey::poison_avoid, 5, "+0%"},
               {TextKey::poison_recovery, 5, "+0%"},
               {TextKey::spirit_recovery, 5, "+0%"},
               {TextKey::mp_recovery, 5, "+0%"},
               {TextKey::diamond_num, 5, "0"},
               {TextKey::symbol_num, 5, "0"},
               {TextKey::ingot_num, 5, to_string(host.gem)},
               {TextKey::inner_recovery, 5, to_string(host.pkValue)}};
  for (size_t row = 0; const auto& [key, blanks, value] : lines)
    rows_[row++]->setString(GSET::text(key) + std::string(blanks, ' ') + value);
}

}  // namespace GGAME
