/*
 * Tests four kinds of pop-up menu by taps and by the pointer: one over the whole screen, one of
 * buttons, one of buttons with a second level, and the classic touch panels of two levels. The
 * fixture is the delegate of the button menus, and picks end up in notes as an id, an index or a
 * pair. A pick or a press beside a menu closes it, either by hiding it or by taking it off the
 * stage, and the tests tell the two apart.
 */
#include "support/Stage.h"
#include "support/TempPictures.h"
#include "widget/Screen.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "widget/menu/GMultiListPopMenuMobil.h"
#include "widget/menu/MultiListPopMenu.h"

using namespace engine;

namespace {
struct Menus : Stage, GGAME::PopMenuDelegate, GGAME::MulitPopMenuDelegate {
  Menus() {
    pictures.add("publicUI/s_btn_normal.png", 60, 24);
    add("below", {0, 0, 1280, 720});
  }
  ~Menus() override { Screen::mobile = true; }
  void onPopMenuItemClick(int index) override { notes += std::to_string(index) + " "; }
  void onMulitPopMenuItemClick(int first, int second) override {
    notes += std::to_string(first) + "," + std::to_string(second) + " ";
  }
  std::string heardOfTapOn(const Node* node) {
    const Size size = node->getContentSize();
    return heardOfTap(node->toWorld({size.width / 2, size.height / 2}));
  }
  TempPictures pictures;
};
const std::vector<std::string> three{"查看", "私聊", "加入黑名单吗"};
}  // namespace

TEST_F(Menus, OverTheWholeScreenReportAnIdAndClose) {
  auto menu = GGAME::GDialogListPopMenu::create();
  scene()->addChild(menu);
  menu->setContentSize({1280, 720});
  menu->setMenuPoint(300, 300);
  menu->itemCallback = [this](int id) { notes += std::to_string(id) + " "; };
  menu->addItem(three, {10, 20, 30});
  // Three rows of 32, 6 at both ends and 4 between them: 96 + 12 + 8. Rows are stacked from the
  // top, so the first has its lower edge at 116 - 6 - 32 = 78.
  EXPECT_EQ(menu->getMenuHeight(), 116);
  const auto row = [&](int id) { return menu->childAt(0)->childByTag(id); };
  EXPECT_EQ(row(10)->boundingBox().y, 116 - 6 - 32);
  EXPECT_EQ(heardOfTapOn(row(20)), "20 ");
  EXPECT_FALSE(menu->isVisible());
  EXPECT_EQ(heardOfTap({5, 5}), "below0 below2 below! ");

  menu->setVisible(true);
  EXPECT_EQ(heardOfTap({5, 5}), "") << "the touch beside it only closes it";
  EXPECT_FALSE(menu->isVisible());

  menu->setVisible(true);
  // An empty list hides the menu but leaves its rows, as row(30) is still there to be tapped
  // below.
  menu->addItem({});
  EXPECT_FALSE(menu->isVisible());
  menu->setVisible(true);
  // The rows are replaced while the tap on one of them is still being handled.
  menu->itemCallback = [&](int) { menu->addItem({"a"}); };
  heardOfTapOn(row(30));
  EXPECT_EQ(menu->childAt(0)->childCount(), 1) << "a pick may bring other rows";
}

TEST_F(Menus, OfButtonsReportTheirIndex) {
  auto menu = GGAME::ListPopMenu::create();
  menu->setPosition(300, 300);
  menu->addItems(three);
  menu->menuDelegate = this;
  scene()->addChild(menu);
  // The widest text has six characters of 12, and 14 is added to it.
  EXPECT_EQ(menu->getContentSize().width, 6 * 12 + 14);
  EXPECT_EQ(heardOfTapOn(menu->getItems()[1]), "1 ");
  EXPECT_FALSE(menu->isVisible());
  menu->show();
  EXPECT_EQ(heardOfTap({5, 5}), "");
  EXPECT_FALSE(menu->isVisible());
}

