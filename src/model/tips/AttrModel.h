// Writes the tips about goods and skills for the mouse.
#pragma once

namespace GMODEL {

class AttrModel {};

}  // namespace GMODEL
