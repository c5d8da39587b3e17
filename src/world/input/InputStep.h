// Once a frame: turns what the fingers, or the mouse and the keys, ask for into actions of the player.
#pragma once

namespace GGAME {
class GSceneGame;
}

namespace GASSIST {

bool actOnInput(GGAME::GSceneGame& scene);  // false leaves the frame to the assistant

/// In each frame, also while the hero isn't asked for anything: what is pressed meanwhile would take its place.
void keepCharge(GGAME::GSceneGame& scene);

}  // namespace GASSIST
