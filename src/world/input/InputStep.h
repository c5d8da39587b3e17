// Once a frame: turns what the fingers, or the mouse and the keys, ask for into actions of the player.
#pragma once

namespace GGAME {
class GSceneGame;
}

namespace GASSIST {

bool actOnInput(GGAME::GSceneGame& scene);  // false leaves the frame to the assistant

/// A charge of a hero who is steered. In each frame, also while a step waits for its answer: a blow that is pressed
/// meanwhile would take its place.
void keepCharge(GGAME::GSceneGame& scene);

}  // namespace GASSIST
