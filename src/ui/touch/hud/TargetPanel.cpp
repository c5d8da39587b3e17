#include "ui/touch/hud/TargetPanel.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/team/TeamModel.h"
#include "widget/Kit.h"
#include "widget/menu/GDialogListPopMenu.h"

using GMODEL::models;

namespace GGAME {
namespace {

constexpr int menuDepth = 6;

auto* model() { return models()->getPanelModel(); }

const struct {
  const char* key;
  void (*run)();
} offers[] = {
    {TextKey::private_chat, [] { model()->privateChat(model()->getTargetName()); }},
    {TextKey::trade, [] { model()->tradeTarget(); }},
    {TextKey::iv_join_team, [] { models()->getTeamModel()->inviteTeam(model()->getTargetName()); }},
    {TextKey::iv_join_guild, [] { models()->getGuildModel()->inviteGuild(model()->getTargetName()); }},
    {TextKey::look_equip, [] { model()->lookTargetEquip(); }},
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
  if (name.empty()) return showAscription("");
  max = std::max(max, 1);
  hp = std::clamp(hp, 0, max);
  nameLabel->setString(name);
  hpLabel->setString(std::to_string(hp) + "/" + std::to_string(max));
  bar->setPercent(100.f * float(hp) / float(max));
}

void TargetPanel::showAscription(const std::string& text) const {
  ascription->setString(text);
  ascriptionPlate->setVisible(!text.empty());
}

void TargetPanel::openMenu(engine::Node* hud) {
  if (!model()->targetIsPlayer()) return;
  if (!menu) {
    const auto made = GDialogListPopMenu::create();
    hud->addChild(menu = made, menuDepth);
    std::vector<std::string> texts;
    for (const auto& offer : offers) texts.push_back(GSET::text(offer.key));
    menu->addItem(texts);
    menu->setContentSize(hud->getContentSize());
    menu->setMenuAnchorPoint(0.5f, 1);
    menu->itemCallback = [this](int chosen) {
      UITools::playClick(UITools::SoundSmall);
      menu->setVisible(false);
      if (model()->targetIsPlayer()) offers[chosen].run();  // they may have left meanwhile
    };
  }
  const engine::Vec2 below = hud->toLocal(panel->toWorld({panel->getContentSize().width / 2, 0}));
  menu->setMenuPoint(below.x, below.y);
  menu->setVisible(true);
}

}  // namespace GGAME
