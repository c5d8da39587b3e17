/*
 * Fills the key table from a first byte and a fixed step, and adds it to outgoing bytes, starting
 * anew after 256.
 */
#include "net/wire/Scramble.h"

#include "base/Settings.h"

namespace GNET {

FrameKeys frameKeys;

void makeFrameKeys(uint8_t first) {
  const int step = Settings::number("streamKeyStep");
  int key = first;
  for (uint8_t& made : frameKeys.bytes) {
    // Keys wrap at 256: first 250 and step 10 give 250, 4, 14. The seven extra entries therefore
    // equal the first seven.
    made = uint8_t(key);
    key += step;
  }
}

void scramble(char* bytes, int count) {
  for (int i = 0; i < count; ++i) bytes[i] = char(bytes[i] + frameKeys.bytes[i % FrameKeys::count]);
}

}  // namespace GNET
