// The guild's window for the mouse and for fingers.
#pragma once

#include "ui/classic/WindowLeaves.h"
#include "ui/classic/guild/GuildBase.h"

namespace GGAME {

class Guild : public MouseWindow<GuildBase> {};
class GuildMobile : public TouchWindow<GuildBase> {};

}  // namespace GGAME
