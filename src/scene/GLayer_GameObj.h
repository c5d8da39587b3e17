// The upper layer of the map: its objects, everybody who stands among them, and the effects that play there.
#pragma once

#include <memory>
#include <string>

#include "base/MapObjType.h"
#include "res/HeldUnit.h"
#include "scene/MapLayer.h"

namespace CE {
class GSkillAnimation;
}

namespace GGAME {

class MapEffects;

// GSceneGame drives this layer: onEnterMap on arrival, update once a frame, updateMove while the
// player walks and updateMoveEnd when it reaches a cell.
class GLayer_GameObj : public MapLayer {
 public:
  GLayer_GameObj();
  // Constructor and destructor are defined out of line: MapEffects is only declared here, and
  // unique_ptr needs the whole type to delete it.
  ~GLayer_GameObj() override;

  void update(float dt) override;
  // GSceneGame keeps its cover up until this and the ground's isDrawn are both true, or until its
  // time limit is reached.
  bool isDrawn() const override { return MapLayer::isDrawn(pending_); }
  void updateHostPlayer(float dt);  // plays the effects
  void updateMoveEnd(GCORE::GCell centre) override;
  // Called first when a map is emptied, before the managers of monsters, goods and players are
  // told to leave.
  void removeAllAnimations();

  void onSkillShellBroadcast(unsigned short skill, unsigned short x, unsigned short y, unsigned short level);
  void onSkillShellDirectionBroadcast(unsigned short skill, unsigned short x, unsigned short y, GCORE::GDirection dir);
  void onSkillCastBroadcast(unsigned short skill, unsigned short x, unsigned short y);
  void onSkillMissileBroadcast(unsigned short skill, MapObjType sourceType, unsigned short sourceId,
                               MapObjType targetType, unsigned short targetId, unsigned short flightTime);
  // Aimed at a cell instead of an object, and without a flight time.
  void onSkillMissileBroadcast(unsigned short skill, MapObjType sourceType, unsigned short sourceId,
                               GCORE::GCell target);
  void onMapTouch(GCORE::GCell cell);
  void recvSkillHurt(unsigned short skill, unsigned damage, GCORE::GCell cell, bool critical, bool flag,
                     unsigned short kind, bool mirrored);

  void setDoorState(int x, int y, bool open);
  void setDoorAroundState(int x, int y, bool open);  // of the other cells of the same door

 private:
  void clear() override;
  void enterCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  void leaveCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  void holdCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  Pictures picturesOf(GCORE::GCell cell) const override;

  void loadCell(GCORE::GCell cell);
  void loadNode(GCORE::GCell cell, const GCORE::SMapNode& node, engine::Sprite& sprite);
  void loadGZ(GCORE::GCell cell, engine::Sprite& sprite);  // the glow around a safe area

  std::unique_ptr<CE::GSkillAnimation> makeEffect(const std::string& name, const char* prefix, int framesPerSecond,
                                                  GCORE::GCell cell);
  void queueMeteors();

  PendingCells pending_;
  GRES::HeldUnit edgeEffect_;
  // The pointer is const, so one MapEffects serves the layer for its whole life. A change of map
  // has to empty it, not replace it.
  const std::unique_ptr<MapEffects> effects_;
};

}  // namespace GGAME
