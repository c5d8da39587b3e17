// What stands behind the window of the whole map.
#pragma once

#include "model/Notified.h"
#include "model/map/MapWalk.h"
#include "model/map/WholeChart.h"

namespace CE {
class GLableOutline;
}

namespace GMODEL {

class EnterMapNotify : public Notify {
 public:
  virtual void addMapSprite(engine::Sprite* holder) = 0;
  virtual void setMapVisible(bool visible) = 0;
};

class EnterMapModel final : public MapWalk {
 public:
  static constexpr engine::Size area{600, 400};

  Notified<EnterMapNotify> notify;
  WholeChart chart{area, WholeChart::Stretched};  // MinimapModel keeps its dots

  void onEnterMap(GCORE::GMap* map);
  void onLeaveMap();
  void show();

  void showLocation(engine::Vec2 point);  // chooses the cell there
  void startTrack();                      // to the chosen one
  using MapWalk::walkTo;                  // for a view that shows the choice itself
  void onTrackStep(const GCORE::Path& remaining) override;
  void onTrackEnd() override;

 private:
  void showLabel(GCORE::GCell cell, engine::Vec2 topLeft);
  void hideLabel();

  CE::GLableOutline* label_ = nullptr;
  GCORE::GCell chosen_ = GCORE::GCell::CellNull;
};

}  // namespace GMODEL
