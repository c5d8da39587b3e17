// A dialog of the classic login scene: a column of boxes, through which Tab and Enter lead, and some buttons.
#pragma once

#include <span>
#include <vector>

#include "ui/classic/entry/EntryPieces.h"
#include "widget/dialog/GDlgCommon.h"

namespace GGAME {

class GSceneLogin;

class AccountDialog : public CE::GDlgCommon {
 public:
  using Action = void (GSceneLogin::*)();
  struct Field {
    const char* name;  // its caption is the text "entry_NAME"
    engine::Vec2 place;
    float width;
    int maxLength;
    bool password = false;
    const char* helpKey = "";
  };

  using GDlgCommon::GDlgCommon;
  std::string getUserName() const { return textOf(0); }
  std::string getPassword() const { return textOf(1); }

  std::span<CE::GMyInputBox* const> boxes() const { return boxes_; }
  void setVisible(bool visible) override;
  void onTabPressed() override;
  void onEnterPressed() override;
  void clickOK();

 protected:
  bool build(const char* titleKey, float titleY, std::span<const Field> fields);
  EntryPieces pieces() const;
  void addCloseButton(engine::Vec2 corner, std::function<void()> act);
  static void tellScene(Action action, int sound = UITools::SoundBig);

  std::string textOf(size_t box) const { return box < boxes_.size() ? boxes_[box]->getString() : ""; }
  size_t focused() const;  // the number of boxes when none is
  virtual void send() = 0;
  virtual bool needsAllBoxes() const { return true; }  // else the first is enough
  virtual bool keepsTexts() const { return false; }    // while it is hidden

  std::vector<CE::GMyInputBox*> boxes_;
};

}  // namespace GGAME
