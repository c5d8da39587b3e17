/*
 * Shows the name and the life of the chosen role, and opens a menu when that role is another
 * player. It keeps the role's id and type instead of a pointer, and player looks the role up again
 * at each use, as it may have gone since. setTarget stores the pair, and setHP accepts only a role
 * that matches it. A tap is claimed in onTouchBegan and opens the menu in onTouchEnded.
 */
#include "ui/classic/corners/TargetCtrl.h"

#include "base/TextKeys.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/team/TeamModel.h"
#include "net/GNetReqeustMgr.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/trade/TradeBase.h"
#include "ui/common/hud/PlayerMenu.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"
#include "world/actors/players/GPlayerRemote.h"

using namespace engine;
using GCORE::GPlayerRemote;
using GMODEL::models;

namespace GGAME {
namespace {

constexpr Vec2 menuFromFinger{0, 23};

auto* requests() { return GNET::GNetReqeustMgr::getInstance(); }

void switchTrade(GPlayerRemote& partner) {
  if (ClassicRoot* root = ClassicRoot::running()) root->getTrade()->toggleTrade(&partner);
}

constexpr PlayerMenu::Offer offers[] = {
    {TextKey::private_chat, [](GPlayerRemote& other) { ClassicListener::getInstance()->privateChat(other.getName()); }},
    {TextKey::trade, switchTrade},
    {TextKey::iv_join_team, [](GPlayerRemote& other) { models()->getTeamModel()->inviteTeam(other.getName()); }},
    {TextKey::add_friend, [](GPlayerRemote& other) { requests()->requestAddFriend(other.getName()); }},
    {TextKey::iv_join_guild, [](GPlayerRemote& other) { models()->getGuildModel()->inviteGuild(other.getName()); }},
    {TextKey::look_equip, [](GPlayerRemote& other) { requests()->requestLookEquip(other.getID()); }},
};

std::string file(Str name) { return "ui/mobile/target/target_" + name + ".png"; }

}  // namespace

bool TargetCtrl::init() {
  if (!Layout::init()) return false;
  setName("target");
  Node* groove = kit::picture(this, file("blood_bg"), {});
  const auto [width, grooveHeight] = groove->getContentSize();
  Sprite* bar = kit::picture(groove, file("blood"), {{7, 5}});
  bar->setName("bar");
  Label* numbers = kit::caption(bar, "", color::white, 24, Screen::touchScale);
  numbers->setName("numbers");
  // The label stays hidden, but the gauge writes to it at each change, so it has to exist.
  numbers->setVisible(false);
  // The gauge takes the bar's present size as its full one, so it has to be made before the bar is
  // first cut.
  life_ = {bar, numbers};

  Node* plate = kit::picture(this, file("name_bg"), {{width / 2, grooveHeight}, {0.5f, 0}});
  name_ = kit::caption(plate, "", color::white, 16, Screen::touchScale);
  const float height = grooveHeight + plate->getContentSize().height;
  setContentSize({width, height});

  corner::icon(
      this, "close", "ui/mobile/dialog/btn_close.png", {{width + 10, height + 10}, {1, 1}}, [this] { onCloseClick(); },
      UITools::SoundSmall);
  addMenu();
  setTouchEnabled(true);
  return true;
}

void TargetCtrl::setTarget(GCORE::GRole* role) {
  const uint16_t id = role ? role->getID() : 0;
  const int type = role ? role->getObjType() : MAP_OBJ_NONE;
  // Both are stored before setHP is called below, which would otherwise take the new role for a
  // stranger and leave the old life on the bar.
  targetId_ = id;
  targetType_ = type;
  setVisible(role);
  // The menu is hidden as well, so that it does not come back by itself when the next target makes
  // the control visible.
  if (!role) return menu_->setVisible(false);
  setHP(*role);
  name_->setString(role->getName());
  standsFor(name_->parent(), role->getName());
}

void TargetCtrl::setHP(const GCORE::GRole& role) {
  if (role.getObjType() == targetType_ && role.getID() == targetId_) life_.show(role.hp, role.hpMax);
}

GPlayerRemote* TargetCtrl::player() const {
  // The cast gives null for a role of another kind as well as for no role, so callers have one
  // test for both.
  return dynamic_cast<GPlayerRemote*>(GGameMgr::getInstance()->findRole(targetType_, targetId_));
}

void TargetCtrl::onCloseClick() {
  models()->getPanelModel()->closeTarget();
  setTarget(nullptr);
}

// The menu

void TargetCtrl::addMenu() {
  menu_ = kit::put(this, engine::create<PlayerMenu>(offers), {.z = 50});
  menu_->setMenuAnchorPoint(0, 1);
}

bool TargetCtrl::onTouchBegan(Touch* touch, Event* event) {
  // With a target that is no other player the touch is not claimed. A claimed one is stopped, so
  // that it does not go on to act elsewhere too.
  if (!isMouseMove(touch->location) || !player()) return false;
  event->stop();
  return true;
}

void TargetCtrl::onTouchEnded(Touch* touch, Event*) {
  // The place is tested again, so a finger that has slid away before lifting opens nothing.
  if (isMouseMove(touch->location) && isMeantFor(name_->parent())) showDialog(touch->location);
}

void TargetCtrl::showDialog(Vec2 world) {
  UITools::playClick(UITools::SoundSmall);
  const Size screen = Director::visibleSize();
  // The menu is a child of this control but has to cover the screen, so the screen's corners are
  // brought into local units. With a screen of 1280 by 720, a scale of 2 and the control's origin
  // at 400, 600, low is -200, -300 and high is 440, 60, which makes the menu 640 by 360.
  const Vec2 low = toLocal({0, 0}), high = toLocal({screen.width, screen.height});
  menu_->setPosition(low);
  menu_->setContentSize({high.x - low.x, high.y - low.y});
  // The menu must already have its new position here, as the conversion depends on it.
  const Vec2 corner = menu_->toLocal(world) + menuFromFinger;
  menu_->openFor(name_->getString(), {std::trunc(corner.x), std::trunc(corner.y)});
}

}  // namespace GGAME
