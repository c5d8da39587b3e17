/*
 * Reads word tables from text files and fills templates with them. Words::read and readIcons put
 * their entries into one map, and fill replaces braces from the inside out, asking value() for a
 * word, a word with an argument, or a sum. Faults do not stop the work: they go to complain, which
 * tells each one once and counts it, and a substitute value is used. The name set by Drawing
 * belongs to its thread, while the told faults and their count are shared by all threads.
 */
#include "text.h"

#include <atomic>
#include <cstring>
#include <fstream>
#include <mutex>
#include <set>
#include <sstream>

static std::atomic<int> faults;

static thread_local std::string drawn;

Drawing::Drawing(const std::string& name) { drawn = name + ": "; }
// Clears the name instead of bringing back an earlier one: once an inner Drawing ends, faults in
// the outer block go unnamed.
Drawing::~Drawing() { drawn.clear(); }

void complain(const std::string& fault) {
  // The picture's name is part of the key, so the same fault in two pictures is told and counted
  // twice.
  const std::string what = drawn + fault;
  static std::mutex lock;
  static std::set<std::string> told;
  std::lock_guard hold(lock);
  if (!told.insert(what).second) return;
  fprintf(stderr, "%s\n", what.c_str());
  ++faults;
}
int complaints() { return faults; }

std::string readText(const std::filesystem::path& file) {
  std::ifstream in(file);
  if (!in) complain(file.string() + ": cannot be read");
  return {std::istreambuf_iterator<char>(in), {}};
}

Lines readLines(const std::filesystem::path& file) {
  Lines lines;
  std::istringstream in(readText(file));
  for (std::string text; std::getline(in, text);) {
    std::istringstream words(text);
    Line line;
    // Only a "#" standing alone ends the line; "#c49a54" is a word like any other.
    for (std::string word; words >> word && word != "#";) line.push_back(word);
    if (!line.empty()) lines.push_back(line);
  }
  return lines;
}

std::string joined(const Lines& lines) {
  std::string all;
  for (const Line& line : lines) {
    for (const std::string& word : line) all += word + ' ';
    all += '\n';
  }
  return all;
}

std::vector<std::string> split(const std::string& text, char at) {
  std::vector<std::string> parts;
  std::istringstream in(text);
  // Empty parts in the middle stay, but one at the end is dropped: "a,,b" split at the comma gives
  // three parts, "a," one, an empty text none.
  for (std::string part; std::getline(in, part, at);) parts.push_back(part);
  return parts;
}

float number(const std::string& text) { return strtof(text.c_str(), nullptr); }

void Words::read(const std::filesystem::path& file) {
  std::istringstream in(readText(file));
  for (std::string text; std::getline(in, text);) {
    const size_t end = text.find_first_of(" \t"), next = text.find_first_not_of(" \t", end);
    // A word without a value is skipped. A word read again, even from another file, takes the
    // later value.
    if (text.empty() || text[0] == '#' || next == text.npos) continue;
    (*this)[text.substr(0, end)] = text.substr(next, text.find("  ", next) - next);
  }
}

// Shapes are joined by " + ": "M.." is filled, "-M.." a line.
void Words::readIcons(const std::filesystem::path& file) {
  Words icons;
  icons.read(file);
  for (auto& [name, shapes] : icons) {
    std::string& svg = (*this)["icon." + name];
    svg.clear();
    // The added joint lets the loop find the last shape like the others: "M1 + -M2" yields "M1"
    // and "-M2", whose dash is cut off.
    shapes += " + ";
    for (size_t from = 0, to; (to = shapes.find(" + ", from)) != shapes.npos; from = to + 3)
      if (shapes[from] == '-')
        svg +=
            "<path fill='none' stroke='currentColor' stroke-width='3' stroke-linecap='round' stroke-linejoin='round' "
            "d='" +
            shapes.substr(from + 1, to - from - 1) + "'/>";
      else
        svg += "<path fill='currentColor' fill-rule='evenodd' d='" + shapes.substr(from, to - from) + "'/>";
  }
}

