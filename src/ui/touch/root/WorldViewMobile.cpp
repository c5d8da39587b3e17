#include "ui/touch/root/WorldViewMobile.h"

#include "res/GShadowMgr.h"
#include "ui/touch/character/RoleViewsMobile.h"
#include "ui/touch/chat/MessageChatMobile.h"
#include "ui/touch/gm/GMViewMobile.h"
#include "ui/touch/goods/BagViewMobile.h"
#include "ui/touch/goods/MoveGoodWidgetMobile.h"
#include "ui/touch/guild/GuildViewMobile.h"
#include "ui/touch/hud/GameMainViewMobile.h"
#include "ui/touch/map/MapViewMobile.h"
#include "ui/touch/npc/NpcViewMobile.h"
#include "ui/touch/pad/SkillTouchListMobile.h"
#include "ui/touch/pad/SkillViewMobile.h"
#include "ui/touch/ranking/RankViewMobile.h"
#include "ui/touch/settings/SetMenuViewMobile.h"
#include "ui/touch/shop/RechargeViews.h"
#include "ui/touch/shop/ShopViewsMobile.h"
#include "ui/touch/tip/TouchTips.h"
#include "ui/touch/trade/TradeViewsMobile.h"
#include "ui/touch/voice/SpeechViewMobile.h"

namespace GGAME {

GameRoot::MakeWindow WorldViewMobile::makerOf(WindowId id) const {
  switch (id) {
      // Goods
    case WindowId::Bag:
      return maker<BagViewMobile>;

    // Chat
    case WindowId::Chat:
      return maker<MessageChatMobile>;

      // Skills and maps
    case WindowId::SkillSlots:
      return maker<SkillViewMobile>;
    case WindowId::Map:
      return maker<MapViewMobile>;

      // The character
    case WindowId::Role:
      return maker<RolePropertyMainViewMobile>;
    case WindowId::Zodiac:
      return maker<RoleZodiacViewMobile>;
    case WindowId::Asterism:
      return maker<AsterismViewMobile>;
    case WindowId::SkillKey:
      return maker<RoleSkillSetDialogMobile>;
    case WindowId::RemoteRole:
      return maker<RoleRemotePropertyMainViewMobile>;
    case WindowId::RemoteZodiac:
      return maker<RoleRemoteZodiacViewMobile>;
    case WindowId::RemoteAsterism:
      return maker<RoleRemoteAsterismViewMobile>;

      // Settings
    case WindowId::Settings:
      return maker<SetMenuViewMobile>;
    case WindowId::GM:
      return maker<GMViewMobile>;

      // NPCs
    case WindowId::Npc:
    case WindowId::NpcPop:
    case WindowId::NpcTreasure:
      return maker<NpcViewMobile>;

      // Shops
    case WindowId::Shop:
      return maker<ShopViewMobile>;
    case WindowId::Store:
      return maker<GoodStoreMobile>;
    case WindowId::Consign:
      return maker<ConsignViewMobile>;
    case WindowId::RechargeMain:
      return maker<RechargeMainViewMobile>;
    case WindowId::RechargeInput:
      return maker<RechargeInputViewMobile>;
    case WindowId::Pay:
      return maker<PayViewMobile>;

      // Trade
    case WindowId::Trade:
      return maker<TradeViewMobile>;
    case WindowId::Stall:
      return maker<StallViewMobile>;
    case WindowId::StallRemote:
      return maker<StallRemoteViewMobile>;
    case WindowId::StallDialog:
      return maker<StallDialogMobile>;

      // The guild
    case WindowId::Guild:
      return maker<GuildViewMobile>;
    case WindowId::GuildApply:
      return maker<GuildApplyViewMobile>;
    case WindowId::GuildApplyList:
      return maker<GuildApplyListViewMobile>;

      // Voice and rankings
    case WindowId::Speech:
      return maker<SpeechViewMobile>;
    case WindowId::SpeechAuth:
      return maker<SpeechAuthViewMobile>;
    case WindowId::Rank:
      return maker<RankViewMobile>;

    default:
      return nullptr;
  }
}

void WorldViewMobile::addHud() { hud_ = add(GameMainViewMobile::create(), HudDepth); }

GameMainViewMobile* WorldViewMobile::mainView() const { return static_cast<GameMainViewMobile*>(hud_); }
JoyStick* WorldViewMobile::getJoyStick() { return hud_ ? mainView()->joyStick : nullptr; }
DualJoyStick* WorldViewMobile::getDualStick() { return hud_ ? mainView()->dualStick : nullptr; }

void WorldViewMobile::switchJoyStick(bool dual) {
  if (hud_) mainView()->switchJoyStick(dual);
}

void WorldViewMobile::fitNotch(bool on, int offset) {
  if (hud_) mainView()->fitNotch(on, offset);
}

void WorldViewMobile::addOverlays() {
  addTips(touchTips);

  touchIcon_ = add(engine::Sprite::create(), TouchIconDepth);
  touchIcon_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());

  carrier_ = add(MoveGoodWidgetMobile::create(), CarrierDepth);
}

// Skills

SkillTouchListMobile* WorldViewMobile::getSkillPad() const { return hud_ ? mainView()->skillPad : nullptr; }
int WorldViewMobile::getHangUpSkillId() { return getSkillPad() ? getSkillPad()->getHangUpSkillId() : noSkill; }

void WorldViewMobile::updateRefreshSkillCDTime(int skill) {
  if (auto* pad = getSkillPad()) pad->updateRefreshSkillCDTime(skill);
}

void WorldViewMobile::setSkillIdByIndex(int slot, int skill) {
  if (auto* pad = getSkillPad()) pad->setSkillIdByIndex(slot, skill);
}

void WorldViewMobile::updateUserLocalData() {
  if (auto* pad = getSkillPad()) pad->updateUserLocalData();
}

void WorldViewMobile::updateDeleteSkill(int skill) {
  if (auto* pad = getSkillPad()) pad->updateDeleteSkill(skill);
}

void WorldViewMobile::loadDefMagicSkill() {
  if (auto* pad = getSkillPad()) pad->loadDefMagicSkill();
}

void WorldViewMobile::showGuide() {
  if (auto* pad = getSkillPad()) pad->setGuideAnim(true);
}

void WorldViewMobile::updateUserSkill() {
  if (auto* list = dynamic_cast<SkillViewMobile*>(existing(WindowId::SkillSlots))) list->updateUserSkill();
}

void WorldViewMobile::setSpriteTouchIcon(engine::SpriteFrame* frame, float scale) {
  touchIcon_->setSpriteFrame(frame);
  touchIcon_->setAnchorPoint({0.5f, 0.5f});
  touchIcon_->setScale(scale);
  touchIcon_->setVisible(true);
}

}  // namespace GGAME
