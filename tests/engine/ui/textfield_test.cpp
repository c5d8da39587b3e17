/*
 * Drives text fields with simulated keys and typed text, under delegates that can veto an
 * insertion or the loss of the keyboard. Input goes to the one attached taker, so opening an edit
 * box first asks the field to let go. Later tests destroy the field during that question and while
 * it is attached.
 */
#include "engine/ui/textfield.h"

#include "engine/ui/editbox.h"
#include "support/Stage.h"

using namespace engine;

using TextFields = Stage;

TEST_F(TextFields, TakeTextAndBackspaceWhileTheirDelegateLetsThem) {
  struct Picky : TextFieldDelegate {
    bool onTextFieldInsertText(TextField*, const char* text, size_t bytes) override {
      // True refuses the text: of 中, x and 文 only x is kept out, so one Backspace turns 中文 into 中,
      // taking a whole character and not a byte.
      return std::string(text, bytes) == "x";
    }
    // True keeps the keyboard with the field.
    bool onTextFieldDetachWithIME(TextField*) override { return stays; }
    bool stays = false;
  } delegate;
  auto field = TextField::create();
  field->initWithPlaceHolder("name", "", 14);
  field->setTextFieldDelegate(&delegate);
  scene()->addChild(field);
  scene()->listen(KeyHandlers{.pressed = [&](int key, Event*) { notes += std::to_string(key) + " "; }});
  const Size empty = field->getContentSize();
  EXPECT_GT(empty.width, 0) << "the place-holder shows";

  ASSERT_TRUE(field->attachWithIME());
  Input::text("中");
  Input::text("x");
  Input::text("文");
  Input::keyDown(key::Backspace);
  Input::keyDown(key::Enter);
  EXPECT_EQ(heard(), "101 164 ") << "keys that type nothing reach the listeners too";
  EXPECT_EQ(field->getString(), "中");
  Input::keyUp(key::Backspace);
  Input::keyDown(key::Backspace);
  heard();
  EXPECT_EQ(field->getString(), "");
  EXPECT_EQ(field->getContentSize(), empty);

  auto box = create<EditBox>(Size{100, 20});
  scene()->addChild(box);
  delegate.stays = true;
  box->openKeyboard();
  EXPECT_FALSE(box->isKeyboardOpen()) << "the old taker is asked";
  delegate.stays = false;
  box->openKeyboard();
  EXPECT_TRUE(box->isKeyboardOpen());
}

TEST_F(TextFields, MayVanishWhenTheyAreAskedToLetGo) {
  struct Vanishing : TextFieldDelegate {
    // The scene holds the last reference, so this removal can destroy the field inside its own
    // detachWithIME(); false then lets the keyboard go.
    bool onTextFieldDetachWithIME(TextField* field) override { return field->removeFromParent(), false; }
  } delegate;
  scene()->addChild(TextField::create());
  auto* const field = dynamic_cast<TextField*>(scene()->childAt(0));
  field->setTextFieldDelegate(&delegate);
  field->attachWithIME();
  field->detachWithIME();
  EXPECT_EQ(scene()->childCount(), 0);
  EXPECT_EQ(TextInput::attached(), nullptr);
}

TEST_F(TextFields, AreDetachedWhenTheyAreGone) {
  auto field = TextField::create();
  field->attachWithIME();
  field = nullptr;
  EXPECT_EQ(TextInput::attached(), nullptr);
  Input::text("a");
  heard();
}
