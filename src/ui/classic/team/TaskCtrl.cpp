#include "ui/classic/team/TaskCtrl.h"

#include "base/TextKeys.h"
#include "engine/scene/action.h"
#include "model/settings/GControllerSettingMenu.h"
#include "ui/classic/TouchPieces.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/skills/GDialogSkillSetMobile.h"
#include "ui/classic/team/GTeamMobile.h"

using namespace engine;
using namespace TextKey;

namespace GGAME {
namespace {

using namespace TouchPieces;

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
  addCentred(this, fileOf("team_task_bg"), {20, 163});

  team_ = {team, addTab(mobile_team_label1, mobile_team_label2, 238, [this] { openTeam(); })};
  task_ = {task, addTab(mobile_task_label1, mobile_task_label2, 87, [this] { openTask(); })};
  addTab(mobile_skill_label1, mobile_skill_label2, 354, openSkills);

  arrow_ = addCentred(this, fileOf("btn_left"), {21, 163});
  arrow_->setName("arrow");
  arrow_->setOpacity(180);
  whenTapped(arrow_, [this] { slide(*current_); }, UITools::SoundBig);
  return true;
}

Node* TaskCtrl::addTab(const char* upperKey, const char* lowerKey, float y, std::function<void()> act) {
  Widget* tab = addCentred(this, fileOf("v_btn_normal"), {19, y});
  Node* mark = addOverlay(tab, fileOf("v_btn_selected"));
  addUprightCaption(tab, upperKey, lowerKey);
  whenTapped(tab, std::move(act), UITools::SoundBig);
  return mark;
}

GTeamMobile* TaskCtrl::team() const { return static_cast<GTeamMobile*>(team_.panel); }

void TaskCtrl::choose(const Side& side, const Side& other) {
  if (sliding_) return;
  current_ = &side;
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
  side.panel->setVisible(true);
  const auto move = engine::Act::moveTo(slideSeconds, {xOf(side.panel, out), side.panel->position().y});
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
