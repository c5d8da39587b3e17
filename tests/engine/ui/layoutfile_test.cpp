/*
 * Builds node trees from JSON descriptions, in which a key such as "text title" makes a node of
 * that kind and name and other keys set properties. Most tests write a small file into a temporary
 * search folder, load it and look nodes up by their path; check returns the faults of a file as
 * text. Further tests refit a tree to a new size, define kinds in files, and feed in damaged text
 * or descriptions that would unfold into enormous trees. A small window class shows loaded nodes
 * wired to touch listeners.
 */
#include "engine/ui/layoutfile.h"

#include <gmock/gmock.h>

#include "engine/io/files.h"
#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/listview.h"
#include "engine/ui/loadingbar.h"
#include "engine/ui/text.h"
#include "support/Damage.h"
#include "support/LogLines.h"
#include "support/Stage.h"
#include "support/TempFolder.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {
// The star in a name becomes a number, and repeat gives columns, rows and the step for each, with
// rows going down. So cell10 lies at 20 + 4 * 66 = 284 and 104 - 66 = 38. The panel names no size
// and takes that of the window, 360 x 200.
const char* const bag = R"({ "size": [360, 200],
  "layout panel": { "fill": "#202028",
    "text title":  { "at": ["50%", 184], "text": "Bag" },
    "image close": { "at": [342, 184], "size": [28, 28], "picture": "csbMobile/public/close.png", "touch": true },
    "layout cell*": { "at": [20, 104], "size": [56, 56], "fill": "#404050", "touch": true, "repeat": [5, 2, 66, 66] }
  } })";

struct LayoutFiles : Stage {
  LayoutFiles() { Files::addSearchPath(folder.path(), true); }

  // Writes a .json but asks for the .csb of the same name: the loader has to find the one for the
  // other.
  RefPtr<Layout> load(const std::string& text) {
    folder.write("window.json", text);
    return LayoutFile::load("window.csb");
  }
  // Each entry of required is a node path, with an optional ":kind" that the node has to satisfy.
  std::vector<std::string> check(const std::string& text, const std::vector<std::string>& required = {}) {
    folder.write("window.json", text);
    return LayoutFile::check("window.json", required);
  }

  TempFolder folder;
};

/// Goods in cells, a button that closes it; follows the finger and comes to the front when touched.
struct BagWindow : Widget {
  static RefPtr<BagWindow> create() { return engine::create<BagWindow>(); }
  bool init() override {
    if (!Widget::init()) return false;
    auto root = LayoutFile::load("csbMobile/bag.csb");
    // A failed init makes create return null, which is how a caller learns that the file is
    // missing.
    if (!root) return false;
    addChild(root);
    // With the anchor at the top left, position names the upper left corner: placed at (100, 500),
    // the window covers y 300 to 500.
    setAnchorPoint({0, 1});
    setContentSize(root->getContentSize());
    setTouchEnabled(true);
    setTouchListener([](Widget* w, int kind) {
      if (kind == TouchMoved) w->setPosition(w->position() + w->touchDelta());
    });
    for (int i = 0; i < 10; ++i) {
      auto* cell = root->child<Widget>("panel/cell" + std::to_string(i + 1));
      auto icon = Sprite::create();
      icon->setPosition(28, 28);
      cell->addChild(icon, 2);
      icons.push_back(icon);
      cell->addTouchBeginInterceptListener([](Widget*, Event* e) { return e->mark == 0; });
      cell->setTouchListener([this, i](Widget*, int kind) {
        // Kinds from TouchEnded upwards take in a cancelled touch as well as a lifted finger, so
        // either way the cell adds its index.
        if (kind >= TouchEnded) released += std::to_string(i);
      });
    }
    root->child<Widget>("panel/close")->setClickListener([this](Widget*) { setVisible(false); });
    auto watcher = Widget::create();
    watcher->setAnchorPoint({0, 0});
    watcher->setContentSize(getContentSize());
    watcher->setTouchEnabled(true);
    // The watcher covers the whole window and lies above the root, so it has to let touches
    // through; otherwise the cells and the close button beneath would not get them.
    watcher->setSwallowTouches(false);
    watcher->setTouchListener([this](Widget*, int kind) {
      // Each touch that begins raises the window by one, so two taps take it from 100 to 102.
      if (kind == TouchBegan) setLocalZOrder(++topZ);
    });
    addChild(watcher, 5);
    setVisible(false);
    return true;
  }
  std::vector<Sprite*> icons;
  std::string released;
  int topZ = 100;
};
}  // namespace

