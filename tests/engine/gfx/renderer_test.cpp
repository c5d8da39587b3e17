/*
 * Draws simple quads through the renderer and checks single pixels of the window and the number of
 * draw calls. Between them the tests cover how quads are gathered into calls, when uniform values
 * are taken over, how clips and masks nest, and what happens around commands that call OpenGL
 * themselves. Each picture is made inside draw(), and looks() and drawCalls() are asked
 * afterwards, about the latest one. Clips and masks are stacks, so each push or finished mask has
 * its pop before the frame ends.
 */
#include "engine/gfx/renderer.h"

#include <GLES2/gl2.h>

#include "engine/gfx/program.h"
#include "support/LogLines.h"
#include "support/Picture.h"

using namespace engine;

namespace {
const Color4B white{255, 255, 255}, black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255};

/// A quad that shows the whole texture.
void quad(Renderer& renderer, Rect r, Color4B color, Texture* texture = nullptr, ProgramState* state = nullptr,
          Blend blend = blendNormal) {
  const float right = r.x + r.width, top = r.y + r.height;
  // The corners come as top left, top right, bottom left, bottom right. Texture rows count
  // downwards while y counts upwards, so the upper corners get 0.
  renderer.drawQuad(texture, state, blend,
                    {{{r.x, top}, color, {0, 0}},
                     {{right, top}, color, {1, 0}},
                     {{r.x, r.y}, color, {0, 1}},
                     {{right, r.y}, color, {1, 1}}});
}

struct RendererTest : PictureTest {};
}  // namespace

TEST_F(RendererTest, ShowsTheFirstRowOfAPictureAbove) {
  const Color4B pixels[] = {red, blue};
  auto texture = Texture::create(1, 2, &pixels[0].r);
  // Otherwise the two pixels would blend into each other when stretched to 20.
  texture->setNearest(true);
  draw([&](Renderer& renderer) { quad(renderer, {10, 10, 20, 20}, white, texture); });
  // The quad covers 10 to 29 both ways, so 30 is already outside.
  EXPECT_TRUE(looks(10, 29, red));
  EXPECT_TRUE(looks(29, 10, blue));
  EXPECT_TRUE(looks(30, 10, black));
  EXPECT_TRUE(looks(10, 30, black));
}

TEST_F(RendererTest, DrawsNeighboursOfEqualStateInOneCall) {
  auto program =
      Program::create(Program::standardVertexSource(),
                      "uniform sampler2D uTexture; uniform vec2 uShade; varying vec4 vColor;\n"
                      "varying vec2 vTexCoord; void main() { gl_FragColor = vec4(vColor.rgb * uShade.x, 1.0); }");
  // Draws 1000 quads whose shade takes `values` different values in turn and returns the calls it
  // took: with 2, the shades are 1, 0.5, 1, 0.5 and so on.
  const auto calls = [&](int values) {
    draw([&](Renderer& renderer) {
      for (int i = 0; i < 1000; ++i) {
        // A new state for each quad, so that states must be compared by program and values, not by
        // address.
        auto state = ProgramState::create(program);
        state->set("uShade", Vec2{1.f / float(i % values + 1), 0});
        quad(renderer, {float(i), 0, 1, 10}, white, nullptr, state);
      }
    });
    return Renderer::drawCalls();
  };
  EXPECT_EQ(calls(1), 1);
  // Each neighbour differs here. Equal states further apart are not brought together, as that
  // would change the order of drawing.
  EXPECT_EQ(calls(2), 1000);
  // The picture is that of the second run: 500 is even and keeps its white, 501 is halved.
  EXPECT_TRUE(looks(500, 5, white));
  EXPECT_TRUE(looks(501, 5, {128, 128, 128}));
}

TEST_F(RendererTest, KeepsTheUniformValuesThatAStateHadWhenItWasDrawn) {
  auto state = ProgramState::create(Program::create(
      Program::standardVertexSource(),
      "uniform vec3 uTint; uniform float uMore; void main() { gl_FragColor = vec4(uTint + uMore, 1.0); }"));
  draw([&](Renderer& renderer) {
    state->set("uTint", Vec3{1, 0, 0});
    quad(renderer, {0, 0, 10, 10}, white, nullptr, state);
    // The first quad is already handed over, so it must have kept its own red.
    state->set("uTint", Vec3{0, 0, 1});
    // Blue and 1 on each channel is cut off at full white.
    state->set("uMore", 1.f);
    quad(renderer, {10, 0, 10, 10}, white, nullptr, state);
    // Uniforms stay in an OpenGL program from one draw to the next, so values that this state
    // never set must be put back to 0, or the quad would be white.
    auto bare = ProgramState::create(state->program());
    quad(renderer, {20, 0, 10, 10}, white, nullptr, bare);
  });
  EXPECT_TRUE(looks(5, 5, red));
  EXPECT_TRUE(looks(15, 5, white));
  EXPECT_TRUE(looks(25, 5, black)) << "a bare program has no values of earlier states";
}

