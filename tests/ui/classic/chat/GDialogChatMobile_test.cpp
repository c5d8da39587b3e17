/*
 * Plays messages into the message model and taps through the touch chat, then looks for the texts
 * in two places: the panel and the few lines on the main screen. The fixture opens the panel by a
 * tap on those lines, so a test starts with it open. What the player writes is judged by the
 * request that goes out, or by its absence.
 */
#include "ui/classic/chat/GDialogChatMobile.h"

#include "model/chat/SystemLine.h"
#include "support/game/ClassicStage.h"

using namespace GGAME;
using screen::named, screen::Target;
namespace Sent = GNET::ExtRequestId;

namespace {

struct ClassicChat : ClassicTouch {
  ClassicChat() { taps(named("chatLines")); }

  void hear(MessageTypeEnum type, const std::string& text) {
    GMODEL::models()->getMessageModel()->localAddMessage({.type = type, .name = "Wu", .content = text});
  }
  // Forgets earlier requests only just before Send, so that sent() holds what the sending itself
  // caused.
  void writes(const std::string& text) {
    taps(named("chat/input"));
    engine::Input::text(text), frame();
    forgetSent();
    taps("Send");
  }
  // The same text may stand in both lists, so the search is limited to one of them.
  static bool inPanel(const std::string& text) { return screen::shows(Target(text).in("chat")); }
  static bool inHud(const std::string& text) { return screen::shows(Target(text).in("chatLines")); }
};

}  // namespace

TEST_F(ClassicChat, AFilterKeepsItsChannelFromBothLists) {
  const std::pair<const char*, MessageTypeEnum> filters[] = {
      {"Nearby", MSG_SAY}, {"Shouts", MSG_SHOUT}, {"Whispers", MSG_PRIVATE_IN}, {"Guild", MSG_GUILD}};
  for (const auto& [caption, type] : filters) {
    // The type's number makes the text unique; otherwise a line from an earlier round could
    // satisfy the check.
    const std::string passes = "yes" + std::to_string(type);
    hear(type, passes);
    EXPECT_TRUE(inPanel(passes) && inHud(passes)) << caption;
    taps(Target(caption).in("chat"));
    hear(type, "dropped");
    EXPECT_FALSE(inPanel("dropped") || inHud("dropped")) << caption;
  }
  EXPECT_TRUE(inHud("[Hide: guild talk]"));
  // A second tap on the same filter lets the channel through again.
  taps(Target("Nearby").in("chat"));
  hear(MSG_SAY, "again");
  EXPECT_TRUE(inHud("[Show: nearby talk]") && inHud("again"));
}

TEST_F(ClassicChat, TeamTalkWithoutATeamIsRefusedInThePanelAloneAndStaysInTheBox) {
  taps("Channel"), taps(Target("Team").in("chat"));
  writes("anyone?");
  EXPECT_THAT(sent(), testing::IsEmpty());
  EXPECT_TRUE(inPanel("You have no team."));
  EXPECT_FALSE(inHud("You have no team."));
  const auto* box = dynamic_cast<const engine::EditBox*>(root().touch()->getDialogChatMobile()->findByName("input"));
  // Choosing the team channel has put "!!" before the text, and a refused line keeps both, ready
  // to be sent again.
  EXPECT_EQ(box->getString(), "!!anyone?");
}

TEST_F(ClassicChat, TheMenuOfASpeakerBeginsAWhisper) {
  hear(MSG_SAY, "hello");
  taps(Target("Wu").in("chat")), taps("Whisper");
  writes("hush");
  EXPECT_STREQ(lastSent(Sent::SendPrivate)->readString8(), "Wu");
  EXPECT_TRUE(inPanel("hush") && inHud("hush"));
}

TEST_F(ClassicChat, AWhisperThatIsBegunElsewhereOpensIt) {
  taps(named("chat/tab"));
  ClassicListener::getInstance()->privateChat("Wu");
  // The text is typed without a tap on the input and before any frame has passed, so the box must
  // take the keys as soon as the whisper begins.
  engine::Input::text("hush"), pass(0.4f);
  hits(engine::key::Enter);
  EXPECT_STREQ(lastSent(Sent::SendPrivate)->readString8(), "Wu");
  EXPECT_TRUE(inPanel("hush"));
}

TEST_F(ClassicChat, ItClosesByItsTabOrATapBesideItAndKeepsWhatIsSaidMeanwhile) {
  const GDialogChatMobile& panel = *root().touch()->getDialogChatMobile();
  taps(named("chat/tab"));
  EXPECT_FALSE(panel.isVisible());
  // A closed panel still has to collect messages, as the next opening shows.
  hear(MSG_SAY, "meanwhile");
  taps(named("chatLines"));
  EXPECT_TRUE(panel.isOpen() && inPanel("meanwhile"));
  taps(engine::Vec2{800, 450});
  EXPECT_FALSE(panel.isVisible());
}
