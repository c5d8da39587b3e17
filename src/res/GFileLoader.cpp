#include "res/GFileLoader.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <memory>

#include "base/Settings.h"
#include "engine/base/log.h"
#include "engine/io/digest.h"
#include "res/GFileUtilsWrap.h"
#include "res/GResFileList.h"

namespace GRES {

namespace {

constexpr size_t largestFile = 256 << 20;
constexpr long headSeconds = 3, silentSeconds = 30;  // until a transfer is given up

/// What the index doesn't list is always right.
bool hasRightSum(const GResUnit& unit) {
  std::string expected;
  return !GResFileList::getInstance()->get(unit.key, expected) ||
         expected == engine::md5Hex(unit.data.data(), unit.data.size());
}

size_t Curl_write_data(const char* bytes, size_t size, size_t count, void* to) {
  auto& data = *static_cast<engine::Data*>(to);
  if (data.size() + size * count > largestFile) return 0;
  data.insert(data.end(), bytes, bytes + size * count);
  return size * count;
}

struct Progress {
  std::atomic<int>& percent;
  const std::atomic<bool>& closing;
};

/// Anything but 0 ends the transfer.
int Curl_progress(void* to, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  const auto& progress = *static_cast<const Progress*>(to);
  if (total > 0) progress.percent = static_cast<int>(std::min<curl_off_t>(100, now * 100 / total));
  return progress.closing;
}

struct Cleanup {
  void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
};
using Handle = std::unique_ptr<CURL, Cleanup>;

/// A transfer over a connection of its own.
Handle prepare(const std::string& address, Progress& progress) {
  Handle handle(curl_easy_init());
  if (!handle) return nullptr;
  CURL* curl = handle.get();
  curl_easy_setopt(curl, CURLOPT_URL, address.c_str());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_FRESH_CONNECT, 1L);
  curl_easy_setopt(curl, CURLOPT_FORBID_REUSE, 1L);
  curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, Curl_progress);
  curl_easy_setopt(curl, CURLOPT_XFERINFODATA, &progress);
  return handle;
}

/// What a request amounts to that ended so.
GResAnswer answerOf(const Handle& handle, bool succeeded) {
  long status = 0;
  if (handle) curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &status);
  if (status == 404) return GResAnswer::Missing;
  if (succeeded) return GResAnswer::Whole;
  return status == 0 ? GResAnswer::Silence : GResAnswer::Trouble;
}

}  // namespace

GFileLoader::GFileLoader() { curl_global_init(CURL_GLOBAL_ALL); }

GFileLoader::~GFileLoader() {
  close();
  curl_global_cleanup();
}

void GFileLoader::frame(GResUnit& unit) {
  unit.error = GResError::None;
  unit.uncached = false;
  unit.downloaded = unit.anew || !readLocal(unit);
  if (unit.downloaded) unit.error = download(unit);
  if (!unit.isSound() && unit.data.empty()) {
    unit.error = GResError::NoData;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));  // the next attempt may follow at once
  }
  unit.progress = 100;
}

bool GFileLoader::readLocal(GResUnit& unit) const {
  if (!unit.spareMap.empty()) {
    unit.data = unit.spareMap;
    return true;
  }
  const std::string cached = unit.cachePath();
  for (const std::string& path : {unit.packagedPath(), cached}) {
    if (!GFileUtilsWrap::getInstance()->Wrap_isFileExist(path)) continue;
    if (unit.isSound()) return true;
    GFileUtilsWrap::getInstance()->Wrap_getDataFromFile(path, unit.data);
    if (!unit.data.empty() && hasRightSum(unit)) return true;
    unit.data.clear();
    if (path == cached) engine::Files::remove(cached);
  }
  return false;
}

GResError GFileLoader::download(GResUnit& unit) {
  const bool isRoute = unit.kind == GResType::Route;
  std::string address;
  if (isRoute) {
    address = Settings::text("routeUrl");
  } else if (!unit.getDownloadUrl(address)) {
    return GResError::Download;
  }
  for (const std::string& part : {unit.directory, unit.fileName}) {
    if (!address.ends_with('/')) address += '/';
    address += part;
  }
  if (!isRoute && !unit.isSound()) address += ".img";

  unit.answer = transfer(unit, address);
  if (unit.answer != GResAnswer::Whole) {
    unit.data.clear();
    return GResError::Download;
  }
  if (!unit.anew && !unit.isSound() && !hasRightSum(unit)) {
    unit.data.clear();
    return GResError::Checksum;
  }
  // The route list and the index are never kept. A patch lies in the cache once it is applied.
  if (isRoute || unit.kind == GResType::Index || unit.isPatch()) return GResError::None;
  unit.uncached = !writeToCache(unit);
  return GResError::None;
}

bool GFileLoader::writeToCache(const GResUnit& unit) {
  std::lock_guard guard(cacheLock_);
  if (cacheRefuses_) return false;
  cacheRefuses_ = !engine::Files::write(unit.cachePath(), unit.data);
  if (cacheRefuses_) engine::log("----- open file error =%s\n", unit.cachePath().c_str());
  return !cacheRefuses_;
}

GResAnswer GFileLoader::transfer(GResUnit& unit, const std::string& address) {
  if (const GResAnswer answer = urlCheck(unit, address); answer != GResAnswer::Whole) {
    engine::log("----- url not exist =%s\n", address.c_str());
    return answer;
  }
  Progress progress{unit.progress, closing_};
  const Handle handle = prepare(address, progress);
  CURLcode result = CURLE_FAILED_INIT;
  if (handle) {
    CURL* curl = handle.get();
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, silentSeconds);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Curl_write_data);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &unit.data);
    result = curl_easy_perform(curl);
  }
  if (result == CURLE_OK) {
    engine::log("----- url down: %s OK\n", address.c_str());
  } else {
    engine::log("----- url down: %s ERROR %d\n", address.c_str(), result);
  }
  const GResAnswer answer = answerOf(handle, result == CURLE_OK);
  return answer == GResAnswer::Silence ? GResAnswer::Trouble : answer;  // it has just answered the check
}

/// Only a clear "not found" means that there is no such file.
GResAnswer GFileLoader::urlCheck(GResUnit& unit, const std::string& address) {
  Progress progress{unit.progress, closing_};
  const Handle handle = prepare(address, progress);
  if (handle) {
    curl_easy_setopt(handle.get(), CURLOPT_NOBODY, 1L);
    curl_easy_setopt(handle.get(), CURLOPT_TIMEOUT, headSeconds);
  }
  const bool succeeded = handle && curl_easy_perform(handle.get()) == CURLE_OK;
  if (!succeeded) engine::log("----- url check (%s) perform error \n", address.c_str());
  return answerOf(handle, succeeded);
}

}  // namespace GRES
