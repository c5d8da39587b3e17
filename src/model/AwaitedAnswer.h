// What the server was asked for and hasn't answered yet. After five seconds the answer counts as lost.
#pragma once

#include <cstdint>
#include <optional>

#include "base/GTime.h"

namespace GMODEL {

class AwaitedAnswer {
 public:
  void begin() { asked_ = GBASE::GTime::getCurrentTick(); }
  void end() { asked_.reset(); }
  bool isUnderWay() const { return asked_ && GBASE::GTime::getCurrentTick() - *asked_ < longest; }

 private:
  static constexpr int longest = 5000;  // ms

  std::optional<int64_t> asked_;
};

}  // namespace GMODEL
