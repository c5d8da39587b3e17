// Voice chat in the team and guild channels.
#pragma once

namespace GMODEL {

class SpeechModel {
 public:
  void onLeaveGuild();
  void openSpeechPanel(bool open);
  void init();
  void pause();
  void resume();
  void joinLastChannel();
  void release();  // leaves every channel
  void onEnterTeam();
  void leaveTeamChannel();
};

}  // namespace GMODEL
