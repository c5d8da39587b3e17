// Requests of all features that wait for no answer, and what the servers tell about these features.
// The messages of each topic are defined in net/messages/.
#pragma once

#include <vector>

#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GGAME {
// A fixed underlying type lets the enum be passed by value with just this declaration. It has to
// be the same type in the full definition.
enum SkillKey : int;
// Known by name alone, which is enough for a reference. Code that reads its fields needs the
// definition.
struct Message;
}  // namespace GGAME

namespace GNET {

class GNetBehaviorMgr : public Singleton<GNetBehaviorMgr> {
 public:
  // Leaving the game
  void requestOut();
  void requestLeaveQuote(int value);  // the stall stays behind

  // The player on the map
  void requestBroadcastTurn(int direction);
  // The id has 16 bits. A wider number is cut to its low ones without an error, so 65537 would ask
  // for door 1.
  void requestOpenGate(unsigned short doorId);
  void requestQuery(int direction);
  void requestChangeHair(int hair);
  void requestChangeFashion(int shown);
  void requestChangeAtkMode(int mode);
  void requestReborn();
  // An int doesn't turn into a SkillKey by itself, so swapped arguments won't compile here.
  void requestUpdateSkillShortcut(int skill, GGAME::SkillKey key);
  void requestSkillExpNotify(bool open);
  void requestActiveGame();  // the player has read the advert
  void requestStallGetInto(unsigned short playerId);

  // Goods and money
  void requestUseGoods(int container, int cell);
  // Four plain ints, the source first: from cell 5 of container 0 to cell 7 of container 1 is (0,
  // 5, 1, 7). The compiler notices no mix-up.
  void requestMoveGoods(int fromContainer, int fromCell, int toContainer, int toCell);
  // One call makes one message for all ids, with the position in front of them.
  void requestPickupGoods(unsigned short x, unsigned short y, const std::vector<unsigned short>& ids);
  // The count stands last, behind both places, and has 16 bits: 65536 would become 0.
  void requestMoveGoodsSplit(int fromContainer, int fromCell, int toContainer, int toCell, unsigned short count);
  void requestThrowGoods(int container, int cell);
  void requestThrowGoodsSplit(int container, int cell, unsigned short count);
  // The amount is unsigned. A negative int would turn into a huge one, -1 into 4294967295, so the
  // caller has to rule it out beforehand.
  void requestThrowGold(unsigned gold);
  // Gold and gem stand between the cell and the count. All four are numbers that convert into each
  // other silently, so the order needs care.
  void requestStallAddGoodsSplit(int bagCell, unsigned gold, unsigned gem, unsigned short count);
  void requestOpenGoldGemNotify();
  void requestCloseGoldGemNotify();
  void requestSortBag();
  void onUseGoodsErrorResp(GMsg* msg);
  void onMoveGoodsErrorResp(GMsg* msg);
  void onMoveGoodsSplitErrResp(GMsg* msg);
  // Differs from the next function by a few letters of its name and takes the same argument, so
  // the wrong one of the two compiles as well.
  void onThrowGoodsErrorResp(GMsg* msg);
  void onThrowGoodsErrResp(GMsg* msg);
  void onThrowGoldResp(GMsg* msg);
  void onDeleteGoods(GMsg* msg);
  void onGoodsAttribute(GMsg* msg);
  void onStallAddGoodsSplitResp(GMsg* msg);
  void onGoldGemNotifyResp(GMsg* msg);
  void onGoldChangeNotify(GMsg* msg);
  void onGemChangeNotify(GMsg* msg);

  // Chat and errors
  void requestSendMessage(const GGAME::Message& message);  // of a channel that players can write to
  void onSendPlayerError(GMsg* msg);
  void onReceiveChatMsg(GMsg* msg);
  void onReceiveErrorMsg(GMsg* msg);
  void onReceiveCustomMsg(GMsg* msg);
  void onReceiveSystemMsg(GMsg* msg);

