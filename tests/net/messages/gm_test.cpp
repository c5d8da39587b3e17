/*
 * Checks the chat line that each reply to a GM command turns into. The fixture listens to the chat
 * itself: linesOf() plays a reply, first cut and then whole, turns the queue of the chat until the
 * text is out, and hands over what addMessage() has gathered.
 */
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "net/Hearing.h"

namespace {

struct GMReplies : Hearing, GMODEL::MessageNotify {
  GMReplies() { chat.addNotify(this); }
  // With no separator, a second line or one caused by the cut reply makes the text longer and
  // fails the comparison.
  void addMessage(const GGAME::Message& message) override { lines += message.content; }
  bool sendMessage(const std::string&) override { return false; }
  std::string getLastReceiver() override { return ""; }

  std::string linesOf(const Message& reply) {
    hearCut(reply);
    hear(reply);
    for (int line = 0; line < 5; ++line) chat.sendMessageInQueue(1);
    return std::exchange(lines, "");
  }

  GMODEL::MessageModel& chat = *GMODEL::models()->getMessageModel();
  std::string lines;
};

TEST_F(GMReplies, EachBecomesALineOfTheChat) {
  using namespace Notify;
  const auto done = [](Id id) { return extended(id).u8(0).s8("Wu"); };
  // UINT32_MAX comes out as -1 because the amount is shown as a signed 32-bit number, while the
  // byte 255 stays 255. Mode 3 has no name, so its line ends after the colon.
  const std::pair<Message, std::string> cases[] = {
      {done(GMSetModeResponse).u8(1), "Mode:Unseen"},
      {done(GMSetModeResponse).u8(3), "Mode:"},
      {done(GMAddGoldResponse).u32(UINT32_MAX), "Give coins:Number:-1"},
      {done(GMTransmitResponse).s8("Keep").u16(3).u16(4), "Go to map Map:KeepX:3Y:4"},
      {done(GMAddMonsterResponse).s8("Boar").u16(2), "Make equipment Make monster:BoarNumber:2"},
      {done(GMAddSkillResponse).s8("Ward").u8(255), "Teach skill Skill:WardNumber:255"},
      {done(GMSetAttributeResponse).s8("Life").u16(9), "Set property Property:LifeValue:9"},
      {done(GMClearBagResponse), "Empty the bag"}};
  linesOf(done(GMClearBagResponse));  // and what entering the map has said
  for (const auto& [reply, line] : cases) EXPECT_EQ(linesOf(reply), "[Wu] " + line);
  // A result other than 0, here 48, must not be told as something Wu has done.
  EXPECT_THAT(linesOf(extended(GMClearBagResponse).u8(48).s8("Wu")), testing::Not(testing::HasSubstr("[Wu]")));
}

}  // namespace