TEST_F(LayoutFiles, HoldWhatAWindowNeeds) {
  EXPECT_FALSE(BagWindow::create()) << "no file, no window";
  folder.write("csbMobile/bag.json", bag);
  // A required kind may be a more general one: the close button is an image and passes as a
  // widget.
  EXPECT_THAT(LayoutFile::check("csbMobile/bag.csb", {"panel/title:text", "panel/close:widget", "panel/cell10"}),
              IsEmpty());
  EXPECT_THAT(LayoutFile::check("csbMobile/bag.csb", {"panel/cell11"}), ElementsAre(HasSubstr("panel/cell11")));

  auto window = BagWindow::create();
  ASSERT_TRUE(window);
  scene()->addChild(window);
  window->setPosition(100, 500);
  window->setVisible(true);
  auto* const cell = window->findByName("cell1");
  EXPECT_EQ(cell->position(), (Vec2{20, 104}));
  EXPECT_EQ(window->findByName("cell10")->position(), (Vec2{284, 38}));

  Input::tap(cell->toWorld({28, 28}));
  Input::tap(window->findByName("cell10")->toWorld({28, 28}));
  Director::step(0);
  EXPECT_EQ(window->released, "09");
  EXPECT_EQ(window->localZOrder(), 102) << "the watcher hears of both";

  // This point is bare panel: the upper cells end at 104 + 56 = 160 and the close button lies far
  // to the right. The touch therefore reaches the window itself, which moves by the finger's (10,
  // 20).
  Input::touchBegan(0, window->toWorld({100, 175}));
  Input::touchMoved(0, window->toWorld({110, 195}));
  Input::touchEnded(0, window->toWorld({110, 195}));
  Director::step(0);
  EXPECT_EQ(window->position(), (Vec2{110, 520}));
  Input::tap(window->toWorld({342, 184}));
  Director::step(0);
  EXPECT_FALSE(window->isVisible());
}

TEST_F(LayoutFiles, FitTheirNodesToANewSize) {
  // The file is made for a width of 100 and loaded at 160, so there are 60 to share out. Centre
  // moves by half of it, 20 + 30 = 50, right by all of it, 20 + 60 = 80, and wide keeps its place
  // and grows, 40 + 60 = 100. Top concerns the height, which stays the same.
  const struct {
    std::string pin;
    float x, width;
  } cases[] = {{"left", 20, 40}, {"center", 50, 40}, {"right", 80, 40}, {"wide", 20, 100}, {"top", 20, 40}};
  for (auto& [pin, x, width] : cases) {
    folder.write("fit.json", R"({"size": [100, 100], "widget a": {"anchor": [0, 0], "at": [20, 0], "size": [40, 40],
                                 "pin": ")" +
                                 pin + "\"}}");
    auto root = LayoutFile::load("fit.json", {160, 100});
    Node* const child = root->childByName("a");
    // The second round shows that a refit without a change of size moves nothing; a shift added
    // twice would show here.
    for (int round = 0; round < 2; ++round) {
      EXPECT_EQ(child->position(), (Vec2{x, 0})) << pin;
      EXPECT_EQ(child->getContentSize(), (Size{width, 40})) << pin;
      LayoutFile::refit(root);
    }
    child->setPosition(1, 1);
    root->setContentSize({100, 100});
    LayoutFile::refit(root);
    // Refit applies the change of size to the place the node has now, not to the one in the file.
    // Going from 160 back to 100, a centred node at 1 lands on 1 - 30 = -29 and a right one on 1 -
    // 60 = -59.
    const float back = pin == "center" ? -30 : pin == "right" ? -60 : 0;
    EXPECT_EQ(child->position(), (Vec2{1 + back, 1})) << "what code changed stays";
  }
}

