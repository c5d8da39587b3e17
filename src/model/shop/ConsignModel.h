// What stands behind the consignment window.
#pragma once

namespace GMODEL {

class ConsignModel {};

}  // namespace GMODEL
