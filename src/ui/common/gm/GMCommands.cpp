/*
 * Holds the table of the game master's commands and turns filled-in fields into what they send.
 * Each entry names its fields and a function that passes the answers to the net manager.
 * gmAnswersOf sorts the answers into texts and numbers, so the indices in a send function count
 * within its own kind and depend on the order of the fields. A field that is added or moved needs
 * its send function adapted.
 */
#include "ui/common/gm/GMCommands.h"

#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GPropertyConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {
namespace {

using Names = std::vector<std::string>;
using namespace TextKey;

// A template, so that each half of the goods is a plain function that fits GMField::choices. Gold
// and gems are in neither half.
template <bool equipment>
Names goodsNames() {
  constexpr int goldType = 1, gemType = 2, equipmentType = 4;
  Names names;
  for (const auto& goods : GSET::GGoodsConfigMgr::getInstance()->rows())
    if (goods.type != goldType && goods.type != gemType && (goods.type == equipmentType) == equipment)
      names.push_back(goods.name);
  return names;
}

Names skillNames() {
  // Skills with a higher id are not offered.
  constexpr int lastToLearn = 100;
  Names names;
  for (const auto& skill : GSET::GSkillConfigMgr::getInstance()->rows())
    if (skill.id <= lastToLearn) names.push_back(skill.name);
  return names;
}

Names attributeNames() { return GSET::GPropertyConfigMgr::getInstance()->names(); }

constexpr GMField name(const char* hint) { return {GMField::Name, hint, 7}; }
// Five digits can exceed the bounds, which tidyNumber then applies: 99999 becomes 65535, or 255
// for a skill's level.
constexpr GMField number(const char* hint, int highest = UINT16_MAX) {
  return {GMField::Number, hint, 5, {0, highest}};
}
constexpr GMField oneOf(Names (*choices)(), size_t shownAtFirst) {
  return {.kind = GMField::Choice, .choices = choices, .shownAtFirst = shownAtFirst};
}
constexpr GMField player{GMField::PlayerOrSelf, gm_name_player_name, 7};
constexpr GMField longPlayer{GMField::PlayerOrSelf, gm_name_player_name, 10};
constexpr GMField amount{GMField::Amount, gm_name_num}, count = number(gm_name_num), skill = oneOf(skillNames, 1);

std::string ownName() { return GCORE::GPlayerHost::getInstance()->getName(); }
GNET::GNetGMMgr* gm() { return GNET::GNetGMMgr::getInstance(); }
void giveGoods(const GMAnswers& given) { gm()->onGMGiveGoods(given.self, given.texts[0], given.numbers[0]); }

}  // namespace

// The table is static because windows keep pointers and references to its commands and fields. For
// gm_transfer_map the map's name is texts[0], while the two positions are numbers[0] and
// numbers[1], although they are the second and third field.
std::span<const GMCommand> gmCommands() {
  // clang-format off
  static const GMCommand all[] = {
      {gm_subpoena_player, {name(gm_name_player_name)},
       [](auto& given) { gm()->onGMSummonPlayer(given.texts[0]); }},
      {gm_tailafter_player, {name(gm_name_player_name)},
       [](auto& given) { gm()->onGMTrackPlayer(given.texts[0]); }},
      {gm_change_coin_num, {player, amount},
       [](auto& given) { gm()->onGMAddGold(given.texts[0], given.numbers[0]); }},
      {gm_change_ingot_num, {player, amount},
       [](auto& given) { gm()->onGMAddGem(given.texts[0], given.numbers[0]); }},
      {gm_creater_monster, {name(gm_name_monster_name), count},
       [](auto& given) { gm()->onGMAddMonster(given.self, given.texts[0], given.numbers[0]); }},
      {gm_change_level, {player, count},
       [](auto& given) { gm()->onGMSetLevel(given.texts[0], given.numbers[0]); }},
      {gm_make_goods, {oneOf(goodsNames<true>, 0), count}, giveGoods},
      {gm_make_goods2, {oneOf(goodsNames<false>, 0), count}, giveGoods},
      {gm_transfer_map, {name(gm_name_map_name), number(gm_name_posx), number(gm_name_posy)},
       [](auto& given) { gm()->onGMTransmit(given.self, given.texts[0], given.numbers[0], given.numbers[1]); }},
      {gm_change_skill, {player, skill, number(gm_name_level, UINT8_MAX)},
       [](auto& given) { gm()->onGMAddSkill(given.texts[0], given.texts[1], given.numbers[0]); }},
      {gm_change_property, {longPlayer, oneOf(attributeNames, 1), number(gm_name_property_num)},
       [](auto& given) { gm()->onGMSetAttribute(given.texts[0], given.texts[1], given.numbers[0]); }},
      {gm_change_del_skill, {player, skill},
       [](auto& given) { gm()->onGMDecSkill(given.texts[0], given.texts[1]); }},
      {gm_clear_bag, {},
       [](auto& given) { gm()->onGMClearBag(given.self); }}};
  // clang-format on
  return all;
}

std::optional<GMAnswers> gmAnswersOf(std::span<const GMInput> inputs) {
  // All fields are checked before the first box is rewritten, so a refused command leaves the
  // boxes as they were.
  for (const GMInput& input : inputs)
    if (input.text().empty() && input.field->kind != GMField::PlayerOrSelf) return {};
  GMAnswers given{.self = ownName()};
  for (const GMInput& input : inputs) {
    if (input.field->isNumber()) {
      // Reading also rewrites the box: "12ab" gives 12 and shows "12".
      given.numbers.push_back(form::tidyNumber(input.box, input.field->bounds));
    } else {
      // Past the check above, only a PlayerOrSelf can still be empty here, and it stands for the
      // player's own name.
      given.texts.push_back(input.text().empty() ? given.self : input.text());
    }
  }
  return given;
}

void askForGMMode(GNET::PlayMode mode) { gm()->onGMSetMode(mode, ownName()); }

}  // namespace GGAME
