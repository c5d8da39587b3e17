// What forms are filled in with: boxes to write in and ticks, in the places that a layout keeps for them.
#pragma once

#include <climits>

#include "ui/common/Look.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME::form {

struct Bounds {
  int low = INT_MIN, high = INT_MAX;
};

CE::GMyInputBox* addBox(engine::Node* place, const Look& look, int inputMode, int maxLength);
/// The number with which the text of the box begins, brought within the bounds. The box shows it from now on.
int tidyNumber(CE::GMyInputBox* box, Bounds bounds = {});

/// Of a "check" of common.json.
void setTicked(engine::Node* check, bool on);
/// A tap turns it over, with the small click. Its clones do the same.
void onTick(engine::Widget* check, std::function<void(engine::Widget* check, bool on)> changed);

/// Each text below `root` that reads "@key" becomes the delivered text of that key.
void showKeyedTexts(engine::Node* root);

}  // namespace GGAME::form
