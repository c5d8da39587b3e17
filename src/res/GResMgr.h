// Every resource that comes packed: asked for here, loaded by threads, handed on within the frame's time.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>

#include "res/GFileLoader.h"
#include "res/GImageLoader.h"
#include "res/GResGroup.h"
#include "res/GTextureLoader.h"

namespace GRES {

class GResMgr {
 public:
  static GResMgr* getInstance();  // made, with its threads, on first use; they end with the program
  virtual ~GResMgr() = default;

  void update(float dt);                                    // each frame
  GResGroup* getResGroup(int type);                         // null for an unknown type, as the next
  GResUnit* getResUnit(int type, const std::string& name);  // made when missing
  /// How many units are on their way, and how far they are.
  int getProgress(int& downloadDone, int& downloadTotal, int& decodeDone, int& decodeTotal);

  // The start, in this order
  void initResourceMapping();
  void loadServerResource(std::function<void()> callback);
  void loadIndexResource(std::function<void(bool ok, bool flag)> callback);
  void loadDefaultRoleResource();
  void loadBgResource();
  bool getIndexPassed();
  bool getResBgReady();
  /// Is the server list, the index or a table still to come? A table that the server calls missing is not.
  bool isStartPending() const;
  bool isStartOverdue() const;  // and an attempt to get it has failed

  /// Calls back once the shop table was read anew, or no server has one: the old one holds then. One that is already on
  /// its way is followed by another.
  void updateConfigShop(std::function<void()> callback);

  // Units. The first call for a name requests its file; draw something else until the unit is loaded.
  GResUnit* getCommonResource(GResGroupType group, const std::string& word, const std::string& name);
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
  GResUnit* getMapResource(const std::string& map, int block);
  GResUnit* getFontsResource(const std::string& directory);
  GResUnit* getUIResource(const std::string& directory);
  GResUnit* getMp3ResourceBkgnd(const std::string& file);
  GResUnit* getMp3ResourceEffect(const std::string& file);
  GResUnit* getMapResourceBytes(const std::string& mapName, bool loadNow);

  // Frames of the common atlases; null while an atlas isn't loaded
  engine::SpriteFrame* getSprite(int group, const std::string& name);
  engine::SpriteFrame* getGoodsSpriteBig(const std::string& look) { return getGoodsSprite(look, "big"); }
  engine::SpriteFrame* getGoodsSpriteSmall(const std::string& look) { return getGoodsSprite(look, "small"); }
  engine::SpriteFrame* getGoodsSpriteShow(const std::string& look) { return getGoodsSprite(look, "show"); }
  engine::SpriteFrame* getSkillNormalStaticFrame(int number);
  engine::SpriteFrame* getSkillPressedStaticFrame(int number) { return getSkillNormalStaticFrame(number + 1); }
  engine::SpriteFrame* getSkillNormalStaticFrame2(int number);
  engine::SpriteFrame* getSkillPressedStaticFrame2(int number) { return getSkillNormalStaticFrame2(number + 1); }
  engine::SpriteFrame* getSpriteFrameEditor(const std::string& name) { return getAtlasFrame("editor", name); }
  engine::SpriteFrame* getGoodsStaticFrame(int number);
  engine::SpriteFrame* getGoodsDropStaticFrame(int number);
  engine::SpriteFrame* getGoodsWearStaticFrame(int number);
  engine::SpriteFrame* getSpriteFrameTile(int number);
  engine::SpriteFrame* getSpriteFrameTileBt(int set, int number);
  engine::SpriteFrame* getSpriteFrameSmTileBt(int set, int number);
  engine::SpriteFrame* getSpriteFrameBg(const std::string& name);
  engine::SpriteFrame* getSpriteFrameAnimate(const std::string& name) { return getAtlasFrame("MapAnimate", name); }
  engine::SpriteFrame* getTXFrame(const std::string& name) { return getAtlasFrame("tx", name); }
  void getSpriteAnimate(int id, int variant, int start, std::function<void(engine::SpriteFrame*)> callback);

  /// Where set, it is handed each unit that is asked for, and no file is read or fetched: a world made in memory.
  std::function<void(GResUnit&)> supplier;

 private:
  friend class GResUnit;
  GResMgr();

  // The steps of an update. They answer false when the time of the step is used up.
  bool takeFiles();
  bool takeDecoded();
  bool takeTextures();
  bool recycle();
  void onFile(GResUnit& unit);
  void onDecoded(GResUnit& unit);
  void onLoaded(GResUnit& unit);
  void onIndex(bool ok);
  void onShopTable();
  void fail(GResUnit& unit, const char* stage);  // its file can't be used
  void lose(GResUnit& unit);
  void askAgain();

  GResUnit* find(GResGroupType group, const std::string& name) { return groups_[size_t(group)].getResUnit(name); }
  /// The unit, which asks for its file unless it did already.
  GResUnit* request(GResGroupType group, const std::string& name, GResType kind, const std::string& subdirectory,
                    const std::string& fileName);
  /// Downloads it, even if there is a copy. False when it is on its way already.
  bool requestAnew(GResGroupType group, const std::string& name, GResType kind, const std::string& subdirectory,
                   const std::string& fileName);
  void requestIndex();
  bool requestShop();
  void ask(GResUnit& unit);
  std::vector<GResUnit*> unitsThat(bool (GResUnit::*areSo)() const) const;
  bool loadMapNow(GResUnit& unit);
  std::string fileOfLook(const std::string& look) const;
  engine::SpriteFrame* getAtlasFrame(const std::string& atlas, const std::string& frame);
  engine::SpriteFrame* getGoodsSprite(const std::string& look, const char* size);

  GFileLoader files_;
  GImageLoader images_;
  GTextureLoader textures_;
  std::array<GResGroup, size_t(GResGroupType::Count)> groups_;
  int downloadMark_ = 0, decodeMark_ = 0;  // the most units since a stage was last empty
  Retry servers_;                          // fails while they are out
  bool indexWasBroken_ = false;
  bool shopIsBehind_ = false;  // the table on its way knows nothing of a later change
  std::function<void(bool ok, bool flag)> indexCallback_;
  std::function<void()> routeCallback_, shopCallback_;
  std::map<std::string, std::string> looks_;  // names of their files
  std::vector<GResUnit*> readMaps_;           // whose data are only there until the next update
};

}  // namespace GRES
