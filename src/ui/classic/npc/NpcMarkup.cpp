/*
 * Turns an NPC's markup into rows of items by cutting pieces off the front of a string_view.
 * decodeNpcMarkup() takes one line at a time, and decodeLine() takes first its place, then its
 * texts and commands. The views point into the caller's markup, while the items hold copies.
 */
#include "ui/classic/npc/NpcMarkup.h"

#include <algorithm>
#include <charconv>

namespace GGAME {
namespace {

using std::string_view;

constexpr string_view lineEnd = "\\", commandStart = "<", commandEnd = ">", separator = "/@", placeStart = "(/L",
                      placeEnd = ")";

/// Cuts the text off behind the first such token and answers what stood before it; without the token, all of it.
string_view takeUpTo(string_view& text, string_view token) {
  // Without the token, find() gives npos and substr() takes everything; min() then keeps
  // remove_prefix() within the text.
  const string_view before = text.substr(0, text.find(token));
  text.remove_prefix(std::min(text.size(), before.size() + token.size()));
  return before;
}

bool has(string_view text, string_view token) { return text.find(token) != string_view::npos; }

int numberOf(string_view text) {
  // Stays 0 when from_chars() finds no number; "12a" gives 12.
  int number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

std::pair<int, int> takePlace(string_view& line) {
  line.remove_prefix(placeStart.size());
  string_view place = takeUpTo(line, placeEnd);
  // A broken place is cut off all the same, and the line goes with the flow.
  if (std::ranges::count(place, ',') != 1) return {};
  const int x = numberOf(takeUpTo(place, ","));
  return {x, numberOf(place)};
}

NpcRow decodeLine(string_view line, bool withPlaces) {
  const bool isPlaced = withPlaces && line.starts_with(placeStart);
  if (isPlaced && !has(line, placeEnd)) return {{std::string(line)}};
  const auto [x, y] = isPlaced ? takePlace(line) : std::pair(0, 0);

  NpcRow row;
  const auto add = [&](string_view text, string_view command) {
    row.push_back({std::string(text), std::string(command), x, y});
  };
  // Brackets are read while a separator still stands somewhere in the rest; after the last one
  // they stay as plain text.
  while (has(line, separator)) {
    const size_t start = line.find(commandStart), end = line.find(commandEnd);
    if (end == string_view::npos || start > end) break;
    string_view inside = line.substr(start + 1, end - start - 1);
    if (start) add(line.substr(0, start), "");
    if (!inside.empty()) {
      const string_view label = takeUpTo(inside, separator);
      add(label, takeUpTo(inside, separator));
    }
    line.remove_prefix(end + 1);
  }
  add(line, "");
  return row;
}

}  // namespace

std::vector<NpcRow> decodeNpcMarkup(string_view markup, bool withPlaces) {
  std::vector<NpcRow> rows;
  // A line end leads to one more row, even at the very end of the markup: that row holds one empty
  // text. Empty markup gives no rows.
  for (bool more = !markup.empty(); more;) {
    more = has(markup, lineEnd);
    rows.push_back(decodeLine(takeUpTo(markup, lineEnd), withPlaces));
  }
  return rows;
}

}  // namespace GGAME
