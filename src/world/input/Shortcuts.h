// The keys that open windows and flip switches while the game runs.
#pragma once

namespace GASSIST {

class GKeyBoardState;

void runShortcut(int key, const GKeyBoardState& held);

}  // namespace GASSIST
