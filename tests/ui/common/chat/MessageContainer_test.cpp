/*
 * Checks a chat line from its prefix to the taps it gets, in a scene where a touchable node lies
 * under it. ChatLine is both the stage and the listener of the line, so a report from the line and
 * a tap that falls through to the node below come out as one text. A private chat goes another
 * way, through the global ClassicListener, for which Chat stands in. The last test compares
 * nothing and saves a picture.
 */
#include "ui/common/chat/MessageContainer.h"

#include <gmock/gmock.h>

#include "data/StringConfigMgr.h"
#include "scene/ClassicListener.h"
#include "support/Picture.h"
#include "support/Stage.h"
#include "widget/UITools.h"

using namespace engine;
using GGAME::Message;
using GGAME::MessageContainer;

namespace {

/// Hears to whom a private line is begun.
struct Chat : GGAME::ClassicListener {
  Chat() { setInstance(this); }
  void privateChat(Text name) override { partner = name; }
  std::string partner;
};

/// A list whose lines stand over something else that can be touched.
struct ChatLine : Stage, GGAME::GMessageListInterface {
  ChatLine() {
    const std::string texts = R"~({"msg_guild": "(Guild)", "msg_team": "(Team)", "level": " Lv"})~";
    GSET::StringConfigMgr::getInstance()->read(texts.data(), int(texts.size()));
    add("below", {0, 0, 1280, 720})->setTouchListener(nullptr);
  }
  // The desktop test turns this global off; without the reset, later tests would run by the rules
  // of the mouse.
  ~ChatLine() override { Screen::mobile = true; }
  // The touch way notes the place too, the mouse way below only the name, so the expected text
  // also tells which of the two was called.
  void showDialog(Message message, Vec2 world) override {
    notes += message.name + " at " + std::to_string(int(world.x)) + "," + std::to_string(int(world.y)) + " ";
  }
  void showDialog(Message message, MouseEvent*) override { notes += message.name + " "; }
  void dismissDialog(MouseEvent*) override { notes += "dismissed "; }
  bool captureMouseEvent(MouseEvent*) override { return true; }

  // Keeps one line in the scene at a time: tag 1 finds the line of the previous call and removes
  // it, so that no tap can reach an old one.
  RefPtr<MessageContainer> line(const Message& message, float width = 400, bool passive = false) {
    scene()->removeChildByTag(1);
    auto made = MessageContainer::create();
    made->passive = passive;
    made->setMessage(message, width);
    made->listener = this;
    scene()->addChild(made, 1, 1);
    return made;
  }
  /// Of each label: its text and place.
  std::string shown(const Node* line) {
    std::string all;
    for (auto& child : line->children()) {
      const auto* label = dynamic_cast<Label*>(child.get());
      if (label && !label->getString().empty()) {
        const Vec2 place = label->position();
        all += label->getString() + "@" + std::to_string(int(place.x)) + "," + std::to_string(int(place.y)) + " ";
      }
    }
    return all;
  }
  bool startsChat(Vec2 place) {
    Chat chat;
    heardOfTap(place);
    return !chat.partner.empty();
  }
};

using ChatPicture = PictureTest;

const std::string text = "中文";  // each character is 18 wide

}  // namespace

// Each type is tried with a speaker and without. Without one a plain or shouted line keeps its
// colon, while guild and team lines lose it too. An outgoing private line names the receiver, so
// the speaker makes no difference.
TEST_F(ChatLine, SaysWhoSpeaksToWhom) {
  const struct {
    GGAME::MessageTypeEnum type;
    std::string prefix, withoutName;
  } cases[] = {
      {GGAME::MSG_SAY, "Lan:", ":"},
      {GGAME::MSG_SYSTEM, "", ""},
      {GGAME::MSG_SHOUT, "(!)Lan:", "(!):"},
      {GGAME::MSG_PRIVATE_IN, "Lan [7 Lv]=>", " [7 Lv]=>"},
      {GGAME::MSG_PRIVATE_OUT, "/Wu ", "/Wu "},
      {GGAME::MSG_TIP, "", ""},
      {GGAME::MSG_GUILD, "(Guild)Lan:", "(Guild)"},
      {GGAME::MSG_BROADCAST, "", ""},
      {GGAME::MSG_TEAM, "(Team)Lan:", "(Team)"},
      {GGAME::MSG_SOUND, "Lan:", ":"},
      {GGAME::MSG_CUSTOM_COLOR, "", ""},
  };
  for (auto& [type, prefix, withoutName] : cases) {
    EXPECT_EQ(MessageContainer::getFullPrefix({type, "Lan", "Wu", "", 7}), prefix);
    EXPECT_EQ(MessageContainer::getFullPrefix({type, "", "Wu", "", 7}), withoutName);
  }
}

