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
  GResAnswer urlCheck(GResUnit& unit, const std::string& address);
  GResAnswer transfer(GResUnit& unit, const std::string& address);
  bool writeToCache(const GResUnit& unit);

  std::mutex cacheLock_;
  bool cacheRefuses_ = false;  // it is full or read-only, and left alone for this run
};

}  // namespace GRES
