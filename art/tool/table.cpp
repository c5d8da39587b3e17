/*
 * Reads a table of pictures into orders. Each line is first spread over its square brackets, each
 * result over its braces, and order() then parses the plain text that is left. An order starts
 * with the caller's words, and those of its line replace them.
 */
#include "table.h"

#include <sstream>

// "mail,map", "1..7" with as many digits as the first has, or "0..1:5", which is five numbers from 0 to 1.
static std::vector<std::string> entries(const std::string& list) {
  const size_t dots = list.find(".."), colon = list.find(':');
  if (dots == list.npos) return split(list, ',');
  const float from = number(list), to = number(list.substr(dots + 2));
  const int count = colon == list.npos ? int(to - from) + 1 : std::stoi(list.substr(colon + 1));
  std::vector<std::string> all;
  for (int i = 0; i < count; ++i) {
    char text[32];
    // The position of the dots is the width: "01..12" starts with 01, 02. "0..1:5" steps by 1 / 4.
    snprintf(text, sizeof text, "%0*g", int(dots), from + (to - from) * i / std::max(1, count - 1));
    all.push_back(text);
  }
  return all;
}

// One line for each entry of its lists between these brackets; they run side by side.
static std::vector<std::string> linesOf(const std::string& text, char opening, char closing) {
  std::vector<std::string> lines;
  // count grows as the lists of the first line are met, so the longest decides.
  for (size_t count = 1, i = 0; i < count; ++i) {
    std::string line = text;
    for (size_t open; (open = line.find(opening)) != line.npos;) {
      const size_t close = line.find(closing, open);
      const auto list = entries(line.substr(open + 1, close - open - 1));
      count = std::max(count, list.size());
      // A shorter list repeats its last entry: "{a,b}{1..3}" gives a1, b2, b3.
      line.replace(open, close - open + 1, list[std::min(i, list.size() - 1)]);
    }
    lines.push_back(line);
  }
  return lines;
}

static Order order(const std::string& line, const Words& words) {
  Order order{"", "", line, words};
  std::istringstream in(line);
  in >> order.name >> order.style;
  const Drawing drawing(order.name);
  for (std::string word; in >> word && word != "#";) {
    if (const size_t at = word.find('@'); at != word.npos)
      word.replace(at, 1, std::filesystem::path(order.name).filename().string());
    // The equals sign is looked at first, so an x in a value isn't taken for a size.
    const size_t sign = word.find('='), by = word.find('x');
    if (sign != word.npos) {
      order.words[word.substr(0, sign)] = word.substr(sign + 1);
    } else if (by != word.npos) {
      order.words["w"] = word.substr(0, by);
      order.words["h"] = word.substr(by + 1);
    } else {
      complain("what is " + word + "?");
    }
  }
  return order;
}

std::vector<Order> readTable(const std::filesystem::path& file, const Words& words) {
  std::vector<Order> orders;
  for (const std::string& text : split(readText(file), '\n'))
    if (!text.empty() && text[0] != '#')
      for (const std::string& outer : linesOf(text, '[', ']'))
        for (const std::string& line : linesOf(outer, '{', '}')) orders.push_back(order(line, words));
  // Runs backwards from the old end, so the orders appended here aren't visited themselves.
  for (size_t i = orders.size(); i-- > 0;) {
    if (!orders[i].words.number("fine")) continue;
    // Copied before it is added, since growing the vector may move its elements.
    Order& finer = orders.emplace_back(Order(orders[i]));
    finer.name += "@2x";
    finer.words["zoom"] = "2";
  }
  return orders;
}
