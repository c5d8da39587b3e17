#include "net/FrameBudget.h"

#include <algorithm>
#include <utility>

#include "base/GTime.h"
#include "engine/base/log.h"

namespace GNET {

namespace {
constexpr int mostMessages = 1000;
constexpr int64_t mostTime = 100;  // ms
constexpr int longestStretch = 64;
}  // namespace

void FrameBudget::start() {
  start_ = now_ = GBASE::GTime::getCurrentTick();
  messagesLeft_ = mostMessages;
  untilCheck_ = stretch_ = 1;
}

/// The clock costs more than most messages. It is read behind each one only as long as they take their time.
bool FrameBudget::check() {
  messagesLeft_ -= stretch_;
  const int64_t before = std::exchange(now_, GBASE::GTime::getCurrentTick());
  if (now_ - start_ >= mostTime) {
    engine::log("net use more time \n");
    return true;
  }
  untilCheck_ = stretch_ = now_ == before ? std::min({2 * stretch_, longestStretch, messagesLeft_}) : 1;
  return messagesLeft_ == 0;
}

}  // namespace GNET
