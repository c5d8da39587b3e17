// Keys, mouse and fingers as the system tells them.
#pragma once

union SDL_Event;

namespace engine::Input {

void takeSystemEvent(const SDL_Event& event);  // puts it into the queue, if it is any of ours

}  // namespace engine::Input
