// What the guild model tells its three windows.
#pragma once

#include "model/Notified.h"
#include "model/guild/GuildRecords.h"

namespace GMODEL {

class GuildNotify : public Notify {
 public:
  using Names = std::vector<std::string>;

  virtual void showGuild(const std::string& guildName) = 0;
  virtual void closeGuild() = 0;
  virtual void updateBasicInfo(const std::string& notice, const Names& allies, const Names& enemies) = 0;
  virtual void updateMembers(const std::vector<GuildSection>& sections) = 0;
  virtual void onOnlineStateChanged(const std::string& name, bool online) = 0;
  virtual void onMemberTitleChanged() {}  // the members have been told
  virtual void onTitleChanged(const std::string& oldTitle, const std::string& newTitle) = 0;
  virtual void addGuildChat(const std::string& line) = 0;
  virtual void notifyApplyFling(bool /*on*/) {}  // applications wait
};

/// The list of all guilds.
class GuildApplyNotify : public Notify {
 public:
  virtual void updateDisplay(const std::vector<GuildListItem>& rows, const std::string& pageText) = 0;
  virtual bool isApplyViewVisible() = 0;
  virtual void notifyOpenView(bool open) = 0;
};

/// The list of those who want to join the player's guild.
class GuildApplyListNotify : public Notify {
 public:
  virtual void updateDisplay(const std::vector<GuildApplyItem>& rows, const std::string& pageText) = 0;
  virtual void notifyOpemView(bool open) = 0;
};

}  // namespace GMODEL
