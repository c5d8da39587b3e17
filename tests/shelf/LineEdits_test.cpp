// The editors of one line that draw themselves.
#include "shelf/CEditBox.h"
#include "shelf/CursorTextField.h"
#include "shelf/GEdit.h"
#include "shelf/GMyEdit.h"
#include "shelf/InputBox.h"
#include "support/LogLines.h"
#include "support/Stage.h"
#include "widget/Screen.h"

using namespace engine;
using GCORE::InputBox;

namespace {

// Each key gets a frame of its own, so its effect is there before the next one is pressed.
void hit(std::initializer_list<int> keys) {
  for (int key : keys) Input::keyDown(key), Input::keyUp(key), Director::step(0.05f);
}
void type(const std::string& text) { Input::text(text), Director::step(0.05f); }
// With equal ends this is a click.
void drag(Vec2 from, Vec2 to) {
  Input::mouseDown(0, from), Input::mouseMove(to), Input::mouseUp(0, to), Director::step(0.05f);
}

// Both are 60 x 20, with their lower left corner at the place.
InputBox* addBox(Node* parent, Vec2 place = {100, 100}) {
  const auto box = InputBox::createBySystem("Name", "", 16);
  box->boxWidth = 60, box->boxHeight = 20;
  box->setAnchorPoint({0, 0});
  box->setPosition(place);
  box->attachToParent(parent);
  return box;
}
CE::GMyEdit* addEdit(Node* parent, bool password = false, Vec2 place = {100, 100}) {
  const auto made = CE::GMyEdit::create("", "", 16, 60, 20, {59, 52, 48}, color::blue, color::white, password);
  CE::GMyEdit* edit = made;
  // An edit is placed by its upper left corner, so its height is added to the place.
  edit->setPosition(place + Vec2{0, 20});
  edit->listenThrough(edit);
  parent->addChild(made);
  return edit;
}

// Collects what the edits and boxes report in one string of notes. The mobile flag is static and
// outlives the test, so the destructor sets it back.
struct LineEdits : Stage, CE::GMyEditDelegate {
  LineEdits() {
    Screen::mobile = false;
    Director::setMouseEvents(true);
  }
  ~LineEdits() override { Screen::mobile = true; }
  // An inserted piece is noted with its length, a changed text with "=" before it, so both kinds
  // can be told apart in one string.
  void onInsertText(CE::GMyEdit*, Str piece, int length) override { notes += piece + std::to_string(length) + " "; }
  void onTextChange(CE::GMyEdit*, Str text) override { notes += "=" + text + " "; }
};
using LineEditPictures = PictureTest;

}  // namespace

TEST_F(LineEdits, ABoxTakesWholePiecesOfTheKindThatItAsksFor) {
  InputBox* box = addBox(scene());
  // Room for three characters, not bytes: "云关a" fits although it has seven bytes, while "abcd" is
  // refused as a whole and not cut to "abc".
  box->maxLength = 3;
  const struct {
    int type;
    // Type 1 refuses a digit, type 2 takes letters with digits but no Chinese, and type 3 refuses
    // a letter alone.
    const char *typed, *taken;
  } cases[] = {{0, "云关a", "云关a"}, {0, "abcd", ""}, {1, "a1", ""}, {1, "ab", "ab"}, {2, "a云", ""},
               {2, "a1", "a1"},       {3, "a1", "a1"}, {3, "a", ""},  {4, "云", "云"}};
  for (const auto& [kind, typed, taken] : cases) {
    box->inputType = kind;
    // Clears what the case before left and attaches the input, so that the typed text reaches this
    // box.
    box->setStringWithAttachIME("");
    type(typed);
    EXPECT_EQ(box->getString(), taken) << kind << typed;
  }
}

TEST_F(LineEdits, ABoxKeepsItsCaretInViewAndItsSecretMasked) {
  InputBox* box = addBox(scene());
  box->maxLength = 20;
  EXPECT_EQ(box->getShownText(), "Name");
  box->setStringWithAttachIME("abcdefghijklmno");
  type("p");
  // The caret stands behind the sixteenth character, so the box shows the end of the text and
  // drops its beginning from view.
  EXPECT_TRUE(box->getShownText().ends_with("nop") && box->getShownText().size() < 10) << box->getShownText();
  // Backspace at the start removes nothing. Right, Right, Left then leaves the caret behind "a",
  // which the last Backspace removes.
  hit({key::Home, key::Backspace, key::Right, key::Right, key::Left, key::Backspace});
  EXPECT_TRUE(box->getShownText().starts_with("bcd"));
  box->setSecureTextEntry(true);
  box->setString("云1");
  // One star stands for each character: "云1" has four bytes but gives two stars.
  EXPECT_EQ(box->getShownText(), "**");
  EXPECT_EQ(box->getString(), "云1");
}

TEST_F(LineEdits, ABoxIsEnteredWhereItIsClickedAndLeftByAClickOutside) {
  InputBox* box = addBox(scene());
  box->attachCallback = [this](InputBox*, bool on) { notes += on ? "in " : "out "; };
  box->setString("bc");
  // The click is one unit inside the left edge, so the caret lands before "b" and the typed "a"
  // makes "abc".
  drag({101, 110}, {101, 110});
  type("a");
  // The box ends at x 160, so this click is outside it. It detaches the box, and the "x" goes
  // nowhere.
  drag({300, 110}, {300, 110});
  type("x");
  EXPECT_EQ(box->getString(), "abc");
  EXPECT_EQ(notes, "in out ");
}

