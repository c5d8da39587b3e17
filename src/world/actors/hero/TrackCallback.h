// Whoever wants to know how a walk to somewhere gets on.
#pragma once

#include "world/map/GPathFindMgr.h"

namespace GCORE {

class TrackCallback {
 public:
  virtual void onTrackStart(const Path& /*path*/) {}
  virtual void onTrackStep(const Path& remaining) = 0;
  virtual void onTrackEnd() = 0;

 protected:
  ~TrackCallback() = default;
};

}  // namespace GCORE
