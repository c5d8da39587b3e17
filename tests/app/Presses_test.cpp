// A press is for what was in sight when it began, in each interface, also where others change what lies under it.
#include "app/Families.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "model/voice/SpeechModel.h"
#include "scripting/GScript.h"
#include "support/Families.h"
#include "support/Screen.h"
#include "support/TempFolder.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "ui/classic/npc/NPCDialog.h"
#include "ui/classic/npc/NPCShop.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/UIRoot.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

using namespace GGAME;
using engine::Vec2;
using GMODEL::models;
using screen::named;
using screen::shows;
using screen::Target;
namespace Asks = GNET::ExtRequestId;
namespace Input = engine::Input;

namespace {

// Checks in each interface that a press acts only on what was in sight when it began and had been
// there long enough to be read. Pressing and releasing are separate steps, so a test can change a
// list, page or question in between. Changes are made by calling the models and windows directly,
// as if news had come in; the outcome is read from the requests sent and from what the screen
// shows. The interface has to be chosen before the stage is built, so that happens in the argument
// to the base class.
struct Presses : WorldStage, testing::WithParamInterface<std::string> {
  Presses() : WorldStage(chosen(GetParam())) {
    readSampleTexts();
    GScript::getInstance()->open();
    pass(0.4f);
  }
  ~Presses() override { GScript::getInstance()->close(); }
  static Family chosen(const std::string& interface) {
    // Being static, the folder is shared by all tests of the run and lasts until the program ends.
    // It is set as the writable place before a family is chosen.
    static const TempFolder device;
    setenv("ENGINE_WRITABLE_DIR", device.path().c_str(), 1);
    EXPECT_EQ(chooseFamily(interface), "");
    return Family::current();
  }

  void presses(Vec2 at, int button = 0) {
    // The mouse goes there first, so that the pointer is already over what it presses. By touch
    // the button plays no part.
    if (!byTouch) Input::mouseMove(at), Input::mouseDown(button, at);
    if (byTouch) Input::touchBegan(0, at);
    frame();
  }
  void releases(Vec2 at, int button = 0) {
    byTouch ? Input::touchEnded(0, at) : Input::mouseUp(button, at);
    frame();
  }
  // Long enough for a change to count as read. A press that follows a change without this pause is
  // taken to have been on its way already, and does nothing.
  void reads() { pass(0.35f); }
  void taps(const Target& target) {
    const auto at = screen::find(target);
    // A failed assertion leaves only this method, not the test that called it.
    ASSERT_TRUE(at) << screen::missing(target).message();
    presses(*at), releases(*at), reads();
  }

