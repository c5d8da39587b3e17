/*
 * Runs the way from the login forms to the role scene. It shows at most one of three forms, sends
 * them through the login model and lets the area chooser, the notices and a message dialog cover
 * them. update gives the keyboard to the visible form when nothing covers it. Once openBarAction
 * has started the bar, update plays its pictures, makes the role scene after the last one and
 * changes to it in the following call.
 */
#include "ui/common/entry/LoginView.h"

#include <cmath>

#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "scene/Family.h"
#include "ui/common/dialog/MessageDialog.h"
#include "ui/common/entry/AreaChooser.h"
#include "ui/common/entry/NoticeBoard.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"

namespace GGAME {
namespace {

constexpr float secondsPerBarPicture = 0.08f;
constexpr int lastBarPicture = 11;
const std::string pictures = "csbMobile/main/mainMenu/ani/";

// The tag is what a box is known by in its callbacks; masked hides what is typed.
struct Field {
  const char* child;
  int tag;
  bool masked;
};

std::vector<CE::GMyInputBox*> addBoxes(engine::Widget* form, std::initializer_list<Field> fields) {
  constexpr int longestEntry = 11;
  std::vector<CE::GMyInputBox*> boxes;
  for (const auto& [child, tag, masked] : fields)
    boxes.push_back(UITools::createEditBox(form, child, CE::GMyInputBox::ModeSingleLine, longestEntry, tag, masked,
                                           {26, 26, 26, 0}));
  return boxes;
}

auto* model() { return GMODEL::ModelManager::getInstance()->getLoginModel(); }

}  // namespace

LoginView::LoginView(const Look& look) : look(look) {}
// toLoginSuccess clears servesModel_ when it gives the model back, so it isn't released a second
// time here.
LoginView::~LoginView() {
  // The next login view has perhaps taken the model over.
  if (servesModel_ && model()->notify == this) GMODEL::ModelManager::getInstance()->releaseLoginModel();
}

bool LoginView::init() {
  if (!Widget::init() || !initUI()) return false;
  auto* login = model();
  login->loginForm = this;
  login->registerForm = this;
  login->changePassForm = this;
  login->notify = this;
  // From here on the destructor gives the model back, even if the dialog below can't be made.
  servesModel_ = true;
  auto tip = makeTip();
  if (!tip) return false;
  addChild(tip, 100);
  tip_ = tip;
  Dialogs::setInstance(this);
  return true;
}

bool LoginView::initUI() {
  auto root = engine::LayoutFile::load(look.file("main/mainMenu/MainScene.csb"), engine::Director::visibleSize());
  if (!root) return false;
  addChild(root);
  UITools::rectifyTexts(root);
  addBackground(root);
  if (!findForm(root, "loginPanel", login_) || !findForm(root, "registerPanel", register_) ||
      !findForm(root, "cpassPanel", change_))
    return false;
  UITools::addTouchMoveLayout(register_.panel);
  UITools::addTouchMoveLayout(change_.panel);
  back_ = root->child<engine::Widget>("back");
  kit::onClick(root, "back", [this] { showAreas(); });
  if (back_) back_->setVisible(false);
  UITools::updateQuorinScale(back_);

  addForms();
  notices_ = std::make_unique<NoticeBoard>(root, look);
  addOwnParts(root);
  listenToKeys();
  showForm(nullptr);
  return true;
}

void LoginView::addBackground(engine::Node* root) {
  auto* ground = root->child<engine::Widget>("main_bg");
  if (!ground) return;
  ground->setScale(UITools::getScaleWinSizeMax());
  for (const auto& [name, last] : {std::pair{"eyel", 7}, {"eyer", 7}, {"forg", 10}, {"snow", 10}})
    background_.emplace_back(ground->child<engine::ImageView>(name), pictures + name, 1, last);
  if (auto* barNode = ground->childByName("mainBarNode")) {
    bar_ = barNode->child<engine::ImageView>("spr");
    if (bar_) bar_->setVisible(false);
    // The node itself becomes transparent, but its picture must not inherit that.
    barNode->setCascadeOpacity(false);
    barNode->setOpacity(0);
    // The visible height in the ground's own units. A screen 1200 high at scale 2 shows 600; of a
    // ground 900 high that leaves 300 over, and the bar goes to half of it, 150.
    const float shown = engine::Director::visibleSize().height / ground->scale();
    barNode->setPositionY(std::trunc((ground->getContentSize().height - shown) * 0.5f));
  }
}

bool LoginView::findForm(engine::Node* root, const char* name, Form& form) {
  form.panel = root->child<engine::Widget>(name);
  if (!form.panel) return false;
  // Kept for reopen, since two of the forms can be dragged away.
  form.home = form.panel->position();
  UITools::updateQuorinScale(form.panel);
  return true;
}

void LoginView::addForms() {
  auto* login = login_.panel;
  loginBoxes_ = addBoxes(login, {{"accPanel", 0, false}, {"passPanel", 0, true}});
  keys_.add({login, loginBoxes_, [] { model()->checkLogin(); }}, "play");
  kit::onClick(login, "register", [this] {
    // Registering begins with empty boxes, while the form for changing the password keeps what was
    // typed.
    for (auto* box : registerBoxes_) box->setString("");
    reopen(register_);
  });
  kit::onClick(login, "changepass", [this] { reopen(change_); });

  auto* create = register_.panel;
  registerBoxes_ = addBoxes(create, {{"accPanel", 0, false}, {"passPanel", 1, true}, {"cpassPanel", 2, true}});
  // The last value lets Enter send from any box; a box left empty doesn't get the keyboard back
  // then.
  keys_.add({create, registerBoxes_, [] { model()->chekcRegister(); }, true}, "surePanel");
  for (auto* button : {"closePanel", "quitPanel"}) kit::onClick(create, button, [this] { showForm(login_.panel); });
  auto* hint = create->child<engine::Text>("textInfo");
  for (auto* box : registerBoxes_)
    box->focusCallback = [hint](CE::GMyInputBox* entered, bool editing) {
      // Indexed by the tag, so the order has to match the tags 0 to 2 given above.
      constexpr const char* hints[] = {"reg_account_tip", "reg_password_tip", "reg_password_repeat_tip"};
      if (editing && hint) hint->setString(GSET::text(hints[entered->tag()]));
    };

  auto* change = change_.panel;
  changeBoxes_ = addBoxes(
      change, {{"accPanel", 0, false}, {"passPanel", 1, true}, {"newPanel", 2, true}, {"otherPanel ", 3, true}});
  keys_.add({change, changeBoxes_, [] { model()->checkChangePass(); }}, "surePanel");
  kit::onClick(change, "quitPanel", [this] { showForm(login_.panel); });
}

void LoginView::listenToKeys() {
  const auto act = [this](void (EntryKeys::*answer)() const) {
    return [this, answer] {
      // While something covers the form or a request is pending, the key does nothing but still
      // counts as taken.
      if (!isCovered() && !model()->requestPending) (keys_.*answer)();
      return true;
    };
  };
  answerKeys(this, {.enter = act(&EntryKeys::onEnter), .tab = act(&EntryKeys::onTab)});
}

void LoginView::showForm(engine::Widget* form) {
  // Only for a form that comes into sight; one that is already visible is left alone.
  if (form && !form->isVisible()) hasChanged(form);  // its boxes lie where the button was that has opened it
  for (auto* panel : {login_.panel, register_.panel, change_.panel}) panel->setVisible(panel == form);
}

// Coming from another form with an account filled in, the player finds the keyboard in the
// password box, the first empty one.
void LoginView::showLogin(const std::string& account) {
  loginBoxes_[0]->setString(account);
  loginBoxes_[1]->setString("");
  showForm(login_.panel);
}

void LoginView::reopen(const Form& form) {
  form.panel->setPosition(form.home);
  showForm(form.panel);
}

void LoginView::openLogin() {
  showForm(login_.panel);
  // The chooser lies over the login form, which gets the keyboard once the chooser is closed.
  showAreas();
  if (back_) back_->setVisible(true);
}

void LoginView::showAreas() {
  if (!areas_) {
    const auto areas = engine::make<AreaChooser>(look);
    // After a failure areas_ stays empty, so the next call tries again.
    if (!areas->init()) return;
    addChild(areas);
    areas_ = areas;
  }
  areas_->setVisible(true);
}

void LoginView::showMessage(Notice notice) {
  // Has to come before the dialog opens: it notes the box that was being edited and frees the
  // keyboard.
  keyboard_.leave();
  tip_->openDialog(notice.text, std::move(notice.onOk));
}

bool LoginView::isCovered() const { return barStarted_ || tip_->isVisible() || isReading(); }

// The message dialog isn't counted here: update takes reading for an interruption, after which a
// password can be typed on, whereas a message may follow a form that was sent.
bool LoginView::isReading() const { return notices_->isOpen() || (areas_ && areas_->isVisible()); }

void LoginView::openBarAction() {
  showForm(nullptr);
  notices_->hide();
  if (back_) back_->setVisible(false);
  if (bar_) bar_->setVisible(true);
  barStarted_ = true;
}

void LoginView::update(float dt) {
  if (heroes_) return toLoginSuccess();
  // Before the keyboard's update, which uses the flag when the form comes back into sight.
  if (isReading()) keyboard_.goesOnLater();
  keyboard_.update(isCovered() ? FormKeyboard::Boxes() : keys_.boxes());
  if (!animated_ || (barStarted_ && !updateBar(dt))) return;
  for (auto& cycle : background_) cycle.update(dt);
}

/// Between two pictures of the bar the background rests. Who is turned away meanwhile stays, and reads why.
bool LoginView::updateBar(float dt) {
  // The bar stops where it is, and true lets the background go on moving.
  if (GGameMgr::getInstance()->rejected) return true;
  if ((barTime_ += dt) < secondsPerBarPicture) return false;
  // What exceeds the period is dropped, so a frame of 0.3 s moves the bar by one picture and not
  // by three.
  barTime_ = 0;
  if (++barNumber_ <= lastBarPicture) {
    if (bar_) bar_->setPicture(pictures + "bar" + std::to_string(barNumber_) + ".png");
    return true;
  }
  animated_ = false;
  // The step after picture 11 makes the next scene; the change waits for the next update.
  heroes_ = Family::current().createRoleScene();
  return false;
}

void LoginView::toLoginSuccess() {
  // Cleared first, as the change of scene may destroy this view and its destructor asks for it.
  servesModel_ = false;
  GMODEL::ModelManager::getInstance()->releaseLoginModel();
  // The exchange leaves heroes_ empty, so a further update can't change the scene again.
  changeScene(std::exchange(heroes_, nullptr));
}

}  // namespace GGAME
