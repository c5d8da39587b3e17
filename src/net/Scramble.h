// Hides what goes over a connection once its key message is out: all of a frame behind the length.
#pragma once

namespace GNET {

/// Both start at the hub's stream key for every frame.
void scramble(char* bytes, int count);
void unscramble(char* bytes, int count);

}  // namespace GNET
