/*
 * Shows the team as a scrolling list with the master on top, and offers the master a menu to
 * promote or remove a member. updateDisplay() refills the rows, which are cloned from a pattern
 * when needed and then hidden rather than destroyed. A tap on a row stores the member's name in
 * chosen_, and the menu's callback passes it to team(). Changes are only requested here.
 */
#include "ui/touch/team/TeamViewMobile.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "ui/common/Arrange.h"
#include "ui/touch/TouchLook.h"
#include "widget/button/Meant.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "world/actors/hero/GPlayerHost.h"

using engine::Text;
using GSET::text;

namespace GGAME {
namespace {

// These values go into the menu with its items and come back through itemCallback.
enum MenuItem { Raise, Kick };
constexpr float rowGap = 4;

}  // namespace

TeamViewMobile::TeamViewMobile() : LaidOut(touchLook) {}

bool TeamViewMobile::init() {
  if (!loadLayout("game/team/TeamList.csb")) return false;
  setTouchEnabled(true);
  list_ = need<engine::ScrollView>("list");
  rowPattern_ = need("row");
  // The results aren't needed here, but addRow() and updateDisplay() look for these two parts in
  // each clone without a check.
  need("row/img");
  need<Text>("row/label");
  need<Text>("allow")->setString(text(TextKey::team_allow));
  onClick("header", [this] { openChoosePickMode(); });
  onClick("open", [] { team()->changeOpenState(); });
  leave_ = onClick("leave", askToLeave);
  // The menu must exist before serve(), since updateDisplay() and clear() use menu_ unchecked.
  addMenu();
  serve(need<Text>("header/mode"), need("open/tick"));
  UITools::rectifyTexts(this);
  return isComplete();
}

void TeamViewMobile::addMenu() {
  const auto menu = GDialogListPopMenu::create();
  const auto [width, height] = engine::Director::visibleSize();
  // Dividing by the scale of the look makes the menu span the screen once it is scaled: 1280 at a
  // scale of 1.6 gives 800.
  menu->setContentSize({width / look.scale(), height / look.scale()});
  menu->addItem({text(TextKey::rise_up_team_master), text(TextKey::kick_from_team)}, {Raise, Kick});
  menu->setMenuAnchorPoint(0, 0.5f);
  menu->itemCallback = [this](int item) {
    UITools::playClick(UITools::SoundSmall);
    item == Kick ? team()->kick(chosen_) : team()->raise(chosen_);
    menu_->setVisible(false);
  };
  menu->setVisible(false);
  addChild(menu, 5);
  menu_ = menu;
}

void TeamViewMobile::addRow() {
  const auto row = rowPattern_->clone();
  // The first row is the master's for good, so its mark is decided once, and it takes no taps.
  const bool isMasters = rows_.empty();
  row->childByName("img")->setVisible(isMasters);
  if (!isMasters) UITools::addNodeClickListener(row, [this](Widget* tapped) { openMenu(tapped); });
  list_->addChild(row);
  rows_.push_back(row);
}

void TeamViewMobile::updateDisplay(const TeamMember& master, const std::vector<TeamMember>& others) {
  while (rows_.size() <= others.size()) addRow();
  // Must be worked out before clear(), which hides the menu. This way an update doesn't close a
  // menu whose member is still led.
  const bool keepsMenu = menu_->isVisible() && team()->leads(chosen_);
  clear();
  menu_->setVisible(keepsMenu);
  // Row 0 takes the master and row i takes others[i - 1]: two others fill rows 0 to 2. Rows left
  // over from a larger team stay hidden.
  for (size_t i = 0; i <= others.size(); ++i) {
    showMember(rows_[i]->child<Text>("label"), i ? others[i - 1] : master);
    rows_[i]->setVisible(true);
  }
  stackRows(list_, rows_, rowGap);
  list_->jumpToTop();
  leave_->setVisible(true);
}

void TeamViewMobile::clear() {
  for (Node* row : rows_) row->setVisible(false);
  leave_->setVisible(false);
  menu_->setVisible(false);
}

void TeamViewMobile::openMenu(const Node* row) {
  if (!team()->isMaster() || !isMeantFor(row)) return;
  UITools::playClick(UITools::SoundSmall);
  // The label's text is what kick() and raise() receive, so it has to be the bare name.
  chosen_ = row->child<Text>("label")->getString();
  const auto [width, height] = row->getContentSize();
  // The middle of the row, (100, 20) for one of 200 by 40, is taken through world coordinates into
  // those of the menu.
  menu_->openAt(menu_->toLocal(row->toWorld({width / 2, height / 2})));
}

void TeamViewMobile::openChoosePickMode() {
  using GMODEL::TeamModel;
  // Any mode other than MasterPicks switches to MasterPicks.
  const bool masterPicks = GCORE::GPlayerHost::getInstance()->pickMode == TeamModel::MasterPicks;
  team()->changePickMode(masterPicks ? TeamModel::AllPick : TeamModel::MasterPicks);
}

}  // namespace GGAME
