/*
 * Compares a digest of each source with the one noted last time, and on close() deletes the files
 * nobody named and writes the new list. The folder stays locked from construction to destruction.
 * Ask isFresh about each file before close(), or that file is removed.
 */
#include "record.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <fstream>

#include "text.h"

namespace fs = std::filesystem;

Record::Record(const fs::path& folder) : folder_(folder) {
  fs::create_directories(folder);
  lock_ = open(folder.c_str(), O_RDONLY | O_DIRECTORY);
  flock(lock_, LOCK_EX);
  std::ifstream in(folder / ".drawn");
  size_t digest;
  // The name is read to the end of the line, so it may hold spaces.
  for (std::string file; in >> digest && std::getline(in >> std::ws, file);) before_[file] = digest;
}

Record::~Record() { ::close(lock_); }

bool Record::isFresh(const std::string& file, const std::string& source) {
  const size_t digest = std::hash<std::string>()(source);
  if (!now_.try_emplace(file, digest).second) complain(file + ": named twice");
  const auto last = before_.find(file);
  // A symbolic link counts as itself, even when its target is gone.
  return last != before_.end() && last->second == digest && fs::exists(fs::symlink_status(folder_ / file));
}

void Record::close() {
  for (const auto& [file, digest] : before_)
    if (!now_.contains(file)) fs::remove(folder_ / file);
  std::ofstream out(folder_ / ".drawn.new");
  for (const auto& [file, digest] : now_) out << digest << ' ' << file << '\n';
  // Closed before the rename, so that the buffered lines are in the file that replaces the old
  // list.
  out.close();
  fs::rename(folder_ / ".drawn.new", folder_ / ".drawn");
}
