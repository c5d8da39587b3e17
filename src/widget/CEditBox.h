// An edit box that the mouse opens and closes.
#pragma once

#include "engine/ui/editbox.h"

namespace GGAME {

class CEditBox : public engine::EditBox {
 public:
  static engine::RefPtr<CEditBox> create(engine::Size size, engine::RefPtr<engine::NineSprite> background);
  using EditBox::init;
  // These overrides would hide the base class's other init() overloads, were it not for the using
  // declaration above.
  bool init(engine::Size size) override;
  bool init(engine::Size size, engine::RefPtr<engine::NineSprite> background) override;
  bool init(engine::Size size, engine::Str background, int pictureKind) override;
  // Virtual, so a derived box can replace this part of the setup.
  virtual void initLocal();

  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* /*event*/) {}
  void onMouseUp(engine::MouseEvent* /*event*/) {}
  bool captureMouseEvent(engine::MouseEvent* event) const;
  // There is no flag of its own to keep in step: the box counts as attached exactly while its
  // keyboard is open.
  bool isAttachWithIME() const { return isKeyboardOpen(); }
  void initMouseCursorSprite();  // hidden

 private:
  engine::Node* mouseCursor_ = nullptr;
};

}  // namespace GGAME
