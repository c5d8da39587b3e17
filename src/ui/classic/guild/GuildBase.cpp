#include "ui/classic/guild/GuildBase.h"

#include "engine/scene/director.h"
#include "model/chat/SystemLine.h"
#include "model/guild/GuildQuestions.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/Pieces.h"
#include "ui/classic/TabRow.h"
#include "ui/classic/friends/NameLists.h"
#include "ui/classic/guild/GuildNoticeDialog.h"
#include "ui/classic/guild/GuildTabChat.h"
#include "ui/classic/guild/GuildTabHome.h"
#include "ui/classic/guild/GuildTabMember.h"
#include "widget/Dialogs.h"
#include "widget/GCommonUI.h"
#include "widget/UITools.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using GSET::text;
namespace Questions = GMODEL::GuildQuestions;

namespace GGAME {
namespace {

const std::string pictures = "ui/game_main/guild/";
constexpr int noGuild = 73;  // a result
constexpr int guildNameLength = 8, searchLength = 7;

// Places; their y counts from the window's upper edge.
constexpr Vec2 titleAt{324, 25}, tabsAt{30, 40}, pagesAt{15, 405}, searchAt{40, 445}, upAt{595, 262}, downAt{595, 314};
constexpr float actionsFromTop = 447;

auto* server() { return GNET::GNetBehaviorMgr::getInstance(); }

void place(Node* child, Vec2 at, float anchorY = 0) {
  GCommonUI::_updateNodeUIPointAnchorSize(child, at.x, child->parent()->getContentSize().height - at.y, 0, anchorY);
}

void showAction(Button* button, Str action) {
  const std::string dull = pictures + action + "_disable.png";
  button->setPictures(pictures + action + "_normal.png", dull, dull);
  button->setName(action);
}

void askGuild(const char* textKey, std::function<void(const std::string&)> onAnswer) {
  dialogs::prompt({.text = text(textKey), .onAnswer = std::move(onAnswer), .maxLength = guildNameLength});
}

}  // namespace

// Building

bool GuildBase::init() {
  if (!PlainWindow::init(pictures + "guild_bg.png")) return false;
  setName("guild");
  const Size screen = Director::visibleSize();
  setAnchorPoint({0, 1});
  setPosition(std::floor((screen.width - getContentSize().width * scale()) / 2), screen.height);

  title_ = GCommonUI::createLabel(true, this, "", 14, {242, 234, 193});
  place(title_, titleAt);
  const auto tabs =
      TabRow::create(pictures + "tab_", {"home", "member", "chat"}, 8, [this](int tab) { onTabChanged(tab); });
  addChild(tabs);
  place(tabs, tabsAt, 1);
  addDragExclude(tabs);
  home_ = addPage<GuildTabHome>("homePage");
  members_ = addPage<GuildTabMember>("memberPage");
  chat_ = addPage<GuildTabChat>("chatPage");
  addActions();
  addSearch();
  showTab();

  closeArea_.setEnabled(true);
  closeArea_.setPosition(584, 425);
  return true;
}

template <class Page>
Page* GuildBase::addPage(const char* name) {
  const auto page = engine::create<Page>();
  page->setName(name);
  addChild(page);
  place(page, pagesAt);
  return page;
}

Button* GuildBase::addButton(const char* name, Str normal, Str pressed, Vec2 corner, int sound,
                             std::function<void()> act) {
  auto* button = GCommonUI::createButton(this, normal, pressed, pressed);
  button->setName(name);
  place(button, corner);
  button->setClickListener([sound, act = std::move(act)](Widget*) {
    UITools::playClick(sound);
    act();
  });
  addDragExclude(button);
  return button;
}

void GuildBase::addActions() {
  const auto action = [this](const char* name, float x, std::function<void()> act) {
    return addButton(name, pictures + name + "_normal.png", pictures + name + "_disable.png", {x, actionsFromTop},
                     UITools::SoundBig, std::move(act));
  };
  masterButtons_ = {action("edit_notice", 25, onEditNoticeClick), action("ally", 324, [this] { onAllyClick(); }),
                    action("cancel_ally", 411, onCancelAllyClick)};
  warOrLeave_ = action("war", 498, [this] { onWarClick(); });

  const std::string up = "ui/game_main/property_page_up.png", down = "ui/game_main/property_page_down.png";
  addButton("up", up, up, upAt, UITools::SoundSmall, [this] { shownPage()->scrollUp(); });
  addButton("down", down, down, downAt, UITools::SoundSmall, [this] { shownPage()->scrollDown(); });
}

void GuildBase::addSearch() {
  search_ = GCommonUI::createSprite(this, pictures + "serach_bg.png");
  place(search_, searchAt);
  addNameSearch(search_, {34, 25}, searchLength, [this](const std::string& part) { members_->onSearchKey(part); });
}

// Opening

void GuildBase::backLoad() { server()->requestGetGuildBasicInfo(); }

void GuildBase::toggle() {
  if (current_ || isVisible()) return UISprite::toggle();
  opensOnAnswer_ = true;
  server()->requestGetGuildBasicInfo();
}

void GuildBase::close() {
  members_->menu.dismiss();
  UISprite::close();
}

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
  for (Node* button : masterButtons_) button->setVisible(tab_ == Home && isMaster());
  warOrLeave_->setVisible(tab_ == Home);
  showAction(warOrLeave_, isMaster() ? "war" : "quit");
}

