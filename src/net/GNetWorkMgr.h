// The client's link to its servers: one connection at a time, what comes in, what goes out.
// The messages of each topic are defined in net/messages/.
#pragma once

#include <string>
#include <vector>

#include "base/GAllocator.h"
#include "base/GQueue.h"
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
  void logInAgain();  // gives the game up

  std::function<void(GMsg&)> onSend;  // where set, sees each request before it is scrambled

  const GSimpleNet& channel() const { return channel_; }
  ChannelState state() const { return state_; }
  bool isOnline() const { return online_; }
  bool isLineLost() const { return lineLost_; }  // until the server speaks of the world again, or the player logs in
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
  void DoGameMessage_InitializePlayer(GMsg* msg);
  void DoGameMessage_UpdatePlayer(GMsg* msg);
  void DoGameMessage_EnterMap(GMsg* msg);
  void DoGameMessage_ActivePlayer(GMsg* msg);
  void DoGameMessage_RoleDeleteReal(GMsg* msg);

  // Players on the map
  void DoGameMessage_PlayerEnter(GMsg* msg);
  void DoGameMessage_PlayerLeave(GMsg* msg);
  void DoGameMessage_PlayerChangeId(GMsg* msg);
  void DoGameMessage_PlayerChangeGuild(GMsg* msg);
  void DoGameMessage_MoveResp(GMsg* msg);
  void DoGameMessage_MoveBroadcast(GMsg* msg);
  void DoGameMessage_PlayerMoveFaceBroadcast(GMsg* msg);
  void DoGameMessage_PlayerMoveFaceReturnBroadcast(GMsg* msg);
  void DoGameMessage_PlayerMoveReverseBroadcast(GMsg* msg);
  void DoGameMessage_PlayerStiffBroadcast(GMsg* msg);
  void DoGameMessage_TurnBroadcast(GMsg* msg);
  void DoGameMessage_StallBroadcast(GMsg* msg);
  void DoGameMessage_StallStopBroadcast(GMsg* msg);
  void DoGameMessage_TransferTo(GMsg* msg);
  void DoGameMessage_ChangeSex(GMsg* msg);
  void DoGameMessage_ChangeOccu(GMsg* msg);
  void DoPlayerNameChanged(GMsg* msg);

  // Fighting
  void DoGameMessage_AttackResp(GMsg* msg);
  void DoGameMessage_AttackBroadcast(GMsg* msg);
  void DoGameMessage_SkillResp(GMsg* msg);
  void DoGameMessage_SkillShellBroadcast(GMsg* msg);
  void DoGameMessage_SkillShellDirectionBroadcast(GMsg* msg);
  void DoGameMessage_SkillTrackShellBroadcast(GMsg* msg);
  void DoGameMessage_SkillAegisProtectedBroadcast(GMsg* msg);
  void DoGameMessage_SkillHurtBroadcast(GMsg* msg);
  void DoGameMessage_SkillNoHurtBroadcast(GMsg* msg);
  void DoGameMessage_SkillBroadcast(GMsg* msg);
  void DoGameMessage_MonsterSkillBroadcast(GMsg* msg);
  void DoGameMessage_SkillEffectStartBroadcast(GMsg* msg);
  void DoGameMessage_SkillEffectOverBroadcast(GMsg* msg);
  void DoGameMessage_MonsterSkillEffectStartBroadcast(GMsg* msg);
  void DoGameMessage_MonsterSkillEffectOverBroadcast(GMsg* msg);

  // State of players
  void DoGameMessage_PlayerHPchange(GMsg* msg);
  void DoGameMessage_PlayerHPMaxchange(GMsg* msg);
  void DoGameMessage_PlayerMPchange(GMsg* msg);
  void DoGameMessage_PlayerMPMaxchange(GMsg* msg);
  void DoGameMessage_PlayerEXPchange(GMsg* msg);
  void DoGameMessage_PlayerLevelchange(GMsg* msg);
  void DoGameMessage_PlayerAtkSpeedAdditchange(GMsg* msg);
  void DoGameMessage_PlayerCastSpeedAdditchange(GMsg* msg);
  void DoGameMessage_PlayerWeapeonChange(GMsg* msg);
  void DoGameMessage_PlayerArmorChange(GMsg* msg);
  void DoGameMessage_PlayerBamboohatChange(GMsg* msg);
  void DoGameMessage_PlayerFashionWeapeonChange(GMsg* msg);
  void DoGameMessage_PlayerFashionArmorChange(GMsg* msg);
  void DoGameMessage_BufferAdd(GMsg* msg);
  void DoGameMessage_BufferDelete(GMsg* msg);
  void DoGameMessage_LBufferAdd(GMsg* msg);
  void DoGameMessage_LBufferDelete(GMsg* msg);
  void DoGameMessage_ControlState(GMsg* msg);
  void DoGameMessage_SetHair(GMsg* msg);
  void DoGameMessage_SetFashion(GMsg* msg);
  void DoGameMessage_PlayModeBroadcast(GMsg* msg);
  void DoGameMessage_CommonResp(GMsg* msg);

  // Teams, the castle siege, broadcasts, rejection
  void onTeamMatesNotity(GMsg* msg);
  void onTeamMatesOffline(GMsg* msg);
  void onPKValNotify(GMsg* msg);
  void onGreyValNotify(GMsg* msg);
  void onTeamNotify(GMsg* msg);
  void onQRNStartNotify(GMsg* msg);
  void onQRNStopNotify(GMsg* msg);
  void onQRNChangeOwnerNotify(GMsg* msg);
  void onSystemBroadcast(GMsg* msg);
  void onShopChange(GMsg* msg);
  void onAscriptionChanged(GMsg* msg);
  void DoGameMessage_Rejected(GMsg* msg);

  // Skills, leaving the world, offline stalls
  void updateGameExternMessage(GMsg* msg);
  void onNotify_AddSkill(GMsg* msg);
  void onNotify_DecSkill(GMsg* msg);
  void onNotify_SkillInfo(GMsg* msg);
  void onResp_Retreat(GMsg* msg);
  void onResp_SortBag(GMsg* msg);
  void DoGameMessage_TGStallOnline(GMsg* msg);
  void DoGameMessage_TGStallOffline(GMsg* msg);

  // Consignment
  void requestConsignSubmit(const std::string& account, const std::string& name, long long gold,
                            const std::string& merchantId);
  void DoGameMessage_Lua(GMsg* msg);

  // Monsters and things on the map
  void DoGameMessage_MonsterEnter(GMsg* msg);
  void DoGameMessage_MonsterLeave(GMsg* msg);
  void DoGameMessage_MonsterChangeOwner(GMsg* msg);
  void DoGameMessage_MonsterAppear(GMsg* msg);
  void DoGameMessage_MonsterFade(GMsg* msg);
  void DoGameMessage_MonsterFeigthDeath(GMsg* msg);
  void DoGameMessage_MonsterReborn(GMsg* msg);
  void DoGameMessage_MonsterRelive(GMsg* msg);
  void DoGameMessage_MonsterSwitch(GMsg* msg);
  void DoGameMessage_MonsterOpen(GMsg* msg);
  void DoGameMessage_MonsterClose(GMsg* msg);
  void DoGameMessage_MonsterSkeleton(GMsg* msg);
  void DoGameMessage_MonsterMove(GMsg* msg);
  void DoGameMessage_MonsterTransfer(GMsg* msg);
  void DoGameMessage_MonsterTurn(GMsg* msg);
  void DoGameMessage_MonsterMoveReverse(GMsg* msg);
  void DoGameMessage_MonsterStiff(GMsg* msg);
  void DoGameMessage_GoodsEnter(GMsg* msg);
  void DoGameMessage_GoodsLeave(GMsg* msg);
  void DoGameMessage_TrapEnter(GMsg* msg);
  void DoGameMessage_TrapLeave(GMsg* msg);
  void DoGameMessage_NPCEnter(GMsg* msg);
  void DoGameMessage_NPCLeave(GMsg* msg);
  void DoGameMessage_DoorEnter(GMsg* msg);
  void DoGameMessage_DoorLeave(GMsg* msg);
  void DoGameMessage_MonsterHPchange(GMsg* msg);
  void DoGameMessage_DoorState(GMsg* msg);

  // Goods and money
  void onResp_PickupGoods(GMsg* msg);
  void onResp_AddorChangeGoods(GMsg* msg);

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
  void comeBackIn(float seconds);
  void setLineLost(bool lost);
  void onLineBack();
  void giveUpGame();

  void sendKey();
  static void genRandomVerifyString(std::string& token);
  void sendLoginRequest();
  void sendGameLogin(unsigned char id);
  void onLoginMessage(GMsg* msg);
  void onLoginResult(GMsg* msg);
  void onAccountResult(int id, GMsg* msg);
  void onEnterGameRefused(int result);
  void onReconnectRefused();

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
  bool lineLost_ = false;
  float reconnectIn_ = 0;  // seconds; 0: not at all
  int attempt_ = 1;
};

}  // namespace GNET