TEST_F(LineEdits, AnEditTellsWhatIsTypedUntilEnter) {
  auto* edit = addEdit(scene());
  edit->editDelegate = this;
  edit->setMaxLength(4);
  drag({110, 110}, {110, 110});
  // The tab is dropped, so the insert is noted as two characters.
  type("a\t云");
  // Left puts the caret between the two characters: Backspace takes the "a" before it, Delete the
  // "云" behind it.
  hit({key::Left, key::Backspace, key::Delete});
  // The insert is told with all six characters, but the text is then cut to the maximum of four.
  type("123456");
  // Dragging from the right end to beyond the left edge selects the whole "1234", so "z" replaces
  // it.
  drag({159, 110}, {90, 110});
  type("z");
  // Enter ends the editing, which is why "late" leaves no note.
  hit({key::Enter});
  type("late");
  EXPECT_EQ(notes, "a云2 =a云 =云 = 1234566 =1234 = z1 =z ");
}

TEST_F(LineEdits, AnEditForPasswordsTakesNoChineseAndGivesNothingAway) {
  auto* edit = addEdit(scene(), true);
  edit->setFocus();
  type("a云!1");
  // Ctrl stays down for both keys: select all, then cut. The text must still be there afterwards.
  Input::keyDown(key::LeftCtrl);
  hit({key::Character + 'A', key::Character + 'X'});
  EXPECT_EQ(edit->getString(), "a!1");
  edit->removeFromParent();
  Director::step(0);
  // The tool is shared by the edits, so it must let go of one that has left the scene.
  EXPECT_EQ(CE::GEditTool::getInstance()->focusedEdit, nullptr);
}

TEST_F(LineEdits, AFieldThatRefusesItsInputMethodLogsNoText) {
  const LogLines log;
  const auto field = CE::GEdit::textFieldWithPlaceHolder("Name", {60, 20}, AlignLeft, "", 16);
  scene()->addChild(field);
  heardOfTap({5, 5});
  EXPECT_EQ(log.count("onTextFieldAttachWithIME"), 1);
  EXPECT_EQ(TextInput::attached(), nullptr);
  // Called directly, since no input method is attached that could deliver the text. The log may
  // tell the length but not the text itself.
  field->insertText("secret", 6);
  EXPECT_EQ(log.count("onTextFieldInsertText : 6"), 1);
  EXPECT_EQ(log.count("secret"), 0);
  EXPECT_EQ(field->getString(), "");
}

TEST_F(LineEdits, ACaretFollowsTheTextOfItsFieldDownToNothing) {
  const auto field = CursorTextField::textFieldWithPlaceHolder("Name", "", 16);
  scene()->addChild(field);
  const Node* caret = field->childAt(0);
  field->openIME();
  type("a云");
  // The caret stands right behind the last character, at the width of the text.
  EXPECT_EQ(caret->position().x, field->getContentSize().width);
  hit({key::Backspace});
  EXPECT_EQ(field->getString(), "a");
  // One Backspace more than there are characters: the second finds an empty text, and the caret
  // stays at 0.
  hit({key::Backspace, key::Backspace});
  EXPECT_EQ(caret->position().x, 0);
  field->closeIME();
  type("x");
  EXPECT_EQ(field->getString(), "");
  EXPECT_FALSE(caret->isVisible());
}

TEST_F(LineEditPictures, ALongTextStaysInsideItsEditAndItsSelectionShows) {
  const auto all = Node::create();
  addBox(all, {100, 220});
  addBox(all, {200, 220})->setString("A long name in a short box");
  addEdit(all, false, {200, 180})->setPlaceText("Name");
  addEdit(all, true, {300, 180})->setString("word");
  const auto logging = CE::GEdit::textFieldWithPlaceHolder("Name", {60, 20}, AlignLeft, "", 16);
  const auto following = CursorTextField::textFieldWithPlaceHolder("Name", "", 24);
  following->setString("Typed");
  logging->setPosition(130, 140), following->setPosition(230, 140);
  all->addChild(logging), all->addChild(following);
  auto* edit = addEdit(all, false, {100, 180});
  edit->setString("MMMMMMMM the end");
  edit->setFocus();
  edit->doSelectAll();
  show(all);
  save("line-edits");
  // This point is in the top row of the edit, which spans 100 to 160 by 180 to 200, and shows the
  // selection's colour.
  EXPECT_TRUE(looks(130, 199, color::blue));
  // Columns a few pixels left and right of the edit must stay black in each row, or the long text
  // has run out of it.
  for (int y = 180; y < 200; ++y) EXPECT_TRUE(looks(95, y, color::black) && looks(166, y, color::black));
}

TEST_F(LineEdits, TheMouseOpensAndClosesAField) {
  const auto field = GGAME::CEditBox::create({100, 20}, nullptr);
  field->setAnchorPoint({0, 0});
  scene()->addChild(field);
  // The scene hands each press to the field. The first, at 50, lies within its width of 100 and
  // opens it; the second, at 150, lies outside and closes it.
  scene()->listen(MouseHandlers{.down = [&](MouseEvent* event) { field->onMouseDown(event); }});
  for (const float x : {50.f, 150.f}) {
    Input::mouseDown(0, {x, 10});
    heard();
    EXPECT_EQ(field->isAttachWithIME(), x == 50);
  }
}
