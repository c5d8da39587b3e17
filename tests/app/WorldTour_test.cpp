// Life in the sample world, by touch and by mouse and keys. Its pictures are in build/pictures/tour/.
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "Steps.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/goods/Ground.h"
#include "support/game/WorldStage.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GMapTool.h"
#include "world/skills/SkillId.h"

using GCORE::GCell;

namespace {

constexpr int clay = 220, boar = 221;
constexpr GCell meadow{36, 26};  // nobody lives there

engine::Vec2 spot(GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }
GCORE::GPlayerHost& hero() { return *GCORE::GPlayerHost::getInstance(); }
// The hero has come to rest only when it is idle and no request of its own is still waiting for an
// answer.
bool stands() { return hero().stateMachine.getIdle() && !hero().requestPending; }

// Adds up the pieces and not the cells, so loot that joins a pile already in the bag is counted
// too.
int piecesInBag() {
  int sum = 0;
  for (int cell = 0; cell < GCORE::GBagCarry::MaxSize; ++cell)
    if (const auto* goods = hero().bag.getGoods(cell)) sum += goods->count;
  return sum;
}

// Nobody is logged in at first: a test has to call comesAs before the other steps, because real is
// null until then. hero() is what the client shows and real is what the server knows, and many
// checks compare the two.
struct WorldTour : Steps {
  sample::Hero* real = nullptr;  // the hero, as the server knows it

  void comesAs(const std::string& name) {
    // Has to happen before the login. Only the wanted role stays in area a1; the account's others
    // are moved out of it.
    for (sample::Hero* role : world.account("demo").roles) role->area = role->name == name ? "a1" : "a2";
    real = world.hero(name);
    player.logsIn();
    player.entersWorld(name);
  }

  void travelsTo(GCell cell) {
    world.carry(*real, {real->map, cell});
    player.lets(1);
  }

  /// One step. A finger always runs where there is room; the mouse does with its right button.
  void steps(GCell way, Player::Pointer button = Player::Main) {
    // Aims three cells away, far enough for a run, but waits only for one step. From {34, 19} to
    // the left the aim is {31, 19}: a finger runs two cells to 32, the mouse's main button walks
    // one to 33.
    const GCell here = hero().getPosition();
    const auto place = spot({here.x + 3 * way.x, here.y + 3 * way.y});
    // On touch the wanted button is ignored, since a finger has just one way to tap.
    byTouch || button == Player::Main ? player.taps(place) : player.rightClicks(place);
    player.lets(1);
  }

  // Holds only if client and server agree on the cell; the failure names both, which shows which
  // side is off.
  testing::AssertionResult standsOn(GCell cell) const {
    if (hero().getPosition() == cell && real->cell == cell) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "seen on " << testing::PrintToString(hero().getPosition()) << ", really on "
                                       << testing::PrintToString(real->cell);
  }

  // The distance is counted from the hero's cell on the server: {3, 0} on the meadow gives {39,
  // 26}. The short wait lets the client learn of the monster, which attacks needs to find it.
  sample::Monster& meets(int kind, GCell away) {
    const GCell cell{real->cell.x + away.x, real->cell.y + away.y};
    sample::Monster& monster = *world.topic<sample::Monsters>().spawn(kind, {real->map, cell});
    player.lets(0.2f);
    return monster;
  }

  /// With the weapon, or with the spell of the first key.
  void attacks(const sample::Monster& monster, int skill) {
    const auto* seen = GCORE::GMonsterMgr::getInstance()->findMonster(uint16_t(monster.id));
    ASSERT_TRUE(seen);
    // Asks the client for the place at each attack, since the monster may have moved, and aims a
    // little above the ground to hit its body.
    const auto body = spot(seen->getPosition()) + engine::Vec2{0, 10};
    if (byTouch) {
      player.taps(body);
      // The tap before has chosen the target, now the pad strikes: cell 10 for the weapon, 1 for
      // the fireball, 11 for any other spell.
      tapsPad(skill == SKILL_ATTACK ? 10 : skill == SKILL_FIREBALL ? 1 : 11);
    } else if (skill == SKILL_ATTACK) {
      player.taps(body);
    } else {
      // A spell from the keyboard goes to where the mouse is, so the pointer has to be on the body
      // before the key is hit.
      player.hovers(body);
      player.hits(engine::key::F1);
    }
  }

