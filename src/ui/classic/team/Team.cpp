/*
 * Lays out the window once, with eleven name boxes that are filled or blanked as members come and
 * go, and then registers with the team model. The model's calls refresh names, tick and rule,
 * while clicks send it requests. A right click on a member's box stores the name in selected_ and
 * opens the menu, whose choice takes that name out again and passes it to the model.
 */
#include "ui/classic/team/Team.h"

#include <span>
#include <utility>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "ui/classic/hud/GDlgMainGuide.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/team/TeamModeExpend.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"

using namespace engine;
using namespace TextKey;
using GASSIST::GSpriteTool;
using GMODEL::TeamModel;

namespace GGAME {
namespace {

constexpr Vec2 modePlace{20, 205}, leavePlace{171, 20};
constexpr Size nameBox{106, 18};
constexpr int namesInAColumn = 5, rightButton = 1;

std::string fileOf(const char* name) { return std::string("ui/game_main/team/team_") + name + ".png"; }

}  // namespace

bool Team::init() {
  if (!PlainWindow::init(fileOf("bg"))) return false;
  setName("teamPanel");
  setAnchorPoint({0, 0});
  // Rounded down to a whole unit, so that a free width of 749 gives 374 and not 374.5.
  setPosition(std::floor((Director::visibleSize().width - getContentSize().width) / 2), 220);
  addCloseButton({262, 228});
  addSwitchAndButtons();
  addNames();
  addPickMode();
  addMenu();
  listenToTeam();
  return true;
}

void Team::addSwitchAndButtons() {
  Node* box = kit::button(this, fileOf("state_box"), fileOf("state_box"), {modePlace}, [this] { openState(); });
  box->setName("state_box");
  modeTick_ = kit::picture(this, fileOf("state_open"), {modePlace});
  modeTick_->setName("state_open");
  kit::label(this, GSET::text(team_allow), {modePlace + Vec2{24, 9}, {0, 0.5f}});

  Node* leave =
      kit::button(this, fileOf("leave"), fileOf("leave_pressed"), {leavePlace}, [this] { leaveTeamDialog(); });
  leave->setName("leave");
  kit::caption(leave, GSET::StringConfigMgr::getInstance()->getPreString("team_leave"));
}

void Team::addNames() {
  const Vec2 leader{25, getContentSize().height - 93};
  for (int i = 0; i < int(mostShown); ++i) {
    // The leader and five members fill the left column as rows 0 to 5. Then i = 6 gives column 1
    // and row 6 - 5 = 1, so the right column starts beside the second name, and i = 10 ends it at
    // row 5.
    const int column = i > namesInAColumn, row = i - column * namesInAColumn;
    Sprite* box = kit::picture(this, "", {leader + Vec2{108 * float(column), -19 * float(row)}});
    box->setTextureRect({0, 0, nameBox.width, nameBox.height});
    box->setColor({55, 55, 55});
    names_[size_t(i)] = kit::caption(box, "");
  }
}

void Team::addPickMode() {
  const Vec2 corner{22, getContentSize().height - 65};
  Widget* box = kit::put(this, ImageView::create(fileOf("mode_bg")), {corner});
  pickMode_ = kit::label(this, "", {corner + Vec2{6, 10}, {0, 0.5f}});
  Widget* arrow = kit::put(this, Button::create(fileOf("down"), fileOf("down")), {{132, corner.y}, {1, 0}});
  arrow->setName("rule");

  const auto list = TeamModeExpend::create(110, {GSET::text(pick_mode_all), GSET::text(pick_mode_master)});
  // The index follows the order of the texts above: 0 lets all pick, 1 the master.
  list->onItemClick = [](int index) { model()->changePickMode(index ? TeamModel::MasterPicks : TeamModel::AllPick); };
  kit::put(this, list, {corner, {0, 1}, 1});
  for (Widget* opener : {box, arrow}) {
    kit::onTap(opener, [list = list.get()] {
      if (model()->mayChangePickMode()) list->setVisible(!list->isVisible());
    });
  }
}

void Team::addMenu() {
  const auto menu = ListPopMenu::create();
  menu->addItems({GSET::text(kick_from_team), GSET::text(rise_up_team_master)});
  menu->menuDelegate = this;
  menu->setVisible(false);
  menu_ = kit::put(this, menu, {.z = 2});
}

// What the model tells

void Team::showTeamMates(const Members& members) {
  for (size_t i = 0; i < mostShown; ++i) {
    // A box beyond the last member gets an empty name, which openMenuAt takes as the sign to skip
    // it.
    const std::string name = i < members.size() ? members[i].name : "";
    names_[i]->setString(name);
    standsFor(names_[i]->parent(), name);
    if (i < members.size()) names_[i]->setTextColor(colorOf(members[i]));
  }
  if (!model()->leads(selected_)) menu_->setVisible(false);
}

void Team::updateTeamMode(bool open) {
  modeTick_->setVisible(open);
  if (auto* root = GLayer_GameUI::running()) root->mainGuide->teamModeOpen(open);
}

// The mouse

void Team::onMouseUp(MouseEvent* event) {
  PlainWindow::onMouseUp(event);
  // The exchange stands first so that each release clears pressed_, even when a later condition
  // fails.
  if (std::exchange(pressed_, false) && event->isStopped() && event->button == rightButton && model()->isMaster())
    openMenuAt(event->location());
}

void Team::openMenuAt(Vec2 world) {
  // Starts at the second box, as the leader isn't to be kicked or raised.
  for (const Label* name : std::span(names_).subspan(1)) {
    if (name->getString().empty() || !GSpriteTool::worldPosInNode(name->parent(), world)) continue;
    if (!isMeantFor(name->parent())) continue;
    UITools::playClick(UITools::SoundSmall);
    selected_ = name->getString();
    kit::openBeside(menu_, world);
  }
}

void Team::onPopMenuItemClick(int index) {
  // The name is taken out before the model is called, so a choice is used once and a refresh of
  // the panel during the call cannot alter it.
  const std::string name = std::exchange(selected_, "");
  // Item 0 kicks and item 1 raises, the reverse of the touch panel's order.
  if (!name.empty()) index == 0 ? model()->kick(name) : model()->raise(name);
}

}  // namespace GGAME
