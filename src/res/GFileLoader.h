// Gets the bytes of a unit: from the package, from the cache, or from a download server.
#pragma once

#include "res/GResStage.h"

namespace GRES {

class GFileLoader : public GResStage {
 public:
  GFileLoader();
  ~GFileLoader() override;

  void frame(GResUnit& unit) override;
  /// Takes a local copy whose checksum is right. False when there is none.
  bool readLocal(GResUnit& unit) const;

 private:
  GResError download(GResUnit& unit);
  bool urlCheck(GResUnit& unit, const std::string& address);
  bool transfer(GResUnit& unit, const std::string& address);
};

}  // namespace GRES
