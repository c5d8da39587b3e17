// Each widget in its states, as build/pictures/NAME.png to look at. They get there by input alone.
#include "engine/io/files.h"
#include "engine/scene/director.h"
#include "engine/ui/layoutfile.h"
#include "support/LogLines.h"
#include "support/Picture.h"
#include "support/TempFolder.h"
#include "widget/GCommonUI.h"
#include "widget/Screen.h"
#include "widget/UITools.h"
#include "widget/button/AlphaButton.h"
#include "widget/button/SensitiveSprite.h"
#include "widget/button/TouchableLabel.h"
#include "widget/dialog/CommonDialog.h"
#include "widget/dialog/CommonInputDialog.h"
#include "widget/dialog/PopTip.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "widget/menu/GMultiListPopMenuMobil.h"
#include "widget/menu/MultiListPopMenu.h"
#include "widget/scroll/CustomScrollBar.h"
#include "widget/scroll/GScrollViewCycleList.h"
#include "widget/text/GLableOutline.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;
using GGAME::GCommonUI;

namespace {

const Color4B slate{43, 38, 35}, paper{239, 227, 200};

// Each test puts its widgets on a plain ground with place() or load(), brings them into a state
// with hold() or other input, and ends with keep(), which draws and saves the picture.
struct WidgetLook : PictureTest {
  void SetUp() override {
    PictureTest::SetUp();
    auto ground = ColorLayer::create(slate);
    ground_ = ground;
    show(ground);
  }
  void TearDown() override {
    // A picture that could not be found would leave only a gap in the result, so the test fails if
    // the log speaks of one.
    EXPECT_EQ(log_.count("missing"), 0) << "pictures";
    // Buttons switches to the desktop. Undoing that here works even if the test stops early.
    Screen::mobile = true;
    PictureTest::TearDown();
  }

  // Adds the node to the ground, with an optional small caption 24 units below its position. The
  // returned plain pointer stays good because the ground holds the node.
  template <class T>
  T* place(RefPtr<T> node, float x, float y, Str caption = "") {
    node->setPosition(x, y);
    ground_->addChild(node);
    if (!caption.empty()) {
      auto label = Label::create(caption, "", 14);
      label->setTextColor({181, 165, 138});
      label->setAnchorPoint({0, 0});
      label->setPosition(x, y - 24);
      ground_->addChild(label);
    }
    return node;
  }
  // Takes the bare members of a JSON object. The braces and the include of the common layouts are
  // added here, so the text must neither bring its own braces nor end with a comma.
  Node* load(Str layout) {
    const TempFolder folder;
    Files::addSearchPath(folder.path(), true);
    folder.write("look.json", R"({"include": ["csbMobile/common.json"], )" + layout + "}");
    // The layout is loaded while the folder object still exists, as that goes at the end of this
    // function.
    return place(LayoutFile::load("look.json"), 0, 0);
  }
  // Each call uses a new finger, starting with 1, and does not lift it, so several widgets can be
  // held in the same picture. The place is in the node's own space.
  void hold(const Node* node, Vec2 at = {10, 10}) { Input::touchBegan(++finger_, node->toWorld(at)); }
  void keep(Str name) {
    // After a step without time a whole second passes, so that short movements, such as a pressed
    // button's shrinking, are over when the picture is taken.
    Director::step(0), Director::step(1);
    picture_ = Director::capture();
    save(name);
  }

  LogLines log_;
  Node* ground_ = nullptr;
  int finger_ = 0;
};

}  // namespace

