/*
 * Checks how edit boxes take text and keys, when they open and close, and what they report. The
 * fixture is the delegate of its own boxes and writes each call into notes, which heard() returns
 * and empties, so expected strings show order as well as content. Keys and text go in separately,
 * through press() and typed(): a key alone types nothing. Tests that expect an exact report first
 * call heard() to drop what their preparations caused.
 */
#include "engine/ui/editbox.h"

#include "engine/base/clock.h"
#include "engine/scene/dispatcher.h"
#include "support/Stage.h"

using namespace engine;

namespace {
struct EditBoxes : Stage, EditBoxDelegate {
  /// 200 x 20, one above the other. Their names stand in what they report.
  EditBox* addBox(const std::string& name, Size size = {200, 20}) {
    auto box = create<EditBox>(size);
    box->setDelegate(this);
    // The first box lies at the bottom and each child already in the scene moves the next one up
    // by 100, so the order of adding decides where taps hit.
    auto* const added = add(box, name, {0, 100 * float(scene()->childCount()), size.width, size.height});
    // Without these, the touches that the stage notes for its widgets would mix with the
    // delegate's reports.
    added->setTouchListener(nullptr);
    added->setClickListener(nullptr);
    return added;
  }
  void editBoxBegan(EditBox* box) override { notes += box->name() + " begins "; }
  void editBoxChanged(EditBox* box, Str text) override { notes += box->name() + "=" + text + " "; }
  void editBoxReturn(EditBox* box) override { notes += box->name() + " returns "; }

  // All keys go down before the first is released, so a modifier must be listed first to be held
  // for the others.
  void press(std::initializer_list<int> keys) {
    for (const int key : keys) Input::keyDown(key);
    for (const int key : keys) Input::keyUp(key);
    Director::step(0);
  }
  std::string typed(EditBox* box, Str text) {
    Input::text(text);
    Director::step(0);
    return box->getString();
  }
};

constexpr int keyA = key::Character + 'A', keyC = key::Character + 'C', keyV = key::Character + 'V',
              keyX = key::Character + 'X';
}  // namespace

TEST_F(EditBoxes, TakeWhatTheirModeAndLimitAllow) {
  // The limit counts characters, not bytes, and 0 means none. What the mode refuses does not use
  // up the limit: of "-1-23" the second minus is dropped, and "-12" fills the three places.
  const struct {
    int mode, limit;
    std::string typed, taken;
  } cases[] = {{InputAny, 3, "中文字典", "中文字"},
               {InputNumeric, 0, "1a2", "12"},
               {InputNumeric, 3, "-1-23", "-12"},
               {InputSingleLine, 0, "a\tb", "ab"},
               {InputAny, 0, "a\xff", "a\xff"}};
  for (auto& [mode, limit, text, taken] : cases) {
    EditBox* const box = addBox("a");
    box->setInputMode(mode);
    box->setMaxLength(limit);
    box->openKeyboard();
    EXPECT_EQ(typed(box, text), taken);
    box->setString("abcdef");
    EXPECT_EQ(box->getString(), "abcdef") << "code may set anything";
    // Neither setString nor the removal of the box in the round before is reported.
    EXPECT_EQ(heard(), "a begins a=" + taken + " ");
    box->removeFromParent();
  }
}

