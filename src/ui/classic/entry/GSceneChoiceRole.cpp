/*
 * Runs the scene in which a role is chosen, created or deleted. Each of the two slots has a
 * figure, a pane and a hidden form for a new role. Buttons find the scene through running and call
 * it; it asks the model, and the updateRoleChange methods then show the roles anew. The parts read
 * the scale of the scene while they are built, so that must be set first.
 */
#include "ui/classic/entry/GSceneChoiceRole.h"

#include <cmath>

#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GDelaySocketEvent.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/entry/GDlgCreateRole.h"
#include "ui/classic/entry/GMiddleCtrl.h"
#include "ui/classic/entry/GRolePaneCtrl.h"
#include "ui/classic/entry/GSceneLogin.h"
#include "widget/AnswerKeys.h"
#include "widget/button/Meant.h"
#include "world/GChoiceRoleMgr.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Vec2 figurePlaces[] = {{230, 375}, {562, 375}};
constexpr Vec2 dialogPlaces[] = {{175, 80}, {-175, 80}};  // from the middle: each covers the other slot
constexpr int dialogZ = 200;

auto& account() { return *GASSIST::GChoiceRoleMgr::getInstance(); }
auto* requests() { return GNET::GNetReqeustMgr::getInstance(); }
auto* model() { return GMODEL::models()->getRoleModel(); }

// The part is initialised before it joins the picture, which then holds it; the pointer returned
// is good as long as the picture keeps it.
template <class Part>
Part* addBuilt(Node* picture, RefPtr<Part> part, int z) {
  part->init();
  picture->addChild(part, z);
  return part;
}

}  // namespace

GSceneChoiceRole* GSceneChoiceRole::running() {
  // Null when there is no role scene, which the buttons check before they call.
  return dynamic_cast<GSceneChoiceRole*>(GGameMgr::getInstance()->sceneRole);
}

GSceneChoiceRole::~GSceneChoiceRole() {
  // Another scene may have taken the place already, and its entry must stay.
  if (auto*& scene = GGameMgr::getInstance()->sceneRole; scene == this) scene = nullptr;
}

bool GSceneChoiceRole::init() {
  if (!GSceneTemplate::init()) return false;
  auto* picture = addScenery(this, "ui/mobile/mobile_choise_bg.png", "ui/mobile/choicerole_mobile.png");
  if (!picture) return false;
  auto* hub = GGameMgr::getInstance();
  // The panes, the buttons and the forms read this in their init, so it comes before them.
  hub->roleSceneScale = picture->scale();
  middle_ = addBuilt(picture, make<GMiddleCtrl>(), 1);
  for (const int slot : {0, 1}) addSlot(picture, slot);

  model()->loadRoles();
  // The second slot is chosen at the start only if a recent name is known, its position is not 0
  // and the slot holds a role. Otherwise it is the first.
  const bool isSecondRecent = !account().recentName.empty() && model()->getRecentPos() != 0;
  showRoles(isSecondRecent && account().getRole(1) ? 1 : 0);

  hub->sceneRole = this;
  answerKeys(this, {.enter = [this] { return onClickedStart(), true; }});
  requests()->stopWaiting();
  GRES::GTzFloorVoiceMgr::getInstance()->playBackgroundVoice("102.mp3");
  return true;
}

void GSceneChoiceRole::addSlot(Node* picture, int slot) {
  auto& [figure, pane, dialog] = slots_[size_t(slot)];
  figure.emplace(picture, figurePlaces[slot]);
  pane = addBuilt(picture, make<GRolePaneCtrl>(slot == 1), 1);
  dialog = addBuilt(picture, make<GDlgCreateRole>("ui/dlgcreate.png"), dialogZ);
  // A dialog takes its parent for the screen.
  const Size screen = Director::visibleSize(), size = picture->getContentSize();
  // Half the difference between window and picture is taken off to make up for that: in a window
  // of 1280 x 720 and a picture of 800 x 600, (175, 80) becomes (-65, 20).
  dialog->setPosition(std::trunc(dialogPlaces[slot].x - (screen.width - size.width) / 2),
                      std::trunc(dialogPlaces[slot].y - (screen.height - size.height) / 2));
  dialog->setName("newRole");
  dialog->setVisible(false);
}

void GSceneChoiceRole::updateScenes(float dt) {
  GASSIST::GDelaySocketEvent::getInstance()->update();
  // The figures are not nodes, so their time has to come from here.
  for (Slot& slot : slots_) slot.figure->update(dt);
  model()->update(dt);
  giveKeyboard();
}

