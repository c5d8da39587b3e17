// The small windows that ask and tell.
#include "base/DFAMgr.h"
#include "engine/base/clock.h"
#include "support/Screen.h"
#include "support/Stage.h"
#include "support/Texts.h"
#include "ui/common/Leaf.h"
#include "ui/common/dialog/InputDialog.h"
#include "ui/common/dialog/QuestionDialog.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/touch/dialog/DialogTipMobile.h"

using namespace engine;
using namespace GGAME;

namespace {

// Binds a dialog that is written for several looks to the touch look.
template <class Dialog>
using ByTouch = Leaf<Dialog, touchLook>;

struct TouchDialogs : Stage {
  // The clock stands still and moves just by what a test adds, which makes the gap between two
  // taps exact. It must be released at the end, or later tests would inherit a frozen clock.
  TouchDialogs() { Clock::hold(Clock::now()); }
  ~TouchDialogs() override { Clock::release(); }

  // The scene keeps the dialog alive, so the plain pointer holds for as long as the dialog stays
  // in it.
  template <class Dialog>
  Dialog* make() {
    auto dialog = Dialog::create();
    scene()->addChild(dialog);
    return dialog;
  }
  // Lets time pass before the tap, by default enough for it to count as a new one, and returns
  // what was noted since the last look.
  std::string press(const std::string& button, int afterMilliseconds = 1000) {
    Clock::advance(afterMilliseconds);
    EXPECT_TRUE(screen::tap(button));
    return heard();
  }
};

}  // namespace

TEST_F(TouchDialogs, MayAskTheNextQuestionWhichADoubleTapDoesNotAnswer) {
  using Answer = std::function<void()>;
  auto* tip = make<DialogTipMobile>();
  auto* sure = make<ByTouch<MessageDialog>>();
  auto* choice = make<ByTouch<QuestionDialog>>();
  auto* input = make<ByTouch<InputDialog>>();
  // Brings five ways to answer under one signature. The question dialog stands here twice, once
  // for each button, and the row for "No" leaves the action for "Yes" empty.
  const struct {
    std::function<void(const std::string&, Answer)> ask;
    std::string button;
  } dialogs[] = {
      {[=](auto& text, Answer act) { tip->openDialog(text, act); }, "All right"},
      {[=](auto& text, Answer act) { sure->openDialog(text, [act] { act(); }); }, "All right"},
      {[=](auto& text, Answer act) { choice->openDialog(text, [act] { act(); }); }, "Yes"},
      {[=](auto& text, Answer act) { choice->openDialog(text, {}, [act] { act(); }); }, "No"},
      {[=](auto& text, Answer act) { input->openDialog(text, [act](auto&) { act(); }); }, "All right"},
  };
  // Lies behind the dialogs over the full screen, to notice any touch that they let through.
  add("below", {0, 0, 1280, 720})->setLocalZOrder(-1);
  for (auto& [ask, button] : dialogs) {
    ask("first", [&] {
      notes += "1 ";
      // Asked from inside the first answer, so the dialog must not close itself after calling
      // back, or it would take the second question with it.
      ask("second", [&] { notes += "2 "; });
    });
    EXPECT_EQ(heardOfTap({5, 5}), "") << "nothing below hears of touches";
    EXPECT_EQ(press(button), "1 ");
    // A tap 150 milliseconds after the last one is the tail of a double tap and must leave the
    // second question open.
    EXPECT_EQ(press(button, 150), "");
    ASSERT_TRUE(screen::shows("second"));
    EXPECT_EQ(press(button), "2 ");
    EXPECT_FALSE(screen::shows("second"));
  }
}

TEST_F(TouchDialogs, ComeBackToTheirPlaceWhenTheyWereDragged) {
  Director::setHeadlessSize({1281, 721});
  auto* tip = make<DialogTipMobile>();
  const Node* frame = tip->childAt(0);
  // With an odd width the middle is cut to a whole number, 640 instead of 640.5, while the height
  // keeps its fraction, 468.65.
  EXPECT_EQ(frame->position(), (Vec2{640, 721 * 0.65f}));
  tip->openDialog("text");
  Input::touchBegan(0, frame->position());
  Input::touchMoved(0, frame->position() + Vec2{30, -20});
  Input::touchEnded(0, frame->position());
  Director::step(0);
  // Dragging moves the panel inside the frame, so opening again has to reset just this offset.
  const Node* panel = frame->childByName("panel");
  EXPECT_NE(panel->position(), Vec2{});
  tip->openDialog("text");
  EXPECT_EQ(panel->position(), Vec2{});
}

TEST_F(TouchDialogs, StayWithinReachHoweverFarTheyAreDragged) {
  auto* choice = make<ByTouch<QuestionDialog>>();
  choice->childAt(0)->setScale(1.5f);
  const Node* panel = choice->findByName("panel");
  // Goes through world coordinates because the frame is scaled by 1.5.
  const auto middle = [&] { return panel->toWorld({210, 115}); };
  const auto drag = [](Vec2 from, Vec2 to) {
    Input::touchBegan(0, from);
    Input::touchMoved(0, to);
    Input::touchEnded(0, to);
    Director::step(0);
  };
  // However far the finger goes, the panel's middle stops at the screen's corner. A part stays
  // visible, and the grip ten units inside the corner can pull it back.
  const struct {
    Vec2 finger, stop, grip;
  } corners[] = {{{-3000, -3000}, {0, 0}, {10, 10}}, {{3000, 3000}, {1280, 720}, {1270, 710}}};
  for (auto& [finger, stop, grip] : corners) {
    choice->openDialog("text", [this] { notes += "yes "; });
    drag(middle(), finger);
    EXPECT_LT(middle().distance(stop), 0.1f);
    drag(grip, {640, 360});
    EXPECT_EQ(press("Yes"), "yes ");
  }
}

TEST_F(TouchDialogs, HandOverWhatWasTypedUnlessItIsRude) {
  readSampleTexts();
  GSET::DFAMgr::getInstance()->read("badword", 7);
  auto* input = make<ByTouch<InputDialog>>();
  const auto note = [this](const std::string& entered) { notes += entered; };
  input->openDialog("How many?", note, "12");
  // Typing replaces the suggested "12", and of the twelve digits the first ten are kept.
  Input::text("345678901234");
  EXPECT_EQ(press("All right"), "3456789012");
  input->openDialog("Name?", note);
  Input::text("a badword");
  EXPECT_EQ(press("All right"), "");
}

TEST_F(TouchDialogs, AreEmptyFramesForTheServersPanels) {
  auto* frame = make<ByTouch<NpcFrame>>();
  const auto note = [this] { notes += "closed "; };
  frame->getBgNodeAndOpenDialog(note)->addChild(Node::create());
  // Opening again hands out an emptied panel and does not report the earlier opening as closed.
  EXPECT_EQ(frame->getBgNodeAndOpenDialog(note)->childCount(), 0);
  frame->removeAllChildDialog();
  EXPECT_FALSE(frame->isVisible());
  frame->getBgNodeAndOpenDialog(note);
  Input::keyDown(key::Escape);
  Director::step(0);
  // Escape has closed it already, so this second close must not report again; hiding by
  // removeAllChildDialog reported nothing either.
  frame->closeDialog();
  EXPECT_EQ(heard(), "closed ");
}
