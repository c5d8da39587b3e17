// Tries to break the whole client, in each family. Brief by itself; by hand:
//   TRIAL_MINUTES=20 TRIAL_SEED=7 build/test/trials_tests --gtest_filter='Monkey*/classic'
#pragma once

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <random>

#include "support/Player.h"

struct Trial : testing::TestWithParam<const char*> {
  /// Told before anything happens: a crash would not let it be told afterwards.
  Trial() { std::fprintf(stderr, "TRIAL_SEED=%u\n", seed); }

  /// Ends a trial's loop: after these rounds, or by hand after TRIAL_MINUTES of the real time.
  bool goesOn(int briefRounds) {
    if (HasFailure()) return false;
    const std::chrono::duration<double, std::ratio<60>> passed = std::chrono::steady_clock::now() - start_;
    return ++round, minutes > 0 ? passed.count() < minutes : round <= briefRounds;
  }

  int between(int least, int most) { return std::uniform_int_distribution(least, most)(dice); }
  bool oneIn(int times) { return between(1, times) == 1; }
  template <class Choices>
  const auto& anyOf(const Choices& choices) {
    return std::begin(choices)[between(0, int(std::size(choices)) - 1)];
  }

  const double minutes = setting("TRIAL_MINUTES", 0);
  const unsigned seed = unsigned(setting("TRIAL_SEED", minutes > 0 ? std::random_device{}() : 1));
  std::mt19937 dice{seed};
  int round = 0;

 private:
  static double setting(const char* name, double otherwise) {
    const char* value = std::getenv(name);
    return value ? std::atof(value) : otherwise;
  }

  const std::chrono::steady_clock::time_point start_ = std::chrono::steady_clock::now();
};