  // The name decides both: "classic-touch" is classic and by touch, "classic" is classic with the
  // mouse, "desktop" is neither.
  const bool byTouch = GetParam().ends_with("touch"), isClassic = GetParam().starts_with("classic");
};

/// Where a press could go wrong.
struct Moment {
  // OnDesktop means the interface named exactly "desktop"; classic with the mouse is left out too.
  enum Where { Everywhere, NotClassic, OnlyClassic, OnDesktop };
  const char* what;
  Where where;
  std::function<void()> opens;              // the window, if need be
  std::function<void(bool changed)> tells;  // what the list or the page shows; the same for the same answer
  Target pressed;
  // Not looked at when a menu is given, hence the 0 in those rows.
  int asks;                    // what a press sends,
  const char* menu = nullptr;  // or what it offers; the mouse opens menus with its right button
};

TEST_P(Presses, AreForWhatWasInSightWhenTheyBegan) {
  auto& guild = *models()->getGuildModel();
  auto& team = *models()->getTeamModel();
  auto& voice = *models()->getSpeechModel();
  // The changed list has another name in the same place, so the same point on the screen then
  // stands for someone else.
  const auto name = [](bool changed) { return changed ? "Bo" : "Abe"; };

  const auto opensTeam = [&] {
    byTouch ? taps(isClassic ? Target("Team").in("side") : named("teamBtn")) : team.openTeamView();
  };
  const auto mates = [&](bool changed) { team.onTeamNotify(1, 0, {{"Hero", 1}, {name(changed), 1}, {"Cy", 1}}); };
  const char* const mateList = isClassic ? "teamPanel" : byTouch ? "list" : "name";
  const auto opensApplicants = [&] { guild.openApplyListView(true); };
  const auto applicants = [&](bool changed) { guild.onMasterEvent({{name(changed)}, {"Cy"}}); };
  const auto guilds = [&](bool changed) { guild.onGuildList({{changed ? "Wolves" : "Herons"}, {"Foxes"}}); };
  const auto opensRights = [&] { voice.openSpeechGuildPanel(true); };
  const auto speakers = [&](bool changed) { voice.onGuildTalkInfoResp({{"Cy", 1}, {name(changed), 1}}); };
  // The word "On" stays the same and only the event behind it changes, so nothing on the screen
  // gives the change away. Classic pages take markup, the others JSON.
  const auto page = [&](bool changed) {
    const std::string word = changed ? "buy" : "look";
    const std::string json = R"({"info": {"w": "300", "h": "150"}, "data": [{"butId": "1", "text": "On", "event": ")";
    UIRoot::getInstance()->openNpcPage(NpcSlot::Main, "Smith", 7,
                                       isClassic ? "<On/@" + word + ">" : json + word + R"("}]})");
  };
  // Here the change is a purchase: the piece for 900 is chosen and bought, and the same button
  // then stands for another one. The request this sends is forgotten before the press is judged.
  const auto pieces = [&](bool changed) {
    NPCDialog& npc = *ClassicRoot::running()->getNPCDialog();
    if (changed) return npc.shop->onOkClick(), npc.shop->notifyBuySuccess(7);  // and the next one moves up
    npc.openShop(7, 1030, 3, 0, {{11, 20000, 900}, {12, 14000, 630}, {13, 14000, 630}});
    reads(), taps("900 Coins");
  };
  const auto opensGuild = [&] {
    guild.openGuild();
    guild.onBasicInfo("Pines", "", {"Hero"}, {}, {});
    pass(0.5f), taps("Members");
  };
  const auto members = [&](bool changed) { guild.onMembersInfo({{"Hero", "Leader"}, {name(changed), "Member"}}); };

  const Moment moments[] = {
      {"a mate", Moment::Everywhere, opensTeam, mates, Target("Abe").in(mateList), 0, "Remove"},
      {"an applicant", Moment::NotClassic, opensApplicants, applicants, named("opea10"), Asks::RejectApply},
      {"a guild", Moment::NotClassic, {}, guilds, named("apply1"), Asks::JoinGuild},
      {"a speaker", Moment::NotClassic, opensRights, speakers, named("memberContainer/mic"), Asks::GuildEnableTalk},
      {"an NPC's page", Moment::Everywhere, {}, page, "On", Asks::NPCRequest},
      {"an NPC's piece", Moment::OnlyClassic, {}, pieces, named("npcShop/ok"), Asks::NPCBuy},
      {"a member", Moment::OnDesktop, opensGuild, members, Target("Abe").in("guild2"), 0, "Invite to team"},
  };
  for (const auto& [what, where, opens, tells, pressed, asks, menu] : moments) {
    // Drops the rows meant for the other kind: classic skips NotClassic, the rest skip
    // OnlyClassic.
    if (where == (isClassic ? Moment::NotClassic : Moment::OnlyClassic)) continue;
    if (where == Moment::OnDesktop && GetParam() != "desktop") continue;
    SCOPED_TRACE(what);
    // Gives 1, the right button, only for a menu with the mouse; otherwise 0.
    const int button = menu && !byTouch;
    // Forgetting comes last, so that requests caused by the change itself are not taken for the
    // work of the press.
    const auto others = [&, &tells = tells](bool come) { tells(come), frame(), forgetSent(); };
    const auto hasActed = [&, asks = asks, menu = menu] {
      return menu ? shows(menu) : std::ranges::count(sent(), asks) > 0;
    };
    if (opens) opens(), pass(0.5f);
    others(false), reads();
    // Looked up once, before any change: "Abe" could not be found afterwards, and all three
    // presses must hit the same point.
    const auto at = screen::find(pressed);
    ASSERT_TRUE(at) << screen::missing(pressed).message();

    // The change comes between press and release, so letting go must neither send anything nor
    // open a menu.
    presses(*at, button), others(true), releases(*at, button);
    EXPECT_FALSE(hasActed()) << "it was held since before the change";
    // Back to the first state, read, then changed again with a press right behind it: too soon to
    // have been meant for the new content.
    others(false), reads(), others(true);
    presses(*at, button), releases(*at, button);
    EXPECT_FALSE(hasActed()) << "it was on its way";
    // Now the changed state has been read, and being told the same once more must not start the
    // waiting anew.
    reads(), others(true);
    presses(*at, button), releases(*at, button);
    EXPECT_TRUE(hasActed()) << "the same was told again";
  }
}

TEST_P(Presses, AnswerDeathFirstAndThenTheNewestInvitationOfEachKind) {
  auto& team = *models()->getTeamModel();
  auto& guild = *models()->getGuildModel();
  const Target yes = named(isClassic ? "confirm" : "sure");
  const auto count = [this](int request) { return std::ranges::count(sent(), request); };
  int woken = 0;
  // Three team and two guild invitations pile up, and death comes last although it has to be
  // answered first.
  for (unsigned short id : {1, 2, 3}) team.onInviteNotify(id, "Abe", 0);
  for (const char* name : {"Wolves", "Herons"}) guild.onGuildInvited(name, "Otto");
  UIRoot::getInstance()->showDeath([&] { ++woken; });
  reads();
  EXPECT_TRUE(shows("Player Abe invites you"));

  const auto at = screen::find(yes);
  ASSERT_TRUE(at);
  // The finger is already down when Bo's invitation arrives. Neither an answer nor a revival may
  // follow, so the sum of both counts stays 0.
  presses(*at), team.onInviteNotify(4, "Bo", 0), releases(*at);
  EXPECT_EQ(count(Asks::AgreeInvited) + woken, 0) << "it was for the question before";
  reads(), taps(yes);
  EXPECT_EQ(woken, 1);
  // With death answered, the guild's turn comes, and Herons asked after Wolves. The tap after that
  // answers team invitation 4; 1 to 3 and Wolves never get a question of their own.
  taps(yes);
  EXPECT_STREQ(lastSent(Asks::GuildJoin)->readString8(), "Herons");
  taps(yes);
  EXPECT_EQ(lastSent(Asks::AgreeInvited)->readChar16(), 4);
  EXPECT_FALSE(shows(yes));

  team.onInviteNotify(5, "Cy", 0), guild.onGuildInvited("Foxes", "Ned");
  // The hero is in a team now, which settles Cy's invitation but leaves the guild's standing.
  // Having a guild name then settles that one too.
  team.onTeamNotify(4, 0, {{"Bo", 1}, {"Hero", 1}}), reads();
  EXPECT_TRUE(shows("Foxes")) << "the team has been found";
  guild.setGuildName("Herons"), frame();
  EXPECT_FALSE(shows(yes));
}

