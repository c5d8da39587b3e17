// A file that lies on no disk, for readers that want a path. It is gone with this object.
#pragma once

#include <string>

#include "engine/io/files.h"

namespace GRES {

class MemoryFile {
 public:
  explicit MemoryFile(const engine::Data& bytes);
  ~MemoryFile();
  MemoryFile(const MemoryFile&) = delete;
  MemoryFile& operator=(const MemoryFile&) = delete;

  const std::string& path() const { return path_; }  // "" when it couldn't be made

 private:
  const int descriptor_;
  std::string path_;
};

}  // namespace GRES
