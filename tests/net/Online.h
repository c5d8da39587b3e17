// The client with a sample server of its own.
#pragma once

#include <gtest/gtest.h>

#include <chrono>
#include <functional>
#include <thread>

#include "engine/base/clock.h"
#include "engine/scene/director.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "sample/server/Server.h"
#include "support/LogLines.h"
#include "world/GChoiceRoleMgr.h"
#include "world/GGameMgr.h"

struct Online : testing::Test {
  // Members are built before this body runs, so the server can already tell its port.
  Online() { net.addLoginServer("127.0.0.1:" + std::to_string(server.port(sample::Port::login))); }
  ~Online() override {
    // The managers are singletons and outlive the fixture, so what a test did to them is undone
    // here. The server member goes only after this body, so the connection is closed while it
    // still exists.
    net.close();
    hub.setGameRunning(false);
    engine::Clock::release();
    engine::Director::reset();
  }

  /// Frames go by until it is so.
  bool until(const std::function<bool()>& reached) {
    using namespace std::chrono;
    // Real time, not frames, so a condition that never comes true fails the test instead of
    // hanging it. One that holds already returns before any frame.
    const auto end = steady_clock::now() + 20s;
    while (!reached()) {
      if (steady_clock::now() > end) return false;
      net.update(1 / 60.f);
      std::this_thread::sleep_for(1ms);
    }
    return true;
  }
  bool untilLogged(const std::string& text) {
    // Any earlier line with this text counts too, so a second wait for it in one test returns at
    // once.
    return until([&] { return log.count(text) > 0; });
  }
  bool untilAnswered() {
    return until([this] { return !requests.isRequesting(); });
  }

  /// Up to the list of the account's roles.
  bool login() {
    net.openLogin("demo", demoDigest, "a1");
    return untilLogged("verficode success");
  }

  static constexpr const char* demoDigest = "fe01ce2a7fbac8fafaed7c982a04e229";

  sample::Server server;
  LogLines log;
  GNET::GNetWorkMgr& net = *GNET::GNetWorkMgr::getInstance();
  GNET::GNetReqeustMgr& requests = *GNET::GNetReqeustMgr::getInstance();
  GASSIST::GChoiceRoleMgr& roles = *GASSIST::GChoiceRoleMgr::getInstance();
  GGAME::GGameMgr& hub = *GGAME::GGameMgr::getInstance();
};
