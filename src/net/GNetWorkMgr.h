// The client's link to its servers: one connection at a time, what comes in, what goes out.
#pragma once

#include <string>
#include <vector>

#include "base/GAllocator.h"
#include "base/GQueue.h"
#include "base/Pending.h"
#include "base/Singleton.h"
#include "net/FrameBudget.h"
#include "net/wire/GMsgPraser.h"
#include "net/wire/GNetMsg.h"
#include "net/wire/GSimpleNet.h"

namespace GNET {

/// Whom the channel talks to.
enum ChannelState : int { ChannelIdle = 0, ChannelRoute = 1, ChannelLogin = 2, ChannelGame = 3, ChannelReconnect = 4 };

/// What the login server is asked for once the channel is open.
enum LoginOp : int {
  LoginAccount = 0,
  LoginRegister = 1,
  LoginChangePassword = 2,
  LoginRegisterMobile = 3,
  LoginChangePasswordMobile = 4,
  LoginVerifyCode = 5
};

/// Addresses like "1.2.3.4:5000"; the first of each is used.
struct GNetConfig {
  std::vector<std::string> loginServers, gateways;
};

/// The channel's thread queues events, update() hands them to the handler of the current state. All else is main thread
/// only.
class GNetWorkMgr : public Singleton<GNetWorkMgr> {
 public:
  void update(float dt);  // every scene calls it once a frame

  void send(GMsg& msg);  // the way out of every request
  void sendWithoutEnCrypt(GMsg& msg);
  void close();
  void closeSinglechannel();  // the server keeps the connection for some seconds more
  void clearCache();          // what has arrived and wasn't handled

  /// Passwords are MD5 digests here.
  void addLoginServer(std::string address);  // the only one from now on
  void openRoute() {}                        // the chosen server area brings the login server
  void openLogin(const std::string& account, const std::string& password, const std::string& areaName);
  void openRegister(const std::string& account, const std::string& password, const std::string& areaName);
  void openRegisterMobile(const std::string& account, const std::string& password, const std::string& verifyCode);
  void openChangePassword(const std::string& account, const std::string& current, const std::string& password);
  void openChangePassMobile(const std::string& account, const std::string& password, const std::string& verifyCode);
  void openVerifyCode(const std::string& mobile);

  void openGame();
  void openGameReconnect();

  ChannelState state() const { return state_; }
  bool isOnline() const { return online_; }
  const GNetConfig& config() const { return config_; }

  // What the channel's thread reports. False: the stream is broken.
  bool onRecv(const char* name, const char* bytes, int count);
  void onConection(const char* name) { onChange(NetConnected, name); }
  void onFail(const char* name) { onChange(NetFailed, name); }
  void onClose(const char* name) { onChange(NetClosed, name); }

  // The handlers of the states. The answer is 1 when the frame is to end behind this message.
  int updateRoute(GNetMsg* event);
  int updateLogin(GNetMsg* event);
  int updateGame(GNetMsg* event);
  int updateGameReconnect(GNetMsg* event);

  // Entering the game
  int DoGameMessage_LoginVerifycode(GMsg* msg);
  void DoGameMessage_RoleCreate(GMsg* msg);
  void DoGameMessage_RoleDelete(GMsg* msg);
  void DoGameMessage_RoleRestore(GMsg* msg);
  int DoGameMessage_EnterGame(GMsg* msg);
  void DoGameMessage_InitializePlayer(GMsg*) { PENDING(); }
  void DoGameMessage_UpdatePlayer(GMsg*) { PENDING(); }
  void DoGameMessage_EnterMap(GMsg*) { PENDING(); }
  void DoGameMessage_ActivePlayer(GMsg*) { PENDING(); }
  void DoGameMessage_RoleDeleteReal(GMsg* msg);

