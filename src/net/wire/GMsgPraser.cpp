/*
 * Gathers received bytes in a pooled message and splits off what is complete. take() appends what
 * fits, findFrames() moves whole_ behind the last complete frame, and takeFrames() hands out that
 * part as one message and carries the rest into a new one. prase() repeats these steps in this
 * order until its bytes are used up.
 */
#include "net/wire/GMsgPraser.h"

#include <algorithm>
#include <utility>

#include "net/wire/GMsgMgr.h"

namespace GNET {

int GMsgPraser::take(const char* bytes, int length) {
  if (!partial_) {
    partial_ = GMsgMgr::getInstance()->create();
    partial_->clear();
  }
  // No frame is longer than 65535 bytes, so a full message holds a whole one or a broken length,
  // and prase() can't get stuck without room.
  const int taken = std::min(length, GMsg::maxSize - partial_->size());
  partial_->writeData(bytes, uint16_t(taken));
  return taken;
}

bool GMsgPraser::findFrames() {
  for (;;) {
    const int rest = partial_->size() - whole_;
    uint16_t length;
    if (rest < int(sizeof length)) return true;
    memcpy(&length, partial_->data() + whole_, sizeof length);
    // Frames counted so far stay in whole_ and are still delivered before prase() gives up the
    // stream.
    if (length < GMsg::minFrame) return false;
    if (length > rest) return true;
    whole_ += length;
  }
}

GMsg* GMsgPraser::takeFrames() {
  if (!whole_) return nullptr;
  // partial_ and whole_ are emptied first, as take() below must fetch a new message instead of
  // appending to this one.
  auto* frames = std::exchange(partial_, nullptr);
  const int size = std::exchange(whole_, 0), rest = frames->size() - size;
  if (rest > 0) take(frames->data() + size, rest);  // the beginning of the next one
  frames->cutTo(uint16_t(size));
  return frames;
}

void GMsgPraser::reset() {
  if (partial_) GMsgMgr::getInstance()->destroy(std::exchange(partial_, nullptr));
  whole_ = 0;
}

}  // namespace GNET