TEST_P(Presses, AnswerWhoInvitesAgainAndAgain) {
  const Target yes = named(isClassic ? "confirm" : "sure"), no = named(isClassic ? "cancel" : "quit");
  uint16_t team = 0;
  // Each call asks in Abe's name but with a new number, so the question looks the same while its
  // answer changes.
  const auto invites = [&] { models()->getTeamModel()->onInviteNotify(++team, "Abe", 0), frame(); };
  invites(), reads();
  const auto at = screen::find(yes);
  ASSERT_TRUE(at);
  // Unlike a change of content, the same question asked again does not void the press. Numbers 2
  // and 3 come just before and during it, and the answer carries 3.
  invites(), presses(*at), invites(), releases(*at);
  EXPECT_EQ(lastSent(Asks::AgreeInvited)->readChar16(), team) << "the newest";

  // Ways for a question to end: refusing it, being in a team, and Escape outside classic. The
  // Escape round follows the team notice, so it also shows that an invitation still appears after
  // one.
  std::vector<std::function<void()>> others{[&] { taps(no); },
                                            [] {
                                              models()->getTeamModel()->onTeamNotify(4, 0, {{"Bo", 1}, {"Hero", 1}});
                                            }};
  if (!isClassic) others.push_back([this] { keyDown(engine::key::Escape), keyUp(engine::key::Escape); });
  for (const auto& end : others) {
    invites(), reads();
    EXPECT_TRUE(shows(yes));
    end(), frame();
    EXPECT_FALSE(shows(yes));
  }
}

using PressesByMouse = Presses;

// The alias gives these tests a suite name of their own, so they can run for the two mouse
// interfaces alone.
TEST_P(PressesByMouse, LeaveTheBeltAndTheRightButtonFreeBesideWhatOthersAsk) {
  hero.belt.setGoods(0, std::make_unique<GCORE::GGoods>(10, 5, ""));
  models()->getTeamModel()->onInviteNotify(1, "Abe", 0), reads();
  // The question is still open, yet the key must reach the belt and use the goods in its first
  // place.
  keyDown(engine::key::Character + '1');
  EXPECT_THAT(sent(), testing::Contains(Asks::UseGoods));

  const auto at = screen::find(named(isClassic ? "confirm" : "sure"));
  ASSERT_TRUE(at);
  // Answers the question first; the right button then presses the very same point, where it must
  // set the hero moving.
  presses(*at), releases(*at);
  forgetSent();
  presses(*at, 1), pass(0.1f);
  EXPECT_THAT(sent(), testing::Contains(GNET::ClientMsgId::Move)) << "he runs";
}

struct TargetMenu : Presses {};

TEST_P(TargetMenu, IsAboutWhomItWasOpenedForUntilTheyLeave) {
  auto* targets = GASSIST::TargetMgr::getInstance();
  targets->setTouchRole(addPlayer(7, {22, 20}, "Wren")), reads();
  taps(named(isClassic ? "target" : "panelTarget"));
  // The target changes while the menu is open. The invitation must still go to Wren, for whom it
  // was opened.
  targets->setTouchRole(addPlayer(8, {23, 20}, "Otto")), frame();
  taps("Invite to team");
  EXPECT_STREQ(lastSent(Asks::CreateTeam)->readString8(), "Wren");

  // Opened anew, the menu is about Otto, number 8, so his leaving has to close it.
  taps(named(isClassic ? "target" : "panelTarget"));
  EXPECT_TRUE(shows("Invite to team"));
  GCORE::GPlayerRemoteMgr::getInstance()->playerExit(8), frame();
  EXPECT_FALSE(shows("Invite to team")) << "he has left";
}

FOR_ALL_FAMILIES(Presses);
FOR_FAMILIES(PressesByMouse, "desktop", "classic");
// Only by touch, since the test picks its targets with setTouchRole and opens the menu by tapping
// the target's panel.
FOR_FAMILIES(TargetMenu, "touch", "classic-touch");

}  // namespace
