// What the servers tell about guilds, and what the model makes of it.
#pragma once

#include <string>
#include <vector>

struct GuildMember {
  std::string name, title;
  bool online = false;
};

struct GuildPerson {
  std::string name;
  bool online = false;
};

/// A title and those who hold it.
struct GuildSection {
  std::string title;
  bool master = false;
  std::vector<GuildPerson> members;
};

struct GuildWarItem {
  std::string first, second;  // the guilds
  std::string details[2];     // mean nothing to the client
};

struct GuildListItem {
  std::string name, online, master;
  bool applied = false;  // the player has asked to join it
};

struct GuildApplyItem {
  std::string name, occupation, level;
};
