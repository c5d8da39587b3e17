// A folder that is gone at the end.
#pragma once

#include <string>

class TempFolder {
 public:
  TempFolder();
  ~TempFolder();
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  const std::string& path() const { return path_; }  // ends in "/"
  void write(const std::string& name, const std::string& text) const;

 private:
  std::string path_;
};
