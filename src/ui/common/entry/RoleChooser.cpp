/*
 * Shows the account's two role slots and turns clicks and keys into calls on the role model. The
 * model answers through the notify methods, and those update the slots, the marks and the hero
 * preview. init must build the layout and the message dialog before it registers with the model,
 * since the notify methods use both without checking. The create form, the restore form and the
 * confirmation lie over the slots in that layout, and both the keys and the drawing order depend
 * on which is uppermost.
 */
#include "ui/common/entry/RoleChooser.h"

#include "engine/scene/director.h"
#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/entry/AreaModel.h"
#include "model/entry/RoleModel.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/common/dialog/MessageDialog.h"
#include "ui/common/entry/RoleText.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "world/GChoiceRoleMgr.h"

namespace GGAME {
namespace {

constexpr engine::Color4B selectedColor{0, 255, 0, 255}, usualColor{255, 255, 255, 255};
const std::string cards = "csbMobile/main/role/src/";

auto* model() { return GMODEL::ModelManager::getInstance()->getRoleModel(); }

}  // namespace

// One of the two roles

bool RoleChooser::Slot::find(engine::Node* info, const char* panelName) {
  panel = info->child<engine::Widget>(panelName);
  if (!panel) return false;
  card = panel->child<engine::Layout>("chooseRole");
  level = panel->child<engine::Text>("textLv");
  occupation = panel->child<engine::Text>("textPro");
  name = panel->child<engine::Text>("textName");
  // A single missing part makes initUI, and with it init, fail, so the other methods use these
  // pointers unchecked.
  if (!card || !level || !occupation || !name) return false;
  // Lets mark fade out the card's own background with opacity 0 while its child pictures stay
  // visible.
  card->setCascadeOpacity(false);
  return true;
}

// Null empties the slot and hides its panel.
void RoleChooser::Slot::show(GASSIST::GChoiceRole* shown) {
  role = shown;
  panel->setVisible(role);
  name->setString(role ? role->name : "");
  occupation->setString(role ? occupationText(role->occupation) : "");
  level->setString(role ? std::to_string(role->level) : "");
}

void RoleChooser::Slot::mark(bool selected) {
  for (auto* text : {level, occupation, name}) text->setTextColor(selected ? selectedColor : usualColor);
  // An empty slot gets its text colours but has no sex to choose pictures by.
  if (!role) return;
  const std::string sex = role->sex == 1 ? "male.png" : "female.png";
  card->setBackgroundPicture(cards + "s_" + sex);
  card->setOpacity(selected ? 255 : 0);
  // The digit at index 3 of the child's name picks the picture: for a role of sex 1, img1 and img2
  // show n_male.png and img3 shows s_male.png.
  for (auto* child : {"img1", "img2", "img3"})
    if (auto* image = card->child<engine::ImageView>(child))
      image->setPicture(cards + (child[3] == '3' ? "s_" : "n_") + sex);
}

// The view

RoleChooser::~RoleChooser() {
  // hero_ is still null if init failed before addBackground created it.
  if (hero_) hero_->stop();
}

bool RoleChooser::init() {
  if (!Widget::init() || !initUI()) return false;
  auto tip = makeTip();
  if (!tip) return false;
  // Drawn above the layout root, and so above every form in it.
  addChild(tip, 100);
  tip_ = tip;
  Dialogs::setInstance(this);
  answerKeys(this,
             {.enter = [this] { return pressMainButton(), true; }, .escape = [this] { return closeUppermostForm(); }});
  // Set before loadRoles, so that whatever it reports reaches this view, whose slots, hero and
  // dialogs are ready by now.
  model()->notify = this;
  model()->loadRoles();
  GRES::GTzFloorVoiceMgr::getInstance()->playBackgroundVoice("102.mp3");
  return true;
}

bool RoleChooser::initUI() {
  auto root = engine::LayoutFile::load(look_.file("main/role/RoleScene.csb"), engine::Director::visibleSize());
  if (!root) return false;
  addChild(root);
  UITools::rectifyTexts(root);
  auto* info = root->childByName("infoNode");
  if (!info || !addBackground(root) || !addSlots(info)) return false;
  UITools::updateQuorinScale(info);
  background_.emplace_back(info->child<engine::ImageView>("e_ani"), "csbMobile/main/role/ani/s", 0, 19);
  bindButtons(info);

  const auto preview = [this](int occupation, int sex) { hero_->updateRoleAction(occupation, sex); };
  // Closing the create form brings back the hero of the selected role in place of the one being
  // designed.
  if (!create_.find(root, preview, [this] { showSelectedRole(); }) || !restore_.find(root) || !addConfirmation(root))
    return false;
  for (auto* form : {create_.panel(), restore_.panel()}) {
    // Touching a form to drag it also brings it to the front.
    UITools::addTouchMoveLayout(form, [this, form](engine::Widget*) { updateLocalZOrder(form); });
    UITools::addMouseStopPropagation(form);
    form->setVisible(false);
  }
  return true;
}

bool RoleChooser::addBackground(engine::Node* root) {
  auto* ground = root->childByName("main_bg");
  roleNode_ = ground ? ground->childByName("roleNode") : nullptr;
  // The hero needs this node, so it is required; the moving picture and the server label may be
  // missing.
  if (!roleNode_) return false;
  ground->setScale(UITools::getQuorinScale());  // the painting fills the window in every family
  background_.emplace_back(ground->child<engine::ImageView>("ani"), "csbMobile/main/role/ani/ani", 0, 19);
  if (auto* server = ground->child<engine::Text>("label_server"))
    server->setString(GMODEL::ModelManager::getInstance()->getAreaModel()->getChooseAreaName());
  hero_ = std::make_unique<HeroPreview>(roleNode_, breathFrameTime_);
  hero_->updateRoleAction(1, 1);
  return true;
}

bool RoleChooser::addSlots(engine::Node* info) {
  if (!slots_[0].find(info, "choose1") || !slots_[1].find(info, "choose2")) return false;
  // The click only tells the model; the marks change when onRoleSelected comes back.
  for (int i : {0, 1}) kit::onClick(slots_[i].panel, "chooseRole", [i] { model()->selectRole(i); });
  return true;
}

void RoleChooser::bindButtons(engine::Node* info) {
  kit::onClick(info, "newRole", [this] { openCreateRole(); });
  kit::onClick(info, "resumeRole", [this] { openResumeRole(); });
  kit::onClick(info, "delRole", [] { model()->deleteRole(); });
  kit::onClick(info, "quitRole", [] { model()->exitGame(); });
  kit::onClick(info, "startGame", [] { model()->startGame(); });
}

bool RoleChooser::addConfirmation(engine::Node* root) {
  // These names refer to the fields of confirmation_ in the order of their declaration. Swapping
  // layer and frame in the struct would still compile, but would swap them here.
  auto& [layer, frame, home, onSure] = confirmation_;
  layer = root->child<engine::Widget>("delRole");
  frame = layer ? layer->child<engine::Widget>("panel") : nullptr;
  if (!frame) return false;
  home = frame->position();
  UITools::updateQuorinScale(frame);
  UITools::addTouchMoveLayout(frame);
  UITools::addMouseStopPropagation(layer);
  // Above both forms, which updateLocalZOrder keeps at 1 and 2.
  layer->setLocalZOrder(3);
  layer->setVisible(false);
  kit::onAnswer(frame, "sure", UITools::SoundSmall, [this] { confirm(); });
  for (auto* button : {"quit", "close"})
    kit::onClick(frame, button, [this] { confirmation_.layer->setVisible(false); });
  return true;
}

void RoleChooser::openCreateRole() {
  restore_.hide();
  int slot = 0;
  // The model is asked only when the form is closed; if it refuses, the form stays closed. The
  // slot it fills in is not used here.
  if (!create_.panel()->isVisible() && model()->checkCreateRole(slot)) {
    create_.open();
    // An account without a selected role has this node hidden, and the preview of the new role
    // needs it.
    roleNode_->setVisible(true);
  }
  updateLocalZOrder(create_.panel());
}

void RoleChooser::openResumeRole() {
  // If the create form was open, this also returns the preview to the selected role.
  create_.hide();
  if (!restore_.panel()->isVisible()) restore_.open();
  updateLocalZOrder(restore_.panel());
}

void RoleChooser::updateLocalZOrder(const engine::Widget* front) {
  for (auto* form : {create_.panel(), restore_.panel()}) form->setLocalZOrder(form == front ? 2 : 1);
}

bool RoleChooser::closeUppermostForm() {
  // The confirmation comes first, as it lies above the forms; one call closes one layer.
  // pressMainButton tests in the same order, so both keys act on the same form.
  if (confirmation_.layer->isVisible()) {
    confirmation_.layer->setVisible(false);
  } else if (restore_.panel()->isVisible()) {
    restore_.hide();
  } else if (create_.panel()->isVisible()) {
    create_.hide();
  } else {
    return false;
  }
  return true;
}

void RoleChooser::pressMainButton() {
  if (confirmation_.layer->isVisible()) return confirm();
  if (restore_.panel()->isVisible()) return restore_.restoreChosen();
  if (create_.panel()->isVisible()) return create_.submit();
  model()->startGame();
}

void RoleChooser::confirm() {
  confirmation_.layer->setVisible(false);
  // The layer is hidden first and the action copied, because act may call showQuestion: that
  // replaces onSure while the old action is still running and shows the layer again, which hiding
  // it afterwards would undo.
  if (const Act act = confirmation_.onSure) act();  // it may ask the next question
}

void RoleChooser::showSelectedRole() {
  // A selection of -1 reads slot 0, which is empty then, so the hero is hidden.
  const auto* role = slots_[selected_ == 1 ? 1 : 0].role;
  roleNode_->setVisible(role);
  if (role) hero_->updateRoleAction(role->occupation, role->sex);
}

void RoleChooser::showMessage(Notice notice) {
  // The name box gives up the keyboard before a dialog covers it.
  keyboard_.leave();
  tip_->openDialog(notice.text, std::move(notice.onOk));
}

void RoleChooser::showQuestion(Question question) {
  keyboard_.leave();
  confirmation_.onSure = std::move(question.onYes);
  if (auto* info = confirmation_.frame->child<engine::Text>("textInfo")) info->setString(question.text);
  // The player may have dragged the frame during an earlier question.
  confirmation_.frame->setPosition(confirmation_.home);
  confirmation_.layer->setVisible(true);
}

void RoleChooser::onUpdateRole(const std::vector<GASSIST::GChoiceRole*>& activeRoles, int selected) {
  for (size_t i = 0; i < slots_.size(); ++i) slots_[i].show(i < activeRoles.size() ? activeRoles[i] : nullptr);
  // No roles give -1, and a single role gives 0 whatever was asked for. With two roles, 0 stays 0
  // and any other value, -1 included, becomes 1.
  selected_ = activeRoles.empty() ? -1 : activeRoles.size() > 1 && selected != 0 ? 1 : 0;
  markSlots();
  showSelectedRole();
}

void RoleChooser::onRoleSelected(GASSIST::GChoiceRole* role, int position) {
  hero_->updateRoleAnimateAct(role->occupation, role->sex);
  selected_ = position;
  markSlots();
}

void RoleChooser::markSlots() {
  for (int i : {0, 1}) slots_[i].mark(i == selected_);
}

void RoleChooser::onRoleCreated(bool success) {
  // After a failure the form stays open, so the player can try another name.
  if (success) create_.hide();
}

void RoleChooser::onRoleDeleted(bool success) {
  if (success) restore_.updateResumeRole();
}

void RoleChooser::onRoleRestore(bool success) {
  if (success) restore_.updateResumeRole();
}

void RoleChooser::update(float dt) {
  const bool isCovered = tip_->isVisible() || confirmation_.layer->isVisible();
  // An empty list while the form is closed or covered keeps the keyboard away from the name box.
  keyboard_.update(create_.panel()->isVisible() && !isCovered ? create_.boxes() : FormKeyboard::Boxes());
  hero_->update(dt);
  for (auto& cycle : background_) cycle.update(dt);
}

}  // namespace GGAME
