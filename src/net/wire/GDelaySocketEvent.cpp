/*
 * Keeps sockets in a list, each with the tick of its arrival and its own delay. update() shuts
 * down and closes those whose time is up and leaves the others for a later call.
 */
#include "net/wire/GDelaySocketEvent.h"

#include <sys/socket.h>
#include <unistd.h>

#include "base/GTime.h"

namespace GASSIST {

void GDelaySocketEvent::close_socket(int socket, long long delayMs) {
  pending_.push_back({socket, GBASE::GTime::getCurrentTick(), delayMs});
}

void GDelaySocketEvent::update() {
  if (pending_.empty()) return;
  const int64_t now = GBASE::GTime::getCurrentTick();
  std::erase_if(pending_, [now](const Pending& close) {
    // A socket that came at tick 1000 with a delay of 5000 stays until the tick reaches 6000.
    if (now - close.since < close.delay) return false;
    shutdown(close.socket, SHUT_RDWR);
    ::close(close.socket);
    return true;
  });
}

}  // namespace GASSIST
