// A text that can be trimmed, cut into parts, and read as a path or as GBK.
#pragma once

#include <string>
#include <vector>

namespace GBASE {

struct GString {
  GString() = default;
  explicit GString(std::string text) : text(std::move(text)) {}

  void trim();  // of "\r\n\t " at both ends

  /// These cut the text at every separator into `parts`, empty ones included: n separators give n + 1 parts. The first
  /// two trim the text before, but never the parts.
  void split(char separator) { split(std::string(1, separator)); }
  void split(const std::string& separator);
  void splitWithoutTrim(const std::string& separator);
  void splitBlank();  // into words
  int splitCount() const { return static_cast<int>(parts.size()); }
  std::string& splitGet(int index) { return parts[index]; }
  static int findBlank(const std::string& text);  // -1: none

  void append(const std::string& more) { text += more; }
  void append(int value, int width);  // filled with zeros from the left

  bool fileExist() const;
  bool dirExist() const { return fileExist(); }
  void confimDirExist();  // makes the missing folders of an absolute path

  void toUTF8();  // from GBK; empty when it cannot be converted

  std::string text;
  std::vector<std::string> parts;
};

}  // namespace GBASE
