// Founding a guild and leading it, and joining one, in both families.
#include "Town.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "sample/server/guild/Guilds.h"

// Plays a guild's life against the sample server, by finger and by mouse. Each step goes through
// the buttons a player would use; what comes of it is awaited on the screen, in the client's
// model() or in the server's guilds(). The waits matter, as every command travels to the server
// and back before the next one can build on it.
struct GuildTour : Town {
  sample::Guilds& guilds() { return world.topic<sample::Guilds>(); }
  static GMODEL::GuildModel& model() { return *GMODEL::models()->getGuildModel(); }
  static Target inRoster(const char* name) { return Target(name).in("guild2"); }

  void opensGuild() { uses(guildButton); }
  // Waits for the name first, as the roster comes from the server. The mouse opens the menu with a
  // right click, while a finger needs two taps on the same name.
  void opensMenuOf(const char* name) {
    player.waitsFor(inRoster(name));
    if (!byTouch) return player.rightClicks(inRoster(name));
    player.taps(inRoster(name));
    player.taps(inRoster(name));
  }
  void hearsOfItsRightToSpeak() {
    uses(voiceButton);
    does(named("guild_selector"));
    player.waitsFor(Target("mic_on").in("custom_state_panel"));
    EXPECT_FALSE(player.sees("Who may speak"));
    // Another member speaks to the server here, so the hero learns of the change only from what
    // the server passes on. The microphone's picture has to follow without any click of the
    // hero's.
    world.ask(*world.hero("Wren"), sample::Message(sample::ExtRequestId::GuildTalkMode).u8(0));
    player.waitsFor(Target("mic_off").in("custom_state_panel"));
    looksAt(named("cus_mic_state"));
    player.waitsFor("You are silenced.");
    player.taps(named("voice/close"));
  }
  void answers(const char* button, const std::string& typed) {
    player.taps(button);
    player.types(typed);
    player.taps("All right");
  }
};

TEST_P(GuildTour, AMasterUsesEveryCommand) {
  foundsGuild("Pines");
  ASSERT_TRUE(guilds().named("Pines"));
  const sample::Guild& pines = *guilds().named("Pines");
  opensGuild();
  player.waitsFor("Applicants");
  // A master isn't offered to leave the guild; the newcomer in the next test is.
  EXPECT_FALSE(player.sees(Target("Leave").in("guild1")));

  player.taps("Applicants");
  player.photographs("applicants");
  player.taps(named("opea12"));
  player.taps(named("opea1"));
  // The same button is tapped again below, so the server must have settled the earlier applicants
  // before the next one is dealt with.
  player.waitsUntil([&] { return pines.applicants.size() == 1; });
  player.taps(named("opea1"));
  player.waitsFor("-/-");
  player.taps(named("GuildTable/close"));
  EXPECT_FALSE(player.sees("Applicants"));

  player.taps("Edit notice");
  player.types("We meet at dusk under the old pine.");
  player.taps("Post it");
  player.waitsFor(Target("old pine").in("guild1"));
  answers("New ally", "Lanterns");
  player.waitsFor(Target("Lanterns").in("guild1/view/panel2"));
  answers("Declare war", "Wolves");
  // War asks for a confirmation, as does ending an alliance, while making an ally is done once the
  // name is typed.
  player.taps("Yes");
  player.waitsFor(Target("Wolves").in("guild1/view/panel3"));
  player.photographs("overview");
  answers("End alliance", "Lanterns");
  player.taps("Yes");
  player.waitsUntil([] { return !model().isAlly("Lanterns"); });

  player.taps("Members");
  opensMenuOf("Leader");
  answers("New title", "Scout");
  player.waitsFor(inRoster("Scout"));
  opensMenuOf("Tom Reed");
  looksAt("Change title");
  player.photographs("members");
  player.taps(Target("Scout").in("panelTwo"));
  // The roster has one section for each title, and the new title's comes last. It holds Tom Reed
  // alone once his title has changed.
  player.waitsUntil([] { return model().getSections().back().members.size() == 1; });
  opensMenuOf("Scout");
  answers("Rename title", "Ranger");
  opensMenuOf("Ranger");
  player.taps("Delete title");
  player.taps("Yes");
  // Deleting the title doesn't send its holder away: Tom Reed is still in the roster below.
  player.waitsUntil([&] { return !player.sees(inRoster("Ranger")); });

  opensMenuOf("Juniper");
  // The server removes the member while her menu is open, and the menu has to close by itself. The
  // guild is looked up again because pines is const.
  guilds().release(*guilds().named("Pines"), "Juniper");
  player.waitsUntil([&] { return !player.sees("Send away"); });
  opensMenuOf("Tom Reed");
  player.taps("Send away");
  player.reads("Member : Tom Reed\nSend away?", "Yes");
  player.waitsUntil([&] { return !player.sees(inRoster("Tom Reed")); });
  EXPECT_EQ(pines.members.size(), 1u);
}

