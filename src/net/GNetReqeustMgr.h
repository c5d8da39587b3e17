// Requests whose answer the client waits for: one is under way at a time.
// The messages of each topic are defined in net/messages/.
#pragma once

#include <string>

#include "base/GCell.h"
#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GNET {

/// While an answer is awaited, further requests are dropped, and the player starts no new action. Nor does it while the
/// line is lost: what it does shows at once, though nobody would hear of it.
class GNetReqeustMgr : public Singleton<GNetReqeustMgr> {
 public:
  bool isRequesting() const;
  void stopWaiting() { requesting_ = false; }  // the answer won't come, or no longer matters
  void startClock();                           // of the ping, for a request that goes out by itself
  void reportPing() const;

  void requestEnterGame(const std::string& roleName);
  void requestMove(GCORE::GCell cell);
  void requestAtk(unsigned short attack, GCORE::GDirection direction);
  void requestCast(unsigned short skill);
  void requestCast(unsigned short skill, GCORE::GDirection direction);
  void requestCast(unsigned short skill, int x, int y);
  void requestCast(unsigned short skill, int x, int y, unsigned char targetType, unsigned short targetId);
  void requestCreateRole(const std::string& name, unsigned char occupation, unsigned char sex);
  void requestDeleteRole(const std::string& name);
  void requestRestoreRole(const std::string& name);
  void requestDeleteRoleReal(const std::string& name);
  void requestSendMail(const std::string& receiver, const std::string& title, const std::string& body, bool flag);

  // These are dropped as well, but nobody waits for their answers.
  void requestAddFriend(const std::string& name);
  void requestDeleteFriend(const std::string& name);
  void requestCreateGuild(const std::string& name);
  void requestCloseGuild(const std::string& name);
  void requestSwitchPetState();
  void requestLookEquip(unsigned short playerId);

  // The answers; a result of 0 is success
  void onEnterGameResp(bool ok, const std::string& text, const std::string& name, unsigned short id);
  void onMoveResp(bool ok, int x, int y);
  void onAtkResp(bool ok, unsigned short skill);
  void onCastResp(bool ok, unsigned short skill);
  void onCommonResp();  // to any of them: it came to nothing
  void onCreateRoleResp(int result, const std::string& name, unsigned char occupation, unsigned char sex);
  void onDeleteRoleResp(int result, const std::string& name);
  void onRestoreRoleResp(int result, const std::string& name);
  void onDeleteRoleRealResp(int result, const std::string& name);
  void onAddFriendResponse(GMsg* msg);
  void onDeleteFriendResponse(GMsg* msg);
  void onSendMailResponse(GMsg* msg);
  void onCloseGuildResponse(GMsg* msg);
  void onPetState(GMsg* msg);
  void onRespLookEquip(GMsg* msg);

 private:
  void request(GMsg&& msg, bool wait = true);
  int ping() const;           // ms since the last request
  static uint32_t seconds();  // the time as requests carry it

  bool requesting_ = false;
  int64_t requestTime_ = 0;
};

}  // namespace GNET
