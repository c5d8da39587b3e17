// The guild itself, its members and its titles.
#include "model/guild/GuildModel.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/chat/SystemLine.h"
#include "model/hud/PanelModel.h"
#include "model/team/TeamModel.h"
#include "model/voice/SpeechModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

using GSET::text;
namespace dialogs = GGAME::dialogs;

namespace GMODEL {
namespace {

constexpr size_t mostTitles = 10;
constexpr unsigned char alreadyInGuild = 70, notInGuild = 73;  // results

auto* server() { return GNET::GNetBehaviorMgr::getInstance(); }
std::string ownName() { return GCORE::GPlayerHost::getInstance()->getName(); }

// Takes the person with that name out of the section and hands him over, or returns nothing if he
// isn't there. He is moved out before the erase, which makes the iterator invalid.
std::optional<GuildPerson> takeOut(GuildSection& section, const std::string& name) {
  const auto found = std::ranges::find(section.members, name, &GuildPerson::name);
  if (found == section.members.end()) return {};
  GuildPerson person = std::move(*found);
  section.members.erase(found);
  return person;
}

}  // namespace

bool GuildModel::contains(const Names& names, Name name) {
  // An empty name is in no list, even if the list should hold one.
  return !name.empty() && std::ranges::find(names, name) != names.end();
}

void GuildModel::askName(const char* promptKey, std::function<void(Name)> onName, int mostLetters) {
  if (!notify) return;
  // The answer comes after this call has returned, so the callback owns onName. An empty answer
  // counts as none.
  const auto onAnswer = [onName = std::move(onName)](Name name) {
    if (!name.empty()) onName(name);
  };
  dialogs::prompt({.text = text(promptKey), .onAnswer = onAnswer, .maxLength = mostLetters});
}

void GuildModel::confirm(const std::string& question, std::function<void()> onOk) {
  if (notify) dialogs::confirm(question, std::move(onOk));
}

// The address in about marks the question, so that dialogs::withdraw can take it back later by the
// same address.
void GuildModel::ask(const std::string& question, std::function<void()> onYes, std::function<void()> onNo,
                     const void* about) {
  if (notify) dialogs::ask(question, std::move(onYes), std::move(onNo), about);
}

// The guild itself

void GuildModel::loadGuildInfo() {
  // Until onBasicInfo sets it again, what is stored counts as out of date.
  current_ = false;
  server()->requestGetGuildBasicInfo();
}

void GuildModel::openGuild() {
  // The window opens only when the answer is here: onBasicInfo shows the guild, onBasicInfoError
  // offers the guild list or a message. Both reset the flag.
  opensOnAnswer_ = true;
  server()->requestGetGuildBasicInfo();
}

void GuildModel::setGuildName(Name name) {
  guildName_ = name;
  // guildName_ serves by its address, not its text: onGuildInvited asks its questions under the
  // same one.
  if (inGuild()) dialogs::withdraw(&guildName_);  // invitations to others
  models()->getPropertyModel()->notifyGuildInfoChanged();
}

void GuildModel::onBasicInfo(Name name, const std::string& notice, Names masters, Names allies, Names enemies) {
  guildName_ = name;
  notice_ = notice;
  masters_ = std::move(masters);
  allies_ = std::move(allies);
  enemies_ = std::move(enemies);
  current_ = true;
  notifyBasicInfoChanged();
  // The flag is reset even when there is no view, so a later answer to loadGuildInfo doesn't open
  // the window.
  if (std::exchange(opensOnAnswer_, false) && notify) notify->showGuild(guildName_);
  // Members are asked for only now that masters_ is stored: convertMembers recognises the master's
  // title by it and makes no member list without it.
  server()->requestGetGuildMembers();
  notifyGuildWarChanged();
}

void GuildModel::onBasicInfoError(unsigned char code) {
  // Read and reset before anything else, because onGuildKicked below clears the flag through
  // clear(). It is reset for other codes as well.
  const bool opens = std::exchange(opensOnAnswer_, false);
  if (code != notInGuild) return;
  // Sections that are still here mean that the model takes the player for a member, so the same
  // cleaning up follows as when he is kicked.
  if (!sections_.empty()) onGuildKicked();  // while the line was lost
  if (opens) applyNotify ? requestAllGuildList() : dialogs::tell(text(TextKey::no_guild_tip));
}

void GuildModel::changeNotice(const std::string& notice) { server()->requestChangeNotice(notice); }

void GuildModel::addGuildMessage(const GGAME::Message& message) {
  if (message.type != GGAME::MSG_GUILD || !notify) return;
  // A message without a sender appears as it is, one from Ann as "Ann :hello".
  notify->addGuildChat(message.name.empty() ? message.content : message.name + " :" + message.content);
}

// Coming and going

void GuildModel::inviteGuild(Name name) {
  if (!name.empty()) server()->requestGuildInvite(name);
}

void GuildModel::onGuildInviteResp(unsigned char code) {
  if (code == alreadyInGuild) dialogs::tell(text(TextKey::already_has_guild));
}

void GuildModel::onGuildInvited(Name guild, Name inviter) {
  ask(
      inviter + " " + text(TextKey::guild_invite_tip1) + " " + guild + " " + text(TextKey::guild),
      [guild] { server()->requestGuildJoin(guild); },
      [guild, inviter] { server()->requestGuildReject(guild, inviter); }, &guildName_);
}

void GuildModel::leaveGuild() {
  confirm(text(TextKey::guild_leave_tip), [] { server()->requestGuildLeave(); });
}

void GuildModel::onLeaveGuild() {
  // Has to come before onGuildKicked, which empties guildName_.
  if (inGuild()) addSystemLine(text(TextKey::guild_leave_out_tip) + guildName_);
  onGuildKicked();
}

void GuildModel::onGuildKicked() {
  GGAME::UIRoot::getInstance()->emptyHand();
  if (notify) notify->closeGuild();
  // Cleared before the two notices below, so that those who are told find no members, allies or
  // enemies any more.
  clear();
  notifyMemberChanged();
  notifyGuildWarChanged();
}

void GuildModel::clear() {
  guildName_ = notice_ = "";
  allies_ = enemies_ = masters_ = {};
  sections_.clear();
  opensOnAnswer_ = current_ = false;
  models()->getSpeechModel()->onLeaveGuild();
}

// Members

const GuildSection* GuildModel::sectionAt(int section) const {
  // The cast turns a negative index into a huge one, so the single comparison refuses both ends.
  return size_t(section) < sections_.size() ? &sections_[size_t(section)] : nullptr;
}

GuildSection* GuildModel::sectionTitled(Name title) {
  const auto found = std::ranges::find(sections_, title, &GuildSection::title);
  return found == sections_.end() ? nullptr : &*found;
}

const GuildSection* GuildModel::sectionOf(Name member) const {
  const auto found = std::ranges::find_if(
      sections_, [&](const GuildSection& one) { return std::ranges::count(one.members, member, &GuildPerson::name); });
  return found == sections_.end() ? nullptr : &*found;
}

// An index out of range gives an empty name, which the callers below take for nobody and do
// nothing.
std::string GuildModel::nameAt(int section, int member) const {
  const GuildSection* found = sectionAt(section);
  return found && size_t(member) < found->members.size() ? found->members[size_t(member)].name : "";
}

void GuildModel::privateChat(int section, int member) {
  if (Name name = nameAt(section, member); !name.empty()) models()->getPanelModel()->privateChat(name);
}

void GuildModel::addFriend(int section, int member) {
  if (Name name = nameAt(section, member); !name.empty()) GNET::GNetReqeustMgr::getInstance()->requestAddFriend(name);
}

void GuildModel::inviteTeam(int section, int member) {
  if (Name name = nameAt(section, member); !name.empty()) models()->getTeamModel()->inviteTeam(name);
}

void GuildModel::kick(Name name) {
  if (name.empty()) return;
  confirm(text(TextKey::kick_from_guild_tip1) + " : " + name + "\n" + text(TextKey::kick_from_guild),
          [name] { server()->requestGuildKick(name); });
}

void GuildModel::changeTitle(int section, int member, int target) {
  // Indexes are turned into names at once; the checks and the request are in the overload below,
  // which also stops at an empty name, as no section has such a member unless the server sent one.
  if (const GuildSection* to = sectionAt(target)) changeTitle(nameAt(section, member), to->title);
}

void GuildModel::changeTitle(Name name, Name newTitle) {
  const GuildSection* from = sectionOf(name);
  // Nothing to do for someone who is in no section, who has the title already, or for a title that
  // doesn't exist.
  if (!from || from->title == newTitle || !sectionTitled(newTitle)) return;
  // The last master can't be moved away: with one name in masters_ the player is told so, with two
  // the request goes out.
  if (isMasterPlayer() && from->master && masters_.size() <= 1)
    return addSystemLine(text(TextKey::guild_master_num_err_tip));
  server()->requestChangeGuildTitle(name, newTitle);
}

void GuildModel::onMembersInfo(const std::vector<GuildMember>& members) {
  convertMembers(members);
  notifyMemberChanged();
}

void GuildModel::convertMembers(const std::vector<GuildMember>& members) {
  // Index 0 is set aside for the master's title, so it comes first wherever the server lists it.
  // Without members or masters this one blank section is all there is.
  sections_.assign(1, {});
  if (members.empty() || masters_.empty()) return;

  const auto master = std::ranges::find_if(members, [this](const GuildMember& one) { return isMaster(one.name); });
  // The first member who is a known master gives the section its title; everyone with that title
  // then counts as a master.
  if (master != members.end()) sections_[0] = {.title = master->title, .master = true};
  // masters_ is rebuilt in the loop, after the search above has used the old names. Known Ann with
  // the title Chief, Bob as Member and Cid as Chief give the sections Chief (Ann, Cid) and Member
  // (Bob), and masters_ becomes Ann and Cid.
  const Names known = std::exchange(masters_, {});
  for (const GuildMember& member : members) {
    // Looked up anew for each member, because adding a section can move the others in memory and
    // leave an older pointer dangling.
    GuildSection* section = sectionTitled(member.title);
    if (!section) section = &sections_.emplace_back(GuildSection{.title = member.title});
    // Such a row is there for its title: the section is made, which keeps titles without members
    // in the list, but nobody is put in it. A name with '@' still counts if it was among the
    // masters.
    const bool onlyNamesTitle = member.name.empty() || member.name.starts_with('@');
    if (onlyNamesTitle && !contains(known, member.name)) continue;
    section->members.push_back({member.name, member.online});
    if (section->master) masters_.push_back(member.name);
  }
}

void GuildModel::onAddMemberNotify(const GuildMember& member) {
  // Taken out of all sections first, so a repeated notice or one with another title doesn't list
  // the member twice.
  for (GuildSection& known : sections_) takeOut(known, member.name);
  GuildSection* section = sectionTitled(member.title);
  if (!section) section = &sections_.emplace_back(GuildSection{.title = member.title, .master = isMaster(member.name)});
  section->members.push_back({member.name, member.online});
  notifyMemberChanged();
}

void GuildModel::onDeleteMemberNotify(Name name) {
  bool wasMember = false;
  // takeOut stands on the right of |=, which doesn't short-circuit, so each section is searched
  // even after a hit.
  for (GuildSection& section : sections_) wasMember |= takeOut(section, name).has_value();
  std::erase(masters_, name);
  if (wasMember) notifyMemberChanged();
}

void GuildModel::onMemberChangeTitleNotify(Name name, Name newTitle) {
  // Stands in for someone who is in no section yet; for a known member it is replaced, which
  // carries his online state over.
  GuildPerson moved{name};
  for (GuildSection& section : sections_) {
    const auto found = takeOut(section, name);
    if (found) moved = *found;
    // Leaves masters_ with the old title and comes back further down if the new one is the
    // master's too, so the name isn't in there twice.
    if (found && section.master) std::erase(masters_, name);
  }
  GuildSection* section = sectionTitled(newTitle);
  if (!section) section = &sections_.emplace_back(GuildSection{.title = newTitle});
  section->members.push_back(moved);
  if (isMasterTitle(newTitle)) masters_.push_back(name);
  notifyMemberChanged();
  if (notify) notify->onMemberTitleChanged();
}

void GuildModel::setOnline(Name name, bool online) {
  for (GuildSection& section : sections_) {
    const auto found = std::ranges::find(section.members, name, &GuildPerson::name);
    if (found != section.members.end()) found->online = online;
  }
  // The view hears of it even if no section has the name.
  if (notify) notify->onOnlineStateChanged(name, online);
}

bool GuildModel::isMaster(Name name) const { return contains(masters_, name); }
bool GuildModel::isMasterPlayer() const { return isMaster(ownName()); }

// Titles

void GuildModel::addTitle(int mostLetters) {
  // The master's section counts as well: with nine titles a tenth may be added, with ten the
  // player is refused.
  if (sections_.size() >= mostTitles) return dialogs::tell(text(TextKey::guild_title_error));
  askName(
      TextKey::guild_add_title_tip, [](Name title) { server()->requestGuildAddTitle(title); }, mostLetters);
}

void GuildModel::renameTitle(int section) {
  if (sectionAt(section)) renameTitle(sectionAt(section)->title);
}

void GuildModel::renameTitle(Name title) {
  // The two preset titles, the master's and the plain member's, keep their names.
  const auto* texts = GSET::StringConfigMgr::getInstance();
  if (title == texts->getPreString(TextKey::guild_master) || title == texts->getPreString(TextKey::guild_member))
    return dialogs::tell(text(TextKey::guild_rename_title_error_default));
  askName(TextKey::guild_rename_title_tip, [title](Name newTitle) {
    // Checked when the answer comes, against the titles of that moment, since they may have
    // changed while the player typed.
    if (models()->getGuildModel()->sectionTitled(newTitle))
      return dialogs::tell(text(TextKey::err_guild_title_repeat_tip));
    server()->requestUpdateGuildTitle(title, newTitle);
  });
}

void GuildModel::deleteTitle(int section) {
  if (sectionAt(section)) deleteTitle(sectionAt(section)->title);
}

void GuildModel::deleteTitle(Name title) {
  if (title.empty()) return;
  confirm(text(TextKey::guild_delete_title_tip), [title] { server()->requestDeleteGuildTitle(title); });
}

void GuildModel::onAddTitleNotify(Name title) {
  // A title that is known already changes nothing, so a repeated notice makes no second section.
  if (sectionTitled(title)) return;
  sections_.push_back({.title = title});
  notifyMemberChanged();
}

void GuildModel::onDeleteTitleNotify(Name title) {
  // Members who are still under the title go from the list with their section.
  std::erase_if(sections_, [&](const GuildSection& section) { return section.title == title; });
  notifyMemberChanged();
}

void GuildModel::onUpdateTitleNotify(Name oldTitle, Name newTitle) {
  // Only the label changes; the members and the place of the section stay, so the view gets the
  // two names instead of a whole new list.
  for (GuildSection& section : sections_)
    if (section.title == oldTitle) section.title = newTitle;
  if (notify) notify->onTitleChanged(oldTitle, newTitle);
  models()->getPropertyModel()->notifyGuildInfoChanged();
}

bool GuildModel::isMasterTitle(Name title) const {
  return std::ranges::any_of(sections_, [&](const GuildSection& one) { return one.master && one.title == title; });
}

std::string GuildModel::getMyTitle() const {
  const GuildSection* own = sectionOf(ownName());
  // Empty when the player is in no section, for instance before the members have come.
  return own ? own->title : "";
}

// Who is told

void GuildModel::notifyBasicInfoChanged() {
  if (notify) notify->updateBasicInfo(notice_, allies_, enemies_);
}

// The common end of changes to members and sections. The property and speech models are told even
// when no guild view is there.
void GuildModel::notifyMemberChanged() {
  if (notify) notify->updateMembers(sections_);
  models()->getPropertyModel()->notifyGuildInfoChanged();
  models()->getSpeechModel()->onGuildMembersChanged();
}

void GuildModel::notifyGuildWarChanged() {
  // Called once the guild's data has been replaced or cleared, so that the player and then the
  // others are updated from the new state.
  GCORE::GPlayerHost::getInstance()->updateNameColor();
  GCORE::GPlayerRemoteMgr::getInstance()->updateAll();
}

void GuildModel::notifyApplyFling(bool on) {
  // The panel is told with or without a guild view, so the signal appears while the window is
  // closed.
  models()->getPanelModel()->notifyGuildFling(on);
  if (notify) notify->notifyApplyFling(on);
}

GuildModel* ModelManager::getGuildModel() { return get<GuildModel>(); }

}  // namespace GMODEL
