// A second client, played in the world of a tour that starts this program and names its web port in GUEST_AT.
#include "support/Player.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GMapTool.h"

TEST(Guest, WalksThroughTheMarket) {
  const char* port = getenv("GUEST_AT");
  ASSERT_TRUE(port);
  Player guest({.family = "desktop", .guestAt = atoi(port)});
  guest.logsIn("guest");
  guest.entersWorld("Lin");
  guest.waitsUntil([] { return GCORE::GPlayerRemoteMgr::getInstance()->findPlayer("沈青"); });
  guest.presses(GASSIST::GMapTool::cellPos2worldPosWithScale({37, 20}));
  guest.waitsUntil([] { return GCORE::GPlayerHost::getInstance()->getPosition().x >= 36; });
}
