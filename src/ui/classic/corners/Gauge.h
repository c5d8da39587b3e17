// A bar that shows as much of its picture as a value is of its maximum, with both in numbers.
#pragma once

#include "engine/scene/label.h"
#include "engine/scene/sprite.h"

namespace GGAME {

std::string fractionText(int64_t current, int64_t most);  // "5/20"

class Gauge {
 public:
  Gauge() = default;
  Gauge(engine::Sprite* bar, engine::Label* numbers) : bar_(bar), numbers_(numbers), full_(bar->getContentSize()) {}
  void show(int current, int most) const;  // without a maximum it is empty

 private:
  engine::Sprite* bar_ = nullptr;
  engine::Label* numbers_ = nullptr;
  engine::Size full_;
};

}  // namespace GGAME
