// The operations of StringTool that describe goods.
#include "base/AttrCategory.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "widget/text/GLableOutline.h"
#include "world/goods/GGoods.h"
#include "world/goods/GoodsNeed.h"

using GCORE::GGoods;
using GCORE::GoodsNeed;
using std::to_string;

namespace GASSIST {

namespace {

// Accuracy and luck stand twice in basics, once as NoWeapons in the middle and once as Weapons at
// the end. For given goods isFor lets just one of the two through.
enum Wearer { Any, Weapons, NoWeapons };  // weapons name their accuracy and luck last

struct Attribute {
  const char* textKey;
  // The word indexes both the table's values and the additions, so it has to match the numbers
  // that the getters of GGoods use.
  size_t word;  // of GFightAttribute; of a range its upper end, which follows the lower one
  Wearer wearer = Any;
  int factor = 1;

  // Any passes for both. A weapon turns down NoWeapons, and everything else turns down Weapons.
  bool isFor(bool weapon) const { return wearer != (weapon ? NoWeapons : Weapons); }
};

// In this table and the next ones the order of entries is the order in which they are shown.
constexpr Attribute ranges[] = {
    {TextKey::def, 9}, {TextKey::pdef, 11}, {TextKey::atk, 3}, {TextKey::patk, 5}, {TextKey::datk, 7}};
constexpr Attribute basics[] = {
    {TextKey::magic_avoid, 21},      {TextKey::poison_avoid, 23},     {TextKey::poison_recovery, 22},
    {TextKey::atk_stiff, 18},        {TextKey::lucky, 27, NoWeapons}, {TextKey::swift, 13},
    {TextKey::exact, 12, NoWeapons}, {TextKey::body_bearing, 26},     {TextKey::bag_bearing, 25},
    {TextKey::exact, 12, Weapons},   {TextKey::lucky, 27, Weapons}};
// Has a name of its own because getEquipDisplayLine2 shows it without the other specials.
constexpr Attribute crit{TextKey::crit, 15};
constexpr Attribute specials[] = {crit,
                                  {TextKey::aggress, 44},
                                  {TextKey::reduce, 45},
                                  {TextKey::phreduce, 46},
                                  {TextKey::magreduce, 47},
                                  {TextKey::ignore, 48},
                                  {TextKey::anti, 38},
                                  {TextKey::moburst, 50, Any, 10},
                                  {TextKey::huburst, 49},
                                  {TextKey::hpper, 53},
                                  {TextKey::mpper, 54},
                                  {TextKey::suck, 37},
                                  {TextKey::paralysis, 40},
                                  {TextKey::resurrection, 51},
                                  {TextKey::bodypro, 52}};

bool isKnown(const GGoods* goods) { return goods && goods->config; }

// Both are empty when the goods have nothing of it.
std::string plusText(const GGoods& goods, const Attribute& attribute) {
  // The value already includes the item's additions. Zero and negative values give an empty text,
  // which the callers take as a sign to leave the attribute out.
  const int value = goods.getAttribute(attribute.word);
  return value > 0 ? "+" + to_string(value * attribute.factor) : "";
}
std::string rangeText(const GGoods& goods, const Attribute& attribute) {
  // For atk, word 3, this reads words 2 and 3. One positive end is enough: 0 and 5 give "0-5".
  const int least = goods.getAttribute(attribute.word - 1), most = goods.getAttribute(attribute.word);
  return least > 0 || most > 0 ? to_string(least) + "-" + to_string(most) : "";
}

// Of a range this tells just the addition to the upper end. The cast turns a received 65535 into
// -1, so that a reduction isn't shown as a huge bonus.
std::string ownText(const GGoods& goods, const Attribute& attribute) {
  const auto own = int16_t(goods.additions.words[attribute.word]);
  return own > 0 ? "(+" + to_string(own) + ")" : "";
}

// The space at the end separates entries, so callers can simply append them to a line.
std::string entry(const Attribute& attribute, const std::string& value) {
  return value.empty() ? "" : GSET::text(attribute.textKey) + " " + value + " ";
}

// A need of 0 becomes an empty text, not a name followed by 0.
std::string needText(const GoodsNeed& need, bool blank) {
  return need.value ? GSET::text(need.textKey()) + (blank ? " " : "") + to_string(need.value) : "";
}

// A template, since the two label classes are handled by the same calls. Unknown goods leave the
// label as it was, while known goods without a need clear it.
void showNeed(const GGoods* goods, auto* label) {
  if (!isKnown(goods) || !label) return;
  const auto need = GoodsNeed::firstOf(goods);
  // Rebirths come last in firstOf, so this clears the label just when goods ask for rebirths and
  // nothing else. Goods that ask for a level as well show the level.
  if (!need || need->kind == GoodsNeed::Rebirths) return label->setString("");
  label->setTextColor(need->isMet() ? engine::color::white : engine::Color3B{203, 0, 0});
  label->setString(needText(*need, true));
}

}  // namespace

std::string StringTool::getDisplayGoodsName(const GGoods* goods) { return goods ? goods->dispname + " " : ""; }

std::string StringTool::getDurationDisplay(const GGoods& goods, bool inThousands) {
  // The division is done in float so that the fraction reaches round: 7500 is passed on as 7.5,
  // not 7.
  const auto shown = [=](int value) { return inThousands ? round(float(value) / 1000) : to_string(value); };
  return shown(goods.count) + "/" + shown(goods.getDuration());
}

std::string StringTool::getEquipDisplayLine1(const GGoods* goods) {
  if (!isKnown(goods)) return "";
  // Amulets show their plain count, other equipment shows thousands.
  return GSET::text(TextKey::weight) + " " + to_string(goods->config->weight) + " " + GSET::text(TextKey::durable) +
         " " + getDurationDisplay(*goods, !goods->hasEquipLoc(GCORE::LocAmulet));
}

// The caller's loc decides what counts as a weapon here, not the places listed in the goods'
// config.
std::string StringTool::getEquipDisplayLine2(const GGoods* goods, GCORE::EquipLoc loc) {
  if (!isKnown(goods)) return "";
  std::string line;
  for (const Attribute& basic : basics) {
    // Weapons entries are left to getEquipDisplayLine3. For LocWeapon isFor drops the NoWeapons
    // ones too, so accuracy and luck of a weapon appear on the third line alone.
    if (basic.wearer != Weapons && basic.isFor(loc == GCORE::LocWeapon)) line += entry(basic, plusText(*goods, basic));
  }
  line += entry(crit, plusText(*goods, crit));
  for (const Attribute& range : ranges) line += entry(range, rangeText(*goods, range));
  return line;
}

// Empty for anything but a weapon, whose accuracy and luck were held back from the second line.
std::string StringTool::getEquipDisplayLine3(const GGoods* goods, GCORE::EquipLoc loc) {
  if (!isKnown(goods) || loc != GCORE::LocWeapon) return "";
  std::string line;
  for (const Attribute& basic : basics) {
    if (basic.wearer == Weapons) line += entry(basic, plusText(*goods, basic));
  }
  return line;
}

// Appends to the list without clearing it, so a caller that reuses a list has to empty it first.
// Ranges come first, then basics, then specials.
void StringTool::getAttrList(const GGoods* goods, std::vector<AttrCategory>& list) {
  if (!isKnown(goods) || goods->type != GCORE::GoodsEquipment) return;
  const bool isWeapon = goods->hasEquipLoc(GCORE::LocWeapon);
  const auto add = [&](const Attribute& attribute, const std::string& value, AttrCategory::Kind kind) {
    if (value.empty() || !attribute.isFor(isWeapon)) return;
    const bool special = kind == AttrCategory::Special;
    // With 10 in the table and an addition of 2, a basic attribute reads "+12" with "(+2)" as its
    // second part. A special gets a percent sign and leaves that part empty.
    list.push_back({GSET::text(attribute.textKey) + " " + value + (special ? "%" : ""),
                    special ? "" : ownText(*goods, attribute), kind});
  };
  for (const Attribute& range : ranges) add(range, rangeText(*goods, range), AttrCategory::Range);
  for (const Attribute& basic : basics) add(basic, plusText(*goods, basic), AttrCategory::Basic);
  for (const Attribute& special : specials) add(special, plusText(*goods, special), AttrCategory::Special);
}

// Needs

std::string StringTool::getACNeedDisplay(const GGoods* goods, bool blank) {
  // Needs no check for null, here or in the three below: GoodsNeed::of answers 0 for unknown
  // goods, and needText makes that empty.
  return needText(GoodsNeed::of(goods, GoodsNeed::Attack), blank);
}
std::string StringTool::getMCNeedDisplay(const GGoods* goods, bool blank) {
  return needText(GoodsNeed::of(goods, GoodsNeed::Magic), blank);
}
std::string StringTool::getSCNeedDisplay(const GGoods* goods, bool blank) {
  return needText(GoodsNeed::of(goods, GoodsNeed::Spirit), blank);
}
std::string StringTool::getLevelNeedDisplay(const GGoods* goods, bool blank) {
  return needText(GoodsNeed::of(goods, GoodsNeed::Level), blank);
}

void StringTool::setNeedDisplay(const GGoods* goods, engine::Label* label) { showNeed(goods, label); }
void StringTool::setNeedDisplay(const GGoods* goods, CE::GLableOutline* label) { showNeed(goods, label); }

}  // namespace GASSIST
