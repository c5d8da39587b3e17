// The grid of goods under a finger.
#pragma once

#include "ui/classic/goods/TableContainerBase.h"

namespace GGAME {

class TableContainerMobile : public TableContainerBase {
 public:
  using TableContainerBase::TableContainerBase;
  bool canResponseClick(int cell) const override { return !isLocked(cell); }
};

}  // namespace GGAME
