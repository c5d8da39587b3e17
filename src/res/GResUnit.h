// One resource file that the pipeline finds, checks, downloads and decodes.
#pragma once

#include <atomic>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/gfx/image.h"
#include "engine/gfx/spriteframe.h"
#include "engine/io/files.h"
#include "res/MemoryFile.h"
#include "res/Retry.h"

namespace GRES {

/// The kind of a resource. All but the sounds are stored packed, in files ending in ".img".
enum class GResType : int {
  Image = 0,  // sprite sheets
  MapData = 1,
  FontsPatch = 4,
  UiPatch = 5,
  Music = 6,
  Effect = 7,
  Table = 9,
  Index = 10,
  Route = 11,
  None = 12
};

enum class GResState : int {
  New,       // never asked for
  Files,     // waits for its file
  Decoding,  // also of the pages of a sheet, which then become textures and frames
  Textures,
  Frames,
  Loaded,
  Failed  // its file didn't come, or can't be used
};

enum class GResError : int {
  None,
  Download,
  Checksum,  // of the downloaded file
  NoData,
  Unpacking,  // deciphering, unpacking, parsing or writing
  Picture,
  Kind,  // not decoded
  Unprocessed
};

/// What came of the last download.
enum class GResAnswer {
  Whole,
  Missing,   // no server has such a file
  Outdated,  // whole, but not what the index lists
  Broken,    // a part of the file, or one that can't be used
  Outage     // no server is there, or it sent an error
};

/// One page of a sprite sheet on its way to the graphics memory.
struct GImageUnit {
  engine::RefPtr<engine::Image> image;
  engine::RefPtr<engine::Texture> texture;
  engine::Data description;  // of the frames cut from it
  std::string digest;        // of the picture's file
};

/// Names come from messages and downloaded files, and become paths and addresses: does this one stay in its folder?
bool staysInside(const std::string& path);

/// Belongs to the main thread. While a stage works on it, that stage's thread has all but the state and the references.
class GResUnit {
 public:
  explicit GResUnit(const std::string& name);
  virtual ~GResUnit();
  GResUnit(const GResUnit&) = delete;
  GResUnit& operator=(const GResUnit&) = delete;

  /// Says what the unit stands for. A name that leads out of its folder gives a unit that has failed, and has no
  /// copies.
  void initResource(GResType kind, const std::string& subdirectory, const std::string& fileName);
  bool isSound() const { return kind == GResType::Music || kind == GResType::Effect; }
  bool isPatch() const { return kind == GResType::FontsPatch || kind == GResType::UiPatch; }
  bool isAtRest() const { return state == GResState::Loaded || state == GResState::Failed; }

  // Local copies: the package's, which is never changed, then the cache's
  std::string packagedPath() const;  // "" when there is none
  std::string cachePath() const;     // where it is or would be
  bool getFilePathName(std::string& path) const;
  bool checkFileExist() const;
  void deleteFile();
  void keepInMemory();  // the data, in place of the copy that the cache didn't take

  /// Holds the unit. Of the sounds a reference is a play: music until it is dropped, an effect once.
  void addRef() { addRefWithVolume(1); }
  int addRefWithVolume(float volume);  // the id of an effect's play, or -1
  void deleteRef();
  int checkMp3Bkgnd(bool keepPlaying);  // plays the music once it is loaded; 1 when it tried to begin
  void playStopEffect(int id);
  void onEffectPlayFinish(int id, const std::string& path);

  bool isOnItsWay() const { return !isAtRest() && !retry.hasFailed(); }  // and worth waiting for
  /// The game can't begin before it is there. It can without an index that arrived broken, or a table that is missing.
  bool isAwaited() const;
  bool canRetry() const;  // it failed, and has waited long enough

  // None until the unit is loaded
  engine::SpriteFrame* getSprite(const std::string& frameName) const;
  engine::SpriteFrame* getSpriteFrame(const std::string& frameName) const { return getSprite(frameName); }
  int getSpriteAll(std::vector<engine::SpriteFrame*>& frames) const;  // appends them in the order of their names

  bool getDownloadUrl(std::string& base);  // another one each time, as long as there are any
  bool hasMoreServers() const { return !downloadBases_.empty(); }
  bool getResMapIndexLoaded();  // decodes the map's data if need be

  void clearCache();  // pages and data
  void clearUnit();   // the frames too

  const std::string name;
  GResType kind = GResType::None;
  std::atomic<GResState> state{GResState::New};
  GResError error = GResError::Unprocessed;
  engine::Data data;
  std::map<std::string, engine::RefPtr<engine::SpriteFrame>> frames;
  engine::RefPtr<engine::Ref> frameTables;  // the same in rows, made by whoever first shows them
  std::vector<GImageUnit> pages;
  std::atomic<int> progress{0}, total{100};
  std::string directory, fileName, key;  // the key is the name in the index
  bool anew = false;                     // to be downloaded, whatever copy or checksum there is
  bool downloaded = false;               // the data are new, not from a local copy
  bool uncached = false;                 // the download couldn't be written
  GResAnswer answer = GResAnswer::Whole;
  Retry retry;
  engine::Data spareMap;  // packed; see keepInMemory()
  int references = 0;
  int64_t idleSince;

 private:
  int play(bool loop, float volume);  // the id, or -1
  void stopMusic();

  bool hasSafeName_ = true;
  int music_ = -1;
  std::optional<MemoryFile> spareSound_;
  std::string soundPath_;  // looked for once, not at every play
  std::vector<int> effects_;
  std::vector<std::string> downloadBases_;
};

}  // namespace GRES
