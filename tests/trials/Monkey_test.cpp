// Random input against the living sample world. Nothing may crash or be missing, and whenever the monkey is called
// off, the player must be able to tidy the screen and walk on.
#include "Monkey.h"

#include <gmock/gmock.h>

#include "engine/io/platform.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/guild/Guilds.h"
#include "sample/server/npc/Npcs.h"
#include "scene/Family.h"
#include "scene/GSceneGame.h"
#include "ui/classic/goods/LayerDragBase.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/goods/GoodsHand.h"
#include "widget/UIRoot.h"
#include "widget/button/UISprite.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GGoods.h"
#include "world/input/DualJoyStick.h"
#include "world/input/JoyStick.h"
#include "world/map/GMapTool.h"

using namespace engine;
using namespace GGAME;
using GCORE::GCell;

namespace {

// A check falls on rounds 150, 300 and 450 of a brief run, and only if the hero is in the world
// just then.
constexpr int briefRounds = 450, roundsBetweenChecks = 150, longestStayOutside = 60;
constexpr GCell meadow{36, 26};  // nobody lives there

GGameMgr& hub() { return *GGameMgr::getInstance(); }
GCORE::GPlayerHost& hero() { return *GCORE::GPlayerHost::getInstance(); }
Vec2 spot(GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }
bool isInTheWorld() { return Director::runningScene()->name() == GSceneGame::sceneName; }

bool carriesGoods() {
  // Where no GoodsHand runs, goods are carried by LayerDragBase, which then has to be running.
  if (const auto* hand = GoodsHand::running()) return !hand->isEmpty();
  return LayerDragBase::running()->isCarrying();
}

struct MonkeyTrial : Trial {
  MonkeyTrial() {
    Platform::setHostHandler([](Str, Str) { return ""; });  // in place of the browser
  }
  ~MonkeyTrial() override { Platform::setHostHandler(nullptr); }

  Player player{{.family = GetParam()}};
  Monkey monkey{*this, player};
  sample::World& world = player.server().world();
  // A copy, taken before the first round, for comesIn to put back. It holds pointers to the
  // heroes, not the heroes themselves, so those have to be reset one by one.
  const sample::Account account = world.account("demo");
  const bool isClassic = std::string_view(GetParam()).starts_with("classic");
  int roundsOutside = 0, stay = 0, entries = 0, exits = 0, walks = 0;

  // Null outside the game scene, and also when the server doesn't have the hero present. Ask again
  // after anything that lets time pass, since the hero may have left meanwhile.
  sample::Hero* real() { return isInTheWorld() ? world.present(hero().getName()) : nullptr; }

  // The way in

  /// With the account as it was, whatever the monkey has done to it, and with one of its heroes.
  void comesIn() {
    world.account("demo") = account;
    // The first entry is always with the first hero, later ones with it half of the time and
    // otherwise with any of them, the first included.
    sample::Hero* chosen = entries++ == 0 || oneIn(2) ? account.roles.front() : anyOf(account.roles);
    for (sample::Hero* role : account.roles) {
      role->area = role == chosen ? "a1" : "a2";
      role->name = role->description.value("name", "");
      role->deleted.clear();
    }
    chosen->gameMaster = oneIn(3);
    player.logsIn();
    player.entersWorld(chosen->name);
  }

  /// As near to a new start of the program as one process comes.
  void startsAgain() {
    // Held input is let go while the old scene and connection are still there. Only then are the
    // connection, the director and the models cleared, and the login scene comes last, so that it
    // starts on empty state.
    monkey.letsGo();
    GNET::GNetWorkMgr::getInstance()->close();
    Director::reset();
    GMODEL::models()->clear();
    hub().rejected = hub().stallOffline = false;
    Director::setMouseEvents(monkey.hasMouse);
    Director::runScene(Family::current().createLoginScene());
    player.lets(3);
  }

  /// After a stay in the entry scenes, where it may well get in by itself.
  void findsItsWayBack() {
    // An ended game is started again but not entered here, so this round normally counts as one
    // outside.
    if (Director::hasEnded()) ++exits, startsAgain();
    if (isInTheWorld()) return void(stay = 0);
    ++roundsOutside;
    // Only the 60th round outside in a row forces a way in. Since stay goes back to 0 only in the
    // world, an entry that fails is tried again in the next round.
    if (++stay < longestStayOutside) return;
    startsAgain();
    comesIn();
  }

