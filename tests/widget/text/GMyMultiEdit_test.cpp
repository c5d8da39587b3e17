/*
 * Tests a multi-line text field through keys, typed and composed text and the mouse. The field has
 * the focus when a test starts, so input goes to it, and the helpers end with a frame in which
 * that input takes effect. Its three lines are 14 high, so y 135 and 121 lie in the middle of the
 * first and the second.
 */
#include "widget/text/GMyMultiEdit.h"

#include "engine/base/clock.h"
#include "engine/scene/dispatcher.h"
#include "support/Screen.h"
#include "support/Stage.h"

using namespace engine;

namespace {

/// Three lines high, with its upper left corner at 100, 142.
struct MultiEdit : Stage {
  MultiEdit() {
    Director::setMouseEvents(true);
    edit->setPosition(100, 142);
    edit->listenThrough(edit);
    scene()->addChild(edit);
    edit->setFocus();
  }
  static RefPtr<CE::GMyMultiEdit> made() {
    return CE::GMyMultiEdit::create("", "", 12, 60, 42, color::black, color::blue, color::white);
  }
  static void hit(std::initializer_list<int> keys) {
    for (int key : keys) Input::keyDown(key), Input::keyUp(key), Director::step(0.05f);
  }
  static void type(const std::string& text) { Input::text(text), Director::step(0.05f); }
  static void drag(Vec2 from, Vec2 to) {
    Input::mouseDown(0, from), Input::mouseMove(to), Input::mouseUp(0, to), Director::step(0.05f);
  }

  RefPtr<CE::GMyMultiEdit> edit = made();
};

}  // namespace

TEST_F(MultiEdit, EditsAtTheCaretWithinItsLimits) {
  type("a云c");
  // Backspace takes the whole 云, and the third Enter is refused as there are three lines already.
  // Home goes to the start of the text, where Backspace finds nothing and Delete takes the a.
  hit({key::Left, key::Backspace, key::Enter, key::Enter, key::Enter, key::Home, key::Backspace, key::Delete});
  EXPECT_EQ(edit->getString(), "\n\nc");
  hit({key::End, key::Right});
  type(std::string(120, 'x'));
  // Two breaks, the c and 97 more make 100, the limit; the rest of the 120 is cut off.
  EXPECT_EQ(edit->getString(), "\n\nc" + std::string(97, 'x'));

  Input::keyDown(key::Backspace);
  for (int frame = 0; frame < 130; ++frame) Director::step(1 / 60.f);
  EXPECT_EQ(edit->getString(), "");
}

TEST_F(MultiEdit, BackspaceAtAWrapTakesTheCharacterBeforeIt) {
  const std::string letters = "abcdefghijklmnop";
  edit->setString(letters);
  // This goes from the start of the first line to that of the second, so the selection is as long
  // as the first line and the caret ends at the wrap.
  drag({100, 135}, {100, 121});
  const size_t firstLine = edit->getSelectedString().size();
  ASSERT_TRUE(firstLine > 1 && firstLine < letters.size());
  hit({key::Backspace});
  EXPECT_EQ(edit->getString(), std::string(letters).erase(firstLine - 1, 1));
}

TEST_F(MultiEdit, TypingReplacesWhatWasDraggedOver) {
  edit->setString("ab\ncd\nef");
  // Dragged backwards from the end of the second line to the end of the first: the break is
  // selected too, and is given out as CR LF.
  drag({159, 121}, {159, 135});
  EXPECT_EQ(edit->getSelectedString(), "\r\ncd");
  type("!");
  EXPECT_EQ(edit->getString(), "ab!\nef");
  Input::keyDown(key::LeftCtrl);
  hit({key::Character + 'A', key::Character + 'X'});
  EXPECT_EQ(edit->getString(), "");
}

TEST_F(MultiEdit, ShowsWhatIsComposedAndTakesItWhenItIsLeft) {
  const auto compose = [](const char* text) {
    Dispatcher::push({InputEvent::Composition, 0, {}, {}, text});
    Director::step(0.05f);
  };
  edit->setString("ab\ncd");
  hit({key::Left});
  for (const char* shown : {"h", "hao", "hao ma"}) compose(shown);
  EXPECT_TRUE(screen::shows("chao mad"));
  EXPECT_EQ(edit->getContentText(), "ab\ncd");
  // While a text is being composed these keys leave the field's own text alone.
  hit({key::Left, key::Backspace});
  compose("");
  EXPECT_TRUE(screen::shows("cd")) << "it was given up";
  edit->doSelectAll();
  compose("hao");
  EXPECT_FALSE(screen::shows("cd"));
  compose("");
  EXPECT_EQ(edit->getSelectedString(), "ab\r\ncd");
  compose("hao");
  edit->killFocus();
  EXPECT_EQ(edit->getString(), "hao");
  edit->setFocus();
  compose("ma");
  // The composed text is taken where it stood, after hao; the caret then goes to the start, where
  // ni is typed.
  drag({101, 135}, {101, 135});
  EXPECT_EQ(edit->getString(), "haoma") << "a click elsewhere in the text only moves the caret";
  type("ni");
  EXPECT_EQ(edit->getString(), "nihaoma");
}

TEST_F(MultiEdit, AClickElsewhereEndsTheTypingUnlessItWasOnItsWay) {
  Clock::hold(5000);
  edit->killFocus(), edit->setFocus();
  drag({1, 1}, {1, 1});
  EXPECT_TRUE(edit->getFocus());
  // The click in the same moment as the focus was passed over; one 300 later ends the typing.
  Clock::advance(300);
  drag({1, 1}, {1, 1});
  EXPECT_FALSE(edit->getFocus());
}

TEST_F(MultiEdit, ADestroyedOneGivesUpTheFocus) {
  // The new field is gone at the end of this statement, having taken the focus from edit.
  made()->setFocus();
  EXPECT_FALSE(edit->getFocus());
  EXPECT_EQ(CE::GEditTool::getInstance()->focusedEdit, nullptr);
  edit->setFocus();
  type("x");
  EXPECT_EQ(edit->getString(), "x");
}
