#include "res/GResUnit.h"

#include <algorithm>
#include <utility>

#include "base/GRand.h"
#include "base/GTime.h"
#include "data/ServerConfigMgr.h"
#include "engine/base/log.h"
#include "engine/io/audio.h"
#include "res/GFileUtilsWrap.h"
#include "res/GResMgr.h"

namespace GRES {

namespace {

constexpr int mostAttempts = 10;

std::string asFolder(const std::string& path) { return path.ends_with('/') ? path : path + '/'; }

}  // namespace

bool staysInside(const std::string& path) {
  const auto isForbidden = [](unsigned char byte) { return byte < ' ' || byte == 127 || byte == '\\'; };
  if (path.starts_with('/') || std::ranges::any_of(path, isForbidden)) return false;
  return ('/' + path + '/').find("/../") == std::string::npos;
}

GResUnit::GResUnit(const std::string& name) : name(name), idleSince(GBASE::GTime::getCurrentTick()) {}

GResUnit::~GResUnit() {
  stopMusic();
  for (int id : effects_) engine::Audio::stop(id);
  std::string path;
  if (isSound() && getFilePathName(path)) engine::Audio::uncache(path);
}

void GResUnit::initResource(GResType newKind, const std::string& subdirectory, const std::string& newFileName) {
  kind = newKind;
  fileName = newFileName;
  key = (subdirectory.empty() ? "" : asFolder(subdirectory)) + fileName + (isSound() ? "" : ".img");
  directory = (kind == GResType::Route ? "" : "platform/pc/") + subdirectory;
  anew = gaveUp = false;
  state = GResState::New;
  if (staysInside(subdirectory) && staysInside(fileName)) return;
  engine::log("not the name of a resource: %s", key.c_str());
  state = GResState::Failed;
}

std::string GResUnit::packagedPath() const {
  std::string path;
  GFileUtilsWrap::getInstance()->Wrap_fullPathForFilename(asFolder(directory) + fileName + (isSound() ? "" : ".img"),
                                                          path);
  return path;
}

std::string GResUnit::cachePath() const {
  std::string folder, prefix = asFolder(directory);
  GFileUtilsWrap::getInstance()->Wrap_getWritablePath(folder);
  std::ranges::replace(prefix, '/', '_');
  return asFolder(folder) + prefix + fileName + (isSound() ? "" : ".img");
}

bool GResUnit::getFilePathName(std::string& path) const {
  for (const std::string& copy : {packagedPath(), cachePath()}) {
    if (!GFileUtilsWrap::getInstance()->Wrap_isFileExist(copy)) continue;
    path = copy;
    return true;
  }
  return false;
}

bool GResUnit::checkFileExist() const {
  std::string ignored;
  return getFilePathName(ignored);
}

int GResUnit::addRefWithVolume(float volume) {
  ++references;
  if (kind == GResType::Music) {
    checkMp3Bkgnd(false);
    return -1;
  }
  std::string path;
  if (kind != GResType::Effect || !getFilePathName(path)) return -1;
  const int id = engine::Audio::play(path, false, volume);
  if (id == -1) return -1;
  effects_.insert(id);
  engine::Audio::setFinishCallback(id, [this](int ended, const std::string& file) { onEffectPlayFinish(ended, file); });
  return id;
}

void GResUnit::deleteRef() {
  if (--references != 0) return;
  retries_ = 0;
  idleSince = GBASE::GTime::getCurrentTick();
  stopMusic();
}

int GResUnit::checkMp3Bkgnd(bool keepPlaying) {
  std::string path;
  if (state != GResState::Loaded || (keepPlaying && music_)) return 0;
  stopMusic();
  music_ = getFilePathName(path) ? engine::Audio::play(path, true) : -1;
  return 1;
}

void GResUnit::stopMusic() {
  if (music_) engine::Audio::stop(*std::exchange(music_, std::nullopt));
}

void GResUnit::playStopEffect(int id) {
  if (effects_.erase(id)) engine::Audio::stop(id);
}

void GResUnit::onEffectPlayFinish(int id, const std::string& /*path*/) { effects_.erase(id); }

bool GResUnit::canRetry() { return ++retries_ < mostAttempts; }

engine::SpriteFrame* GResUnit::getSprite(const std::string& frameName) const {
  if (state != GResState::Loaded) return nullptr;
  const auto found = frames.find(frameName);
  return found == frames.end() ? nullptr : found->second.get();
}

int GResUnit::getSpriteAll(std::vector<engine::SpriteFrame*>& all) const {
  if (state != GResState::Loaded) return 0;
  for (auto& [frameName, frame] : frames) all.push_back(frame.get());
  return static_cast<int>(all.size());
}

bool GResUnit::getDownloadUrl(std::string& base) {
  if (downloadBases_.empty()) GSET::ServerConfigMgr::getInstance()->copyUrlList(downloadBases_);
  if (downloadBases_.empty()) return false;
  const auto drawn = downloadBases_.begin() + GBASE::GRand::range(1, static_cast<int>(downloadBases_.size())) - 1;
  if (drawn->empty()) return false;
  base = std::move(*drawn);
  downloadBases_.erase(drawn);
  return true;
}

bool GResUnit::getResMapIndexLoaded() { return GResMgr::getInstance()->loadMapNow(*this); }

void GResUnit::clearCache() {
  pages.clear();
  engine::Data().swap(data);
}

void GResUnit::clearUnit() {
  clearCache();
  frames.clear();
}

}  // namespace GRES
