// The families of windows that the program can be played with.
#pragma once

#include <string>

namespace GGAME {

/// Chooses by a word of the setting "interface"; none means "touch". Answers why not, in a sentence, or "".
[[nodiscard]] std::string chooseFamily(const std::string& word);

}  // namespace GGAME
