// A press is for what was in sight when it began.
#pragma once

#include <functional>
#include <string>

#include "engine/ui/widget.h"

namespace GGAME {

using engine::Input::reactionTime;

/// Say so of a row, a page, a menu or a dialog that has come, or now shows something else. Presses on it mean nothing
/// if they began before, or so soon after that they were on their way.
void hasChanged(engine::Node* part);
/// The same for what is told anew now and then, also when little is new: it has only changed if it stands for somebody
/// or something else than the last time. A list whose rows move stands for all of them, in their order.
void standsFor(engine::Node* part, const std::string& what);
/// Is the press that is being handled meant for this one, as it is now? What is built of kit buttons needn't ask.
bool isMeantFor(const engine::Node* button);

enum class Repeats { Yes, No };  // may the same button act for both taps of a double tap?

/// A button's listener that acts unless the press was meant for something else, as the second tap of a double tap is
/// for the button that the first one hit.
std::function<void(engine::Widget*)> deliberately(std::function<void()> act, Repeats repeats = Repeats::Yes);

/// Is a press there the second half of a double tap on a button that has gone with the first, as those of dialogs do?
/// It means nothing to what lay beneath.
bool endsDoubleTap(engine::Vec2 place);

}  // namespace GGAME
