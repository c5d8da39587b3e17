/*
 * Plays one background music and one effect at a time, and works out which sound a footstep has.
 * music_ and effect_ each hold a counted reference to their resource, so whatever replaces or
 * clears them goes through drop() first. Sounds named by events, skills and goods end in
 * playAnyway(), with the check of on_ before it except for the one click that must always be
 * heard. The footstep tables are filled once in the constructor and later only looked up.
 */
#include "res/GTzFloorVoiceMgr.h"

#include <algorithm>
#include <utility>

#include "data/GSkillConfigMgr.h"
#include "engine/io/audio.h"
#include "res/GResMgr.h"

namespace GRES {

namespace {

/// Each kind of floor has four sounds, whose numbers begin with its own.
struct Floor {
  // Both ends belong to the range.
  int from, to;
  // The first of the four numbers: 13 stands for 13 to 16.
  uint8_t kind;
};

constexpr uint8_t commonFloor = 1;

constexpr Floor tiles[] = {
    {250, 254, 13},   {330, 349, 9},    {450, 454, 9},    {550, 554, 9},    {605, 609, 5},    {650, 654, 5},
    {660, 664, 5},    {750, 754, 9},    {825, 849, 5},    {875, 899, 5},    {925, 949, 5},    {950, 954, 9},
    {975, 999, 5},    {1005, 1009, 13}, {1025, 1049, 5},  {1050, 1054, 13}, {1060, 1064, 13}, {1075, 1099, 5},
    {1125, 1149, 5},  {1175, 1199, 5},  {1225, 1249, 5},  {1250, 1254, 9},  {1275, 1299, 5},  {1325, 1349, 5},
    {1375, 1384, 21}, {1385, 1386, 17}, {1387, 1390, 21}, {1391, 1392, 17}, {1393, 1399, 21}, {1400, 1424, 9},
    {1425, 1449, 21}, {1450, 1454, 13}, {1455, 1474, 9},  {1475, 1499, 21}, {1500, 1524, 9},  {1525, 1549, 21},
    {1550, 1574, 9},  {1575, 1599, 21}, {1625, 1649, 21}, {1650, 1654, 13}, {1675, 1699, 21}, {1725, 1749, 21},
    {1775, 1799, 21}, {1800, 1824, 29}, {1825, 1924, 21}, {2000, 2049, 5},  {2075, 2099, 25}, {2125, 2149, 25},
    {2150, 2174, 21}, {2400, 2424, 5},  {3025, 3049, 5},  {3075, 3099, 21}, {3230, 3231, 17}, {3246, 3246, 17},
    {3277, 3277, 17}, {3325, 3349, 21}, {3375, 3399, 21}, {3780, 3799, 17}, {4625, 4649, 5},  {4675, 4678, 5},
};
// Tiles 3825, 3850 and so on up to 4425; the numbers between them keep the common kind.
constexpr Floor brokenTiles{3825, 4425, 17};  // only every 25th

constexpr Floor images[] = {
    {221, 289, 5},    {583, 658, 5},    {1183, 1206, 5}, {3125, 3267, 17}, {3316, 3589, 25},
    {3757, 3948, 17}, {6030, 6999, 17}, {7163, 7295, 5}, {7404, 7414, 5},
};

// The pointer is null before the reference is given back, so a member never points to a unit that
// may be gone. Null is fine, and so is a second call.
void drop(GResUnit*& held) {
  if (held) std::exchange(held, nullptr)->deleteRef();
}

// An unknown skill gives an empty configuration instead of null, so callers can read its sounds
// unchecked. It is static because a reference to it is returned.
const GSET::GSkillConfig& skillOf(unsigned short number) {
  static const GSET::GSkillConfig none;
  const auto* skill = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(number);
  return skill ? *skill : none;
}

}  // namespace

GTzFloorVoiceMgr::GTzFloorVoiceMgr() {
  // Must come before the definitions, which overwrite parts of it. Images need no such step, as
  // they start at 0.
  tileKinds_.fill(commonFloor);
  for (const Floor& floor : tiles) defineVoice(floor.kind, floor.from, floor.to);
  for (int tile = brokenTiles.from; tile <= brokenTiles.to; tile += 25) defineVoice(brokenTiles.kind, tile);
  for (const Floor& floor : images) defineVoiceImage(floor.kind, floor.from, floor.to);
}

// ---- Music

void GTzFloorVoiceMgr::playBackgroundVoice(const std::string& name) {
  drop(music_);
  // Kept even when sound is off and nothing is played.
  musicName_ = name;
  if (!on_ || name.empty()) return;
  music_ = GResMgr::getInstance()->getMp3ResourceBkgnd(name);
  music_->addRef();
}

void GTzFloorVoiceMgr::playBackgroundStop() {
  drop(music_);
  musicName_.clear();
}

void GTzFloorVoiceMgr::update(float /*dt*/) {
  if (music_) music_->checkMp3Bkgnd(true);
}

// ---- Effects

int GTzFloorVoiceMgr::playEffectVoice(const std::string& name, float volume) {
  // While sound is off this returns before drop(), so the last effect stays held.
  return on_ ? playAnyway(name, volume) : -1;
}

int GTzFloorVoiceMgr::playAnyway(const std::string& name, float volume) {
  drop(effect_);
  if (name.empty()) return -1;
  effect_ = GResMgr::getInstance()->getMp3ResourceEffect(name);
  return effect_->addRefWithVolume(volume);
}

void GTzFloorVoiceMgr::playEffectStop(const std::string& name, int id) {
  // Looked up by name, since effect_ may hold a later sound by now.
  GResMgr::getInstance()->getMp3ResourceEffect(name)->playStopEffect(id);
}

// Gives up both resources but keeps musicName_, unlike playBackgroundStop().
void GTzFloorVoiceMgr::onLeaveMap() {
  drop(music_);
  drop(effect_);
}

void GTzFloorVoiceMgr::playEffectClickButtonSmallConstraint() { playAnyway("103.mp3", 1); }

void GTzFloorVoiceMgr::playEffectCastSkill(unsigned short skill, unsigned short sex) {
  play(sex == 2 ? skillOf(skill).castVoice2 : skillOf(skill).castVoice1);
}

void GTzFloorVoiceMgr::playEffectSkillFlying(unsigned short skill) { play(skillOf(skill).flyVoice); }
void GTzFloorVoiceMgr::playEffectSkillHit(unsigned short skill) { play(skillOf(skill).HitVoice); }

// ---- Footsteps

void GTzFloorVoiceMgr::define(Kinds& kinds, uint8_t kind, int from, int to) {
  // Clamped to the table: a range from -5 to 12000 fills 0 to 9999.
  for (int i = std::max(from, 0); i <= std::min(to, static_cast<int>(pictures) - 1); ++i) kinds[size_t(i)] = kind;
}

void GTzFloorVoiceMgr::defineVoice(uint8_t kind, int from, int to) { define(tileKinds_, kind, from, to); }
void GTzFloorVoiceMgr::defineVoiceImage(uint8_t kind, int from, int to) { define(imageKinds_, kind, from, to); }

int GTzFloorVoiceMgr::getFloorVoiceId(int image, int tile, bool step, bool running) const {
  const auto isKnown = [](int number) { return number >= 0 && number < static_cast<int>(pictures); };
  int kind = isKnown(image) ? imageKinds_[size_t(image)] : 0;
  // Kind 0 means the image has no sound of its own, so the tile decides, and a tile outside the
  // table counts as common floor.
  if (kind == 0) kind = isKnown(tile) ? tileKinds_[size_t(tile)] : commonFloor;
  // Tile 330 has kind 9: walking gives 9 or 10 by the step, running 11 or 12.
  return static_cast<uint8_t>(kind + step + 2 * running);
}

}  // namespace GRES