TEST_P(GuildTour, ANewcomerAppliesTalksAndLeaves) {
  opensGuild();
  player.waitsFor("1/2");
  player.taps("Next");
  player.waitsFor("Salt Cart");
  player.taps(named("searchInput"));
  // "Salt Cart" has no e, and "Wolves" has an e but no r, so each search drops a name that the one
  // before would have let through. The second is started with Enter in place of the button.
  player.types("e");
  player.taps("Search");
  EXPECT_FALSE(player.sees("Salt Cart"));
  player.taps(named("searchInput"));
  player.types("r");
  player.hits(engine::key::Enter);
  EXPECT_FALSE(player.sees("Wolves"));
  player.taps(named("apply2"));
  player.lets(0.5f);
  player.photographs("guilds");
  player.taps(named("apply1"));
  player.waitsUntil([] { return model().getMyTitle() == "Member"; });
  player.taps(named("GuildTable/close"));

  hearsOfItsRightToSpeak();
  opensGuild();
  player.waitsFor("lamps of the pass");
  EXPECT_FALSE(player.sees("Declare war"));
  player.taps("Members");
  opensMenuOf("Hazel");
  EXPECT_TRUE(player.sees("Whisper"));
  EXPECT_FALSE(player.sees("Change title") || player.sees("Send away"));
  player.photographs("lanterns");
  player.taps(inRoster("Wren"));  // beside the menu, which closes
  EXPECT_FALSE(player.sees("Whisper"));

  player.taps(Target("Talk").in("panel3"));
  // The byte \xff can't occur in valid UTF-8, and such a line must be shown all the same. The view
  // keeps 100 lines, so of 101 the first is dropped.
  for (int line = 1; line <= 101; ++line) model().notify->addGuildChat("Line \xff" + std::to_string(line));
  player.waitsFor(Target("101").in("guild3"));
  EXPECT_EQ(engine::Director::runningScene()->findByName("guild3")->childByName("view")->childCount(), 100);

  player.taps("Overview");
  player.taps(Target("Leave").in("guild1"));
  player.taps("Yes");
  player.waitsUntil([&] { return !player.sees("Overview"); });
  EXPECT_FALSE(guilds().of("沈青"));
}

TEST_P(GuildTour, ACrowdWithMoreTitlesThanTheMenuHasRows) {
  sample::Guild& crowd = guilds().all().emplace_back("Crowd");
  crowd.members.push_back({"沈青", "Leader"});
  // 500 members at 40 to a title give "Rank 0" to "Rank 12", more than the menu has rows for. It
  // ends at "Rank 7".
  for (int i = 0; i < 500; ++i)
    crowd.members.push_back({"Hand " + std::to_string(i), "Rank " + std::to_string(i / 40)});
  opensGuild();
  player.waitsFor("Members");
  player.taps("Members");
  opensMenuOf("沈青");
  looksAt("Change title");
  EXPECT_TRUE(player.sees(Target("Rank 7").in("panelTwo")));
  EXPECT_FALSE(player.sees(Target("Rank 8").in("panelTwo")));
}

INSTANTIATE_TEST_SUITE_P(Families, GuildTour, testing::Values("touch", "desktop"),
                         [](const auto& family) { return family.param; });
