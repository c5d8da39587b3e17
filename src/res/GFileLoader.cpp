/*
 * Fills a unit with its file, from memory or disk if possible and otherwise over HTTP. frame()
 * tries readLocal() and then download(), which builds the address, has transfer() fetch the body,
 * checks its sum and stores it in the cache. The outcome lies in the unit: data, error, answer and
 * uncached. The loader's own state is small: closing_ stops transfers, and cacheRefuses_, guarded
 * by cacheLock_, ends caching.
 */
#include "res/GFileLoader.h"

#include <limits>

#include "base/Settings.h"
#include "engine/base/log.h"
#include "engine/io/digest.h"
#include "engine/io/http.h"
#include "res/GFileUtilsWrap.h"
#include "res/GResFileList.h"

namespace GRES {

namespace {

constexpr size_t largestFile = 256 << 20;
constexpr float checkSeconds = 3, silentSeconds = 30;  // until a transfer is given up

/// What the index doesn't list is always right.
bool hasRightSum(const GResUnit& unit) {
  std::string expected;
  return !GResFileList::getInstance()->get(unit.key, expected) ||
         expected == engine::md5Hex(unit.data.data(), unit.data.size());
}

/// What a request amounts to that ended so.
GResAnswer answerOf(const engine::HttpResponse& response) {
  if (response.succeeded) return GResAnswer::Whole;
  if (response.status == 404) return GResAnswer::Missing;
  // 503 gives Outage, while 403 gives Broken.
  return response.status == 0 || response.status >= 500 ? GResAnswer::Outage : GResAnswer::Broken;
}

}  // namespace

void GFileLoader::frame(GResUnit& unit) {
  unit.error = GResError::None;
  unit.uncached = false;
  // A unit that is wanted anew skips the local copies altogether.
  unit.downloaded = unit.anew || !readLocal(unit);
  if (unit.downloaded) unit.error = download(unit);
  // A failed transfer has emptied the data, so except for sounds NoData replaces the error it
  // returned; unit.answer still tells the cause. Sounds may be empty, since readLocal() merely
  // checks that their file exists.
  if (!unit.isSound() && unit.data.empty()) unit.error = GResError::NoData;
  unit.progress = 100;
}

bool GFileLoader::readLocal(GResUnit& unit) const {
  if (!unit.spareMap.empty()) {
    unit.data = unit.spareMap;
    return true;
  }
  const std::string cached = unit.cachePath();
  // The packaged file comes first, and the cached one is tried when that is absent or has the
  // wrong sum.
  for (const std::string& path : {unit.packagedPath(), cached}) {
    if (!GFileUtilsWrap::getInstance()->Wrap_isFileExist(path)) continue;
    if (unit.isSound()) return true;
    GFileUtilsWrap::getInstance()->Wrap_getDataFromFile(path, unit.data);
    if (!unit.data.empty() && hasRightSum(unit)) return true;
    unit.data.clear();
    // A bad cached copy is removed so that it isn't read and checked again next time; the packaged
    // file is left alone.
    if (path == cached) engine::Files::remove(cached);
  }
  return false;
}

GResError GFileLoader::download(GResUnit& unit) {
  const bool isRoute = unit.kind == GResType::Route;
  const bool isFirstServer = !unit.hasMoreServers();
  std::string address;
  if (isRoute) {
    address = Settings::text("routeUrl");
  } else if (!unit.getDownloadUrl(address)) {
    unit.answer = GResAnswer::Outage;
    return GResError::Download;
  }
  for (const std::string& part : {unit.directory, unit.fileName}) {
    // Adds a slash just where one is lacking: "base/res" with "map" and "a" gives
    // "base/res/map/a", and an empty directory leaves no double slash.
    if (!address.ends_with('/')) address += '/';
    address += part;
  }
  if (!isRoute && !unit.isSound()) address += ".img";

  const GResAnswer answer = transfer(unit, address);
  if (answer != GResAnswer::Missing || isFirstServer) unit.answer = answer;  // missing is what no server has
  if (answer != GResAnswer::Whole) {
    unit.data.clear();
    return GResError::Download;
  }
  // Data with the wrong sum is dropped before it can reach the cache.
  if (!unit.anew && !unit.isSound() && !hasRightSum(unit)) {
    unit.data.clear();
    unit.answer = GResAnswer::Outdated;
    return GResError::Checksum;
  }
  // The route list and the index are never kept. A patch lies in the cache once it is applied.
  if (isRoute || unit.kind == GResType::Index || unit.isPatch()) return GResError::None;
  // A failed write is no failed download: the data is in memory and usable, and the unit merely
  // notes that no copy was kept.
  unit.uncached = !writeToCache(unit);
  return GResError::None;
}

bool GFileLoader::writeToCache(const GResUnit& unit) {
  std::lock_guard guard(cacheLock_);
  // After one failed write this loader tries no more. The lock makes the test and the write one
  // step for threads that load at the same time.
  if (cacheRefuses_) return false;
  cacheRefuses_ = !engine::Files::write(unit.cachePath(), unit.data);
  if (cacheRefuses_) engine::log("----- open file error =%s\n", unit.cachePath().c_str());
  return !cacheRefuses_;
}

GResAnswer GFileLoader::transfer(GResUnit& unit, const std::string& address) {
  const auto fetch = [&](const char* method, float timeout) {
    // goesOn does two things: it stores the percentage in the unit and answers whether to
    // continue, so closing the loader breaks off a running transfer.
    return engine::Http::fetch({.url = address,
                                .method = method,
                                .timeout = timeout,
                                .silence = silentSeconds,
                                .largest = largestFile,
                                .goesOn = [&](int percent) { return unit.progress = percent, !closing_; }});
  };
  // A short HEAD finds a dead server or an absent file within seconds. Another error, such as 405
  // from a server that refuses HEAD, still leads to the GET.
  const engine::HttpResponse check = fetch("HEAD", checkSeconds);
  if (check.status == 0) engine::log("----- url check (%s) perform error \n", address.c_str());
  if (check.status == 0 || check.status == 404) {  // other errors may be about the check alone
    engine::log("----- url not exist =%s\n", address.c_str());
    return answerOf(check);
  }
  // A large file may take as long as it needs; silence ends the transfer, not its total time.
  const engine::HttpResponse file = fetch("GET", std::numeric_limits<float>::infinity());
  unit.data.assign(file.body.begin(), file.body.end());
  const std::string end = file.succeeded ? "OK" : "ERROR " + std::to_string(file.status);
  engine::log("----- url down: %s %s\n", address.c_str(), end.c_str());
  return file.status == 0 ? GResAnswer::Broken : answerOf(file);  // the server is there
}

}  // namespace GRES
