// The login view: logging in, new accounts, new passwords, over a moving background.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/ui/text.h"
#include "engine/ui/widget.h"
#include "model/entry/ChangePassInterface.h"
#include "model/entry/LoginInterface.h"
#include "model/entry/LoginNotify.h"
#include "model/entry/RegisterInterface.h"
#include "scene/GSceneTemplate.h"
#include "ui/common/Look.h"
#include "ui/common/entry/EntryKeys.h"
#include "ui/common/entry/FormKeyboard.h"
#include "ui/common/entry/PictureCycle.h"
#include "widget/Dialogs.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class AreaChooser;
class MessageDialog;
class NoticeBoard;

class LoginView : public engine::Widget,
                  public GMODEL::LoginInterface,
                  public GMODEL::RegisterInterface,
                  public GMODEL::ChangePassInterface,
                  public GMODEL::LoginNotify,
                  public Dialogs {
 public:
  explicit LoginView(const Look& look);
  ~LoginView() override;
  bool init() override;
  void update(float dt) override;

  void openLogin();  // the account form, under the choice of a server area
  void toLoginSuccess();

  std::string getLoginAccount() override { return loginBoxes_[0]->getString(); }
  std::string getLoginPassword() override { return loginBoxes_[1]->getString(); }
  std::string getAreaId() override { return ""; }
  std::string getRegAccount() override { return registerBoxes_[0]->getString(); }
  std::string getRegPassword() override { return registerBoxes_[1]->getString(); }
  std::string getRegPasswordRepeat() override { return registerBoxes_[2]->getString(); }
  std::string getPlayerName() override { return ""; }
  std::string getBirth() override { return ""; }
  std::string getQuestion1() override { return ""; }
  std::string getAnswer1() override { return ""; }
  std::string getQuestion2() override { return ""; }
  std::string getAnswer2() override { return ""; }
  std::string getCPAccount() override { return changeBoxes_[0]->getString(); }
  std::string getCPPassOrigin() override { return changeBoxes_[1]->getString(); }
  std::string getCPPass() override { return changeBoxes_[2]->getString(); }
  std::string getCPPassRepeat() override { return changeBoxes_[3]->getString(); }
  std::string getCPPassHigh() override { return ""; }

  void showMessage(Notice notice) override;
  void onRegisterFail() override {}
  void onRegisterSuccess(const std::string& account) override { showLogin(account); }
  void onChangePassFail() override {}
  void onChangePassSuccess(const std::string& account) override { showLogin(account); }
  void onLoginFail() override {}
  void onLoginSuccess() override { openBarAction(); }

  const Look& look;

 protected:
  /// A form of the layout, with the place it has there: the player may have dragged it.
  struct Form {
    engine::Widget* panel = nullptr;
    engine::Vec2 home;
  };
  using Boxes = std::vector<CE::GMyInputBox*>;

  virtual engine::RefPtr<MessageDialog> makeTip() const = 0;
  virtual void addOwnParts(engine::Node* root) = 0;    // of the family, once the forms stand
  virtual void showForm(engine::Widget* form);         // and no other
  virtual void showLogin(const std::string& account);  // whose password is new: it is typed now

  Form login_, register_, change_;
  Boxes loginBoxes_, registerBoxes_, changeBoxes_;
  EntryKeys keys_;

 private:
  bool initUI();
  bool findForm(engine::Node* root, const char* name, Form& form);
  void addBackground(engine::Node* root);
  void addForms();
  void listenToKeys();
  bool isReading() const;  // the areas, or the news
  bool isCovered() const;  // by these or a message, or the player is through
  void reopen(const Form& form);
  void showAreas();
  void openBarAction();
  bool updateBar(float dt);

  FormKeyboard keyboard_;
  std::unique_ptr<NoticeBoard> notices_;
  engine::Widget* back_ = nullptr;
  AreaChooser* areas_ = nullptr;
  MessageDialog* tip_ = nullptr;
  bool servesModel_ = false;

  std::vector<PictureCycle> background_;
  engine::ImageView* bar_ = nullptr;  // crosses the screen before the scene changes
  bool animated_ = true, barStarted_ = false;
  float barTime_ = 0;
  int barNumber_ = 1;
  engine::RefPtr<GSceneTemplate> heroes_;  // built a frame before it is shown: both at once would be a dear frame
};

}  // namespace GGAME
