/*
 * Alters a copy of a message by overwriting one to three of its fields, numbers through
 * forgeNumber and texts through forgeText, which passes about half of the structured ones to
 * forgeValueIn. Every choice draws on the caller's dice, so the order of draws decides the
 * outcome. Both telling lists must be filled before forge is called.
 */
#include "trials/HostileForger.h"

namespace {

constexpr size_t longestText = 15'000;  // several of them fit into a frame

/// What ends, opens or escapes something in a format, a path, markup, JSON or UTF-8.
const std::string oddTexts[] = {" ",  "\n", "%s%n", "../", "\\", "<",  "<a/@b>", "{", "[",  "{\"a\":",      "\"",
                                "{}", "[]", "#",    "/",   ":",  "-1", "9",      "W", "龍", "\xff\xfe\x80", "\xf0\x9f"};
const std::string oddValues[] = {"0",  "-1",  "255",   "65535", "2147483647", "-2147483648", "9223372036854775807",
                                 "[]", "{}",  "1e300", "0.5",   "null",       "true",        "\"\"",
                                 "1",  "100", "\"x\"", "[[1]]"};

}  // namespace

Exemplar HostileForger::forge(Exemplar exemplar) {
  // With no field at all, below would divide by zero in the loop.
  if (exemplar.fields.empty()) exemplar.fields.emplace_back();  // one too many
  for (size_t left = below(2) ? 1 : 2 + below(2); left > 0; --left) {
    auto& field = exemplar.fields[below(exemplar.fields.size())];
    if (field.isText) {
      field.text = forgeText(field.text, field.width == 1 ? 255 : longestText);
    } else {
      field.number = forgeNumber(field.number, field.width);
    }
  }
  return exemplar;
}

uint64_t HostileForger::forgeNumber(uint64_t number, int width) {
  // Width counts bytes, 1 to 8; width 1 makes most 255 and the extremes 0, 1, 127, 128, 254 and
  // 255.
  const uint64_t most = ~uint64_t{0} >> (64 - 8 * width), bit = uint64_t{1} << below(8 * size_t(width));
  const uint64_t extremes[] = {0, 1, most / 2, most / 2 + 1, most - 1, most};
  // Number 0 less 5 wraps round, and the mask below turns it into 251 for one byte.
  const uint64_t plausible[] = {below(9), below(128), number + below(11) - 5, bit,
                                tellingNumbers[below(tellingNumbers.size())]};
  return (below(2) ? extremes[below(std::size(extremes))] : plausible[below(std::size(plausible))]) & most;
}

std::string HostileForger::forgeText(const std::string& text, size_t longest) {
  const bool isStructured = text.find_first_of("{[<") != std::string::npos;
  const std::string& odd = oddTexts[below(std::size(oddTexts))];
  std::string forged;
  switch (below(isStructured ? 14 : 7)) {
    case 0:
      return "";
    case 1:
      return odd;
    case 2:
      return tellingTexts[below(tellingTexts.size())];
    case 3:
      return text.substr(0, below(text.size() + 1));
    case 4:
      forged = std::string(text).insert(below(text.size() + 1), odd);
      break;
    case 5:
      while (forged.size() < longest) forged += odd;
      break;
    case 6:
      while (forged.size() < longest) forged += text + " ";
      break;
    default:
      forged = forgeValueIn(text);
  }
  return forged.substr(0, longest);
}

/// Replaces a number, or what stands in quotes.
std::string HostileForger::forgeValueIn(std::string text) {
  const bool quoted = !below(4);
  // Only structured text gets here, so its size isn't zero. The search may start midway in a
  // number.
  const size_t start =
      quoted ? text.find(":\"", below(text.size())) : text.find_first_of("0123456789", below(text.size()));
  if (start == std::string::npos) return text;
  // In {"a":"b"} start is 4 and end 8, so the three characters from 5 on, b and its quotes, are
  // replaced. Where a number runs to the end of the text, replace stops there too.
  const size_t end = quoted ? text.find('"', start + 2) + 1 : text.find_first_not_of("0123456789", start);
  return text.replace(start + quoted, end - start - quoted, oddValues[below(std::size(oddValues))]);
}
