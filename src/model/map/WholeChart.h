// All of a map at one glance, with the player, the team and the way that is being walked.
#pragma once

#include <map>

#include "model/map/Chart.h"
#include "world/actors/hero/TrackCallback.h"

namespace GMODEL {

class WholeChart {
 public:
  enum Fit { Stretched, InProportion };  // in proportion, it takes only what it needs of the area

  WholeChart(engine::Size area, Fit fit);

  engine::Sprite* holder() const { return holder_; }  // of all that is drawn
  void setFit(Fit fit) { fit_ = fit; }                // before a chart is shown
  void show(const Chart& chart);
  void clear();
  bool isShown() const { return picture_; }

  engine::Vec2 pointOf(GCORE::GCell cell) const;
  GCORE::GCell cellAt(engine::Vec2 point) const;  // CellNull beside the picture

  void placeHost(GCORE::GCell cell);
  void placeMate(const std::string& name, GCORE::GCell cell);
  void removeMate(const std::string& name);
  void removeMates();
  void showPath(const GCORE::Path& path);

 private:
  const engine::RefPtr<engine::Sprite> holder_ = engine::Sprite::create();
  const engine::Size area_;
  Fit fit_;
  engine::Sprite *picture_ = nullptr, *host_ = nullptr;
  engine::Vec2 cellSize_;
  float dotSize_ = 0, pathDotSize_ = 1;
  std::map<std::string, engine::Sprite*> mates_;
  PathDots path_;
};

}  // namespace GMODEL
