/*
 * Builds the guild's window from three pages that share one place, shows one of them at a time and
 * passes the model's news on to them. The chosen page is kept in tab_; showTab derives from it and
 * from the player's rank what can be seen, so whatever may change either ends in a call to
 * showTab. Clicks go to the model, and its news arrives through the GuildNotify overrides. The
 * pages, buttons and search must all exist before the first showTab, since it uses them unchecked.
 */
#include "ui/classic/guild/GuildBase.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/chat/Message.h"
#include "model/guild/GuildModel.h"
#include "ui/classic/TabRow.h"
#include "ui/classic/friends/NameLists.h"
#include "ui/classic/guild/GuildNoticeDialog.h"
#include "ui/classic/guild/GuildTabChat.h"
#include "ui/classic/guild/GuildTabHome.h"
#include "ui/classic/guild/GuildTabMember.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

const std::string pictures = "ui/game_main/guild/";
constexpr int searchLength = 10;

// Places; their y counts from the window's upper edge.
constexpr Vec2 titleAt{324, 25}, tabsAt{30, 40}, pagesAt{15, 405}, searchAt{40, 445}, upAt{595, 262}, downAt{595, 314};
constexpr float actionsFromTop = 447;

auto* model() { return GMODEL::models()->getGuildModel(); }

// The action's word gives both the pictures and the node's name: "war" leads to war_normal.png,
// and to war_disable.png for the two other states. The name changes along with the picture, so the
// button can't be found under one fixed name.
void showAction(Button* button, Str action) {
  const std::string dull = pictures + action + "_disable.png";
  button->setPictures(pictures + action + "_normal.png", dull, dull);
  button->setName(action);
}

}  // namespace

// Building

bool GuildBase::init() {
  if (!PlainWindow::init(pictures + "guild_bg.png")) return false;
  setName("guild");
  const Size screen = Director::visibleSize();
  setAnchorPoint({0, 1});
  // With the anchor in the upper left corner the window hangs from the screen's upper edge, with
  // equal room on both sides: a screen of 1001 and a window of 600 at scale 1 give 200.5, which
  // floor turns into 200.
  setPosition(std::floor((screen.width - getContentSize().width * scale()) / 2), screen.height);

  title_ = kit::label(this, "", {fromTop(titleAt)}, {242, 234, 193}, 14);
  const auto tabs =
      TabRow::create(pictures + "tab_", {"home", "member", "chat"}, 8, [this](int tab) { onTabChanged(tab); });
  kit::put(this, tabs, {fromTop(tabsAt), {0, 1}});
  addDragExclude(tabs);
  home_ = addPage<GuildTabHome>("homePage");
  members_ = addPage<GuildTabMember>("memberPage");
  chat_ = addPage<GuildTabChat>("chatPage");
  addActions();
  addSearch();
  showTab();

  closeArea_.setEnabled(true);
  closeArea_.setPosition(584, 425);
  // This comes last because the notify methods use the title, the pages and the buttons, which are
  // null until the steps above have made them.
  model()->notify = this;
  return true;
}

// Turns a y that counts down from the upper edge into one that counts up from the lower: in a
// window 450 high, 40 becomes 410. It needs the window's size, so init calls it only after
// PlainWindow::init.
Vec2 GuildBase::fromTop(Vec2 at) const { return {at.x, getContentSize().height - at.y}; }

template <class Page>
Page* GuildBase::addPage(const char* name) {
  const auto page = engine::create<Page>();
  page->setName(name);
  return kit::put(this, page, {fromTop(pagesAt)});
}

Button* GuildBase::addButton(const char* name, Str normal, Str pressed, Vec2 corner, int sound, kit::Act act) {
  Button* button = kit::button(this, normal, pressed, {fromTop(corner)}, std::move(act), sound);
  button->setName(name);
  addDragExclude(button);
  return button;
}

