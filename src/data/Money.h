// How sums of money are told: "1,500 Coins".
#pragma once

#include <cstdint>
#include <string>

namespace GSET {

std::string inCoins(int64_t amount);
std::string inGems(int64_t amount);

}  // namespace GSET
