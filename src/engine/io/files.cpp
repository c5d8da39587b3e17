/*
 * Finds files by name, reads them whole, and replaces or removes them inside one writable folder.
 * Reading goes through `fullPath`, which tries the search paths in order and then the package
 * folder. Writing goes through `writableFile`, which turns down names that lead out of the
 * writable folder, and then through a temporary file that is renamed. The search paths, the
 * application name and the folder made last are shared under one lock, which is not held while
 * files are read or written.
 */
#include "engine/io/files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <mutex>

#include "engine/base/log.h"

namespace engine::Files {

namespace fs = std::filesystem;

namespace {
struct Places {
  std::mutex lock;
  std::vector<std::string> searchPaths;
  std::string applicationName = "engine";
  std::string writable;  // that has been made
};
// Never destroyed, so that threads still running at exit find the lock and the lists intact.
Places& places() {
  static auto* only = new Places;
  return *only;
}

std::string asFolder(const fs::path& path) {
  std::error_code ignored;
  // Makes the path absolute and resolves its dots by text alone: "/a/b/../c" becomes "/a/c/".
  std::string folder = fs::absolute(path, ignored).lexically_normal();
  if (folder.empty() || folder.back() != '/') folder += '/';
  return folder;
}

std::string fromEnvironment(const char* name) {
  const char* value = getenv(name);
  return value ? value : "";
}

bool isFile(Str path) {
  struct stat facts;
  return stat(path.c_str(), &facts) == 0 && S_ISREG(facts.st_mode);
}

template <class Bytes>
Bytes readAll(Str name) {
  Bytes bytes;
  const std::string path = fullPath(name);
  const int file = path.empty() ? -1 : open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return bytes;
  struct stat facts;
  // One byte more than expected: the end is then seen without growing once more.
  size_t filled = 0, step = fstat(file, &facts) == 0 ? size_t(facts.st_size) + 1 : 1;
  // A file of 100 bytes gets room for 101: the read after the 100th byte returns 0 and the loop
  // ends. If the room fills up, because the file grew or its size was reported as 0, it doubles,
  // by 4096 bytes at least. A failing read ends the loop too, and what came before it is returned.
  for (;; step = std::max<size_t>(filled, 4096)) {
    bytes.resize(filled + step);
    ssize_t got = 0;
    while (filled < bytes.size() && (got = ::read(file, &bytes[filled], bytes.size() - filled)) > 0)
      filled += size_t(got);
    if (filled < bytes.size()) break;
  }
  close(file);
  bytes.resize(filled);
  return bytes;
}

/// The place that a name means inside the writable folder; "" for any other place.
fs::path writableFile(Str name) {
  std::error_code error;
  const fs::path root = fs::canonical(writablePath(), error);
  if (error || name.empty()) return {};
  // Links in the part of the path that exists are resolved here, so a link that leads out of the
  // folder shows as ".." in the relative path below.
  const fs::path target = fs::weakly_canonical(root / name, error);  // an absolute name replaces the root
  const fs::path inside = target.lexically_relative(root);
  if (error || inside.empty() || inside == "." || *inside.begin() == ".." || !target.has_filename()) {
    log("not a file of the writable folder: %s", name.c_str());
    return {};
  }
  return target;
}

// One call may take only a part of the bytes, so it goes on with the rest until none is left.
bool writeAll(int file, const char* bytes, size_t length) {
  while (length > 0) {
    const ssize_t written = ::write(file, bytes, length);
    if (written <= 0) return false;
    bytes += written;
    length -= size_t(written);
  }
  return true;
}

bool replace(Str name, const void* bytes, size_t length) {
  std::error_code error;
  fs::create_directories(writablePath(), error);  // somebody may have cleaned up
  const fs::path target = writableFile(name);
  if (target.empty()) return false;
  fs::create_directories(target.parent_path(), error);
  // In the folder of the target, since a rename works only within one file system. Readers find
  // either the old content or the whole new one, never a half-written file.
  std::string beside = target.parent_path() / ".new-XXXXXX";
  const int file = mkostemp(beside.data(), O_CLOEXEC);
  bool done = file >= 0 && writeAll(file, static_cast<const char*>(bytes), length);
  if (file >= 0) {
    // Closing comes first, for it can still report a failed write and must happen in any case.
    // Only when all went well does the new file take the name; otherwise it is deleted and the old
    // one stays.
    done = close(file) == 0 && done && rename(beside.c_str(), target.c_str()) == 0;
    if (!done) unlink(beside.c_str());
  }
  if (!done) log("cannot write %s", name.c_str());
  return done;
}
}  // namespace

void addSearchPath(Str folder, bool front) {
  std::lock_guard guard(places().lock);
  auto& paths = places().searchPaths;
  // A folder that is already listed moves to its new place instead of standing there twice.
  std::erase(paths, folder);
  paths.insert(front ? paths.begin() : paths.end(), folder);
}

std::string fullPath(Str name) {
  if (name.empty()) return "";
  if (name[0] == '/') return isFile(name) ? name : "";
  std::vector<std::string> folders;
  {
    // Works on a copy, so that other threads don't wait for the lock while the disk is asked.
    std::lock_guard guard(places().lock);
    folders = places().searchPaths;
  }
  const std::string package = packagePath();
  for (auto& folder : folders) {
    // A relative search path counts from the package folder: "maps" means the folder "maps" in
    // there.
    std::string path = folder.starts_with('/') ? folder : package + folder;
    if (path.back() != '/') path += '/';
    path += name;
    if (isFile(path)) return path;
  }
  return isFile(package + name) ? package + name : "";
}

bool exists(Str name) { return !fullPath(name).empty(); }
Data read(Str name) { return readAll<Data>(name); }
std::string readText(Str name) { return readAll<std::string>(name); }

bool write(Str name, const Data& data) { return replace(name, data.data(), data.size()); }
bool writeText(Str name, Str text) { return replace(name, text.data(), text.size()); }

bool remove(Str name) {
  const fs::path target = writableFile(name);
  return !target.empty() && unlink(target.c_str()) == 0;
}

std::string writablePath() {
  std::string folder = fromEnvironment("ENGINE_WRITABLE_DIR");
  if (folder.empty()) {
    std::string data = fromEnvironment("XDG_DATA_HOME");
    // A relative value is ignored, and the usual place below the home folder is taken.
    if (!data.starts_with('/')) data = fromEnvironment("HOME") + "/.local/share";
    // This guard ends with the block. The lock isn't recursive, so holding it down to the next
    // guard would block the thread for good.
    std::lock_guard guard(places().lock);
    folder = data + '/' + places().applicationName;
  }
  folder = asFolder(folder);
  std::lock_guard guard(places().lock);
  // Saves asking the disk at each call. A folder deleted meanwhile isn't noticed here, which is
  // why `replace` creates it once more.
  if (folder == places().writable) return folder;
  std::error_code error;
  fs::create_directories(folder, error);
  if (error) logMissing("the writable folder", folder);
  // Remembered even after a failure, so that the same folder is reported once and not at each
  // call.
  places().writable = folder;
  return folder;
}

std::string packagePath() {
  const std::string folder = fromEnvironment("ENGINE_PACKAGE_DIR");
  if (!folder.empty()) return asFolder(folder);
  static const auto* const besideProgram = [] {  // never destroyed: threads may ask until the very end
    std::error_code ignored;
    return new std::string(asFolder(fs::read_symlink("/proc/self/exe", ignored).parent_path() / "assets"));
  }();
  return *besideProgram;
}

void setApplicationName(Str name) {
  std::lock_guard guard(places().lock);
  places().applicationName = name;
}

}  // namespace engine::Files