  // What the world does meanwhile, so that the monkey gets around

  void meetsItsFate(sample::Hero& real) {
    if (oneIn(2)) closesWindows();
    // Of 26 rolls 11 lead to an NPC, 4 to a hero on the same map, 2 each to the pedlar, presents,
    // a rise and a broken connection, and 3 bring a monster. The last of these, 26, also wounds
    // the hero for all its hp.
    const int roll = between(1, 26);
    if (roll <= 11) return visits(real, anyNpc());
    if (roll <= 15) return visits(real, anyOf(real.map->heroes())->place());
    if (roll <= 17) return facesThePedlar(real);
    if (roll <= 19) return getsPresents(real);
    if (roll <= 21) return risesInTheWorld(real);
    if (roll <= 23) return player.server().hangUp(sample::Port::game);
    auto& monsters = world.topic<sample::Monsters>();
    auto* monster = monsters.spawn(between(220, 221), {real.map, real.map->freeCellNear(real.cell)});
    if (roll == 26 && real.isAlive()) real.wound(*monster, 0, real.hp);
  }

  sample::Place anyNpc() {
    // Steps with std::next from the beginning, and needs at least one NPC: with none, the upper
    // bound would be -1.
    const auto& npcs = world.topic<sample::Npcs>().all();
    return std::next(npcs.begin(), between(0, int(npcs.size()) - 1))->place();
  }

  void visits(sample::Hero& real, sample::Place figure) {
    if (!figure.map || !real.canAct()) return;
    // The hero is put two cells to the side and one further in y: for a figure at 20,30 that is
    // 18,31. It doesn't cover the figure that is tapped next.
    world.carry(real, {figure.map, {figure.cell.x - 2, figure.cell.y + 1}});
    player.lets(0.6f);
    monkey.pokes(spot(figure.cell) + Vec2{0, 30});
  }

  void facesThePedlar(sample::Hero& real) {
    const sample::Place pedlar = world.hero("Pedlar Jun")->place();
    if (!pedlar.map || !real.canAct()) return;
    world.carry(real, {pedlar.map, {pedlar.cell.x, pedlar.cell.y - 1}});
    player.lets(0.6f);
    // Turns only when the hero is idle; the wait after it gives the turn time before the keys are
    // hit.
    if (hero().stateMachine.getIdle()) hero().goTurn(4);
    player.lets(0.6f);
    player.hits(Player::keyOf('T'), {key::LeftCtrl});
  }

  /// To where it may keep a stall, and into a guild.
  void risesInTheWorld(sample::Hero& real) {
    if (real.level < 50) real.setLevel(50);
    auto& guilds = world.topic<sample::Guilds>();
    // A hero that is in a guild already stays there, so this can come up many times in one run.
    if (guilds.of(real.name)) return;
    if (oneIn(3)) return guilds.admit(guilds.all().front(), real.name);
    // The remainder keeps the name short: round 1234 founds Apes234.
    guilds.found(real, "Apes" + std::to_string(round % 1000));
  }

  void getsPresents(sample::Hero& real) {
    constexpr int goods[] = {14, 24, 60, 110, 201, 203, 300, 1002, 1040, 1100, 1200, 1203, 1300};
    real.addGold(50000), real.addGems(200);
    for (int presents = between(1, 12); presents > 0; --presents) real.give(sample::Goods::fresh(anyOf(goods)));
  }

  // The judgement

  void closesWindows() {
    const auto open = MonkeySights().windows;
    // The windows are held by RefPtr while the loop runs, because closing one may take others off
    // the screen, and the bare pointers from the sights would not keep them alive.
    for (const RefPtr<Node>& window : std::vector<RefPtr<Node>>(open.begin(), open.end())) {
      if (auto* frame = dynamic_cast<WindowFrame*>(window.get()))
        frame->closeView();
      else if (auto* panel = dynamic_cast<GCORE::UISprite*>(window.get()))
        panel->close();
      else
        window->setVisible(false);
    }
  }

