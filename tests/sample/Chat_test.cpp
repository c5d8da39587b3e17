/*
 * Sends chat requests to the sample server and reads which lines reach two heroes who stand far
 * apart. lastLine puts the channel number in front; the expected texts show 0 for a whisper, 1 for
 * the team, 3 for a saying and 4 for a shout. Time has to pass before an NPC answers.
 */
#include "Rules.h"

namespace sample {

struct Talk : Rules {
  /// Channel, speaker and text of the last line that the hero got.
  std::string lastLine(const Hero& hero) {
    Fields line = last(hero, ExtNotifyId::ReceiveChatMsg);
    const std::string start = std::to_string(line.u8()) + " ", name = line.s8();
    line.u16();
    return start + name + ": " + line.s16();
  }
  Hero &near = enters(warrior, {34, 23}), &far = enters(mage, {15, 36});
};

TEST_F(Talk, ASayingIsHeardNearbyAndAShoutOnTheWholeMap) {
  world.ask(near, Message(ExtRequestId::SendSay).s16("Hello!"));
  pass(2000);
  // The one line is Hazel's answer: a saying isn't sent back to its speaker, while a shout is.
  EXPECT_EQ(count(near, ExtNotifyId::ReceiveChatMsg), 1);
  EXPECT_EQ(lastLine(near), "3 Hazel: Well met, traveller.");
  EXPECT_EQ(count(far, ExtNotifyId::ReceiveChatMsg), 0);
  world.ask(near, Message(ExtRequestId::SendShout).s16("Ho"));
  EXPECT_EQ(lastLine(far), "4 沈青: Ho");
  EXPECT_EQ(lastLine(near), "4 沈青: Ho");
}

TEST_F(Talk, WhispersAndTeamLinesReachOnlyWhomTheyAreFor) {
  world.ask(near, Message(ExtRequestId::SendTeam).s16("Alone"));
  EXPECT_EQ(count(far, ExtNotifyId::ReceiveChatMsg), 0);
  near.team = far.team = 9;
  world.ask(near, Message(ExtRequestId::SendTeam).s16("Here"));
  EXPECT_EQ(lastLine(far), "1 沈青: Here");

  // Part of the name is enough to reach Tom Reed.
  world.ask(far, Message(ExtRequestId::SendPrivate).s8("Tom").s16("thanks"));
  pass(2000);
  EXPECT_EQ(lastLine(far), "0 Tom Reed: Safe roads.");
  EXPECT_EQ(count(near, ExtNotifyId::ReceiveChatMsg), 0);
  EXPECT_EQ(asks(far, Message(ExtRequestId::SendPrivate).s8("Nobody").s16("?"), ExtNotifyId::SendPlayerError).s8(),
            "Nobody");
}

}  // namespace sample
