/*
 * Shows one set of players as rows and offers a menu for each. updateDisplay rebuilds the view
 * from the model's items but reuses the rows of names already shown, which keeps their state. A
 * row asks for the menu through onPopMenuTrigger, which notes the player's name; the click comes
 * back as an index to onPopMenuItemClick, which runs the matching entry on that name. Both the
 * texts and the actions come from menuOf, so an index means the same in each.
 */
#include "ui/classic/friends/FriendList.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/friends/FriendModel.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "scene/ClassicListener.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "widget/scroll/CustomScrollBar.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

using Name = const std::string&;
using GMODEL::models;

constexpr Size listSize{232, 242};
constexpr Rect viewBox{10, 3, 206, 234};

struct MenuEntry {
  const char* key;
  void (*act)(Name);
  std::optional<FriendList::Kind> onlyIn{};
};
// The order here is the order in the menu. The private chat has to stay first, because menuOf
// drops the first entry when the mouse is used. An entry without a kind belongs to both lists.
constexpr MenuEntry menuEntries[] = {
    {TextKey::private_chat, [](Name name) { ClassicListener::getInstance()->privateChat(name); }},
    {TextKey::iv_join_team, [](Name name) { models()->getTeamModel()->inviteTeam(name); }},
    {TextKey::add_blacklist, [](Name name) { models()->getFriendModel()->addBlacklist(name); }, FriendList::Friends},
    {TextKey::add_friend, [](Name name) { models()->getFriendModel()->addFriend(name); }, FriendList::Blacklist},
    {TextKey::iv_join_guild, [](Name name) { models()->getGuildModel()->inviteGuild(name); }},
    {TextKey::delete_friend, [](Name name) { models()->getFriendModel()->delFriend(name); }, FriendList::Friends},
};

std::vector<MenuEntry> menuOf(FriendList::Kind kind) {
  const int first = GGameMgr::isMobile() ? 0 : 1;  // with the mouse, choosing a row begins the private chat
  std::vector<MenuEntry> entries(menuEntries + first, std::end(menuEntries));
  // An entry without a kind takes the asked one and so stays. For friends this leaves five entries
  // on mobile and four with the mouse; for the blacklist, four and three.
  std::erase_if(entries, [kind](const MenuEntry& entry) { return entry.onlyIn.value_or(kind) != kind; });
  return entries;
}

/// The row that shows this name already, mostly at its old place or beside it; else a new one.
RefPtr<FriendListItem> rowOf(Name name, const std::vector<RefPtr<Widget>>& rows, size_t place) {
  for (size_t step = 0; step < rows.size(); ++step) {
    // The search starts one place earlier and wraps round: with 5 rows and place 2 it tries 1, 2,
    // 3, 4, 0. Adding the size before taking 1 away keeps place 0 from underflowing. Without rows
    // the loop isn't entered, so there is no division by zero.
    auto& row = static_cast<FriendListItem&>(*rows[(place + rows.size() - 1 + step) % rows.size()]);
    // A row with a parent is back in the view already, so a name that occurs twice gets a second
    // row instead of the same one again.
    if (!row.parent() && row.playerName() == name) return &row;
  }
  return engine::create<FriendListItem>();
}

}  // namespace

bool FriendList::init(Kind kind) {
  if (!Layout::init()) return false;
  kind_ = kind;
  setContentSize(listSize);
  setBackgroundPicture("ui/game_main/friend/bg_friends_list.png");

  const auto view = ListView::create();
  UITools::_updateNodeUIPointAnchorSize(view, viewBox.x, viewBox.y, 0, 0, viewBox.width, viewBox.height);
  view->setBarEnabled(false);
  view->setDirection(ScrollNone);
  view->setSelectListener([this](ListView*, int index) {
    if (!GGameMgr::isMobile() && isMeantFor(listView_)) selectItem(index);
  });
  addChild(view);
  listView_ = view;

  const auto bar = CustomScrollBar::create();
  bar->scrollView = listView_;
  bar->setHeight(int(viewBox.height));
  bar->setPosition(viewBox.x + viewBox.width, viewBox.y);
  addChild(bar);
  scrollBar_ = bar;
  return true;
}

