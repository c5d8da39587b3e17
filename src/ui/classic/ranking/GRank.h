// The rankings' window for the mouse and for fingers.
#pragma once

#include "ui/classic/WindowLeaves.h"
#include "ui/classic/ranking/GRankBase.h"

namespace GGAME {

class GRank : public MouseWindow<GRankBase> {};
class GRankMobile : public TouchWindow<GRankBase> {};

}  // namespace GGAME
