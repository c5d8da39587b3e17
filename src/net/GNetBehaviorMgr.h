// Requests of all features that wait for no answer, and what the servers tell about these features.
#pragma once

#include <vector>

#include "base/Pending.h"
#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GNET {

class GNetBehaviorMgr : public Singleton<GNetBehaviorMgr> {
 public:
  // Goods and money
  void requestPickupGoods(unsigned short x, unsigned short y, const std::vector<unsigned short>& ids);
  void onUseGoodsErrorResp(GMsg*) { PENDING(); }
  void onMoveGoodsErrorResp(GMsg*) { PENDING(); }
  void onMoveGoodsSplitErrResp(GMsg*) { PENDING(); }
  void onThrowGoodsErrorResp(GMsg*) { PENDING(); }
  void onThrowGoodsErrResp(GMsg*) { PENDING(); }
  void onThrowGoldResp(GMsg*) { PENDING(); }
  void onDeleteGoods(GMsg*) { PENDING(); }
  void onGoodsAttribute(GMsg*) { PENDING(); }
  void onStallAddGoodsSplitResp(GMsg*) { PENDING(); }
  void onGoldGemNotifyResp(GMsg*) { PENDING(); }
  void onGoldChangeNotify(GMsg*) { PENDING(); }
  void onGemChangeNotify(GMsg*) { PENDING(); }

  // Chat and errors
  void onSendPlayerError(GMsg*) { PENDING(); }
  void onReceiveChatMsg(GMsg*) { PENDING(); }
  void onReceiveErrorMsg(GMsg*) { PENDING(); }
  void onReceiveCustomMsg(GMsg*) { PENDING(); }
  void onReceiveSystemMsg(GMsg*) { PENDING(); }

  // Teams
  void onChangeTeamModeResp(GMsg*) { PENDING(); }
  void onChangePickModeResp(GMsg*) { PENDING(); }
  void onCreateTeamResp(GMsg*) { PENDING(); }
  void onInvitedTeamNotify(GMsg*) { PENDING(); }
  void onAgreeInvitedResp(GMsg*) { PENDING(); }
  void onRefuseTeamResp(GMsg*) { PENDING(); }
  void onLeaveTeamResp(GMsg*) { PENDING(); }
  void onKickFromTeamResp(GMsg*) { PENDING(); }
  void onKickedFromTeamNotify(GMsg*) { PENDING(); }
  void onChangeTeamMasterResp(GMsg*) { PENDING(); }

  // Wear of goods, attributes, attack mode
  void onGoodsDurationNotify(GMsg*) { PENDING(); }
  void onGoodsDurationNotify2(GMsg*) { PENDING(); }
  void onAttrNotify(GMsg*) { PENDING(); }
  void onChangeAtkMode(GMsg*) { PENDING(); }

  // Buying, selling and repairing at NPCs
  void onMoveGoodForSellResp(GMsg*) { PENDING(); }
  void onMoveGoodForRepairResp(GMsg*) { PENDING(); }
  void onMoveGoodForSRepairResp(GMsg*) { PENDING(); }
  void onNPCFunctionTypesNotify(GMsg*) { PENDING(); }
  void onNPCBuyResponse(GMsg*) { PENDING(); }
  void onNPCBuyAutoResp(GMsg*) { PENDING(); }
  void onNPCBuyNotify(GMsg*) { PENDING(); }
  void onNPCSellNotify(GMsg*) { PENDING(); }
  void onNPCRepair(GMsg*) { PENDING(); }
  void onNPCSpecialRepair(GMsg*) { PENDING(); }
  void onNPCSell2Level(GMsg*) { PENDING(); }

  // Friends and blacklist
  void onAddBlacklistResp(GMsg*) { PENDING(); }
  void onDeleteBlacklistResp(GMsg*) { PENDING(); }
  void onQueryAllFrinedsResp(GMsg*) { PENDING(); }
  void onQueryAllBlacklistResp(GMsg*) { PENDING(); }
  void onPlayerOnlineNotify(GMsg*) { PENDING(); }

  // Guild members
  void onGuildCreateResp(GMsg*) { PENDING(); }
  void onGuildInviteResp(GMsg*) { PENDING(); }
  void onGuildInviteNotify(GMsg*) { PENDING(); }
  void onGuildJoinResp(GMsg*) { PENDING(); }
  void onGuildAddMemberNotify(GMsg*) { PENDING(); }
  void onGuildRejectResp(GMsg*) { PENDING(); }
  void onGuildRejectNotify(GMsg*) { PENDING(); }
  void onGuildLeaveResp(GMsg*) { PENDING(); }
  void onGuildLeaveNotify(GMsg*) { PENDING(); }
  void onGuildKickResp(GMsg*) { PENDING(); }
  void onGuildKickedNotify(GMsg*) { PENDING(); }
  void onGuildBasicInfoResp(GMsg*) { PENDING(); }
  void onGuildMembersResp(GMsg*) { PENDING(); }
  void onGuildMemberOnlineNotify(GMsg*) { PENDING(); }
  void onGuildMemberOfflineNotify(GMsg*) { PENDING(); }