  // Players on the map
  void DoGameMessage_PlayerEnter(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerLeave(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerChangeId(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerChangeGuild(GMsg*) { PENDING(); }
  void DoGameMessage_MoveResp(GMsg* msg);
  void DoGameMessage_MoveBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerMoveFaceBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerMoveFaceReturnBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerMoveReverseBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerStiffBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_TurnBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_StallBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_StallStopBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_TransferTo(GMsg*) { PENDING(); }
  void DoGameMessage_ChangeSex(GMsg*) { PENDING(); }
  void DoGameMessage_ChangeOccu(GMsg*) { PENDING(); }
  void DoPlayerNameChanged(GMsg*) { PENDING(); }

  // Fighting
  void DoGameMessage_AttackResp(GMsg*) { PENDING(); }
  void DoGameMessage_AttackBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillResp(GMsg*) { PENDING(); }
  void DoGameMessage_SkillShellBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillShellDirectionBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillTrackShellBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillAegisProtectedBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillHurtBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillNoHurtBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterSkillBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillEffectStartBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_SkillEffectOverBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterSkillEffectStartBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterSkillEffectOverBroadcast(GMsg*) { PENDING(); }

  // State of players
  void DoGameMessage_PlayerHPchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerHPMaxchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerMPchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerMPMaxchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerEXPchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerLevelchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerAtkSpeedAdditchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerCastSpeedAdditchange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerWeapeonChange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerArmorChange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerBamboohatChange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerFashionWeapeonChange(GMsg*) { PENDING(); }
  void DoGameMessage_PlayerFashionArmorChange(GMsg*) { PENDING(); }
  void DoGameMessage_BufferAdd(GMsg*) { PENDING(); }
  void DoGameMessage_BufferDelete(GMsg*) { PENDING(); }
  void DoGameMessage_LBufferAdd(GMsg*) { PENDING(); }
  void DoGameMessage_LBufferDelete(GMsg*) { PENDING(); }
  void DoGameMessage_ControlState(GMsg*) { PENDING(); }
  void DoGameMessage_SetHair(GMsg*) { PENDING(); }
  void DoGameMessage_SetFashion(GMsg*) { PENDING(); }
  void DoGameMessage_PlayModeBroadcast(GMsg*) { PENDING(); }
  void DoGameMessage_CommonResp(GMsg* msg);

  // Teams, the castle siege, broadcasts, rejection
  void onTeamMatesNotity(GMsg*) { PENDING(); }
  void onTeamMatesOffline(GMsg*) { PENDING(); }
  void onPKValNotify(GMsg*) { PENDING(); }
  void onGreyValNotify(GMsg*) { PENDING(); }
  void onTeamNotify(GMsg*) { PENDING(); }
  void onQRNStartNotify(GMsg*) { PENDING(); }
  void onQRNStopNotify(GMsg*) { PENDING(); }
  void onQRNChangeOwnerNotify(GMsg*) { PENDING(); }
  void onSystemBroadcast(GMsg*) { PENDING(); }
  void onShopChange(GMsg* msg);
  void onAscriptionChanged(GMsg*) { PENDING(); }
  void DoGameMessage_Rejected(GMsg*) { PENDING(); }

  // Skills, leaving the world, offline stalls
  void updateGameExternMessage(GMsg* msg);
  void onNotify_AddSkill(GMsg*) { PENDING(); }
  void onNotify_DecSkill(GMsg*) { PENDING(); }
  void onNotify_SkillInfo(GMsg*) { PENDING(); }
  void onResp_Retreat(GMsg*) { PENDING(); }
  void onResp_SortBag(GMsg*) { PENDING(); }
  void DoGameMessage_TGStallOnline(GMsg*) { PENDING(); }
  void DoGameMessage_TGStallOffline(GMsg*) { PENDING(); }

  // Consignment
  void DoGameMessage_Lua(GMsg*) { PENDING(); }

  // Monsters and things on the map
  void DoGameMessage_MonsterEnter(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterLeave(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterChangeOwner(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterAppear(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterFade(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterFeigthDeath(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterReborn(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterRelive(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterSwitch(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterOpen(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterClose(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterSkeleton(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterMove(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterTransfer(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterTurn(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterMoveReverse(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterStiff(GMsg*) { PENDING(); }
  void DoGameMessage_GoodsEnter(GMsg*) { PENDING(); }
  void DoGameMessage_GoodsLeave(GMsg*) { PENDING(); }
  void DoGameMessage_TrapEnter(GMsg*) { PENDING(); }
  void DoGameMessage_TrapLeave(GMsg*) { PENDING(); }
  void DoGameMessage_NPCEnter(GMsg*) { PENDING(); }
  void DoGameMessage_NPCLeave(GMsg*) { PENDING(); }
  void DoGameMessage_DoorEnter(GMsg*) { PENDING(); }
  void DoGameMessage_DoorLeave(GMsg*) { PENDING(); }
  void DoGameMessage_MonsterHPchange(GMsg*) { PENDING(); }
  void DoGameMessage_DoorState(GMsg*) { PENDING(); }

  // Goods and money
  void onResp_PickupGoods(GMsg*) { PENDING(); }
  void onResp_AddorChangeGoods(GMsg*) { PENDING(); }

 private:
  void open(const std::string& address, const char* name, ChannelState state);
  void openLoginServer(LoginOp operation, std::vector<std::string> fields);
  void openGateway(ChannelState state);
  void endRequest();  // the login server has answered, or won't

  void onChange(NetEventKind kind, const char* name);
  void pushEvent(NetEventKind kind, const char* name, GMsg* msg = nullptr);

  void drain();
  void recycle(GNetMsg* event);
  int handle(GNetMsg* event);
  template <class Take>
  int takeMessages(GMsg* msg, Take take);
  void keepAlive();
  void countDown(float dt);
  void comeBack();

  void sendKey();
  static void genRandomVerifyString(std::string& token);
  void sendLoginRequest();
  void sendGameLogin(unsigned char id);
  void onLoginMessage(GMsg* msg);
  void onLoginResult(GMsg* msg);
  void onAccountResult(int id, GMsg* msg);
  void onEnterGameRefused(int result);

  static constexpr int mostWaiting = (8 << 20) / GMsg::maxSize;  // events; each may hold a message of the full size
  GSimpleNet channel_{[this] { return events_.count() >= mostWaiting; }};
  ChannelState state_ = ChannelIdle;
  GMsgPraser parser_;
  GBASE::GQueue<GNetMsg> events_;
  GBASE::GAllocator<GNetMsg> eventPool_;
  GNetMsg* current_ = nullptr;  // the event that is being handled
  GNetConfig config_;

  FrameBudget budget_;
  int64_t lastReceive_ = 0, lastSend_ = 0;
  bool online_ = false;   // the connection is believed alive
  bool keySent_ = false;  // before that nothing else may go out

  LoginOp loginOp_ = LoginAccount;
  std::vector<std::string> loginFields_;
  std::string loginToken_;
  float reconnectIn_ = 0;  // seconds; 0: not at all
  int attempt_ = 1;
};

}  // namespace GNET
