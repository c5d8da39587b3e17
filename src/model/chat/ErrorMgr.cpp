/*
 * Turns a result code into a chat line for the player. notifyErrorMsg looks the code up with
 * textOf, puts the caller's words in front and hands the result to notifyErrorMsgInfo, which alone
 * decides between chat and log.
 */
#include "model/chat/ErrorMgr.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "model/chat/SystemLine.h"

namespace GASSIST {

namespace {

using namespace TextKey;

// Searched from the top, so the order is free as long as no code appears twice. Codes must fit an
// unsigned char, the type they are compared with.
constexpr struct {
  int code;
  const char* textKey;
} errors[] = {
    {12, player_not_exist},
    {22, err_magic},
    {23, err_distance},
    {25, err_in_control},
    {28, err_goods_not_found},
    {29, err_bag_space},
    {30, err_remote_bag_space},
    {31, err_bag_weight},
    {32, err_position},
    {33, err_sex_tip},
    {34, err_level_tip},
    {35, err_zslv_tips},
    {37, err_atk_tip},
    {38, err_magic_tip},
    {39, err_datk_tip},
    {40, err_strength_tip},
    {41, err_bodycarry_tip},
    {43, err_goods_type},
    {44, err_throw},
    {45, err_gold_not_enough},
    {46, err_gem_not_enough},
    {47, team_not_exist},
    {48, err_player_offline},
    {49, refuse_enter_team_tip},
    {50, team_full},
    {51, not_team_master},
    {53, already_in_team},
    {54, already_has_team},
    {57, err_npc_not_exist},
    {58, err_repair_less},
    {63, err_tg_stall_full_position},
    {64, err_tg_not_stall},
    {65, err_tg_stall_on},
    {66, err_tg_stall_empty},
    {67, err_tg_stall_position},
    {70, err_already_in_guild_tip},
    {71, err_guild_name_repeat_tip},
    {72, err_guild_none_tip},
    {73, err_not_in_guild_tip},
    {80, err_guild_title_repeat_tip},
    {83, err_guild_title_eternal_tip},
    {97, err_unknown},
};

}  // namespace

std::string ErrorMgr::textOf(unsigned char code) {
  for (auto& error : errors)
    if (error.code == code) return GSET::text(error.textKey);
  // Code 24, for one, has no row and ends here.
  return "";
}

void ErrorMgr::notifyErrorMsg(unsigned char code, const std::string& before) {
  // With words in front, even an unlisted code reaches the chat; only when both parts are empty is
  // it logged.
  notifyErrorMsgInfo(code, before + textOf(code));
}

void ErrorMgr::notifyErrorMsgInfo(unsigned char code, const std::string& text) {
  if (text.empty()) return engine::log("Net Message Error Code = %d\n", code);
  GMODEL::addSystemLine(text);
}

}  // namespace GASSIST
