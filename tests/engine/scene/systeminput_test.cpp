/*
 * Checks the way from SDL events to what listeners hear, and how the picture fits a window of
 * another shape. The SystemInput tests hand events straight to Input::takeSystemEvent, and the
 * handlers have heard them by the end of the next Director::step. The ForcedWindow tests resize
 * the real window, so pixels and input must go through the same scaling. SDL counts y from the top
 * and the engine from the bottom, which the expected places take into account.
 */
#include "engine/scene/systeminput.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/gfx/font.h"
#include "engine/scene/director.h"
#include "engine/scene/label.h"
#include "engine/ui/layout.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct SystemInput : testing::Test {
  SystemInput() { Director::runScene(Scene::create()); }
  ~SystemInput() override { Director::reset(); }
};

/// The scene is 1280 x 720; half its size fits, with 60 pixels to spare above and below.
struct ForcedWindow : PictureTest {
  void SetUp() override {
    // The base comes first, since resize needs the window of the current GL context.
    PictureTest::SetUp();
    resize(640, 480);
  }
  void TearDown() override {
    // Puts the size back while the window is still set up, so that later tests do not start with
    // this one.
    resize(1280, 720);
    PictureTest::TearDown();
  }
  static void resize(int width, int height) {
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), width, height);
    // An update without any time passing lets the engine notice the new size.
    Director::update(0);
  }
};

// SDL gives finger places as parts of the window, from 0 to 1, but mouse places in window units.
SDL_Event finger(unsigned kind, SDL_FingerID id, float x, float y) {
  SDL_Event event{};
  event.tfinger = {.type = kind, .fingerId = id, .x = x, .y = y};
  return event;
}
SDL_Event button(unsigned kind, int y) {
  SDL_Event event{};
  event.button = {.type = kind, .button = SDL_BUTTON_LEFT, .x = 320, .y = y};
  return event;
}
}  // namespace

TEST_F(SystemInput, GivesKeysTheirNumbers) {
  int pressed = 0;
  Director::runningScene()->listen(KeyHandlers{.pressed = [&](int key, Event*) { pressed = key; }});
  const struct {
    SDL_Keycode code;
    int modifiers, key;
  } cases[] = {{SDLK_a, 0, key::Character + 'A'},
               {SDLK_a, KMOD_SHIFT, key::Character + 'A'},
               {SDLK_1, 0, key::Character + '1'},
               {SDLK_SPACE, 0, key::Character + ' '},
               {SDLK_BACKQUOTE, 0, key::Character + '`'},
               {SDLK_F12, 0, key::F12},
               {SDLK_RETURN, 0, key::Enter},
               {SDLK_KP_ENTER, 0, key::KpEnter},
               {SDLK_TAB, 0, key::Tab},
               {SDLK_TAB, KMOD_LSHIFT, key::BackTab},
               {SDLK_KP_7, KMOD_NUM, key::Character + '7'},
               {SDLK_KP_7, 0, key::KpHome},
               {SDLK_KP_0, 0, 0},
               {SDLK_KP_PLUS, 0, key::Character + '+'},
               {SDLK_PRINTSCREEN, 0, 0}};
  for (auto& [code, modifiers, key] : cases) {
    SDL_Event event{};
    event.key = {.type = SDL_KEYDOWN, .keysym = {.sym = code, .mod = uint16_t(modifiers)}};
    // Cleared each time, so that 0 means no handler was called and the number of the case before
    // cannot pass for an answer.
    pressed = 0;
    Input::takeSystemEvent(event);
    // The same key once more as a repeat. The handler stores only the number, so this checks which
    // key is heard and not how often. No key is released here either, and still the second SDLK_a
    // has to be heard.
    event.key.repeat = 1;
    Input::takeSystemEvent(event);
    Director::step(0);
    EXPECT_EQ(pressed, key) << SDL_GetKeyName(code) << " with " << modifiers;
  }
}