void GSceneChoiceRole::giveKeyboard() {
  // It stays empty when no form is open, and then no box gets the keyboard.
  FormKeyboard::Boxes boxes;
  for (const Slot& slot : slots_)
    if (slot.dialog->isVisible()) boxes = slot.dialog->boxes();
  dialogs_.giveKeyboard(boxes);
}

// Choosing

void GSceneChoiceRole::showRoles(int chosen) {
  // An empty slot cannot be chosen, so chosen_ is either a slot with a role or none.
  chosen_ = account().getRole(chosen) ? chosen : none;
  for (int slot = 0; auto& [figure, pane, dialog] : slots_) {
    // Needed for an empty slot, which animate skips: the figure tried out in the form would
    // otherwise stay.
    figure->stop();
    dialog->setVisible(false);
    const auto* role = account().getRole(slot);
    role ? pane->setLabel(role->name, role->level, role->occupation) : pane->clearLabel();
    animate(slot, slot == chosen_ ? GRoleAnimation::Idle : GRoleAnimation::Fossilization);
    ++slot;
  }
}

void GSceneChoiceRole::animate(int slot, GRoleAnimation::GRoleAnimationType type) {
  // An empty slot has no role to take the looks from, and its figure is left alone.
  if (const auto* role = account().getRole(slot))
    slots_[size_t(slot)].figure->updateRoleAnimateType(type, role->occupation, role->sex);
}

void GSceneChoiceRole::onClickedRoleChoice(GRolePaneCtrl* pane) {
  // The comparison gives the slot: 1 for the right pane, 0 for the left.
  const int slot = pane == slots_[1].pane;
  if (slot == chosen_ || !account().getRole(slot)) return;
  model()->selectRole(slot);
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectActiveRole();
  // The exchange stores the new slot and hands over the former, which turns to stone while the new
  // one awakes.
  animate(std::exchange(chosen_, slot), GRoleAnimation::Idle2Fossilization);
  animate(slot, GRoleAnimation::Fossilization2Idle);
}

// Creating and deleting

void GSceneChoiceRole::onClickedRoleCreate() {
  int freeSlot = none;
  if (!model()->checkCreateRole(freeSlot)) return;
  hasChanged(middle_);  // or the second half of a double click would undo the first
  GDlgCreateRole* dialog = slots_[size_t(freeSlot)].dialog;
  // The button works as a switch: pressed again, it closes the form it has opened.
  if (dialog->isVisible()) return onCreateRoleClose(dialog);
  dialog->setVisible(true);
  // The figure appears at once, with the choices the form still holds, at first 1 and 1.
  onCreateRoleChange(dialog);
}

void GSceneChoiceRole::onCreateRoleChange(GDlgCreateRole* dialog) {
  // There is no role in the account yet, so the looks come from the form and not through animate.
  slotOf(dialog).figure->updateRoleAnimateType(GRoleAnimation::Idle, dialog->occupation(), dialog->sex());
}

/// If the name is refused, the next one takes its place.
void GSceneChoiceRole::onCreateRole(GDlgCreateRole* dialog) {
  model()->submitCreateRole(dialog->getName(), dialog->occupation(), dialog->sex());
  dialog->boxes().front()->selectAll();
}

void GSceneChoiceRole::onCreateRoleClose(GDlgCreateRole* dialog) {
  // The slot was free, so no other figure has to come back.
  slotOf(dialog).figure->stop();
  dialog->setVisible(false);
}

void GSceneChoiceRole::updateRoleChangeCreate(const std::string& name) {
  // The new role is found by its name and chosen; showRoles also closes the form.
  showRoles(account().getRolePos(name));
  middle_->freezeStart();
}

void GSceneChoiceRole::onClickedRoleDelete() { model()->askToDelete(account().getRole(chosen_)); }

// The first slot is chosen whatever was deleted, or none if it is empty.
void GSceneChoiceRole::updateRoleChangeDelete(const std::string& /*name*/) { showRoles(0); }

// Leaving

void GSceneChoiceRole::onClickedStart() {
  engine::log("onClicked start \n");
  // Enter comes here without the button, so its disabled touch alone would not hold the start
  // back.
  if (middle_->isStartFrozen()) return;
  model()->startGame(chosen_);
}

void GSceneChoiceRole::onLoginBusy() { model()->onLoginBusy(); }

void GSceneChoiceRole::onClickedExit() {
  auto* network = GNET::GNetWorkMgr::getInstance();
  network->close();
  network->openRoute();
  changeScene(GSceneLogin::create());
}

}  // namespace GGAME
