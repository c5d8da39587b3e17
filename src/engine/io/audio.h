// Sounds: MP3, OGG and WAV, 32 at once, which together never clip. Without a sound device all works silently.
#pragma once

#include <functional>

#include "engine/base/types.h"

namespace engine::Audio {

/// An id, or -1 when the file is missing or no sound, no voice is free, or the same sound began less than 50 ms ago.
int play(Str file, bool loop = false, float volume = 1);
void stop(int id);
void stopAll();
void pauseAll();
void resumeAll();
void uncache(Str file);
/// Runs once, on the main thread, at the natural end; never after `stop`.
void setFinishCallback(int id, std::function<void(int id, Str file)> callback);
void update();  // each frame; reports the sounds that have ended

}  // namespace engine::Audio