TEST_F(EditBoxes, AreEditedWithTheKeyboard) {
  EditBox* const box = addBox("a");
  box->openKeyboard();
  typed(box, "中b文d");
  press({key::Left});
  // Backspace takes the whole character before the caret, which is three bytes long here.
  press({key::Backspace});
  EXPECT_EQ(box->getString(), "中bd");
  press({key::Home});
  press({key::Delete});
  press({key::Delete});
  EXPECT_EQ(typed(box, "x"), "xd");
  press({key::End});
  press({key::LeftShift, key::Left});
  EXPECT_EQ(typed(box, "y"), "xy") << "what is typed replaces what is selected";

  // A tap after selectAll does not undo the selection, so what is typed replaces everything. The
  // second round also puts back the "xy" used below.
  for (const char* expected : {"n", "xy"}) {
    box->selectAll();
    heardOfTap({5, 5});
    EXPECT_EQ(typed(box, expected), expected);
  }

  bool listenerHeard = false;
  // Counts character keys only, so Ctrl itself may reach the listeners while the letter of a
  // shortcut may not.
  scene()->listen(KeyHandlers{.pressed = [&](int key, Event*) { listenerHeard |= key > key::Character; }});
  press({key::LeftCtrl, keyA});
  press({key::LeftCtrl, keyX});
  EXPECT_EQ(box->getString(), "");
  press({key::LeftCtrl, keyV});
  press({key::LeftCtrl, keyV});
  EXPECT_EQ(box->getString(), "xyxy");
  EXPECT_FALSE(listenerHeard);

  box->setPassword(true);
  press({key::LeftCtrl, keyA});
  press({key::LeftCtrl, keyC});
  box->setPassword(false);
  // Emptied first, so that the paste shows what the clipboard still holds: "xy" from the cut, not
  // the copied "xyxy".
  box->setString("");
  press({key::LeftCtrl, keyV});
  EXPECT_EQ(box->getString(), "xy") << "no password gets into the clipboard";
}

TEST_F(EditBoxes, TakeTurns) {
  EditBox *a = addBox("a"), *b = addBox("b");
  EXPECT_EQ(heardOfTap({5, 5}), "a begins ");
  EXPECT_TRUE(a->isKeyboardOpen());
  EXPECT_EQ(heardOfTap({5, 6}), "") << "it is open already";
  b->openKeyboard();
  EXPECT_EQ(heard(), "a returns b begins ");
  // Keeps the box alive while it is out of the scene, as the raw pointer b does not.
  const RefPtr<EditBox> kept = b;
  b->removeFromParent();
  // An open box that is removed closes without a word to its delegate.
  EXPECT_EQ(heard(), "");
  EXPECT_FALSE(b->isKeyboardOpen());

  b->openKeyboard();
  EXPECT_EQ(heard(), "");
  scene()->addChild(kept);
  EXPECT_EQ(heard(), "b begins ") << "it was asked to open before it came";
  b->closeKeyboard();
  b->closeKeyboard();
  EXPECT_EQ(heard(), "b returns ");
}

TEST_F(EditBoxes, ReturnBeforeATouchElsewhereArrivesUnlessItWasOnItsWay) {
  // The clock stands still, so that the time between opening and tap does not depend on how fast
  // the test runs.
  Clock::hold(5000);
  add("button", {300, 0, 50, 50});
  addBox("a")->openKeyboard();
  heard();
  // Tapped in the same moment as the box opened, so the touch counts as already on its way: the
  // button works and the box stays open.
  EXPECT_EQ(heardOfTap({310, 10}), "button0 button2 button! ");
  Clock::advance(300);
  EXPECT_EQ(heardOfTap({310, 10}), "a returns button0 button2 button! ");
}

TEST_F(EditBoxes, ReturnOnceAfterTheListenersOfEnter) {
  EditBox *a = addBox("a"), *b = addBox("b");
  std::function<void(Event*)> atEnter;
  scene()->listen(KeyHandlers{.pressed = [&](int, Event* event) {
    notes += "key ";
    if (atEnter) atEnter(event);
  }});
  // Whatever a listener does with the key, the box returns once: after stop(), after closing it or
  // after opening another. A box reopened by the listener must not be closed again by the same
  // key.
  const std::pair<std::function<void(Event*)>, std::string> cases[] = {
      {nullptr, "key a returns "},
      {[](Event* event) { event->stop(); }, "key a returns "},
      {[&](Event*) { a->closeKeyboard(); }, "key a returns "},
      {[&](Event*) { b->openKeyboard(); }, "key a returns b begins "},
      {[&](Event*) { a->closeKeyboard(), a->openKeyboard(); }, "key a returns a begins "}};
  for (auto& [action, expected] : cases) {
    for (const int key : {key::Enter, key::Escape}) {
      // Opens it anew for each key. If b is still open it returns now, and heard() drops that.
      a->openKeyboard();
      heard();
      atEnter = action;
      press({key});
      EXPECT_EQ(heard(), expected);
      atEnter = nullptr;
    }
  }
}

