// Who may speak to the player, and when.
#include "widget/Dialogs.h"

#include "engine/scene/director.h"
#include "engine/ui/editbox.h"
#include "support/Stage.h"
#include "support/game/SaidDialogs.h"

using namespace engine;
namespace dialogs = GGAME::dialogs;

namespace {

// Plays the part of the game's windows: isOpen tells whether a dialog is on the screen, and next
// lets one step pass and takes out what was said in it, so an empty string means silence.
struct Speaking : Stage, SaidDialogs {
  bool isSpeaking() const override { return isOpen; }
  void showQuestion(GGAME::Question question) override {
    ++questions;
    SaidDialogs::showQuestion(std::move(question));
  }
  std::string next() {
    Director::step(0.1f);
    return std::exchange(said, "");
  }

  bool isOpen = false;
  int questions = 0;
};

}  // namespace

TEST_F(Speaking, WhatOthersWantWaitsForThePlayerButNotWhatHeHasCaused) {
  const auto box = create<EditBox>(Size{100, 20});
  scene()->addChild(box);
  box->openKeyboard();
  dialogs::ask("who has typed nothing?", {});
  EXPECT_EQ(next(), "who has typed nothing?");

  // With text in the box, ask and news have to wait, whereas tell and confirm come at once, the
  // latter even with a dialog open. The address of over is the handle by which the first question
  // is withdrawn, so it is not heard later.
  Input::text("hel"), next();
  const int over = 0;
  dialogs::ask("is it over?", {}, {}, &over);
  dialogs::ask("join?", {});
  dialogs::news("removed");
  EXPECT_EQ(next(), "");
  dialogs::withdraw(&over);
  dialogs::tell("too few gems");
  EXPECT_EQ(next(), "too few gems");
  dialogs::confirm("leave?", {});
  isOpen = true;
  EXPECT_EQ(next(), "leave?");

  box->closeKeyboard();
  EXPECT_EQ(next(), "") << "he has to answer first";
  isOpen = false;
  EXPECT_EQ(next(), "join?");
  EXPECT_EQ(next(), "removed");
}

TEST_F(Speaking, ANoticeThatLeadsOnIsReadBeforeTheLastThingsThatHaveWaited) {
  bool ended = false;
  dialogs::tell("thrown out", [&] { ended = true; });
  // Far more than are kept: early ones are dropped, fewer than 100 get shown, and the newest, 999,
  // has to be among them.
  for (int i = 0; i < 1000; ++i) dialogs::confirm(std::to_string(i), {});
  EXPECT_EQ(next(), "thrown out");
  EXPECT_EQ(questions, 0);
  std::exchange(yes, nullptr)();
  EXPECT_TRUE(ended);
  std::string last;
  for (std::string heard; !(heard = next()).empty();) last = heard;
  EXPECT_EQ(last, "999");
  EXPECT_LT(questions, 100) << "he may have been away for hours";
}
