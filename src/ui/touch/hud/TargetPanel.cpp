/*
 * Shows the chosen target and, for another player, opens a menu of actions on them. bind() wires
 * the two taps: one on the panel opens the menu, one on the close widget hides the panel and tells
 * the panel model. show() and showAscription() only write what they are given into the widgets.
 * The menu asks the model for the target's name at the moment it opens.
 */
#include "ui/touch/hud/TargetPanel.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/team/TeamModel.h"
#include "model/trade/TradeModel.h"
#include "net/GNetReqeustMgr.h"
#include "ui/common/hud/PlayerMenu.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/actors/players/GPlayerRemote.h"

using GMODEL::models;

namespace GGAME {
namespace {

constexpr int menuDepth = 6;

auto* model() { return models()->getPanelModel(); }

constexpr PlayerMenu::Offer offers[] = {
    {TextKey::private_chat, [](GCORE::GPlayerRemote& other) { model()->privateChat(other.getName()); }},
    {TextKey::trade, [](GCORE::GPlayerRemote& other) { models()->getTradeModel()->launchTrade(&other); }},
    {TextKey::iv_join_team, [](GCORE::GPlayerRemote& other) { models()->getTeamModel()->inviteTeam(other.getName()); }},
    {TextKey::iv_join_guild,
     [](GCORE::GPlayerRemote& other) { models()->getGuildModel()->inviteGuild(other.getName()); }},
    {TextKey::look_equip,
     [](GCORE::GPlayerRemote& other) { GNET::GNetReqeustMgr::getInstance()->requestLookEquip(other.getID()); }},
};

}  // namespace

void TargetPanel::bind(engine::Node* hud) {
  kit::onClick(panel, [this, hud] { openMenu(hud); });
  kit::onClick(close, [this] {
    panel->setVisible(false);
    model()->closeTarget();
  });
}

void TargetPanel::show(const std::string& name, int hp, int max) const {
  panel->setVisible(!name.empty());
  // The ascription goes with the name, so the next target doesn't start with the old one's text.
  if (name.empty()) return showAscription("");
  // The maximum is raised to 1 first, which keeps the clamp's range valid and the division below
  // defined: 5 of 0 becomes 1/1 and 100 percent, -3 of 50 becomes 0/50.
  max = std::max(max, 1);
  hp = std::clamp(hp, 0, max);
  nameLabel->setString(name);
  standsFor(panel, name);
  hpLabel->setString(std::to_string(hp) + "/" + std::to_string(max));
  bar->setPercent(100.f * float(hp) / float(max));
}

void TargetPanel::showAscription(const std::string& text) const {
  ascription->setString(text);
  ascriptionPlate->setVisible(!text.empty());
}

void TargetPanel::openMenu(engine::Node* hud) {
  if (!model()->targetIsPlayer()) return;
  // Made once and then reused. The HUD holds it as a child, and the pointer here only remembers
  // it.
  if (!menu) {
    const auto made = engine::create<PlayerMenu>(offers);
    hud->addChild(menu = made, menuDepth);
    menu->setContentSize(hud->getContentSize());
    menu->setMenuAnchorPoint(0.5f, 1);
  }
  // The middle of the panel's lower edge, taken through world coordinates into the HUD's.
  const engine::Vec2 below = panel->toWorld({panel->getContentSize().width / 2, 0});
  menu->openFor(model()->getTargetName(), hud->toLocal(below));
}

}  // namespace GGAME
