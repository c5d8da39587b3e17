// What stands behind the ranking window.
#pragma once

namespace GMODEL {

class RankModel {};

}  // namespace GMODEL
