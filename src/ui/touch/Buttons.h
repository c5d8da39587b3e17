// What the buttons of the entry screens do, behind a small click. Those that are missing are passed over.
#pragma once

#include <functional>

#include "engine/ui/widget.h"

namespace GGAME {

using Act = std::function<void()>;

void onPush(engine::Node* parent, const char* button, Act act);   // of three pictures
void onPress(engine::Node* parent, const char* button, Act act);  // its "img" shrinks under the finger
void onTap(engine::Node* parent, const char* button, Act act);    // doesn't change

}  // namespace GGAME
