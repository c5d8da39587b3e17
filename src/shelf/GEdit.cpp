/*
 * Acts as its own delegate, so what the input method sends comes back to the four onTextField
 * methods. All of them log and return true, which tells the field to leave out its usual handling.
 * A touch asks for the input method and meets the same refusal.
 */
#include "shelf/GEdit.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/scene/action.h"
#include "widget/text/Blocks.h"

using namespace engine;

namespace CE {

RefPtr<GEdit> GEdit::textFieldWithPlaceHolder(Str placeHolder, Size dimensions, int alignment, Str fontName,
                                              float fontSize) {
  auto field = engine::make<GEdit>();
  if (!field->initWithPlaceHolder(placeHolder, fontName, fontSize, dimensions, alignment)) return nullptr;
  // Comes after the initialisation has succeeded, so a field that fails is dropped without caret
  // or listener.
  field->setTextFieldDelegate(field);
  field->initCursor();
  field->listenToTouches();
  return field;
}

void GEdit::initCursor() {
  // Cuts the height to a whole number before taking off 4: 30.7 gives 26. A field lower than 4
  // gets a caret of height 0, not a negative one.
  const float height = std::max(float(int(getContentSize().height)) - 4, 0.f);
  Sprite* caret = addBlock(this, {2, height}, color::white, 1);
  caret->setPosition(0, height + 2);
  caret->runAction(Act::repeatForever(Act::sequence({Act::fadeOut(0.15f), Act::fadeIn(0.15f)})));
}

void GEdit::listenToTouches() {
  listen(TouchHandlers{.began =
                           [this](Touch*, Event*) {
                             log("onTouchBegan\n");
                             // This leads to onTextFieldAttachWithIME below, whose answer decides
                             // whether the field attaches.
                             attachWithIME();
                             return true;
                           },
                       .ended = [](Touch*, Event*) { log("onTouchEnded\n"); },
                       .swallow = true});
}

bool GEdit::onTextFieldAttachWithIME(TextField*) {
  log("onTextFieldAttachWithIME\n");
  return true;
}

bool GEdit::onTextFieldDetachWithIME(TextField*) {
  log("onTextFieldDetachWithIME\n");
  return true;
}

// The text may be a password: only its length is logged.

bool GEdit::onTextFieldInsertText(TextField*, const char* /*text*/, size_t length) {
  log("onTextFieldInsertText : %d\n", int(length));
  return true;
}

// Returning true leaves the text as it is, just as for an insertion.
bool GEdit::onTextFieldDeleteBackward(TextField*, const char* /*text*/, size_t length) {
  log("onTextFieldDeleteBackward : %d\n", int(length));
  return true;
}

}  // namespace CE
