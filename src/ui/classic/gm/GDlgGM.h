// The game master's tool: a row of fields and a button for each command.
#pragma once

#include <list>

#include "ui/classic/PlainWindow.h"
#include "ui/classic/gm/GMPickList.h"
#include "ui/common/gm/GMCommands.h"

namespace GGAME {

struct GMFieldPlace;
struct GMRow;

class GDlgGM : public PlainWindow {
 public:
  static engine::RefPtr<GDlgGM> create() { return engine::create<GDlgGM>(); }
  bool init() override;
  void openGM();           // or closes it
  void setMode(int mode);  // marks the one that the server has confirmed

  // Its picture is stretched: the empty pixels are elsewhere.
  bool captureMouseEvent(engine::MouseEvent* event) override { return capturePoint(event->location()); }
  bool capturePoint(engine::Vec2 world) override { return TouchableSprite::capturePoint(world); }
  void setVisible(bool visible) override;

 private:
  void placeInCorner();
  Node* createRow(const char* key, float y);
  void createModeRow();
  void createCommandRow(const GMRow& row);
  GMInput createInputBox(Node* row, const GMField& field, const GMFieldPlace& place);
  GMInput createButtonTwo(Node* row, const GMField& field, const GMFieldPlace& place);

  float captionOverflow_ = 0;  // by which long captions widen the window
  std::vector<Node*> modeMarks_;
  std::vector<CE::GMyInputBox*> boxes_;
  std::list<GMPickList::Choices> choices_;
  GMPickList* pickList_ = nullptr;
};

}  // namespace GGAME
