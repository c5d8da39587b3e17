/*
 * Adds a running key to the bytes of a frame, or subtracts it again, so that one undoes the other.
 */
#include "net/Scramble.h"

#include <cstdint>

#include "base/Settings.h"
#include "world/GGameMgr.h"

namespace GNET {

namespace {
template <class Change>
void run(char* bytes, int count, Change change) {
  static const auto step = uint8_t(Settings::number("streamKeyStep"));
  uint8_t key = GGAME::GGameMgr::getInstance()->streamKey;
  // The key wraps at 256: from 250 with a step of 10 it goes 250, 4, 14.
  for (int i = 0; i < count; ++i, key += step) bytes[i] = change(bytes[i], key);
}
}  // namespace

void scramble(char* bytes, int count) {
  run(bytes, count, [](char byte, uint8_t key) { return char(byte + key); });
}

void unscramble(char* bytes, int count) {
  run(bytes, count, [](char byte, uint8_t key) { return char(byte - key); });
}

}  // namespace GNET
