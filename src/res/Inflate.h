// Unpacks zlib streams of unknown length.
#pragma once

#include <cstdint>
#include <span>

#include "engine/io/files.h"

namespace GRES {

/// Appends the content. False when the stream is broken or holds more than `most` bytes.
bool inflate(std::span<const uint8_t> packed, size_t most, engine::Data& content);

}  // namespace GRES
