/*
 * Builds the friends window, with a name search, two tabs, a button for adding a friend and one
 * list per tab, and links it to the friend model. Input goes to the model as load, search or
 * addFriend; the rows come back through updateFriends and updateBlacklist, which pass them to the
 * lists. Which list is visible is the only record of the current tab, and search relies on it.
 */
#include "ui/classic/friends/FriendBase.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "ui/classic/TabRow.h"
#include "ui/classic/friends/FriendList.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

const std::string pictures = "ui/game_main/friend/";
constexpr float left = 12, searchFromTop = 18, tabsFromTop = 50;
constexpr Rect plusArea{23, 11, 110, 26};
constexpr int searchLength = 8;

auto* model() { return GMODEL::models()->getFriendModel(); }

}  // namespace

bool FriendBase::init() {
  if (!PlainWindow::init(pictures + "bg_main.png")) return false;
  setName("friends");
  setAnchorPoint({0, 1});
  // The anchor is the top left corner, so the window hangs 60 below the upper edge: with a visible
  // height of 640 its top is at 580.
  setPosition(100, Director::visibleSize().height - 60);
  const float top = getContentSize().height;
  addCloseButton({getContentSize().width - 12, top - 14});

  Node* field = kit::picture(this, pictures + "search_input.png", {{20, top - searchFromTop}, {0, 1}});
  search_ = addNameSearch(field, {26, 21}, searchLength, [this](const std::string& part) { search(part); });

  const auto tabs = TabRow::create(pictures, {"friend", "blacklist"}, 0, [this](int index) { onTabChanged(index); });
  tabs->setPosition(left, top - tabsFromTop);
  addChild(tabs);
  addDragExclude(tabs);
  addPlusArea();

  // The lower edge of the tabs is the upper edge of both lists; they share one place, and
  // visibility decides between them.
  friends_ = addList(FriendList::Friends, tabs->boundingBox().y);
  blacklist_ = addList(FriendList::Blacklist, tabs->boundingBox().y);
  blacklist_->setVisible(false);
  // Comes after both lists are made, because the update calls use them without a null test.
  model()->notify = this;
  model()->clearSearch();
  return true;
}

// The kind is passed as an int since the header only declares FriendList ahead and can't name its
// enum.
FriendList* FriendBase::addList(int kind, float top) {
  const auto list = engine::create<FriendList>(FriendList::Kind(kind));
  list->setName(kind == FriendList::Friends ? "friendList" : "blackList");
  return kit::put(this, list, {{left, top}, {0, 1}});
}

void FriendBase::addPlusArea() {
  Widget* area = kit::put(this, Widget::create(), {{plusArea.x, plusArea.y}});
  area->setContentSize({plusArea.width, plusArea.height});
  kit::onTap(area, onAddFriendClick);
  addDragExclude(area);

  const float middle = plusArea.height / 2;
  const Node* plus = kit::picture(area, pictures + "plus.png", {{0, middle}, {0, 0.5f}});
  const kit::Place beside{{plus->getContentSize().width + 5, middle}, {0, 0.5f}};
  kit::label(area, GSET::text(TextKey::click_add_friend), beside, {213, 208, 176});
}

void FriendBase::setVisible(bool visible) {
  UISprite::setVisible(visible);
  // The exchange is reached only when the window is shown, so hiding it first doesn't use up the
  // single load.
  if (visible && !std::exchange(loaded_, true)) model()->load();
}

void FriendBase::onTabChanged(int index) {
  UITools::playClick(UITools::SoundSmall);
  // Has to run before the visibility changes: search picks its target by the visible list, so this
  // lifts the filter from the tab being left. The other way round, the old tab would stay
  // filtered.
  if (!search_->getString().empty()) search("");
  search_->setString("");
  friends_->setVisible(index == 0);
  blacklist_->setVisible(index == 1);
}

void FriendBase::search(const std::string& part) {
  const bool inFriends = friends_->isVisible();
  // The jump follows the search because updateDisplay keeps the scroll position, while a new
  // filter begins at its first row.
  model()->search(part, inFriends);
  (inFriends ? friends_ : blacklist_)->jumpToTop();
}

void FriendBase::onAddFriendClick() {
  dialogs::prompt(
      {GSET::text(TextKey::click_add_friend_tip), [](const std::string& name) { model()->addFriend(name); }});
}

void FriendBase::updateFriends(const std::vector<FriendItem>& shown) { friends_->updateDisplay(shown); }
void FriendBase::updateBlacklist(const std::vector<FriendItem>& shown) { blacklist_->updateDisplay(shown); }

}  // namespace GGAME
