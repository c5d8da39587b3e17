#include "engine/scene/systeminput.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/scene/director.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct SystemInput : testing::Test {
  SystemInput() { Director::runScene(Scene::create()); }
  ~SystemInput() override { Director::reset(); }
};

SDL_Event finger(unsigned kind, SDL_FingerID id, float x, float y) {
  SDL_Event event{};
  event.tfinger = {.type = kind, .fingerId = id, .x = x, .y = y};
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
    pressed = 0;
    Input::takeSystemEvent(event);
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
  wheel.wheel = {.type = SDL_MOUSEWHEEL, .y = -1, .preciseY = -1.5f};
  Input::takeSystemEvent(wheel);
  Director::step(0);
  EXPECT_EQ(turned, 1.5f);
}
