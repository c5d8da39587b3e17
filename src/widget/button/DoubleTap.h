// The second tap of a double tap is meant for the button that the first one hit, not for what has appeared there.
#pragma once

#include <functional>

#include "engine/ui/widget.h"

namespace GGAME {

enum class Repeats { Yes, No };  // may the same button act for both taps?

/// A button's listener that acts unless the tap was meant for another.
std::function<void(engine::Widget*)> deliberately(std::function<void()> act, Repeats repeats = Repeats::Yes);

}  // namespace GGAME
