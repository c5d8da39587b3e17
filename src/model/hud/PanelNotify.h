// What the panel model tells the HUD.
#pragma once

#include <string>

#include "engine/base/types.h"
#include "model/Notified.h"

namespace GCORE {
class GGoods;
}

namespace GMODEL {

class PanelNotify : public Notify {
 public:
  // The player's state
  virtual void setHP(int value, int max, const std::string& text) = 0;
  virtual void setMP(int value, int max, const std::string& text) = 0;
  virtual void setLevel(const std::string& level, const std::string& withSuffix) = 0;
  virtual void setExp(unsigned value, unsigned max, const std::string& text) = 0;
  virtual void setWeight(int /*value*/, int /*max*/, const std::string& /*text*/) {}
  virtual void setAtkMode(const std::string& name) = 0;
  virtual void setLocation(const std::string& map, const std::string& cell) = 0;
  virtual void updateTopTips(const std::string& attributes) = 0;
  virtual void updatePetPickState() {}
  virtual void onAutoFightChanged(bool /*on*/) {}
  virtual void onTeamModeChanged(bool /*open*/) {}
  virtual void notifyGuildFling(bool on) = 0;
  virtual void notifyTime(int /*hour*/, const std::string& /*clock*/) {}
  virtual void changeSound() {}
  virtual void openSound(bool /*on*/) {}

  // The belt
  virtual void onGoodsChanged(int cell, GCORE::GGoods* goods) = 0;
  virtual void onGoodsDeleted(int cell) = 0;
  virtual void notifyGoodsVisible(int cell, bool visible) = 0;

  // The line that the player types
  virtual void privateChat(const std::string& beginning) = 0;
  virtual void getInputText(std::string& out) = 0;

  // Passing lines; a kind is 1 for red and 2 for light green
  virtual void addTopLeftTips(int kind, const std::string& text) = 0;
  virtual void addLeftTips(int kind, const std::string& text) = 0;
  virtual void addRightTips(int kind, const std::string& text) = 0;
  virtual engine::Node* getPanelCall() = 0;  // where the server's calls are shown

  // Countdowns
  virtual void updateRebornTips(bool shown, const std::string& text, engine::Color4B color) = 0;
  virtual void updateFBTimeTips(bool shown, const std::string& text, engine::Color4B color) = 0;
  virtual void updateReborn(bool available, int seconds) = 0;
  virtual void updateShut(bool available, int seconds) = 0;
  virtual void updateBao(bool shown, const std::string& text) = 0;

  // The target; without a name there is none
  virtual void updateTarget(const std::string& /*name*/, int /*hp*/, int /*max*/) {}
  virtual void updateAscription(const std::string& /*text*/) {}

 protected:
  ~PanelNotify() = default;
};

}  // namespace GMODEL
