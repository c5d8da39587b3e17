// Lets a suite run in each interface, by the words that the program knows them by.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

inline constexpr auto nameOfFamily = [](const auto& info) {
  std::string name = info.param;
  std::ranges::replace(name, '-', '_');
  return name;
};

#define FOR_FAMILIES(Suite, ...) INSTANTIATE_TEST_SUITE_P(, Suite, testing::Values(__VA_ARGS__), nameOfFamily)
#define FOR_ALL_FAMILIES(Suite) FOR_FAMILIES(Suite, "touch", "desktop", "classic", "classic-touch")
