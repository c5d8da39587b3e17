/*
 * Holds a four-part version with a free word; comp weighs the parts from left to right.
 */
#include "base/GVer.h"

#include <cstdio>

#include "base/GString.h"

const GVer ver(1, 6, 0, 0);

// Called without a flag, it clears the old one, unlike the overload that reads a text.
void GVer::set_ver(int a, int b, int c, int d, const char* flag) {
  parts_ = {a, b, c, d};
  flag_ = flag;
}

void GVer::set_ver(const char* text) {
  GBASE::GString words(text);
  words.splitBlank();
  int a, b, c, d;
  // Scans into locals first, so a half-readable text such as "1.2.x" leaves the stored parts
  // untouched.
  if (words.parts.empty() || sscanf(words.splitGet(0).c_str(), "%d.%d.%d.%d", &a, &b, &c, &d) != 4) return;
  parts_ = {a, b, c, d};
  if (words.splitCount() > 1) flag_ = words.splitGet(1);
}

void GVer::get_ver(int& a, int& b, int& c, int& d) const {
  a = parts_[0];
  b = parts_[1];
  c = parts_[2];
  d = parts_[3];
}

void GVer::get_ver(int& a, int& b, int& c, int& d, std::string& flag) const {
  get_ver(a, b, c, d);
  flag = flag_;
}

void GVer::get_ver(std::string& text) const {
  text.clear();
  for (int part : parts_) text += std::to_string(part) + '.';
  // The loop leaves "1.6.0.0."; its last dot becomes the blank before the flag.
  text.back() = ' ';
  text += flag_;
}

int GVer::comp(const GVer* other) const { return parts_ == other->parts_ ? 0 : parts_ > other->parts_ ? 1 : -1; }
