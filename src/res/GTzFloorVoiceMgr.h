// The client's sounds: one music, effects by event, footsteps by floor.
#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "base/Singleton.h"

namespace GCORE {
class GGoods;
}

namespace GRES {

class GResUnit;

/// Plays files of the folder "Mp3". One that isn't there yet is fetched: music then begins, an effect is skipped.
class GTzFloorVoiceMgr : public Singleton<GTzFloorVoiceMgr> {
 public:
  GTzFloorVoiceMgr();
  virtual ~GTzFloorVoiceMgr() = default;

  void playBackgroundVoice(const std::string& name);  // in place of the music so far; remembered while sound is off
  void playBackgroundStop();
  void update(float dt);
  void setVoicePlaying(bool on);  // and tells the player
  bool isVoicePlaying() const { return on_; }

  int playEffectVoice(const std::string& name, float volume);  // the id of the play, or -1
  void playEffectStop(const std::string& name, int id);
  void onLeaveMap();

  // The floors' kinds, by the numbers of the pictures that show them
  void defineVoice(uint8_t kind, int index) { defineVoice(kind, index, index); }
  void defineVoice(uint8_t kind, int from, int to);  // the last one too, as below
  void defineVoiceImage(uint8_t kind, int index) { defineVoiceImage(kind, index, index); }
  void defineVoiceImage(uint8_t kind, int from, int to);
  /// The number of the file that a footstep sounds like. What stands or lies on the floor counts before the tile.
  int getFloorVoiceId(int image, int tile, bool step, bool running) const;

  // Clicks
  void playEffectClickButtonSmall() { play("103.mp3"); }
  void playEffectClickButtonSmallConstraint();  // also while sound is off
  void playEffectClickButtonBig() { play("104.mp3"); }
  void playEffectClickButtonDialog() { play("105.mp3"); }

  // Events
  void playEffectOpenDoor() { play("100.mp3"); }
  void playEffectActiveRole() { play("101.mp3"); }
  void playEffectRoleLevelUp() { play("powerup.mp3"); }
  void playEffectRoleHurt(bool male) { play(male ? "138.mp3" : "139.mp3"); }
  void playEffectRoleDie(bool male) { play(male ? "144.mp3" : "145.mp3"); }
  void playEffectGold() { play("106.mp3"); }
  void playEffectOpenTreasure() { play("Openbox.mp3"); }
  void playEffectTreasureRandom() { play("Flashbox.mp3"); }
  void playEffectMining(bool flag) { play(flag ? "91.mp3" : "92.mp3"); }

  // Skills by their numbers
  void playEffectCastSkill(unsigned short skill, unsigned short sex);  // 2: female
  void playEffectSkillFlying(unsigned short skill);
  void playEffectSkillHit(unsigned short skill);

  // Sounds that tables name
  void playEffectRoleAttack(const std::string& name) { play(name); }
  void playEffectMonster(const std::string& name) { play(name); }
  void playEffectGood(const std::string& name) { play(name); }
  void playEffectSkill(const std::string& name) { play(name); }

  // Goods, also by their place in a container of the player
  void playEffectUseGoods(const GCORE::GGoods* goods);
  void playEffectPickGoods(const GCORE::GGoods* goods);
  void playEffectPutGoods(const GCORE::GGoods* goods);
  void playEffectGoodsDefault(const GCORE::GGoods* goods);
  void playEffectUseGoods(int container, int index);
  void playEffectPickGoods(int container, int index);
  void playEffectPutGoods(int container, int index);
  void playEffectGoodsDefault(int container, int index);  // also of the other one's side of a trade

 private:
  static constexpr size_t pictures = 10'000;
  using Kinds = std::array<uint8_t, pictures>;
  static void define(Kinds& kinds, uint8_t kind, int from, int to);

  void play(const std::string& name) { playEffectVoice(name, 1); }
  int playAnyway(const std::string& name, float volume);

  Kinds tileKinds_, imageKinds_{};  // of images 0: none
  bool on_ = true;
  std::string musicName_;
  GResUnit* music_ = nullptr;  // both hold a reference
  GResUnit* effect_ = nullptr;
};

}  // namespace GRES
