/*
 * Keeps the checksum list behind one lock, so that readers see the old list or the new one and no
 * mixture.
 */
#include "res/GResFileList.h"

namespace GRES {

void GResFileList::set(Sums sums) {
  std::lock_guard guard(lock_);
  // The old list is freed with the parameter, after the lock.
  sums_.swap(sums);
}

bool GResFileList::get(const std::string& key, std::string& md5) const {
  std::lock_guard guard(lock_);
  const auto found = sums_.find(key);
  if (found == sums_.end()) return false;
  md5 = found->second;
  return true;
}

int GResFileList::size() const {
  std::lock_guard guard(lock_);
  return static_cast<int>(sums_.size());
}

}  // namespace GRES
