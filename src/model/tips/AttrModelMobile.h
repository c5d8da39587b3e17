// Writes the tips about goods and skills for touch.
#pragma once

namespace GMODEL {

class AttrModelMobile {};

}  // namespace GMODEL