  // Teams
  void requestChangeTeamMode(bool open);
  void requestChangePickMode(uint8_t mode);
  void requestCreateTeam(const std::string& name, uint8_t pickMode);  // invites
  void requestAgreeInvited(uint16_t teamId);
  // Refusing takes a name beside the team's id, while agreeing takes the id alone. A caller that
  // offers both answers has to keep both values until the player decides.
  void requestRefuseTeam(uint16_t teamId, const std::string& name);
  void requestLeavaTeam();
  void requestKickFromTeam(const std::string& name);
  void requestChangeTeamMaster(const std::string& name);
  void onChangeTeamModeResp(GMsg* msg);
  void onChangePickModeResp(GMsg* msg);
  void onCreateTeamResp(GMsg* msg);
  void onInvitedTeamNotify(GMsg* msg);
  void onAgreeInvitedResp(GMsg* msg);
  void onRefuseTeamResp(GMsg* msg);
  void onLeaveTeamResp(GMsg* msg);
  void onKickFromTeamResp(GMsg* msg);
  void onKickedFromTeamNotify(GMsg* msg);
  void onChangeTeamMasterResp(GMsg* msg);

  // Wear of goods, attributes, attack mode
  void requestOpenGoodsDuration();
  void requestCloseGoodsDuration();
  // One function with a flag, where the wear of goods has one function to open and another to
  // close.
  void requestOpenAttr(bool open);
  void onGoodsDurationNotify(GMsg* msg);
  void onGoodsDurationNotify2(GMsg* msg);
  void onAttrNotify(GMsg* msg);
  void onChangeAtkMode(GMsg* msg);

  // Buying, selling and repairing at NPCs
  void requestMoveGoodForSell(uint8_t kind, uint8_t slot, uint16_t npc);
  // The same arguments as for selling: kind and slot are a byte each, 0 to 255, and the NPC comes
  // last with 16 bits.
  void requestMoveGoodForRepair(uint8_t kind, uint8_t slot, uint16_t npc);
  void requestMoveGoodForSRepair(uint8_t kind, uint8_t slot, uint16_t npc);
  // Three numbers of the same type: NPC, table, goods. The automatic purchase below leaves out the
  // goods, so this is the one for a certain item.
  void requestNPCBuy(uint16_t npc, uint16_t tableId, uint16_t goodsId);
  void requestNPCBuyAuto(uint16_t npc, uint16_t tableId);
  // Names the NPC only. What is to be sold isn't among the arguments, nor is it for the two
  // repairs below.
  void requestNPCSell(uint16_t npc);
  void requestNPCRepair(uint16_t npc);
  void requestNPCSRepair(uint16_t npc);
  // The size of a page stands in front of its number. Both are a byte, so a size of 256 would
  // become 0.
  void requestNPCGoods(uint16_t npc, uint16_t tableId, uint8_t pageSize, uint8_t page);
  void onMoveGoodForSellResp(GMsg* msg);
  void onMoveGoodForRepairResp(GMsg* msg);
  void onMoveGoodForSRepairResp(GMsg* msg);
  void onNPCFunctionTypesNotify(GMsg* msg);
  void onNPCBuyResponse(GMsg* msg);
  void onNPCBuyAutoResp(GMsg* msg);
  void onNPCBuyNotify(GMsg* msg);
  void onNPCSellNotify(GMsg* msg);
  void onNPCRepair(GMsg* msg);
  void onNPCSpecialRepair(GMsg* msg);
  void onNPCSell2Level(GMsg* msg);

  // Friends and blacklist
  void requestAddBlacklist(const std::string& name);
  void requestDeleteBlacklist(const std::string& name);
  void requestQueryAllFriends();
  void requestQueryAllBlacklist();
  void requestIsPlayerOnline(const std::string& name);  // its answer isn't listened to
  void onAddBlacklistResp(GMsg* msg);
  void onDeleteBlacklistResp(GMsg* msg);
  void onQueryAllFrinedsResp(GMsg* msg);
  void onQueryAllBlacklistResp(GMsg* msg);
  void onPlayerOnlineNotify(GMsg* msg);

  // Guild members
  void requestGuildInvite(const std::string& name);
  void requestGuildJoin(const std::string& guild);
  // Two strings, the guild first and then the player who invited. Joining needs the guild only.
  void requestGuildReject(const std::string& guild, const std::string& inviter);
  void requestGuildLeave();
  void requestGuildKick(const std::string& name);
  void requestGetGuildBasicInfo();
  void requestGetGuildMembers();
  void onGuildCreateResp(GMsg* msg);
  void onGuildInviteResp(GMsg* msg);
  void onGuildInviteNotify(GMsg* msg);
  void onGuildJoinResp(GMsg* msg);
  void onGuildAddMemberNotify(GMsg* msg);
  void onGuildRejectResp(GMsg* msg);
  void onGuildRejectNotify(GMsg* msg);
  void onGuildLeaveResp(GMsg* msg);
  void onGuildLeaveNotify(GMsg* msg);
  void onGuildKickResp(GMsg* msg);
  void onGuildKickedNotify(GMsg* msg);
  void onGuildBasicInfoResp(GMsg* msg);
  void onGuildMembersResp(GMsg* msg);
  void onGuildMemberOnlineNotify(GMsg* msg);
  void onGuildMemberOfflineNotify(GMsg* msg);

