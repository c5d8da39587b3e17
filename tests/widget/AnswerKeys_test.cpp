/*
 * Sends Enter, Escape and Tab to windows that lie over one another and checks which of them
 * answers. Each window registers its answers through answerKeys and adds a text to notes when it
 * is asked; heardOfKey presses a key and hands back what was added. A box that is being typed in
 * counts for more than the order of the windows.
 */
#include "widget/AnswerKeys.h"

#include "engine/ui/editbox.h"
#include "support/Stage.h"

using namespace engine;
using namespace GGAME;

namespace {

/// Windows over one another, each with a box, that note which key they have answered.
struct Keys : Stage {
  Widget* addWindow(const std::string& name, bool isModal = false) {
    Widget* window = add(name, {0, 0, 200, 100});
    // This lambda hides the member of the same name, hence this->notes inside. The comma there
    // appends the text first and then returns true.
    const auto notes = [this, name](const char* key) {
      return [this, name, key] { return this->notes += name + key, true; };
    };
    answerKeys(window, {.enter = notes(" enters "), .escape = notes(" escapes "), .isModal = isModal});
    addBox(window);
    return window;
  }
  EditBox* addBox(Node* window) {
    const auto box = EditBox::create();
    box->init({100, 20});
    window->addChild(box);
    return box;
  }
  static EditBox* boxOf(const std::string& window, int index = 0) {
    return static_cast<EditBox*>(Director::runningScene()->childByName(window)->childAt(index));
  }
  std::string heardOfKey(int key) {
    Input::keyDown(key), Input::keyUp(key);
    return heard();
  }
};

TEST_F(Keys, EnterIsForTheWindowWithTheTextWhateverLiesInFrontAndEscapeThereOnlyEndsTheTyping) {
  const struct {
    const char* typedIn;
    int key;
    const char* answer;
  } cases[] = {{"", key::Enter, "front enters "},        {"", key::Escape, "front escapes "},
               {"front", key::Enter, "front enters "},   {"front", key::Escape, "front escapes "},
               {"middle", key::Enter, "middle enters "}, {"middle", key::Escape, ""},
               {"back", key::KpEnter, "back enters "},   {"back", key::Escape, ""}};
  for (const bool isModal : {false, true}) {
    // boxOf finds a window by its name, so those of the last round have to go before others with
    // the same names come.
    scene()->removeAllChildren();
    addWindow("back"), addWindow("middle"), addWindow("front", isModal);
    for (const auto& [window, key, answer] : cases) {
      if (*window) boxOf(window)->openKeyboard();
      EXPECT_EQ(heardOfKey(key), answer) << window << key;
      EXPECT_EQ(TextInput::attached(), nullptr);
    }
  }
}

TEST_F(Keys, AnEnterThatADialogLeavesToTheChatConfirmsNoWindowBetweenThemUnlessThePlayerTypesThere) {
  answerKeys(add("chat", {0, 0, 200, 100}),
             {.enter = [this] { return notes += "chat begins ", true; }, .isChat = true});
  addWindow("price");
  bool byOthers = true;
  answerKeys(add("question", {0, 0, 200, 100}),
             {.enter = [this] { return notes += "yes ", true; }, .leavesEnter = &byOthers});
  EXPECT_EQ(heardOfKey(key::Enter), "chat begins ");
  // The question passes Enter on to the chat, past the price window. Typing in price changes that,
  // but under such a question an empty box confirms nothing and stays open, unlike the empty boxes
  // of the test above; the 5 makes the difference.
  boxOf("price")->openKeyboard();
  EXPECT_EQ(heardOfKey(key::Enter), "");
  EXPECT_TRUE(boxOf("price")->isKeyboardOpen());
  Input::text("5");
  EXPECT_EQ(heardOfKey(key::Enter), "price enters ");
}

TEST_F(Keys, TabLeadsFromBoxToBoxInSight) {
  Widget* window = addWindow("form");
  EditBox *hidden = addBox(window), *last = addBox(window);
  hidden->setVisible(false);
  // No box is open yet, so there is none to go on from. Later the way leads from the first box
  // past the hidden one to the last, and from there back to the first.
  EXPECT_FALSE(openNextBox(*window));
  boxOf("form")->openKeyboard();
  for (const EditBox* next : {last, boxOf("form")}) {
    EXPECT_TRUE(openNextBox(*window));
    EXPECT_TRUE(next->isKeyboardOpen());
  }
}

}  // namespace