TEST_F(LayoutFiles, PinWhatHasNoSizeToItsParent) {
  folder.write("fit.json", R"({"size": [100, 100], "layout a": {"list b": {}, "text c": {"at": ["50%", "100%"],
                               "pin": "center top"}}})");
  auto root = LayoutFile::load("fit.json", {160, 50});
  // Neither a nor b names a size, so the size of the root is handed down through both.
  EXPECT_EQ(root->child<Node>("a/b")->getContentSize(), (Size{160, 50}));
  // At the file's own size c would be at (50, 100). The root is 60 wider and 50 lower, which
  // shifts it by half of 60 and by -50.
  EXPECT_EQ(root->child<Node>("a/c")->position(), (Vec2{80, 50}));
}

TEST_F(LayoutFiles, FitTheItemsOfAListToItsView) {
  folder.write("fit.json", R"({"size": [100, 100], "list l": {"inner": [300, 0],
                               "layout item*": {"repeat": [1, 3, 0, 0]}}})");
  auto root = LayoutFile::load("fit.json", {100, 150});
  for (int round = 0; round < 2; ++round) {
    // An item without a size is as wide as the inner container, 300, but as high as the view, 150.
    // Three of them make the content 450 high.
    EXPECT_EQ(root->child<Node>("l/item3")->getContentSize(), (Size{300, 150}));
    EXPECT_EQ(root->child<ListView>("l")->innerContainerSize(), (Size{300, 450}));
    LayoutFile::refit(root);
  }
  // The clone has to carry along what refit needs, since it is resized without being loaded again.
  const auto clone = root->clone();
  clone->setContentSize({100, 100});
  LayoutFile::refit(clone);
  EXPECT_EQ(clone->child<Node>("l/item3")->getContentSize(), (Size{300, 100}));
}

TEST_F(LayoutFiles, SetEveryProperty) {
  // Comments are allowed in the text. The name "t " keeps its trailing space, and the star in
  // "Hi*" stays as it is because nothing there is repeated.
  auto root = load(R"({ // a comment
    "size": [200, 100], "cascade": false,
    "node n": {"z": -3, "tag": 7, "scale": [2, 3], "rotation": 90, "opacity": 100, "color": [1, 2, 3],
               "visible": false},
    "text t ": {"text": "Hi*", "font": "f", "fontSize": 20, "color": "#01020304", "size": [90, 40], "align": "right bottom"},
    "button b": {"size": ["50%", "10%"], "enabled": false, "swallow": false, "touch": false},
    "bar r": {"percent": 30},
    "list l": {"size": [50, 50], "inner": [50, 80], "direction": "both", "widget i": {"size": [10, 70]}}
  })");
  ASSERT_TRUE(root);
  Node* const node = root->childByName("n");
  EXPECT_EQ(root->childAt(0), node);
  EXPECT_EQ(std::tuple(node->tag(), node->scaleX(), node->scaleY(), node->rotation(), int(node->opacity())),
            std::tuple(7, 2.f, 3.f, 90.f, 100));
  EXPECT_EQ(node->color(), (Color3B{1, 2, 3}));
  EXPECT_FALSE(node->isVisible());
  auto* const text = root->child<Text>("t ");
  ASSERT_TRUE(text);
  EXPECT_EQ(std::tuple(text->getString(), text->fontName(), text->fontSize()), std::tuple("Hi*", "f", 20.f));
  // Eight hex digits run red, green, blue, opacity.
  EXPECT_EQ(text->textColor(), (Color4B{1, 2, 3, 4}));
  EXPECT_EQ(text->getContentSize(), (Size{90, 40}));
  auto* const button = root->child<Button>("b");
  // Percentages count from the parent, 200 x 100: half of 200 is 100 and a tenth of 100 is 10.
  EXPECT_EQ(button->getContentSize(), (Size{100, 10}));
  EXPECT_FALSE(button->isEnabled() || button->isSwallowTouches() || button->isTouchEnabled());
  EXPECT_EQ(root->child<LoadingBar>("r")->percent(), 30);
  auto* const list = root->child<ListView>("l");
  EXPECT_EQ(list->items().size(), 1u);
  // The single item, 70 high, decides the height of the list's content; the 80 given as inner does
  // not hold.
  EXPECT_EQ(list->innerContainerSize(), (Size{50, 70}));
}

