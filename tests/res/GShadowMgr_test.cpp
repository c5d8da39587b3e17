/*
 * Draws a row of five pixels through one of the manager's programs and looks at the colour in the
 * middle, pixel 2, which has two neighbours on either side. The fixture puts the row on white
 * ground, so a pixel that a program makes transparent reads as white. A table of rows covers seven
 * program states, a second test covers clear pictures added as light, and the last one separates
 * what two states share from what is their own.
 */
#include "res/GShadowMgr.h"

#include "engine/scene/sprite.h"
#include "support/Picture.h"

using engine::Color4B;

namespace {

const Color4B black{0, 0, 0}, dark{20, 20, 20}, bright{200, 100, 50}, clear{0, 0, 0, 0}, white{};

struct Shadows : PictureTest {
  /// A row of five pixels on white ground.
  void showRow(const std::array<Color4B, 5>& row, const engine::RefPtr<engine::ProgramState>& state) {
    auto ground = engine::Sprite::createWithTexture(engine::Texture::solid(5, 1, white));
    ground->setAnchorPoint({0, 0});
    // The five colours lie in one run of memory, so a pointer to the first channel of the first
    // one hands over the whole row.
    auto texture = engine::Texture::create(5, 1, &row[0].r);
    // Without this the sampling could mix neighbouring pixels, and exact colours couldn't be
    // expected.
    texture->setNearest(true);
    auto sprite = engine::Sprite::createWithTexture(texture);
    sprite->setAnchorPoint({0, 0});
    sprite->setProgramState(state);
    ground->addChild(sprite);
    show(ground);
  }

  GRES::GShadowMgr* const shadows = GRES::GShadowMgr::getInstance();
};

}  // namespace

TEST_F(Shadows, ChangeTheColoursOfPictures) {
  const auto shared = [](engine::Program* program) { return engine::ProgramState::create(program); };
  const auto custom = shared(shadows->getShadow_Custom()), highlight = shared(shadows->getShadow_Hightlight()),
             noBlack = shared(shadows->getShadow_BlackToTransparent()),
             fade = shared(shadows->getShadow_BlackFadeTransparent()),
             shadow = shadows->getBlackShadowProgramState({5, 1}), skill = shadows->getShadow_Skill({255, 0, 51}),
             stroke = shadows->getStrokeProgramState(1, {5, 1}, {9, 9, 9});
  // The outcome can be reckoned over white. Highlight adds 76 to a channel and stops at 255: 230,
  // 128, 0 become 255, 204, 76. The fade gives 102 an opacity of 102 / 255 = 0.4, so 40.8 + 153
  // shows as 194. The greys 204, 229 and 242 are black at opacities of about 0.2, 0.1 and 0.05.
  const struct {
    engine::RefPtr<engine::ProgramState> state;
    std::array<Color4B, 5> row;
    Color4B expected;
  } cases[] = {
      {custom, {black, black, bright, black, black}, bright},
      {highlight, {black, black, {230, 128, 0}, black, black}, {255, 204, 76}},
      {noBlack, {bright, bright, black, bright, bright}, white},
      {noBlack, {bright, bright, {0, 0, 1}, bright, bright}, {0, 0, 1}},
      {fade, {black, black, {102, 102, 102}, black, black}, {194, 194, 194}},
      // Black beside the dark of a shadow is a little black, and the dark beside black too.
      {shadow, {bright, dark, black, dark, bright}, {204, 204, 204}},
      {shadow, {bright, dark, black, bright, dark}, {229, 229, 229}},
      {shadow, {dark, bright, black, bright, dark}, {229, 229, 229}},
      {shadow, {dark, bright, black, black, bright}, {242, 242, 242}},
      {shadow, {bright, black, black, black, bright}, white},
      {shadow, {bright, black, dark, black, bright}, {204, 204, 204}},
      {shadow, {black, dark, dark, bright, black}, dark},
      {shadow, {black, black, bright, black, black}, bright},
      {skill, {black, black, {100, 100, 100}, black, black}, {255, 100, 131}},
      {skill, {bright, bright, black, bright, bright}, white},
      {stroke, {clear, bright, clear, clear, clear}, black},
      {stroke, {bright, clear, clear, clear, bright}, white},
      {stroke, {clear, clear, bright, clear, clear}, bright},
  };
  for (const auto& one : cases) {
    showRow(one.row, one.state);
    EXPECT_TRUE(looks(2, 0, one.expected)) << &one - cases;
  }
}

TEST_F(Shadows, HighlightNothingWhereAPictureIsClearThoughItIsAddedAsLight) {
  auto ground = engine::Sprite::createWithTexture(engine::Texture::solid(5, 1, dark));
  auto light = engine::Sprite::createWithTexture(engine::Texture::solid(5, 1, clear));
  for (auto* sprite : {ground.get(), light.get()}) sprite->setAnchorPoint({0, 0});
  light->setProgram(shadows->getShadow_Hightlight());
  light->setBlend(engine::blendScreen);
  ground->addChild(light);
  show(ground);
  // Light that came through in spite of the clear pixels would lift the ground above its 20.
  EXPECT_TRUE(looks(2, 0, dark));
}

TEST_F(Shadows, ShareTheirProgramsAndNotTheirValues) {
  EXPECT_EQ(shadows->getShadow_Custom(), shadows->getShadow_Custom());
  const auto small = shadows->getBlackShadowProgramState({5, 1}), large = shadows->getBlackShadowProgramState({50, 10});
  EXPECT_EQ(small->program(), large->program());
  EXPECT_NE(small->values()[0], large->values()[0]);
}
