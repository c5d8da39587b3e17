// What stands behind the small map.
#pragma once

#include "model/Notified.h"
#include "model/map/MapWalk.h"
#include "model/map/NearChart.h"
#include "model/map/WholeChart.h"
#include "model/team/TeamMember.h"

namespace GMODEL {

class MinimapNotify : public Notify {
 public:
  enum Mode { NoPicture = -1, Small = 0, Big = 1, Hidden = 2 };
  struct Style {
    float smallSide = 150, dotSize = 6;
    WholeChart::Fit bigFit = WholeChart::InProportion;
  };

  virtual Style chartStyle() const { return {}; }
  virtual void addMapSprite(engine::Sprite* holder, int z) = 0;
  virtual void changeMapMode(engine::Sprite* holder, Mode mode) = 0;  // the one that is in front now
  virtual void updateLocationTips(const std::string& /*text*/, engine::Vec2 /*point*/) {}
};

class MinimapModel final : public MapWalk {
 public:
  Notified<MinimapNotify> notify;

  // What the world tells
  void onEnterMap(GCORE::GMap* map);
  void onLeaveMap();
  void updateDisplay();  // of the full map too, as all about the team
  void addRole(GCORE::GRole* role);
  void deleteRole(GCORE::GRole* role);
  void onRoleMoved(GCORE::GRole* role);
  void onTrackStep(const GCORE::Path& remaining) override;
  void onTrackEnd() override { onTrackStep({}); }

  // The team
  void onTeamNotifySmall(const std::vector<GGAME::TeamMember>& members);
  void onTeamNotifyBig(unsigned short roleId, const std::string& name, const GCORE::GCell& cell);
  void onTeamMatesLeave(unsigned short roleId, const std::string& name);
  void onTeamMatesLeave(const std::vector<GGAME::TeamMember>& members);
  void onLeaveTeam();

  // What the player does; points are those of the view
  void switchMap();    // small or big
  void changeState();  // small, big, hidden
  void switchOpacity();
  void showLocation(engine::Vec2 point);
  void startTrace(engine::Vec2 point);

  bool hasMiniMap() const { return near_.isShown(); }

 private:
  using Mode = MinimapNotify::Mode;

  void setMode(Mode mode);
  void setOpacity(uint8_t opacity);
  GCORE::GCell cellAt(engine::Vec2 point) const;

  NearChart near_;
  WholeChart whole_{{210, 210}, WholeChart::InProportion};
  Mode mode_ = Mode::Small;
};

}  // namespace GMODEL
