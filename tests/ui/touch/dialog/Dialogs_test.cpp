// The small windows that ask and tell.
#include "base/DFAMgr.h"
#include "support/Screen.h"
#include "support/Stage.h"
#include "support/Texts.h"
#include "ui/touch/dialog/DialogInputViewSureMobile.h"
#include "ui/touch/dialog/DialogTipMobile.h"
#include "ui/touch/dialog/DialogViewMobile.h"
#include "ui/touch/dialog/DialogViewSureMobile.h"
#include "ui/touch/npc/NpcDialogViewMobile.h"

using namespace engine;
using namespace GGAME;

namespace {

struct TouchDialogs : Stage {
  template <class Dialog>
  Dialog* make() {
    auto dialog = Dialog::create();
    scene()->addChild(dialog);
    return dialog;
  }
  std::string press(const std::string& button) {
    EXPECT_TRUE(screen::tap(button));
    return heard();
  }
};

}  // namespace

TEST_F(TouchDialogs, MayAskTheNextQuestionWhenOneIsAnswered) {
  using Answer = std::function<void()>;
  auto* tip = make<DialogTipMobile>();
  auto* sure = make<DialogViewSureMobile>();
  auto* choice = make<DialogViewMobile>();
  auto* input = make<DialogInputViewSureMobile>();
  const struct {
    std::function<void(const std::string&, Answer)> ask;
    std::string button;
  } dialogs[] = {
      {[=](auto& text, Answer act) { tip->openDialog(text, act); }, "All right"},
      {[=](auto& text, Answer act) { sure->openDialog(text, [act](Widget*) { act(); }); }, "All right"},
      {[=](auto& text, Answer act) { choice->openDialog(text, [act](Widget*) { act(); }); }, "Yes"},
      {[=](auto& text, Answer act) { choice->openDialog(text, {}, [act](Widget*) { act(); }); }, "No"},
      {[=](auto& text, Answer act) { input->openDialog(text, [act](auto&) { act(); }); }, "All right"},
  };
  add("below", {0, 0, 1280, 720})->setLocalZOrder(-1);
  for (auto& [ask, button] : dialogs) {
    ask("first", [&] {
      notes += "1 ";
      ask("second", [&] { notes += "2 "; });
    });
    EXPECT_EQ(heardOfTap({5, 5}), "") << "nothing below hears of touches";
    EXPECT_EQ(press(button), "1 ");
    ASSERT_TRUE(screen::shows("second"));
    EXPECT_EQ(press(button), "2 ");
    EXPECT_FALSE(screen::shows("second"));
  }
}

TEST_F(TouchDialogs, ComeBackToTheirPlaceWhenTheyWereDragged) {
  Director::setHeadlessSize({1281, 721});
  auto* tip = make<DialogTipMobile>();
  const Node* frame = tip->childAt(0);
  EXPECT_EQ(frame->position(), (Vec2{640, 721 * 0.65f}));
  tip->openDialog("text");
  Input::touchBegan(0, frame->position());
  Input::touchMoved(0, frame->position() + Vec2{30, -20});
  Input::touchEnded(0, frame->position());
  Director::step(0);
  const Node* panel = frame->childByName("panel");
  EXPECT_NE(panel->position(), Vec2{});
  tip->openDialog("text");
  EXPECT_EQ(panel->position(), Vec2{});
}

TEST_F(TouchDialogs, HandOverWhatWasTypedUnlessItIsRude) {
  readSampleTexts();
  GSET::DFAMgr::getInstance()->read("badword", 7);
  auto* input = make<DialogInputViewSureMobile>();
  const auto note = [this](const std::string& entered) { notes += entered; };
  input->openDialog("How many?", note, "12");
  Input::text("345678901234");
  EXPECT_EQ(press("All right"), "1234567890");
  input->openDialog("Name?", note);
  Input::text("a badword");
  EXPECT_EQ(press("All right"), "");
}

TEST_F(TouchDialogs, AreEmptyFramesForTheServersPanels) {
  auto* frame = make<NpcDialogViewMobile>();
  const auto note = [this](Widget*) { notes += "closed "; };
  frame->getBgNodeAndOpenDialog(note)->addChild(Node::create());
  EXPECT_EQ(frame->getBgNodeAndOpenDialog(note)->childCount(), 0);
  frame->removeAllChildDialog();
  EXPECT_FALSE(frame->isVisible());
  frame->getBgNodeAndOpenDialog(note);
  frame->closeDialog();
  frame->closeDialog();
  EXPECT_EQ(heard(), "closed ");
}
