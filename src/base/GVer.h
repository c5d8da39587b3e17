// A version number of four parts with a free word behind it.
#pragma once

#include <array>
#include <string>

struct GVer {
  GVer() = default;
  GVer(int a, int b, int c, int d) { set_ver(a, b, c, d); }

  void set_ver(int a, int b, int c, int d, const char* flag = "");
  /// "1.2.3.4" or "1.2.3.4 flag". Without a word the flag stays; any other text is ignored.
  void set_ver(const char* text);
  void set_ver_flag(const char* flag) { flag_ = flag; }

  void get_ver(int& a, int& b, int& c, int& d) const;
  void get_ver(int& a, int& b, int& c, int& d, std::string& flag) const;
  void get_ver(std::string& text) const;  // the servers expect the blank before the flag also when there is none

  int comp(const GVer* other) const;  // 1: greater than the other, 0: equal, -1: smaller; flags don't count

 private:
  std::array<int, 4> parts_{};
  std::string flag_;
};

extern const GVer ver;  // that of the program