TEST_F(SystemInput, CountsFingersFromOneAndPlacesFromBelow) {
  std::vector<std::pair<int, Vec2>> touches;
  Director::runningScene()->listen(TouchHandlers{.began = [&](Touch* touch, Event*) {
    touches.emplace_back(touch->id, touch->location);
    return false;
  }});
  const Size size = Director::visibleSize();
  // Finger 77 becomes 1 and 99 becomes 2. Lifting 77 frees the 1, which 55 then gets. The mouse,
  // pressed below, is always 0 here.
  for (const auto& event : {finger(SDL_FINGERDOWN, 77, 0, 0), finger(SDL_FINGERDOWN, 99, 1, 1),
                            finger(SDL_FINGERUP, 77, 0, 0), finger(SDL_FINGERDOWN, 55, 0.5f, 0.25f)}) {
    Input::takeSystemEvent(event);
  }
  SDL_Event press{};
  press.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 10, .y = 20};
  Input::takeSystemEvent(press);
  Director::step(0);
  EXPECT_EQ(touches, (std::vector<std::pair<int, Vec2>>{{1, {0, size.height}},
                                                        {2, {size.width, 0}},
                                                        {1, {size.width / 2, size.height * 0.75f}},
                                                        {0, {10, size.height - 20}}}));
}

TEST_F(SystemInput, TurnsTheWheelTowardsTheUserToWhatLiesFurtherDown) {
  float turned = 0;
  Director::setMouseEvents(true);
  Director::runningScene()->listen(MouseHandlers{.scroll = [&](MouseEvent* event) { turned = event->scrollY; }});
  SDL_Event wheel{};
  // The precise value wins over the whole step and its sign is turned: -1.5 is heard as 1.5, not
  // 1.
  wheel.wheel = {.type = SDL_MOUSEWHEEL, .y = -1, .preciseY = -1.5f};
  Input::takeSystemEvent(wheel);
  Director::step(0);
  EXPECT_EQ(turned, 1.5f);
}

TEST_F(ForcedWindow, DrawsTextsAsLargeAsTheyAreShown) {
  resize(2560, 1440);
  const auto text = Label::create("中 Ag", "", 12);
  text->setAnchorPoint({0, 0});
  // In a window of twice the size this is pixel (200, 100.4). The comparison below starts at row
  // 100, so the text must sit on whole pixels to stay sharp.
  text->setPosition(100, 50.2f);
  show(text);
  const auto large = Fonts::paint("中 Ag", "", 24, color::white);
  int inked = 0;
  for (int y = 0; y < large->height(); ++y) {
    for (int x = 0; x < 24; ++x) {  // the first character: the distances are those of the small text
      // Rows of the painted text start at the top and those of at() at the bottom, hence the
      // turned row; + 3 picks the alpha. White text on black shows its alpha as red.
      const int alpha = large->pixels()[((large->height() - 1 - y) * large->width() + x) * 4 + 3];
      ASSERT_NEAR(at(200 + x, 100 + y).r, alpha, 1) << x << ", " << y;
      inked += alpha > 0;
    }
  }
  // Guards against two empty pictures agreeing with each other.
  EXPECT_GT(inked, 50);
}

TEST_F(ForcedWindow, LetsGoOfNothingInTheFrameOfItsPress) {
  std::vector<std::string> heard;
  // Takes any arguments, so one helper serves handlers of different kinds.
  const auto note = [&heard](const char* what) { return [&heard, what](auto...) { heard.emplace_back(what); }; };
  const auto node = Node::create();
  node->listen(KeyHandlers{.pressed = note("key"), .released = note("key up")});
  // Returning true claims the touch, so that the end of it is heard too.
  node->listen(TouchHandlers{.began = [&](Touch*, Event*) { return heard.emplace_back("touch"), true; },
                             .ended = note("touch up")});
  show(node);
  const auto key = [](unsigned kind) {
    SDL_Event event{};
    event.key = {.type = kind, .keysym = {.scancode = SDL_SCANCODE_F1, .sym = SDLK_F1}};
    return event;
  };
  using Heard = std::vector<std::string>;
  const struct {
    SDL_Event press, release;
    Heard first, second;
  } cases[] = {
      {key(SDL_KEYDOWN), key(SDL_KEYUP), {"key"}, {"key up", "key"}},
      {button(SDL_MOUSEBUTTONDOWN, 240), button(SDL_MOUSEBUTTONUP, 240), {"touch"}, {"touch up", "touch"}},
      {finger(SDL_FINGERDOWN, 7, 0.5f, 0.5f), finger(SDL_FINGERUP, 7, 0.5f, 0.5f), {"touch"}, {"touch up", "touch"}}};
  for (const auto& [press, release, first, second] : cases) {
    // Two full clicks wait in SDL's queue at once. The first frame may hear only the press, the
    // second the release and the next press, and the third the last release. The loop copies each
    // event because SDL_PushEvent wants a pointer to one that is not const.
    for (SDL_Event event : {press, release, press, release}) SDL_PushEvent(&event);
    Director::step(0);
    EXPECT_EQ(std::exchange(heard, {}), first);
    Director::step(0);
    EXPECT_EQ(std::exchange(heard, {}), second);
    Director::step(0);
    EXPECT_EQ(std::exchange(heard, {}), Heard{second[0]});
  }
}

