// What the engine makes of the game's own pictures, to look at.
#include <filesystem>

#include "engine/io/files.h"
#include "engine/scene/layer.h"
#include "engine/scene/ninesprite.h"
#include "engine/scene/rendertexture.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct Pictures : PictureTest {
  // The path is made absolute from the working directory, so the tests must start where build/art
  // can be found.
  Pictures() { Files::addSearchPath(std::filesystem::absolute("build/art")); }

  static RefPtr<Sprite> picture(const std::string& frame) {
    return Sprite::createWithFrame(Frames::find(frame + ".png"));
  }
  /// Body, hair and weapon have their hot spot at the feet. Their sheets share the names of their frames.
  static RefPtr<Node> warrior(int direction) {
    auto figure = Node::create();
    for (const char* sheet : {"Role/png_warrior_man", "Hair/nan1", "Weapon/png_sabre"}) {
      // The frame names are the same in each sheet, so a picture is fetched right after its sheet
      // is added; adding all three first would give one frame three times. EXPECT is used because
      // ASSERT returns no value, and this function must return a node.
      EXPECT_TRUE(Frames::addAtlas(std::string(sheet) + ".plist"));
      figure->addChild(picture("walk_" + std::to_string(direction) + "_02"));
    }
    return figure;
  }
  static RefPtr<ColorLayer> grass() { return ColorLayer::create({96, 112, 72}); }
  static void put(Node* parent, const RefPtr<Node>& child, Vec2 place, int z = 0) {
    child->setPosition(place);
    parent->addChild(child, z);
  }
};
}  // namespace

TEST_F(Pictures, ScaledLayer) {
  ASSERT_TRUE(Frames::addAtlas("ground.plist") && Frames::addAtlas("things.plist"));
  const auto map = Layer::create();
  map->setScale(1.5f);
  for (int x = 0; x < 14; ++x) {
    for (int y = 0; y < 12; ++y) {
      // The sixteen tiles repeat every four columns and rows: x = 5, y = 6 gives 1 + 2 * 4,
      // grass_9.
      put(map, picture("grass_" + std::to_string(x % 4 + y % 4 * 4)), {float(x * 96), 720 - float(y * 64)});
    }
  }
  const struct {
    const char* thing;
    Vec2 place;
  } things[] = {{"house", {560, 440}}, {"maple1", {820, 470}}, {"pine1", {420, 380}}, {"lantern", {700, 360}},
                {"jars", {500, 300}},  {"rocks", {860, 300}},  {"bush", {360, 260}}};
  // What stands lower is drawn later, in front: the house at y = 440 gets z 560, the bush at y =
  // 260 gets 740. The warriors below follow the same rule, and the tiles stay under everything at
  // 0.
  for (auto& [thing, place] : things) put(map, picture(thing), place, 1000 - int(place.y));
  put(map, warrior(3), {640, 330}, 670);
  put(map, warrior(5), {800, 280}, 720);
  show(map);
  save("scaled layer");
  // A corner that the scaled tiles failed to reach would be too dark to pass.
  for (auto [x, y] : {std::pair(0, 0), {1279, 0}, {0, 719}, {1279, 719}}) EXPECT_GT(at(x, y).g, 40) << x << ", " << y;
}

TEST_F(Pictures, NinePatchPanel) {
  const auto ground = grass();
  const Rect panels[] = {
      {20, 20, 96, 96}, {140, 20, 700, 500}, {870, 20, 390, 120}, {870, 160, 48, 40}, {870, 240, 40, 300}};
  for (const Rect place : panels) {
    const auto panel = NineSprite::create("ui/panel.png");
    ASSERT_TRUE(panel);
    // The left cap is 32 wide. Two such caps do not fit into the panels that are 48 and 40 wide,
    // so these show how caps shrink.
    panel->setCapInsets({32, 32, 32, 32});
    panel->setAnchorPoint({0, 0});
    panel->setContentSize({place.width, place.height});
    put(ground, panel, {place.x, place.y});
  }
  show(ground);
  save("nine-patch panel");
}

TEST_F(Pictures, CompositeFigure) {
  const auto ground = grass();
  for (int direction = 0; direction < 8; ++direction) {
    put(ground, warrior(direction), {float(100 + direction * 150), 580});
    // As one picture it can fade as a whole.
    const auto target = RenderTexture::create(128, 90);
    const auto figure = warrior(direction);
    // The feet are the figure's origin, so this centres it in the 128 wide target with 10 pixels
    // to spare below.
    figure->setPosition(64, 10);
    target->begin();
    target->draw(figure);
    target->end();
    EXPECT_EQ(target->pixel(64, 30).a, 255);
    for (const bool seeThrough : {false, true}) {
      const auto whole = Sprite::createWithTexture(target->texture());
      // The target's rows start at the bottom, so a plain sprite would show it upside down.
      whole->setFlippedY(true);
      whole->setScale(seeThrough ? 1 : 2);
      if (seeThrough) whole->setBlend(blendScreen);
      if (seeThrough) whole->setOpacity(128);
      put(ground, whole, {float(100 + direction * 150), seeThrough ? 150.f : 360.f});
    }
  }
  show(ground);
  save("composite figure");
}
