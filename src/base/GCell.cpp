/*
 * Draws up or up-right from the shared random generator.
 */
#include "base/GCell.h"

#include "base/GRand.h"

namespace GCORE {

GDirection randDir() { return GBASE::GRand::range(0, 1); }

}  // namespace GCORE
