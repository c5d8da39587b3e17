// Every resource that comes packed: asked for here, loaded by threads, handed on within the frame's time.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/gfx/spriteframe.h"
#include "res/GResUnit.h"

namespace GCORE {
class GMapBlock;
}

namespace GRES {

class GResGroup;

enum class GResGroupType : int {
  Common,  // atlases of icons and of what the program itself shows; never recycled
  Map,
  Role,
  Monster,
  Npc,
  Skill,
  Weapon,
  Hair,
  Unused,
  Effect,
  Sound,
  Table,
  Patch,
  MapData,
  Start,  // the route list and the index
  Count
};

class GResMgr {
 public:
  static GResMgr* getInstance();  // made, with its threads, on first use
  virtual ~GResMgr();

  void update(float dt);  // each frame
  GResGroup* getResGroup(int type);
  GResUnit* getResUnit(int type, const std::string& name);
  int getProgress(int& downloadDone, int& downloadTotal, int& decodeDone, int& decodeTotal);

  // The start, in this order
  void initResourceMapping();
  void loadServerResource(std::function<void()> callback);
  void loadIndexResource(std::function<void(bool ok, bool flag)> callback);
  void loadDefaultRoleResource();
  void loadBgResource();
  void updateConfigShop(std::function<void()> callback);
  bool getIndexPassed();
  bool getResBgReady();

  // Units. The first call for a name requests its file; draw something else until the unit is loaded.
  GResUnit* getCommonResource(int group, const std::string& word, const std::string& name);
  GResUnit* getRoleResource(const std::string& look);
  GResUnit* getWeaponResource(const std::string& look);
  GResUnit* getHairResource(const std::string& look);
  GResUnit* getNPCResource(const std::string& name);
  GResUnit* getMonsterResource(const std::string& name);
  GResUnit* getSkillResource(const std::string& name);
  GResUnit* getCommonEffectResource(const std::string& name);
  GResUnit* getAnimationBigResource(const std::string& name);
  GResUnit* getAnimationSmallResource(const std::string& name);
  GResUnit* getAnimationShowResource(const std::string& name);
  GResUnit* getMapResource(GCORE::GMapBlock* block);
  GResUnit* getFontsResource(const std::string& directory);
  GResUnit* getUIResource(const std::string& directory);
  GResUnit* getMp3ResourceBkgnd(const std::string& file);
  GResUnit* getMp3ResourceEffect(const std::string& file);
  GResUnit* getMapResourceBytes(const std::string& mapName, bool loadNow);

  // Frames of the common atlases; null while an atlas isn't loaded
  engine::SpriteFrame* getSprite(int group, const std::string& name);
  engine::SpriteFrame* getGoodsSpriteBig(const std::string& look);
  engine::SpriteFrame* getGoodsSpriteSmall(const std::string& look);
  engine::SpriteFrame* getGoodsSpriteShow(const std::string& look);
  engine::SpriteFrame* getSkillNormalStaticFrame(int number);
  engine::SpriteFrame* getSkillPressedStaticFrame(int number);
  engine::SpriteFrame* getSkillNormalStaticFrame2(int number);
  engine::SpriteFrame* getSkillPressedStaticFrame2(int number);
  engine::SpriteFrame* getSpriteFrameEditor(const std::string& name);
  engine::SpriteFrame* getGoodsStaticFrame(int number);
  engine::SpriteFrame* getGoodsDropStaticFrame(int number);
  engine::SpriteFrame* getGoodsWearStaticFrame(int number);
  engine::SpriteFrame* getSpriteFrameTile(int number);
  engine::SpriteFrame* getSpriteFrameTileBt(int set, int number);
  engine::SpriteFrame* getSpriteFrameSmTileBt(int set, int number);
  engine::SpriteFrame* getSpriteFrameBg(const std::string& name);
  engine::SpriteFrame* getSpriteFrameAnimate(const std::string& name);
  engine::SpriteFrame* getTXFrame(const std::string& name);
  void getSpriteAnimate(int id, int variant, int start, std::function<void(engine::SpriteFrame*)> callback);

 private:
  GResMgr();
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace GRES