  // Guild titles, alliances, wars, applications
  void requestChangeGuildTitle(const std::string& member, const std::string& title);
  void requestChangeNotice(const std::string& notice);
  void requestAddLeague(const std::string& guild);
  // Yes and no go through the same function here, told apart by the flag. An invitation to a guild
  // has two functions instead, requestGuildJoin and requestGuildReject.
  void requestLeagueInviteAnswer(const std::string& guild, const std::string& master, bool accept);
  void requestDeleteLeague(const std::string& guild);
  void requestGuildWar(const std::string& guild);
  void requestGuildAddTitle(const std::string& title);
  void requestDeleteGuildTitle(const std::string& title);
  // The old title comes first. Both are strings, so a swapped call compiles and asks for the
  // opposite change.
  void requestUpdateGuildTitle(const std::string& oldTitle, const std::string& newTitle);
  void requestGuildGetAll();
  // Belongs to the applications, while requestGuildJoin stands among the members' invitations.
  // Both take just the name of a guild, so only the function's name tells them apart.
  void requestJoinGuild(const std::string& guild);
  void requestAgreeApply(const std::string& name);
  void requestRejectApply(const std::string& name);
  void requestGuildEvent();
  void onChangeGuildTitleResp(GMsg* msg);
  void onChangeGuildTitleNotify(GMsg* msg);
  void onChangeNoticeResp(GMsg* msg);
  void onChangeNoticeNotify(GMsg* msg);
  void onAddLeagueResp(GMsg* msg);
  void onLeagueInviteNotify(GMsg* msg);
  void onLeagueInviteAnswerResp(GMsg* msg);
  void onLeagueInviteAnswerNotify(GMsg* msg);
  void onGuildAddLeagueNotify(GMsg* msg);
  void onDeleteLeagueResp(GMsg* msg);
  void onGuildDeleteEnemyNotify(GMsg* msg);
  void onGuildDeleteLeagueNotify(GMsg* msg);
  void onGuildWarResp(GMsg* msg);
  void onGuildWarNotify(GMsg* msg);
  void onGuildWarStartNotify(GMsg* msg);
  void onGuildWarDelayedNotify(GMsg* msg);
  void onGuildWarStoppedNotify(GMsg* msg);
  // A function of its own beside onGuildWarNotify, not an overload of it. Whoever connects a
  // message has to pick between the two by name.
  void guildWarNotify(GMsg* msg);
  void onGuildAddTitleResp(GMsg* msg);
  void onGuildAddTitleNotify(GMsg* msg);
  void onDeleteGuildTitleResp(GMsg* msg);
  void onDeleteGuildTitleNotify(GMsg* msg);
  void onUpdateGuildTitleResp(GMsg* msg);
  void onUpdateGuildTitleNotify(GMsg* msg);
  void onGuildGetAllResp(GMsg* msg);
  void onJoinGuildResp(GMsg* msg);
  void onAgreeApplyResp(GMsg* msg);
  void onRejectApplyResp(GMsg* msg);
  void onGuildEventNotify(GMsg* msg);
  void onRejectApplyNotify(GMsg* msg);

  // Trade
  void requestLaunchTrade(unsigned short partnerId);
  // Signed, unlike the gold of stalls and of requestThrowGold, so a negative amount enters this
  // call unchanged.
  void requestTradeGoldAdd(int amount);
  void requestCancelTrade();
  void requestAgreeTrade();
  void onLaunchTradeResp(GMsg* msg);
  void onTradeGoldResp(GMsg* msg);
  void onTradeGoldNotify(GMsg* msg);
  void onLaunchTradeNotify(GMsg* msg);
  void onTradeCanceledNotify(GMsg* msg);
  void onTradeRemoteGoodsChangedNotify(GMsg* msg);
  void onTradeAgreedNotify(GMsg* msg);
  void onTradeFinishedNotify(GMsg* msg);