TEST_F(EditBoxes, HoldBackTheKeysThatTypeUnlessTheyAreHidden) {
  auto window = Node::create();
  EditBox* const box = addBox("a");
  scene()->addChild(window);
  // Moves the box out of the scene into the window, so that hiding the window hides it.
  window->addChild(box);
  scene()->listen(
      KeyHandlers{.pressed = [&](int, Event*) { notes += "down "; }, .released = [&](int, Event*) { notes += "up "; }});
  box->openKeyboard();
  heard();
  press({key::Character + '1'});
  // The press of a key that types is held back, its release is not.
  EXPECT_EQ(heard(), "up ");
  press({key::LeftAlt, keyA});
  // Alt with a letter types nothing, so all four events are heard.
  EXPECT_EQ(heard(), "down down up up ");
  press({key::LeftAlt, key::Character + '1'});
  EXPECT_EQ(heard(), "down up up ") << "a digit is typed, if a bit too soon";
  window->setVisible(false);
  press({key::Character + '1'});
  EXPECT_EQ(typed(box, "1"), "");
  // A hidden box sleeps: it takes no text, lets keys through and does not return on a touch
  // elsewhere. It is still open, as the end of the test shows.
  EXPECT_EQ(heardOfTap({900, 600}), "down up ");
  window->setVisible(true);
  EXPECT_EQ(typed(box, "1"), "1") << "shown again, it wakes";
}

TEST_F(EditBoxes, LeaveTheKeysToAnInputMethodWhileItComposes) {
  EditBox* const box = addBox("a");
  box->openKeyboard();
  typed(box, "ab");
  scene()->listen(KeyHandlers{.pressed = [&](int, Event*) { notes += "down "; }});
  heard();
  // While a composition is under way the keys belong to the input method, so neither the box nor
  // the listeners may act on them. The text that arrives next ends it.
  Dispatcher::push({InputEvent::Composition, 0, {}, {}, "zhong"});
  for (const int key : {key::Backspace, key::Left, key::Enter}) press({key});
  EXPECT_EQ(box->getString(), "ab");
  EXPECT_EQ(typed(box, "中"), "ab中");
  EXPECT_EQ(heard(), "a=ab中 ");
  press({key::Backspace});
  EXPECT_EQ(heard(), "down a=ab ");
  Dispatcher::push({InputEvent::KeyRepeat, key::Backspace});
  EXPECT_EQ(heard(), "a=a ") << "a held key goes on, unheard by listeners";
}

TEST_F(EditBoxes, KeepWhatIsComposedHoweverTheyAreLeft) {
  auto window = Node::create();
  scene()->addChild(window);
  EditBox *const box = addBox("a"), *const other = addBox("b");
  window->addChild(box);
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"a touch elsewhere",
       [] {
         Input::touchBegan(1, {900, 600}), Input::touchEnded(1, {900, 600});
       }},
      {"a touch on it",
       [] {
         Input::tap({1, 5});
       }},
      {"another program", [] { Dispatcher::push({InputEvent::WindowLeft}); }},
      {"another box", [&] { other->openKeyboard(); }},
      {"code", [&] { box->closeKeyboard(); }},
      {"its window", [&] { window->setVisible(false), Director::step(0), window->setVisible(true); }},
      {"its end", [&] { window->removeFromParent(), scene()->addChild(window); }}};
  for (auto& [way, leave] : ways) {
    box->setString("大家");
    box->openKeyboard();
    // Input methods put blanks between syllables, and these must not end up in the text.
    Dispatcher::push({InputEvent::Composition, 0, {}, {}, "ni hao"});
    Director::step(0);
    leave();
    Director::step(0);
    EXPECT_EQ(box->getString(), "大家nihao") << way << ": the blanks are the input method's";
    Dispatcher::push({InputEvent::Composition});
    other->openKeyboard();
    // The copy that comes late is swallowed even though another box is open by now. The check
    // after the loop shows that this happens once and that the same text typed again is taken.
    EXPECT_EQ(typed(other, "nihao"), "") << way << ": some send it once more";
    EXPECT_EQ(box->getString(), "大家nihao") << way;
  }
  EXPECT_EQ(typed(other, "nihao"), "nihao");
}

