/*
 * Fills the empty framed panel with a head, a list of members, a foot and a popup menu, then
 * registers with the team model. From then on the model calls back with members, pick mode and
 * open state, and the panel redraws itself from those calls; a tap sends the model a request and
 * leaves the display of the team alone. The name in selected_ links a tapped row to the menu that
 * acts on it.
 */
#include "ui/classic/team/GTeamMobile.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "ui/common/Arrange.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "widget/scroll/GScrollViewExtend.h"

using namespace engine;
using namespace TextKey;
using GMODEL::TeamModel;

namespace GGAME {
namespace {

constexpr Size rowSize{184, 40};
constexpr float rowGap = 4;
constexpr Color4B footColor{183, 143, 122}, ruleColor{81, 171, 97};

std::string fileOf(int number) { return "ui/mobile/task/team_bg" + std::to_string(number) + ".png"; }

Label* addText(Node* parent, const std::string& text, Color4B color, Vec2 at, float anchorX) {
  return kit::label(parent, text, {at, {anchorX, 0.5f}}, color, 20, Screen::touchScale);
}

}  // namespace

bool GTeamMobile::init() {
  if (!GTaskMobile::init()) return false;
  setName("teamPanel");
  setTouchEnabled(true);
  addHead();
  addList();
  addFoot();
  addMenu();
  // Comes last, as it calls showTeamMates and updateTeamMode at once, and these use the list,
  // tick, leave button and menu built above.
  listenToTeam();
  return true;
}

void GTeamMobile::addHead() {
  kit::stretched(this, fileOf(8), {{3, 205}}, {219, 34}, {{11, 11, 12, 12}});
  pickMode_ = addText(this, "", ruleColor, {107, 222}, 0.5f);
  Widget* button = kit::image(this, fileOf(9), {{203, 222}, kit::middle});
  button->setName("rule");
  kit::onTap(button, [this] { openChoosePickMode(); });
}

void GTeamMobile::addList() {
  kit::picture(this, fileOf(1), {{191, 121}, kit::middle});
  kit::picture(this, fileOf(3), {{207, 189}, kit::middle});
  kit::picture(this, fileOf(4), {{207, 52}, kit::middle});
  const auto list = GScrollViewExtend::create();
  UITools::_updateNodeUIPointAnchorSize(list, 4, 40, 0, 0, rowSize.width, 164);
  list->setBarEnabled(false);
  addChild(list);
  list_ = list;
}

void GTeamMobile::addFoot() {
  Widget* box = kit::image(this, fileOf(5), {{17, 20}, kit::middle});
  box->setName("state_box");
  allowTick_ = kit::picture(box, fileOf(6), kit::centreOf(box));
  allowTick_->setName("state_open");
  allowTick_->setVisible(false);
  kit::onTap(box, [this] { openState(); });
  addText(this, GSET::text(team_allow), footColor, {74, 17}, 0.5f);

  leave_ = kit::image(this, fileOf(7), {{171, 17}, kit::middle});
  leave_->setName("leave");
  kit::caption(leave_, GSET::StringConfigMgr::getInstance()->getPreString("team_leave"), footColor, 20,
               Screen::touchScale);
  kit::onTap(leave_, [this] { leaveTeamDialog(); });
}

void GTeamMobile::addMenu() {
  const auto menu = GDialogListPopMenu::create();
  const Size screen = Director::visibleSize();
  menu->setContentSize({screen.width / Screen::touchScale, screen.height / Screen::touchScale});
  menu->addItem({GSET::text(rise_up_team_master), GSET::text(kick_from_team)});
  menu->setMenuAnchorPoint(0, 0.5f);
  // Item 0 raises and item 1 kicks, in the order given to addItem; the two must change together.
  menu->itemCallback = [this](int item) {
    UITools::playClick(UITools::SoundSmall);
    menu_->setVisible(false);
    item == 0 ? model()->raise(selected_) : model()->kick(selected_);
  };
  menu->setVisible(false);
  addChild(menu, 5);
  menu_ = menu;
}

void GTeamMobile::addRow() {
  const auto row = Widget::create();
  UITools::_updateNodeUIPointAnchorSize(row, 0, 0, 0, 1, rowSize.width, rowSize.height);
  addGlass(row, {0, 0, rowSize.width, rowSize.height});
  // The leader comes first in the list, so only the row made while rows_ is empty needs the mark.
  if (rows_.empty()) kit::picture(row, fileOf(2), {{23, 20}, kit::middle});  // the leader's mark
  Label* name = addText(row, "", color::white, {39, 20}, 0);
  name->setName("label");
  // Rows are reused for other members, so the name is read from the label at the tap, not when the
  // row is made.
  kit::onTap(row, [this, name] {
    selected_ = name->getString();
    // The row sits in the scrolled list and the menu in the panel, so the row's middle goes
    // through world coordinates.
    menu_->openAt(toLocal(name->parent()->toWorld({rowSize.width / 2, rowSize.height / 2})));
  });
  list_->addChild(row);
  rows_.push_back(row);
}

void GTeamMobile::showTeamMates(const Members& members) {
  while (rows_.size() < members.size()) addRow();
  // Rows are never removed: when five members become four, the fifth row stays in rows_, hidden
  // until it is needed again.
  for (size_t i = 0; i < rows_.size(); ++i) {
    auto* row = static_cast<Widget*>(rows_[i]);
    row->setVisible(i < members.size());
    if (!row->isVisible()) continue;
    // Only the leader can open the menu, and not on row 0, which is their own.
    row->setTouchEnabled(i > 0 && model()->isMaster());
    auto* name = row->child<Label>("label");
    name->setString(members[i].name);
    standsFor(row, members[i].name);
    name->setTextColor(colorOf(members[i]));
  }
  stackRows(list_, rows_, rowGap);
  list_->jumpToTop();
  leave_->setVisible(!members.empty());
  // Hides the menu once leads() denies the chosen name, so that no item acts on an outdated
  // choice.
  if (!model()->leads(selected_)) menu_->setVisible(false);
}

void GTeamMobile::openChoosePickMode() {
  model()->changePickMode(model()->pickMode() == TeamModel::MasterPicks ? TeamModel::AllPick : TeamModel::MasterPicks);
}

}  // namespace GGAME
