// The player's guild, its friends and its enemies.
#pragma once

#include "model/guild/GuildNotify.h"
#include "model/guild/PagedList.h"

namespace GGAME {
struct Message;
}

namespace GMODEL {

/// What the player may do is for the server to say. Actions that need an answer do nothing without the guild's window.
class GuildModel {
 public:
  using Name = const std::string&;
  using Names = std::vector<std::string>;

  // The guild itself
  void loadGuildInfo();                        // in the background
  void openGuild();                            // the next answer opens its window, or the list of all guilds
  bool isCurrent() const { return current_; }  // what is known here can be shown without asking
  void setGuildName(Name name);
  void onBasicInfo(Name name, const std::string& notice, Names masters, Names allies, Names enemies);
  void onBasicInfoError(unsigned char code);
  void changeNotice(const std::string& notice);
  void onNoticeChangedNotify() { loadGuildInfo(); }
  void addGuildMessage(const GGAME::Message& message);  // of any channel
  bool inGuild() const { return !guildName_.empty(); }
  bool isGuildMate(Name guild) const { return inGuild() && guild == guildName_; }
  const std::string& getGuildName() const { return guildName_; }
  const std::string& getNotice() const { return notice_; }

  // Coming and going
  void inviteGuild(Name name);
  void onGuildInviteResp(unsigned char code);
  void onGuildInvited(Name guild, Name inviter);
  void leaveGuild();
  void onLeaveGuild();
  void onGuildKicked();

  // Members, by name or by their places in getSections(); one that doesn't exist is passed over
  void privateChat(int section, int member);
  void addFriend(int section, int member);
  void inviteTeam(int section, int member);
  void kick(int section, int member) { kick(nameAt(section, member)); }
  void kick(Name name);
  void changeTitle(int section, int member, int target);
  void changeTitle(Name name, Name newTitle);
  void onMembersInfo(const std::vector<GuildMember>& members);
  void onAddMemberNotify(const GuildMember& member);
  void onDeleteMemberNotify(Name name);
  void onMemberChangeTitleNotify(Name name, Name newTitle);
  void onMemberOnlineNotify(Name name) { setOnline(name, true); }
  void onMemberOfflineNotify(Name name) { setOnline(name, false); }
  const std::vector<GuildSection>& getSections() const { return sections_; }  // the masters' first
  bool isMaster(Name name) const;
  bool isMasterPlayer() const;

  // Titles
  void addTitle(int mostLetters = 0);  // 0: as many as the dialog allows
  void renameTitle(int section);
  void renameTitle(Name title);
  void deleteTitle(int section);
  void deleteTitle(Name title);
  void onAddTitleNotify(Name title);
  void onDeleteTitleNotify(Name title);
  void onUpdateTitleNotify(Name oldTitle, Name newTitle);
  bool isMasterTitle(Name title) const;
  std::string getMyTitle() const;

  // Allies and enemies
  void addLeague();
  void cancelLeague();
  void onLeagueInvitedNotify(Name guild, Name master);
  void onGuildAddLeagueNotify(Name guild);
  void onGuildDeleteLeagueNotify(Name actor, Name guildA, Name guildB);
  void onGuildWarNotify(Name actor, Name guildA, Name guildB);
  void onGuildDeleteEnemyNotify(Name guild);
  bool isAlly(Name guild) const;  // the own guild too
  bool isEnemy(Name guild) const;

  // Wars
  void addGuildWar();                                // asks on whom to declare it
  void addGuildWar(const GuildWarItem& war);         // it begins
  void addGuildWar(std::vector<GuildWarItem> wars);  // all that are going on
  void deleteGuildWar(const GuildWarItem& war);
  bool inGuildWar() const;
  bool isGuildWarEnemy(Name guild) const;
  bool remoteInGuildWar(Name guild) const { return inGuildWar() && isAlly(guild); }

  // The castle siege
  void setQRNActive(bool active);
  void forgetSiege();  // without a word: the server tells anew whether it goes on
  void setQRNGuilds(const Names& guilds) { siegeGuilds_ = guilds; }
  void setQRNOwner(Name guild) { siegeOwner_ = guild; }
  bool isQRNActive() const { return siegeActive_; }
  bool inQRNWar(Name guild) const { return siegeActive_ && contains(siegeGuilds_, guild); }
  bool isQRNOwner(Name guild) const { return !guild.empty() && guild == siegeOwner_; }

  // The list of all guilds
  void requestAllGuildList();  // closes it when it is open
  void onGuildList(std::vector<GuildListItem> guilds);
  void openGuildListView(bool open);
  void changeGuildListPage(bool next);
  void searchGuild(const std::string& part);
  void applyGuild(Name guild);
  void onPlayerEvent(const Names& appliedTo);

  // Applications to the player's guild
  void requestGuildEvent();
  void onMasterEvent(std::vector<GuildApplyItem> applications);
  void openApplyListView(bool open);
  void changeApplyListPage(bool next);
  void agreeApply(Name name, bool agree);

  Notified<GuildNotify> notify;
  Notified<GuildApplyNotify> applyNotify;
  Notified<GuildApplyListNotify> applyListNotify;

 private:
  static bool contains(const Names& names, Name name);  // never the empty one
  void askName(const char* promptKey, std::function<void(Name)> onName, int mostLetters = 0);
  void confirm(const std::string& question, std::function<void()> onOk);  // the own wish
  void ask(const std::string& question, std::function<void()> onYes, std::function<void()> onNo,
           const void* about);  // another guild's

  void clear();
  void convertMembers(const std::vector<GuildMember>& members);
  void setOnline(Name name, bool online);
  const GuildSection* sectionAt(int section) const;
  const GuildSection* sectionOf(Name member) const;
  GuildSection* sectionTitled(Name title);
  std::string nameAt(int section, int member) const;      // or ""
  std::string otherSide(Name guildA, Name guildB) const;  // "" unless one of them is the player's
  void addEnemy(Name guild);

  void notifyBasicInfoChanged();
  void notifyMemberChanged();
  void notifyGuildWarChanged();
  void notifyApplyFling(bool on);

  std::string guildName_, notice_;
  Names allies_, enemies_, masters_;
  std::vector<GuildSection> sections_;
  bool opensOnAnswer_ = false, current_ = false;

  std::vector<GuildWarItem> wars_;
  Names siegeGuilds_;
  bool siegeActive_ = false;
  std::string siegeOwner_;

  std::vector<GuildListItem> allGuilds_;
  PagedList<GuildListItem> shownGuilds_;  // those that the search lets through
  PagedList<GuildApplyItem> applications_;
};

}  // namespace GMODEL