  // Stalls
  void requestStall(const std::string& name);
  void requestStallStop();
  void requestStallAddGoods(int bagCell, unsigned gold, unsigned gem);
  void requestStallDeleteGoods(int stallCell);
  void requestStallBuy(unsigned short ownerId, int stallCell);
  // The total, not the increase: who has bought 4 and wants 2 more passes 6. A byte holds at most
  // 255.
  void buyStallCell(unsigned char cells);  // how many bought ones there shall be in all
  void onBuyStallCellResp(GMsg* msg);
  void onStallAddGoodsResp(GMsg* msg);
  void onStallDeleteGoodsResp(GMsg* msg);
  void onStallGetInfoResp(GMsg* msg);
  void onStallBuyResp(GMsg* msg);
  void onStallBuyNotify(GMsg* msg);

  // Offline stalls
  void requestTGStallGetInfo();
  void requestTGStallAddGoods(int bagCell, unsigned gold, unsigned gem);
  // The arguments and their order are those of requestStallAddGoodsSplit. Only the name decides
  // which kind of stall the goods go to.
  void requestTGStallAddGoodsSplit(int bagCell, unsigned gold, unsigned gem, unsigned short count);
  void requestTGStallGetMoney();
  void requestTGStartStall(const std::string& name);
  void requestTGStallStop();
  void requestRemoteTGStallInfo(unsigned short ownerId);
  void requestTGStallBuy(unsigned short ownerId, int stallCell);
  void requestTGStallDelGoods(int stallCell);
  void onStallOfflineResp(GMsg* msg);
  void onTGStallGetInfoResp(GMsg* msg);
  void onTGStallAddGoodsResp(GMsg* msg);
  void onTGStallAddGoodsSplitResp(GMsg* msg);
  void onTGStallDelGoodsResp(GMsg* msg);
  void onTGStallGetMoneyResp(GMsg* msg);
  void onTGStartStallResp(GMsg* msg);
  void onTGStallStopResp(GMsg* msg);
  void onRemoteTGStallInfoResp(GMsg* msg);
  void onTGStallBuyResp(GMsg* msg);
  void onTGStallBuyNotify(GMsg* msg);
  void onTGStallStopNotify(GMsg* msg);

  // Shop, rankings, state of players
  void onTransmigrationNotify(GMsg* msg);
  void onOfficialNotify(GMsg* msg);
  void onWuShenNotify(GMsg* msg);
  // Goods first, then how many: three pieces of goods 120 is (120, 3). Swapped, it would mean 120
  // pieces of goods 3.
  void requestShopBuy(uint16_t goodsId, uint16_t count);
  void requestOpenStorePage(uint16_t lastPage);
  void onShopBuyResponse(GMsg* msg);
  void onRanklistAllResponse(GMsg* msg);
  void onRanklistMagicResponse(GMsg* msg);
  void onRanklistTaoistResponse(GMsg* msg);
  void onRanklistWarriorResponse(GMsg* msg);
  void onPetStateNotifyResponse(GMsg* msg);
  void onScriptNotify(GMsg* msg);
  void onUserRebornNotify(GMsg* msg);
  void onOccuChangedBroadcast(GMsg* msg);
  void onSexChangeBroadcast(GMsg* msg);
  void onRechargeNotify(GMsg* msg);
  void onRebornResp(GMsg* msg);
  void onOpenStorePageResp(GMsg* msg);
  void onLuaAttrNotify(GMsg* msg);
  void onLuaCustomMessage(GMsg* msg);

  // Asking for rankings
  void requestRanklistAll();
  // Each ranking has its own request here and its own response function above. One more ranking
  // needs both.
  void requestRanklistMagic();
  void requestRanklistTaoist();
  void requestRanklistWarrior();

  // Guild voice chat
  void requestGuildTalkEnter();
  void requestGuildTalkInfo();
  void requestGuildTalkLeave();
  void requestGuildTalkMode(unsigned char mode);  // 0: only masters may speak
  // The flag is a byte and not a bool. A bool that is passed in arrives as 0 or 1.
  void requestGuildEnableTalk(const std::string& name, unsigned char talk);
  void onGuildTalkEnter(GMsg* msg);
  void onGuildTalkLeave(GMsg* msg);
  void onGuildEnableTalkNotify(GMsg* msg);
  void onGuildTalkModeNotify(GMsg* msg);
  void onGuildTalkInfoResp(GMsg* msg);
};

}  // namespace GNET
