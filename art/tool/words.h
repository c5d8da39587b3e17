// Text tables: a word and what it stands for. Colours, icons and sizes all live in them.
#pragma once
#include <cmath>
#include <fstream>
#include <map>
#include <mutex>
#include <set>
#include <sstream>
#include <string>
#include <vector>
#include "picture.h"

inline void complain(const std::string& what) {  // once for each fault
  static std::mutex lock;
  static std::set<std::string> told;
  std::lock_guard hold(lock);
  if (told.insert(what).second) fprintf(stderr, "%s\n", what.c_str());
}

using Line = std::vector<std::string>;

inline std::vector<Line> readLines(const std::string& file) {  // "#" begins a comment after a blank, or alone on a line
  std::vector<Line> lines;
  std::ifstream in(file);
  std::string text;
  if (!in) complain(file + ": cannot be read");
  while (std::getline(in, text)) {
    std::istringstream words(text);
    Line line;
    std::string word;
    while (words >> word && word != "#") line.push_back(word);
    if (!line.empty()) lines.push_back(line);
  }
  return lines;
}

struct Words : std::map<std::string, std::string> {
  void read(const std::string& file, const std::string& prefix = "") {  // "word value", two blanks, a note
    std::ifstream in(file);
    std::string text;
    if (!in) complain(file + ": cannot be read");
    while (std::getline(in, text)) {
      size_t end = text.find_first_of(" \t"), next = text.find_first_not_of(" \t", end);
      if (text.empty() || text[0] == '#' || next == text.npos) continue;
      std::string value = text.substr(next, text.find("  ", next) - next);
      (*this)[prefix + text.substr(0, end)] = value;
    }
  }
  void readIcons(const std::string& file) {  // turns "M.. + -M.." into SVG
    Words icons;
    icons.read(file);
    for (auto& [name, value] : icons) {
      std::string svg;
      value += " + ";
      for (size_t from = 0, to; (to = value.find(" + ", from)) != value.npos; from = to + 3)
        svg += value[from] == '-'
                   ? "<path fill='none' stroke='currentColor' stroke-width='3' stroke-linecap='round' "
                     "stroke-linejoin='round' d='" +
                         value.substr(from + 1, to - from - 1) + "'/>"
                   : "<path fill='currentColor' fill-rule='evenodd' d='" + value.substr(from, to - from) + "'/>";
      (*this)["icon." + name] = svg;
    }
  }
  // "gold" may stand for "#c49a54", "edge" for "gold": follows words until a colour comes.
  const std::string& follow(const std::string& name) const {
    const std::string* word = &name;
    for (int i = 0; i < 4; ++i)
      if (auto it = find(*word); it != end())
        word = &it->second;
      else
        break;
    return (*word)[0] == '#' ? *word : name;
  }
  Rgb color(const std::string& name) const {
    const std::string& hex = follow(name);
    if (hex.size() < 7 || hex[0] != '#') return complain("no colour " + name), Rgb{1, 0, 1};
    unsigned v = unsigned(strtoul(hex.substr(1, 6).c_str(), nullptr, 16));
    return {float(v >> 16 & 255) / 255, float(v >> 8 & 255) / 255, float(v & 255) / 255};
  }
};
