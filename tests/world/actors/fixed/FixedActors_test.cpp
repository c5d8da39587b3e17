/*
 * Puts NPCs, dropped goods, traps and doors into a staged world through their managers and checks
 * what the player then sees and can do. Actors enter and leave by id, and the managers are
 * singletons, so a change of map has to clear them. Results are read from the object layer, as
 * label texts and as sprites at a cell's world point, and from the names of the pictures shown.
 * Files can be withheld and delivered later to test what happens while pictures are missing.
 */
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "res/GResMgr.h"
#include "scene/GLayer_GameObj.h"
#include "scripting/GScript.h"
#include "support/TempPictures.h"
#include "support/game/WorldStage.h"
#include "widget/text/GLableOutline.h"
#include "world/actors/fixed/GMapDoorMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/fixed/GMapTrapMgr.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMapTool.h"

namespace GCORE {
namespace {

using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::Not, testing::UnorderedElementsAre;

// The controls are a template parameter because TEST_F creates its fixture without arguments; each
// alias below fixes one way of input.
template <WorldStage::Controls controls>
struct FixedStage : WorldStage {
  FixedStage() : WorldStage(controls) {}

  /// The visible texts on the object layer, but for name plates and others that lie deeper.
  std::vector<std::string> labels() const {
    std::vector<std::string> texts;
    for (const auto& node : scene().objLayer->children()) {
      if (!node->isVisible()) continue;
      if (auto* label = dynamic_cast<engine::Label*>(node.get())) texts.push_back(label->getString());
      if (auto* label = dynamic_cast<CE::GLableOutline*>(node.get())) texts.push_back(label->getString());
    }
    return texts;
  }
  /// The sprite whose anchor is this high above the cell's point.
  engine::Sprite* spriteOn(GCell cell, float height = 0) const {
    // Positions are compared exactly and the first match in child order wins, so a sprite that is
    // offset from the cell's point is found only with its height.
    for (const auto& node : scene().objLayer->children())
      if (node->position() == GASSIST::GMapTool::cellPos2worldPos(cell) + engine::Vec2{0, height})
        if (auto* sprite = dynamic_cast<engine::Sprite*>(node.get())) return sprite;
    return nullptr;
  }
  /// The scripts count the clicks on the smith.
  void addSmith() {
    npcs.npcEnter(7, "Smith", "smith", "forge", 23, 20);
    GScript::getInstance()->open();
    // A click counts only if both the id and the text given to npcEnter reach the script.
    GScript::getInstance()->doString(
        "clicks = 0 function npc_onClicked(id, text) if id == 7 and text == 'forge' then clicks = clicks + 1 end end");
    frame();
  }
  static bool clicksAre(int count) {
    // A failed assert in the script makes doString return false, which carries the result back to
    // the test.
    return GScript::getInstance()->doString("assert(clicks == " + std::to_string(count) + ")");
  }