  void kills(const sample::Monster& monster, int skill) {
    // At most 30 rounds of 1.5 seconds. A stuck player ends the loop early, and the check below
    // then fails if the monster still lives.
    for (int round = 0; round < 30 && monster.hp > 0 && !player.isStuck(); ++round) {
      attacks(monster, skill);
      player.lets(0.5f);
      if (round == 0) player.photographs("fight");
      player.lets(1);
    }
    ASSERT_EQ(monster.hp, 0);
  }

  // Finds the first loot on the ground that belongs to the hero, or null if there is none. Ask
  // again after time has passed instead of keeping the pointer, as the loot may be gone by then.
  const sample::Loot* loot() const {
    const auto& all = world.topic<sample::Ground>().all();
    const auto found = std::ranges::find(all, real, &sample::Loot::owner);
    return found == all.end() ? nullptr : &*found;
  }

  void picksUpItsLoot() {
    for (int step = 0; step < 20 && loot() && !player.isStuck(); ++step) {
      if (byTouch) {
        player.taps(named("rightPanel/panel2"));  // the hand
      } else if (loot()->cell != real->cell) {
        player.taps(spot(loot()->cell));
      }
      player.lets(2);
    }
    EXPECT_FALSE(loot());
  }

  void hunts(const std::string& name, int kind, int skill) {
    comesAs(name);
    travelsTo(meadow);
    // Level, gold and pieces are noted before the fight, as the kill changes the first and the
    // loot the other two.
    const auto level = hero().level;
    const auto gold = hero().gold;
    const int pieces = piecesInBag();
    kills(meets(kind, {3, 0}), skill);
    player.photographs("loot");
    EXPECT_EQ(hero().level, level + 1);
    picksUpItsLoot();
    EXPECT_GT(hero().gold, gold);
    EXPECT_GT(piecesInBag(), pieces);
  }
};

TEST_P(WorldTour, WalksAndRunsThroughTheMarketUpToAWall) {
  comesAs("沈青");
  steps({1, 0}, Player::RightButton);
  EXPECT_TRUE(standsOn({34, 19}));
  steps({-1, 0});
  // The first step ran two cells to 34 in both families. Back again, the finger runs two and the
  // main button walks one.
  EXPECT_TRUE(standsOn({byTouch ? 32 : 33, 19}));

  travelsTo({26, 17});
  // Only the first step finds room, from 17 to 16; the other two must leave the hero where it is,
  // on both sides.
  for (int i = 0; i < 3; ++i) steps({0, -1});
  player.photographs("at-the-wall");
  EXPECT_EQ(real->cell.y, 16);
  EXPECT_TRUE(standsOn(real->cell));
}

TEST_P(WorldTour, AWarriorHunts) { hunts("沈青", clay, SKILL_ATTACK); }
TEST_P(WorldTour, AMageHunts) { hunts("兰", boar, SKILL_FIREBALL); }
TEST_P(WorldTour, ATaoistHunts) { hunts("白露", boar, SKILL_SOUL_FIRE); }

TEST_P(WorldTour, TheAssistantFightsForAMinute) {
  comesAs(byTouch ? "沈青" : "兰");
  travelsTo({22, 26});
  auto* panel = GMODEL::models()->getPanelModel();
  panel->onHookClick();  // neither HUD has a button for it
  // Collects the ids of loot with gold once a second, because the assistant may pick it up before
  // the minute is over. As a set it counts each id once, however long the loot lies there.
  std::set<int> fallen;
  for (int second = 0; second < 60; ++second) {
    player.lets(1);
    for (auto& lying : world.topic<sample::Ground>().all())
      if (lying.owner == real && lying.gold) fallen.insert(lying.id);
  }
  player.photographs("a-minute-later");
  EXPECT_GE(fallen.size(), 4u);
  // The same click switches the assistant off. Only when the hero rests and both sides agree on
  // its cell can the hit points be compared.
  panel->onHookClick();
  player.waitsUntil([this] { return stands() && standsOn(real->cell); });
  EXPECT_EQ(hero().hp, real->hp);
}

TEST_P(WorldTour, PassesToTheKeepDiesAndComesBack) {
  comesAs("兰");
  // Walks up until the server has changed the map, at most four steps. The second after that gives
  // the client time to follow.
  for (int i = 0; i < 4 && real->map->name() == "Cloud Pass"; ++i) steps({0, -1});
  player.lets(1);
  ASSERT_EQ(hero().getMap()->name, "Grey Keep");
  EXPECT_TRUE(standsOn({23, 38}));
  player.photographs("arrival");

  travelsTo({23, 18});
  // The hero just stands there until it is killed, which may take a while, hence the long limit.
  player.waitsUntil([] { return hero().dead; }, 120);
  player.reads("Wake at the gate", "Yes");
  player.lets(2);
  player.photographs("back");
  EXPECT_FALSE(hero().dead);
  EXPECT_EQ(hero().getMap()->name, "Cloud Pass");
  EXPECT_EQ(hero().hp, real->hp);
  // The same step as at the start of the walking test, with the same end: the hero woke at its
  // usual starting place and can move again.
  steps({1, 0}, Player::RightButton);
  EXPECT_TRUE(standsOn({34, 19}));
}

TEST_P(WorldTour, LosesTheConnectionInAFightAndGoesOn) {
  comesAs("沈青");
  travelsTo(meadow);
  auto& enemy = meets(clay, {2, 0});
  // Without defence the blows are sure to tell, so the wait for the first wound can end.
  enemy.powers.defence = {};
  attacks(enemy, SKILL_ATTACK);
  player.waitsUntil([&] { return enemy.hp < enemy.hpMax; });
  // Healed again so that the enemy survives the cut and there is a fight to go on with.
  enemy.heal(enemy.hpMax);
  player.waitsUntil([] { return hero().requestPending; });  // a blow is on its way
  // Cut while a request is unanswered, the hardest moment: the client must not wait for that
  // answer after it is back.
  player.server().hangUp(sample::Port::game);
  player.waitsUntil([this] { return real->isCutOff(); });
  player.lets(0.2f);
  player.photographs("cut-off");
  EXPECT_TRUE(screen::shows("The connection is lost"));
  player.waitsUntil([this] { return !real->isCutOff(); });
  player.lets(1);

  EXPECT_TRUE(standsOn(real->cell));
  ASSERT_GT(enemy.hp, 0);
  kills(enemy, SKILL_ATTACK);
  picksUpItsLoot();
}

INSTANTIATE_TEST_SUITE_P(Hands, WorldTour, testing::Values("touch", "desktop"),
                         [](const auto& family) { return family.param; });

// Two processes

TEST(WorldTourOfTwo, ASecondClientIsSeenWalking) {
  Player player;
  auto& world = player.server().world();
  world.signUp("guest", world.account("demo").digest);
  ASSERT_EQ(world.createRole({"guest", "a1"}, "Lin", sample::Taoist, 2), 0);
  // Her first column, 32, is where the set below has to begin.
  world.hero("Lin")->lastPlace.cell = {32, 20};
  player.logsIn();
  player.entersWorld("沈青");

  // Has to be set before the guest is started, which inherits the environment and with it the
  // port.
  setenv("GUEST_AT", std::to_string(player.server().port(sample::Port::http)).c_str(), 1);
  std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "guest";
  char* const command[] = {program.data(), nullptr};
  pid_t guest = 0;
  ASSERT_EQ(posix_spawn(&guest, program.c_str(), nullptr, nullptr, command, environ), 0);

  std::set<int> columns;
  // The guest is a process of its own, so both waits go by real time and not by the player's.
  player.waitsInRealTimeUntil([&] {
    if (auto* lin = GCORE::GPlayerRemoteMgr::getInstance()->findPlayer("Lin")) columns.insert(lin->getPosition().x);
    return columns.contains(35);
  });
  player.photographs("guest");
  // The set is sorted, so this proves that she was seen on each column from 32 to 35 and nowhere
  // else.
  EXPECT_THAT(columns, testing::ElementsAre(32, 33, 34, 35));

  int status = -1;
  player.waitsInRealTimeUntil([&] { return waitpid(guest, &status, WNOHANG) == guest; });
  // A guest that hangs is killed and then waited for, so that no process is left behind. Status
  // stays -1 in that case, and the check below fails.
  if (player.isStuck()) kill(guest, SIGKILL), waitpid(guest, nullptr, 0);
  EXPECT_EQ(status, 0);
}

}  // namespace
