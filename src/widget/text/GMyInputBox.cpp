/*
 * Sets up an edit box that is its own delegate and turns the engine's events into two callbacks.
 * Beginning and ending an edit both reach focusCallback, told apart by its flag; changes of the
 * text go to textChangeCallback. The callbacks are copied before the call, so one may replace
 * itself while it runs.
 */
#include "widget/text/GMyInputBox.h"

#include "widget/UITools.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace CE {

RefPtr<GMyInputBox> GMyInputBox::create(Str text, Str fontName, float fontSize, float width, float height,
                                        Color4B color1, Color4B color2, Color4B color3, bool password, float scale) {
  auto box = engine::make<GMyInputBox>();
  if (!box->initBox(text, fontName, fontSize, width, height, color1, color2, color3, password, scale)) return nullptr;
  return box;
}

// The box is as large as on the screen and scaled back, so that its text is sharp.
bool GMyInputBox::initBox(Str text, Str /*fontName*/, float fontSize, float width, float height, Color4B /*color1*/,
                          Color4B /*color2*/, Color4B /*color3*/, bool password, float scale) {
  // With a factor of 1.5 a width of 100 becomes 150, shown at scale 1/1.5 as 100 again; font size
  // 15 becomes 22.5 and is cut to 22.
  const float factor = UITools::getQuorinScale() * scale;
  if (!init({width * factor, height * factor})) return false;
  setDelegate(this);
  setScale(1 / factor);
  const auto sharpSize = float(int(fontSize * factor));
  setFontSize(sharpSize);
  setPlaceHolderFontSize(sharpSize);
  setAnchorPoint({0, 1});
  setInputMode(ModeSingleLine);
  setPassword(password);
  setString(text);
  return true;
}

void GMyInputBox::setInputMode(int mode) {
  // Keeps the value as given, even one that is treated as a single line.
  boxInputMode = mode;
  EditBox::setInputMode(mode == ModeNumeric ? InputNumeric : mode == ModeAny ? InputAny : InputSingleLine);
}

void GMyInputBox::setPosition(Vec2 position) { EditBox::setPosition({position.x - 1, position.y}); }

void GMyInputBox::tapped() {
  // An open keyboard lets the tap through without asking whether it was meant for this box.
  if (isBoxKeyboard() || GGAME::isMeantFor(this)) EditBox::tapped();
}

void GMyInputBox::editBoxBegan(EditBox*) {
  const auto callback = focusCallback;
  if (callback) callback(this, true);
}

void GMyInputBox::editBoxReturn(EditBox*) {
  const auto callback = focusCallback;
  if (callback) callback(this, false);
}

void GMyInputBox::editBoxChanged(EditBox*, Str text) {
  const auto callback = textChangeCallback;
  if (callback) callback(this, text);
}

}  // namespace CE
