/*
 * Tests friends, guilds and the siege among the heroes and townsfolk of one World. Most steps are
 * requests through world.ask(), and the proof is the last, or the only, message of a kind that a
 * hero was told. Fields are read in order, so those in front of the wanted one are read and
 * dropped.
 */
#include "Rules.h"
#include "sample/server/guild/Guilds.h"
#include "sample/server/npc/Npcs.h"

namespace sample {

TEST_F(Rules, FriendsComeAndGo) {
  Hero& hero = enters(warrior, {30, 20});
  EXPECT_EQ(asks(hero, Message(ExtRequestId::QueryAllFriends), ExtNotifyId::QueryAllFriendsResp).u8(), 2);
  // The mage has not entered yet, so its arrival causes the notice below.
  world.ask(hero, Message(ExtRequestId::AddFriend).s8(mage));
  enters(mage, {31, 20});
  EXPECT_EQ(last(hero, ExtNotifyId::PlayerOnlineNotify).s8(), mage);
  pass(91'000);
  EXPECT_EQ(last(hero, ExtNotifyId::PlayerOnlineNotify).s8(), "Osier");
}

TEST_F(Rules, ANewLeaderHearsWhoWantsToJoinTheGuild) {
  Hero &founder = enters(warrior, {30, 20}), &heir = enters(mage, {31, 20});
  world.ask(founder, Message(ExtRequestId::CreateGuild).s8("Otters"));
  world.ask(founder, Message(ExtRequestId::GuildInvite).s8(mage));
  world.ask(heir, Message(ExtRequestId::GuildJoin).s8("Otters"));
  // The heir has joined by now; Juniper's wish must be in the latest guild event it is told.
  world.ask(founder, Message(ExtRequestId::ChangeGuildTitle).s8(mage).s8("Leader"));
  EXPECT_NE(last(heir, ExtNotifyId::GuildEventNotify).s16().find("Juniper"), std::string::npos);
}

TEST_F(Rules, WhoComesToTheGuildsVoicesHearsWhoMaySpeak) {
  Hero &founder = enters(warrior, {30, 20}), &member = enters(mage, {31, 20});
  auto& guilds = world.topic<Guilds>();
  guilds.found(founder, "Otters");
  guilds.admit(*guilds.named("Otters"), mage);
  world.ask(founder, Message(ExtRequestId::GuildTalkMode).u8(0));
  // Forgets what admission and the change of mode sent, so the mode read below comes from
  // entering.
  told.clear();
  world.ask(member, Message(ExtRequestId::GuildTalkEnter));
  Fields mode = last(member, ExtNotifyId::GuildTalkModeNotify);
  mode.u8(), mode.s8();
  EXPECT_EQ(mode.u8(), 0);
}

TEST_F(Rules, TownsfolkFightASiegeToItsEndByThemselves) {
  Hero& hero = enters(warrior, {30, 19});
  const Message horn = Message(ExtRequestId::NPCRequest).u16(world.topic<Npcs>().named("Captain Ren")->id).s8("siege");
  world.ask(hero, horn);
  // Stops when the siege ends, or after 301 seconds of world time.
  for (int second = 0; second < 301 && !count(hero, ServerMsgId::QRNStopNotify); ++second) pass(1000);
  EXPECT_EQ(count(hero, ServerMsgId::QRNStopNotify), 1);
  Fields owner = last(hero, ServerMsgId::QRNChangeOwnerNotify);
  owner.s8();
  EXPECT_EQ(owner.s8(), "Lanterns");
  EXPECT_NE(last(hero, ExtNotifyId::ReceiveCustomMsg).s16().find("belongs to the Lanterns"), std::string::npos);
  pass(10'000);
  EXPECT_EQ(world.hero("Wren")->map, world.home().map);

  world.carry(hero, world.home());
  world.ask(hero, horn);
  pass(30'000);
  // Still the count of the first siege: no second one may have ended.
  EXPECT_EQ(count(hero, ServerMsgId::QRNStopNotify), 1) << "the others don't begin on the steps";
}

}  // namespace sample
