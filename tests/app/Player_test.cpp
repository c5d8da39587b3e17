// What all tours rely on.
#include "support/Player.h"

#include <thread>

#include "engine/engine.h"
#include "net/GNetWorkMgr.h"

using namespace engine;
using sample::Port;

// Tests the player that drives the tours: that the connection and the clock hold, that only
// visible widgets can be pointed at, and that fingers, mouse and keys arrive as the right events.
// The first test runs against the sample server, the other two against a bare scene.
TEST(APlayer, StaysConnectedHoweverSlowTheServerIsAndLetsItsDelaysPassOnTheHeldClock) {
  Player player;
  player.logsIn();
  auto& server = player.server();
  const auto connection = [] { return GNET::GNetWorkMgr::getInstance()->channel().traffic(); };
  // Starting values: an unchanged port later means that there was no reconnect, and heartbeats are
  // counted from here.
  const int port = connection().port, heartbeats = server.count(Port::game, 1);
  // These 20 milliseconds pass in real time, whereas lets(20) passes 20 seconds on the held clock;
  // hence about 20 heartbeats, one more or less.
  server.disturb(Port::game, {.damage = [](auto&) { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }});
  player.lets(20);
  EXPECT_EQ(connection().port, port);
  EXPECT_NEAR(server.count(Port::game, 1) - heartbeats, 20, 1);
  EXPECT_EQ(server.world().now(), Clock::now());

  const size_t received = connection().received;
  server.send(sample::Message(1));
  player.lets(0);
  EXPECT_GT(connection().received, received);

  server.disturb(Port::game, {.delay = 2000});
  // Lets in what is already due, so that the count below starts clean. With a delay of 2000 the
  // message must be missing after 1.9 seconds and there after 2.1.
  player.lets(0);
  const size_t beforeDelay = connection().received;
  server.send(sample::Message(1));
  player.lets(1.9f);
  EXPECT_EQ(connection().received, beforeDelay);
  player.lets(0.2f);
  EXPECT_GT(connection().received, beforeDelay);
  player.entersWorld("兰");
  EXPECT_EQ(server.world().account("demo").lastPlayed["a1"], "兰");
}

TEST(APlayer, PointsOnlyAtWhatCanBeSeen) {
  Player player;
  Director::runScene(Scene::create());
  player.lets(0);
  const auto add = [](Node* parent, const char* name, Vec2 place) {
    auto box = Layout::create();
    box->setName(name);
    box->setPosition(place);
    box->setContentSize({100, 100});
    box->setClipping(true);
    parent->addChild(box);
    return box;
  };
  Node* scene = Director::runningScene();
  const auto bag = add(scene, "bag", {100, 100}), shop = add(scene, "shop", {400, 100});
  add(bag, "close", {});
  add(shop, "close", {});
  add(bag, "scrolledAway", {0, 200});
  add(bag, "hidden", {})->setVisible(false);
  add(scene, "outside", {-200, 0});
  // Found at its centre: 100 for the bag plus half of the box's 100 gives 150.
  EXPECT_EQ(screen::find(named("bag/close")), (Vec2{150, 150}));
  // Without a path two boxes match, and the one in the shop, added later, wins.
  EXPECT_EQ(screen::find(named("close")), (Vec2{450, 150}));
  // The first lies outside its clipping parent, the second is invisible, the third ends left of
  // the screen at x = -100, and the last path names a bag that is not in the shop.
  for (const char* name : {"scrolledAway", "hidden", "outside", "shop/bag"})
    EXPECT_FALSE(player.sees(named(name))) << name;
}

TEST(APlayer, HasTwoFingersAMouseAndKeys) {
  Player player;
  Director::runScene(Scene::create());
  Director::setMouseEvents(true);
  player.lets(0);
  std::string heard;
  // Writes for instance "down1@10 ": what happened, which finger or button, and at which x.
  const auto note = [&heard](const char* what, int number, float x) {
    heard += what + std::to_string(number) + "@" + std::to_string(int(x)) + " ";
  };
  Node* scene = Director::runningScene();
  scene->listen(
      TouchHandlers{.began = [&](Touch* touch, Event*) { return note("down", touch->id, touch->location.x), true; },
                    .ended = [&](Touch* touch, Event*) { note("up", touch->id, touch->location.x); }});
  scene->listen(
      MouseHandlers{.up = [&](MouseEvent* event) { note("button", event->button, event->cursorX); },
                    .scroll = [&](MouseEvent* event) { note("wheel", int(event->scrollY), event->cursorX); }});
  scene->listen(KeyHandlers{.pressed = [&](int key, Event*) { heard += std::to_string(key) + " "; }});

  player.presses(Vec2{10, 10});
  player.presses(Vec2{20, 10}, Player::SecondFinger);
  // Moves are not noted themselves, but the first finger comes up at 30 instead of 10, while the
  // second stays at 20.
  player.moves(Vec2{30, 10});
  player.releases(Player::SecondFinger);
  player.releases();
  player.drags(Vec2{40, 10}, Vec2{50, 10});
  player.doubleTaps(Vec2{60, 10});
  // Taking the text out leaves it empty, so the mouse and key check below sees only its own
  // events.
  EXPECT_EQ(std::exchange(heard, ""),
            "down1@10 down2@20 up2@20 up1@30 down1@40 up1@50 down1@60 up1@60 down1@60 up1@60 ");
  player.rightClicks(Vec2{70, 10});
  player.turnsWheel(Vec2{80, 10}, 2);
  player.hits(key::F1, {key::LeftCtrl});
  EXPECT_EQ(heard, "button1@70 wheel2@80 14 47 ");
}
