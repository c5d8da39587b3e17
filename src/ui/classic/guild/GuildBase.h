// The window of the player's guild: its overview, its members and its talk.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/button.h"
#include "model/guild/GuildNotify.h"
#include "ui/classic/PlainWindow.h"

namespace GGAME {

class GuildTabBase;
class GuildTabChat;
class GuildTabHome;
class GuildTabMember;

// The pointers to pages and buttons are null until init has run, and the notify methods use them
// unchecked.
class GuildBase : public PlainWindow, public GMODEL::GuildNotify {
 public:
  using PlainWindow::init;
  bool init() override;
  void toggle() override;  // while the guild isn't known, the server's answer opens it
  void close() override;

  void showGuild(const std::string& guildName) override;
  void closeGuild() override { close(); }
  void updateBasicInfo(const std::string& notice, const Names& allies, const Names& enemies) override;
  void updateMembers(const std::vector<GuildSection>& sections) override;
  void onOnlineStateChanged(const std::string& name, bool online) override;
  // Goes through the tab change again for the page that is already open: the buttons that depend
  // on the rank are set anew, and the click is heard.
  void onMemberTitleChanged() override { onTabChanged(tab_); }
  void onTitleChanged(const std::string& oldTitle, const std::string& newTitle) override;
  void addGuildChat(const std::string& line) override;

 private:
  // The values serve as indices: they follow the tab row's words in init and the array in
  // shownPage.
  enum Tab { Home, Members, Chat };

  // The body stands in GuildBase.cpp, which is enough as long as only that file calls it.
  template <class Page>
  Page* addPage(const char* name);
  void addActions();
  void addSearch();
  engine::Vec2 fromTop(engine::Vec2 at) const;
  engine::Button* addButton(const char* name, engine::Str normal, engine::Str pressed, engine::Vec2 corner, int sound,
                            std::function<void()> act);
  void onTabChanged(int tab);
  void showTab();
  GuildTabBase* shownPage() const;

  static void onEditNoticeClick();

  Tab tab_ = Home;

  engine::Label* title_ = nullptr;
  // Held together so that showTab can show or hide them in one go.
  std::vector<Node*> masterButtons_;
  // Declares war for a master and leaves the guild for everybody else.
  engine::Button* warOrLeave_ = nullptr;
  Node* search_ = nullptr;
  GuildTabHome* home_ = nullptr;
  GuildTabMember* members_ = nullptr;
  GuildTabChat* chat_ = nullptr;
};

}  // namespace GGAME