  /// With no, where there is a choice.
  void answersDialogs() {
    // The sights are taken anew each time, as an answer lets frames pass and may bring up another
    // dialog. After ten tries the loop gives up and leaves it to the caller to notice.
    for (int left = 10; left > 0 && !MonkeySights().dialogs.empty(); --left) {
      Node* dialog = MonkeySights().dialogs.back();
      const std::string name = dialog->name();
      // Keeps the dialog alive past its answer, since its own name is given back afterwards. The
      // borrowed name lets answersWhatAsks find the buttons of just this dialog, whatever it is
      // called.
      const RefPtr<Node> kept(dialog);
      dialog->setName("asking");
      answersWhatAsks();
      dialog->setName(name);
    }
  }

  /// If none of its buttons is in sight, the dialog is dragged back by what is.
  void answersWhatAsks() {
    // The order matters: sure and confirm are pressed only when neither quit nor cancel is in
    // sight.
    for (const char* button : {"quit", "cancel", "sure", "confirm"})
      if (const auto answer = named(button).in("asking"); player.sees(answer)) return player.taps(answer);
    const auto grip = named("asking/info");
    player.drags(player.sees(grip) ? grip : named("asking"), spot(hero().getPosition()));
  }

  void tidiesUp() {
    monkey.letsGo();
    player.lets(1);
    player.waitsUntil([] { return !MonkeySights().hasSpinner; }, 20);
    answersDialogs();
    // An answer may have led out of the world or ended the game, and the steps below need a hero.
    if (!real() || Director::hasEnded()) return;
    // Two-click moving can leave goods in the mouse's hand with no button down, so letsGo alone
    // doesn't empty it.
    if (monkey.hasMouse && carriesGoods()) player.rightClicks(spot(hero().getPosition()));
    closesWindows();
    hub().autoFight = false;
    if (!real()->isAlive()) world.ask(*real(), sample::Message(GNET::ExtRequestId::Reborn));
    player.lets(0.5f);
    // Asked a second time, because closing windows and rising again may bring up new dialogs.
    answersDialogs();
  }

  /// At once, for the next press of the same button would hide it.
  void checksThatNothingSticks() {
    GSceneGame& scene = *hub().sceneGame;
    // Checks one way only: a key that the game takes for pressed must be held by the monkey. A
    // held key that the game ignores is no failure.
    for (int key = 0; key < key::Character + 128; ++key)
      if (scene.keyboardState.getKeyPressed(key)) EXPECT_TRUE(monkey.holdsKey(key)) << key;
    // With a pointer down, a walking direction, a pushed stick or goods under a finger are all in
    // order.
    if (monkey.holdsAPointer()) return;
    EXPECT_EQ(scene.mouseState.getMouseDirection(), GASSIST::ActionNone) << "a button is held";
    EXPECT_THAT(scene.mobileState.getState(), testing::AnyOf(GASSIST::ActionNone, GASSIST::ActionTurn)) << "the stick";
    // A finger that is up can't carry anything, while a mouse may do so between its two clicks.
    EXPECT_TRUE(monkey.hasMouse || !carriesGoods());
  }

  void checksThatTheHeroCanAct() {
    tidiesUp();
    if (!real() || Director::hasEnded()) return;
    const MonkeySights sights;
    EXPECT_TRUE(sights.dialogs.empty()) << "a dialog can't be answered";
    EXPECT_FALSE(sights.hasSpinner);
    EXPECT_FALSE(carriesGoods());
    checksThatNothingSticks();
    // The later checks are left out after a failure, so that the first one stays readable in the
    // report.
    if (!HasFailure()) checksThatItWalks(*real());
    if (!HasFailure()) checksItsGoods(*real());
  }

  /// Whether a tap on the ground walks is the player's choice: fingers take the stick.
  void steps(GCell way) {
    const GCell from = hero().getPosition();
    player.taps(spot({from.x + 3 * way.x, from.y + 3 * way.y}));
    if (monkey.hasMouse) return;
    Node* single = UIRoot::getInstance()->getJoyStick();
    Node* stick = single && single->isVisible() ? single : UIRoot::getInstance()->getDualStick()->childByName("run");
    const Vec2 middle = stick->toWorld({stick->getContentSize().width / 2, stick->getContentSize().height / 2});
    // Cells count y the other way from the stick, hence the minus: a way of 1,-1 drags by 60,60.
    player.drags(middle, middle + Vec2{float(way.x), float(-way.y)} * 60);
  }

