/*
 * Spoils the line between a player and the sample server according to a Plan. It hooks into two
 * places: onSend counts the player's requests down, and the player's frame hook calls
 * afterFrame(), which strikes when the count is used up and sets the server's port anew in each
 * frame. follow() arms a plan and mend() must end it, or the port stays disturbed.
 */
#include "trials/BadLineWire.h"

#include "engine/base/clock.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/MsgId.h"

namespace Clock = engine::Clock;
using sample::Port;

namespace {
constexpr int lateness = 500;  // ms
}

std::string BadLineWire::Plan::describe() const {
  constexpr const char* names[] = {"a break", "silence", "a stumble"};
  using std::to_string;
  // The mishap is the index, so the names must keep the order of the enum.
  return names[mishap] + (" of " + to_string(lasts)) + " ms, " + to_string(afterFrames) + " frames after request " +
         to_string(afterRequests) + (isLate ? ", on a slow line" : "");
}

BadLineWire::BadLineWire(Player& player)
    : server_(player.server()), frame_(player.time().clientFrame), plainFrame_(frame_) {
  frame_ = [this] { plainFrame_(), afterFrame(); };
  GNET::GNetWorkMgr::getInstance()->onSend = [this](GNET::GMsg& request) {
    const int id = uint8_t(request.data()[2]);
    if (id == GNET::ClientMsgId::ReconnectLogin) ++returns;
    // Heartbeats go out by themselves and would shift the moment, so they don't count. The plan is
    // a copy; the caller's stays whole.
    if (id != GNET::ClientMsgId::Heartbeat && plan_) --plan_->afterRequests;
  };
}

BadLineWire::~BadLineWire() {
  frame_ = plainFrame_;
  GNET::GNetWorkMgr::getInstance()->onSend = {};
}

void BadLineWire::follow(const Plan& plan) {
  plan_ = plan;
  endsAt_ = 0;
}

bool BadLineWire::isOver() const { return !hasStruck() || Clock::now() >= endsAt_; }

void BadLineWire::mend() {
  plan_.reset();
  server_.disturb(Port::game, {});
  server_.refuse(Port::game, false);
}

/// The server hasn't yet read what was asked in this frame.
void BadLineWire::afterFrame() {
  if (!plan_) return;
  // Frames are counted only once the requests are used up: 0 strikes in that same frame, 2 strikes
  // two frames later.
  if (!hasStruck() && plan_->afterRequests <= 0 && plan_->afterFrames-- <= 0) {
    endsAt_ = Clock::now() + plan_->lasts;
    if (plan_->mishap == Break) server_.hangUp(Port::game);
  }
  const auto suffers = [this](Mishap mishap) { return plan_->mishap == mishap && !isOver(); };
  server_.refuse(Port::game, suffers(Break));
  server_.disturb(Port::game,
                  {.delay = (plan_->isLate ? lateness : 0) + (suffers(Silence) ? int(endsAt_ - Clock::now()) : 0),
                   .cut = suffers(Stumble) ? plan_->bytes : 0});
}