  // Guild titles, alliances, wars, applications
  void onChangeGuildTitleResp(GMsg*) { PENDING(); }
  void onChangeGuildTitleNotify(GMsg*) { PENDING(); }
  void onChangeNoticeResp(GMsg*) { PENDING(); }
  void onChangeNoticeNotify(GMsg*) { PENDING(); }
  void onAddLeagueResp(GMsg*) { PENDING(); }
  void onLeagueInviteNotify(GMsg*) { PENDING(); }
  void onLeagueInviteAnswerResp(GMsg*) { PENDING(); }
  void onLeagueInviteAnswerNotify(GMsg*) { PENDING(); }
  void onGuildAddLeagueNotify(GMsg*) { PENDING(); }
  void onDeleteLeagueResp(GMsg*) { PENDING(); }
  void onGuildDeleteEnemyNotify(GMsg*) { PENDING(); }
  void onGuildDeleteLeagueNotify(GMsg*) { PENDING(); }
  void onGuildWarResp(GMsg*) { PENDING(); }
  void onGuildWarNotify(GMsg*) { PENDING(); }
  void onGuildWarStartNotify(GMsg*) { PENDING(); }
  void onGuildWarDelayedNotify(GMsg*) { PENDING(); }
  void onGuildWarStoppedNotify(GMsg*) { PENDING(); }
  void guildWarNotify(GMsg*) { PENDING(); }
  void onGuildAddTitleResp(GMsg*) { PENDING(); }
  void onGuildAddTitleNotify(GMsg*) { PENDING(); }
  void onDeleteGuildTitleResp(GMsg*) { PENDING(); }
  void onDeleteGuildTitleNotify(GMsg*) { PENDING(); }
  void onUpdateGuildTitleResp(GMsg*) { PENDING(); }
  void onUpdateGuildTitleNotify(GMsg*) { PENDING(); }
  void onGuildGetAllResp(GMsg*) { PENDING(); }
  void onJoinGuildResp(GMsg*) { PENDING(); }
  void onAgreeApplyResp(GMsg*) { PENDING(); }
  void onRejectApplyResp(GMsg*) { PENDING(); }
  void onGuildEventNotify(GMsg*) { PENDING(); }
  void onRejectApplyNotify(GMsg*) { PENDING(); }

  // Trade
  void onLaunchTradeResp(GMsg*) { PENDING(); }
  void onTradeGoldResp(GMsg*) { PENDING(); }
  void onTradeGoldNotify(GMsg*) { PENDING(); }
  void onLaunchTradeNotify(GMsg*) { PENDING(); }
  void onTradeCanceledNotify(GMsg*) { PENDING(); }
  void onTradeRemoteGoodsChangedNotify(GMsg*) { PENDING(); }
  void onTradeAgreedNotify(GMsg*) { PENDING(); }
  void onTradeFinishedNotify(GMsg*) { PENDING(); }

  // Stalls
  void onBuyStallCellResp(GMsg*) { PENDING(); }
  void onStallAddGoodsResp(GMsg*) { PENDING(); }
  void onStallDeleteGoodsResp(GMsg*) { PENDING(); }
  void onStallGetInfoResp(GMsg*) { PENDING(); }
  void onStallBuyResp(GMsg*) { PENDING(); }
  void onStallBuyNotify(GMsg*) { PENDING(); }

  // Offline stalls
  void onStallOfflineResp(GMsg*) { PENDING(); }
  void onTGStallGetInfoResp(GMsg*) { PENDING(); }
  void onTGStallAddGoodsResp(GMsg*) { PENDING(); }
  void onTGStallAddGoodsSplitResp(GMsg*) { PENDING(); }
  void onTGStallDelGoodsResp(GMsg*) { PENDING(); }
  void onTGStallGetMoneyResp(GMsg*) { PENDING(); }
  void onTGStartStallResp(GMsg*) { PENDING(); }
  void onTGStallStopResp(GMsg*) { PENDING(); }
  void onRemoteTGStallInfoResp(GMsg*) { PENDING(); }
  void onTGStallBuyResp(GMsg*) { PENDING(); }
  void onTGStallBuyNotify(GMsg*) { PENDING(); }
  void onTGStallStopNotify(GMsg*) { PENDING(); }

  // Shop, rankings, state of players
  void onTransmigrationNotify(GMsg*) { PENDING(); }
  void onOfficialNotify(GMsg*) { PENDING(); }
  void onWuShenNotify(GMsg*) { PENDING(); }
  void onShopBuyResponse(GMsg*) { PENDING(); }
  void onRanklistAllResponse(GMsg*) { PENDING(); }
  void onRanklistMagicResponse(GMsg*) { PENDING(); }
  void onRanklistTaoistResponse(GMsg*) { PENDING(); }
  void onRanklistWarriorResponse(GMsg*) { PENDING(); }
  void onPetStateNotifyResponse(GMsg*) { PENDING(); }
  void onScriptNotify(GMsg*) { PENDING(); }
  void onUserRebornNotify(GMsg*) { PENDING(); }
  void onOccuChangedBroadcast(GMsg*) { PENDING(); }
  void onSexChangeBroadcast(GMsg*) { PENDING(); }
  void onRechargeNotify(GMsg*) { PENDING(); }
  void onRebornResp(GMsg*) { PENDING(); }
  void onOpenStorePageResp(GMsg*) { PENDING(); }
  void onLuaAttrNotify(GMsg*) { PENDING(); }
  void onLuaCustomMessage(GMsg*) { PENDING(); }

  // Guild voice chat
  void onGuildTalkEnter(GMsg*) { PENDING(); }
  void onGuildTalkLeave(GMsg*) { PENDING(); }
  void onGuildEnableTalkNotify(GMsg*) { PENDING(); }
  void onGuildTalkModeNotify(GMsg*) { PENDING(); }
  void onGuildTalkInfoResp(GMsg*) { PENDING(); }
};

}  // namespace GNET