GuildTabBase* GuildBase::shownPage() const {
  GuildTabBase* const pages[] = {home_, members_, chat_};
  return pages[tab_];
}

// What the player does

void GuildBase::onEditNoticeClick() {
  const auto editor = engine::create<GuildNoticeDialog>();
  if (!editor) return;
  editor->confirmCallback = [](const std::string& notice) { server()->requestChangeNotice(notice); };
  editor->show();
}

void GuildBase::onAllyClick() {
  askGuild(TextKey::guild_league_ally_tip, [own = name_](Name guild) {
    if (guild == own) return GMODEL::addSystemLine(text(TextKey::guild_war_league_tip));
    server()->requestAddLeague(guild);
  });
}

void GuildBase::onCancelAllyClick() {
  askGuild(TextKey::guild_league_ally_cancel_tip, [](Name guild) {
    dialogs::ask(Questions::about(guild, TextKey::guild_league_ally_cancel_confirm_tip),
                 [guild] { server()->requestDeleteLeague(guild); });
  });
}

void GuildBase::onWarClick() {
  if (!isMaster()) return dialogs::ask(text(TextKey::guild_leave_tip), [] { server()->requestGuildLeave(); });
  askGuild(TextKey::guild_league_enemy_tip, [own = name_](Name guild) {
    if (guild == own) return GMODEL::addSystemLine(text(TextKey::guild_war_error_tip));
    dialogs::ask(Questions::about(guild, TextKey::guild_war_confirm_tip),
                 [guild] { server()->requestGuildWar(guild); });
  });
}

void GuildBase::onGuildInvited(Name guild, Name inviter) {
  dialogs::ask(
      Questions::join(guild, inviter), [guild] { server()->requestGuildJoin(guild); },
      [guild, inviter] { server()->requestGuildReject(guild, inviter); });
}

void GuildBase::onLeagueInvitedNotify(Name guild, Name master) {
  const auto answer = [&](bool yes) { return [=] { server()->requestLeagueInviteAnswer(guild, master, yes); }; };
  dialogs::ask(Questions::ally(guild, master), answer(true), answer(false));
}

// The guild

void GuildBase::onBasicInfo(Name name, const std::string& notice, const Names& masters, const Names& allies,
                            const Names& enemies, int code) {
  const bool opens = std::exchange(opensOnAnswer_, false);
  if (code == noGuild) {
    if (opens) dialogs::tell(text(TextKey::no_guild_tip));
    return;
  }
  name_ = name;
  title_->setString(name);
  members_->setMasters(masters);
  home_->setNotice(notice);
  home_->addAllies(allies);
  home_->addEnemies(enemies);
  showTab();
  if (opens) show();
  current_ = true;
  server()->requestGetGuildMembers();
}

void GuildBase::onNoticeChangedNotify() {
  if (isVisible()) return backLoad();
  current_ = false;
}

void GuildBase::onGuildLeft() {
  close();
  current_ = false;
  name_.clear();
  members_->setMasters({});
  home_->addAllies({});
  home_->addEnemies({});
  onMembersInfo({});
}

void GuildBase::onGuildAddLeagueNotify(Name guild) {
  if (!guild.empty()) home_->addAlly(guild);
}

void GuildBase::onGuildDeleteLeagueNotify(Name one, Name other) { home_->deleteAlly(otherOf(one, other)); }
void GuildBase::onGuildWarNotify(Name one, Name other) { home_->addEnemy(otherOf(one, other)); }
void GuildBase::onGuildDeleteEnemyNotify(Name guild) { home_->deleteEnemy(guild); }

bool GuildBase::isAlly(Name guild) const { return !name_.empty() && (guild == name_ || home_->isAlly(guild)); }
bool GuildBase::isEnemy(Name guild) const { return home_->isEnemy(guild); }

// Its members

void GuildBase::onMembersInfo(const std::vector<GuildMember>& members) { members_->setMembers(members); }

void GuildBase::onAddMemberNotify(const GuildMember& member) { members_->addMember(member); }
void GuildBase::onDeleteMemberNotify(Name name) { members_->deleteMember(name); }
void GuildBase::onMemberOnlineNotify(Name name) { members_->updateState(name, true); }
void GuildBase::onMemberOfflineNotify(Name name) { members_->updateState(name, false); }
void GuildBase::onAddTitleNotify(Name title) { members_->addTitle(title); }
void GuildBase::onDeleteTitleNotify(Name title) { members_->deleteTitle(title); }

void GuildBase::onMemberChangeTitleNotify(Name name, Name title) {
  members_->updateMemberTitle(name, title);
  onTabChanged(tab_);
}

void GuildBase::onUpdateTitleNotify(Name before, Name after) {
  members_->updateTitle(before, after);
  onTabChanged(tab_);
}

bool GuildBase::isMaster() const { return members_->isMaster(GCORE::GPlayerHost::getInstance()->getName()); }
std::string GuildBase::getTitle() const { return members_->getMyTitle(); }

}  // namespace GGAME
