/*
 * Opens the keyboard for a press on the box and closes it for a press elsewhere, so the owner must
 * hand on presses outside the box too.
 */
#include "shelf/CEditBox.h"

#include "shelf/IBeam.h"
#include "widget/GSpriteTool.h"

using namespace engine;

namespace GGAME {

RefPtr<CEditBox> CEditBox::create(Size size, RefPtr<NineSprite> background) {
  return engine::create<CEditBox>(size, background);
}

void CEditBox::onMouseDown(MouseEvent* event) { captureMouseEvent(event) ? openKeyboard() : closeKeyboard(); }

// A disabled box takes no press, so even one right on it closes the keyboard.
bool CEditBox::captureMouseEvent(MouseEvent* event) {
  return isEnabled() && GASSIST::GSpriteTool::worldPosInNode(this, event->location());
}

void CEditBox::initMouseCursorSprite() { addChild(createIBeam(fontColor(), fontSize()), 10000); }

}  // namespace GGAME
