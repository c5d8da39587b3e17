// The player's guild: its notice, allies and enemies, its members by title, and its chat.
#pragma once

#include <unordered_map>

#include "model/guild/GuildNotify.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/guild/GuildMenus.h"
#include "ui/common/guild/NameBlocks.h"

namespace GGAME {

// The part of the guild window that its families share; a derived class supplies the editor of the
// notice and may react to an item chosen twice. addEditor() is called from init() and not from the
// constructor, so the override of the derived class is reached.
class GuildWindow : public WindowFrame, public GMODEL::GuildNotify {
 public:
  GuildWindow(const Look& look, const GuildSizes& sizes) : WindowFrame(look), sizes_(sizes) {}
  bool init() override;
  void update(float dt) override;

  void showGuild(const std::string& guildName) override;
  void closeGuild() override { closeView(); }
  void updateBasicInfo(const std::string& notice, const Names& allies, const Names& enemies) override;
  void updateMembers(const std::vector<GuildSection>& sections) override;
  void onOnlineStateChanged(const std::string& name, bool online) override;
  void onTitleChanged(const std::string& oldTitle, const std::string& newTitle) override;
  void addGuildChat(const std::string& line) override;
  void notifyApplyFling(bool on) override;

 protected:
  /// A title or a member on the page of members.
  struct Item {
    Widget* node;
    int section, member;
  };

  // The editor of the notice is the family's
  virtual bool addEditor(Widget* panel) = 0;
  // Called when the editor's page is already visible, with the notice as the model has it.
  virtual void beginEditing(const std::string& notice) = 0;
  // Also called when nothing is being edited, at each change to another page, and twice in a row
  // when a notice is saved. It must bear both.
  virtual std::string endEditing() = 0;  // empties it
  virtual void onChosenAgain(const Item&) {}

  // The item's indices go on as they are, so it should come from the current items().
  void openMenu(const Item& item, engine::Vec2 world) { menus_->open(item.section, item.member, world); }
  const std::vector<Item>& items() const { return items_; }

 private:
  // Used as an index, and the order counts: the pages with a tab come before Editor, so Editor is
  // also the number of tabs.
  enum Page { Basics, Members, Chat, Editor, PageCount };

  void bindFrame();
  void bindBasics();
  void bindMembers();
  engine::ScrollView* bindScrolling(const std::string& page);
  void chooseMainBut(Page page);
  void onShown() override { chooseMainBut(Basics); }
  void onClosed() override;

  void showMembers();
  void addItem(Node* node, int section, int member);
  void chooseMemberItem(const Item& item);

  const GuildSizes sizes_;
  Node *tabMarks_[Editor]{}, *pages_[PageCount]{};
  engine::Text* guildName_ = nullptr;
  Widget* applyButton_ = nullptr;
  float blinkTime_ = 0;

  NameBlocks basics_;
  engine::Text* notice_ = nullptr;
  Node *allies_ = nullptr, *enemies_ = nullptr, *leave_ = nullptr;
  std::vector<Node*> masterButtons_;

  NameBlocks members_;
  Widget* blockPattern_ = nullptr;
  bool membersStale_ = false;  // their page is only built when it is seen
  // Replaced by each showMembers(), so an Item or its node should not be kept beyond that.
  std::vector<Item> items_;
  std::unordered_map<std::string, engine::Text*> nameTexts_;
  GuildMenus* menus_ = nullptr;

  engine::ScrollView* chat_ = nullptr;
  engine::Text* linePattern_ = nullptr;
};

}  // namespace GGAME
