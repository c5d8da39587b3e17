// The guild's members by their titles, the masters first.
#pragma once

#include "model/guild/GuildRecords.h"
#include "ui/classic/guild/GuildMemberMenu.h"
#include "ui/classic/guild/GuildTabBase.h"

namespace GGAME {

class GuildMemberListItem;

class GuildTabMember : public GuildTabBase {
 public:
  using Name = const std::string&;
  using Names = std::vector<std::string>;

  bool init() override;
  void update(float dt) override;

  void setMasters(const Names& masters) { masters_ = masters; }
  void setMembers(const std::vector<GuildMember>& members);
  void addMember(const GuildMember& member);
  void deleteMember(Name name);
  void updateMemberTitle(Name name, Name title);
  void updateState(Name name, bool online);
  void addTitle(Name title) { addMember({.title = title}); }  // held by a member without a name
  void updateTitle(Name before, Name after);
  void deleteTitle(Name title);
  void onSearchKey(const std::string& part);  // masters are shown whatever it is

  bool isMaster(Name name) const;
  size_t masterCount() const { return masters_.size(); }
  std::string getMyTitle() const;
  Names titles() const;  // that of the masters first, "" if there is none
  std::vector<GuildSection> kindByTitle(const std::string& part) const;

  GuildMemberMenu menu{*this};

 private:
  void updateDisplay();
  void addSeparator();

  std::vector<GuildMember> members_;  // in the order of their arrival
  Names masters_;
  std::string search_;
  std::vector<GuildMemberListItem*> blocks_;
  bool stale_ = false;  // the cells are made anew once a frame at most, and only in sight
};

}  // namespace GGAME