TEST_F(ForcedWindow, HearsNoPressBesideThePictureButTheEndOfADrag) {
  std::string heard;
  const auto note = [&heard](const char* what) { return [&heard, what](auto...) { heard += what; }; };
  const auto node = Node::create();
  Director::setMouseEvents(true);
  node->listen(MouseHandlers{.down = note("down "), .up = note("up "), .move = note("move ")});
  node->listen(
      TouchHandlers{.began = [&](Touch*, Event*) { return heard += "touch ", true; }, .ended = note("touch up ")});
  show(node);
  // Window rows from the top: the picture covers 60 to 420 of 480, so 30 is in the upper bar and
  // 240 in the middle. For a finger, 0.05 * 480 = 24 is in the bar as well.
  constexpr int bar = 30, picture = 240;
  const struct {
    SDL_Event press, release;
    std::string heard;
  } cases[] = {
      {button(SDL_MOUSEBUTTONDOWN, bar), button(SDL_MOUSEBUTTONUP, picture), ""},
      {finger(SDL_FINGERDOWN, 7, 0.5f, 0.05f), finger(SDL_FINGERUP, 7, 0.5f, 0.5f), ""},
      {button(SDL_MOUSEBUTTONDOWN, picture), button(SDL_MOUSEBUTTONUP, bar), "move touch down touch up up "},
      {finger(SDL_FINGERDOWN, 7, 0.5f, 0.5f), finger(SDL_FINGERUP, 7, 0.5f, 0.05f), "touch touch up "},
  };
  for (const auto& [press, release, expected] : cases) {
    // A step after each event, so that press and release fall into different frames.
    for (const auto& event : {press, release}) Input::takeSystemEvent(event), Director::step(0);
    EXPECT_EQ(std::exchange(heard, ""), expected) << "a window may have gone from under the mouse before it pressed";
  }
}

TEST_F(ForcedWindow, ShowsTheWholePictureScaledAndInputFollows) {
  const auto ground = ColorLayer::create(color::blue);
  const auto corner = Layout::create();
  corner->setPosition(1080, 520);
  corner->setContentSize({100, 100});
  corner->setClipping(true);
  // As large as the scene, so only the clip of the layout keeps it to 100 x 100.
  corner->addChild(ColorLayer::create(color::red));
  ground->addChild(corner);
  show(ground);
  ASSERT_EQ(picture_->height(), 480);
  EXPECT_TRUE(looks(0, 59, color::black));
  EXPECT_TRUE(looks(0, 60, color::blue));
  EXPECT_TRUE(looks(639, 419, color::blue));
  EXPECT_TRUE(looks(639, 420, color::black));
  // (1080, 520) is shown at 1080 / 2 = 540 and 520 / 2 + 60 = 320, and the 100 x 100 clip covers
  // 50 x 50 pixels from there.
  EXPECT_TRUE(looks(540, 320, color::red));
  EXPECT_TRUE(looks(589, 369, color::red));
  EXPECT_TRUE(looks(590, 370, color::blue)) << "the clip is scaled too";

  std::vector<Vec2> touches;
  ground->listen(TouchHandlers{.began = [&](Touch* touch, Event*) {
    touches.push_back(touch->location);
    return false;
  }});
  SDL_Event press{};
  // Row 160 from the top is 320 from the bottom; without the bar that is 260, and doubled 520. The
  // finger at 0.125 * 480 = 60 hits the upper edge of the picture, 720.
  press.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 540, .y = 160};
  for (const auto& event : {press, finger(SDL_FINGERDOWN, 7, 0.25f, 0.125f), finger(SDL_FINGERUP, 7, 0.25f, 0.125f)}) {
    Input::takeSystemEvent(event);
  }
  Director::step(0);
  EXPECT_EQ(touches, (std::vector<Vec2>{{1080, 520}, {320, 720}}));
}
