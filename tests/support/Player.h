// Plays the whole client as a person would: looks at what is on the screen, taps it, types.
#pragma once

#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "app/ClientApplication.h"
#include "sample/server/Server.h"
#include "support/Screen.h"
#include "support/TempFolder.h"

class Player {
 public:
  /// Starts the client in a window of this size ("1280x720"), on a fresh device, against a sample world of its own.
  explicit Player(const std::string& windowSize);
  ~Player();

  // As on the screen, but it takes real seconds.
  bool sees(const std::string& text) const { return screen::shows(text); }
  testing::AssertionResult waitsFor(const std::string& text, float seconds = 10);
  testing::AssertionResult taps(const std::string& text);
  testing::AssertionResult fills(const std::string& label, const std::string& typed);
  void lets(float seconds);  // them pass

  /// Keeps the screen in build/pictures/tour/SIZE/.
  void photographs(const std::string& name);

  sample::Server& world() { return *world_; }

 private:
  const std::string windowSize_;
  const TempFolder device_;
  std::unique_ptr<sample::Server> world_;
  std::unique_ptr<ClientApplication> client_;
  int pictures_ = 0;
};
