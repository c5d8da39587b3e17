#include "world/goods/GGoods.h"

#include "base/Pending.h"

namespace GCORE {

GGoods::GGoods(unsigned short, unsigned short, const std::string&) { PENDING(); }

}  // namespace GCORE
