// What the classic dialogs are made of.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/button.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME::DialogParts {

inline constexpr const char* background = "ui/game_main/dialog/common_dialog_bg.png";

void centre(engine::Node* dialog);  // on the screen
/// Text from the upper left on, that is given lines of this width.
engine::Label* addText(engine::Node* dialog, float fromTop, float width, int lines);
/// The button "confirm" or "cancel". It acts once for a double tap, even if the next dialog is there at once.
engine::Button* addButton(engine::Node* dialog, engine::Str name, std::function<void()> click);
/// Nothing reaches what lies below the dialog while it is in sight, and a touch gives its box the keyboard.
void makeModal(engine::Node* dialog, CE::GMyInputBox* box, std::function<void()> onEnter,
               std::function<void()> onEscape);

}  // namespace GGAME::DialogParts
