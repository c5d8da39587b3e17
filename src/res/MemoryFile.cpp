/*
 * Writes the bytes into an anonymous file in memory, reachable under /proc/self/fd while the
 * descriptor is open; a failed or short write leaves the path empty.
 */
#include "res/MemoryFile.h"

#include <sys/mman.h>
#include <unistd.h>

namespace GRES {

MemoryFile::MemoryFile(const engine::Data& bytes) : descriptor_(memfd_create("resource", MFD_CLOEXEC)) {
  if (descriptor_ >= 0 && write(descriptor_, bytes.data(), bytes.size()) == std::ssize(bytes)) {
    path_ = "/proc/self/fd/" + std::to_string(descriptor_);
  }
}

MemoryFile::~MemoryFile() {
  if (descriptor_ >= 0) close(descriptor_);
}

}  // namespace GRES
