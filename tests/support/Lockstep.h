// Frames of the client and ticks of a sample server on one held clock, which never runs ahead of either.
#pragma once

#include <functional>

#include "sample/server/Server.h"

/// What is asked for in one frame, of the server, the web or the loaders, is there in the next, however slow the
/// machine.
class Lockstep {
 public:
  static constexpr float frameTime = 1 / 60.f;

  explicit Lockstep(sample::ServerOptions options);  // holds the clock, always at the same moment
  ~Lockstep();

  /// Draws nothing. False when some thread has hung for minutes.
  [[nodiscard]] bool frame();
  sample::Server& server() { return server_; }

  std::function<void()> clientFrame;  // benchmarks put their own
  bool isGuest = false;               // the client talks to another process: frames take their real time

 private:
  bool isAtRest();
  bool comeToRest();

  sample::Server server_;
};
