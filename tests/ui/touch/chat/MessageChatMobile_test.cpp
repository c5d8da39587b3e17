/*
 * Plays the touch chat panel together with the few chat lines of the HUD, both fed by one message
 * model. The fixture builds a small game root and taps the HUD lines, so a test begins with the
 * panel open. Messages enter through the model and what the player types goes through keys and the
 * input box, while the tests let time pass for the panel to slide.
 */
#include "ui/touch/chat/MessageChatMobile.h"

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "support/Screen.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "ui/common/root/Depth.h"
#include "ui/common/root/GameRoot.h"
#include "ui/touch/TouchLook.h"
#include "ui/touch/chat/MessageMobile.h"

using namespace GGAME;
using screen::named;

namespace {

constexpr WindowMaker makers[] = {{WindowId::Chat, makeWindow<MessageChatMobile>}};

// A root with the chat as its one window and the chat lines as its whole HUD. The lines start at x
// 700, clear of the panel's 600, so both can be tapped while the panel is open.
struct ChatRoot : GameRoot {
  ChatRoot() : GameRoot(touchLook, makers) {}
  void addOverlays() override {}
  void addHud() override {
    Node* area = add(Node::create(), Depth::Hud);
    area->setContentSize({400, 60});
    area->setPosition(700, 0);
    lines = MessageMobile::create(area).get();
  }
  MessageMobile* lines = nullptr;
};

struct ChatPanel : WorldStage {
  ChatPanel() {
    readSampleTexts();
    root = engine::create<ChatRoot>();
    scene().addChild(root, 1000);
    touch(named("chatLines"));
  }
  void touch(const screen::Target& target) {
    EXPECT_TRUE(screen::tap(target));
    // Waits for the slide to end, since the panel ignores requests while it moves.
    pass(0.4f);
  }
  void hit(int key) { keyDown(key), keyUp(key), pass(0.4f); }
  void hear(const std::string& text) { model.localAddMessage({.name = "Wu", .content = text}); }
  static std::string input() {
    std::string text;
    MessageChatMobile::running()->getInputText(text);
    return text;
  }

  engine::RefPtr<ChatRoot> root;
  GMODEL::MessageModel& model = *GMODEL::models()->getMessageModel();
};

}  // namespace

TEST_F(ChatPanel, SlidesAwayByItsTabAndIgnoresTapsMeanwhile) {
  auto& panel = *MessageChatMobile::running();
  EXPECT_EQ(panel.boundingBox(), (engine::Rect{0, 0, 600, 720}));
  EXPECT_TRUE(screen::tap(named("chat/tab")));
  pass(0.1f);
  // Comes in the middle of the slide and must not turn it round.
  panel.openDialog();
  pass(1);
  EXPECT_FALSE(panel.isVisible());
}

TEST_F(ChatPanel, TheHudKeepsOnlyWhatFitsAndSurvivesAnyLine) {
  // A huge line that ends in bytes which are not valid UTF-8 must neither stop the layout nor keep
  // later lines out.
  hear(std::string(65000, 'w') + "\xff\xe4");
  for (int i = 1; i <= 5; ++i) hear("line " + std::to_string(i));
  EXPECT_EQ(root->lines->childCount(), 3);
  EXPECT_TRUE(screen::shows(screen::Target("line 3").in("chatLines")));
  EXPECT_TRUE(screen::shows(screen::Target("line 1").in("chat")));
}

TEST_F(ChatPanel, ShowsWhatWasSaidWhileItWasHidden) {
  touch(named("chat/tab"));
  for (int i = 1; i <= 150; ++i) hear("line " + std::to_string(i));
  touch(named("chatLines"));
  EXPECT_TRUE(screen::shows(screen::Target("line 150").in("chat")));
}

