// Somebody who stands on the map to be talked to.
#pragma once

#include "engine/scene/label.h"
#include "res/HeldUnit.h"
#include "world/actors/fixed/FixedActor.h"

namespace GCORE {

// Combines a sprite sheet driven by the role's states with still pictures or a label that float
// above it. Its name, look and click text are fixed at construction; the sprites and the sheet are
// set up when it enters a map.
class GMapNPC : public FixedActor {
 public:
  GMapNPC(unsigned short id, const std::string& name, const std::string& look, const std::string& clickText);

  MapObjType getObjType() const override { return MAP_OBJ_NPC; }
  std::string getName() const override { return name_; }
  // An empty name matches nobody, not even an NPC that has no name.
  bool isSameName(const std::string& name) const { return !name.empty() && name == name_; }
  const std::string& getClickText() const { return clickText_; }  // for the scripts
  void performClick();

  void onEnterMap(GMap* map) override;
  void onLeaveMap() override;
  void update(float dt) override;
  void updateHostMove() override;
  void setHighlight(bool on) override;

  GRES::GResUnit* getResColthes() const override { return sheet_.get(); }
  void updateSpriteFrame_Body(engine::SpriteFrame* frame) override;
  // Closes the circle: the end of the show leads back to idling and to a new countdown.
  void updateShowEnd() override { goIdle(); }

  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchMoved(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;

 private:
  void createRoleSprite();
  void loadPictures();
  void goIdle();
  void updateTitle(float dt);
  bool isUnder(engine::Touch* touch) const;

  const std::string name_, look_, clickText_;
  GRES::HeldUnit sheet_;
  // Zero or less means that no show is due.
  float showCountdown_ = 0;  // seconds until it stirs

  engine::RefPtr<engine::Sprite> body_, title_, middle_;
  engine::RefPtr<engine::Label> label_;                           // where there is no title picture
  // Holds at least one entry once a title has been loaded, because updateTitle divides by its
  // size.
  std::vector<engine::RefPtr<engine::SpriteFrame>> titleFrames_;  // the first may be null
  size_t titleFrame_ = 0;
  float titleTimer_ = 0;
};

}  // namespace GCORE
