// The part of a map that lies around the player, with a dot for everybody there.
#pragma once

#include <map>

#include "base/MapObjType.h"
#include "model/map/Chart.h"
#include "world/actors/hero/TrackCallback.h"

namespace GCORE {
class GRole;
}

namespace GMODEL {

class NearChart {
 public:
  NearChart();

  engine::Sprite* holder() const { return holder_; }                   // of all that is drawn
  void setSide(float side) { holder_->setContentSize({side, side}); }  // before a chart is shown
  void show(const Chart& chart);
  void clear();
  bool isShown() const { return picture_; }
  void centreOn(GCORE::GCell cell);  // and brings all dots up to date

  engine::Vec2 pointOf(GCORE::GCell cell) const;
  GCORE::GCell cellAt(engine::Vec2 point) const;

  void add(const GCORE::GRole& role);
  void update(const GCORE::GRole& role);
  void remove(const GCORE::GRole& role);
  void markAsMate(const std::string& name);  // before the team knows of it
  void showPath(const GCORE::Path& path);

 private:
  using RoleKey = std::pair<MapObjType, unsigned short>;

  float side() const { return holder_->getContentSize().width; }
  engine::Vec2 middle() const { return {side() / 2, side() / 2}; }
  void cutPicture();
  void mark(const GCORE::GRole& role, engine::Sprite* dot) const;
  void drawPath();

  const engine::RefPtr<engine::Sprite> holder_ = engine::Sprite::create();
  Chart chart_;
  GCORE::GCell centre_;
  engine::Sprite *picture_ = nullptr, *host_ = nullptr;
  std::map<RoleKey, engine::Sprite*> dots_;
  std::vector<GCORE::GCell> way_;
  PathDots path_;
};

}  // namespace GMODEL
