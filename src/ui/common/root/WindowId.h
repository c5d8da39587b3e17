// The windows that a root can hold.
#pragma once

namespace GGAME {

enum class WindowId {
  // Made with the root, in this order, so that their models find them
  Bag,
  Role,
  Zodiac,
  Asterism,
  Trade,
  SkillSlots,  // touch
  Team,        // desktop
  Stall,
  StallRemote,
  Guild,
  Store,
  Speech,
  SpeechAuth,
  GuildApply,
  GuildApplyList,
  Chat,  // touch, as the next three
  RechargeMain,
  RechargeInput,
  Pay,
  Map,

  // Made when they are first asked for
  Shop,
  GM,
  Npc,
  NpcPop,
  NpcTreasure,
  StallDialog,
  RemoteRole,
  RemoteZodiac,
  RemoteAsterism,
  SkillKey,
  Consign,
  Rank,
  Settings,

  Count,
  FirstLate = Shop
};

}  // namespace GGAME
