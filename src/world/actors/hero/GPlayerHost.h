// The player in front of the screen. What it does shows at once and is then confirmed by the server, or taken back.
#pragma once

#include <array>

#include "base/Singleton.h"
#include "world/actors/hero/GTrackMgr.h"
#include "world/actors/players/GPlayer.h"
#include "world/goods/Carries.h"

namespace GCORE {

class GPlayerHost : public GPlayer, public Singleton<GPlayerHost> {
 public:
  // The map and the frame
  void onEnterMap(GMap* map, engine::Node* layer) override;
  void onLeaveMap() override;
  void release();        // the game is left
  void forgetPassing();  // lasting effects, its stall and what it has laid out: the server tells anew what still holds
  void update(float dt) override;
  void updateEnd(float dt);  // late in the frame
  void updateDisplay();      // looks and bars
  void updateHPMP();
  void updateBlood() override { updateHPMP(); }

  // Moving. False: it can't, now or there.
  bool canMove() const;
  bool canAction() const;
  bool goMove(GDirection dir);
  bool goMove(GCell cell);
  bool goMoveDirect(GCell cell);
  bool goRun(GDirection dir);
  bool goMove(GDirection dir, GDirection second, GDirection third);  // the first way that is free
  bool goRun(GDirection dir, GDirection second, GDirection third);
  void goTurn(GDirection dir);
  void setHostPosition(GCell cell);
  bool isInMapBlock(GCell cell) const;
  bool cellInSafeArea(GCell cell) const;

  // Walking somewhere by itself
  void trackTo(GMonster* monster) { trackClear(), tracker.trackTo(monster); }
  void trackTo(GPlayerRemote* player) { trackClear(), tracker.trackTo(player); }
  void trackTo(GCell cell) { tracker.trackTo(cell); }
  void trackMining(GCell cell) { trackClear(), tracker.trackToMining(cell); }
  bool trackClear();     // ends whatever it was doing by itself; true: it was on its way
  void stopPickingUp();  // the same, if it was after goods
  bool trackCellClear();
  bool pathTo(GCell cell);
  bool isMineCell(GCell cell) const;
  void findNearlyMineCell(GCell& cell) const;

  // Acting
  void goAttack(GDirection dir, unsigned short skill);
  void goCast(unsigned short skill);
  void goCast(unsigned short skill, GDirection dir);
  void goCast(unsigned short skill, GCell cell);
  void goCast(unsigned short skill, GCell cell, GRole* target);
  void goCastWithoutEffect(unsigned short skill);
  void goCollect(GDirection dir) override;
  void goQuery(GDirection dir);
  void pickupCurrent(GCell cell, bool force);  // forced: whatever the options say
  void compareTouchHostCell(bool force);
  void compareTouchHostCell(int x, int y);
  struct PickUp {
    std::vector<unsigned short> ids;
    bool isWish = false;  // of the player; else it was done by itself
  };
  PickUp takePickUp(size_t count);  // what the server answers with so many results

  // The server's answers and orders
  void onMoveRespFromNet(bool ok, int x, int y);
  void onAtkRespFromNet(bool ok, unsigned short skill);
  void onCastRespFromNet(bool ok, unsigned short skill);
  void goCell(GCell cell, GDirection dir, bool facing) override;
  void goCellReturn(GCell returnCell, GCell target, GDirection dir) override;
  void goTransferTo(unsigned short x, unsigned short y, unsigned char effectSkill);
  void goStiff(unsigned short time) override;
  void goDead() override;
  void comeAlive();
  void goStall(const std::string& name, GDirection dir, unsigned short x, unsigned short y) override;
  void goStallStop() override;

  // Goods and money
  GCarry* getCarry(int container);  // null for an unknown one
  bool hasGoods(int container, int cell);
  int getBagWeight();
  int getBodyWearWeight();
  int getWist();  // the weapon's weight
  void sortBag();
  void setGold(int64_t amount);
  void setGem(int64_t amount);
  void onGoldChangeNotify(int64_t amount);
  void onGemChangeNotify(int64_t amount);

