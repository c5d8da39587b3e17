// A walk that the player has asked for on a chart.
#pragma once

#include "world/actors/hero/TrackCallback.h"

namespace GMODEL {

class MapWalk : public GCORE::TrackCallback {
 protected:
  ~MapWalk();

  /// False: nobody can stand there, or the player can't set out now.
  bool walkTo(GCORE::GCell cell);
};

}  // namespace GMODEL