TEST_F(ChatLine, IsAsLargeAsItsText) {
  // Two characters of 18 fill the 36 exactly and stay on one row of 20; a third starts a second
  // row. A spoken line without content has no size, in spite of its name.
  EXPECT_EQ(line({GGAME::MSG_TIP, "", "", text}, 36)->getContentSize(), (Size{36, 20}));
  EXPECT_EQ(line({GGAME::MSG_TIP, "", "", text + "字"}, 36)->getContentSize(), (Size{36, 40}));
  EXPECT_EQ(line({GGAME::MSG_SAY, "Lan", "", ""})->getContentSize(), (Size{}));

  const auto speech = line({GGAME::MSG_SAY, "青云", "", "一二三四五六七"}, 80);
  // The name takes 36 of the 80, so only the colon and two characters follow it on the first row.
  // Four more, 72 wide, fill the second, and the seventh is left for the third. Each y is the top
  // of a row.
  EXPECT_EQ(shown(speech), "青云@0,60 :一二@36,60 三四五六@0,40 七@0,20 ");
  EXPECT_EQ(speech->childAt(0)->boundingBox(), (Rect{0, 20, 80, 40}));
  EXPECT_EQ(speech->childAt(1)->boundingBox(), (Rect{0, 0, 18, 20}));

  EXPECT_EQ(line({GGAME::MSG_SAY, "青云青云青云", "", text}, 80)->getContentSize().height, 40);
  EXPECT_EQ(line({GGAME::MSG_TIP, "", "", "a\nb"})->getContentSize().height, 20);
}

TEST_F(ChatLine, HoldsItsTextAtEveryScale) {
  for (const float scale : {0.75f, 1.f, 1.4f}) {
    UITools::setQuorinScale(scale);
    const std::string words = "Selling jade rings. 玉戒指还剩三个，快来看看吧！";
    for (auto& message : {Message{GGAME::MSG_SAY, "青云", "", words + words},
                          Message{GGAME::MSG_COLORFUL, "", "", R"([{"content":")" + words + words + "\"}]"}}) {
      const auto made = line(message, 300);
      for (auto& part : made->children()) {
        const Rect box = part->boundingBox();
        EXPECT_LE(box.x + box.width, 300.01f) << scale;
      }
    }
  }
  UITools::setQuorinScale(1);
}

TEST_F(ChatLine, OpensAMenuAtTheNameAndAPrivateChatElsewhere) {
  line({GGAME::MSG_SHOUT, "青云", "", text});
  const float name = 30;  // behind "(!)"
  // The line is 20 high. A tap on "(!)" begins a private chat, one on the name opens the menu, and
  // one at height 25 misses the line and reaches the node below.
  EXPECT_TRUE(startsChat({5, 10}));
  EXPECT_THAT(heardOfTap({name + 5, 10}), testing::StartsWith("青云 at "));
  EXPECT_EQ(heardOfTap({5, 25}), "below! ");

  const auto answer = line({GGAME::MSG_PRIVATE_IN, "青云", "", ""});
  // The menu opens at the right end of the name, two characters of 18, and at half the row's
  // height, not where the tap fell.
  EXPECT_EQ(heardOfTap({5, 10}), "青云 at 36,10 ");
  answer->passive = true;
  line({GGAME::MSG_SAY, "青云", "", text}, 400, true);
  EXPECT_EQ(heardOfTap({5, 10}), "below! ");
  EXPECT_EQ(heardOfTap({60, 10}), "below! ");
}

TEST_F(ChatLine, NamesThePartnerToTheClassicChat) {
  Chat chat;
  line({GGAME::MSG_SHOUT, "青云", "", text});
  heardOfTap({5, 10});
  EXPECT_EQ(chat.partner, "青云");
}

TEST_F(ChatLine, ObeysTheMouseOnTheDesktop) {
  Screen::mobile = false;
  Director::setMouseEvents(true);
  scene()->removeAllChildren();
  line({GGAME::MSG_SAY, "青云", "", text});  // characters are 12 wide here
  const auto click = [this](int button, float x) {
    Chat chat;
    Input::mouseDown(button, {x, 5}), Input::mouseUp(button, {x, 5});
    std::string all = heard();
    return all + (chat.partner.empty() ? "" : "chat");
  };
  // The name ends at 24, so 5 is on it, 40 is on the text and 300 is beyond both. Button 1 opens
  // the menu on the name, button 0 begins a chat on the text, and the clicks that open no menu
  // dismiss it.
  EXPECT_EQ(click(1, 5), "青云 ");
  EXPECT_EQ(click(1, 40), "dismissed ");
  EXPECT_EQ(click(0, 300), "dismissed ");
  EXPECT_EQ(click(0, 40), "dismissed chat");
  Clock::hold(Clock::now() + 1);  // nobody presses twice in a millisecond
  // The release on the name isn't enough to open the menu, since the press counts too.
  Input::mouseDown(1, {300, 5}), Input::mouseUp(1, {5, 5});
  EXPECT_EQ(heard(), "dismissed ") << "the press was elsewhere";
}

