/*
 * Keeps one resource file through its life: where its copies lie, how its last download ended, its
 * decoded frames and, for sounds, its running plays. initResource() comes first, because the key,
 * the paths and the later choices rest on the kind and names it sets. From then on the state
 * decides: frames and sounds are given out only while it is Loaded, and isAwaited() and canRetry()
 * weigh it together with the last error or answer.
 */
#include "res/GResUnit.h"

#include <algorithm>
#include <utility>

#include "base/GRand.h"
#include "base/GTime.h"
#include "data/ServerConfigMgr.h"
#include "engine/base/log.h"
#include "engine/io/audio.h"
#include "engine/io/audiofaults.h"
#include "res/GFileUtilsWrap.h"
#include "res/GResMgr.h"

namespace GRES {

namespace {

std::string asFolder(const std::string& path) { return path.ends_with('/') ? path : path + '/'; }

}  // namespace

// Slashes are put around the path so that one search finds a ".." at either end too: ".." becomes
// "/../" and is refused, while "a..b" passes. Backslashes and control characters are refused as
// well.
bool staysInside(const std::string& path) {
  const auto isForbidden = [](unsigned char byte) { return byte < ' ' || byte == 127 || byte == '\\'; };
  if (path.starts_with('/') || std::ranges::any_of(path, isForbidden)) return false;
  return ('/' + path + '/').find("/../") == std::string::npos;
}

GResUnit::GResUnit(const std::string& name) : name(name), idleSince(GBASE::GTime::getCurrentTick()) {}

// The finish callbacks of effects point at this unit, so plays that still run are stopped before
// it goes.
GResUnit::~GResUnit() {
  stopMusic();
  for (int id : effects_) engine::Audio::stop(id);
  if (!soundPath_.empty()) engine::Audio::uncache(soundPath_);
}

void GResUnit::initResource(GResType newKind, const std::string& subdirectory, const std::string& newFileName) {
  kind = newKind;
  fileName = newFileName;
  key = (subdirectory.empty() ? "" : asFolder(subdirectory)) + fileName + (isSound() ? "" : ".img");
  directory = (kind == GResType::Route ? "" : "platform/pc/") + subdirectory;
  anew = false;
  retry = {};
  state = GResState::New;
  hasSafeName_ = staysInside(subdirectory) && staysInside(fileName);
  if (hasSafeName_) return;
  engine::log("not the name of a resource: %s", key.c_str());
  state = GResState::Failed;
  // Missing keeps canRetry() from trying again, except for a route or an index, which count as
  // awaited whatever the answer.
  answer = GResAnswer::Missing;
  progress = 100;  // nobody waits for it
}

std::string GResUnit::packagedPath() const {
  if (!hasSafeName_) return "";
  std::string path;
  GFileUtilsWrap::getInstance()->Wrap_fullPathForFilename(asFolder(directory) + fileName + (isSound() ? "" : ".img"),
                                                          path);
  return path;
}

// The folders are flattened into the file's name, so none need to be made: "platform/pc/ui" and
// "x" give "platform_pc_ui_x.img" in the writable folder.
std::string GResUnit::cachePath() const {
  if (!hasSafeName_) return "";
  std::string folder, prefix = asFolder(directory);
  GFileUtilsWrap::getInstance()->Wrap_getWritablePath(folder);
  std::ranges::replace(prefix, '/', '_');
  return asFolder(folder) + prefix + fileName + (isSound() ? "" : ".img");
}

// The package's copy wins over the cache's. A sound held in memory takes the place of the cached
// one. Without a copy, path stays as it was.
bool GResUnit::getFilePathName(std::string& path) const {
  for (const std::string& copy : {packagedPath(), spareSound_ ? spareSound_->path() : cachePath()}) {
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

void GResUnit::deleteFile() {
  engine::Files::remove(cachePath());
  spareMap.clear();
  spareSound_.reset();
  soundPath_.clear();
}

void GResUnit::keepInMemory() {
  // Forgotten so that the next play() looks again and finds the copy in memory.
  soundPath_.clear();
  if (isSound()) spareSound_.emplace(data);
  if (kind == GResType::MapData) spareMap = data;
}

int GResUnit::play(bool loop, float volume) {
  if (state != GResState::Loaded || (soundPath_.empty() && !getFilePathName(soundPath_))) return -1;
  const int id = engine::Audio::play(soundPath_, loop, volume);
  if (id != -1) retry.succeed();
  if (id == -1 && engine::Audio::lastWasUndecodable()) GResMgr::getInstance()->fail(*this, "----- sound");
  return id;
}

// The reference counts even if nothing can play yet. Music that isn't loaded starts with a later
// checkMp3Bkgnd(), at full volume whatever was asked here; an effect that can't play now is
// dropped.
int GResUnit::addRefWithVolume(float volume) {
  ++references;
  if (kind == GResType::Music) {
    checkMp3Bkgnd(false);
    return -1;
  }
  if (kind != GResType::Effect) return -1;
  constexpr size_t mostAtOnce = 64;  // so that only the first play needs memory
  effects_.reserve(mostAtOnce);
  const int id = play(false, volume);
  if (id == -1) return -1;
  effects_.push_back(id);
  engine::Audio::setFinishCallback(id, [this](int ended, const std::string& file) { onEffectPlayFinish(ended, file); });
  return id;
}

// Only the last reference stops the music and starts the idle time; effects play on to their end.
void GResUnit::deleteRef() {
  if (--references != 0) return;
  idleSince = GBASE::GTime::getCurrentTick();
  stopMusic();
}

int GResUnit::checkMp3Bkgnd(bool keepPlaying) {
  if (state != GResState::Loaded || (keepPlaying && music_ != -1)) return 0;
  stopMusic();
  music_ = play(true, 1);
  return 1;
}

void GResUnit::stopMusic() {
  if (music_ != -1) engine::Audio::stop(std::exchange(music_, -1));
}

void GResUnit::playStopEffect(int id) {
  // An id that has already finished is no longer in the list, so it never reaches the audio
  // engine.
  if (std::erase(effects_, id)) engine::Audio::stop(id);
}

void GResUnit::onEffectPlayFinish(int id, const std::string& /*path*/) { std::erase(effects_, id); }

bool GResUnit::isAwaited() const {
  if (state == GResState::Loaded) return false;
  const bool failed = state == GResState::Failed;
  if (kind == GResType::Table) return !failed || answer != GResAnswer::Missing;
  return kind == GResType::Route || (kind == GResType::Index && !(failed && error == GResError::Unpacking));
}

// Awaited units follow their own waiting rule and are asked for even after a Missing answer;
// others give up on that. A missing table isn't awaited, so it falls under the second rule.
bool GResUnit::canRetry() const {
  if (state != GResState::Failed) return false;
  if (isAwaited()) return retry.isDue(Retry::whilePlayersWait);
  return answer != GResAnswer::Missing && retry.isDue(Retry::ofBrokenFiles);
}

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

// Draws a server at random and takes it off the list: with three servers, three calls use up each
// entry once, and the fourth fills the list anew. False when there is none, or the drawn entry is
// empty.
bool GResUnit::getDownloadUrl(std::string& base) {
  if (downloadBases_.empty()) GSET::ServerConfigMgr::getInstance()->copyUrlList(downloadBases_);
  if (downloadBases_.empty()) return false;
  const auto drawn = downloadBases_.begin() + GBASE::GRand::range(1, static_cast<int>(downloadBases_.size())) - 1;
  base = std::move(*drawn);
  downloadBases_.erase(drawn);
  return !base.empty();
}

bool GResUnit::getResMapIndexLoaded() { return GResMgr::getInstance()->loadMapNow(*this); }

void GResUnit::clearCache() {
  pages.clear();
  // The swap leaves the old bytes to a temporary, which lets go of them at the end of this line.
  engine::Data().swap(data);
}

void GResUnit::clearUnit() {
  clearCache();
  frames.clear();
  frameTables = nullptr;
}

}  // namespace GRES
