/*
 * Turns the number of a server message into the function that handles it, and runs that function.
 * Two lists pair ids with member functions of the managers, and each row wraps its function in a
 * plain one of a single signature, which finds the manager only when a message arrives. At compile
 * time the lists become arrays indexed by id, one for the game messages and one for the extended
 * messages, whose ids are counted separately. A caller takes a handler from gameHandlers or
 * extendedHandler, checks it for null, since unlisted ids have none, and passes it to dispatch.
 * There a message that ends too early is logged and dropped instead of stopping the program.
 */
#include "net/Dispatch.h"

#include <algorithm>
#include <array>
#include <type_traits>

#include "engine/base/log.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetGMMgr.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "net/Read.h"
#include "scripting/GLuaMessage.h"
#include "world/GGameMgr.h"

namespace GNET {

namespace {

// One row of the lists below. The rows serve only as input for index, which places each handler by
// its id, so their order in a list has no meaning and related messages can stand together.
struct Entry {
  // Plain int, so that constants of both ServerMsgId and ExtNotifyId fit. The same number may
  // occur once in each list without a clash, because each list gets an array of its own.
  int id;
  // Points to an instance of one of the templates below, or to ignore. Its address is known at
  // compile time, which lets the lists be constexpr.
  Handler handler;
};

// Finds the manager from the type of the function alone; the argument has no name because its
// value is not needed. For &GNetWorkMgr::DoGameMessage_EnterMap, Owner is deduced as GNetWorkMgr.
// Result is deduced too, so functions that return nothing match as well as those that return a
// number. A function inherited from a base class would give the base as Owner, and so the
// getInstance of the base. Functions with other parameters, or const ones, do not match and fail
// to compile.
template <class Owner, class Result>
Owner* ownerOf(Result (Owner::*)(GMsg*)) {
  // Runs for each message, not when the tables are built. The tables can therefore exist before
  // any manager does; a manager has to be there only when its first message comes.
  return Owner::getInstance();
}

// Makes a free function out of a member function. The member function is a template argument, not
// a stored value, so each row gets an instance of its own and a bare pointer is enough to remember
// it. An overloaded member function cannot be named in a row without a cast, since auto gives
// nothing to choose the overload by.
template <auto function>
int handle(GMsg* msg) {
  // The pointer is used at once in the call below, so the manager must exist by now.
  auto* owner = ownerOf(function);
  // The call inside decltype is not carried out; only its type is looked at. The choice has to be
  // made with if constexpr, because an int function may not return the result of a void one: with
  // a plain if, the other branch would still have to compile and the rows with void functions
  // would be refused.
  if constexpr (std::is_void_v<decltype((owner->*function)(msg))>) {
    (owner->*function)(msg);
    // Functions without a result count as 0. The same value comes from ignored messages, from
    // messages handed to a script, from those dropped outside the game scene and from those cut
    // short, so a caller cannot tell these cases apart by it.
    return 0;
  } else {
    // The function's own result goes back through dispatch to the caller unchanged, apart from the
    // usual conversion to int: a bool true, for instance, would arrive as 1.
    return (owner->*function)(msg);
  }
}

/// Before and after the game scene there is no place for them.
template <auto function>
int inGame(GMsg* msg) {
  // The scene is looked up anew for each message, as it comes and goes while the tables stay the
  // same. Without a scene the member function is not called, so nothing of the message is read and
  // it is not kept for later. PlayerEnter and MonsterEnter are wrapped this way; the rows for
  // leaving, PlayerLeave and MonsterLeave, go through handle and reach their functions with or
  // without a scene.
  return GGAME::GGameMgr::getInstance()->sceneGame ? handle<function>(msg) : 0;
}

// Gives Heartbeat a real entry. Without it the slot would be null, and the message would look the
// same as one with an unlisted id.
int ignore(GMsg*) { return 0; }

/// A function of the scripts reads the message on from where our own handlers, if any, have stopped.
template <const char* script, auto... functions>
int toScript(GMsg* msg) {
  (handle<functions>(msg), ...);
  // The fold above has called our handlers from left to right and dropped their results. They
  // share the message with the script, so what they read decides where the script begins: a
  // handler changed to read one field more or less shifts everything the script gets. For
  // NPCSellNotify, onNPCSellNotify reads first and npc_recvGoodsSellTypeList goes on from there.
  // With no handlers, as for NPCResponse, the fold does nothing. If a handler throws CutShort,
  // this line is not reached and the script hears nothing of the message.
  readByScript(script, msg);
  return 0;
}

// Named arrays, because a string literal cannot be a template argument while the address of an
// array with static storage can. The text has to match the function's name in the scripts exactly;
// a slip here still compiles and shows only when the message arrives.
constexpr char answer[] = "npc_recvResponse", answerToInput[] = "npc_recvResponseVar1";
// These two are used in rows that also name a handler of our own, which runs before the script.
// Changing such a pair means keeping both readers in step with the layout of the message.
constexpr char buyList[] = "npc_recvGoodsBuyTypeList", sellList[] = "npc_recvGoodsSellTypeList";

// To handle another message, add a row; its place in the list is free. The id must lie from 0 to
// 255, the range gameHandlers is built for, and one outside it stops the build. Two rows with the
// same id do compile, and the later one wins silently. A function's name does not always follow
// its id, as with MonsterFeignDeath and DoGameMessage_MonsterFeigthDeath, so look here for the
// link between them. The functions belong to two managers, GNetWorkMgr and GNetBehaviorMgr, and
// the type of the function picks the right one.
constexpr Entry gameMessages[] = {
    {ServerMsgId::Heartbeat, ignore},
    {ServerMsgId::VerifyResult, handle<&GNetWorkMgr::DoGameMessage_LoginVerifycode>},
    {ServerMsgId::RoleCreate, handle<&GNetWorkMgr::DoGameMessage_RoleCreate>},
    {ServerMsgId::RoleDelete, handle<&GNetWorkMgr::DoGameMessage_RoleDelete>},
    {ServerMsgId::RoleRestore, handle<&GNetWorkMgr::DoGameMessage_RoleRestore>},
    {ServerMsgId::EnterGame, handle<&GNetWorkMgr::DoGameMessage_EnterGame>},
    {ServerMsgId::InitializePlayer, handle<&GNetWorkMgr::DoGameMessage_InitializePlayer>},
    {ServerMsgId::UpdatePlayer, handle<&GNetWorkMgr::DoGameMessage_UpdatePlayer>},
    {ServerMsgId::EnterMap, handle<&GNetWorkMgr::DoGameMessage_EnterMap>},
    {ServerMsgId::PlayerEnter, inGame<&GNetWorkMgr::DoGameMessage_PlayerEnter>},
    {ServerMsgId::PlayerLeave, handle<&GNetWorkMgr::DoGameMessage_PlayerLeave>},
    {ServerMsgId::PlayerChangeId, handle<&GNetWorkMgr::DoGameMessage_PlayerChangeId>},
    {ServerMsgId::PlayerChangeGuild, handle<&GNetWorkMgr::DoGameMessage_PlayerChangeGuild>},
    {ServerMsgId::TeamMatesNotify, handle<&GNetWorkMgr::onTeamMatesNotity>},
    {ServerMsgId::TeamMatesOffline, handle<&GNetWorkMgr::onTeamMatesOffline>},
    {ServerMsgId::MoveResp, handle<&GNetWorkMgr::DoGameMessage_MoveResp>},
    {ServerMsgId::MoveBroadcast, handle<&GNetWorkMgr::DoGameMessage_MoveBroadcast>},
    {ServerMsgId::PlayerMoveFaceBroadcast, handle<&GNetWorkMgr::DoGameMessage_PlayerMoveFaceBroadcast>},
    {ServerMsgId::PlayerMoveFaceReturnBroadcast, handle<&GNetWorkMgr::DoGameMessage_PlayerMoveFaceReturnBroadcast>},
    {ServerMsgId::PlayerMoveReverseBroadcast, handle<&GNetWorkMgr::DoGameMessage_PlayerMoveReverseBroadcast>},
    {ServerMsgId::PlayerStiffBroadcast, handle<&GNetWorkMgr::DoGameMessage_PlayerStiffBroadcast>},
    {ServerMsgId::TurnBroadcast, handle<&GNetWorkMgr::DoGameMessage_TurnBroadcast>},
    {ServerMsgId::StallBroadcast, handle<&GNetWorkMgr::DoGameMessage_StallBroadcast>},
    {ServerMsgId::StallStopBroadcast, handle<&GNetWorkMgr::DoGameMessage_StallStopBroadcast>},
    {ServerMsgId::TransferTo, handle<&GNetWorkMgr::DoGameMessage_TransferTo>},
    {ServerMsgId::AttackResp, handle<&GNetWorkMgr::DoGameMessage_AttackResp>},
    {ServerMsgId::AttackBroadcast, handle<&GNetWorkMgr::DoGameMessage_AttackBroadcast>},
    {ServerMsgId::SkillResp, handle<&GNetWorkMgr::DoGameMessage_SkillResp>},
    {ServerMsgId::SkillShellBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillShellBroadcast>},
    {ServerMsgId::SkillShellDirectionBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillShellDirectionBroadcast>},
    {ServerMsgId::SkillTrackShellBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillTrackShellBroadcast>},
    {ServerMsgId::SkillAegisProtectedBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillAegisProtectedBroadcast>},
    {ServerMsgId::SkillHurtBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillHurtBroadcast>},
    {ServerMsgId::SkillNoHurtBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillNoHurtBroadcast>},
    {ServerMsgId::SkillBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillBroadcast>},
    {ServerMsgId::MonsterSkillBroadcast, handle<&GNetWorkMgr::DoGameMessage_MonsterSkillBroadcast>},
    {ServerMsgId::SkillEffectStartBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillEffectStartBroadcast>},
    {ServerMsgId::SkillEffectOverBroadcast, handle<&GNetWorkMgr::DoGameMessage_SkillEffectOverBroadcast>},
    {ServerMsgId::MonsterSkillEffectStartBroadcast,
     handle<&GNetWorkMgr::DoGameMessage_MonsterSkillEffectStartBroadcast>},
    {ServerMsgId::MonsterSkillEffectOverBroadcast, handle<&GNetWorkMgr::DoGameMessage_MonsterSkillEffectOverBroadcast>},
    {ServerMsgId::MonsterEnter, inGame<&GNetWorkMgr::DoGameMessage_MonsterEnter>},
    {ServerMsgId::MonsterLeave, handle<&GNetWorkMgr::DoGameMessage_MonsterLeave>},
    {ServerMsgId::MonsterChangeOwner, handle<&GNetWorkMgr::DoGameMessage_MonsterChangeOwner>},
    {ServerMsgId::MonsterAppear, handle<&GNetWorkMgr::DoGameMessage_MonsterAppear>},
    {ServerMsgId::MonsterFade, handle<&GNetWorkMgr::DoGameMessage_MonsterFade>},
    {ServerMsgId::MonsterFeignDeath, handle<&GNetWorkMgr::DoGameMessage_MonsterFeigthDeath>},
    {ServerMsgId::MonsterReborn, handle<&GNetWorkMgr::DoGameMessage_MonsterReborn>},
    {ServerMsgId::MonsterRelive, handle<&GNetWorkMgr::DoGameMessage_MonsterRelive>},
    {ServerMsgId::MonsterSwitch, handle<&GNetWorkMgr::DoGameMessage_MonsterSwitch>},
    {ServerMsgId::MonsterOpen, handle<&GNetWorkMgr::DoGameMessage_MonsterOpen>},
    {ServerMsgId::MonsterClose, handle<&GNetWorkMgr::DoGameMessage_MonsterClose>},
    {ServerMsgId::MonsterSkeleton, handle<&GNetWorkMgr::DoGameMessage_MonsterSkeleton>},
    {ServerMsgId::MonsterMove, handle<&GNetWorkMgr::DoGameMessage_MonsterMove>},
    {ServerMsgId::MonsterTransfer, handle<&GNetWorkMgr::DoGameMessage_MonsterTransfer>},
    {ServerMsgId::MonsterTurn, handle<&GNetWorkMgr::DoGameMessage_MonsterTurn>},
    {ServerMsgId::MonsterMoveReverse, handle<&GNetWorkMgr::DoGameMessage_MonsterMoveReverse>},
    {ServerMsgId::MonsterStiff, handle<&GNetWorkMgr::DoGameMessage_MonsterStiff>},
    {ServerMsgId::GoodsEnter, handle<&GNetWorkMgr::DoGameMessage_GoodsEnter>},
    {ServerMsgId::GoodsLeave, handle<&GNetWorkMgr::DoGameMessage_GoodsLeave>},
    {ServerMsgId::TrapEnter, handle<&GNetWorkMgr::DoGameMessage_TrapEnter>},
    {ServerMsgId::TrapLeave, handle<&GNetWorkMgr::DoGameMessage_TrapLeave>},
    {ServerMsgId::NPCEnter, handle<&GNetWorkMgr::DoGameMessage_NPCEnter>},
    {ServerMsgId::NPCLeave, handle<&GNetWorkMgr::DoGameMessage_NPCLeave>},
    {ServerMsgId::DoorEnter, handle<&GNetWorkMgr::DoGameMessage_DoorEnter>},
    {ServerMsgId::DoorLeave, handle<&GNetWorkMgr::DoGameMessage_DoorLeave>},
    {ServerMsgId::MonsterHPchange, handle<&GNetWorkMgr::DoGameMessage_MonsterHPchange>},
    {ServerMsgId::PlayerHPchange, handle<&GNetWorkMgr::DoGameMessage_PlayerHPchange>},
    {ServerMsgId::PlayerHPMaxchange, handle<&GNetWorkMgr::DoGameMessage_PlayerHPMaxchange>},
    {ServerMsgId::PlayerMPchange, handle<&GNetWorkMgr::DoGameMessage_PlayerMPchange>},
    {ServerMsgId::PlayerMPMaxchange, handle<&GNetWorkMgr::DoGameMessage_PlayerMPMaxchange>},
    {ServerMsgId::PlayerEXPchange, handle<&GNetWorkMgr::DoGameMessage_PlayerEXPchange>},
    {ServerMsgId::PlayerLevelchange, handle<&GNetWorkMgr::DoGameMessage_PlayerLevelchange>},
    {ServerMsgId::PlayerAtkSpeedAdditchange, handle<&GNetWorkMgr::DoGameMessage_PlayerAtkSpeedAdditchange>},
    {ServerMsgId::PlayerCastSpeedAdditchange, handle<&GNetWorkMgr::DoGameMessage_PlayerCastSpeedAdditchange>},
    {ServerMsgId::PlayerWeapeonChange, handle<&GNetWorkMgr::DoGameMessage_PlayerWeapeonChange>},
    {ServerMsgId::PlayerArmorChange, handle<&GNetWorkMgr::DoGameMessage_PlayerArmorChange>},
    {ServerMsgId::PlayerBamboohatChange, handle<&GNetWorkMgr::DoGameMessage_PlayerBamboohatChange>},
    {ServerMsgId::PlayerFashionWeapeonChange, handle<&GNetWorkMgr::DoGameMessage_PlayerFashionWeapeonChange>},
    {ServerMsgId::PlayerFashionArmorChange, handle<&GNetWorkMgr::DoGameMessage_PlayerFashionArmorChange>},
    {ServerMsgId::BufferAdd, handle<&GNetWorkMgr::DoGameMessage_BufferAdd>},
    {ServerMsgId::BufferDelete, handle<&GNetWorkMgr::DoGameMessage_BufferDelete>},
    {ServerMsgId::LBufferAdd, handle<&GNetWorkMgr::DoGameMessage_LBufferAdd>},
    {ServerMsgId::LBufferDelete, handle<&GNetWorkMgr::DoGameMessage_LBufferDelete>},
    {ServerMsgId::PKValNotify, handle<&GNetWorkMgr::onPKValNotify>},
    {ServerMsgId::GreyValNotify, handle<&GNetWorkMgr::onGreyValNotify>},
    {ServerMsgId::TeamNotify, handle<&GNetWorkMgr::onTeamNotify>},
    {ServerMsgId::ControlState, handle<&GNetWorkMgr::DoGameMessage_ControlState>},
    {ServerMsgId::QRNStartNotify, handle<&GNetWorkMgr::onQRNStartNotify>},
    {ServerMsgId::QRNStopNotify, handle<&GNetWorkMgr::onQRNStopNotify>},
    {ServerMsgId::QRNChangeOwnerNotify, handle<&GNetWorkMgr::onQRNChangeOwnerNotify>},
    {ServerMsgId::ActivePlayer, handle<&GNetWorkMgr::DoGameMessage_ActivePlayer>},
    {ServerMsgId::SetHair, handle<&GNetWorkMgr::DoGameMessage_SetHair>},
    {ServerMsgId::SetFashion, handle<&GNetWorkMgr::DoGameMessage_SetFashion>},
    {ServerMsgId::BuyStallCellResp, handle<&GNetBehaviorMgr::onBuyStallCellResp>},
    {ServerMsgId::PlayModeBroadcast, handle<&GNetWorkMgr::DoGameMessage_PlayModeBroadcast>},
    {ServerMsgId::SystemBroadcast, handle<&GNetWorkMgr::onSystemBroadcast>},
    {ServerMsgId::ShopChange, handle<&GNetWorkMgr::onShopChange>},
    {ServerMsgId::DoorState, handle<&GNetWorkMgr::DoGameMessage_DoorState>},
    {ServerMsgId::TransmigrationNotify, handle<&GNetBehaviorMgr::onTransmigrationNotify>},
    {ServerMsgId::OfficialNotify, handle<&GNetBehaviorMgr::onOfficialNotify>},
    {ServerMsgId::WuShenNotify, handle<&GNetBehaviorMgr::onWuShenNotify>},
    {ServerMsgId::StallOfflineResp, handle<&GNetBehaviorMgr::onStallOfflineResp>},
    {ServerMsgId::AscriptionChanged, handle<&GNetWorkMgr::onAscriptionChanged>},
    {ServerMsgId::RoleDeleteReal, handle<&GNetWorkMgr::DoGameMessage_RoleDeleteReal>},
    {ServerMsgId::ChangeSex, handle<&GNetWorkMgr::DoGameMessage_ChangeSex>},
    {ServerMsgId::ChangeOccu, handle<&GNetWorkMgr::DoGameMessage_ChangeOccu>},
    {ServerMsgId::PlayerNameChanged, handle<&GNetWorkMgr::DoPlayerNameChanged>},
    {ServerMsgId::CommonResp, handle<&GNetWorkMgr::DoGameMessage_CommonResp>},
    {ServerMsgId::Rejected, handle<&GNetWorkMgr::DoGameMessage_Rejected>},
    {ServerMsgId::Extended, handle<&GNetWorkMgr::updateGameExternMessage>},
};

// Works like the list above, but its range needs no care: the bounds below are worked out from the
// rows. A single id far from the others is costly, though, since the array gets a slot for each
// number in between. Here, too, the later of two rows with the same id wins. Take care with
// similar names: GuildWarNotify goes to onGuildWarNotify, while GuildWarList goes to
// guildWarNotify, without the "on".
constexpr Entry extendedMessages[] = {
    {ExtNotifyId::PickupGoods, handle<&GNetWorkMgr::onResp_PickupGoods>},
    {ExtNotifyId::UseGoodsErrorResp, handle<&GNetBehaviorMgr::onUseGoodsErrorResp>},
    {ExtNotifyId::MoveGoodsErrorResp, handle<&GNetBehaviorMgr::onMoveGoodsErrorResp>},
    {ExtNotifyId::MoveGoodsSplitErrResp, handle<&GNetBehaviorMgr::onMoveGoodsSplitErrResp>},
    {ExtNotifyId::MoveGoodForSellResp, handle<&GNetBehaviorMgr::onMoveGoodForSellResp>},
    {ExtNotifyId::MoveGoodForRepairResp, handle<&GNetBehaviorMgr::onMoveGoodForRepairResp>},
    {ExtNotifyId::MoveGoodForSRepairResp, handle<&GNetBehaviorMgr::onMoveGoodForSRepairResp>},
    {ExtNotifyId::ThrowGoodsErrorResp, handle<&GNetBehaviorMgr::onThrowGoodsErrorResp>},
    {ExtNotifyId::ThrowGoodsErrResp, handle<&GNetBehaviorMgr::onThrowGoodsErrResp>},
    {ExtNotifyId::ThrowGoldResp, handle<&GNetBehaviorMgr::onThrowGoldResp>},
    {ExtNotifyId::DeleteGoods, handle<&GNetBehaviorMgr::onDeleteGoods>},
    {ExtNotifyId::AddorChangeGoods, handle<&GNetWorkMgr::onResp_AddorChangeGoods>},
    {ExtNotifyId::GoodsAttribute, handle<&GNetBehaviorMgr::onGoodsAttribute>},
    {ExtNotifyId::GoodsDurationNotify, handle<&GNetBehaviorMgr::onGoodsDurationNotify>},
    {ExtNotifyId::GoodsDurationNotify2, handle<&GNetBehaviorMgr::onGoodsDurationNotify2>},
    {ExtNotifyId::AddSkill, handle<&GNetWorkMgr::onNotify_AddSkill>},
    {ExtNotifyId::DecSkill, handle<&GNetWorkMgr::onNotify_DecSkill>},
    {ExtNotifyId::SkillInfo, handle<&GNetWorkMgr::onNotify_SkillInfo>},
    {ExtNotifyId::AttrNotify, handle<&GNetBehaviorMgr::onAttrNotify>},
    {ExtNotifyId::ChangeAtkMode, handle<&GNetBehaviorMgr::onChangeAtkMode>},
    {ExtNotifyId::SendPlayerError, handle<&GNetBehaviorMgr::onSendPlayerError>},
    {ExtNotifyId::ReceiveChatMsg, handle<&GNetBehaviorMgr::onReceiveChatMsg>},
    {ExtNotifyId::ReceiveErrorMsg, handle<&GNetBehaviorMgr::onReceiveErrorMsg>},
    {ExtNotifyId::ReceiveCustomMsg, handle<&GNetBehaviorMgr::onReceiveCustomMsg>},
    {ExtNotifyId::ReceiveSystemMsg, handle<&GNetBehaviorMgr::onReceiveSystemMsg>},
    {ExtNotifyId::ChangeTeamModeResp, handle<&GNetBehaviorMgr::onChangeTeamModeResp>},
    {ExtNotifyId::ChangePickModeResp, handle<&GNetBehaviorMgr::onChangePickModeResp>},
    {ExtNotifyId::CreateTeamResp, handle<&GNetBehaviorMgr::onCreateTeamResp>},
    {ExtNotifyId::InvitedTeamNotify, handle<&GNetBehaviorMgr::onInvitedTeamNotify>},
    {ExtNotifyId::AgreeInvitedResp, handle<&GNetBehaviorMgr::onAgreeInvitedResp>},
    {ExtNotifyId::RefuseTeamResp, handle<&GNetBehaviorMgr::onRefuseTeamResp>},
    {ExtNotifyId::LeaveTeamResp, handle<&GNetBehaviorMgr::onLeaveTeamResp>},
    {ExtNotifyId::KickFromTeamResp, handle<&GNetBehaviorMgr::onKickFromTeamResp>},
    {ExtNotifyId::KickedFromTeamNotify, handle<&GNetBehaviorMgr::onKickedFromTeamNotify>},
    {ExtNotifyId::ChangeTeamMasterResp, handle<&GNetBehaviorMgr::onChangeTeamMasterResp>},
    {ExtNotifyId::NPCResponse, toScript<answer>},
    {ExtNotifyId::NPCResponseVar1, toScript<answerToInput>},
    {ExtNotifyId::NPCFunctionTypesNotify, handle<&GNetBehaviorMgr::onNPCFunctionTypesNotify>},
    {ExtNotifyId::NPCBuyResponse, handle<&GNetBehaviorMgr::onNPCBuyResponse>},
    {ExtNotifyId::NPCBuyAutoResp, handle<&GNetBehaviorMgr::onNPCBuyAutoResp>},
    {ExtNotifyId::NPCBuyNotify, toScript<buyList, &GNetBehaviorMgr::onNPCBuyNotify>},
    {ExtNotifyId::NPCSellNotify, toScript<sellList, &GNetBehaviorMgr::onNPCSellNotify>},
    {ExtNotifyId::NPCRepair, handle<&GNetBehaviorMgr::onNPCRepair>},
    {ExtNotifyId::NPCSpecialRepair, handle<&GNetBehaviorMgr::onNPCSpecialRepair>},
    {ExtNotifyId::NPCSell2Level, handle<&GNetBehaviorMgr::onNPCSell2Level>},
    {ExtNotifyId::AddFriendResponse, handle<&GNetReqeustMgr::onAddFriendResponse>},
    {ExtNotifyId::DeleteFriendResponse, handle<&GNetReqeustMgr::onDeleteFriendResponse>},
    {ExtNotifyId::AddBlacklistResp, handle<&GNetBehaviorMgr::onAddBlacklistResp>},
    {ExtNotifyId::DeleteBlacklistResp, handle<&GNetBehaviorMgr::onDeleteBlacklistResp>},
    {ExtNotifyId::QueryAllFriendsResp, handle<&GNetBehaviorMgr::onQueryAllFrinedsResp>},
    {ExtNotifyId::QueryAllBlacklistResp, handle<&GNetBehaviorMgr::onQueryAllBlacklistResp>},
    {ExtNotifyId::PlayerOnlineNotify, handle<&GNetBehaviorMgr::onPlayerOnlineNotify>},
    {ExtNotifyId::SendMailResponse, handle<&GNetReqeustMgr::onSendMailResponse>},
    {ExtNotifyId::StallAddGoodsResp, handle<&GNetBehaviorMgr::onStallAddGoodsResp>},
    {ExtNotifyId::StallAddGoodsSplitResp, handle<&GNetBehaviorMgr::onStallAddGoodsSplitResp>},
    {ExtNotifyId::StallDeleteGoodsResp, handle<&GNetBehaviorMgr::onStallDeleteGoodsResp>},
    {ExtNotifyId::StallGetInfoResp, handle<&GNetBehaviorMgr::onStallGetInfoResp>},
    {ExtNotifyId::StallBuyResp, handle<&GNetBehaviorMgr::onStallBuyResp>},
    {ExtNotifyId::StallBuyNotify, handle<&GNetBehaviorMgr::onStallBuyNotify>},
    {ExtNotifyId::LaunchTradeResp, handle<&GNetBehaviorMgr::onLaunchTradeResp>},
    {ExtNotifyId::TradeGoldResp, handle<&GNetBehaviorMgr::onTradeGoldResp>},
    {ExtNotifyId::TradeGoldNotify, handle<&GNetBehaviorMgr::onTradeGoldNotify>},
    {ExtNotifyId::LaunchTradeNotify, handle<&GNetBehaviorMgr::onLaunchTradeNotify>},
    {ExtNotifyId::TradeCanceledNotify, handle<&GNetBehaviorMgr::onTradeCanceledNotify>},
    {ExtNotifyId::TradeRemoteGoodsChangedNotify, handle<&GNetBehaviorMgr::onTradeRemoteGoodsChangedNotify>},
    {ExtNotifyId::TradeAgreedNotify, handle<&GNetBehaviorMgr::onTradeAgreedNotify>},
    {ExtNotifyId::TradeFinishedNotify, handle<&GNetBehaviorMgr::onTradeFinishedNotify>},
    {ExtNotifyId::GuildCreateResp, handle<&GNetBehaviorMgr::onGuildCreateResp>},
    {ExtNotifyId::CloseGuildResponse, handle<&GNetReqeustMgr::onCloseGuildResponse>},
    {ExtNotifyId::GuildInviteResp, handle<&GNetBehaviorMgr::onGuildInviteResp>},
    {ExtNotifyId::GuildInviteNotify, handle<&GNetBehaviorMgr::onGuildInviteNotify>},
    {ExtNotifyId::GuildJoinResp, handle<&GNetBehaviorMgr::onGuildJoinResp>},
    {ExtNotifyId::GuildAddMemberNotify, handle<&GNetBehaviorMgr::onGuildAddMemberNotify>},
    {ExtNotifyId::GuildRejectResp, handle<&GNetBehaviorMgr::onGuildRejectResp>},
    {ExtNotifyId::GuildRejectNotify, handle<&GNetBehaviorMgr::onGuildRejectNotify>},
    {ExtNotifyId::GuildLeaveResp, handle<&GNetBehaviorMgr::onGuildLeaveResp>},
    {ExtNotifyId::GuildLeaveNotify, handle<&GNetBehaviorMgr::onGuildLeaveNotify>},
    {ExtNotifyId::GuildKickResp, handle<&GNetBehaviorMgr::onGuildKickResp>},
    {ExtNotifyId::GuildKickedNotify, handle<&GNetBehaviorMgr::onGuildKickedNotify>},
    {ExtNotifyId::ChangeGuildTitleResp, handle<&GNetBehaviorMgr::onChangeGuildTitleResp>},
    {ExtNotifyId::ChangeGuildTitleNotify, handle<&GNetBehaviorMgr::onChangeGuildTitleNotify>},
    {ExtNotifyId::ChangeNoticeResp, handle<&GNetBehaviorMgr::onChangeNoticeResp>},
    {ExtNotifyId::ChangeNoticeNotify, handle<&GNetBehaviorMgr::onChangeNoticeNotify>},
    {ExtNotifyId::AddLeagueResp, handle<&GNetBehaviorMgr::onAddLeagueResp>},
    {ExtNotifyId::LeagueInviteNotify, handle<&GNetBehaviorMgr::onLeagueInviteNotify>},
    {ExtNotifyId::LeagueInviteAnswerResp, handle<&GNetBehaviorMgr::onLeagueInviteAnswerResp>},
    {ExtNotifyId::LeagueInviteAnswerNotify, handle<&GNetBehaviorMgr::onLeagueInviteAnswerNotify>},
    {ExtNotifyId::GuildAddLeagueNotify, handle<&GNetBehaviorMgr::onGuildAddLeagueNotify>},
    {ExtNotifyId::DeleteLeagueResp, handle<&GNetBehaviorMgr::onDeleteLeagueResp>},
    {ExtNotifyId::GuildDeleteEnemyNotify, handle<&GNetBehaviorMgr::onGuildDeleteEnemyNotify>},
    {ExtNotifyId::GuildDeleteLeagueNotify, handle<&GNetBehaviorMgr::onGuildDeleteLeagueNotify>},
    {ExtNotifyId::GuildWarResp, handle<&GNetBehaviorMgr::onGuildWarResp>},
    {ExtNotifyId::GuildWarNotify, handle<&GNetBehaviorMgr::onGuildWarNotify>},
    {ExtNotifyId::GuildWarStartNotify, handle<&GNetBehaviorMgr::onGuildWarStartNotify>},
    {ExtNotifyId::GuildWarDelayedNotify, handle<&GNetBehaviorMgr::onGuildWarDelayedNotify>},
    {ExtNotifyId::GuildWarStoppedNotify, handle<&GNetBehaviorMgr::onGuildWarStoppedNotify>},
    {ExtNotifyId::GuildWarList, handle<&GNetBehaviorMgr::guildWarNotify>},
    {ExtNotifyId::GuildBasicInfoResp, handle<&GNetBehaviorMgr::onGuildBasicInfoResp>},
    {ExtNotifyId::GuildMembersResp, handle<&GNetBehaviorMgr::onGuildMembersResp>},
    {ExtNotifyId::GuildAddTitleResp, handle<&GNetBehaviorMgr::onGuildAddTitleResp>},
    {ExtNotifyId::GuildAddTitleNotify, handle<&GNetBehaviorMgr::onGuildAddTitleNotify>},
    {ExtNotifyId::DeleteGuildTitleResp, handle<&GNetBehaviorMgr::onDeleteGuildTitleResp>},
    {ExtNotifyId::DeleteGuildTitleNotify, handle<&GNetBehaviorMgr::onDeleteGuildTitleNotify>},
    {ExtNotifyId::UpdateGuildTitleResp, handle<&GNetBehaviorMgr::onUpdateGuildTitleResp>},
    {ExtNotifyId::UpdateGuildTitleNotify, handle<&GNetBehaviorMgr::onUpdateGuildTitleNotify>},
    {ExtNotifyId::GuildMemberOnlineNotify, handle<&GNetBehaviorMgr::onGuildMemberOnlineNotify>},
    {ExtNotifyId::GuildMemberOfflineNotify, handle<&GNetBehaviorMgr::onGuildMemberOfflineNotify>},
    {ExtNotifyId::GoldGemNotifyResp, handle<&GNetBehaviorMgr::onGoldGemNotifyResp>},
    {ExtNotifyId::GoldChangeNotify, handle<&GNetBehaviorMgr::onGoldChangeNotify>},
    {ExtNotifyId::GemChangeNotify, handle<&GNetBehaviorMgr::onGemChangeNotify>},
    {ExtNotifyId::Retreat, handle<&GNetWorkMgr::onResp_Retreat>},
    {ExtNotifyId::GMSetModeResponse, handle<&GNetGMMgr::onGMSetModeResponse>},
    {ExtNotifyId::GMAddGoldResponse, handle<&GNetGMMgr::onGMAddGoldResponse>},
    {ExtNotifyId::GMAddGemResponse, handle<&GNetGMMgr::onGMAddGemResponse>},
    {ExtNotifyId::GMTrackPlayerResponse, handle<&GNetGMMgr::onGMTrackPlayerResponse>},
    {ExtNotifyId::GMSummonPlayerResponse, handle<&GNetGMMgr::onGMSummonPlayerResponse>},
    {ExtNotifyId::GMTransmitResponse, handle<&GNetGMMgr::onGMTransmitResponse>},
    {ExtNotifyId::GMGiveGoodsResponse, handle<&GNetGMMgr::onGMGiveGoodsResponse>},
    {ExtNotifyId::GMAddMonsterResponse, handle<&GNetGMMgr::onGMAddMonsterResponse>},
    {ExtNotifyId::GMSetLevelResponse, handle<&GNetGMMgr::onGMSetLevelResponse>},
    {ExtNotifyId::GMAddSkillResponse, handle<&GNetGMMgr::onGMAddSkillResponse>},
    {ExtNotifyId::GMDecSkillResponse, handle<&GNetGMMgr::onGMDecSkillResponse>},
    {ExtNotifyId::GMSetAttributeResponse, handle<&GNetGMMgr::onGMSetAttributeResponse>},
    {ExtNotifyId::GMClearBagResponse, handle<&GNetGMMgr::onGMClearBagResponse>},
    {ExtNotifyId::SortBag, handle<&GNetWorkMgr::onResp_SortBag>},
    {ExtNotifyId::PetState, handle<&GNetReqeustMgr::onPetState>},
    {ExtNotifyId::LookEquipResponse, handle<&GNetReqeustMgr::onRespLookEquip>},
    {ExtNotifyId::ShopBuyResponse, handle<&GNetBehaviorMgr::onShopBuyResponse>},
    {ExtNotifyId::RanklistAllResponse, handle<&GNetBehaviorMgr::onRanklistAllResponse>},
    {ExtNotifyId::RanklistMagicResponse, handle<&GNetBehaviorMgr::onRanklistMagicResponse>},
    {ExtNotifyId::RanklistTaoistResponse, handle<&GNetBehaviorMgr::onRanklistTaoistResponse>},
    {ExtNotifyId::RanklistWarriorResponse, handle<&GNetBehaviorMgr::onRanklistWarriorResponse>},
    {ExtNotifyId::PetStateNotifyResponse, handle<&GNetBehaviorMgr::onPetStateNotifyResponse>},
    {ExtNotifyId::ScriptNotify, handle<&GNetBehaviorMgr::onScriptNotify>},
    {ExtNotifyId::UserRebornNotify, handle<&GNetBehaviorMgr::onUserRebornNotify>},
    {ExtNotifyId::GuildTalkEnter, handle<&GNetBehaviorMgr::onGuildTalkEnter>},
    {ExtNotifyId::GuildTalkLeave, handle<&GNetBehaviorMgr::onGuildTalkLeave>},
    {ExtNotifyId::GuildEnableTalkNotify, handle<&GNetBehaviorMgr::onGuildEnableTalkNotify>},
    {ExtNotifyId::GuildTalkModeNotify, handle<&GNetBehaviorMgr::onGuildTalkModeNotify>},
    {ExtNotifyId::GuildTalkInfoResp, handle<&GNetBehaviorMgr::onGuildTalkInfoResp>},
    {ExtNotifyId::OccuChangedBroadcast, handle<&GNetBehaviorMgr::onOccuChangedBroadcast>},
    {ExtNotifyId::SexChangeBroadcast, handle<&GNetBehaviorMgr::onSexChangeBroadcast>},
    {ExtNotifyId::RechargeNotify, handle<&GNetBehaviorMgr::onRechargeNotify>},
    {ExtNotifyId::Lua, handle<&GNetWorkMgr::DoGameMessage_Lua>},
    {ExtNotifyId::GuildGetAllResp, handle<&GNetBehaviorMgr::onGuildGetAllResp>},
    {ExtNotifyId::JoinGuildResp, handle<&GNetBehaviorMgr::onJoinGuildResp>},
    {ExtNotifyId::AgreeApplyResp, handle<&GNetBehaviorMgr::onAgreeApplyResp>},
    {ExtNotifyId::RejectApplyResp, handle<&GNetBehaviorMgr::onRejectApplyResp>},
    {ExtNotifyId::GuildEventNotify, handle<&GNetBehaviorMgr::onGuildEventNotify>},
    {ExtNotifyId::RejectApplyNotify, handle<&GNetBehaviorMgr::onRejectApplyNotify>},
    {ExtNotifyId::TGStallGetInfoResp, handle<&GNetBehaviorMgr::onTGStallGetInfoResp>},
    {ExtNotifyId::TGStallAddGoodsResp, handle<&GNetBehaviorMgr::onTGStallAddGoodsResp>},
    {ExtNotifyId::TGStallAddGoodsSplitResp, handle<&GNetBehaviorMgr::onTGStallAddGoodsSplitResp>},
    {ExtNotifyId::TGStallDelGoodsResp, handle<&GNetBehaviorMgr::onTGStallDelGoodsResp>},
    {ExtNotifyId::TGStallGetMoneyResp, handle<&GNetBehaviorMgr::onTGStallGetMoneyResp>},
    {ExtNotifyId::TGStartStallResp, handle<&GNetBehaviorMgr::onTGStartStallResp>},
    {ExtNotifyId::TGStallStopResp, handle<&GNetBehaviorMgr::onTGStallStopResp>},
    {ExtNotifyId::RemoteTGStallInfoResp, handle<&GNetBehaviorMgr::onRemoteTGStallInfoResp>},
    {ExtNotifyId::TGStallBuyResp, handle<&GNetBehaviorMgr::onTGStallBuyResp>},
    {ExtNotifyId::TGStallBuyNotify, handle<&GNetBehaviorMgr::onTGStallBuyNotify>},
    {ExtNotifyId::TGStallStopNotify, handle<&GNetBehaviorMgr::onTGStallStopNotify>},
    {ExtNotifyId::TGStallOnline, handle<&GNetWorkMgr::DoGameMessage_TGStallOnline>},
    {ExtNotifyId::TGStallOffline, handle<&GNetWorkMgr::DoGameMessage_TGStallOffline>},
    {ExtNotifyId::RebornResp, handle<&GNetBehaviorMgr::onRebornResp>},
    {ExtNotifyId::OpenStorePageResp, handle<&GNetBehaviorMgr::onOpenStorePageResp>},
    {ExtNotifyId::LuaAttrNotify, handle<&GNetBehaviorMgr::onLuaAttrNotify>},
    {ExtNotifyId::LuaCustomMessage, handle<&GNetBehaviorMgr::onLuaCustomMessage>},
};

/// The table by id, so that a message finds its function at once.
template <int first, int last, size_t count>
constexpr auto index(const Entry (&entries)[count]) {
  // Both ends belong to the range, hence the 1: from 0 to 255 makes 256 slots, and from 10 to 14
  // would make 5. The empty braces set each slot to null, which is what marks an id without a row.
  // They are needed for that, and constant evaluation could not read slots left unset.
  std::array<Handler, last - first + 1> byId{};
  // Shifts the ids so that the lowest lands in slot 0; with first at 10, id 12 would go to slot 2.
  // An id below first turns into a huge number through size_t, and one above last falls past the
  // end. Both arrays are built at compile time, where an access outside the array is an error, so
  // a wrong range is caught by the build. A repeated id is not caught: it overwrites the earlier
  // handler.
  for (auto& entry : entries) byId[size_t(entry.id - first)] = entry.handler;
  // The slots no row has filled are still null here, and they stay so, as both arrays made from
  // this are constant.
  return byId;
}

// The braces stand for the default comparison and &Entry::id tells what to compare, since Entry
// has no order of its own. The result is a whole row, so its id is taken at the end. The lowest id
// is also the offset of the array: index and extendedHandler must subtract the same value, or each
// lookup would hit a neighbour's handler.
constexpr int firstExtended = std::ranges::min(extendedMessages, {}, &Entry::id).id;
// The highest id that has a row, itself included in the range. An id above 65535 would enlarge the
// array for nothing, since extendedHandler takes an unsigned short and could not be asked for it.
constexpr int lastExtended = std::ranges::max(extendedMessages, {}, &Entry::id).id;
// The bounds are template arguments because they set the length of the array, which must be known
// at compile time. It stays private to this file, and extendedHandler is the way in, because a
// slot number here is not an id but the distance from the lowest one.
constexpr auto extendedIndex = index<firstExtended, lastExtended>(extendedMessages);

}  // namespace

// Here the slot is the id itself, with no offset, and the 256 slots cover each value an unsigned
// char can hold; an id of a wider type needs a check of its range before it is used as index.
// Slots without a row are null and must not be passed to dispatch. With constinit the array is
// complete before any code runs at startup, so its use does not depend on the order in which other
// files set up their globals.
constinit const std::array<Handler, 256> gameHandlers = index<0, 255>(gameMessages);

// The try covers the whole body, so CutShort is caught from however deep in the handler's calls it
// is thrown. Other exceptions pass on to the caller. The handler must not be null, as it is called
// without a check. A handler is left at the point of the throw and nothing it has already done is
// undone, so one that must not stop halfway should read all its fields before it changes anything.
int dispatch(Handler handler, int id, GMsg* msg) try { return handler(msg); } catch (const CutShort&) {
  // The id is only needed for this line and plays no part in choosing the handler. The text does
  // not say which of the two lists the number belongs to.
  engine::log("game message %d is cut short\n", id);
  return 0;
}

// The range is checked before the offset is subtracted, as the array covers only the ids from the
// lowest to the highest row. If these were 10 and 14, id 12 would read slot 2, while 9 and 15
// would give null without touching the array. Null also comes back for a number inside the range
// that has no row, so the caller needs just one test for both cases, and has to make it before
// dispatch. The id is widened to int for the comparisons, the type of both bounds.
Handler extendedHandler(unsigned short id) {
  return id >= firstExtended && id <= lastExtended ? extendedIndex[size_t(id - firstExtended)] : nullptr;
}

}  // namespace GNET
