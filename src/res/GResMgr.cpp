/*
 * Leads units through their stages from the frame's update() and decides what follows a failure.
 * request() and requestAnew() set a unit up, and ask() queues it for the file threads. update()
 * takes back what they have finished: maps, sounds and patches applied earlier are then ready, and
 * the others go on to be decoded, sheets also through textures and a second decoding for their
 * frames. While a unit is queued, its stage may be working on it, so the code here goes by its
 * state. Failed units rest until askAgain() finds them due.
 */
#include "res/GResMgr.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <utility>

#include "base/GString.h"
#include "base/GTime.h"
#include "data/ServerConfigMgr.h"
#include "engine/base/log.h"
#include "res/TableFiles.h"

namespace GRES {

namespace {

constexpr int64_t stepTime = 10;  // ms that each step of an update may take

/// Handles what `next` gives until there is nothing more. False when the time ran out before.
template <class Next, class Handle>
bool workOff(Next next, Handle handle) {
  // The clock is looked at between units and not within one, so a slow unit can take longer than
  // the step. `next` is given the deadline to keep to it by itself.
  const int64_t until = GBASE::GTime::getCurrentTick() + stepTime;
  while (GBASE::GTime::getCurrentTick() < until) {
    GResUnit* unit = next(until);
    if (!unit) return true;
    handle(*unit);
  }
  return false;
}

/// What has left a stage counts as done until the stage is empty.
void keepMark(int& mark, int& done, int& total) {
  // Example: the mark is 300, and units worth 100 have left, so that 50 of 200 are done. The
  // missing 100 are added to both, which shows 150 of 300, and the progress doesn't fall back. An
  // empty stage sets the mark to 0 for the next round.
  mark = total > 0 ? std::max(mark, total) : 0;
  done += mark - total;
  total = mark;
}

/// Takes a copy: the callback may set another one.
template <class... Arguments>
void call(std::function<void(Arguments...)> callback, Arguments... arguments) {
  if (callback) callback(arguments...);
}

std::string digits(int number, int width) {
  GBASE::GString text;
  text.append(number, width);
  return text.text;
}

std::string withPrefix(const std::string& name) {
  return name.starts_with("bmp_") || name.starts_with("png_") ? name : "png_" + name;
}

bool isShopTable(const GResUnit& unit) { return unit.fileName == "cfg_shop.json"; }

// One constructor call for each type in the order of the enum, so that a group's index in the
// array is its type; getResGroup() and the direct accesses rely on that.
template <size_t... group>
std::array<GResGroup, sizeof...(group)> makeGroups(std::index_sequence<group...>) {
  return {GResGroup(GResGroupType(group))...};
}

}  // namespace

GResMgr* GResMgr::getInstance() {
  static GResMgr* const instance = [] {
    // Exit handlers run in the reverse order of their registration, which is why the manager, and
    // with it the loaders, is made before the handler is registered.
    auto* made = new GResMgr;
    std::atexit([] {  // after the libraries that the threads use have said how they end, so before they do
      getInstance()->files_.close();
      getInstance()->images_.close();
    });
    return made;
  }();
  return instance;
}

GResMgr::GResMgr() : groups_(makeGroups(std::make_index_sequence<size_t(GResGroupType::Count)>())) {
  files_.open(4);
  images_.open(1);
}

// The type comes as a plain number, so both ends are checked; Count itself gives null.
GResGroup* GResMgr::getResGroup(int type) {
  return type >= 0 && type < static_cast<int>(groups_.size()) ? &groups_[type] : nullptr;
}

GResUnit* GResMgr::getResUnit(int type, const std::string& name) {
  GResGroup* group = getResGroup(type);
  return group ? group->getResUnit(name) : nullptr;
}

// The pointers are collected first, so a caller may ask for further units while it goes through
// them. They hold until the next recycle(), which may delete units at rest.
std::vector<GResUnit*> GResMgr::unitsThat(bool (GResUnit::*areSo)() const) const {
  std::vector<GResUnit*> found;
  for (const GResGroup& group : groups_) {
    for (const auto& [name, unit] : group.units()) {
      if ((*unit.*areSo)()) found.push_back(unit.get());
    }
  }
  return found;
}

// ---- The frame's work

void GResMgr::update(float /*dt*/) {
  // Has to come before recycle(), which may delete a unit that this list still points to.
  for (GResUnit* map : readMaps_) map->clearCache();
  readMaps_.clear();
  // A step that ran out of time says false, and the later ones wait for the next update. Under
  // load the files go first and the recycling waits. askAgain() runs in either case.
  takeFiles() && takeDecoded() && takeTextures() && recycle();
  askAgain();
}

bool GResMgr::takeFiles() {
  return workOff([this](int64_t) { return files_.pop(); }, [this](GResUnit& unit) { onFile(unit); });
}

bool GResMgr::takeDecoded() {
  return workOff([this](int64_t) { return images_.pop(); }, [this](GResUnit& unit) { onDecoded(unit); });
}

bool GResMgr::takeTextures() {
  return workOff([this](int64_t until) { return textures_.update(until); },
                 [this](GResUnit& unit) {
                   if (unit.error != GResError::None) return fail(unit, "textureLoader");
                   // Set before the push, as decode() goes by the state to build frames this time
                   // instead of unpacking pages.
                   unit.state = GResState::Frames;
                   images_.push(&unit);
                 });
}

bool GResMgr::recycle() {
  const int64_t until = GBASE::GTime::getCurrentTick() + stepTime;
  for (GResGroup& group : groups_) {
    if (GBASE::GTime::getCurrentTick() >= until) return false;
    group.update(0);
  }
  return true;
}

void GResMgr::onFile(GResUnit& unit) {
  // Only a download tells something about the servers; a local file leaves them as they are. Any
  // answer but an outage shows that they are there, even when the file is missing or wrong.
  if (unit.downloaded) unit.answer == GResAnswer::Outage ? servers_.wait() : servers_.succeed();
  if (unit.error != GResError::None) {
    if (unit.answer == GResAnswer::Outdated) requestIndex();  // the file may be newer than the list
    // The unit stays in state Files while it has another server to try, and only after the last
    // one does it count as failed.
    return unit.hasMoreServers() ? files_.push(&unit) : lose(unit);
  }
  if (unit.uncached) unit.keepInMemory();
  // Maps are decoded when they are entered. Sounds are played from their files.
  if (unit.kind == GResType::MapData || unit.isSound() || (unit.isPatch() && !unit.downloaded)) {
    // A patch that comes from the cache was applied earlier, and its files aren't written a second
    // time.
    unit.state = GResState::Loaded;
    unit.clearCache();
  } else {
    unit.state = GResState::Decoding;
    images_.push(&unit);
  }
}

void GResMgr::onDecoded(GResUnit& unit) {
  if (unit.error != GResError::None) {
    fail(unit, "----- imageLoader");
    // A server that comes back may send a page in its place, so the start goes on without it only the second time.
    if (unit.kind == GResType::Index && std::exchange(indexWasBroken_, true)) onIndex(false);
  } else if (unit.kind == GResType::Image && unit.state == GResState::Decoding) {
    unit.state = GResState::Textures;
    textures_.push(&unit);
  } else {
    // State and retry are settled before onLoaded(): a callback in there may ask for this unit
    // anew, and setting them afterwards would spoil the new request.
    unit.state = GResState::Loaded;
    unit.retry.succeed();
    onLoaded(unit);
  }
}

void GResMgr::fail(GResUnit& unit, const char* stage) {
  engine::log("%s error (%d) %s\n", stage, static_cast<int>(unit.error), unit.fileName.c_str());
  unit.clearUnit();
  unit.deleteFile();  // or it would be found and fail again
  // lose() goes by the answer, which would otherwise still be that of the transfer.
  unit.answer = GResAnswer::Broken;
  lose(unit);
}

void GResMgr::lose(GResUnit& unit) {
  unit.state = GResState::Failed;
  unit.progress = 100;
  unit.answer == GResAnswer::Outage ? unit.retry.wait() : unit.retry.fail();
  // A shop table that the servers don't have still ends the wait: the callback runs, and a request
  // that was put off is sent. After other failures the callback waits for the next try.
  if (unit.answer == GResAnswer::Missing && isShopTable(unit)) onShopTable();
}

/// While the servers are out, one file is enough to try: others may lie in the cache, and would wait behind them all.
/// The files take turns, as the outage may be about one of them alone.
void GResMgr::askAgain() {
  std::vector<GResUnit*> due = unitsThat(&GResUnit::canRetry);
  if (due.empty()) return;
  if (servers_.hasFailed()) {
    if (!servers_.isDue(isStartPending() ? Retry::whilePlayersWait : Retry::inAnOutage)) return;
    servers_.fail();  // until they have answered
    // min() must not be given an empty range, which the return above rules out. The unit with the
    // earliest since() is the one whose turn it is.
    due = {std::ranges::min(due, {}, [](auto* unit) { return unit->retry.since(); })};
  }
  for (GResUnit* unit : due) ask(*unit);
}

void GResMgr::onLoaded(GResUnit& unit) {
  // The unit is emptied first: a callback may ask for it anew, and it then belongs to a download thread.
  const engine::Data content = std::move(unit.data);
  unit.clearCache();
  const char* text = reinterpret_cast<const char*>(content.data());
  const int length = static_cast<int>(content.size());
  if (unit.kind == GResType::Index) {
    onIndex(true);
  } else if (unit.kind == GResType::Table) {
    // Goes on after a match, because several tables may be read from one file.
    for (const TableFile& table : tableFiles()) {
      if (unit.fileName == table.fileName) table.read(text, length);
    }
    if (isShopTable(unit)) onShopTable();
    // The age that GResGroup::update() works out is then the whole tick count, so the unit needn't
    // lie for five minutes from now.
    unit.idleSince = 0;  // it has done its duty
  } else if (unit.kind == GResType::Route) {
    GSET::ServerConfigMgr::getInstance()->Read(text, length);
    call(routeCallback_);
    unit.idleSince = 0;
  }
}

void GResMgr::onIndex(bool ok) {
  // Taken out before it is called, so it runs once. An index that requestIndex() fetches later,
  // because a file was outdated, finds no callback and only renews the lists.
  call(std::exchange(indexCallback_, nullptr), ok, false);
  if (!ok) return;
  using Path = std::filesystem::path;
  // A map goes by its folder's name alone, so Map/town/map.bytes.img gives "town"; a patch goes by
  // its whole folder. Units that are already known are returned as they are, so a later index asks
  // only for the others. False: the maps are fetched here and decoded when they are entered.
  for (const Path name : images_.mapNames) getMapResourceBytes(name.parent_path().filename(), false);
  for (const Path name : images_.fontsPatchNames) getFontsResource(name.parent_path());
  for (const Path name : images_.uiPatchNames) getUIResource(name.parent_path());
}

int GResMgr::getProgress(int& downloadDone, int& downloadTotal, int& decodeDone, int& decodeTotal) {
  downloadDone = downloadTotal = decodeDone = decodeTotal = 0;
  int count = 0;
  for (const GResGroup& group : groups_) {
    for (const auto& [name, unit] : group.units()) {
      const GResState state = unit->state;
      // New units have no work under way and loaded ones have none left. All others that aren't in
      // state Files count as decoding, also the failed ones, whose progress lose() has set to 100.
      if (state == GResState::New || state == GResState::Loaded) continue;
      (state == GResState::Files ? downloadDone : decodeDone) += unit->progress;
      (state == GResState::Files ? downloadTotal : decodeTotal) += unit->total;
      ++count;
    }
  }
  keepMark(downloadMark_, downloadDone, downloadTotal);
  keepMark(decodeMark_, decodeDone, decodeTotal);
  return count;
}

// ---- The start

void GResMgr::initResourceMapping() { looks_ = {{"nuoti_nan", "nuoti_nan"}, {"nuoti_nv", "nuoti_nv"}}; }

void GResMgr::loadServerResource(std::function<void()> callback) {
  // Set even when the route is under way already: requestAnew() then does nothing, and the running
  // request calls the new callback. It stays set, so each later load of the route calls it again.
  routeCallback_ = std::move(callback);
  requestAnew(GResGroupType::Start, "route", GResType::Route, "route", "route.json.img");
}

void GResMgr::loadIndexResource(std::function<void(bool ok, bool flag)> callback) {
  indexCallback_ = std::move(callback);
  requestIndex();
}

// Many outdated files cost one request: while the index is on its way, requestAnew() refuses.
void GResMgr::requestIndex() { requestAnew(GResGroupType::Start, "index", GResType::Index, "", "index"); }

// The reference added to each unit keeps recycle() from deleting it, however long nobody shows it.
void GResMgr::loadDefaultRoleResource() {
  for (const char* look : {"nuoti_nan", "nuoti_nv"}) getRoleResource(look)->addRef();
  for (const char* look : {"nan1", "nv1", "nv2"}) getHairResource(look)->addRef();
  for (const int number : {47, 61, 62, 48}) getMapResource("3c", number)->addRef();
  for (const char* name : {"dirnpc008", "dirnpc031", "newnpc013", "dirnpc022", "dirnpc007", "dirnpc028", "dirnpc002",
                           "dirnpc004", "dirnpc012", "dirnpc011", "dirnpc029", "dirnpc024", "dirnpc030", "dirnpc010",
                           "dirnpc039", "dirnpc020", "dirnpc040", "dirnpc015", "dirnpc032", "dirnpc016"}) {
    getNPCResource(name)->addRef();
  }
  for (const char* name : {"gongsha", "chisha", "liehuo", "liehuo4", "kaitian", "zhuri", "mofadun", "mofadun4",
                           "yeman0", "yeman1", "yeman2", "yeman3", "yeman4", "yeman5", "yeman6", "yeman7"}) {
    getSkillResource(name)->addRef();
  }
  for (const char* look : {"bmp_xinren_nan", "bmp_xinren_nv"}) getRoleResource(look)->addRef();
  for (const char* look : {"png_xinrenren_nan", "png_xinrenren_nv"}) getWeaponResource(look)->addRef();
}

void GResMgr::loadBgResource() {
  const auto requestAtlas = [this](const char* name) {
    request(GResGroupType::Common, name, GResType::Image, name, name);
  };
  requestAtlas("editor");
  for (const TableFile& table : tableFiles()) {
    const std::string file = table.fileName;
    // The unit's name is without the extension: cfg_shop.json becomes config/cfg_shop, the same
    // unit that requestShop() asks for. Tables that share a file share the unit too, as the second
    // request finds the first one's.
    request(GResGroupType::Table, "config/" + file.substr(0, file.find('.')), GResType::Table, table.subdirectory,
            file);
  }
  for (const char* name : {"MagIcon", "MagIcon2", "png_icon_big", "png_icon_show", "png_icon_small", "bmp_icon_big",
                           "bmp_icon_show", "bmp_icon_small"}) {
    requestAtlas(name);
  }
}

bool GResMgr::getIndexPassed() { return find(GResGroupType::Start, "index")->state == GResState::Loaded; }

bool GResMgr::getResBgReady() {
  // Groups without units count as loaded, so the answer means something only after
  // loadBgResource(). Tables that have been recycled since don't change it.
  return groups_[size_t(GResGroupType::Common)].getResLoadedAll() &&
         groups_[size_t(GResGroupType::Table)].getResLoadedAll();
}

bool GResMgr::isStartPending() const { return !unitsThat(&GResUnit::isAwaited).empty(); }

bool GResMgr::isStartOverdue() const {
  return std::ranges::any_of(unitsThat(&GResUnit::isAwaited), [](auto* unit) { return unit->retry.hasFailed(); });
}

void GResMgr::updateConfigShop(std::function<void()> callback) {
  shopCallback_ = std::move(callback);
  // A table that is already under way may be older than the change that the caller wants to see.
  // The flag remembers to fetch another one after it.
  shopIsBehind_ = !requestShop();
}

bool GResMgr::requestShop() {
  return requestAnew(GResGroupType::Table, "config/cfg_shop", GResType::Table, "config", "cfg_shop.json");
}

void GResMgr::onShopTable() {
  // The flag is taken before the callback runs, as that may call updateConfigShop() and set it
  // again. The callback itself stays set, so it runs once more when the second table is there.
  const bool isBehind = std::exchange(shopIsBehind_, false);
  call(shopCallback_);
  if (isBehind) requestShop();
}

// ---- Units

GResUnit* GResMgr::request(GResGroupType group, const std::string& name, GResType kind, const std::string& subdirectory,
                           const std::string& fileName) {
  GResUnit* unit = find(group, name);
  // A unit is asked for once. A failed one is returned as it is too, since askAgain() sees to it
  // at its own pace.
  if (unit->state != GResState::New) return unit;
  unit->initResource(kind, subdirectory, fileName);
  // initResource() may already have settled the state, and then there is nothing to ask for.
  if (unit->state == GResState::New) ask(*unit);
  return unit;
}

bool GResMgr::requestAnew(GResGroupType group, const std::string& name, GResType kind, const std::string& subdirectory,
                          const std::string& fileName) {
  GResUnit* unit = find(group, name);
  // Refused while a stage may be working on the unit: initResource() would change it under a
  // running thread. The caller learns from the false that an earlier request is still on its way.
  if (unit->state != GResState::New && !unit->isAtRest()) return false;
  unit->initResource(kind, subdirectory, fileName);
  unit->anew = true;
  ask(*unit);
  return true;
}

void GResMgr::ask(GResUnit& unit) {
  if (supplier) {
    // A supplier takes the place of the loaders, and what becomes of the unit's state is left to
    // it.
    supplier(unit);
  } else if (unit.isSound() && unit.checkFileExist()) {
    unit.state = GResState::Loaded;
  } else {
    // Set before the push, after which the unit may be in the hands of a download thread.
    unit.state = GResState::Files;
    files_.push(&unit);
  }
}

// The sheet lies in a folder of its own name: the role "hero" becomes png_hero, and its unit and
// its folder are both Role/png_hero.
GResUnit* GResMgr::getCommonResource(GResGroupType group, const std::string& word, const std::string& name) {
  return request(group, word + '/' + name, GResType::Image, word + '/' + name, name);
}

// Names in looks_ are used as listed there, and others get a prefix. initResourceMapping() must
// therefore run before loadDefaultRoleResource(), or nuoti_nan would be asked for as
// png_nuoti_nan.
std::string GResMgr::fileOfLook(const std::string& look) const {
  const auto known = looks_.find(look);
  return known == looks_.end() ? withPrefix(look) : known->second;
}

GResUnit* GResMgr::getRoleResource(const std::string& look) {
  return getCommonResource(GResGroupType::Role, "Role", fileOfLook(look));
}

GResUnit* GResMgr::getWeaponResource(const std::string& look) {
  return getCommonResource(GResGroupType::Weapon, "Weapon", fileOfLook(look));
}

GResUnit* GResMgr::getHairResource(const std::string& look) {
  const bool isPlain = look == "nan1" || look == "nv1" || look == "nv2";
  return getCommonResource(GResGroupType::Hair, "Hair", isPlain ? look : withPrefix(look));
}

GResUnit* GResMgr::getNPCResource(const std::string& name) {
  return getCommonResource(GResGroupType::Npc, "NPC", name);
}

GResUnit* GResMgr::getMonsterResource(const std::string& name) {
  return getCommonResource(GResGroupType::Monster, "Monster", name);
}

GResUnit* GResMgr::getSkillResource(const std::string& name) {
  return getCommonResource(GResGroupType::Skill, "Skill", name);
}

GResUnit* GResMgr::getCommonEffectResource(const std::string& name) {
  // These three names share one sheet and so give the same unit.
  const bool isBirth = name == "tx001" || name == "tx002" || name == "tx003";
  return getCommonResource(GResGroupType::Effect, "effect", isBirth ? "shenxiao1" : withPrefix(name));
}

GResUnit* GResMgr::getAnimationBigResource(const std::string& name) {
  return getCommonResource(GResGroupType::Effect, "ani_big", withPrefix(name));
}

GResUnit* GResMgr::getAnimationSmallResource(const std::string& name) {
  return getCommonResource(GResGroupType::Effect, "ani_small", withPrefix(name));
}

GResUnit* GResMgr::getAnimationShowResource(const std::string& name) {
  return getCommonResource(GResGroupType::Effect, "ani_show", withPrefix(name));
}

GResUnit* GResMgr::getMapResource(const std::string& map, int block) {
  const std::string number = digits(block, 3), name = map + '/' + number;
  return request(GResGroupType::Map, name, GResType::Image, "Map/" + name, number);
}

GResUnit* GResMgr::getFontsResource(const std::string& directory) {
  return request(GResGroupType::Patch, directory, GResType::FontsPatch, directory, "datas");
}

GResUnit* GResMgr::getUIResource(const std::string& directory) {
  return request(GResGroupType::Patch, directory, GResType::UiPatch, directory, "datas");
}

GResUnit* GResMgr::getMp3ResourceBkgnd(const std::string& file) {
  return request(GResGroupType::Sound, "Mp3/" + file, GResType::Music, "Mp3", file);
}

// The unit has the same name as it would have for music, so a file keeps the kind of its first
// request for as long as the unit exists.
GResUnit* GResMgr::getMp3ResourceEffect(const std::string& file) {
  return request(GResGroupType::Sound, "Mp3/" + file, GResType::Effect, "Mp3", file);
}

GResUnit* GResMgr::getMapResourceBytes(const std::string& mapName, bool loadNow) {
  GResUnit* unit = find(GResGroupType::MapData, mapName);
  // `loadNow` has no effect on a unit that is known already; loadMapNow() decodes that one.
  if (unit->state != GResState::New) return unit;
  unit->initResource(GResType::MapData, "Map/" + mapName, "map.bytes");
  if (unit->state != GResState::New) return unit;
  if (loadNow && unit->checkFileExist()) {
    // Set first, because loadMapNow() decodes only a unit that is loaded.
    unit->state = GResState::Loaded;
    loadMapNow(*unit);
  } else {
    ask(*unit);
  }
  return unit;
}

/// Decodes the local copy here and now. The data stay until the next update. Without a copy it is fetched again, and
/// the answer is false until it is there.
bool GResMgr::loadMapNow(GResUnit& unit) {
  if (unit.kind != GResType::MapData) return false;
  if (unit.state == GResState::Failed && unit.retry.isDue(Retry::whilePlayersWait)) ask(unit);
  if (unit.state != GResState::Loaded) return false;
  // Decoded since the last update already; going on would also list it twice in readMaps_.
  if (!unit.data.empty()) return true;
  // Loaded says only that there was a copy once. It may be gone by now, or differ from the
  // checksum in a newer index.
  if (!files_.readLocal(unit)) {
    ask(unit);
    return false;
  }
  // Runs in the calling thread, beside the decoding thread. For a map the decoder changes nothing
  // but the unit.
  images_.frame(unit);
  if (unit.error != GResError::None) {
    fail(unit, "----- imageLoader");
    return false;
  }
  unit.retry.succeed();
  // The next update() empties the data by this list. The state stays Loaded, so entering the map
  // again decodes the copy anew.
  readMaps_.push_back(&unit);
  return true;
}

// ---- Frames of the common atlases

engine::SpriteFrame* GResMgr::getAtlasFrame(const std::string& atlas, const std::string& frame) {
  return find(GResGroupType::Common, atlas)->getSprite(frame);
}

engine::SpriteFrame* GResMgr::getSprite(int group, const std::string& name) {
  // The name is that of the unit as well as of the frame. A missing unit is made but not asked
  // for, so there is a frame only when it was requested elsewhere.
  const GResUnit* unit = getResUnit(group, name);
  return unit ? unit->getSprite(name) : nullptr;
}

engine::SpriteFrame* GResMgr::getGoodsSprite(const std::string& look, const char* size) {
  if (look.empty()) return nullptr;
  const std::string name = withPrefix(look);
  // The prefix chooses the atlas: "sword" in size "big" is png_sword.png in png_icon_big, and
  // "bmp_sword" is looked up in bmp_icon_big. The sizes are those that loadBgResource() requests:
  // big, show and small.
  return getAtlasFrame(name.substr(0, 4) + "icon_" + size, name + ".png");
}

engine::SpriteFrame* GResMgr::getSkillNormalStaticFrame(int number) {
  return getAtlasFrame("MagIcon", "magicicon_" + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getSkillNormalStaticFrame2(int number) {
  return getAtlasFrame("MagIcon2", "magicicon_" + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getGoodsStaticFrame(int number) {
  // From 10000 on, the frames are in a second atlas and named by the bare number, without "item_".
  if (number >= 10000) return getAtlasFrame("Items2", std::to_string(number) + ".png");
  return getAtlasFrame("Items", "item_" + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getGoodsDropStaticFrame(int number) {
  return getAtlasFrame(number < 10000 ? "DnItems" : "DnItems2", "dnitem_" + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getGoodsWearStaticFrame(int number) {
  return getAtlasFrame("stateitem", "stateitem_" + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getSpriteFrameTile(int number) {
  // An atlas covers 10000 numbers: tile 25013 is in the one numbered 2, but its frame is named
  // after the whole number.
  return getAtlasFrame("MapTiles_" + digits(number / 10000, 2), "Tiles_" + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getSpriteFrameTileBt(int set, int number) {
  const std::string name = "Tiles" + std::to_string(set + 1);
  return getAtlasFrame("Map" + name, name + '_' + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getSpriteFrameSmTileBt(int set, int number) {
  const std::string part = "Tiles" + std::to_string(set + 1) + '_';
  // Here an atlas covers only 1000 numbers: in set 1, tile 3120 is looked up in the atlas of
  // Tiles2 that is numbered 3.
  return getAtlasFrame("MapSm" + part + digits(number / 1000, 2), "sm" + part + digits(number, 4) + ".png");
}

engine::SpriteFrame* GResMgr::getSpriteFrameBg(const std::string& name) {
  // "Tiles" has to be last, as it also matches the names that belong to the two before it.
  for (const std::string start : {"Tiles6", "Tiles2", "Tiles"}) {
    if (name.starts_with(start)) return getAtlasFrame("Map" + start, name);
  }
  return getAtlasFrame("MapCommon", name);
}

void GResMgr::getSpriteAnimate(int id, int variant, int start, std::function<void(engine::SpriteFrame*)> callback) {
  static constexpr struct {
    int id, count;
  } animations[] = {{5, 5},    {6, 6},   {20, 20}, {143, 16}, {147, 20},
                    {148, 20}, {134, 6}, {137, 9}, {138, 9},  {0, 5}};  // the last: all others
  // The entry with id 0 matches whatever is asked for, so the search can't run past the end: id 20
  // gives 20 frames, and an unlisted id such as 7 gives 5.
  const auto* found = std::ranges::find_if(animations, [id](auto& one) { return one.id == id || one.id == 0; });
  // Variants count from 0, and the first has no number: 0 gives "Objects_" and 1 gives
  // "Objects2_".
  const std::string name = "Objects" + (variant > 0 ? std::to_string(variant + 1) : "") + '_';
  for (int i = start; i < start + found->count; ++i) {
    engine::SpriteFrame* frame = getSpriteFrameAnimate(name + digits(i, 4) + ".png");
    // Ends at the first missing frame; the callback keeps those it got before, so it may see fewer
    // than the count.
    if (!frame) return;
    callback(frame);
  }
}

}  // namespace GRES