std::string Words::text(const std::string& word, const std::string& otherwise) const {
  const auto it = find(word);
  return it == end() ? otherwise : it->second;
}

float Words::number(const std::string& word, float otherwise) const {
  const auto it = find(word);
  return it == end() ? otherwise : ::number(it->second);
}

const std::string& Words::follow(const std::string& name) const {
  const std::string* word = &name;
  // Four steps at most, so words that stand for each other in a circle still come to an end. The
  // answer may refer to the argument itself and must not outlive it.
  for (int i = 0; i < 4; ++i)
    if (const auto it = find(*word); it != end()) word = &it->second;
  return word->starts_with('#') ? *word : name;
}

Rgb Words::color(const std::string& name) const {
  const std::string& hex = follow(name);
  if (hex.size() < 7 || hex[0] != '#') return complain("no colour " + name), Rgb{1, 0, 1};
  // Six digits count, the rest is ignored: in "#c49a54" red is c4, 196 / 255 or about 0.77.
  const unsigned long v = strtoul(hex.substr(1, 6).c_str(), nullptr, 16);
  return {float(v >> 16 & 255) / 255, float(v >> 8 & 255) / 255, float(v & 255) / 255};
}

namespace {
// + - * / and brackets over numbers and words that are numbers
struct Sum {
  const char* p;
  const Words& words;
  bool ok = true;

  char next() {
    while (*p == ' ') ++p;
    return *p;
  }
  double atom() {
    if (next() == '(') {
      ++p;
      const double v = total();
      ok &= next() == ')';
      if (*p) ++p;
      return v;
    }
    if (*p == '-') return ++p, -atom();
    // strchr also finds the closing zero of its string, so *p is tested first to keep p from
    // running past the end.
    std::string word;
    while (isalnum(uint8_t(*p)) || (*p && strchr("._", *p))) word += *p++;
    // Looked up once only: the value has to be a plain number, and one like "w/2" is a fault.
    word = words.text(word, word);
    char* end;
    const double v = strtod(word.c_str(), &end);
    ok &= !word.empty() && !*end;
    return v;
  }
  double product() {
    double v = atom();
    while (next() == '*' || *p == '/') v = *p++ == '*' ? v * atom() : v / atom();
    return v;
  }
  double total() {
    double v = product();
    while (next() == '+' || *p == '-') v = *p++ == '+' ? v + product() : v - product();
    return v;
  }
};

std::string value(const std::string& inner, const Words& words) {
  if (const auto it = words.find(inner); it != words.end()) return words.follow(it->second);
  const size_t blank = inner.find(' ');
  if (const auto call = words.find(inner.substr(0, blank)); blank != inner.npos && call != words.end()) {
    std::string text = call->second;
    for (size_t at; (at = text.find('$')) != text.npos;) text.replace(at, 1, inner.substr(blank + 1));
    return text;
  }
  Sum sum{inner.c_str(), words};
  char text[32];
  // total() has to run before the check below, because it moves p and sets ok. The number is used
  // even after a fault, so the brace disappears and fill goes on.
  snprintf(text, sizeof text, "%g", sum.total());
  if (!sum.ok || *sum.p) complain("cannot fill {" + inner + "}");
  return text;
}
}  // namespace

std::string fill(std::string text, const Words& words) {
  for (size_t close; (close = text.find('}')) != text.npos;) {
    const size_t open = text.rfind('{', close);
    if (open == text.npos) break;
    const std::string inner = text.substr(open + 1, close - open - 1);
    // At the end of a longer word it is a name, though a colour may be called so too: "{icon.{glyph}}".
    const auto name = open && text[open - 1] == '.' ? words.find(inner) : words.end();
    // If glyph stands for "gold" and gold for "#c49a54", the plain value gives "{icon.gold}",
    // where value() would give "{icon.#c49a54}".
    text.replace(open, close - open + 1, name != words.end() ? name->second : value(inner, words));
  }
  return text;
}