TEST_F(EditBoxes, OfSeveralLinesTakeEnter) {
  // Only its height makes this box take several lines, as no mode is set until InputSingleLine
  // below turns that off.
  EditBox* const box = addBox("a", {100, 60});
  box->openKeyboard();
  typed(box, "ab");
  press({key::Enter});
  typed(box, "cd");
  press({key::Up});
  // Up keeps to the end of the first line, so the mark is added after "ab".
  EXPECT_EQ(typed(box, "!"), "ab!\ncd");
  press({key::Down});
  press({key::Home});
  EXPECT_EQ(typed(box, "?"), "ab!\n?cd");
  box->setInputMode(InputSingleLine);
  press({key::Enter});
  EXPECT_FALSE(box->isKeyboardOpen());
}

TEST_F(EditBoxes, MayVanishInEveryCall) {
  struct Vanishing : EditBoxDelegate {
    void editBoxBegan(EditBox* box) override { vanish(box, 0); }
    void editBoxChanged(EditBox* box, Str) override { vanish(box, 1); }
    void editBoxReturn(EditBox* box) override { vanish(box, 2); }
    void vanish(EditBox* box, int now) {
      // Each round removes the box in one of the three calls only; the other two pass.
      if (now != at) return;
      box->removeFromParent();
      // Removal drops the parent's hold on the box, so whoever makes the call must keep it alive
      // until the call returns.
      EXPECT_EQ(box->name(), "a") << "it lives until the call is over";
    }
    int at = 0;
  } delegate;
  for (delegate.at = 0; delegate.at < 3; ++delegate.at) {
    addBox("a")->setDelegate(&delegate);
    // Tap, text and Escape are sent before a single step, so the inputs after the removal find no
    // box and must do no harm.
    Input::tap({5, 5});
    Input::text("x");
    Input::keyDown(key::Escape);
    Director::step(0);
    EXPECT_EQ(scene()->childCount(), 0);
  }
}

struct EditBoxPictures : PictureTest {};

TEST_F(EditBoxPictures, ShowTextCaretAndSelection) {
  auto panel = Node::create();
  const auto addBox = [&](float y, Size size) {
    auto ground = NineSprite::create();
    ground->setTexture(Texture::solid(9, 9, {32, 32, 40}));
    auto box = create<EditBox>(size, ground);
    box->setAnchorPoint({0, 0});
    box->setPosition(20, y);
    box->setFontSize(18);
    panel->addChild(box);
    // The panel holds the box, so the plain pointer stays valid as long as the panel does.
    return box.get();
  };
  addBox(220, {200, 28})->setPlaceHolder("输入名字");
  addBox(180, {200, 28})->setString("云关 Cloud Pass");
  EditBox* const password = addBox(140, {200, 28});
  password->setPassword(true);
  password->setString("secret");
  EditBox* const lines = addBox(20, {200, 100});
  lines->setString("一行 one\ntwo 二行");
  EditBox* const longer = addBox(300, {200, 28});
  longer->setString("a text that is far too long for its box, of which the end shows");
  longer->openKeyboard();
  Input::keyDown(key::LeftShift);
  // Shift is never released, so five steps to the left select the last five characters.
  for (int i = 0; i < 5; ++i) Input::keyDown(key::Left);
  show(panel);
  Director::step(0);
  // Taken again after the step, so that the picture shows the selection.
  picture_ = Director::capture();
  save("edit boxes");
  // One pixel left of the box at x = 20. The text is scrolled to its end, so its beginning would
  // spill over here.
  EXPECT_TRUE(looks(19, 310, color::black)) << "clipped";
}
