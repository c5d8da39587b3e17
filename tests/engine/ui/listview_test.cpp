/*
 * Checks a ListView by its items: their order and places, the height of the content, which item a
 * tap selects, and what a clone shares with its original. The fixture puts a 100 x 100 list on the
 * stage and fills it through push; world positions and the notes that listeners leave tell the
 * result. A picture test then scrolls a long list and probes its edges and its bar.
 */
#include "engine/ui/listview.h"

#include "engine/ui/text.h"
#include "support/Stage.h"

using namespace engine;

namespace {
struct Lists : Stage {
  Lists() : list(add(ListView::create(), "list", {0, 0, 100, 100})) {
    // The list gives up its own listeners so that the notes hold only what its items, buttons and
    // selection report.
    list->setTouchListener(nullptr);
    list->setClickListener(nullptr);
  }
  // The default index lies beyond the end, and insertItem then appends.
  Widget* push(const std::string& name, float height, int index = 99) {
    auto item = Widget::create();
    item->setName(name);
    item->setContentSize({50, height});
    list->insertItem(item, index);
    return item;
  }
  std::string names() {
    std::string all;
    for (auto& item : list->items()) all += item->name();
    return all;
  }

  ListView* list;
};
}  // namespace

TEST_F(Lists, StackTheirItemsFromTheTop) {
  list->setPadding(5, 10, 0, 20);
  list->setItemsMargin(2);
  Widget *a = push("a", 40), *c = push("c", 30), *b = push("b", 30, 1);
  EXPECT_EQ(names(), "abc");
  EXPECT_EQ(list->innerContainerSize().height, 10 + 40 + 2 + 30 + 2 + 30 + 20);
  // Padding runs left, top, right, bottom. So a starts at 100 - 10 - 40 = 50, and c at 50 - 2 - 30
  // - 2 - 30 = -14, below the view.
  EXPECT_EQ(a->toWorld({0, 0}), (Vec2{5, 50}));
  EXPECT_EQ(c->toWorld({0, 0}), (Vec2{5, -14}));

  a->setScale(0.5f);
  // Scaled by half, a takes 20, and the top of b is at 100 - 10 - 20 - 2 = 68.
  EXPECT_EQ(b->toWorld({0, 30}), (Vec2{5, 68})) << "items count as high as they show";
  list->removeItem(0);
  // An index without an item changes nothing.
  list->removeItem(7);
  EXPECT_EQ(names(), "bc");
  EXPECT_EQ(list->indexOf(c), 1);
  EXPECT_EQ(c->toWorld({0, 30}), (Vec2{5, 58}));
  list->removeAllItems();
  EXPECT_EQ(list->childCount(), 0);
  // The content does not get smaller than the view.
  EXPECT_EQ(list->innerContainerSize().height, 100);
}

TEST_F(Lists, TellWhichItemWasTapped) {
  for (const char* name : {"a", "b", "c", "d"}) push(name, 40);
  add("button", {0, 0, 50, 20}, list->items()[1]);
  list->setSelectListener([&](ListView*, int index) { notes += "select" + std::to_string(index) + " "; });
  EXPECT_EQ(list->currentIndex(), -1);
  EXPECT_EQ(heardOfTap({20, 90}), "select0 ");
  // Item b covers y 20 to 60 and the button its lower 20. The button hears its touch and click
  // first, and the item is selected all the same.
  EXPECT_EQ(heardOfTap({20, 25}), "button0 button2 button! select1 ");
  EXPECT_EQ(list->currentIndex(), 1);
  EXPECT_EQ(heardOfTap({70, 90}), "") << "beside the items";
  Input::touchBegan(0, {20, 50});
  Input::touchMoved(0, {20, 80});
  Input::touchEnded(0, {20, 80});
  EXPECT_EQ(heard(), "") << "scrolling is no tap";
  list->removeItem(0);
  // The selection stays with its item: b moves from index 1 to 0, and removing b itself leaves -1.
  EXPECT_EQ(list->currentIndex(), 0);
  list->removeItem(0);
  EXPECT_EQ(list->currentIndex(), -1);
}

TEST_F(Lists, AreClonedWithTheirItems) {
  push("b", 80);
  push("a", 80, 0);
  const auto clone = list->clone();
  auto* const copy = static_cast<ListView*>(clone.get());
  ASSERT_EQ(copy->items().size(), 2u);
  EXPECT_EQ(copy->items()[1]->name(), "b");
  copy->removeItem(0);
  // The copy keeps one item of 80, raised to the view's 100, while the original still has both.
  EXPECT_EQ(copy->innerContainerSize().height, 100);
  EXPECT_EQ(names(), "ab");
}

struct ListPictures : PictureTest {};

TEST_F(ListPictures, ShowTheRowsThatAreInView) {
  auto list = ListView::create();
  list->setPosition(100, 100);
  list->setContentSize({300, 200});
  list->setBackgroundSolid(true);
  list->setBackgroundColor({32, 32, 40});
  for (int i = 0; i < 100; ++i) {
    auto row = Layout::create();
    row->setContentSize({280, 28});
    row->setBackgroundSolid(true);
    row->setBackgroundColor(i % 2 ? Color3B{64, 64, 80} : Color3B{80, 64, 48});
    auto name = Text::create("第" + std::to_string(i + 1) + "行 row", "", 16);
    name->setAnchorPoint({0, 0.5f});
    name->setPosition(8, 14);
    row->addChild(name);
    list->pushBackItem(row);
  }
  // 100 rows of 28 make 2800, less the view's 200 leaves a way of 2600, so 50 percent is 1300
  // down.
  list->jumpToPercentVertical(50);
  show(list);
  save("scrolled list");
  EXPECT_TRUE(looks(200, 99, color::black));
  EXPECT_TRUE(looks(200, 301, color::black));
  // The rows are 280 wide and end at x 380; the list goes on to 400.
  EXPECT_TRUE(looks(390, 150, {32, 32, 40}));
  EXPECT_TRUE(looks(395, 200, color::white)) << "the bar, half way down";
  EXPECT_TRUE(looks(395, 120, {32, 32, 40}));
}
