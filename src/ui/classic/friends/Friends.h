// The window of friends for the mouse and for fingers.
#pragma once

#include "ui/classic/WindowLeaves.h"
#include "ui/classic/friends/FriendBase.h"

namespace GGAME {

class Friends : public MouseWindow<FriendBase> {};
class FriendsMobile : public TouchWindow<FriendBase> {};

}  // namespace GGAME
