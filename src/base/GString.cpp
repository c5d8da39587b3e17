/*
 * Works on the public text in place and leaves its pieces in parts, which each split replaces.
 * Paths and conversion build on the same two members, so confimDirExist also trims the text and
 * overwrites parts.
 */
#include "base/GString.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>

#include "base/Charset.h"

namespace GBASE {

namespace {

const char* const blanks = "\r\n\t ";

std::string trimmed(const std::string& text, const char* characters) {
  const size_t first = text.find_first_not_of(characters);
  return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(characters) - first + 1);
}

}  // namespace

void GString::trim() { text = trimmed(text, blanks); }

void GString::split(const std::string& separator) {
  trim();
  splitWithoutTrim(separator);
}

void GString::splitWithoutTrim(const std::string& separator) {
  parts.clear();
  size_t from = 0;
  // An empty separator would match everywhere without advancing, so the text then stays one part.
  // "a,,b" gives "a", "" and "b".
  if (!separator.empty()) {
    for (size_t at; (at = text.find(separator, from)) != std::string::npos; from = at + separator.size()) {
      parts.push_back(text.substr(from, at - from));
    }
  }
  parts.push_back(text.substr(from));
}

void GString::splitBlank() {
  trim();
  parts.clear();
  for (size_t from = 0, end; (from = text.find_first_not_of(blanks, from)) != std::string::npos; from = end) {
    // Without a further blank the search gives npos, which the minimum turns into the end of the
    // text.
    end = std::min(text.find_first_of(blanks, from), text.size());
    parts.push_back(text.substr(from, end - from));
  }
}

int GString::findBlank(const std::string& text) {
  const size_t at = text.find_first_of(blanks);
  return at == std::string::npos ? -1 : static_cast<int>(at);
}

void GString::append(int value, int width) {
  const std::string digits = std::to_string(value);
  // append(7, 3) adds "007"; a number wider than the width is added whole.
  const int missing = width - static_cast<int>(digits.size());
  if (missing > 0) text.append(missing, '0');
  text += digits;
}

bool GString::fileExist() const { return access(text.c_str(), F_OK) == 0; }

void GString::confimDirExist() {
  split('/');
  std::string path = "/";
  for (auto& part : parts) {
    const std::string name = trimmed(part, blanks);
    if (name.empty()) continue;
    path += name + '/';
    // mkdir makes one level at a time, so the path grows from the root; for a folder that exists
    // it just fails.
    mkdir(path.c_str(), 0755);
  }
}

void GString::toUTF8() {
  icu_open();
  std::string converted(text.size() * 3 + 1, '\0');  // no byte becomes more than three
  dl_icuuc_gbk2utf8(converted.data(), static_cast<int>(converted.size()), text.data(), static_cast<int>(text.size()));
  // Cuts the unused zeros off at the terminator, for which the extra byte leaves room.
  text = converted.c_str();
}

}  // namespace GBASE
