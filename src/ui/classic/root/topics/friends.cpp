/*
 * Looks up the friends and ranking panels, each through a common base and two variants, one of
 * them for mobile.
 */
#include "ui/classic/friends/Friends.h"

#include "ui/classic/ranking/GRank.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

FriendBase* ClassicRoot::getFriends() { return panel<FriendBase, Friends, FriendsMobile>(Panel::Friends); }
GRankBase* ClassicRoot::getRank() { return panel<GRankBase, GRank, GRankMobile>(Panel::Rank); }

}  // namespace GGAME
