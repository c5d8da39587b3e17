// Closes sockets some time after they were handed over.
#pragma once

#include <cstdint>
#include <vector>

#include "base/Singleton.h"

namespace GASSIST {

class GDelaySocketEvent : public Singleton<GDelaySocketEvent> {
 public:
  void close_socket(int socket, long long delayMs);
  void update();  // once a frame

 private:
  struct Pending {
    int socket;
    int64_t since, delay;
  };
  std::vector<Pending> pending_;
};

}  // namespace GASSIST
