// Hides what goes over a connection once its key message is out: all of a frame behind the length.
#pragma once

#include <concepts>
#include <cstdint>

namespace GNET {

/// What is added to the bytes of each frame, in order; behind the last it begins anew.
struct FrameKeys {
  static constexpr int count = 256;
  uint8_t bytes[count + 7];  // so that a number finds all of its keys in a row
};
extern FrameKeys frameKeys;  // of the connection
void makeFrameKeys(uint8_t first);

void scramble(char* bytes, int count);

/// Takes the keys off all bytes at once.
template <std::unsigned_integral T>
constexpr T unscramble(T bytes, T keys) {
  if constexpr (sizeof(T) == 1) return T(bytes - keys);
  constexpr T top = T(0x8080808080808080);  // no byte may borrow from the next
  return T(((bytes | top) - (keys & ~top)) ^ ((bytes ^ ~keys) & top));
}

}  // namespace GNET
