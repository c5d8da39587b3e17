// Cuts the stream of a connection into frames.
#pragma once

#include "net/wire/GMsg.h"

namespace GNET {

class GMsgPraser {
 public:
  ~GMsgPraser() { reset(); }

  /// Hands over all frames that these bytes complete, in order; `deliver(GMsg*)` gives the message back to the pool.
  /// False when the stream is broken: no frame is shorter than 3 bytes.
  template <class Deliver>
  bool prase(const char* bytes, int length, Deliver deliver) {
    while (length > 0) {
      const int taken = take(bytes, length);
      bytes += taken;
      length -= taken;
      const bool sound = findFrames();
      if (auto* frames = takeFrames()) deliver(frames);
      if (!sound) {
        reset();
        return false;
      }
    }
    return true;
  }

  void reset();  // forgets an unfinished frame

 private:
  int take(const char* bytes, int length);  // answers how many found room
  bool findFrames();
  GMsg* takeFrames();  // null: none is whole

  GMsg* partial_ = nullptr;
  int whole_ = 0;  // so many bytes of it are whole frames
};

}  // namespace GNET