  GMapNPCMgr& npcs = *GMapNPCMgr::getInstance();
  GMapGoodsMgr& goods = *GMapGoodsMgr::getInstance();
  GMapTrapMgr& traps = *GMapTrapMgr::getInstance();
  GMapDoorMgr& doors = *GMapDoorMgr::getInstance();
  GBattleNodeMgr& grid = *GBattleNodeMgr::getInstance();
  GGAME::GControllerSettingMenu& options = *GGAME::GControllerSettingMenu::getInstance();
};
using FixedActors = FixedStage<WorldStage::Touch>;
using FixedActorsByMouse = FixedStage<WorldStage::Mouse>;

TEST_F(FixedActors, AnIdThatEntersTwiceReplacesAndOneThatLeavesTwiceIsLogged) {
  npcs.npcEnter(7, "Smith", "smith", "", 23, 20);
  // The newcomer has no name and another cell, so whatever is left of the old one would show up in
  // the name search, on the grid or among the labels.
  npcs.npcEnter(7, "", "", "", 24, 20);
  EXPECT_EQ(log.count("[GMapNPCMgr::npcEnter] logic Error for npcId (7) already exist"), 1);
  EXPECT_FALSE(npcs.findNPC("Smith") || npcs.findNPC("") || grid.getBattleNode(23, 20));
  EXPECT_THAT(labels(), Not(Contains("Smith")));

  // The hub holds a pointer to this NPC, so its exit has to clear both hover and selection.
  hub.setHoverRole(npcs.findNPC(7));
  npcs.npcExit(7);
  npcs.npcExit(7);
  EXPECT_EQ(log.count("[GMapNPCMgr::npcExit] logic Error for npcId (7) not exist"), 1);
  EXPECT_FALSE(hub.getHoverRole() || hub.getSelectedRole());
}

TEST_F(FixedActors, StayOnTheirCellsWhenTheHeroWalksAndGoWithTheMap) {
  npcs.npcEnter(1, "Smith", "smith", "", 23, 20);
  goods.goodsEnter(1, 0, 10, 1, 24, 20);
  traps.trapEnter(1, 21, 0, 25, 20);
  // This door lies off the map, and entering has to cope with that.
  doors.doorEnter(1, -5, 900, false);
  serverAgrees = true;
  ASSERT_TRUE(hero.goMove(GDirection(4)));
  pass(1);
  ASSERT_EQ(hero.getPosition(), (GCell{20, 21}));
  EXPECT_TRUE(spriteOn({23, 20}) && spriteOn({24, 20}) && spriteOn({25, 20}));

  enterMap({});
  EXPECT_FALSE(spriteOn({23, 20}) || spriteOn({24, 20}) || spriteOn({25, 20}) || npcs.findNPC(1) || doors.findDoor(1));
  // The actors must give back their pictures as they go, or these would stay in use after the map
  // is gone.
  EXPECT_EQ(GRES::GResMgr::getInstance()->getNPCResource("smith")->references, 0);
  EXPECT_EQ(GRES::GResMgr::getInstance()->getSkillResource("fireball")->references, 0);
}

TEST_F(FixedActors, AnNpcStirsNowAndThen) {
  npcs.npcEnter(7, "Smith", "smith", "", 23, 20);
  // The inner lambda copies row because it runs after shows has returned.
  const auto shows = [this](const char* row) { return [this, row] { return !shown(row).empty(); }; };
  EXPECT_FALSE(until(shows("smith/play_4"), 9.9f));
  EXPECT_TRUE(until(shows("smith/play_4"), 21));
  EXPECT_TRUE(until(shows("smith/idle_4")));
}

TEST_F(FixedActors, AnNpcsTitlePictureTakesThePlaceOfItsNameAndPlays) {
  const TempPictures pictures;
  pictures.add("publicUI/npc/top/Smith.png", 9, 1);
  // The widths tell the pictures apart: the still one is 9 wide, the frames 1, 2 and 3.
  for (int frame : {0, 1, 2}) pictures.add("publicUI/npc/top/Smith/ani" + std::to_string(frame) + ".png", frame + 1, 1);
  npcs.npcEnter(1, "Smith", "smith", "", 23, 20);
  // Both names lead to pictures that exist if taken as paths, yet they must appear as text.
  npcs.npcEnter(2, "../top/Smith", "smith", "", 24, 20);
  npcs.npcEnter(3, "Smith/ani0", "smith", "", 25, 20);
  EXPECT_THAT(labels(), testing::AllOf(Not(Contains("Smith")), Contains("../top/Smith"), Contains("Smith/ani0")));

  const engine::Sprite* title = spriteOn({23, 20}, 75);
  ASSERT_TRUE(title);
  // The still picture stands first, then the animation goes on with ani1, so the widths run 9, 2,
  // 3 and then round to 1 and 2.
  for (float width : {9.f, 2.f, 3.f, 1.f, 2.f}) {
    EXPECT_EQ(title->getContentSize().width, width);
    pass(1.1f);
  }
}

TEST_F(FixedActors, AFingerThatIsLiftedOnAnNpcTalksToIt) {
  addSmith();
  // This finger comes down on the smith but is lifted four cells away, so only the tap that
  // follows counts.
  engine::Input::touchBegan(0, pointOf({23, 20}));
  engine::Input::touchEnded(0, pointOf({27, 20}));
  tap({23, 20});
  EXPECT_TRUE(clicksAre(1));
}

TEST_F(FixedActorsByMouse, TheLeftButtonTalksToAnNpcUnlessAMonsterSharesItsCell) {
  addSmith();
  // Button 1 is not the left one and must not talk. Of the three presses only the second counts,
  // as a monster shares the cell at the third.
  press({23, 20}, 1), release(1);
  press({23, 20});
  EXPECT_EQ(hub.getHoverRole(), npcs.findNPC("Smith"));
  release();
  EXPECT_EQ(hub.mouseCaptured, nullptr);
  addMonster(1, {23, 20});
  press({23, 20}), release();
  EXPECT_TRUE(clicksAre(1));
}

TEST_F(FixedActors, GoldIsAHeapAsLargeAsItsAmount) {
  auto* atlas = GRES::GResMgr::getInstance()->getResUnit(int(GRES::GResGroupType::Common), "bmp_icon_small");
  // Marking the sheet as loaded lets made-up frames stand in for it, each as wide as its heap's
  // number, so a sprite's width tells which heap was chosen.
  atlas->state = GRES::GResState::Loaded;
  for (int heap = 1; heap <= 5; ++heap)
    atlas->frames["bmp_gold" + std::to_string(heap) + ".png"] =
        engine::SpriteFrame::create(nullptr, {0, 0, float(heap), 1});
  // The amounts sit at the limits: 100 is still the smallest heap and 101 the next, 1000 is the
  // fourth and 1001 the fifth.
  for (auto [amount, heap] : {std::pair<unsigned short, float>{100, 1}, {101, 2}, {500, 3}, {1000, 4}, {1001, 5}}) {
    // The same id enters each time, so the new heap replaces the one before.
    goods.goodsEnter(1, GMapGoods::goldKind, 0, amount, 23, 20);
    EXPECT_EQ(spriteOn({23, 20})->getContentSize().width, heap) << amount;
  }
}

TEST_F(FixedActors, GoodsAreNamedWithTheirCountWhileTheOptionIsOn) {
  options.emitMessageState(EventSMType::goods_tip, 1);
  // A count is added only to goods that stack and lie there in numbers above one: the same potion
  // reads "Red Potion" for one and "Red Potion(2)" for two.
  goods.goodsEnter(1, 0, 12, 1, 23, 20);
  goods.goodsEnter(2, 0, 12, 2, 24, 20);
  goods.goodsEnter(3, 0, 203, 2, 25, 20);    // doesn't stack
  goods.goodsEnter(4, 0, 60000, 2, 26, 20);  // unknown
  EXPECT_THAT(labels(), testing::IsSupersetOf({"Red Potion", "Red Potion(2)", "Old Key"}));

  options.emitMessageState(EventSMType::goods_filter, 1);
  goods.goodsEnter(5, GMapGoods::goldKind, 0, 50, 27, 20);
  EXPECT_THAT(labels(), Contains(GSET::text("coin")));

  options.emitMessageState(EventSMType::goods_tip, 0);
  // The switch has to reach goods that already lie there, not just those that enter later.
  goods.setAutoShowLabel();
  EXPECT_THAT(labels(), Not(Contains(HasSubstr("Potion"))));
}

TEST_F(FixedActors, TheGlowOfGoodsWaitsForItsSheetAndGoesRoundOnceASecond) {
  const_cast<GSET::GGoodsConfig*>(GSET::GGoodsConfigMgr::getInstance()->getGoods(12))->effect_small = "glow";
  files.withhold("");
  goods.goodsEnter(1, 0, 12, 1, 23, 20);
  pass(0.5f);
  EXPECT_THAT(shown("glow"), ElementsAre());

  files.deliver();
  auto& frames = GRES::GResMgr::getInstance()->getCommonEffectResource("glow")->frames;
  const auto all = frames;  // the stage knows pictures by their address, so none may get that of another
  // With four frames left, a round of one second gives each 0.25, so the fifth look finds the
  // first frame again.
  frames.erase(std::next(frames.begin(), 4), frames.end());
  pass(0.4f);
  for (const char* frame : {"_00", "_01", "_02", "_03", "_00"}) {
    EXPECT_THAT(shown("glow"), ElementsAre(testing::EndsWith(frame)));
    pass(0.25f);
  }
}

TEST_F(FixedActorsByMouse, GoodsUnderTheMouseShowTheirNameInABoxAndMayVanishThere) {
  goods.goodsEnter(1, 0, 12, 1, 23, 20);
  frame();  // the hero gets its figure
  const int nodes = scene().objLayer->childCount();
  hover({23, 20});
  ASSERT_TRUE(hub.getHoverRole());
  EXPECT_EQ(scene().objLayer->childCount(), nodes + 1);
  goods.goodsExit(1);
  EXPECT_EQ(hub.getHoverRole(), nullptr);
  // The name box has gone, and with it two nodes that belonged to the goods.
  EXPECT_EQ(scene().objLayer->childCount(), nodes - 2);
}

TEST_F(FixedActors, ATrapLoopsTheEffectOfItsLevelOnceThatIsThere) {
  files.withhold("Skill/");
  traps.trapEnter(1, 6, 3, 23, 20);
  // The level chooses the folder: at 3 the trap still uses liehuo, at 4 it uses liehuo4. The third
  // trap's skill is unknown and must show nothing.
  traps.trapEnter(2, 6, 4, 24, 20);
  traps.trapEnter(3, 60000, 0, 25, 20);
  pass(0.5f);
  EXPECT_THAT(shown("trap"), ElementsAre());
  files.deliver();
  pass(0.25f);
  const auto first = shown("trap");
  EXPECT_THAT(first, UnorderedElementsAre("Skill/liehuo/trap_02", "Skill/liehuo4/trap_02"));
  // The same pictures after 0.6 mean that the loop has gone round a whole number of times.
  pass(0.6f);
  EXPECT_EQ(shown("trap"), first);
  EXPECT_EQ(spriteOn({23, 20})->blend(), engine::blendScreen);
}

TEST_F(FixedActors, AnOpenDoorShowsAnotherPictureAndLetsOneThrough) {
  MadeUpMap map;
  // The offset is added to the closed picture's number, so _0000 becomes _0002 when the door
  // opens.
  map.at({22, 20}) = {.object = 1, .doorIndex = 1, .doorOffset = 2};
  enterMap(map);
  doors.doorEnter(9, 22, 20, false);
  pass(0.2f);
  EXPECT_THAT(shown("Objects"), ElementsAre(HasSubstr("_0000")));
  // While the door is shut the grid answers with its id, by which a hero can ask to open it; once
  // open it answers 0.
  EXPECT_EQ(grid.getNodeCanOpen(22, 20), 9);

  doors.findDoor(9)->setOpenState(true);
  EXPECT_THAT(shown("Objects"), ElementsAre(HasSubstr("_0002")));
  EXPECT_FALSE(grid.getNodeCanOpen(22, 20) || grid.getNodeBlocked(22, 20));
}

}  // namespace
}  // namespace GCORE
