// Silence, as sound files.
#pragma once

#include <cstdint>
#include <string>

inline std::string wave(int milliseconds) {
  const auto bytes = [](std::initializer_list<uint32_t> words) {
    std::string text;
    for (const uint32_t word : words) {
      for (int shift = 0; shift < 32; shift += 8) text += char(word >> shift);
    }
    return text;
  };
  const uint32_t rate = 8000, size = rate * uint32_t(milliseconds) / 1000;
  return "RIFF" + bytes({size + 36}) + "WAVEfmt " + bytes({16, 0x00010001, rate, rate, 0x00080001}) + "data" +
         bytes({size}) + std::string(size, char(128));
}

/// Frames of 26 ms.
inline std::string mp3(int frames) {
  std::string text;
  for (; frames > 0; --frames) text += "\xff\xfb\x90" + std::string(414, '\0');
  return text;
}
