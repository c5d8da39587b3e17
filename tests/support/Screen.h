// The running scene as a person uses it: reads its texts, taps them, types into fields.
#pragma once

#include <gtest/gtest.h>

#include <optional>
#include <string>

#include "engine/base/types.h"

/// Only what is visible is found: not hidden, not cut off by a list, inside the window. The next frame brings the
/// input.
namespace screen {

/// Something to look for or point at. Texts are found by any part of them, pictures by their file names. A whole text
/// counts more than a part, and then the frontmost.
struct Target {
  Target(std::string text) : text(std::move(text)) {}
  Target(const char* text) : text(text) {}
  Target(engine::Vec2 place) : place(place) {}

  /// Only below a node of this name; "bag/tabs" as in named().
  Target in(const std::string& names) const;
  std::string describe() const;

  std::string text;  // empty: the named node itself
  std::string path;
  std::optional<engine::Vec2> place;
};
/// The node of this name. "bag/close" is a "close" anywhere below a "bag".
Target named(const std::string& path);

/// Where a finger would go: the middle, unless that is cut off.
std::optional<engine::Vec2> find(const Target& target);
/// The field below this label.
std::optional<engine::Vec2> findField(const Target& label);
testing::AssertionResult missing(const Target& target);

bool shows(const Target& target);
void looks();  // the time goes by that a person takes to mean what has just come
testing::AssertionResult tap(const Target& target);
/// Taps the field below this label and replaces what stands there.
testing::AssertionResult fill(const Target& label, const std::string& typed);
void retype(const std::string& typed);  // all of the field that is being edited

}  // namespace screen
