// The rankings' window for the mouse and for fingers.
#pragma once

#include "ui/classic/ranking/GRankBase.h"

namespace GGAME {

class GRank : public GRankBase {};
class GRankMobile : public GRankBase {};

}  // namespace GGAME