  // Switches
  void setAtkMode(unsigned char mode);
  void changeAtkMode();
  bool forbidChangeAtkMode() const;
  bool forbidStall() const;
  bool locationCanStall() const;
  void switchHair();
  void switchFashion();
  void switchPetState();
  void onPetStateNotify(unsigned pet, unsigned state);

  // What happens to every player, and what the windows hear of it
  void onHPorMPchange(int newHp, int newMp) override;
  void onExperienceChange(unsigned value) override;
  void onLevelChange(int value) override;
  void onActivePlayer() override;
  void setRoleName(const std::string& name) override;
  void setGuildName(const std::string& name) override;
  void setHair(int kind) override;
  void setFashion(int shown) override;
  void addBuffer(uint32_t id) override;
  void deleteBuffer(uint32_t id) override;
  void setStartLBuffers(const std::vector<uint8_t>& ids) override { savedLBuffers_ = ids; }
  void setMoveFlag() override { moveFlag = true; }

  // Its figure is always in sight, and a little plainer than the others'.
  bool isHide() const override { return false; }
  void setHighlight(bool on) override;
  void updateSpriteFrame_Hair(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_WeaponEffect(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_ArmorEffect(engine::SpriteFrame* frame) override;

  // What its states report
  void updatePosition(float dx, float dy, int frame) override;
  void updateMoveEnd(GCell cell) override;
  void updateAttackEnd() override;
  void updateCastEnd() override;
  void updateIdleWaitEnd() override { rest(); }
  void updateStiffEnd() override { rest(); }
  void updateCollectEnd() override { rest(); }

  // Its figure listens to nothing: these act when they are handed an event.
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;

  GBagCarry bag;
  GBeltCarry belt;
  GBodyCarry body;
  GStoreCarry store;
  GReserveCarry reserve;
  SellPlat sellPlat;
  TradeCarry trade;
  StallCarry stall;
  FunctionCarry function;
  GTrackMgr tracker{this};

  std::string account;
  int64_t gold = 0, gem = 0;
  unsigned nextExp = 0;
  uint8_t atkMode = 0, teamMode = 0, pickMode = 0;
  /// 0 to 9 are the least and most of the two defences and the three attacks; the character window names the rest.
  std::array<int, 64> attributes{};
  static constexpr size_t bagLimitSlot = 13;
  unsigned petId = 0, petPickState = 1;  // id 0: no pet
  bool isGM = false;
  bool controlled = false;         // the server holds it
  bool requestPending = false;     // a move or an action waits for its answer
  bool moveFlag = false;           // it is between two cells
  uint32_t savedBuffers = 0;       // shown when the next map is entered
  bool savedBuffersFresh = false;  // the server has just told them

 protected:
  Outfit outfit() const override;
  void listenToPointer() override {}
  void layDown() override;
  bool looksSimple() const override;
  bool takesTint() const override { return stateMachine.getIdle(); }
  void showLife() override;

 private:
  bool isHelpless() const;  // it can't even turn
  bool isHeldInPlace() const { return isHelpless() || findBufferId(BUF_ROOTED); }
  bool isWaiting() const;  // for an answer
  bool isTouchable() const { return !dead && playMode != PlayWaiting; }

  bool isFree(GCell cell) const;
  bool goAhead(GDirection dir, bool run);
  bool goAnyWay(GDirection dir, GDirection second, GDirection third, bool run);
  void startStep(GDirection dir, GCell cell);
  void playFootstep(GCell cell, bool secondFoot) const;
  void arriveAt(GCell cell);
  void endOrderedMove();
  void showBar();
  void rest();

  void saveBuffers();
  void restoreBuffers();
  void drinkPotions() const;
  void updatePickGoods(float dt);

  std::vector<uint8_t> savedLBuffers_;
  uint32_t charges_ = 0;  // the buffers of the charged blows that haven't been struck
  float sincePickUp_ = 0;
  PickUp pickUp_;  // that isn't answered yet
  int64_t askedAgainFrom_ = 0;
  int footstepFrame_ = 0;  // the last one that was heard
};

}  // namespace GCORE
