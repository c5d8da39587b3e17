#include "ui/classic/guild/GuildMemberMenu.h"

#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/guild/GuildQuestions.h"
#include "model/team/TeamModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "scene/ClassicListener.h"
#include "ui/classic/Pieces.h"
#include "ui/classic/friends/NameLists.h"
#include "ui/classic/guild/GuildTabMember.h"
#include "widget/Dialogs.h"
#include "widget/UITools.h"
#include "widget/menu/GMultiListPopMenuMobil.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using GSET::text;

namespace GGAME {
namespace {

enum TitleEntry { RenameTitle, AddTitle, DeleteTitle };
enum MemberEntry { PrivateChat, AddFriend, InviteToTeam, ChangeTitle, Kick };
constexpr size_t mostTitles = 11;
constexpr int titleLength = 7;

auto* server() { return GNET::GNetBehaviorMgr::getInstance(); }
std::string ownName() { return GCORE::GPlayerHost::getInstance()->getName(); }

}  // namespace

void GuildMemberMenu::openForTitle(Name title, Vec2 world) {
  if (!page_.isMaster(ownName())) return;
  subject_ = title;
  isTitle_ = true;
  showDialog({TextKey::rename_title, TextKey::add_new_title, TextKey::delete_title}, world);
}

void GuildMemberMenu::openForMember(Name member, Vec2 world) {
  subject_ = member;
  isTitle_ = false;
  std::vector keys{TextKey::private_chat, TextKey::add_friend, TextKey::iv_join_team};
  if (page_.isMaster(ownName())) {
    keys.push_back(TextKey::change_title);
    if (!page_.isMaster(member)) keys.push_back(TextKey::kick_from_guild);
  }
  showDialog(keys, world);
}

void GuildMemberMenu::showDialog(const std::vector<const char*>& keys, Vec2 world) {
  dismiss();
  titles_ = page_.titles();
  std::vector<std::string> texts;
  for (const char* key : keys) texts.push_back(text(key));
  const auto fill = [&](const auto& menu) {
    menu->addItems(texts);
    if (texts.size() > ChangeTitle) menu->addLevel2Menu(ChangeTitle, titles_);
    menu->setName("menu");
    menu->setAnchorPoint({1, 0});
    menu->setPosition(page_.parent()->toLocal(world));
    page_.parent()->addChild(menu);
    keepMenuOnScreen(menu);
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
    if (level1 == RenameTitle) onRenameTitle();
    if (level1 == AddTitle) onAddTitle();
    if (level1 == DeleteTitle) onDeleteTitle();
    return;
  }
  if (level1 == PrivateChat) ClassicListener::getInstance()->privateChat(subject_);
  if (level1 == AddFriend) GNET::GNetReqeustMgr::getInstance()->requestAddFriend(subject_);
  if (level1 == InviteToTeam) GMODEL::models()->getTeamModel()->inviteTeam(subject_);
  if (level1 == ChangeTitle) onChangeTitle(level2);
  if (level1 == Kick) onKick();
}

void GuildMemberMenu::onRenameTitle() const {
  dialogs::prompt({text(TextKey::guild_rename_title_tip),
                   [before = subject_](Name after) { server()->requestUpdateGuildTitle(before, after); }});
}

void GuildMemberMenu::onAddTitle() const {
  if (titles_.size() >= mostTitles) return dialogs::tell(text(TextKey::guild_title_error));
  dialogs::prompt({.text = text(TextKey::guild_add_title_tip),
                   .onAnswer = [](Name title) { server()->requestGuildAddTitle(title); },
                   .maxLength = titleLength});
}

void GuildMemberMenu::onDeleteTitle() const {
  dialogs::ask(text(TextKey::guild_delete_title_tip), [title = subject_] { server()->requestDeleteGuildTitle(title); });
}

void GuildMemberMenu::onChangeTitle(int title) const {
  if (size_t(title) >= titles_.size()) return;
  const bool stepsDown = subject_ == ownName() && page_.isMaster(subject_) && title != 0;
  if (stepsDown && page_.masterCount() <= 1) return GMODEL::addSystemLine(text(TextKey::guild_master_num_err_tip));
  server()->requestChangeGuildTitle(subject_, titles_[size_t(title)]);
}

void GuildMemberMenu::onKick() const {
  dialogs::ask(GMODEL::GuildQuestions::kick(subject_), [name = subject_] { server()->requestGuildKick(name); });
}

}  // namespace GGAME
