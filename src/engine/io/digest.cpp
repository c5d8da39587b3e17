/*
 * Turns bytes into hex digits, digests them with MD5 through OpenSSL, and enciphers them with
 * XXTEA over 32-bit words. Both directions of the cipher go through `wordsOf`, the common step
 * `mixed` and `bytesOf`; decryption takes the same steps backwards. The plain length travels as
 * the last word, by which decryption cuts off the padding.
 */
#include "engine/io/digest.h"

#include <openssl/evp.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>

namespace engine {

std::string hexDigits(std::span<const uint8_t> bytes) {
  std::string digits;
  for (const uint8_t byte : bytes) digits += {"0123456789abcdef"[byte >> 4], "0123456789abcdef"[byte & 15]};
  return digits;
}

std::string md5Hex(const void* bytes, size_t length) {
  std::array<uint8_t, EVP_MAX_MD_SIZE> digest{};
  unsigned size = 0;
  if (!EVP_Digest(bytes, length, digest.data(), &size, EVP_md5(), nullptr)) return "";
  return hexDigits({digest.data(), size});
}

namespace {
using Words = std::vector<uint32_t>;
using Key = std::array<uint32_t, 4>;

// The words are filled by plain memory copies, so with another byte order the same text would give
// another cipher.
static_assert(std::endian::native == std::endian::little);

Key keyOf(Str text) {
  Key key{};
  memcpy(key.data(), text.data(), std::min(text.size(), sizeof key));
  return key;
}

Words wordsOf(const Data& bytes) {
  // Rounds up: 5 bytes give 2 words, the last one filled up with zero bytes.
  Words words((bytes.size() + 3) / 4);
  if (!bytes.empty()) memcpy(words.data(), bytes.data(), bytes.size());
  return words;
}

Data bytesOf(const Words& words, size_t length) {
  Data bytes(length);
  memcpy(bytes.data(), words.data(), length);
  return bytes;
}

constexpr uint32_t delta = 0x9e3779b9;
// Fewer words get more rounds: 2 words take 32, and from 53 words on it is 6. An empty list would
// divide by zero.
uint32_t rounds(const Words& words) { return uint32_t(6 + 52 / words.size()); }
uint32_t mixed(uint32_t before, uint32_t after, uint32_t sum, size_t position, const Key& key) {
  const uint32_t shifted = ((before >> 5) ^ (after << 2)) + ((after >> 3) ^ (before << 4));
  return shifted ^ ((sum ^ after) + (key[(position & 3) ^ (sum >> 2 & 3)] ^ before));
}
}  // namespace

Data xxteaEncrypt(const Data& plain, Str keyText) {
  if (plain.empty()) return {};
  Words words = wordsOf(plain);
  words.push_back(uint32_t(plain.size()));

  const Key key = keyOf(keyText);
  const size_t count = words.size();
  // Wraps modulo 2^32 just as `sum` does, so the two are equal exactly after the last round.
  const uint32_t last = delta * rounds(words);
  for (uint32_t sum = 0, before = words.back(); sum != last;) {
    sum += delta;
    for (size_t i = 0; i < count; ++i) {
      const uint32_t after = words[i + 1 < count ? i + 1 : 0];
      before = words[i] += mixed(before, after, sum, i, key);
    }
  }
  return bytesOf(words, count * 4);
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
    for (size_t i = count; i-- > 0;) {
      const uint32_t before = words[i > 0 ? i - 1 : count - 1];
      after = words[i] -= mixed(before, after, sum, i, key);
    }
  }
  // Padding is at most 3 bytes: with 3 words `room` is 8, and only the lengths 5 to 8 pass.
  // Otherwise `plain` stays as it was.
  const size_t length = words.back(), room = (count - 1) * 4;
  if (length > room || length + 4 <= room) return false;
  plain = bytesOf(words, length);
  return true;
}

}  // namespace engine
