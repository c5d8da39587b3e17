// What the buttons of all windows do, behind a click. Those that are missing are passed over.
#pragma once

#include <functional>

#include "engine/ui/widget.h"

namespace GGAME {

using Act = std::function<void()>;

/// Whichever of the next three kinds it is.
void bindButton(engine::Widget* button, Act act);
void onPush(engine::Node* parent, const char* button, Act act);   // of three pictures
void onPress(engine::Node* parent, const char* button, Act act);  // its "img" shrinks under the finger
void onTap(engine::Node* parent, const char* button, Act act);    // doesn't change
/// Of three pictures, in a dialog that it closes. It acts once for a double tap, even if the dialog is back at once.
void onAnswer(engine::Node* parent, engine::Str button, int soundKind, Act act);

}  // namespace GGAME
