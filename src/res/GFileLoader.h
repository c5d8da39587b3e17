// Gets the bytes of a unit: from the package, from the cache, or from a download server.
#pragma once

#include "engine/io/http.h"
#include "res/GResStage.h"

namespace GRES {

class GFileLoader : public GResStage {
 public:
  GFileLoader() { engine::Http::open(); }
  ~GFileLoader() override { close(); }

  void frame(GResUnit& unit) override;
  /// Takes a local copy whose checksum is right. False when there is none.
  bool readLocal(GResUnit& unit) const;

 private:
  GResError download(GResUnit& unit);
  GResAnswer transfer(GResUnit& unit, const std::string& address);
  bool writeToCache(const GResUnit& unit);

  std::mutex cacheLock_;
  bool cacheRefuses_ = false;  // it is full or read-only, and left alone for this run
};

}  // namespace GRES
