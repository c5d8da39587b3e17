// Rankings, the guild's voice channel and the siege, in both families.
#include "Town.h"
#include "base/VoiceEngine.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "sample/server/guild/Guilds.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/NameColor.h"

// Plays the master of a newly founded guild who looks up the rankings, silences a member in the
// voice channel and takes a keep. Taps go through the client, while the voice engine and the guild
// model are asked directly for what a picture can't show. The guild and its member must exist
// before the last two parts, which look for that member by name.
struct SocialTour : Town {
  static GMODEL::GuildModel& guild() { return *GMODEL::models()->getGuildModel(); }

  void pagesThroughRankings() {
    uses(rankButton);
    player.taps("All heroes");
    player.waitsFor("Long Ned");
    player.photographs("ranking");
    // Long Ned stood on the first page, so his absence shows that the list has really turned to
    // the hero's own page.
    player.taps(named("myPage"));
    EXPECT_TRUE(player.sees(Target("沈青").in("ranking")));
    EXPECT_FALSE(player.sees("Long Ned"));
    player.taps(named("human_s"));
    player.taps("Magic users");
    player.waitsFor("Madam Yue");
    player.taps(named("ranking/close"));
  }

  void silencesAMember() {
    uses(voiceButton);
    player.taps(named("guild_selector"));
    player.waitsUntil([&] { return !voice.microphoneMute; });
    player.taps(named("guild_panel/mic_check_panel"));
    EXPECT_TRUE(voice.microphoneMute);
    player.taps("Who may speak");
    const Target listener = Target("Tom Reed").in("voiceRights"), silenced = Target("mic_off").in("voiceRights");
    player.waitsFor(listener);
    // Several rows may have the same icon, so the column is taken from any icon and the height
    // from the member's name. With an icon at (600, 200) and the name at (400, 320), the tap goes
    // to (600, 320).
    const float micX = screen::find(Target("mic_on").in("voiceRights")).value_or(engine::Vec2{}).x;
    player.taps(engine::Vec2{micX, screen::find(listener).value_or(engine::Vec2{}).y});
    player.waitsFor(silenced);
    player.photographs("voice");
    player.taps(named("panelFree"));
    // Freeing the channel must lift the single member's silence as well.
    player.waitsUntil([&] { return !player.sees(silenced); });
    player.taps(named("voiceRights/close"));
    player.taps(named("voice/close"));

    player.client().didEnterBackground();
    EXPECT_TRUE(voice.isPaused());
    player.client().willEnterForeground();
    EXPECT_FALSE(voice.isPaused());
  }

  void takesTheKeep() {
    talksTo("Captain Ren");
    chooses("Sound the horn");
    player.waitsUntil([] { return guild().inQRNWar("Pines"); });
    player.lets(3);
    world.carry(hero, {hero.map, {24, 30}});
    player.lets(4);
    player.photographs("siege");
    for (const auto& [name, color] : {std::pair("Tom Reed", engine::color::blue), {"Rook", engine::color::orange}}) {
      // The id is cut to 16 bits for the client's search, so 65,537 would be looked up as 1.
      const auto* soldier = GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(uint16_t(world.hero(name)->id));
      // A soldier who is not in view is null, and the check then fails before anything is read
      // from him.
      EXPECT_TRUE(soldier && nameColorOf(*soldier) == color) << name;
    }
    world.carry(hero, {hero.map, {23, 14}});
    // The keep has to change hands while the siege still runs, and only then is its end awaited.
    player.waitsUntil([] { return guild().isQRNOwner("Pines"); });
    player.waitsUntil([] { return !guild().isQRNActive(); });
  }

  const VoiceEngine& voice = *VoiceEngine::getInstance();
};

TEST_P(SocialTour, AMasterReadsTheRankingsSilencesAMemberAndTakesTheKeep) {
  foundsGuild("Pines");
  auto& guilds = world.topic<sample::Guilds>();
  ASSERT_TRUE(guilds.named("Pines"));
  // Tom Reed joins on the server without an invitation. The voice list and his blue name in the
  // siege depend on it.
  guilds.admit(*guilds.named("Pines"), "Tom Reed");
  pagesThroughRankings();
  silencesAMember();
  takesTheKeep();
}

INSTANTIATE_TEST_SUITE_P(Families, SocialTour, testing::Values("touch", "desktop"),
                         [](const auto& family) { return family.param; });
