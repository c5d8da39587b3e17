/*
 * Runs client frames and server ticks in turn on a clock that stands still between them. Each
 * frame first waits until chores and traffic have settled, draws the client's frame, waits again
 * and then ticks the server. The constructor holds the clock and the destructor releases it.
 */
#include "support/Lockstep.h"

#include <chrono>
#include <thread>

#include "engine/base/chore.h"
#include "engine/base/clock.h"
#include "engine/scene/director.h"
#include "net/GNetWorkMgr.h"

using namespace engine;
using namespace std::chrono;

namespace {

// Called while the server's argument is built, so the clock is already held when the server is
// constructed.
sample::ServerOptions onHeldClock(sample::ServerOptions options) {
  Clock::hold(milliseconds((sys_days(2025y / June / 1) + 12h).time_since_epoch()).count());
  options.lockstep = true;
  return options;
}

}  // namespace

Lockstep::Lockstep(sample::ServerOptions options)
    : clientFrame([] { Director::update(frameTime); }), server_(onHeldClock(std::move(options))) {}

Lockstep::~Lockstep() { Clock::release(); }

bool Lockstep::frame() {
  if (isGuest) std::this_thread::sleep_for(duration<float>(frameTime));
  if (!comeToRest()) return false;  // from what the test has done to the server
  // Chores started by the client's frame wait until it is over, so their timing can't change what
  // the frame sees.
  Chore::holdBack(true);
  clientFrame();
  Chore::holdBack(false);
  if (!comeToRest()) return false;
  server_.tick(Clock::now());
  return true;
}

bool Lockstep::isAtRest() {
  const bool choresDone = Chore::areDone();  // first: a connection that is being opened has no traffic yet
  server_.exchange();
  const auto [port, sent, received] = GNET::GNetWorkMgr::getInstance()->channel().traffic();
  // Without a port there is no connection to wait for. Otherwise both sides must agree on the
  // bytes sent and received, or some are still on their way.
  return choresDone && (!port || isGuest || server_.isEvenWith(port, sent, received));
}

bool Lockstep::comeToRest() {
  for (const auto end = steady_clock::now() + 2min; !isAtRest(); std::this_thread::sleep_for(100us))
    if (steady_clock::now() > end) return false;
  return true;
}
