// The window of the player's guild: its overview, its members and its talk.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/button.h"
#include "model/guild/GuildRecords.h"
#include "ui/classic/PlainWindow.h"

namespace GGAME {

class GuildTabBase;
class GuildTabChat;
class GuildTabHome;
class GuildTabMember;

class GuildBase : public PlainWindow {
 public:
  using Name = const std::string&;
  using Names = std::vector<std::string>;

  using PlainWindow::init;
  bool init() override;
  void backLoad();         // asks about the guild without opening
  void toggle() override;  // while it doesn't know the guild, the server's answer opens it
  void close() override;

  // What the server says
  void onBasicInfo(Name name, const std::string& notice, const Names& masters, const Names& allies,
                   const Names& enemies, int code);
  void onNoticeChangedNotify();
  void onGuildLeft();
  void onMembersInfo(const std::vector<GuildMember>& members);
  void onAddMemberNotify(const GuildMember& member);
  void onDeleteMemberNotify(Name name);
  void onMemberOnlineNotify(Name name);
  void onMemberOfflineNotify(Name name);
  void onMemberChangeTitleNotify(Name name, Name title);
  void onAddTitleNotify(Name title);
  void onDeleteTitleNotify(Name title);
  void onUpdateTitleNotify(Name before, Name after);
  void onGuildAddLeagueNotify(Name guild);
  void onGuildDeleteLeagueNotify(Name oneGuild, Name otherGuild);
  void onGuildWarNotify(Name oneGuild, Name otherGuild);
  void onGuildDeleteEnemyNotify(Name guild);
  static void onGuildInvited(Name guild, Name inviter);
  static void onLeagueInvitedNotify(Name guild, Name master);

  bool isMaster() const;          // the player
  bool isAlly(Name guild) const;  // the own guild too
  bool isEnemy(Name guild) const;
  std::string getTitle() const;  // the player's
  GuildTabChat* chat() const { return chat_; }

 private:
  enum Tab { Home, Members, Chat };

  template <class Page>
  Page* addPage(const char* name);
  void addActions();
  void addSearch();
  engine::Button* addButton(const char* name, engine::Str normal, engine::Str pressed, engine::Vec2 corner, int sound,
                            std::function<void()> act);
  void onTabChanged(int tab);
  void showTab();
  GuildTabBase* shownPage() const;

  static void onEditNoticeClick();
  void onAllyClick();
  static void onCancelAllyClick();
  void onWarClick();
  Name otherOf(Name oneGuild, Name otherGuild) const { return oneGuild == name_ ? otherGuild : oneGuild; }

  std::string name_;
  bool current_ = false;        // what it knows can be shown
  bool opensOnAnswer_ = false;  // the guild's model asks too, and those answers open nothing
  Tab tab_ = Home;

  engine::Label* title_ = nullptr;
  std::vector<Node*> masterButtons_;
  engine::Button* warOrLeave_ = nullptr;
  Node* search_ = nullptr;
  GuildTabHome* home_ = nullptr;
  GuildTabMember* members_ = nullptr;
  GuildTabChat* chat_ = nullptr;
};

}  // namespace GGAME