TEST_F(WidgetLook, Buttons) {
  Screen::mobile = false;
  // Hovering needs the desktop mode and mouse events, both set before the widgets are wired.
  Director::setMouseEvents(true);
  // A key joins a kind and a name: "push held" is found below as the child "held".
  auto* root = load(R"(
    "push normal": {"at": [100, 600], "text text": {"text": "Trade"}},
    "push hover": {"at": [250, 600], "text text": {"text": "Hover"}},
    "push held": {"at": [400, 600], "text text": {"text": "Held"}},
    "press one": {"at": [100, 500], "face img": {"caption text": {"text": "Sort"}}},
    "press two": {"at": [250, 500], "face img": {"caption text": {"text": "Held"}}})");
  for (auto* name : {"normal", "hover", "held"}) UITools::addNodeThreeTouchListener(root, name, {}, 0);
  for (auto* name : {"one", "two"}) UITools::addNodeScaleClickListener(root->child<Widget>(name), {}, 0);
  hold(root->childByName("held"));
  hold(root->childByName("two"));

  // Each close button gets a 50 x 50 panel of its own, so that the three states stand side by
  // side.
  const auto close = [&](float x) {
    auto* panel = place(Layout::create(), x, 580);
    panel->setContentSize({50, 50});
    return UITools::createButtonClose(panel, {});
  };
  close(550);
  hold(close(620));
  // Looks pressed without a finger on it.
  close(690)->setTouchHighlight();

  for (const float x : {100.f, 150.f}) {
    auto* box = place(UITools::createImageCheckBox("ui/check0.png", "ui/check.mark.png", {}), x, 400);
    // A new box is checked, so the tapped one on the right is the empty one.
    if (x > 100) Input::tap(box->toWorld({5, 5}));
  }
  const auto round = [&](float x) {
    const auto clicked = [](Widget*) {};
    auto* button = GCommonUI::createSingleButton(ground_, {56, 56}, clicked, "icon/bag.png", "icon/hero.png");
    button->setPosition(x, 420);
    return button;
  };
  round(250);
  hold(round(320));
  place(Sprite::create("skill/fire.png"), 420, 420);
  UITools::createPropTimer(place(Sprite::create("csbMobile/game/game_4.png"), 420, 420))->setPercentage(60);
  // This is the last input before the picture, so nothing takes the pointer off the button again.
  Input::mouseMove(root->childByName("hover")->toWorld({10, 10}));
  keep("buttons");
}

TEST_F(WidgetLook, Texts) {
  // Chinese, Latin letters and digits together show whether they sit well on one line.
  const std::string words = "青云 Old Wu 128";
  for (const bool shadow : {false, true}) {
    auto label = CE::GLableOutline::createWithSystemFont(words, "", 18, {}, 0, 0, shadow);
    label->setAnchorPoint({0, 0});
    place(label, shadow ? 300 : 60, 600, shadow ? "outline and shadow" : "outline");
  }
  auto* bright = place(CE::GLableOutline::createWithSystemFont(words, "", 18, {}, 0, 0, true), 540, 600, "colour");
  bright->setAnchorPoint({0, 0});
  bright->setTextColor(color::yellow);

  const auto link = [&](float x, Str caption) {
    auto* label = place(GGAME::TouchableLabel::create(), x, 500, caption);
    label->setFontSize(18);
    label->setString("Where is the north gate?");
    // The second colour is the one shown under a finger, so only the held link has it.
    label->setTextColor(paper, {143, 205, 180});
    label->enableUnderline(true);
    label->setAnchorPoint({0, 0});
    return label;
  };
  link(60, "to click on");
  hold(link(300, "held"));

  const auto field = [&](float x, Str caption) {
    auto* frame = place(Layout::create(), x, 400, caption);
    frame->setContentSize({200, 36});
    frame->setBackgroundPicture("ui/board.png");
    frame->setBackgroundCapInsets({8, 8, 8, 8});
    // The caption also decides whether the field hides its text, so changing the word "password"
    // changes the widget and not just its label.
    return UITools::createEditBoxOther(frame, CE::GMyInputBox::ModeSingleLine, 20, 18, caption == "password");
  };
  field(60, "empty")->setPlaceText("Name");
  field(300, "filled")->setString("青云 and Lan");
  field(540, "password")->setString("secret");
  auto* open = field(780, "open");
  Director::step(0);
  open->openKeyboard();
  // Typed text goes to the field that has the keyboard, so this has to follow openKeyboard().
  Input::text("typed");
  auto* classic = GGAME::GCommonUI::createEditBox(ground_, "classic", 1, 1020, 418, 0, 10, {160, 30});
  classic->setPlaceText("classic field");

  auto* tip = place(GGAME::PopTip::create(), 60, 300, "tip");
  tip->setTips("Lv 38, Cloud Pass 中文");
  keep("texts");
}

