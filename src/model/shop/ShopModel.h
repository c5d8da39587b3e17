// What stands behind the shop window.
#pragma once

namespace GMODEL {

class ShopModel {};

}  // namespace GMODEL