  /// The first taps may go to a menu, a tip or the chat, and close it.
  void checksThatItWalks(sample::Hero& real) {
    real.heal(real.hpMax);
    real.endEffects();
    // Healed, without effects and on an empty meadow, the hero has nothing left from the monkey's
    // rounds to hold it back.
    world.carry(real, {world.home().map, meadow});
    player.lets(1);
    const auto sent = [this] { return player.server().count(sample::Port::game, GNET::ClientMsgId::Move); };
    bool walked = false;
    for (int left = 8; left > 0 && !walked; --left) {
      answersDialogs();
      // The ways change with each try: 8 gives -1,1, then 7 gives 1,0 and 6 gives -1,-1. As x is
      // never 0, each way leads to another cell, and one blocked side doesn't decide the result.
      const GCell from = real.cell, way{left % 2 ? 1 : -1, left % 3 - 1};
      const int before = sent();
      steps(way);
      player.lets(0.8f);
      // Both are needed: the client must have sent a move and the server must have changed the
      // cell.
      walked = sent() > before && real.cell != from;
    }
    ASSERT_TRUE(walked) << "the hero doesn't walk";
    // The client may still be under way, so its position gets time to meet the server's.
    player.waitsUntil([&] { return hero().getPosition() == real.cell; }, 20);
    ++walks;
  }

  /// No drag that was broken off has left its cell looking empty.
  void checksItsGoods(const sample::Hero& real) {
    UIRoot::getInstance()->onShortcut(Shortcut::Bag);
    player.lets(0.5f);
    const MonkeySights sights;
    EXPECT_EQ(hero().gold, real.gold);
    for (const int container : {sample::Bag, sample::Belt, sample::Body}) {
      for (int cell = 0; cell < real.slots(container); ++cell) {
        SCOPED_TRACE(testing::Message() << "container " << container << ", cell " << cell);
        const GCORE::GGoods* goods = hero().getCarry(container)->getGoods(cell);
        // An empty cell has no object on the client, which counts as id 0 to compare with the
        // server's entry.
        EXPECT_EQ(goods ? goods->configId : 0, real.goodsAt(container, cell).id);
        // What is in the bag and the belt must also have a visible icon; worn pieces are compared
        // by id only.
        EXPECT_TRUE(!goods || container == sample::Body || sights.goodsShown.contains(goods));
      }
    }
  }
};

TEST_P(MonkeyTrial, LeavesAGameThatCanBePlayed) {
  comesIn();
  while (goesOn(briefRounds)) {
    monkey.doesSomething();
    // Comes before fate and the way back, which send input or change scenes themselves and would
    // blur what the deed left behind.
    if (real()) checksThatNothingSticks();
    if (round % 50 == 0) player.looks();
    if (real() && oneIn(25)) meetsItsFate(*real());
    findsItsWayBack();
    if (round % roundsBetweenChecks == 0 && isInTheWorld()) checksThatTheHeroCanAct();
  }
  // Makes up for a run whose checks all fell outside the world, so that at least one walk is tried
  // from a new start.
  if (walks == 0 && !HasFailure()) {  // it was outside each time
    startsAgain();
    comesIn();
    checksThatTheHeroCanAct();
  }
  if (HasFailure()) {
    player.photographs("the end");
    // The seed and the last deeds are printed together, to repeat the run and to see what led up
    // to the failure.
    FAIL() << "TRIAL_SEED=" << seed << ", after\n" << monkey.lastDeeds();
  }
  std::printf(
      "%d rounds, %d outside the world; %zu things tried, %zu kinds of windows, %zu requests; %d exits, %d walks\n",
      round - 1, roundsOutside, monkey.thingsTried(), monkey.windowsSeen.size(),
      player.server().received(sample::Port::game).size(), exits, walks);
  if (minutes > 0) std::printf("windows: %s\n", testing::PrintToString(monkey.windowsSeen).c_str());
  // A monkey that was stuck on one screen would pass the checks above; these lower bounds make
  // sure that it got around.
  EXPECT_GE(monkey.thingsTried(), 120u);
  EXPECT_GE(monkey.windowsSeen.size(), 4u) << testing::PrintToString(monkey.windowsSeen);
  EXPECT_GE(walks, 1);
}

FOR_ALL_FAMILIES(MonkeyTrial);

}  // namespace
