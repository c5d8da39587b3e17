// The text files that pictures are drawn from, and the words in them: colours, icons, sizes.
#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "picture.h"

void complain(const std::string& what);  // once for each fault, behind the name of the picture
int complaints();
/// The picture that this thread is at work on, until the end of the block.
struct Drawing {
  explicit Drawing(const std::string& name);
  ~Drawing();
};

std::string readText(const std::filesystem::path& file);

// What stands on a line, taken apart at the blanks. A "#" alone begins a comment.
using Line = std::vector<std::string>;
using Lines = std::vector<Line>;
Lines readLines(const std::filesystem::path& file);
std::string joined(const Lines& lines);

std::vector<std::string> split(const std::string& text, char at);
float number(const std::string& text);

struct Words : std::map<std::string, std::string> {
  void read(const std::filesystem::path& file);       // "word value", two blanks, a note
  void readIcons(const std::filesystem::path& file);  // "icon.NAME" becomes SVG

  std::string text(const std::string& word, const std::string& otherwise = "") const;
  float number(const std::string& word, float otherwise = 0) const;

  // "gold" may stand for "#c49a54", "edge" for "gold": follows words until a colour comes, else answers the name.
  const std::string& follow(const std::string& name) const;
  Rgb color(const std::string& name) const;
};

// "{word}" becomes what the word stands for, "{w/2-3}" a number. Inner braces go first: "{face.{state}}".
// "{notch 3}" is the word notch with 3 for every "$" in it.
std::string fill(std::string text, const Words& words);
