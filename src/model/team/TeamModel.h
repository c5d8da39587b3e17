// The player's team.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "model/Notified.h"
#include "model/team/TeamMember.h"

namespace GMODEL {

struct TeamNotify : Notify {
  virtual void updateDisplay(const GGAME::TeamMember& master, const std::vector<GGAME::TeamMember>& others) = 0;
  virtual void clear() = 0;
  virtual void updatePickMode(const std::string& text) = 0;
  virtual void updateTeamMode(bool open) = 0;
  virtual void openTeamView() = 0;
  virtual bool tellsOnlyChanges() const { return false; }  // else the chat says each time whether the team is open
};

class TeamModel {
 public:
  using Members = std::vector<GGAME::TeamMember>;  // the master first
  enum PickMode : unsigned char { MasterPicks, AllPick };

  unsigned short teamId() const { return teamId_; }  // 0: no team
  const Members& members() const { return members_; }
  bool isOpen() const { return open_; }
  unsigned char pickMode() const { return pickMode_; }
  bool isMaster() const;
  bool isTeamMates(const std::string& name) const;
  bool leads(const std::string& name) const { return isMaster() && isTeamMates(name); }

  // What the player wants
  void inviteTeam(const std::string& name);
  void fastCreateTeam();  // with the player under the mouse
  void leaveTeam();       // asks first
  void kick(const std::string& name);
  void raise(const std::string& name);
  bool mayChangePickMode() const;  // or the chat says why not
  void changePickMode(unsigned char mode);
  void changeOpenState();
  void openTeamView();
  void updateTeamState() { updatePickMode(pickMode_); }

  // What the server tells
  void onTeamNotify(unsigned short teamId, unsigned char pickMode, Members members);
  void onInviteNotify(unsigned short teamId, const std::string& inviter, unsigned char pickMode);
  void onKicked();
  void onLeft();
  void onPickModeChanged(unsigned char mode);
  void setOpenState(unsigned char state);

  Notified<TeamNotify> notify;

 private:
  void checkTeamMates(const Members& now) const;  // says what has changed
  void updatePickMode(unsigned char mode);
  void clear();

  unsigned short teamId_ = 0;
  Members members_;
  unsigned char pickMode_ = MasterPicks;
  bool open_ = false;
};

}  // namespace GMODEL
