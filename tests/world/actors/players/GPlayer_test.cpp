/*
 * Checks how a player looks and what its figures say: clothes, weapon, hair, shields, tints,
 * icons, hit effects, life bar and speeds. Some tests first replace a config table with a small
 * one of their own, so that each sheet or icon can be told by its name. They then change fields,
 * effects or options and compare the sheets and pictures drawn, which are listed from the lowest
 * to the topmost. Fields alone change nothing in the picture, so the matching update call has to
 * follow.
 */
#include "PlayerStage.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GLBufferMgr.h"
#include "data/GRoleAttributeConfigMgr.h"
#include "engine/scene/label.h"
#include "support/TempPictures.h"
#include "world/Depth.h"

using namespace GCORE;
using namespace testing;
namespace color = engine::color;

namespace {

struct APlayer : PlayerStage {
  APlayer() {
    // No two goods share a modal, so the name of a sheet tells which one is worn. The last three
    // are the plain looks for simple players: weapon, male and female armor.
    replaceTable<GSET::GGoodsConfigMgr>(R"([
      {"id": "1", "name": "a", "modal": "blade", "effect": "flame"},
      {"id": "2", "name": "b", "modal": "mail", "effect": "shine"},
      {"id": "3", "name": "c", "modal": "gown"},
      {"id": "1000", "name": "d", "modal": "stick"},
      {"id": "1100", "name": "e", "modal": "tunic"},
      {"id": "1101", "name": "f", "modal": "dress"}])");
    other.goTurn(2);  // unlike the hero, so that its frames are told apart
  }

  void wear(unsigned short weapon, unsigned short armor, unsigned short suit = 0) {
    other.weaponGoodsId = weapon, other.armorGoodsId = armor, other.fashionArmorGoodsId = suit;
    other.updateWeapeon(), other.updateArmor(), other.updateHair();
    // Gives the new pictures time to show.
    pass(0.5f);
  }
  /// How wide the red bar over it is; 0 for none.
  float barOver(const GPlayer& player) const {
    float width = 0;  // the red one lies over its ground
    // Bars are told apart by their place, which starts 16 left of the player. A later match
    // overwrites an earlier one, so the topmost bar counts.
    for (const auto& node : scene().objLayer->children())
      if (node->isVisible() && node->localZOrder() == depth::bloodStrip &&
          std::abs(node->position().x - (player.getVecPos().x - 16)) < 1)
        width = node->getContentSize().width;
    return width;
  }
  engine::Sprite& body() const { return *other.figure()->body(); }
};

TEST_F(APlayer, LooksLikeWhatItWears) {
  const struct {
    int sex, hair, fashion;
    bool simple;
    unsigned short weapon, armor, suit;
    Texts looks;
  } cases[] = {
      {SexMale, 0, 0, false, 0, 0, 0, {"nuoti_nan"}},
      {SexFemale, 0, 0, false, 0, 0, 0, {"nuoti_nv", "nv1"}},
      {SexMale, 1, 0, false, 1, 2, 3, {"mail", "nan1", "shine", "blade_nan", "flame_nan"}},
      {SexFemale, 1, 1, false, 1, 2, 3, {"gown", "nv2", "blade_nv", "flame_nv"}},
      {SexMale, 0, 1, false, 0, 2, 0, {"mail", "shine"}},
      {SexMale, 0, 1, true, 1, 2, 3, {"tunic", "stick_nan"}},
      {SexFemale, 0, 0, true, 0, 2, 0, {"dress", "nv1"}},
      {SexMale, 0, 0, true, 0, 0, 0, {"nuoti_nan"}},
  };
  for (const auto& c : cases) {
    other.sex = c.sex, other.hair = c.hair, other.fashion = c.fashion;
    set(EventSMType::simple_player, c.simple);
    wear(c.weapon, c.armor, c.suit);
    EXPECT_EQ(sheets("idle_2"), c.looks);
  }
}

TEST_F(APlayer, HoldsItsSheetsOnlyWhileItWearsThemOnAMap) {
  wear(0, 2);
  const GRES::GResUnit* mail = other.getResColthes();
  const int held = mail->references;
  wear(0, 2);
  // Putting on the same armor again must not count twice, or the sheet would stay held after it is
  // taken off.
  EXPECT_EQ(mail->references, held);
  wear(0, 3);
  EXPECT_EQ(mail->references, held - 1);
  wear(0, 2);
  players.playerExit(7);
  // Worn once more and released by leaving, so the count is back to what it was without this
  // player.
  EXPECT_EQ(mail->references, held - 1);
}

