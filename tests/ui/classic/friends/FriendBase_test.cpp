/*
 * Plays the server for the friends window: the model is told of friends, blocked people and who is
 * online, and the tests compare the order of the rows and the requests made from their menu. With
 * touch a menu opens by a tap on the chosen row, with a mouse by a right click, so many steps ask
 * byTouch(). The rows move when somebody comes online, and much here is about taps that meet such
 * a move.
 */
#include "ui/classic/friends/FriendBase.h"

#include "People.h"
#include "model/ModelManager.h"
#include "model/friends/FriendModel.h"
#include "ui/classic/friends/FriendList.h"

using screen::named;

namespace {

struct FriendsWindow : People {
  FriendsWindow() {
    window.show();
    // The last number tells who is online: abz and cd are, xaby isn't.
    model.onFriendsResp({{"xaby", 7, 1, 1, 0}, {"abz", 30, 2, 2, 1}, {"cd", 9, 200, 1, 1}});
  }
  // Reads the rows themselves, whether or not their list is on show. Each name is followed by a
  // space.
  std::string shown(const char* list = "friendList") const {
    std::string names;
    for (const auto& row : window.child<GGAME::FriendList>(list)->rows())
      names += static_cast<GGAME::FriendListItem&>(*row).playerName() + " ";
    return names;
  }

  GMODEL::FriendModel& model = *GMODEL::models()->getFriendModel();
  GGAME::FriendBase& window = *root().getFriends();
};
FOR_BOTH_CLASSIC(FriendsWindow);

TEST_P(FriendsWindow, AsksForBothListsOnlyOnce) {
  taps(named("friends/close"));
  EXPECT_FALSE(window.isVisible());
  window.toggle();
  // The first opening, in the fixture, sent both; the second adds nothing.
  EXPECT_THAT(sent(), ElementsAre(Asked::QueryAllFriends, Asked::QueryAllBlacklist));
}

TEST_P(FriendsWindow, ThoseOnlineComeFirstAndASearchLastsUntilTheTabChanges) {
  EXPECT_EQ(shown(), "abz cd xaby ");
  taps(named("friends/search"));
  // The search finds the text anywhere in a name, so xaby matches as well as abz, while cd is
  // hidden but remains a friend.
  engine::Input::text("ab");
  frame();
  EXPECT_EQ(shown(), "abz xaby ");
  EXPECT_TRUE(model.isFriend("cd"));
  model.onOnlineNotify({.name = "xaby", .online = 1});
  EXPECT_EQ(shown(), "xaby abz ");
  taps(named("friends/blacklist"));
  EXPECT_FALSE(screen::shows("abz"));
  EXPECT_EQ(shown(), "xaby abz cd ");
}

TEST_P(FriendsWindow, NobodyIsListedTwiceAndTheBlockedCanBeFriendsAgain) {
  // cd is a friend already: it gets no second row but now stands behind xaby.
  model.onAddFriend({"cd"});
  model.onAddBlacklist({"abz"});
  EXPECT_EQ(shown(), "xaby cd ");
  EXPECT_TRUE(model.inBlackList("abz"));

  taps(named("friends/blacklist"));
  opensMenuOf("abz");
  EXPECT_FALSE(screen::shows("Remove friend"));
  taps("Add friend");
  EXPECT_EQ(asked(Asked::AddFriend), "abz");
  model.onAddFriend({"abz"});
  EXPECT_EQ(shown("blackList"), "");
}

TEST_P(FriendsWindow, AClickOrTheMenuBeginsAPrivateChat) {
  taps("abz");
  EXPECT_EQ(isTyped("/abz "), !byTouch());
  if (byTouch()) {
    // A tap on an entry so soon after the menu opened is taken as a repeated tap on the name and
    // ignored.
    taps("abz", 0.1f), tapsAtOnce("Whisper");
    EXPECT_FALSE(isTyped("/abz ")) << "that tap was meant for the name, too";
    taps("Whisper");
  }
  EXPECT_TRUE(isTyped("/abz "));
}

TEST_P(FriendsWindow, AClickIsNotForWhoHasJustMovedUnderIt) {
  // The place is kept before xaby comes online and takes that row, so the click lands on somebody
  // it wasn't meant for.
  const engine::Vec2 first = placeOf("abz");
  model.onOnlineNotify({.name = "xaby", .online = 1});
  frame();
  byTouch() ? tapsAtOnce(first) : rightClicks(first);
  EXPECT_FALSE(screen::shows(named("friends/menu")));
}

TEST_P(FriendsWindow, AMenuMeansWhomItWasOpenedOnWhileTheRowsChange) {
  const std::pair<const char*, int> entries[] = {{"Invite to team", Asked::CreateTeam},
                                                 {"Block", Asked::AddBlacklist},
                                                 {"Invite to guild", Asked::GuildInvite},
                                                 {"Remove friend", Asked::DeleteFriend}};
  const auto opensMenuOfTheChosen = [&] { byTouch() ? taps("cd") : rightClicks("cd"); };
  taps("cd");
  uint8_t online = 0;
  for (const auto& [entry, request] : entries) {
    opensMenuOfTheChosen();
    // Switches between 1 and 0 in turn, so the rows move in each round while the menu is open.
    model.onOnlineNotify({.name = "xaby", .online = online ^= 1});
    taps(screen::Target(entry).in("menu"));
    EXPECT_EQ(asked(request), "cd") << entry;
    EXPECT_FALSE(screen::shows(named("friends/menu")));
  }
  forgetSent();
  opensMenuOfTheChosen();
  // Once the person is gone from the list, the open menu has nobody to act on.
  model.onDelFriend({"cd"});
  taps(screen::Target("Block").in("menu"));
  EXPECT_THAT(sent(), IsEmpty());
}

}  // namespace
