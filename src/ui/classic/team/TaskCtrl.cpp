/*
 * Builds the strip of tabs with two panels parked beyond the left edge, and moves them in and out.
 * The team and task tabs go through choose, which swaps at once if the other panel is out and
 * otherwise hands over to slide; the arrow slides whichever panel current_ points to. At most one
 * panel is out, and sliding_ turns both ways away while a move runs.
 */
#include "ui/classic/team/TaskCtrl.h"

#include "base/TextKeys.h"
#include "engine/scene/action.h"
#include "model/settings/GControllerSettingMenu.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/skills/GDialogSkillSetMobile.h"
#include "ui/classic/team/GTeamMobile.h"
#include "widget/Kit.h"

using namespace engine;
using namespace TextKey;

namespace GGAME {
namespace {

constexpr float slideSeconds = 0.25f;

std::string fileOf(const char* name) { return std::string("ui/mobile/task/") + name + ".png"; }
float xOf(const Node* panel, bool out) { return out ? 38 : -panel->getContentSize().width; }

}  // namespace

bool TaskCtrl::init() {
  if (!Layout::init()) return false;
  setName("side");
  setContentSize({40, 326});
  const auto team = GTeamMobile::create();
  const auto task = GTaskMobile::create();
  addChild(team);
  addChild(task);
  kit::picture(this, fileOf("team_task_bg"), {{20, 163}, kit::middle});

  team_ = {team, addTab(mobile_team_label1, mobile_team_label2, 238, [this] { openTeam(); })};
  task_ = {task, addTab(mobile_task_label1, mobile_task_label2, 87, [this] { openTask(); })};
  // The skills tab has no panel here, so its mark is dropped and stays hidden.
  addTab(mobile_skill_label1, mobile_skill_label2, 354, openSkills);

  arrow_ = kit::image(this, fileOf("btn_left"), {{21, 163}, kit::middle});
  arrow_->setName("arrow");
  arrow_->setOpacity(180);
  kit::onTap(arrow_, [this] { slide(*current_); }, UITools::SoundBig);
  return true;
}

Node* TaskCtrl::addTab(const char* upperKey, const char* lowerKey, float y, std::function<void()> act) {
  Widget* tab = kit::image(this, fileOf("v_btn_normal"), {{19, y}, kit::middle});
  Node* mark = kit::picture(tab, fileOf("v_btn_selected"), kit::centreOf(tab));
  mark->setName("img");
  mark->setVisible(false);
  corner::uprightCaption(tab, upperKey, lowerKey);
  kit::onTap(tab, std::move(act), UITools::SoundBig);
  return mark;
}

GTeamMobile* TaskCtrl::team() const { return static_cast<GTeamMobile*>(team_.panel); }

void TaskCtrl::choose(const Side& side, const Side& other) {
  // Keeps current_ on the moving panel; if it changed now, the arrow would next act on the other
  // one.
  if (sliding_) return;
  current_ = &side;
  // With the team out, a tap on the task tab puts the team at -222 and the tasks at 38 without a
  // slide; the arrow keeps its angle, as a panel is still out.
  if (!other.panel->isVisible()) return slide(side);
  put(other, false);
  put(side, true);
}

void TaskCtrl::put(const Side& side, bool out) {
  side.tabMark->setVisible(out);
  side.panel->setVisible(out);
  side.panel->setPositionX(xOf(side.panel, out));
}

void TaskCtrl::slide(const Side& side) {
  if (std::exchange(sliding_, true)) return;
  const bool out = !side.panel->isVisible();
  side.tabMark->setVisible(out);
  // Shown in both directions, since a panel going in must be seen until it arrives; put hides it
  // then.
  side.panel->setVisible(true);
  const auto move = engine::Act::moveTo(slideSeconds, {xOf(side.panel, out), side.panel->position().y});
  // side is held by reference until the move ends, so it must be team_ or task_, not a temporary.
  const auto arrive = [this, &side, out] {
    put(side, out);
    sliding_ = false;
  };
  side.panel->runAction(engine::Act::sequence(
      {out ? engine::Act::easeSineIn(move) : engine::Act::easeSineOut(move), engine::Act::call(arrive)}));
  arrow_->runAction(engine::Act::rotateTo(slideSeconds, out ? 180 : 0));
}

void TaskCtrl::openSkills() {
  auto* root = GLayer_GameUIMobile::running();
  if (!root) return;
  GDialogSkillSetMobile* dialog = root->getDialogSkillSetMobile();
  dialog->setPositionX(float(GControllerSettingMenu::getInstance()->notchOffset()));
  dialog->openCloseDialog();
}

}  // namespace GGAME
