// What the models of the own character and of another's tell their windows.
#pragma once

#include <string>
#include <vector>

#include "model/character/BodyViews.h"

namespace GCORE {
// Names are enough here, as the interfaces only pass pointers.
class GGoods;
class GSkillBase;
}  // namespace GCORE

namespace GMODEL {

// Told of one position at a time; viewOf decides which registered view hears of it.
class WornNotify : public ChooseNotify {
 public:
  virtual void onGoodsChanged(int position, GCORE::GGoods* goods) = 0;
  virtual void deleteGoods(int position) = 0;
  virtual void notifyGoodsVisible(int position, bool visible) = 0;

 protected:
  // Protected, so code that holds only this interface can't delete the view.
  ~WornNotify() = default;
};
using ZodiacNotify = WornNotify;
using StarNotify = WornNotify;

// The main view: besides its positions it receives everything that has no position.
class PropertyNotify : public WornNotify {
 public:
  using Lines = std::vector<std::string>;

  virtual void updateAttrBasic(const Lines& lines) = 0;
  virtual void updateAttrSpecial(const Lines& lines) = 0;
  // Both lists have the same length, and equal indexes belong together.
  virtual void updateState(const Lines& labels, const Lines& values) = 0;
  // Must be above zero, since the page count is divided by it.
  virtual int pageOfSkill() = 0;  // how many skills a page shows
  // Holds the skills of one page only; the text reads like "2/3".
  virtual void updateSkill(const std::vector<GCORE::GSkillBase*>& skills, const std::string& pageText) = 0;
  virtual void onFashionChanged(bool on) = 0;
  virtual void showAllGoods() = 0;
  virtual void setRoleName(const std::string& name) = 0;
  // Empty when the player has no guild.
  virtual void setGuildInfo(const std::string& text) = 0;
  // This and the next have empty bodies, so a view without a figure to redraw may leave them out.
  virtual void onHairChanged(int /*hair*/) {}
  virtual void notifyFashionNudeDisplay(bool /*nude*/) {}

 protected:
  ~PropertyNotify() = default;
};

class RemoteWornNotify : public ChooseNotify {
 public:
  virtual void onGoodsAdd(int position, GCORE::GGoods* goods) = 0;
  // The goods still exist during this call and are destroyed afterwards.
  virtual void onGoodsDelete(int position) = 0;
  virtual void closeRemote() = 0;

 protected:
  ~RemoteWornNotify() = default;
};
using ZodiacRemoteNotify = RemoteWornNotify;
using StarRemoteNotify = RemoteWornNotify;

class RemotePropertyNotify : public RemoteWornNotify {
 public:
  virtual void updateRemoteInfo(const std::string& name, const std::string& guildInfo, bool hasZodiac, bool hasStar,
                                int sex) = 0;

 protected:
  ~RemotePropertyNotify() = default;
};

}  // namespace GMODEL
