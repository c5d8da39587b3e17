/*
 * Shows the team in eleven fixed rows and turns clicks into requests to the team model. init binds
 * the buttons and builds two covers: one to choose the pick mode, one with the master's choices
 * for a member. A right click on a row stores the name in chosen_ and opens the second cover,
 * whose entries act on that name. updateDisplay then refills the rows from the team it is given.
 */
#include "ui/desktop/team/TeamView.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/desktop/DesktopLook.h"
#include "widget/Kit.h"

using engine::Text;
using GSET::text;

namespace GGAME {

TeamView::TeamView() : WindowFrame(desktopLook) {}

bool TeamView::init() {
  if (!build({.layout = "game/gameMenu/TeamView.csb", .anchor = {0.5f, 0.5f}})) return false;
  initModeUI();
  initRightUI();
  onClick("panel/panelMode", [this] {
    if (team()->mayChangePickMode()) chooser_->setVisible(true);
  });
  kit::onTap(need("panel"), "panelChoose", [] { team()->changeOpenState(); });
  onClick("panel/panelQuit", askToLeave);

  // The layout counts its rows from 1, so index 0 is panel1 and index 10 is panel11. Index 0 is
  // the master, who gets no menu.
  for (size_t i = 0; i < names_.size(); ++i) {
    const std::string row = "panel/panel" + std::to_string(i + 1);
    Text* name = names_[i] = need<Text>(row + "/name");
    if (i == 0) continue;
    UITools::addMouseRightListener(need(row), [this, name](Widget* clicked, int x, int y) {
      // Asked at each click and not when binding, because the master and the rows' names change
      // while the window lives. A hidden name marks an empty row.
      if (!team()->isMaster() || !name->isVisible()) return;
      chosen_ = name->getString();
      openRight(int(clicked->position().x) + x, int(clicked->position().y) + y);
    });
  }
  // Hides the menu too, so it must follow initRightUI, which sets menu_.
  clear();
  serve(need<Text>("panel/panelMode/mode"), need("panel/panelChoose/img1"));
  return isComplete();
}

/// Lies over the window with a few choices, and goes when it is pressed beside them.
engine::Widget* TeamView::needCover(const std::string& name) {
  Widget* cover = need(name);
  cover->setVisible(false);
  UITools::addNodeTouchListener(cover, [](Widget* pressed) { pressed->setVisible(false); }, {}, {});
  return cover;
}

void TeamView::initModeUI() {
  chooser_ = needCover("panelDialog");
  constexpr const char* modes[] = {TextKey::pick_mode_master, TextKey::pick_mode_all};
  // The index is also the value sent to the model: panel2 carries pick_mode_all and sends 1.
  // Reordering the texts would change what the options do.
  for (unsigned char mode = 0; mode < std::size(modes); ++mode) {
    const std::string option = "panelDialog/panel/panel" + std::to_string(mode + 1);
    need<Text>(option + "/text")->setString(text(modes[mode]));
    onClick(option, [this, mode] {
      team()->changePickMode(mode);
      chooser_->setVisible(false);
    });
  }
}

void TeamView::initRightUI() {
  menu_ = needCover("panelDialogTeam");
  menuBox_ = need("panelDialogTeam/panel");
  // The request is a pointer to a method of the model, called with the name that is chosen at the
  // time of the click.
  const auto bind = [this](const std::string& entry, const char* key, auto request) {
    need<Text>(entry + "/text")->setString(text(key));
    onClick(entry, [this, request] {
      (team()->*request)(chosen_);
      menu_->setVisible(false);
    });
  };
  bind("panelDialogTeam/panel/panel1", TextKey::kick_from_team, &GMODEL::TeamModel::kick);
  bind("panelDialogTeam/panel/panel2", TextKey::rise_up_team_master, &GMODEL::TeamModel::raise);
}

void TeamView::openRight(int x, int y) {
  // Beyond the window's edge a click would reach the map too.
  const float rightmost = getContentSize().width - menuBox_->getContentSize().width;
  // With a window 600 wide and a menu 100 wide, a click at 550 puts the menu at 500. The height
  // isn't limited.
  menuBox_->setPosition(std::min(float(x), rightmost), float(y));
  menu_->setVisible(true);
}

void TeamView::updateDisplay(const TeamMember& master, const std::vector<TeamMember>& others) {
  // Must be read before clear(), which hides the menu. An update thus leaves the menu open as long
  // as the team model still answers that it leads the chosen member.
  const bool keepsMenu = menu_->isVisible() && team()->leads(chosen_);
  clear();
  menu_->setVisible(keepsMenu);
  // With two others, indices 0 to 2 are filled, and others[i - 1] skips the master's row. Members
  // beyond the eleventh row aren't shown.
  for (size_t i = 0; i < names_.size() && i <= others.size(); ++i) {
    showMember(names_[i], i ? others[i - 1] : master);
    names_[i]->setVisible(true);
  }
}

void TeamView::clear() {
  for (Text* name : names_) name->setVisible(false);
  menu_->setVisible(false);
}

// Otherwise a cover left open would still lie over the window when it opens again.
void TeamView::onClosed() {
  chooser_->setVisible(false);
  menu_->setVisible(false);
}

}  // namespace GGAME
