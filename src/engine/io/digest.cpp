#include "engine/io/digest.h"

#include <openssl/evp.h>

#include <array>

namespace engine {

std::string md5Hex(const void* bytes, size_t length) {
  std::array<uint8_t, EVP_MAX_MD_SIZE> digest{};
  unsigned size = 0;
  if (!EVP_Digest(bytes, length, digest.data(), &size, EVP_md5(), nullptr)) return "";
  std::string text;
  for (unsigned i = 0; i < size; ++i) {
    constexpr auto digits = "0123456789abcdef";
    text += {digits[digest[i] >> 4], digits[digest[i] & 15]};
  }
  return text;
}

namespace {
using Words = std::vector<uint32_t>;
using Key = std::array<uint32_t, 4>;

uint32_t wordAt(const uint8_t* bytes) {
  return uint32_t(bytes[0]) | uint32_t(bytes[1]) << 8 | uint32_t(bytes[2]) << 16 | uint32_t(bytes[3]) << 24;
}

Key keyOf(Str text) {
  std::string filled = text;
  filled.resize(16);
  const auto* bytes = reinterpret_cast<const uint8_t*>(filled.data());
  return {wordAt(bytes), wordAt(bytes + 4), wordAt(bytes + 8), wordAt(bytes + 12)};
}

Words wordsOf(const Data& bytes) {
  Words words(bytes.size() / 4);
  for (size_t i = 0; i < words.size(); ++i) words[i] = wordAt(&bytes[i * 4]);
  return words;
}

Data bytesOf(const Words& words) {
  Data bytes;
  bytes.reserve(words.size() * 4);
  for (const uint32_t word : words) {
    for (int shift = 0; shift < 32; shift += 8) bytes.push_back(uint8_t(word >> shift));
  }
  return bytes;
}

constexpr uint32_t delta = 0x9e3779b9;
uint32_t rounds(const Words& words) { return uint32_t(6 + 52 / words.size()); }
uint32_t mixed(uint32_t before, uint32_t after, uint32_t sum, size_t position, const Key& key) {
  const uint32_t shifted = ((before >> 5) ^ (after << 2)) + ((after >> 3) ^ (before << 4));
  return shifted ^ ((sum ^ after) + (key[(position & 3) ^ (sum >> 2 & 3)] ^ before));
}
}  // namespace

Data xxteaEncrypt(const Data& plain, Str keyText) {
  if (plain.empty()) return {};
  Data padded = plain;
  padded.resize((plain.size() + 3) / 4 * 4);
  Words words = wordsOf(padded);
  words.push_back(uint32_t(plain.size()));

  const Key key = keyOf(keyText);
  const size_t count = words.size();
  const uint32_t last = delta * rounds(words);
  for (uint32_t sum = 0, before = words.back(); sum != last;) {
    sum += delta;
    for (size_t i = 0; i < count; ++i) before = words[i] += mixed(before, words[(i + 1) % count], sum, i, key);
  }
  return bytesOf(words);
}

bool xxteaDecrypt(const Data& cipher, Str keyText, Data& plain) {
  if (cipher.empty()) {
    plain.clear();
    return true;
  }
  if (cipher.size() % 4 != 0 || cipher.size() < 8) return false;
  Words words = wordsOf(cipher);

  const Key key = keyOf(keyText);
  const size_t count = words.size();
  for (uint32_t sum = delta * rounds(words), after = words[0]; sum != 0; sum -= delta) {
    for (size_t i = count; i-- > 0;) after = words[i] -= mixed(words[(i + count - 1) % count], after, sum, i, key);
  }
  const size_t length = words.back(), room = (count - 1) * 4;
  if (length > room || length + 4 <= room) return false;
  plain = bytesOf(words);
  plain.resize(length);
  return true;
}

}  // namespace engine
