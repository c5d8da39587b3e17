/*
 * Short builders that create a node, hand it to put together with its parent and place, and return
 * it for further changes. They add what the classic panels share: the font and its correction for
 * labels, and the click sound for buttons.
 */
#include "ui/classic/Pieces.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"

using namespace engine;

namespace GGAME::pieces {
Label* label(Node* parent, Str text, Place place, Color4B color, int fontSize) {
  Label* made = put(parent, Label::create(text, fontPath, float(fontSize)), place);
  made->setTextColor(color);
  GASSIST::StringTool::rectifyLabelFont(made);
  return made;
}

void squeeze(Label* label, float room) {
  // Only the width gives way, and never beyond the scale of the height: 100 points in a room of 80
  // get 0.8. The content size ignores the scale, so a second call starts afresh.
  label->setScaleX(std::min(label->scaleY(), room / std::max(1.f, label->getContentSize().width)));
}

Label* digits(Node* parent, Str text, Place place) {
  return put(parent, Label::createBitmap("fonts/number.fnt", text), place);
}

Sprite* picture(Node* parent, Str file, Place place) {
  const auto made = Sprite::create();
  // Without a file the sprite stays blank until someone sets its picture.
  if (!file.empty()) made->setPicture(file);
  return put(parent, made, place);
}

Button* button(Node* parent, Str normal, Str pressed, Place place, Act onClick, int sound) {
  Button* made = put(parent, Button::create(normal, pressed), place);
  made->setClickListener([sound, onClick = std::move(onClick)](Widget*) {
    UITools::playClick(sound);
    onClick();
  });
  return made;
}

}  // namespace GGAME::pieces
