/*
 * Keeps a block as caret at the end of the text, moved by setString and shown or hidden together
 * with the input method.
 */
#include "shelf/CursorTextField.h"

#include "widget/text/Blocks.h"

using namespace engine;

RefPtr<CursorTextField> CursorTextField::textFieldWithPlaceHolder(Str placeHolder, Str fontName, float fontSize) {
  auto field = engine::make<CursorTextField>();
  if (!field->initWithPlaceHolder(placeHolder, fontName, fontSize)) return nullptr;
  field->caret_ = CE::addBlock(field, {4, 32}, color::white);
  field->caret_->setAnchorPoint({0.5f, 0.5f});
  // Called once the caret exists, to put it at its starting place.
  field->setString("");
  return field;
}

void CursorTextField::setString(Str text) {
  TextField::setString(text);
  const Size size = getContentSize();
  // An empty text puts the caret at 0, as the width may then be that of the placeholder. The test
  // covers calls made before the caret exists.
  if (caret_) caret_->setPosition(text.empty() ? 0 : size.width, size.height / 2);
}

void CursorTextField::openIME() {
  caret_->setVisible(true);
  attachWithIME();
}

void CursorTextField::closeIME() {
  caret_->setVisible(false);
  detachWithIME();
}

// A field of 100 by 20 gives {-50, -10, 100, 20}.
Rect CursorTextField::getRect() const {
  const Size size = getContentSize();
  return {-size.width / 2, -size.height / 2, size.width, size.height};
}
