// A family's form of a window that differs from its twin in nothing but its look.
#pragma once

#include "ui/common/Look.h"

namespace GGAME {

template <class Common, const Look& familyLook>
struct Leaf : Common {
  Leaf() : Common(familyLook) {}
  static engine::RefPtr<Leaf> create() { return engine::create<Leaf>(); }
};

}  // namespace GGAME
