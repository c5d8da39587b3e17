// The running scene as a person uses it: reads its texts, taps them, types into fields.
#pragma once

#include <gtest/gtest.h>

#include <string>

/// Texts are found by any part of them, pictures by their names. A whole text counts more than a part, and then the
/// frontmost. The next frame brings the input.
namespace screen {

bool shows(const std::string& text);
testing::AssertionResult tap(const std::string& text);
/// Taps the field below this label and replaces what stands there.
testing::AssertionResult fill(const std::string& label, const std::string& typed);

}  // namespace screen