TEST_F(LayoutFiles, RepeatAndNumber) {
  auto root = load(R"({"size": [100, 100],
    "widget row*": {"at": [5, 50], "repeat": [1, 2, 0, 20], "from": 3, "tag": 10,
      "text name": {"text": "row *"},
      "widget cell*": {"repeat": [2, 1, 10, 0], "text t": {"text": "cell *"}}}})");
  ASSERT_TRUE(root);
  EXPECT_EQ(root->childCount(), 2);
  EXPECT_EQ(root->childByName("row4")->position(), (Vec2{5, 30}));
  EXPECT_EQ(root->childByName("row4")->tag(), 11);
  EXPECT_EQ(root->child<Text>("row4/name")->getString(), "row 4");
  // In nested repeats the star stands for the number of the nearest one: this is cell 2, not 4,
  // and it counts from 1 again in its row.
  EXPECT_EQ(root->child<Text>("row4/cell2/t")->getString(), "cell 2");
  EXPECT_EQ(root->child<Node>("row4/cell2")->position(), (Vec2{10, 0}));
}

TEST_F(LayoutFiles, KnowTheirOwnKinds) {
  folder.write("common.json", R"({"define": {"push": {"kind": "widget", "size": [120, 40], "touch": true,
                                                       "text text": {"at": ["50%", "50%"], "fontSize": 30}}}})");
  // Kinds build on one another: red extends push, which comes from the included file, and a node
  // of kind red adds its own values last.
  auto root = load(R"({"include": ["common.json"],
    "define": {"red": {"kind": "push", "color": "#ff0000", "text text": {"text": "Red"}}},
    "red plain": {}, "red sure": {"at": [100, 30], "size": [60, 40], "text text": {"text": "Sure"}}})");
  ASSERT_TRUE(root);
  auto* const sure = root->child<Widget>("sure");
  ASSERT_TRUE(sure);
  EXPECT_TRUE(sure->isTouchEnabled());
  EXPECT_EQ(sure->color(), color::red);
  // A child with the same kind and name is merged with the inherited one instead of being added
  // beside it. So one text remains, with the string from the node and the font size from push.
  EXPECT_EQ(sure->childCount(), 1);
  EXPECT_EQ(sure->child<Text>("text")->getString(), "Sure");
  EXPECT_EQ(sure->child<Text>("text")->fontSize(), 30);
  // The inherited 50% is taken of the node's own 60 x 40, not of the 120 x 40 in push.
  EXPECT_EQ(sure->child<Text>("text")->position(), (Vec2{30, 20}));
  EXPECT_EQ(root->child<Text>("plain/text")->getString(), "Red");
}

TEST_F(LayoutFiles, TellEveryFault) {
  // Each text holds one fault and has to give exactly one line, even where three copies share a
  // name. The line tells the file, the node and the cause; faults outside a named node are told of
  // root.
  const std::pair<std::string, std::string> cases[] = {
      {R"({"text a": {"txt": "b"}})", "window.json: a: unknown property txt"},
      {R"({"node a": {"touch": true}})", "window.json: a: unknown property touch"},
      {R"({"layout a": {"label b": {}}})", "window.json: a: label b: unknown kind"},
      {R"({"node a": {"pin": "lefty"}})", "window.json: a: pin: wrong value \"lefty\""},
      {R"({"node a": {"pin": "left right"}})", "window.json: a: pin: wrong value \"left right\""},
      {R"({"node a": {"size": [1]}})", "window.json: a: size: wrong value"},
      {R"({"node a": {}, "text a": {}})", "window.json: a: one name twice"},
      {R"({"node a": {"repeat": [3, 1, 0, 0]}})", "window.json: a: one name twice"},
      {R"({"node a": 5})", "window.json: root: node a: no object"},
      {R"({"include": ["none.json"]})", "window.json: root: none.json: missing"},
      {"[]", "window.json: root: no object"},
  };
  for (auto& [text, fault] : cases) EXPECT_THAT(check(text), ElementsAre(fault));
  EXPECT_THAT(check(R"({"size": [1, )"), ElementsAre(HasSubstr("line 1")));
  // A text passes as text and as widget but not as button, so only two of the four are missing.
  EXPECT_THAT(check(R"({"text a": {}})", {"a:text", "a:widget", "a:button", "b"}),
              ElementsAre("window.json: a:button: missing", "window.json: b: missing"));

  LogLines log;
  // Loading the same faulty file again builds it again but does not repeat the line in the log.
  // The check of the same text further up has not used that line up.
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(load(R"({"text a": {"txt": "b"}})")) << "the rest is built";
  EXPECT_EQ(log.count("unknown property txt"), 1);
  for (int i = 0; i < 2; ++i) EXPECT_FALSE(LayoutFile::load("none.csb"));
  EXPECT_EQ(log.count("none.json"), 1);
}

