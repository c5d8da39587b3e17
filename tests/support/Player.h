// Plays the whole client as a person would: looks at what is on the screen, taps it, types.
#pragma once

#include <chrono>
#include <memory>
#include <source_location>
#include <string>

#include "app/ClientApplication.h"
#include "sample/server/Server.h"
#include "support/Screen.h"
#include "support/TempFolder.h"

/// Does in real time what the screen allows. What cannot be done fails the test, and the player does nothing more.
class Player {
 public:
  using Line = std::source_location;  // of the test

  /// Starts the client in a window of this size ("1280x720"), on a fresh device, against a sample world of its own.
  explicit Player(const std::string& windowSize);
  ~Player();

  bool sees(const std::string& text) const { return screen::shows(text); }
  void waitsFor(const std::string& text, Line line = Line::current());
  void taps(const std::string& text, Line line = Line::current());
  void fills(const std::string& label, const std::string& typed, Line line = Line::current());
  /// Waits for the message, keeps a picture of it and taps the button below it.
  void reads(const std::string& message, const std::string& button = "All right", Line line = Line::current());
  void lets(float seconds);  // them pass

  /// Keeps the screen in build/pictures/tour/, in a folder named like the test.
  void photographs(const std::string& name);

 private:
  bool can(const testing::AssertionResult& result, Line line);

  const TempFolder device_;
  std::unique_ptr<sample::Server> world_;
  std::unique_ptr<ClientApplication> client_;
  std::chrono::steady_clock::time_point lastFrame_ = std::chrono::steady_clock::now();
  bool stuck_ = false;
  const std::string pictures_;  // their folder
  int taken_ = 0;
};
