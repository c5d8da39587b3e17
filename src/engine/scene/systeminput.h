// Keys, mouse and fingers as the system tells them.
#pragma once

#include <cstdint>
#include <utility>
#include <vector>

union SDL_Event;

namespace engine::Input {

void takeSystemEvent(const SDL_Event& event);  // puts it into the queue, if it is any of ours

/// The keys, buttons and fingers that went down in this frame. They come up in the next one at the earliest, so that
/// whoever looks once a frame what is held down sees them all.
class FreshPresses {
 public:
  bool mustWait(const SDL_Event& release) const;
  void note(const SDL_Event& press);

 private:
  std::vector<std::pair<uint32_t, int64_t>> presses_;
};

}  // namespace engine::Input
