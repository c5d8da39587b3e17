// The client's sounds: one music, effects by event, footsteps by floor.
#pragma once

#include <string>

namespace GCORE {
class GGoods;
}

namespace GRES {

class GTzFloorVoiceMgr {
 public:
  static GTzFloorVoiceMgr* getInstance();
  virtual ~GTzFloorVoiceMgr() = default;

  void playBackgroundVoice(const std::string& name);
  void playBackgroundStop();
  void update(float dt);
  void setVoicePlaying(bool on);

  int playEffectVoice(std::string& name, float volume);  // the id of the play, or -1
  void playEffectStop(std::string& name, int id);
  void onLeaveMap();

  void playEffectClickButtonSmall();
  void playEffectClickButtonSmallConstraint();  // also while sound is off
  void playEffectClickButtonBig();
  void playEffectClickButtonDialog();
  void playEffectOpenDoor();
  void playEffectActiveRole();
};

}  // namespace GRES