// The rows

/// The view stays where its bar says, and the chosen row stays chosen.
void FriendList::updateDisplay(const std::vector<FriendItem>& shown) {
  const float hidden = listView_->innerContainerSize().height - viewBox.height;
  // The inner container's y runs from minus the hidden height at the top to 0 at the bottom. With
  // 200 hidden and y at -150, this gives 25 percent. A list that fits has nothing hidden and gets
  // 0.
  const float percent = hidden > 0 ? 100 + 100 * listView_->innerContainerPosition().y / hidden : 0;
  // A copy of the references, which keeps the rows alive once the view has let them go.
  const auto before = rows();
  listView_->removeAllItems();
  std::string names;
  for (const FriendItem& item : shown) {
    names += item.name + "\n";
    const auto row = rowOf(item.name, before, size_t(&item - shown.data()));
    row->setItem(item);
    row->delegate = this;
    listView_->pushBackItem(row);
  }
  // The names are joined in order, so the text changes when a row comes, goes or moves; the select
  // listener asks isMeantFor about this view before it acts.
  standsFor(listView_, names);
  listView_->jumpToPercentVertical(percent);
  scrollBar_->computeAllHeight();
}

void FriendList::jumpToTop() {
  listView_->jumpToTop();
  scrollBar_->setHeight(int(viewBox.height));  // brings its thumb to the top
}

// Visits every row, so the one chosen before is unmarked in the same pass.
void FriendList::selectItem(int index) {
  int at = 0;
  for (const auto& row : listView_->items()) static_cast<FriendListItem*>(row.get())->setSelected(at++ == index);
}

// The menu

RefPtr<Node> FriendList::createMenu() {
  std::vector<std::string> texts;
  for (const MenuEntry& entry : menuOf(kind_)) texts.push_back(GSET::text(entry.key));
  if (!GGameMgr::isMobile()) {
    const auto menu = ListPopMenu::create();
    menu->addItems(texts);
    menu->menuDelegate = this;
    return menu;
  }
  constexpr float aboveFinger = 10;
  const auto menu = GDialogListPopMenu::create();
  menu->addItem(texts);
  menu->setMenuPoint(0, aboveFinger);
  // Measured after the entries are added, as the height depends on them; the gap counts too, so
  // entries 150 high give 160.
  menu->setContentSize({menu->childAt(0)->getContentSize().width, menu->getMenuHeight() + aboveFinger});
  menu->setScale(touchMenuScale());
  menu->itemCallback = [this](int index) { onPopMenuItemClick(index); };
  return menu;
}

// The menu is made at the first request and then reused for every row; only the noted name
// changes.
void FriendList::onPopMenuTrigger(FriendListItem* row, Vec2 world) {
  menuName_ = row->playerName();
  if (!menu_) {
    const auto menu = createMenu();
    menu->setName("menu");
    addChild(menu, 50);
    menu_ = menu;
  }
  kit::openBeside(menu_, world);
  UITools::playClick(UITools::SoundSmall);
}

void FriendList::onPopMenuItemClick(int index) {
  const auto entries = menuOf(kind_);
  const auto& lists = *models()->getFriendModel();
  // The list may have changed while the menu was open, so the action runs only if the player is
  // still in it. A negative index turns into a huge one and fails the size test; the menu closes
  // in any case.
  const bool isListed = kind_ == Friends ? lists.isFriend(menuName_) : lists.inBlackList(menuName_);
  if (isListed && size_t(index) < entries.size()) entries[size_t(index)].act(menuName_);
  if (menu_) menu_->setVisible(false);
}

}  // namespace GGAME
