#include "ui/desktop/root/WorldView.h"

#include "model/ModelManager.h"
#include "model/tips/AttrModel.h"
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

GameRoot::MakeWindow WorldView::makerOf(WindowId id) const {
  switch (id) {
      // Goods
    case WindowId::Bag:
      return maker<BagView>;

      // The team
    case WindowId::Team:
      return maker<TeamView>;

      // The character
    case WindowId::Role:
      return maker<RolePropertyMainView>;
    case WindowId::Zodiac:
      return maker<RoleZodiacView>;
    case WindowId::Asterism:
      return maker<AsterismView>;
    case WindowId::SkillKey:
      return maker<RoleSkillSetDialog>;
    case WindowId::RemoteRole:
      return maker<RoleRemotePropertyMainView>;
    case WindowId::RemoteZodiac:
      return maker<RoleRemoteZodiacView>;
    case WindowId::RemoteAsterism:
      return maker<RoleRemoteAsterismView>;

      // Settings
    case WindowId::Settings:
      return maker<SetMenuView>;
    case WindowId::GM:
      return maker<GMView>;

      // NPCs
    case WindowId::Npc:
    case WindowId::NpcPop:
    case WindowId::NpcTreasure:
      return maker<NpcView>;

      // Shops
    case WindowId::Shop:
      return maker<ShopView>;
    case WindowId::Store:
      return maker<GoodStore>;
    case WindowId::Consign:
      return maker<ConsignView>;

      // Trade
    case WindowId::Trade:
      return maker<TradeView>;
    case WindowId::Stall:
      return maker<StallView>;
    case WindowId::StallRemote:
      return maker<StallRemoteView>;
    case WindowId::StallDialog:
      return maker<StallDialog>;

      // The guild
    case WindowId::Guild:
      return maker<GuildView>;
    case WindowId::GuildApply:
      return maker<GuildApplyView>;
    case WindowId::GuildApplyList:
      return maker<GuildApplyListView>;

      // Voice and rankings
    case WindowId::Speech:
      return maker<SpeechView>;
    case WindowId::SpeechAuth:
      return maker<SpeechAuthView>;
    case WindowId::Rank:
      return maker<RankView>;

    default:
      return nullptr;
  }
}

void WorldView::addHud() { hud_ = add(GameMainView::create(), HudDepth); }

void WorldView::closeTipDialog() {
  GameRoot::closeTipDialog();
  GMODEL::models()->getAttrModel()->clearLastGood();
}

void WorldView::addOverlays() {
  addTips(desktopTips);

  carrier_ = add(MoveGoodWidget::create(), CarrierDepth);
}

}  // namespace GGAME
