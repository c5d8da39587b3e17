/*
 * Fills in what GameRoot leaves to the desktop: a table from window ids to the functions that make
 * the windows, the HUD, the tips and the layer that carries goods. The default constructor hands
 * the table and the desktop look down to GameRoot. A root that needs other windows can pass its
 * own table, or override the lookup as the game scene's root does.
 */
#include "ui/desktop/root/WorldView.h"

#include "model/ModelManager.h"
#include "model/tip/AttrModel.h"
#include "ui/common/root/Depth.h"
#include "ui/desktop/character/RoleViews.h"
#include "ui/desktop/gm/GMView.h"
#include "ui/desktop/goods/BagView.h"
#include "ui/desktop/goods/MoveGoodWidget.h"
#include "ui/desktop/guild/GuildView.h"
#include "ui/desktop/hud/GameMainView.h"
#include "ui/desktop/npc/NpcView.h"
#include "ui/desktop/ranking/RankView.h"
#include "ui/desktop/settings/SetMenuView.h"
#include "ui/desktop/shop/ShopViews.h"
#include "ui/desktop/team/TeamView.h"
#include "ui/desktop/tip/DesktopTips.h"
#include "ui/desktop/trade/TradeViews.h"
#include "ui/desktop/voice/SpeechView.h"

namespace GGAME {

// Npc, NpcPop and NpcTreasure share one maker, so these windows differ by id and not by type. An
// id without a row has no maker here, as with WindowId::Chat.
constexpr WindowMaker makers[] = {
    {WindowId::Bag, makeWindow<BagView>},
    {WindowId::Team, makeWindow<TeamView>},
    {WindowId::Role, makeWindow<RolePropertyMainView>},
    {WindowId::Zodiac, makeWindow<RoleZodiacView>},
    {WindowId::Asterism, makeWindow<AsterismView>},
    {WindowId::SkillKey, makeWindow<RoleSkillSetDialog>},
    {WindowId::RemoteRole, makeWindow<RoleRemotePropertyMainView>},
    {WindowId::RemoteZodiac, makeWindow<RoleRemoteZodiacView>},
    {WindowId::RemoteAsterism, makeWindow<RoleRemoteAsterismView>},
    {WindowId::Settings, makeWindow<SetMenuView>},
    {WindowId::GM, makeWindow<GMView>},
    {WindowId::Npc, makeWindow<NpcView>},
    {WindowId::NpcPop, makeWindow<NpcView>},
    {WindowId::NpcTreasure, makeWindow<NpcView>},
    {WindowId::Shop, makeWindow<ShopView>},
    {WindowId::Store, makeWindow<GoodStore>},
    {WindowId::Consign, makeWindow<ConsignView>},
    {WindowId::Trade, makeWindow<TradeView>},
    {WindowId::Stall, makeWindow<StallView>},
    {WindowId::StallRemote, makeWindow<StallRemoteView>},
    {WindowId::StallDialog, makeWindow<StallDialog>},
    {WindowId::Guild, makeWindow<GuildView>},
    {WindowId::GuildApply, makeWindow<GuildApplyView>},
    {WindowId::GuildApplyList, makeWindow<GuildApplyListView>},
    {WindowId::Speech, makeWindow<SpeechView>},
    {WindowId::SpeechAuth, makeWindow<SpeechAuthView>},
    {WindowId::Rank, makeWindow<RankView>},
};

// The span only views the table and owns nothing, which holds because the table lives as long as
// the program.
WorldView::WorldView() : WorldView(makers) {}

void WorldView::addHud() { hud_ = add(GameMainView::create(), Depth::Hud); }

// Closing the tip also clears the last good in the attribute model, so that state doesn't outlive
// the tip.
void WorldView::closeTipDialog() {
  GameRoot::closeTipDialog();
  GMODEL::models()->getAttrModel()->clearLastGood();
}

void WorldView::addOverlays() {
  addTips(desktopTips);

  carrier_ = add(MoveGoodWidget::create(), Depth::Carrier);
}

}  // namespace GGAME
