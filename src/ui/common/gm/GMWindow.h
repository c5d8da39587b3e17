// The game master's panel: a row of fields and a button for each command.
#pragma once

#include "net/GNetGMMgr.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/gm/GMCommands.h"

namespace GGAME {

class ChoiceList;

class GMWindow : public WindowFrame {
 public:
  GMWindow(const Look& look, int amountDigits) : WindowFrame(look), amountDigits_(amountDigits) {}
  bool init() override;
  void setMode(GNET::PlayMode mode);  // marks its button

 private:
  void onClosed() override;
  void addModes();
  void addRow(const GMCommand& command);
  GMInput addBox(const GMField& field, const std::string& path);
  GMInput addChoice(const GMField& field, const std::string& path);
  ChoiceList* makeList(const GMField& field, engine::Text* shown);
  static void send(const GMCommand& command, const std::vector<GMInput>& inputs);

  const int amountDigits_;
  std::vector<Widget*> modeMarks_;
  std::map<const GMField*, ChoiceList*> lists_;  // each made when it is first opened
};

template <const Look& familyLook, int amountDigits>
struct GMWindowOf : GMWindow {
  GMWindowOf() : GMWindow(familyLook, amountDigits) {}
  static engine::RefPtr<GMWindowOf> create() { return engine::create<GMWindowOf>(); }
};

}  // namespace GGAME
