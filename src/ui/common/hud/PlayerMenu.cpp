/*
 * Offers a list of actions on another player and runs the chosen one. It keeps the player's name
 * instead of a pointer and looks it up at each use, so a player who has left closes the menu and
 * is never acted on.
 */
#include "ui/common/hud/PlayerMenu.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "widget/UITools.h"
#include "world/actors/players/GPlayerRemote.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

namespace GGAME {

bool PlayerMenu::init(std::span<const Offer> offers) {
  if (!GDialogListPopMenu::init()) return false;
  std::vector<std::string> texts;
  for (const Offer& offer : offers) texts.push_back(GSET::text(offer.textKey));
  addItem(texts);
  // The chosen row is an index into the offers, so texts must be added in their order. The lambda
  // copies the span, not the offers behind it.
  itemCallback = [this, offers](int chosen) {
    setVisible(false);
    GCORE::GPlayerRemote* other = player();
    if (!other) return;
    UITools::playClick(UITools::SoundSmall);
    offers[size_t(chosen)].run(*other);
  };
  setVisible(false);
  scheduleUpdate();
  return true;
}

GCORE::GPlayerRemote* PlayerMenu::player() const { return GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(name_); }

void PlayerMenu::openFor(const std::string& player, engine::Vec2 own) {
  name_ = player;
  openAt(own);
}

void PlayerMenu::update(float) {
  if (isVisible() && !player()) setVisible(false);
}

}  // namespace GGAME