TEST_F(LayoutFiles, SurviveDamage) {
  const LogLines log;
  const std::string good =
      R"({"size": [360, 200], "define": {"cell": {"kind": "layout", "size": [9, "50%"], "text t": {}}},
    "scroll view": {"size": [300, 100], "inner": [300, 900], "bar": true, "direction": "both", "pin": "wide top",
      "cell row*": {"repeat": [2, 9, 20, 30], "from": 3, "tag": 5, "text t": {"text": "*", "fontSize": 20}}},
    "list names": {"button b*": {"repeat": [1, 5, 0, 0], "size": [90, 20], "scale": 0.5}},
    "bar life": {"percent": 30, "color": "#ff0000", "opacity": 99, "rotation": 45, "visible": false}})";
  int built = 0;
  // Damaged text may give no root, which is fine. Whatever is built also has to survive a refit, a
  // clone and a search, whether or not the search finds anything.
  readDamaged(good, [&](const std::string& damaged) {
    const auto root = load(damaged);
    if (!root) return;
    ++built;
    LayoutFile::refit(root);
    root->clone()->findByName("names");
  });
  EXPECT_GT(built, 0);
  EXPECT_GT(log.count("window.json: "), 0);

  // Each kind holds two nodes of the kind before it, so a text of 30 short definitions would
  // unfold into 2^30 - 1 nodes, over a billion.
  std::string doubling = R"({"define": {"k0": {"kind": "scroll"})";
  for (int i = 1; i < 30; ++i) {
    const std::string kind = "k" + std::to_string(i), inner = "k" + std::to_string(i - 1);
    doubling += ", \"" + kind + R"(": {"kind": "scroll", ")" + inner + R"( a": {}, ")" + inner + R"( b": {}})";
  }
  // The second asks for 1e18 buttons. The third asks for 99 * 99 = 9801 texts of at least 99999
  // characters each, about 980 million in all.
  const std::string bombs[] = {doubling + R"(}, "k29 all": {}})",
                               R"({"button b*": {"repeat": [1e9, 1e9, 1, 1], "text t": {"text": "**"}}})",
                               R"({"text t": {"repeat": [99, 99, 1, 1], "text": ")" + std::string(99999, '*') + "\"}}"};
  for (auto& bomb : bombs) {
    // A root still comes back, with as much as the limit allows, and the peak stays within 64 MiB.
    EXPECT_LE(peakMemory([&] { EXPECT_TRUE(load(bomb)); }), 64u << 20);
    // The log is shared by the whole loop, so the count is 1, 2 and 3: one line for each text.
    EXPECT_EQ(log.count("too much: the rest is left out"), &bomb - bombs + 1);
  }
}

struct LayoutPictures : PictureTest {};

TEST_F(LayoutPictures, ShowTheBag) {
  const TempFolder folder;
  Files::addSearchPath(folder.path(), true);
  folder.write("bag.json", bag);
  auto root = LayoutFile::load("bag.json");
  root->setPosition(100, 100);
  show(root);
  save("bag panel");
  EXPECT_TRUE(looks(101, 101, {32, 32, 40}));
  // The root is at (100, 100), so the first cell starts at 100 + 20 and 100 + 104.
  EXPECT_TRUE(looks(120, 204, {64, 64, 80})) << "the first cell's lower left corner";
  EXPECT_TRUE(looks(119, 204, {32, 32, 40}));
  // The last cell ends at 284 + 56 = 340 and 38 + 56 = 94, so its last pixel is (439, 193) and x
  // 440 is panel again.
  EXPECT_TRUE(looks(439, 193, {64, 64, 80})) << "the last one's upper right corner";
  EXPECT_TRUE(looks(440, 193, {32, 32, 40}));
}