TEST_F(ChatLine, MayHaveManyColors) {
  const std::string texts = R"([{"r": 255, "bb": 0, "content": "a中"}, {"r": 0}, {"g": 9, "content": "文字文"}])";
  const auto runs = line({GGAME::MSG_COLORFUL, "", "", texts}, 70);
  EXPECT_EQ(runs->getContentSize(), (Size{70, 40}));
  EXPECT_EQ(shown(runs), "a中@0,39 文字@28,39 文@0,19 ");
  const auto* second = dynamic_cast<Label*>(runs->childAt(4));
  ASSERT_TRUE(second);
  // The middle entry has no text but still sets red to 0; the last one adds green 9 to that.
  EXPECT_EQ(second->textColor(), (Color4B{0, 9, 0})) << "what it doesn't say is as before";
  EXPECT_EQ(heardOfTap({5, 5}), "below! ");
}

TEST_F(ChatLine, SurvivesWhateverArrives) {
  std::string broken;
  // 7 and 256 share no factor, so each byte value comes up, zero included.
  for (int i = 0; i < 65536; ++i) broken += char(i * 7);
  const std::string many = "[{\"content\":\"" + std::string(65536, 'w') + "\"}]";
  const std::string contents[] = {broken,
                                  std::string(65536, 'w'),
                                  "\xe4\xb8",
                                  many,
                                  "[",
                                  "{}",
                                  "[1, null, [], {}]",
                                  R"([{"content": 5}, {"content": "", "r": "red", "g": 1e99, "b": -1}])"};
  for (auto& content : contents) {
    // The content also serves as name and receiver, so the prefix has to cope with it as well.
    // Whatever arrives, the line keeps at least one row of 20.
    for (const int type : {int(GGAME::MSG_PRIVATE_OUT), int(GGAME::MSG_COLORFUL), 300, -1}) {
      const Message message{GGAME::MessageTypeEnum(type), content, content, content, 65535};
      EXPECT_GE(line(message)->getContentSize().height, 20);
    }
  }
  EXPECT_EQ(line({GGAME::MSG_TIP, "", "", text}, 0)->getContentSize().height, 60);
}

/// As build/pictures/chat lines.png to look at.
TEST_F(ChatPicture, HasLinesOfEveryType) {
  const std::string texts = R"~({"msg_guild": "(Guild)", "msg_team": "(Team)", "level": " Lv"})~";
  GSET::StringConfigMgr::getInstance()->read(texts.data(), int(texts.size()));
  auto list = Layout::create();
  list->setPosition(60, 700);
  list->setColor({240, 228, 202});
  list->setOpacity(235);
  list->setCascadeColor(true);
  list->setCascadeOpacity(true);
  float top = 0;
  const auto say = [&](GGAME::Message message) {
    auto line = GGAME::MessageContainer::create();
    line->setMessage(message, 400);
    line->setAnchorPoint({0, 1});
    line->setPosition(0, top);
    top -= line->getContentSize().height + 2;
    list->addChild(line);
    return line.get();
  };
  for (int type = 0; type < GGAME::MSG_COLORFUL; ++type) {
    say({GGAME::MessageTypeEnum(type), "青云", "沈青", "North gate is open 北门开了", 38, color::orange, color::white});
  }
  const std::string much =
      "Selling jade rings, three left, come to the stall beside the well. 玉戒指还剩三个，快来井边的摊位看看吧！";
  auto* held = say({GGAME::MSG_SAY, "Old Wu", "", much + much});
  say({GGAME::MSG_BROADCAST, "", "", much});
  say({GGAME::MSG_COLORFUL, "", "",
       R"([{"r": 255, "g": 255, "b": 255, "br": 194, "bg": 69, "bb": 47, "content": "青云"},
      {"r": 29, "g": 22, "b": 19, "br": 240, "bg": 215, "bb": 160, "content": " has forged the "},
      {"r": 255, "g": 255, "b": 255, "br": 36, "bg": 87, "bb": 78, "content": "Moon Sabre 月刀 of the north wall"},
      {"r": 29, "g": 22, "b": 19, "br": 240, "bg": 215, "bb": 160, "content": " and everybody in the pass has heard of it"}])"});
  auto ground = ColorLayer::create({43, 38, 35});
  ground->addChild(list);
  show(ground);
  // The touch isn't ended before the capture, so the picture shows this line as it looks while it
  // is held.
  Input::touchBegan(1, held->toWorld({5, 95}));
  Director::step(0), Director::step(1);
  picture_ = Director::capture();
  save("chat lines");
}
