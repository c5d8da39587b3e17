/*
 * Unpacks into the end of the caller's buffer, which grows by doubling until the stream ends,
 * fails or passes the limit.
 */
#include "res/Inflate.h"

#include <zlib.h>

#include <algorithm>
#include <climits>

namespace GRES {

bool inflate(std::span<const uint8_t> packed, size_t most, engine::Data& content) {
  z_stream stream{};
  if (packed.size() > UINT_MAX || inflateInit(&stream) != Z_OK) return false;
  stream.next_in = const_cast<Bytef*>(packed.data());
  stream.avail_in = static_cast<uInt>(packed.size());

  // One byte more than allowed, so that a stream of exactly `most` bytes can be told from a longer
  // one.
  const size_t start = content.size(), tooMany = most + 1;
  int result = Z_OK;
  for (size_t room = std::min(tooMany, packed.size() * 4 + 1024);; room = std::min(tooMany, room * 2)) {
    content.resize(start + room);
    // Set anew each round, because resize() may have moved the buffer.
    stream.next_out = &content[start] + stream.total_out;
    stream.avail_out = static_cast<uInt>(room - stream.total_out);
    result = ::inflate(&stream, Z_NO_FLUSH);
    if (result != Z_OK || stream.avail_out > 0 || room == tooMany) break;
  }
  content.resize(start + stream.total_out);
  inflateEnd(&stream);
  return result == Z_STREAM_END && stream.total_out <= most;
}

}  // namespace GRES
