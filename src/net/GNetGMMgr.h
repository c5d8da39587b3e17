// The commands of game masters.
// The messages of each topic are defined in net/messages/.
#pragma once

#include <functional>
#include <string>

#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GNET {

enum class PlayMode : uint8_t { Normal, Cloaking, Invincible };

class GNetGMMgr : public Singleton<GNetGMMgr> {
 public:
  using Name = const std::string&;

  // `name` is the player whom it concerns. A number that is wider than its field keeps its low bits.
  void onGMSetMode(PlayMode mode, Name name);
  void onGMAddGold(Name name, int32_t amount);
  void onGMAddGem(Name name, int32_t amount);
  void onGMTrackPlayer(Name name);
  void onGMSummonPlayer(Name name);
  void onGMTransmit(Name name, Name map, int32_t x, int32_t y);
  void onGMGiveGoods(Name name, Name goods, int32_t count);
  void onGMAddMonster(Name name, Name monster, int32_t count);
  void onGMSetLevel(Name name, int32_t level);
  void onGMAddSkill(Name name, Name skill, int32_t level);
  void onGMDecSkill(Name name, Name skill);
  void onGMSetAttribute(Name name, Name attribute, int32_t value);
  void onGMClearBag(Name name);

  void onGMSetModeResponse(GMsg* msg);
  void onGMAddGoldResponse(GMsg* msg);
  void onGMAddGemResponse(GMsg* msg);
  void onGMTrackPlayerResponse(GMsg* msg);
  void onGMSummonPlayerResponse(GMsg* msg);
  void onGMTransmitResponse(GMsg* msg);
  void onGMGiveGoodsResponse(GMsg* msg);
  void onGMAddMonsterResponse(GMsg* msg);
  void onGMSetLevelResponse(GMsg* msg);
  void onGMAddSkillResponse(GMsg* msg);
  void onGMDecSkillResponse(GMsg* msg);
  void onGMSetAttributeResponse(GMsg* msg);
  void onGMClearBagResponse(GMsg* msg);

  std::function<void(PlayMode)> modeListener;  // hears of each mode that the server has granted
};

}  // namespace GNET
