/*
 * Puts what was said aloud into a bubble over its speaker and offers the menu about a player. The
 * texts and the actions come from one table, so the index that the menu returns fits the text
 * shown.
 */
#include "ui/common/chat/Speakers.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/team/TeamModel.h"
#include "net/GNetReqeustMgr.h"
#include "scene/ClassicListener.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemote.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

namespace GGAME::speakers {
namespace {

using Name = const std::string&;

void privateChat(Name name) {
  GMODEL::models()->getPanelModel()->privateChat(name);
  ClassicListener::getInstance()->privateChat(name);
}

constexpr struct {
  const char* textKey;
  void (*act)(Name);
} menu[] = {
    {TextKey::private_chat, privateChat},
    {TextKey::iv_join_team, [](Name name) { GMODEL::models()->getTeamModel()->inviteTeam(name); }},
    {TextKey::add_friend, [](Name name) { GNET::GNetReqeustMgr::getInstance()->requestAddFriend(name); }},
    {TextKey::iv_join_guild, [](Name name) { GMODEL::models()->getGuildModel()->inviteGuild(name); }},
};

}  // namespace

void showBubble(const Message& message) {
  if (message.type != MSG_SAY || message.name.empty()) return;
  GCORE::GPlayer* speaker = GCORE::GPlayerHost::getInstance();
  // The player's own hero is compared first; the others are searched only if the name isn't his.
  // Nobody found means no bubble.
  if (speaker->getName() != message.name) speaker = GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(message.name);
  if (speaker) speaker->say(message.content);
}

std::vector<std::string> menuTexts() {
  std::vector<std::string> texts;
  for (const auto& entry : menu) texts.push_back(GSET::text(entry.textKey));
  return texts;
}

void onMenuItem(int item, const Message& message) {
  Name name = message.type == MSG_PRIVATE_OUT ? message.target : message.name;
  // The cast makes a negative item huge, so one test covers both ends. Item 2 on one's own whisper
  // to Bob sends him the friend request.
  if (size_t(item) < std::size(menu) && !name.empty()) menu[item].act(name);
}

}  // namespace GGAME::speakers
