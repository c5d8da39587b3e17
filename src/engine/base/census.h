// How many of the engine's objects are alive, on the stage or anywhere else. For the search for leaks.
#pragma once

#include <atomic>
#include <utility>

namespace engine::Census {

inline std::atomic<int> nodes, listeners, textures;

template <class Base, std::atomic<int>& alive>
struct Counted final : Base {
  template <class... Args>
  explicit Counted(Args&&... args) : Base(std::forward<Args>(args)...) {
    ++alive;
  }
  ~Counted() override { --alive; }
};

}  // namespace engine::Census
