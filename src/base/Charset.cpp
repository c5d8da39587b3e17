/*
 * Keeps one iconv descriptor for each direction and converts through a growing string, so the full
 * length is known even when the caller's buffer is too small. icu_open must come before a
 * conversion, which otherwise answers 0; opening twice is harmless.
 */
#include "base/Charset.h"

#include <iconv.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <string>

namespace {

struct Converter {
  const char *target, *source, *unknown;  // the last stands for what cannot be converted
  iconv_t state = closed;

  static inline const iconv_t closed = iconv_t(-1);

  void open() {
    if (state == closed) state = iconv_open(target, source);
  }
  void close() {
    if (state != closed) iconv_close(state);
    state = closed;
  }

  int convert(char* out, int outCapacity, const char* in, int inLength) const {
    if (!out || !in || state == closed) return 0;
    std::string text;
    char* from = const_cast<char*>(in);  // iconv only reads it
    for (size_t left = size_t(std::max(inLength, 0)); left > 0;) {
      char chunk[512];
      char* to = chunk;
      size_t room = sizeof chunk;
      // E2BIG only means that the chunk is full, so the loop goes on with the rest. Other errors
      // put in the substitute and skip one byte: "A", 0xFF, "B" read as UTF-8 becomes "A?B".
      const bool stuck = iconv(state, &from, &left, &to, &room) == size_t(-1) && errno != E2BIG;
      text.append(chunk, to);
      if (!stuck) continue;
      text += unknown;
      ++from;
      --left;
    }
    const size_t capacity = size_t(std::max(outCapacity, 0));
    // "hello" with a capacity of 4 copies "hell" without a terminator and still answers 5.
    memcpy(out, text.c_str(), std::min(capacity, text.size() + 1));  // with the terminator when it fits
    return int(text.size());
  }
};

Converter gbkToUtf8{"UTF-8", "GBK", "\uFFFD"}, utf8ToGbk{"GBK", "UTF-8", "?"};

}  // namespace

void icu_open() {
  gbkToUtf8.open();
  utf8ToGbk.open();
}

void icu_close() {
  gbkToUtf8.close();
  utf8ToGbk.close();
}

int dl_icuuc_gbk2utf8(char* out, int outCapacity, const char* in, int inLength) {
  return gbkToUtf8.convert(out, outCapacity, in, inLength);
}

int dl_icuuc_utf82gbk(char* out, int outCapacity, const char* in, int inLength) {
  return utf8ToGbk.convert(out, outCapacity, in, inLength);
}
