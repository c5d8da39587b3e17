// A resource that is kept in memory for as long as this lives.
#pragma once

#include <utility>

#include "res/GResUnit.h"

namespace GRES {

class HeldUnit {
 public:
  HeldUnit(GResUnit* unit = nullptr) : unit_(unit) {
    if (unit_) unit_->addRef();
  }
  HeldUnit(const HeldUnit& other) : HeldUnit(other.unit_) {}
  HeldUnit(HeldUnit&& other) noexcept : unit_(std::exchange(other.unit_, nullptr)) {}
  HeldUnit& operator=(HeldUnit other) noexcept {
    std::swap(unit_, other.unit_);
    return *this;
  }
  ~HeldUnit() {
    if (unit_) unit_->deleteRef();
  }

  GResUnit* get() const { return unit_; }
  GResUnit* operator->() const { return unit_; }
  explicit operator bool() const { return unit_; }
  bool isLoaded() const { return unit_ && unit_->state == GResState::Loaded; }

 private:
  GResUnit* unit_;
};

}  // namespace GRES