void GuildBase::addActions() {
  const auto action = [this](const char* name, float x, std::function<void()> act) {
    return addButton(name, pictures + name + "_normal.png", pictures + name + "_disable.png", {x, actionsFromTop},
                     UITools::SoundBig, std::move(act));
  };
  masterButtons_ = {action("edit_notice", 25, onEditNoticeClick), action("ally", 324, [] { model()->addLeague(); }),
                    action("cancel_ally", 411, [] { model()->cancelLeague(); })};
  // One button serves both ranks. The rank is asked at the click, not when the button is made;
  // showTab sets the picture that goes with it.
  warOrLeave_ = action("war", 498, [] { model()->isMasterPlayer() ? model()->addGuildWar() : model()->leaveGuild(); });

  const std::string up = "ui/game_main/property_page_up.png", down = "ui/game_main/property_page_down.png";
  // The page is looked up at each click, so the arrows move whichever page is open by then.
  addButton("up", up, up, upAt, UITools::SoundSmall, [this] { shownPage()->scrollUp(); });
  addButton("down", down, down, downAt, UITools::SoundSmall, [this] { shownPage()->scrollDown(); });
}

void GuildBase::addSearch() {
  search_ = kit::picture(this, pictures + "serach_bg.png", {fromTop(searchAt)});
  addNameSearch(search_, {34, 25}, searchLength, [this](const std::string& part) { members_->onSearchKey(part); });
}

// Opening

void GuildBase::toggle() { model()->isCurrent() || isVisible() ? UISprite::toggle() : model()->openGuild(); }

// The menu is a child of the window, not of the page, so it is taken away here along with the
// closing.
void GuildBase::close() {
  members_->menu.dismiss();
  UISprite::close();
}

// The number from the tab row is cast straight to Tab, so the row's words in init and the enum
// must keep the same order.
void GuildBase::onTabChanged(int tab) {
  UITools::playClick(UITools::SoundSmall);
  tab_ = Tab(tab);
  showTab();
}

void GuildBase::showTab() {
  home_->setVisible(tab_ == Home);
  members_->setVisible(tab_ == Members);
  chat_->setVisible(tab_ == Chat);
  search_->setVisible(tab_ == Members);
  // These need both the home page and a master, and the rank may have changed since the last call.
  for (Node* button : masterButtons_) button->setVisible(tab_ == Home && model()->isMasterPlayer());
  warOrLeave_->setVisible(tab_ == Home);
  showAction(warOrLeave_, model()->isMasterPlayer() ? "war" : "quit");
}

// The array follows the order of Tab, as tab_ is its index; a new page needs its place in both.
GuildTabBase* GuildBase::shownPage() const {
  GuildTabBase* const pages[] = {home_, members_, chat_};
  return pages[tab_];
}

void GuildBase::onEditNoticeClick() {
  const auto editor = engine::create<GuildNoticeDialog>();
  if (!editor) return;
  // The callback captures nothing of the window, so it doesn't depend on the window still being
  // there when the notice is confirmed.
  editor->confirmCallback = [](const std::string& notice) { model()->changeNotice(notice); };
  editor->show();
}

// The guild

void GuildBase::showGuild(const std::string&) { show(); }

void GuildBase::updateBasicInfo(const std::string& notice, const Names& allies, const Names& enemies) {
  title_->setString(model()->getGuildName());
  home_->setNotice(notice);
  home_->addAllies(allies);
  home_->addEnemies(enemies);
  showTab();
}

// The sections passed in aren't used: the member page reads them from the model when it rebuilds
// itself. The rank may have changed with them, hence showTab.
void GuildBase::updateMembers(const std::vector<GuildSection>&) {
  members_->refresh();
  showTab();
}

void GuildBase::onOnlineStateChanged(const std::string&, bool) { members_->refresh(); }

void GuildBase::onTitleChanged(const std::string&, const std::string&) {
  members_->refresh();
  onTabChanged(tab_);
}

// The type must be MSG_GUILD, or the chat page passes the line over. No name is given, so the line
// follows the channel's word directly.
void GuildBase::addGuildChat(const std::string& line) { chat_->addChat({.type = MSG_GUILD, .content = line}); }

}  // namespace GGAME
