// MD5, and the XXTEA cipher over little-endian words.
#pragma once

#include <span>

#include "engine/io/files.h"

namespace engine {

std::string hexDigits(std::span<const uint8_t> bytes);  // lower-case
std::string md5Hex(const void* bytes, size_t length);   // 32 lower-case digits

/// The plain length in bytes is kept as one more word at the end. Keys are filled with zero bytes to 16 and cut there.
Data xxteaEncrypt(const Data& plain, Str key);
/// False when the length does not fit.
bool xxteaDecrypt(const Data& cipher, Str key, Data& plain);

}  // namespace engine