TEST_F(WidgetLook, Dialogs) {
  // Long enough to need several lines, and with both scripts, so that the picture shows how the
  // dialog breaks them.
  const std::string question =
      "Throw away the Moon Sabre? 扔掉的东西找不回来。 It lies on the ground for a minute, for everybody.";
  const auto ask = [&](float x, float y, GGAME::TipType type) {
    auto* dialog = place(GGAME::CommonDialog::create(), x, y);
    dialog->setTips(question);
    dialog->setTipType(type);
    return dialog;
  };
  ask(60, 450, GGAME::TIP_CONFIRM_CANCEL);
  ask(600, 450, GGAME::TIP_CONFIRM);
  auto* input = place(GGAME::CommonInputDialog::create(), 60, 150);
  input->setTips("How much gold?");
  // No field is tapped first: the dialog has to take the typing by itself.
  Input::text("12800");
  keep("dialogs");
}

TEST_F(WidgetLook, Menus) {
  const std::vector<std::string> items{"Whisper", "Invite to team", "加为好友", "邀请组队"};
  auto* touch = place(GGAME::GDialogListPopMenu::create(), 60, 500);
  touch->addItem(items);

  auto* mobile = place(GGAME::GMultiListPopMenuMobil::create(), 600, 500);
  mobile->addItems(items);
  mobile->addLevel2Menu(1, {"Goods", "金币"});
  // The tag 1 is the number under which the second level was added, so the tap opens "Goods" and
  // "金币".
  Input::tap(mobile->childByTag(1)->toWorld({5, 5}));
  // Gives the tap its step before the next menu is put up.
  Director::step(0);

  auto list = GGAME::MultiListPopMenu::create();
  list->addItems(items);
  list->addLevel2Menu(1, {"Goods", "金币"});
  // This menu is not placed by the fixture: show() is given the parent and the position.
  list->show(ground_, {440, 500});
  list->showLevel2Menu(1);
  keep("menus");
}

TEST_F(WidgetLook, ScrollBars) {
  auto list = GGAME::GScrollViewCycleList::create();
  list->setContentSize({300, 300});
  // The list's own bar would stand beside those made below.
  list->setBarEnabled(false);
  auto row = Layout::create();
  row->setContentSize({300, 44});
  row->setBackgroundPicture("ui/row.png");
  row->setBackgroundCapInsets({8, 8, 8, 8});
  auto name = Text::create("", "", 18);
  name->setAnchorPoint({0, 0.5f});
  name->setPosition(16, 22);
  name->setName("name");
  row->addChild(name);
  list->setItemModel(row);
  list->itemSpacing = 4;
  // The list has few row widgets for many rows and calls this to fill one for a given index. At 44
  // + 4 units a row, little more than six fit into 300. Indices start at 0, the captions at 1.
  list->itemCallback = [](Widget* widget, int index) {
    widget->child<Text>("name")->setString("Row " + std::to_string(index + 1));
  };
  place(list, 60, 300);
  list->updateViewByMaxNum(1000);
  // Away from both ends, so that the thumbs stand somewhere between them.
  list->jumpToPercentVertical(30);

  const auto following = [&](float x, float width, bool arrows) {
    auto* bar = place(GGAME::GScrollViewBarExtend::create(list, {width, 300}), x, 300);
    bar->createBackground("ui/scroll.groove.png", Rect{4, 8, 4, 24});
    if (arrows) {
      bar->createClickButton("ui/scroll.up1.png", "ui/scroll.down1.png", "ui/scroll.up2.png", "ui/scroll.down2.png");
    }
    bar->createBarImage("ui/scroll.thumb.png", Rect{4, 8, 4, 24}, {12, 64});
    // The list was scrolled before this bar existed, so the bar has to be told once to take over
    // the present position.
    bar->onScrolled();
    return bar;
  };
  following(370, 12, false);
  following(400, 28, true);
  // In the middle of the 28 units of width and 10 below the top, which is on the upper arrow.
  hold(following(440, 28, true), {14, 290});
  // These bars belong to no list. The second is held near its lower end.
  for (const float x : {500.f, 540.f}) {
    auto bar = GGAME::CustomScrollBar::create();
    bar->setHeight(300);
    place(bar, x, 300);
    if (x > 500) hold(bar, {8, 5});
  }
  keep("scroll bars");
}

TEST_F(WidgetLook, PictureWindows) {
  auto sensitive = engine::make<SensitiveSprite>("ui/game_main/dialog/common_dialog_bg.png");
  sensitive->init();
  sensitive->setCloseEnabled(true);
  sensitive->setCloseOffset(440, 175);
  sensitive->setAnchorPoint({0, 0});
  place(sensitive, 60, 400);
  // 5 units right of and above the close offset, so the picture shows the close button pressed.
  hold(sensitive, {445, 180});
  keep("picture windows");
}
