// Once a frame: turns what the fingers, or the mouse and the keys, ask for into actions of the player.
#pragma once

namespace GGAME {
class GSceneGame;
}

namespace GASSIST {

bool actOnInput(GGAME::GSceneGame& scene);  // false leaves the frame to the assistant

}  // namespace GASSIST
