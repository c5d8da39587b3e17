/*
 * Tests the confirm, input and tip dialogs by tapping and typing at them on a Stage. The fixture
 * is itself the UIRoot: a dialog's show() ends in appendDialog(), which puts it into the scene
 * under one tag, and shown() finds it there. Callbacks write into notes, and the heardOf helpers
 * let the waiting input take effect and return what was noted since the last call. The clock is
 * held, so the time between taps is what heardOfButton() adds.
 */
#include "engine/base/clock.h"
#include "engine/scene/dispatcher.h"
#include "support/Stage.h"
#include "support/TempPictures.h"
#include "widget/Screen.h"
#include "widget/UIRoot.h"
#include "widget/dialog/CommonDialog.h"
#include "widget/dialog/CommonInputDialog.h"
#include "widget/dialog/PopTip.h"

using namespace engine;
using GGAME::CommonDialog;
using GGAME::CommonInputDialog;

namespace {
/// A classic interface that shows one dialog at a time.
struct Dialogs : Stage, GGAME::UIRoot {
  Dialogs() {
    pictures.add("ui/game_main/dialog/common_dialog_bg.png", 470, 200);
    for (auto* name : {"confirm", "cancel"}) {
      pictures.add(std::string("ui/game_main/widget/btn_") + name + "_normal.png", 60, 24);
    }
    add("below", {0, 0, 1280, 720});
    UIRoot::setInstance(this);
    Clock::hold(Clock::now());
  }
  ~Dialogs() override {
    Screen::mobile = true;
    Clock::release();
  }
  void appendDialog(Node* dialog) override {
    // The dialog before goes first, so that one at most carries the tag and shown() finds the
    // newest.
    scene()->removeChildByTag(7000);
    scene()->addChild(dialog, 10, 7000);
  }
  void appendInputDialog(Node* dialog) override { appendDialog(dialog); }

  Node* shown() { return scene()->childByTag(7000); }
  // The index counts the dialog's Button children, hidden ones too: in these dialogs 0 confirms
  // and 1 cancels. A dialog has to be shown. The default pause of 400 is long enough for a new tap
  // to count, while 100 after the last one is not.
  std::string heardOfButton(int index, int pause = 400) {
    Clock::advance(pause);
    std::vector<Button*> buttons;
    for (auto& child : shown()->children()) {
      if (auto* button = dynamic_cast<Button*>(child.get())) buttons.push_back(button);
    }
    return heardOfTap(buttons[size_t(index)]->toWorld({5, 5}));
  }
  void ask(const std::string& question) {
    auto dialog = CommonDialog::create();
    dialog->confirmCallback = [this, question] {
      notes += question + " yes ";
      // The next dialog is put up from within the callback of the one being answered, so closing
      // the first must not take the second along.
      if (question == "first") ask("second");
    };
    dialog->cancelCallback = [this] { notes += "no "; };
    dialog->setTips(question);
    dialog->show();
  }
  std::string heardOfKey(int key) {
    Input::keyDown(key), Input::keyUp(key);
    return heard();
  }
  TempPictures pictures;
};
}  // namespace

TEST_F(Dialogs, MayAskTheNextQuestionWhenOneIsAnswered) {
  ask("first");
  EXPECT_EQ(heardOfTap({5, 5}), "") << "nothing below hears of touches";
  EXPECT_EQ(heardOfButton(0), "first yes ");
  ASSERT_TRUE(shown());
  EXPECT_EQ(heardOfButton(0, 100), "") << "a double tap answers one question";
  EXPECT_EQ(heardOfButton(0), "second yes ");
  EXPECT_EQ(shown(), nullptr);
  ask("third");
  EXPECT_EQ(heardOfButton(1), "no ");
  EXPECT_EQ(shown(), nullptr);
}

TEST_F(Dialogs, WithOneButtonHaveItInTheCorner) {
  auto dialog = CommonDialog::create();
  const auto buttons = [&] {
    std::vector<float> places;
    for (auto& child : dialog->children()) {
      if (dynamic_cast<Button*>(child.get()) && child->isVisible()) places.push_back(child->position().x);
    }
    return places;
  };
  // The places are 70 apart: a button's 60 and 10 between.
  EXPECT_EQ(buttons(), (std::vector<float>{328, 398}));
  dialog->setTipType(GGAME::TIP_CONFIRM);
  EXPECT_EQ(buttons(), (std::vector<float>{398}));
  dialog->setTipType(GGAME::TIP_CONFIRM_CANCEL_2);
  EXPECT_EQ(buttons(), (std::vector<float>{328, 398}));
}

TEST_F(Dialogs, TakeEnterAndSwallowOtherKeysAlsoOnTouchDevicesWithAKeyboard) {
  scene()->listen(KeyHandlers{.pressed = [this](int, Event*) { notes += "key "; }});
  for (const bool mobile : {false, true}) {
    Screen::mobile = mobile;
    ask("sure?");
    EXPECT_EQ(heardOfKey(key::Escape), "");
    EXPECT_EQ(heardOfKey(key::KpEnter), "sure? yes ");
    // With the dialog gone the same key reaches the scene, so the silence before was the dialog's
    // doing.
    EXPECT_EQ(heardOfKey(key::Escape), "key ");
  }
}

TEST_F(Dialogs, AskForAText) {
  struct Delegate : GGAME::CommonInputDialogDelegate {
    void onInputCallback(const std::string& text) override { heard += text; }
    std::string heard;
  } delegate;
  const auto answer = [&](const std::string& text) {
    auto dialog = CommonInputDialog::create();
    dialog->setInputType(CE::GMyInputBox::ModeNumeric);
    dialog->setMaxLength(3);
    dialog->inputDelegate = &delegate;
    dialog->inputCallback = [this](Str typed) { notes += typed + " "; };
    dialog->show();
    heard();
    Input::text(text);
    heard();
    return heardOfButton(0);
  };
  EXPECT_EQ(answer("0"), "0 ");
  // The x is dropped before the limit of 3 applies; cutting first would leave 12.
  EXPECT_EQ(answer("12x345"), "123 ");
  EXPECT_EQ(delegate.heard, "0123");
  // The callback would have left at least a space, so it is not called for an empty text, yet the
  // dialog closes.
  EXPECT_EQ(answer(""), "");
  EXPECT_EQ(shown(), nullptr);
}

TEST_F(Dialogs, ReplaceAProposedTextByWhatIsTypedAndCanBeLeft) {
  for (const auto [button, heardThen] : {std::pair{1, ""}, {0, "34 "}}) {
    CommonInputDialog::create({"How many?", [this](Str typed) { notes += typed + " "; }, "5"})->show();
    heard();
    EXPECT_EQ(heardOfTap({5, 5}), "");  // beside it
    // The 3 is typed and the 4 is still being composed when the button is tapped: confirming takes
    // both, and the proposed 5 is gone.
    Input::text("3");
    Dispatcher::push({InputEvent::Composition, 0, {}, {}, "4"});
    heard();
    EXPECT_EQ(heardOfButton(button), heardThen);
    EXPECT_EQ(shown(), nullptr);
  }
}

TEST_F(Dialogs, AreNotShownWithoutAClassicInterface) {
  UIRoot::setInstance(nullptr);
  ask("nobody");
  EXPECT_EQ(shown(), nullptr);
}

TEST(PopTip, IsAsLargeAsItsText) {
  auto tip = GGAME::PopTip::create();
  tip->setTips("中文");
  EXPECT_EQ(tip->getContentSize(), (Size{32, 20}));
}
