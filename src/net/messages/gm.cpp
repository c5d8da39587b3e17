// The commands of game masters. Each reply repeats its command, and becomes a line in the chat.
#include "net/GNetGMMgr.h"
#include "net/messages/Common.h"

namespace GNET {
namespace {

using GSET::text;
using namespace TextKey;

// Two overloads, so that named() takes texts and numbers alike. Smaller integers such as u8 widen
// to int and are written as numbers, not as characters.
std::string shown(const std::string& value) { return value; }
std::string shown(int value) { return std::to_string(value); }
// Gives "key:value". Nested calls form a chain: for an amount of 500, the reply about gold reads
// as its heading, the label and the number, with colons between them.
std::string named(const char* key, const auto& value) { return text(key) + ":" + shown(value); }
std::string about(const char* key) { return text(key) + " "; }

/// Reads the reply; `describe` makes the line of the fields behind the result and the name. True: it was carried out.
template <class... Fields>
bool processData(GMsg* msg, auto describe) {
  // The types in Fields fix both what is read and what `describe` is called with. With no Fields
  // it is called without arguments.
  const auto report = [&](u8 result, const Text& target, const Fields&... fields) {
    // Any result but 0 is logged, while isDone alone decides whether the command counts as carried
    // out.
    if (result) engine::log("mode response %d \n", result);
    if (!isDone(result)) return false;
    addSystemLine("[" + target + "] " + describe(fields...));
    return true;
  };
  // All fields are read in one go before the result is looked at, so this expects a refusal to
  // have the same layout as a success. std::apply spreads the tuple over the parameters of
  // `report`.
  return std::apply(report, read<u8, Text, Fields...>(msg));
}

}  // namespace

// The name goes out before the mode, the reverse of the parameters, because every command here
// starts with the name.
void GNetGMMgr::onGMSetMode(PlayMode mode, Name name) { post(ExtRequestId::GMSetMode, name, u8(mode)); }
// A negative amount survives the trip: -5 is sent as 4294967295 - 4, and the reply, read as
// int32_t, gives -5 again.
void GNetGMMgr::onGMAddGold(Name name, int32_t amount) { post(ExtRequestId::GMAddGold, name, u32(amount)); }
void GNetGMMgr::onGMAddGem(Name name, int32_t amount) { post(ExtRequestId::GMAddGem, name, u32(amount)); }
void GNetGMMgr::onGMTrackPlayer(Name name) { post(ExtRequestId::GMTrackPlayer, name); }
void GNetGMMgr::onGMSummonPlayer(Name name) { post(ExtRequestId::GMSummonPlayer, name); }
// Only 16 bits are sent, so a larger value wraps: 70000 would arrive as 4464. The same holds for
// the counts and coordinates below.
void GNetGMMgr::onGMSetLevel(Name name, int32_t level) { post(ExtRequestId::GMSetLevel, name, u16(level)); }
void GNetGMMgr::onGMDecSkill(Name name, Name skill) { post(ExtRequestId::GMDecSkill, name, skill); }
void GNetGMMgr::onGMClearBag(Name name) { post(ExtRequestId::GMClearBag, name); }

void GNetGMMgr::onGMTransmit(Name name, Name map, int32_t x, int32_t y) {
  post(ExtRequestId::GMTransmit, name, map, u16(x), u16(y));
}

void GNetGMMgr::onGMGiveGoods(Name name, Name goods, int32_t count) {
  post(ExtRequestId::GMGiveGoods, name, goods, u16(count));
}

void GNetGMMgr::onGMAddMonster(Name name, Name monster, int32_t count) {
  post(ExtRequestId::GMAddMonster, name, monster, u16(count));
}

void GNetGMMgr::onGMAddSkill(Name name, Name skill, int32_t level) {
  // The level of a skill has just one byte, so 300 would go out as 44.
  post(ExtRequestId::GMAddSkill, name, skill, u8(level));
}

void GNetGMMgr::onGMSetAttribute(Name name, Name attribute, int32_t value) {
  post(ExtRequestId::GMSetAttribute, name, attribute, u16(value));
}

// Replies

void GNetGMMgr::onGMSetModeResponse(GMsg* msg) {
  // Indexed by the mode byte of the reply, so the order must follow the numbering of the modes.
  static constexpr const char* modes[] = {gm_gm_mode, gm_cloaking_mode, gm_invincible_mode};
  // Carries the mode out of the lambda, since processData returns only success or failure. It is
  // valid only after a true, because `describe` doesn't run otherwise.
  u8 reached = 0;
  const auto describe = [&](u8 mode) {
    reached = mode;
    // A mode beyond the table gets an empty name instead of reading past the end. It is still
    // passed on below.
    return named(gm_mode, mode < std::size(modes) ? text(modes[mode]) : std::string());
  };
  if (!processData<u8>(msg, describe)) return;
  classic()->onGMMode(reached);
  // The listener is optional. It hears of the mode only once the server has confirmed it, after
  // the interface has been told.
  if (modeListener) modeListener(PlayMode(reached));
}

void GNetGMMgr::onGMAddGoldResponse(GMsg* msg) {
  // The parameter is a signed int, so gold that was taken away shows with its minus sign.
  processData<int32_t>(msg, [](int amount) { return named(gm_change_coin_num, named(gm_name_num, amount)); });
}

void GNetGMMgr::onGMAddGemResponse(GMsg* msg) {
  processData<int32_t>(msg, [](int amount) { return named(gm_change_ingot_num, named(gm_name_num, amount)); });
}

void GNetGMMgr::onGMTrackPlayerResponse(GMsg* msg) {
  // The reply has no fields beyond the result and the name, so the line is a fixed text behind the
  // player's name.
  processData<>(msg, [] { return text(gm_tailafter_player); });
}

void GNetGMMgr::onGMSummonPlayerResponse(GMsg* msg) {
  processData<>(msg, [] { return text(gm_subpoena_player); });
}

void GNetGMMgr::onGMTransmitResponse(GMsg* msg) {
  // The numbers are taken as int although they arrive as u16, which leads them to the numeric
  // overload of shown().
  processData<Text, u16, u16>(msg, [](Name map, int x, int y) {
    return about(gm_transfer_map) + named(gm_name_map_name, map) + named(gm_name_posx, x) + named(gm_name_posy, y);
  });
}

void GNetGMMgr::onGMGiveGoodsResponse(GMsg* msg) {
  processData<Text, u16>(msg, [](Name goods, int count) {
    return about(gm_make_goods) + named(gm_name_goods_name, goods) + named(gm_name_num, count);
  });
}

void GNetGMMgr::onGMAddMonsterResponse(GMsg* msg) {
  processData<Text, u16>(msg, [](Name monster, int count) {
    return about(gm_make_goods) + named(gm_creater_monster, monster) + named(gm_name_num, count);
  });
}

void GNetGMMgr::onGMSetLevelResponse(GMsg* msg) {
  processData<u16>(msg, [](int level) { return about(gm_change_level) + named(gm_name_num, level); });
}

void GNetGMMgr::onGMAddSkillResponse(GMsg* msg) {
  // The lambda's parameters must keep the order of the types given to processData, which is the
  // order in the message.
  processData<Text, u8>(msg, [](Name skill, int level) {
    return about(gm_change_skill) + named(gm_name_skill_name, skill) + named(gm_name_num, level);
  });
}

void GNetGMMgr::onGMDecSkillResponse(GMsg* msg) {
  processData<Text>(msg, [](Name skill) { return about(gm_change_del_skill) + named(gm_name_skill_name, skill); });
}

void GNetGMMgr::onGMSetAttributeResponse(GMsg* msg) {
  processData<Text, u16>(msg, [](Name attribute, int value) {
    return about(gm_change_property) + named(gm_name_property_name, attribute) + named(gm_name_property_num, value);
  });
}

void GNetGMMgr::onGMClearBagResponse(GMsg* msg) {
  // As with tracking and summoning, success is the whole content of the reply, and a refusal
  // leaves no line in the chat from here.
  processData<>(msg, [] { return text(gm_clear_bag); });
}

}  // namespace GNET