TEST_F(RendererTest, LetsAProgramTellBlackFromAlmostBlack) {
  const Color4B pixels[] = {{0, 0, 0}, {0, 0, 1}};
  auto texture = Texture::create(2, 1, &pixels[0].r);
  texture->setNearest(true);
  // Pure black is discarded and lets the white ground show; the other pixel, one step of blue
  // away, must be drawn. Any rounding on the way would make the two alike.
  auto state = ProgramState::create(Program::create(
      Program::standardVertexSource(),
      "uniform sampler2D uTexture; varying vec4 vColor; varying vec2 vTexCoord; void main() {\n"
      "  vec4 c = texture2D(uTexture, vTexCoord); if (c.r + c.g + c.b == 0.0) discard; gl_FragColor = vColor * c; }"));
  draw([&](Renderer& renderer) {
    quad(renderer, {0, 0, 20, 10}, white);
    quad(renderer, {0, 0, 20, 10}, white, texture, state);
  });
  EXPECT_EQ(at(5, 5), white);
  EXPECT_EQ(at(15, 5), (Color4B{0, 0, 1}));
}

TEST_F(RendererTest, DrawsLikeTheDefaultWhenAProgramDoesNotCompile) {
  LogLines lines;
  auto broken = ProgramState::create(Program::create(Program::standardVertexSource(), "void main() { nonsense }"));
  // The second frame shows that the failure is remembered and not logged anew.
  for (int frame = 0; frame < 2; ++frame) {
    draw([&](Renderer& renderer) { quad(renderer, {0, 0, 10, 10}, green, nullptr, broken); });
  }
  EXPECT_TRUE(looks(5, 5, green));
  EXPECT_EQ(lines.count("does not compile"), 1);
}

TEST_F(RendererTest, DropsWhatNobodyCanSee) {
  draw([&](Renderer& renderer) {
    // Ends at x = 0, where the window begins; the next quad starts at y = 720, where it ends.
    // Touching an edge is not being seen.
    quad(renderer, {-20, 0, 20, 20}, white);
    quad(renderer, {0, 720, 20, 20}, white);
    renderer.pushClip({100, 100, 50, 50});
    quad(renderer, {0, 0, 100, 100}, white);
    // The clip reaches to 150, so a shape from 140 overlaps it by 10, while one from 150 merely
    // touches it.
    EXPECT_TRUE(renderer.sees({140, 140, 50, 50}));
    EXPECT_FALSE(renderer.sees({150, 150, 50, 50}));
    // Has no area in common with the outer clip, so even a quad over the whole window is dropped.
    renderer.pushClip({0, 0, 100, 100});
    quad(renderer, {0, 0, 1280, 720}, white);
    renderer.popClip();
    renderer.popClip();
  });
  EXPECT_EQ(Renderer::drawCalls(), 0);
}

TEST_F(RendererTest, ClipsShapesAtTheEdgeOfTheWindowAndInsideEachOther) {
  draw([&](Renderer& renderer) {
    renderer.pushClip({10, 10, 100, 100});
    // Together with the outer clip this leaves x from 50 to 109 and y from 10 to 59. The black
    // points checked below lie one pixel outside each side.
    renderer.pushClip({50, 0, 100, 60});
    quad(renderer, {0, 0, 1280, 720}, red);
    renderer.popClip();
    // Lies outside the inner clip, so it shows that the pop brings the outer one back.
    quad(renderer, {20, 20, 5, 5}, green);
    renderer.popClip();
    quad(renderer, {200, 0, 10, 10}, blue);
  });
  EXPECT_TRUE(looks(50, 10, red));
  EXPECT_TRUE(looks(109, 59, red));
  for (auto [x, y] : {std::pair(49, 30), {110, 30}, {60, 9}, {60, 60}}) EXPECT_TRUE(looks(x, y, black));
  EXPECT_TRUE(looks(22, 22, green));
  EXPECT_TRUE(looks(205, 5, blue));
}

