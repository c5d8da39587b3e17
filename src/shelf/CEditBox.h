// Not in the program: an edit box that the mouse opens and closes.
#pragma once

#include "engine/ui/editbox.h"

namespace GGAME {

class CEditBox : public engine::EditBox {
 public:
  static engine::RefPtr<CEditBox> create(engine::Size size, engine::RefPtr<engine::NineSprite> background);

  // Its owner hands on what the mouse does.
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* /*event*/) {}
  void onMouseUp(engine::MouseEvent* /*event*/) {}
  bool captureMouseEvent(engine::MouseEvent* event);
  bool isAttachWithIME() const { return isKeyboardOpen(); }
  void initMouseCursorSprite();  // hidden
};

}  // namespace GGAME
