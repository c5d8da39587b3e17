/*
 * Runs the guild window with its pages for basics, members and chat, and a fourth for editing the
 * notice. init() binds the layout, adds the menus and the editor, and last registers with the
 * guild model, which from then on reports changes through the update and notify methods.
 * chooseMainBut() is the one place that switches pages; it also ends editing and builds the
 * members' page if that is out of date. Presses go back to the model, either directly or through
 * the menus.
 */
#include "ui/common/guild/GuildWindow.h"

#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "ui/common/Arrange.h"
#include "ui/common/root/GameRoot.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int mostChatLines = 100;
constexpr float arrowStep = 40;

GMODEL::GuildModel* model() { return GMODEL::models()->getGuildModel(); }

// Gives only the names, so that guilds can go through the same flow() as members.
std::vector<GuildPerson> inGrey(const std::vector<std::string>& guilds) {
  std::vector<GuildPerson> names;
  for (const std::string& guild : guilds) names.push_back({guild});
  return names;
}

}  // namespace

bool GuildWindow::init() {
  if (!build({.layout = "game/gameMenu/GuildLayer.csb", .anchor = {0.5f, 1}, .at = {0.5f, 1}})) return false;
  bindFrame();
  bindBasics();
  bindMembers();
  chat_ = bindScrolling("guild3");
  linePattern_ = need<Text>("guild3/lineClone");

  const auto menus = make<GuildMenus>(look, sizes_);
  // On failure init() leaves before the menus are added and before the model learns of this
  // window.
  if (!menus->init() || !addEditor(need("guildInput/inputPanel")) || !isComplete()) return false;
  look.sharpen(menus);
  addChild(menus, 10);
  menus_ = menus;
  model()->notify = this;
  return true;
}

void GuildWindow::bindFrame() {
  // The order must be that of the enum Page, which indexes this array: guild1 is Basics,
  // guildInput is Editor.
  for (int i = 0; const char* page : {"guild1", "guild2", "guild3", "guildInput"}) pages_[i++] = need(page);
  for (Page page : {Basics, Members, Chat}) {
    // Tabs count from 1 and pages from 0, so Members, which is 1, belongs to panel2. The editor
    // has no tab.
    const std::string tab = "panel/panel" + std::to_string(page + 1);
    onClick(tab, [this, page] { chooseMainBut(page); });
    tabMarks_[page] = need(tab + "/img4");
  }
  guildName_ = need<Text>("panel/nameNode/name");
  applyButton_ = onClick("panel/btnApply", [] { model()->openApplyListView(true); });
  notifyApplyFling(false);
}

void GuildWindow::bindBasics() {
  basics_ = {bindScrolling("guild1"), need("itemClone"), sizes_};
  notice_ = need<Text>("guild1/view/panel1/panelInfo/notice");
  allies_ = need("guild1/view/panel2/panelInfo");
  enemies_ = need("guild1/view/panel3/panelInfo");
  masterButtons_ = {onClick("guild1/panel1",
                            [this] {
                              // The page is switched first; the notice is put into the editor once
                              // that is on view.
                              chooseMainBut(Editor);
                              beginEditing(model()->getNotice());
                            }),
                    onClick("guild1/panel2", [] { model()->addLeague(); }),
                    onClick("guild1/panel3", [] { model()->cancelLeague(); }),
                    onClick("guild1/panel4", [] { model()->addGuildWar(); })};
  leave_ = onClick("guild1/panel5", [] { model()->leaveGuild(); });

  onClick("guildInput/panel1", [this] {
    // The text must be taken before the switch, because chooseMainBut() calls endEditing() too and
    // throws its result away. The other button relies on just that to drop the changes.
    model()->changeNotice(endEditing());
    chooseMainBut(Basics);
  });
  onClick("guildInput/panel2", [this] { chooseMainBut(Basics); });
}

void GuildWindow::bindMembers() {
  members_ = {bindScrolling("guild2"), need("itemClone"), sizes_};
  blockPattern_ = need("guild2/panelClone");
  need("guild2/panelClone/panelInfo");
  // showMembers() and addItem() look for these by name in every copy of the patterns.
  for (const std::string item : {"itemClone", "guild2/panelClone/panelTitle/item"}) {
    need<Text>(item + "/text");
    need(item + "/img2");
  }
}

ScrollView* GuildWindow::bindScrolling(const std::string& page) {
  auto* view = need<ScrollView>(page + "/view");
  onClick(page + "/panelUp", [view] { UITools::scrollMouse(view, -arrowStep); });
  onClick(page + "/panelDown", [view] { UITools::scrollMouse(view, arrowStep); });
  return view;
}

// The frame

void GuildWindow::showGuild(const std::string& guildName) {
  guildName_->setString(guildName);
  openView();
}

// The menus are hidden and an unfinished notice is dropped, as going to Basics ends the editing.
void GuildWindow::onClosed() {
  menus_->setVisible(false);
  chooseMainBut(Basics);
}

