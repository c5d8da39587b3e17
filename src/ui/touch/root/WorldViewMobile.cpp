/*
 * Hands GameRoot the touch style and a table that says which class is built for which window id,
 * then supplies the HUD and the overlays of the touch interface. The HUD is kept in hud_, and
 * requests for a stick, the notch or the skill pad are passed on to it. While hud_ is null, those
 * calls yield null, a fallback or nothing at all. The touch icon has no such guard, so
 * addOverlays() must run before the icon is shown, moved or hidden.
 */
#include "ui/touch/root/WorldViewMobile.h"

#include "res/GShadowMgr.h"
#include "ui/common/root/Depth.h"
#include "ui/touch/TouchLook.h"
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

// Npc, NpcPop and NpcTreasure have a row each, though one class serves all three.
constexpr WindowMaker makers[] = {
    {WindowId::Bag, makeWindow<BagViewMobile>},
    {WindowId::Chat, makeWindow<MessageChatMobile>},
    {WindowId::SkillSlots, makeWindow<SkillViewMobile>},
    {WindowId::Map, makeWindow<MapViewMobile>},
    {WindowId::Role, makeWindow<RolePropertyMainViewMobile>},
    {WindowId::Zodiac, makeWindow<RoleZodiacViewMobile>},
    {WindowId::Asterism, makeWindow<AsterismViewMobile>},
    {WindowId::SkillKey, makeWindow<RoleSkillSetDialogMobile>},
    {WindowId::RemoteRole, makeWindow<RoleRemotePropertyMainViewMobile>},
    {WindowId::RemoteZodiac, makeWindow<RoleRemoteZodiacViewMobile>},
    {WindowId::RemoteAsterism, makeWindow<RoleRemoteAsterismViewMobile>},
    {WindowId::Settings, makeWindow<SetMenuViewMobile>},
    {WindowId::GM, makeWindow<GMViewMobile>},
    {WindowId::Npc, makeWindow<NpcViewMobile>},
    {WindowId::NpcPop, makeWindow<NpcViewMobile>},
    {WindowId::NpcTreasure, makeWindow<NpcViewMobile>},
    {WindowId::Shop, makeWindow<ShopViewMobile>},
    {WindowId::Store, makeWindow<GoodStoreMobile>},
    {WindowId::Consign, makeWindow<ConsignViewMobile>},
    {WindowId::RechargeMain, makeWindow<RechargeMainViewMobile>},
    {WindowId::RechargeInput, makeWindow<RechargeInputViewMobile>},
    {WindowId::Pay, makeWindow<PayViewMobile>},
    {WindowId::Trade, makeWindow<TradeViewMobile>},
    {WindowId::Stall, makeWindow<StallViewMobile>},
    {WindowId::StallRemote, makeWindow<StallRemoteViewMobile>},
    {WindowId::StallDialog, makeWindow<StallDialogMobile>},
    {WindowId::Guild, makeWindow<GuildViewMobile>},
    {WindowId::GuildApply, makeWindow<GuildApplyViewMobile>},
    {WindowId::GuildApplyList, makeWindow<GuildApplyListViewMobile>},
    {WindowId::Speech, makeWindow<SpeechViewMobile>},
    {WindowId::SpeechAuth, makeWindow<SpeechAuthViewMobile>},
    {WindowId::Rank, makeWindow<RankViewMobile>},
};

WorldViewMobile::WorldViewMobile() : GameRoot(touchLook, makers) {}

void WorldViewMobile::addHud() { hud_ = add(GameMainViewMobile::create(), Depth::Hud); }

// The cast isn't checked at run time: it holds because addHud() stores a GameMainViewMobile. A
// null hud_ stays null.
GameMainViewMobile* WorldViewMobile::mainView() const { return static_cast<GameMainViewMobile*>(hud_); }
JoyStick* WorldViewMobile::getJoyStick() { return hud_ ? mainView()->joyStick : nullptr; }
DualJoyStick* WorldViewMobile::getDualStick() { return hud_ ? mainView()->dualStick : nullptr; }

void WorldViewMobile::switchJoyStick(bool dual) {
  // Without a HUD the choice is dropped, not kept for later.
  if (hud_) mainView()->switchJoyStick(dual);
}

void WorldViewMobile::fitNotch(bool on, int offset) {
  if (hud_) mainView()->fitNotch(on, offset);
}

void WorldViewMobile::addOverlays() {
  addTips(touchTips);

  // It starts without a picture. setSpriteTouchIcon() supplies one later and doesn't set the
  // shader program again.
  touchIcon_ = add(engine::Sprite::create(), Depth::TouchIcon);
  touchIcon_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());

  carrier_ = add(MoveGoodWidgetMobile::create(), Depth::Carrier);
}

SkillTouchListMobile* WorldViewMobile::getSkillPad() const { return hud_ ? mainView()->skillPad : nullptr; }
// A reference can't be null, so the base class's pad stands in while there is no HUD or the HUD
// has no pad.
SkillPad& WorldViewMobile::skillPad() { return getSkillPad() ? *getSkillPad() : GameRoot::skillPad(); }

void WorldViewMobile::setSpriteTouchIcon(engine::SpriteFrame* frame, float scale) {
  touchIcon_->setSpriteFrame(frame);
  // Centres the picture on the point given to updateSpriteTouchIconPoint(): 80 wide at scale 1 and
  // placed at x = 200, it spans 160 to 240. The position isn't set here, so the icon appears
  // wherever it was last put.
  touchIcon_->setAnchorPoint({0.5f, 0.5f});
  touchIcon_->setScale(scale);
  touchIcon_->setVisible(true);
}

}  // namespace GGAME