TEST_F(Menus, OpenASecondOneByTaps) {
  auto menu = GGAME::MultiListPopMenu::create();
  menu->addItems(three);
  menu->multiDelegate = this;
  menu->addLevel2Menu(1, {"a", "b"});
  // The items are 0 to 2, so no tap leads to this one.
  menu->addLevel2Menu(3, {"never"});
  menu->show(scene(), {300, 300});
  // An item with a second level reports nothing itself; the tap opens that level as the menu's
  // child 1.
  EXPECT_EQ(heardOfTapOn(menu->getItems()[1]), "");
  auto* second = dynamic_cast<GGAME::ListPopMenu*>(menu->childAt(1));
  ASSERT_TRUE(second);
  EXPECT_EQ(heardOfTapOn(second->getItems()[1]), "1,1 ");
  EXPECT_FALSE(menu->isOnStage());
  menu->show(scene(), {300, 300});
  // Without a second level the second number is 0, where the classic panels below give -1.
  EXPECT_EQ(heardOfTapOn(menu->getItems()[2]), "2,0 ");
  menu->show(scene(), {300, 300});
  EXPECT_EQ(heardOfTapOn(menu->getItems()[0]), "0,0 ") << "a pick hides it only until it is shown again";
}

TEST_F(Menus, OpenASecondOneUnderThePointer) {
  Screen::mobile = false;
  Director::setMouseEvents(true);
  auto menu = GGAME::MultiListPopMenu::create();
  menu->addItems(three);
  menu->multiDelegate = this;
  menu->addLevel2Menu(1, {"a", "b"});
  menu->show(scene(), {300, 300});
  Input::mouseMove(menu->getItems()[1]->toWorld({5, 5}));
  heard();
  auto* second = dynamic_cast<GGAME::ListPopMenu*>(menu->childAt(1));
  ASSERT_TRUE(second);
  const Rect item = menu->getItems()[1]->parent()->boundingBox();
  // It opens at the menu's width, level with the upper edge of the row that holds the item.
  EXPECT_EQ(second->position(), (Vec2{menu->getContentSize().width, item.y + item.height}));
  const auto heardOfClickOn = [this](const Node* node) {
    const Vec2 place = node->toWorld({5, 5});
    Input::mouseDown(0, place), Input::mouseUp(0, place);
    return heard();
  };
  EXPECT_EQ(heardOfClickOn(menu->getItems()[1]), "") << "the pointer has opened it already";
  EXPECT_TRUE(second->isVisible());
  EXPECT_EQ(heardOfClickOn(second->getItems()[0]), "1,0 ");
  EXPECT_FALSE(menu->isOnStage());

  menu->show(scene(), {300, 300});
  heardOfClickOn(scene());
  EXPECT_FALSE(menu->isOnStage()) << "a press beside both closes both";
}

TEST_F(Menus, OfTheClassicTouchPanelsReportBothLevels) {
  // A panel that was answered has left the stage, so a new one is made for the next case.
  const auto open = [this] {
    auto menu = GGAME::GMultiListPopMenuMobil::create();
    menu->addItems(three);
    menu->setPosition(300, 300);
    menu->addLevel2Menu(1, {"a", "b"});
    menu->pickCallback = [this](int first, int second) { onMulitPopMenuItemClick(first, second); };
    scene()->addChild(menu);
    return menu;
  };
  auto menu = open();
  EXPECT_EQ(heardOfTapOn(menu->childByTag(0)), "0,-1 ");
  EXPECT_FALSE(menu->isOnStage());
  menu = open();
  heardOfTapOn(menu->childByTag(1));
  // Children 0 to 2 are the rows, so the opened second panel is child 3.
  EXPECT_EQ(heardOfTapOn(menu->childAt(3)->childByTag(1)), "1,1 ");
  menu = open();
  EXPECT_EQ(heardOfTap({5, 5}), "");
  EXPECT_FALSE(menu->isOnStage());
}