void GuildWindow::chooseMainBut(Page page) {
  if (page != Editor) endEditing();
  // There are marks for the three tabs only, so with the editor open none is lit.
  for (int i = 0; Node * mark : tabMarks_) mark->setVisible(i++ == page);
  for (int i = 0; Node * shown : pages_) shown->setVisible(i++ == page);
  if (page == Members && membersStale_) showMembers();
}

void GuildWindow::notifyApplyFling(bool on) {
  applyButton_->setVisible(on);
  // Starting at 0 makes the next blinking begin near full strength: the first step in update()
  // goes from 0 to 251.
  if (!on) applyButton_->setOpacity(0);
}

void GuildWindow::update(float dt) {
  if (!applyButton_->isVisible() || (blinkTime_ += dt) <= 0.01f) return;
  blinkTime_ = 0;
  // Takes 5 off at each step, so a fade lasts about 51 steps: from 251 down to 1, then on to 252.
  applyButton_->setOpacity(uint8_t(applyButton_->opacity() - 5));  // fades, and wraps round
}

// The notice, allies and enemies

void GuildWindow::updateBasicInfo(const std::string& notice, const Names& allies, const Names& enemies) {
  notice_->setString(notice);
  Node* area = notice_->parent();
  // The area follows the height of the new text, so the text is set first: a height of 47.6 makes
  // the area 57.
  area->setContentSize({area->getContentSize().width, std::floor(notice_->boundingBox().height + 10)});
  basics_.flow(allies_, inGrey(allies));
  basics_.flow(enemies_, inGrey(enemies));
  // Has to come last, when the notice and both lists have their new heights.
  basics_.restack();
}

// Members

void GuildWindow::updateMembers(const std::vector<GuildSection>&) {
  // An open menu holds indices into the old sections, which may now mean someone else.
  menus_->setVisible(false);
  const bool isMaster = model()->isMasterPlayer();
  for (Node* button : masterButtons_) button->setVisible(isMaster);
  leave_->setVisible(!isMaster);
  // The list passed in is not used; showMembers() reads the sections from the model, which must
  // hold the new ones by then.
  membersStale_ = true;
  if (pages_[Members]->isVisible()) showMembers();
}

void GuildWindow::onTitleChanged(const std::string&, const std::string&) { updateMembers(model()->getSections()); }

void GuildWindow::showMembers() {
  membersStale_ = false;
  // Both hold pointers into the blocks of the last build, so they are emptied before the blocks
  // are filled again.
  items_.clear();
  nameTexts_.clear();
  const auto& sections = model()->getSections();
  for (int s = 0; Node * block : showClones(members_.view, *blockPattern_, sections.size())) {
    const GuildSection& section = sections[size_t(s)];
    Node* title = block->child<Node>("panelTitle/item");
    members_.updateItem(title, section.title, NameBlocks::light);
    // The indices s and m are what the menus later hand to the model, so blocks and items must
    // keep the order of its lists.
    addItem(title, s, GuildMenus::theTitle);
    for (int m = 0; Node * item : members_.flow(block->childByName("panelInfo"), section.members)) {
      nameTexts_[section.members[size_t(m)].name] = item->child<Text>("text");
      addItem(item, s, m++);
    }
    ++s;
  }
  members_.restack();
  standsFor(members_.view, namesIn(sections));
}

void GuildWindow::addItem(Node* node, int section, int member) {
  const Item item{static_cast<Widget*>(node), section, member};
  items_.push_back(item);
  // A rebuilt page starts with nothing chosen.
  node->childByName("img2")->setVisible(false);
  UITools::addNodeTouchListener(item.node, [this, item](Widget*) { chooseMemberItem(item); }, {}, {});
}

void GuildWindow::chooseMemberItem(const Item& item) {
  if (!isMeantFor(item.node)) return;
  // The first press marks an item and a second press on it goes to onChosenAgain(). Pressing
  // another one moves the mark there.
  if (item.node->childByName("img2")->isVisible()) return onChosenAgain(item);
  for (const Item& any : items_) any.node->childByName("img2")->setVisible(any.node == item.node);
}

void GuildWindow::onOnlineStateChanged(const std::string& name, bool online) {
  // A name that is not on the page as last built is passed over.
  if (const auto found = nameTexts_.find(name); found != nameTexts_.end())
    found->second->setTextColor(online ? NameBlocks::green : NameBlocks::grey);
}

// The chat

void GuildWindow::addGuildChat(const std::string& line) {
  const RefPtr<Widget> text = linePattern_->clone();
  static_cast<Text&>(*text).setString(line);
  text->setVisible(true);
  chat_->addChild(text);
  // The oldest line is the first child, so the 101st line pushes it out and 100 remain.
  if (chat_->childCount() > mostChatLines) chat_->childAt(0)->removeFromParent();
  // Every line is placed again, since a new one at the end and a lost one at the start both shift
  // the rest.
  stackRows(chat_, childrenOf(chat_));
  chat_->jumpToBottom();
}

}  // namespace GGAME
