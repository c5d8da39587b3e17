/*
 * Opens a pop-up menu for a title or a member and carries out what is picked. openForTitle and
 * openForMember note the subject and choose the entries, showDialog builds the menu for touch or
 * mouse, and both kinds report the pick to onMulitPopMenuItemClick as bare indices. What an index
 * means depends on isTitle_ and the enums, so the keys must be listed in the enums' order, and the
 * subject must be set before the menu opens.
 */
#include "ui/classic/guild/GuildMemberMenu.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/friends/FriendModel.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "scene/ClassicListener.h"
#include "ui/classic/friends/NameLists.h"
#include "widget/Kit.h"
#include "widget/menu/GMultiListPopMenuMobil.h"
#include "world/GGameMgr.h"

using namespace engine;
using GSET::text;

namespace GGAME {
namespace {

enum TitleEntry { RenameTitle, AddTitle, DeleteTitle };
// The first three are for everybody, the other two only for masters. Kick stands last, so it can
// be left out without shifting the rest.
enum MemberEntry { PrivateChat, AddFriend, InviteToTeam, ChangeTitle, Kick };
constexpr int titleLength = 7;  // a cell holds no more

auto* guild() { return GMODEL::models()->getGuildModel(); }

}  // namespace

void GuildMemberMenu::openForTitle(Name title, Vec2 world) {
  if (!guild()->isMasterPlayer()) return;
  subject_ = title;
  isTitle_ = true;
  showDialog({TextKey::rename_title, TextKey::add_new_title, TextKey::delete_title}, world);
}

void GuildMemberMenu::openForMember(Name member, Vec2 world) {
  subject_ = member;
  isTitle_ = false;
  std::vector keys{TextKey::private_chat, TextKey::add_friend, TextKey::iv_join_team};
  if (guild()->isMasterPlayer()) {
    keys.push_back(TextKey::change_title);
    // A master can't be kicked, so a master sees four entries for a fellow master and five for
    // another member.
    if (!guild()->isMaster(member)) keys.push_back(TextKey::kick_from_guild);
  }
  showDialog(keys, world);
}

void GuildMemberMenu::showDialog(const std::vector<const char*>& keys, Vec2 world) {
  dismiss();
  titles_.clear();
  // The titles are copied when the menu opens, so a picked index still means the title that was
  // read there, even if the model's sections change meanwhile.
  for (const GuildSection& section : guild()->getSections()) titles_.push_back(section.title);
  std::vector<std::string> texts;
  for (const char* key : keys) texts.push_back(text(key));
  const auto fill = [&](const auto& menu) {
    menu->addItems(texts);
    // More than three entries means that ChangeTitle, index 3, is among them. The title's menu and
    // the one for plain members have exactly three and get no second level.
    if (texts.size() > ChangeTitle) menu->addLevel2Menu(ChangeTitle, titles_);
    menu->setName("menu");
    page_.parent()->addChild(menu);
    kit::openBeside(menu, world);
    // Held weakly, as the menu belongs to the window and may go by itself; dismiss then finds null
    // and does nothing.
    menu_ = menu.get();
  };
  if (GGameMgr::isMobile()) {
    const auto menu = GMultiListPopMenuMobil::create();
    menu->setScale(touchMenuScale());
    menu->pickCallback = [this](int level1, int level2) { onMulitPopMenuItemClick(level1, level2); };
    fill(menu);
  } else {
    const auto menu = MultiListPopMenu::create();
    menu->multiDelegate = this;
    fill(menu);
  }
  UITools::playClick(UITools::SoundSmall);
}

void GuildMemberMenu::dismiss() {
  if (Node* menu = menu_.get()) menu->removeFromParent();
}

void GuildMemberMenu::onMulitPopMenuItemClick(int level1, int level2) {
  if (isTitle_) {
    if (level1 == RenameTitle) guild()->renameTitle(subject_);
    if (level1 == AddTitle) guild()->addTitle(titleLength);
    if (level1 == DeleteTitle) guild()->deleteTitle(subject_);
    return;
  }
  if (level1 == PrivateChat) ClassicListener::getInstance()->privateChat(subject_);
  if (level1 == AddFriend) GMODEL::models()->getFriendModel()->addFriend(subject_);
  if (level1 == InviteToTeam) GMODEL::models()->getTeamModel()->inviteTeam(subject_);
  // The cast turns a negative level2 into a huge number, so this one comparison refuses both -1
  // and an index past the last title.
  if (level1 == ChangeTitle && size_t(level2) < titles_.size()) guild()->changeTitle(subject_, titles_[size_t(level2)]);
  if (level1 == Kick) guild()->kick(subject_);
}

}  // namespace GGAME
