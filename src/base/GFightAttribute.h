// The fighting values of a thing or a role. The goods table says what each word means.
#pragma once

#include <array>
#include <cstdint>

namespace GCORE {

struct GFightAttribute {
  std::array<uint16_t, 65> words{};

  void clearFightAttribute() { words = {}; }
  void copyTo(GFightAttribute* other) const { other->words = words; }
  void copyFrom(const GFightAttribute* other) { words = other->words; }
  void mixFightAttriute(const GFightAttribute* other) {
    for (size_t i = 0; i < words.size(); ++i) words[i] += other->words[i];
  }
};

}  // namespace GCORE
