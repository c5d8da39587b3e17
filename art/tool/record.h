// Remembers what each file of a folder was made from, so that only what changed is made again.
#pragma once
#include <filesystem>
#include <map>
#include <string>

class Record {
 public:
  explicit Record(const std::filesystem::path& folder);  // waits until nobody else works on the folder
  ~Record();

  bool isFresh(const std::string& file, const std::string& source);  // notes the file, too
  void close();                                                      // removes the files that nobody named

 private:
  std::filesystem::path folder_;
  int lock_;
  std::map<std::string, size_t> before_, now_;
};