TEST_F(ChatPanel, LeadsToTheNewestLinesWhenItOpensAndWhenThePlayerSaysSomething) {
  for (int i = 1; i <= 60; ++i) hear("line " + std::to_string(i));
  const auto showsNewest = [] { return screen::shows(screen::Target("line 60").in("chat")); };
  const auto scrollsBack = [&] {
    // The cast relies on the scroll view being the first child of "lines".
    auto* lines = MessageChatMobile::running()->findByName("lines")->children().front().get();
    static_cast<engine::ScrollView*>(lines)->setInnerContainerPosition({0, -900});
    EXPECT_FALSE(showsNewest());
  };
  scrollsBack();
  touch(named("chat/tab")), touch(named("chatLines"));
  EXPECT_TRUE(showsNewest());
  scrollsBack();
  // The first Enter begins a line and the second sends it empty, which must leave the scroll
  // position alone.
  hit(engine::key::Enter), hit(engine::key::Enter);
  EXPECT_FALSE(showsNewest()) << "that was nothing";
  hit(engine::key::Enter);
  engine::Input::text("Good morning");
  hit(engine::key::Enter);
  EXPECT_TRUE(showsNewest());
}

TEST_F(ChatPanel, ACommandFillsTheBoxAndARefusedLineStaysThere) {
  // Choosing a channel writes its prefix into the box, and typing goes on behind it.
  touch("Channel"), touch("Team");
  EXPECT_EQ(input(), "!!");
  touch(named("chat/input"));
  engine::Input::text("anyone?");
  forgetSent();
  hit(engine::key::Enter);
  // A refused line has to survive both ways of sending, Enter and the button, so that the player
  // can try again.
  EXPECT_EQ(input(), "!!anyone?");
  touch("Send");
  EXPECT_EQ(input(), "!!anyone?");
  EXPECT_THAT(sent(), testing::IsEmpty());

  touch("Shouts");
  EXPECT_EQ(model.getMessageState(1), 0);
  EXPECT_TRUE(screen::shows(named("switch1/img")));
  EXPECT_FALSE(screen::shows(named("switch0/img")));
}

TEST_F(ChatPanel, EnterOpensItBeginsALineAndSendsItAndEscapeClosesIt) {
  touch(named("chat/tab"));
  ASSERT_FALSE(MessageChatMobile::running()->isVisible());
  hero.level = 52;
  for (const char* line : {"Good morning", "Anybody?"}) {
    // On the first round this one key both opens the hidden panel and begins the line, as the text
    // follows at once.
    hit(engine::key::Enter);
    EXPECT_TRUE(MessageChatMobile::running()->isOpen());
    engine::Input::text(line);
    hit(engine::key::Enter);
    if (line == std::string("Anybody?")) {
      EXPECT_EQ(input(), line) << "it was too soon";
      // The second line comes too soon after the first and stays in the box. Eleven seconds later
      // one Enter returns to the box and the next sends it.
      model.update(11);
      hit(engine::key::Enter), hit(engine::key::Enter);
    }
    EXPECT_EQ(input(), "");
  }
  hit(engine::key::Escape);
  EXPECT_FALSE(MessageChatMobile::running()->isVisible());
}

TEST_F(ChatPanel, AWhisperThatIsBegunElsewhereOpensIt) {
  touch(named("chat/tab"));
  MessageChatMobile::running()->privateChat("/Wu ");
  // Typed before the slide is over, so the box must take the keyboard at once, behind the prefix.
  engine::Input::text("hush");
  pass(0.4f);
  EXPECT_TRUE(MessageChatMobile::running()->isOpen());
  EXPECT_EQ(input(), "/Wu hush");
}

TEST_F(ChatPanel, ANameOpensAMenuAboutThatPlayer) {
  hear("hello");
  const auto name = screen::find(screen::Target("Wu").in("chat"));
  ASSERT_TRUE(name);
  forgetSent();
  // The second tap comes 0.1 seconds later and 20 units to the side, where the new menu may
  // already lie; it must not choose an entry.
  for (const float slip : {0, 20}) EXPECT_TRUE(screen::tap(*name + engine::Vec2{slip, 0})), pass(0.1f);
  EXPECT_THAT(sent(), testing::IsEmpty()) << "the second of two taps";
  pass(0.4f);
  touch("Invite to guild");
  EXPECT_STREQ(lastSent(GNET::ExtRequestId::GuildInvite)->readString8(), "Wu");
  EXPECT_FALSE(screen::shows("Invite to guild"));
}
