/*
 * Turns a panel id or a shortcut into the call on its panel. onShortcut sends the plain cases back
 * through toggle and calls a panel itself where there is more to do, as for the page of the
 * property window. No state is kept here, since the panels know themselves whether they are open.
 */
#include "ui/classic/character/PropertyBase.h"
#include "ui/classic/friends/FriendBase.h"
#include "ui/classic/gm/GDlgGM.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/guild/GuildBase.h"
#include "ui/classic/map/MiniMap.h"
#include "ui/classic/ranking/GRankBase.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/settings/GLayerSettingMenu.h"
#include "ui/classic/shop/GShop.h"
#include "ui/classic/stall/Stall.h"
#include "ui/classic/team/Team.h"
#include "ui/classic/trade/TradeBase.h"

namespace GGAME {

void ClassicRoot::toggle(Panel id) {
  // Each case returns the void call itself, so none can run on into the next.
  switch (id) {
    case Panel::Bag:
      return getBag()->toggle();
    case Panel::Settings:
      return getLayerSettingMenu()->toggle();
    case Panel::Shop:
      return getShop()->toggle();
    case Panel::Friends:
      return getFriends()->toggle();
    case Panel::Guild:
      return getGuild()->toggle();
    case Panel::Rank:
      return getRank()->toggle();
    case Panel::Trade:
      return getTrade()->toggleTrade(nullptr);
    case Panel::Stall:
      return getStall()->toggle();
    case Panel::Property:
      return getProperty()->toggle();
    case Panel::Team:
      // getTeam belongs to GLayer_GameUI and not to this class, hence the way through desktop().
      return desktop()->getTeam()->toggle();
    default:  // the others have no button
      return;
  }
}

void ClassicRoot::onShortcut(Shortcut shortcut) {
  // There is no default, so a compiler that checks enums can point out a new shortcut that has no
  // case.
  switch (shortcut) {
    case Shortcut::Bag:
      return toggle(Panel::Bag);
    case Shortcut::SortBag:
      return sortBag();
    case Shortcut::Guild:
      return toggle(Panel::Guild);
    case Shortcut::Trade:
      return toggle(Panel::Trade);
    case Shortcut::Settings:
      return toggle(Panel::Settings);
    case Shortcut::GM:
      return getDlgGM()->openGM();
    case Shortcut::Map:
      return getMiniMap()->changeState();
    case Shortcut::Role:
    case Shortcut::Skills:
      // Both shortcuts share one window. The page is chosen before the toggle, so that the window
      // opens on the right one.
      getProperty()->changeDisplay(shortcut == Shortcut::Role ? DisplayType::Equipment : DisplayType::Skills);
      return getProperty()->toggle();
    case Shortcut::Leave:  // these two are the main bar's
    case Shortcut::Exit:
      return;
  }
}

}  // namespace GGAME
