// The window of friends for the mouse and for fingers.
#pragma once

#include "ui/classic/friends/FriendBase.h"

namespace GGAME {

class Friends : public FriendBase {};
class FriendsMobile : public FriendBase {};

}  // namespace GGAME