TEST_F(RendererTest, ShowsOnlyWhatLiesInsideAllMasks) {
  // Leaves a mask in force until popMask. What is drawn between begin and end shapes the mask and
  // is not itself shown, which is why 49, 75 stays black.
  const auto mask = [](Renderer& renderer, Rect rect, int alpha = 255) {
    renderer.beginMask(0.5f);
    quad(renderer, rect, {255, 255, 255, alpha});
    quad(renderer, rect, {255, 255, 255, alpha});  // what overlaps counts once
    renderer.endMask();
  };
  draw([&](Renderer& renderer) {
    const Rect all{0, 0, 1280, 720};
    mask(renderer, {0, 0, 100, 100});
    mask(renderer, {50, 50, 100, 100});
    // Shows from 50 to 99 both ways, where the two masks overlap.
    quad(renderer, all, red);
    renderer.popMask();
    // Takes the place of the second mask inside the first, so blue is held to this small square.
    mask(renderer, {0, 50, 20, 20});
    quad(renderer, all, blue);
    renderer.popMask();
    // 127 of 255 is 0.498, just under the threshold of 0.5, so this mask is empty and the white
    // appears nowhere.
    mask(renderer, {0, 0, 10, 10}, 127);
    quad(renderer, all, white);
    renderer.popMask();
    quad(renderer, {0, 0, 10, 10}, green);
    renderer.popMask();
    quad(renderer, {300, 0, 10, 10}, green);
  });
  EXPECT_TRUE(looks(75, 75, red));
  EXPECT_TRUE(looks(10, 60, blue));
  EXPECT_TRUE(looks(5, 5, green)) << "too faint to be a mask";
  EXPECT_TRUE(looks(305, 5, green));
  for (auto [x, y] : {std::pair(49, 75), {75, 49}, {101, 75}, {25, 60}}) EXPECT_TRUE(looks(x, y, black));
}

TEST_F(RendererTest, RunsCommandsInOrderAndMendsWhatTheyChange) {
  auto command = make<DrawCommand>();
  // Leaves behind a scissor, a clear colour, a program, a colour mask, a viewport and bindings
  // that would each spoil later drawing if they stayed.
  command->run = [] {
    glEnable(GL_SCISSOR_TEST);
    glScissor(0, 0, 50, 50);
    glClearColor(0, 0, 1, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glUseProgram(0);
    glDisable(GL_BLEND);
    // Has to follow glClear, which writes nothing while the colours are masked.
    glColorMask(0, 0, 0, 0);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glViewport(0, 0, 1, 1);
    glBindTexture(GL_TEXTURE_2D, 0);
  };
  draw([&](Renderer& renderer) {
    // Must reach the window before the command runs; drawn later, it would cover the blue.
    quad(renderer, {0, 0, 100, 20}, red);
    renderer.add(command);
    // With alpha 0 this quad is invisible if blending is on again, and plain green if it is not.
    quad(renderer, {0, 0, 10, 10}, {0, 255, 0, 0});
    // Lies outside the command's scissor of 50 pixels, so it appears only when that is lifted.
    quad(renderer, {90, 0, 10, 10}, green);
  });
  EXPECT_TRUE(looks(30, 5, blue)) << "over what came before";
  EXPECT_TRUE(looks(5, 5, blue));
  // Beyond the scissor, so the command's clearing did not touch it.
  EXPECT_TRUE(looks(70, 5, red));
  EXPECT_TRUE(looks(95, 5, green));
}

TEST_F(RendererTest, DrawsMoreShapesThanIndicesCanCount) {
  draw([&](Renderer& renderer) {
    // 40,000 quads have 160,000 corners, while indices of 16 bits reach 65,536, enough for 16,384
    // quads. Each quad fills one pixel, 1280 to a row: the red ones end within row 15 and the last
    // green one, 39,999, is in row 31.
    for (int i = 0; i < 40000; ++i) quad(renderer, {float(i % 1280), float(i / 1280), 1, 1}, i < 20000 ? red : green);
  });
  EXPECT_TRUE(looks(0, 0, red));
  EXPECT_TRUE(looks(1279, 14, red));
  EXPECT_TRUE(looks(1279, 30, green));
  // Row 32 is the first that no quad reaches.
  EXPECT_TRUE(looks(0, 32, black));
}