TEST_F(APlayer, CarriesItsWeaponAndItsShineOnTheSideThatItsDirectionAsks) {
  wear(1, 2);
  other.goTurn(6), frame();
  EXPECT_THAT(sheets("idle_6"), ElementsAre("blade_nan", "flame_nan", "mail", "shine"));
  other.goTurn(3), frame();
  EXPECT_THAT(sheets("idle_3"), ElementsAre("shine", "mail", "blade_nan", "flame_nan"));

  other.goCell({22, 21}, 4), pass(0.1f);
  EXPECT_THAT(sheets("walk_4"), ElementsAre("shine", "mail", "blade_nan", "flame_nan"));
  ASSERT_TRUE(comesToRest());
  // While walking in direction 4 the weapon lay over the mail, and at rest in the same direction
  // it lies beneath.
  EXPECT_THAT(sheets("idle_4"), ElementsAre("nuoti_nan", "blade_nan", _, _, "mail"));  // the hero first
}

TEST_F(APlayer, IsAsFastAsItsLevelAndItsAdditionsSay) {
  const auto& row = *GSET::GRoleAttributeConfigMgr::getInstance()->getLvCfg(OccuWarrior, 20);
  other.atkSpeedAddition = 100;
  EXPECT_EQ(other.getMoveSpeed(), row.MoveSpeed);
  // An addition of 100 halves the stiffness after a blow. Moving and casting do not take part in
  // it.
  EXPECT_EQ(other.getAtkStiff(), row.AtkStiff / 2);
  EXPECT_EQ(other.getCastStiff(), row.CastStiff);
  // An empty table leaves no row for the level, so fixed values step in. The addition still
  // applies to the blow.
  GSET::GRoleAttributeConfigMgr::getInstance()->ReadWarrior("[]", 2);
  EXPECT_EQ(other.getMoveSpeed(), 700);
  EXPECT_EQ(other.getAtkStiff(), 300);
}

TEST_F(APlayer, ShowsOneShieldThatGoesWithItAndFlinches) {
  other.initBuffers(BUF_SHIELD | BUF_GUARD);
  other.goCell({23, 20}, 2), other.goCell({24, 20}, 2);
  ASSERT_TRUE(comesToRest());
  // Two effects lie on it, but just one picture is drawn, and it has followed both steps.
  ASSERT_THAT(shown("Skill/"), ElementsAre(HasSubstr("mofadun/buf_")));
  EXPECT_EQ(sprites("Skill/")[0]->position(), placeOf({24, 20}));
  EXPECT_TRUE(other.checkBuffer(BUF_GUARD));

  other.recvSkillHurt(SKILL_ATTACK, 1, 99, false, false), frame();
  EXPECT_THAT(shown("Skill/"), ElementsAre(HasSubstr("mofadun/bufed_")));
  other.deleteBuffer(BUF_SHIELD);
  // The guard was not taken away, yet it brings no picture of its own.
  EXPECT_THAT(shown("Skill/"), IsEmpty());
}

TEST_F(APlayer, FadesAtOnceAndTakesATintWhenItHasStopped) {
  other.goCell({23, 20}, 2);
  other.addBuffer(BUF_ROOTED);  // whose skill has no picture here
  other.addBuffer(BUF_INVISIBLE);
  other.addBuffer(BUF_POISON_GREEN);
  // Being invisible shows at once, in the middle of the step, while the tint has to wait for its
  // end.
  EXPECT_EQ(body().opacity(), 128);
  EXPECT_EQ(body().color(), color::white);
  ASSERT_TRUE(comesToRest());
  EXPECT_EQ(body().color(), color::green);

  wear(1, 0);
  // A weapon taken up later gets the tint that already lies on the body.
  EXPECT_EQ(sprites("blade")[0]->color(), color::green);
  other.goCell({24, 20}, 2);
  other.deleteBuffer(BUF_POISON_GREEN);
  // Taking a tint away does not wait for the step, unlike putting it on.
  EXPECT_EQ(body().color(), color::white);
}

TEST_F(APlayer, ShowsTheOneIconThatCounts) {
  replaceTable<GSET::GLBufferMgr>(R"([
    {"id": "1", "effectName": "one", "frameRate": "0"},
    {"id": "5", "effectName": "five", "frameRate": "10"},
    {"id": "6", "frameRate": "10"},
    {"id": "9", "effectName": "nine", "frameRate": "10", "deltaLeft": "-4", "deltaTop": "90"}])");
  // Of these, 1 has no frame rate, 6 has no name and 200 is not in the table, which leaves 9.
  other.setStartLBuffers({9, 1, 6, 200}), frame();
  ASSERT_THAT(sheets("Skill/"), ElementsAre("nine"));
  // The left offset counts against the x axis, so -4 moves the icon 4 to the right.
  EXPECT_EQ(sprites("nine")[0]->position(), (placeOf(home) + engine::Vec2{4, 90}));
  EXPECT_FALSE(other.isBusinessMan());

  set(EventSMType::show_name_title, false);
  EXPECT_THAT(sheets("Skill/"), IsEmpty());
  other.addLBuffer(5), frame();
  // The option that hid the icon nine does not hold back this one.
  EXPECT_THAT(sheets("Skill/"), ElementsAre("five"));
  other.recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  EXPECT_THAT(sheets("Skill/"), IsEmpty());
}

