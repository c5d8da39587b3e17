// What stands behind the windows in which gems are bought.
#pragma once

namespace GMODEL {

class PayModel {};

}  // namespace GMODEL
