// The checksums of all resource files, as the index lists them. From any thread.
#pragma once

#include <mutex>
#include <string>
#include <unordered_map>

#include "base/Singleton.h"

namespace GRES {

class GResFileList : public Singleton<GResFileList> {
 public:
  using Sums = std::unordered_map<std::string, std::string>;  // MD5 digests by key

  void set(Sums sums);  // in place of all earlier ones
  /// False, and `md5` left alone, when the index doesn't list the key.
  bool get(const std::string& key, std::string& md5) const;
  int size() const;

 private:
  mutable std::mutex lock_;
  Sums sums_;
};

}  // namespace GRES
