/*
 * Runs two lists, team and tasks, that share one place at the left edge, with at most one meant to
 * be open. Taps on the tabs go through choose(), which swaps the lists or hands over to toggle();
 * the arrow goes to toggle() directly. Whether a list is open is read from its visibility, and
 * nothing is accepted while a list slides.
 */
#include "ui/touch/task/TaskViewCtrl.h"

#include "engine/scene/action.h"
#include "ui/common/root/GameRoot.h"
#include "ui/touch/task/TaskViewMobile.h"
#include "ui/touch/team/TeamViewMobile.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

constexpr engine::Vec2 listCorner{38, 42};  // of one that is open
constexpr float pointingBack = 180;         // degrees

}  // namespace

TaskViewCtrl::TaskViewCtrl() : Drawer(listCorner.x) {}

bool TaskViewCtrl::init(Node* leftPanel) {
  if (!leftPanel || !Drawer::init()) return false;
  setContentSize(leftPanel->getContentSize());
  arrow_ = leftPanel->childByName("img_way");
  // Both tabs must exist before any click is wired, since isOpen() uses their lists unchecked.
  if (!arrow_ || !addTab(TeamPanel, leftPanel->child<Widget>("teamBtn"), TeamViewMobile::create()) ||
      !addTab(TaskPanel, leftPanel->child<Widget>("taskBtn"), TaskViewMobile::create()))
    return false;

  kit::onClick(leftPanel, "taskBtn", [this] { onListenerTeamTaskClick(TaskPanel); });
  kit::onClick(leftPanel, "teamBtn", [this] { onListenerTeamTaskClick(TeamPanel); });
  kit::onClick(leftPanel, "but_skill", [] {
    if (GameRoot* root = GameRoot::running()) root->open(WindowId::SkillSlots);
  });
  kit::onTap(leftPanel, "img_way", [this] { onListenerCenterClick(); });
  return true;
}

bool TaskViewCtrl::addTab(Panel panel, Widget* button, const engine::RefPtr<Node>& list) {
  Node* mark = button ? button->childByName("img") : nullptr;
  if (!mark || !list) return false;
  // A Tab holds bare pointers; the list stays alive because it becomes a child below.
  tabs_[panel] = {list, mark};
  mark->setVisible(false);
  list->setPosition(listCorner);
  put(list, false);
  addChild(list);
  return true;
}

void TaskViewCtrl::onListenerTeamTaskClick(Panel panel) {
  UITools::playClick(UITools::SoundBig);
  choose(panel);
}

void TaskViewCtrl::onListenerCenterClick() {
  // Closes the list that is open, or brings back the one that slid last. Before any slide that is
  // the team.
  toggle(isOpen(TeamPanel) ? TeamPanel : isOpen(TaskPanel) ? TaskPanel : lastSlid_);
}

void TaskViewCtrl::notifyOpenCtrl(int panel, bool open) {
  // Only requests to open count. A list that is already open is skipped, because choose() would
  // close it, and other panel numbers are dropped before the cast.
  if (open && (panel == TaskPanel || panel == TeamPanel) && !isOpen(Panel(panel))) choose(Panel(panel));
}

void TaskViewCtrl::choose(Panel panel) {
  if (isSliding()) return;
  // With the other list closed, this is a plain opening or closing. Otherwise the two are swapped
  // without a slide, and the arrow needs no turn because one list is open before and after.
  if (!isOpen(panel == TaskPanel ? TeamPanel : TaskPanel)) return toggle(panel);
  for (Tab& tab : tabs_) {  // they change places at once
    const bool isChosen = &tab == &tabs_[panel];
    put(tab.list, isChosen);
    tab.mark->setVisible(isChosen);
  }
}

void TaskViewCtrl::toggle(Panel panel) {
  if (isSliding()) return;
  lastSlid_ = panel;
  // Has to be read before slide(), which may change the visibility that isOpen() looks at.
  const bool opens = !isOpen(panel);
  tabs_[panel].mark->setVisible(opens);
  arrow_->runAction(engine::Act::rotateTo(slideTime, opens ? pointingBack : 0));
  slide(tabs_[panel].list);
}

}  // namespace GGAME