TEST_F(APlayer, ShowsTheHitsOfSkillsThatDoNotShowTheirOwn) {
  const std::pair<unsigned short, Texts> cases[] = {
      {SKILL_THUNDER, {"lightning"}}, {SKILL_FIREBALL, {}}, {SKILL_POISON, {}}, {SKILL_ATTACK, {}}};
  for (const auto& [skill, effects] : cases) {
    other.recvSkillHurt(skill, 10, 90, false, false), frame();
    EXPECT_EQ(sheets("/hit_"), effects) << skill;
    // Poison is the one among these that does not make it flinch.
    EXPECT_EQ(stateOf(other) == GStateType::Stiff, skill != SKILL_POISON) << skill;
    pass(1);
    EXPECT_FALSE(other.hasRoleAnimations());
  }
  // Four hits of 10 still leave 90, as the life is set to what the message says is left and not
  // reduced by the damage.
  EXPECT_EQ(other.hp, 90);
}

TEST_F(APlayer, LosesLifeInRedLikeMonstersAndTheHero) {
  const TempPictures fonts;
  fonts.add("csbMobile/fnt/digits.png", 8, 8);
  // The fonts differ just in how wide the digit 5 is, 7 or 9, so the width of a number tells which
  // one drew it.
  for (const auto& [color, width] : {std::pair{"Red", "7"}, {"Green", "9"}})
    fonts.write(std::string("csbMobile/fnt/dropHp") + color + ".fnt",
                std::string("common lineHeight=8\npage id=0 file=\"digits.png\"\n"
                            "char id=53 x=0 y=0 width=4 height=6 xoffset=0 yoffset=0 xadvance=") +
                    width + "\n");
  for (GRole* role : std::initializer_list<GRole*>{&hero, &other, addMonster(9, {25, 20})})
    role->recvSkillHurt(SKILL_ATTACK, 5, 50, false, false);

  std::vector<float> widths;
  for (const auto& node : scene().objLayer->children())
    for (const auto& child : node->children())
      if (auto* number = dynamic_cast<engine::Label*>(child.get()); number && number->getString() == "5")
        widths.push_back(number->getContentSize().width);
  EXPECT_THAT(widths, ElementsAre(7, 7, 7));
}

TEST_F(APlayer, ChoosesItsSkillsPictureByTheLevel) {
  other.goCast(SKILL_MAGIC_SHIELD, 3), frame();
  EXPECT_THAT(sheets("Skill/"), ElementsAre("mofadun"));
  ASSERT_TRUE(comesToRest());
  // From level 4 on this skill has a sheet of its own. The target lies straight above, hence
  // direction 0 below.
  other.goCast(SKILL_MAGIC_SHIELD, GCell{22, 10}, 4), frame();
  EXPECT_THAT(sheets("Skill/"), ElementsAre("mofadun4"));
  EXPECT_EQ(other.getDirection(), 0);
  ASSERT_TRUE(comesToRest());
  other.goAttack(6, SKILL_FIRE_SWORD, 4), frame();
  EXPECT_THAT(shown("Skill/"), ElementsAre(HasSubstr("liehuo4/cast_6")));
}

TEST_F(APlayer, IsNotSeenBeforeItIsActive) {
  players.playerEnter(8, "Lan", 25, 20, 6, PlayWaiting, 0);
  GPlayerRemote& newcomer = *players.findPlayer(8);
  newcomer.updateArmor(), pass(0.5f);
  // Neither new clothes nor a highlight may reveal it while it waits.
  newcomer.setHighlight(true);
  EXPECT_THAT(shown("idle_6"), IsEmpty());
  EXPECT_THAT(plateOf(newcomer), IsEmpty());

  newcomer.setHPMax(100), newcomer.setHP(30);
  for (int round = 0; round < 2; ++round) {  // it may cloak, and come back
    newcomer.playMode = PlayActive;
    newcomer.updatePlayerMode();
    EXPECT_THAT(shown("idle_6"), SizeIs(1));
    EXPECT_THAT(plateOf(newcomer), Contains("Lan"));
    // The life was set while it was unseen, and the bar has to show it from the first moment.
    EXPECT_EQ(barOver(newcomer), 10);
    newcomer.playMode = PlayHidden;
    newcomer.updatePlayerMode();
    EXPECT_THAT(shown("idle_6"), IsEmpty());
    EXPECT_THAT(plateOf(newcomer), IsEmpty());
    EXPECT_EQ(barOver(newcomer), 0);
  }
}

TEST_F(APlayer, JudgesAreasByWhereTheHeroStands) {
  enterMap({.name = "Cloud Pass"}, {32, 19});
  const GPlayer& far = *addPlayer(8, {5, 5});
  // The answer goes by the hero's cell (32, 19), not by the player's own at (5, 5). Moving just
  // the hero therefore turns both answers over.
  EXPECT_TRUE(far.inSafeArea());
  EXPECT_FALSE(far.inWarArea());
  hero.setHostPosition({6, 6});
  EXPECT_FALSE(far.inSafeArea());
  EXPECT_TRUE(far.inWarArea());
}

}  // namespace
