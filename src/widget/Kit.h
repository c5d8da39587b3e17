// What the windows of all families are put together from.
#pragma once

#include <functional>
#include <optional>
#include <utility>

#include "engine/scene/label.h"
#include "engine/scene/ninesprite.h"
#include "engine/scene/sprite.h"
#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/layout.h"
#include "engine/ui/text.h"
#include "widget/Screen.h"
#include "widget/UITools.h"
#include "widget/text/GLableOutline.h"
#include "widget/text/GMyInputBox.h"

/// Whatever is made is added to its parent, which must exist.
namespace kit {

using Act = std::function<void()>;

/// Where a piece stands in its parent: by its lower left corner, unless an anchor is given.
struct Place {
  engine::Vec2 at;
  engine::Vec2 anchor{0, 0};
  int z = 0;
};
inline constexpr engine::Vec2 middle{0.5f, 0.5f};
Place centreOf(const engine::Node* node);  // to the whole point

template <class T>
T* put(engine::Node* parent, const engine::RefPtr<T>& node, Place place = {}) {
  node->setAnchorPoint(place.anchor);
  node->setPosition(place.at);
  parent->addChild(node, place.z);
  return node;
}

// Texts are sharp at the scale at which their window is shown.
engine::Label* label(engine::Node* parent, engine::Str text, Place place, engine::Color4B color = engine::color::white,
                     int fontSize = 12, float scale = Screen::classicScale);
CE::GLableOutline* outlined(engine::Node* parent, engine::Str text, Place place,
                            engine::Color4B color = engine::color::white, int fontSize = 12,
                            float scale = Screen::classicScale);
/// In the middle of its parent, smaller if there is no room for it.
engine::Label* caption(engine::Node* parent, engine::Str text, engine::Color4B color = engine::color::white,
                       int fontSize = 12, float scale = Screen::classicScale);
engine::Label* digits(engine::Node* parent, engine::Str text, Place place);  // in the bitmap font
/// A box to type into, of one line.
CE::GMyInputBox* input(engine::Node* parent, engine::Str name, Place place, engine::Size size, int maxLength,
                       float fontSize = 12, float scale = Screen::classicScale);
/// The one box of a window, while it is in sight: a touch elsewhere on the window doesn't end the typing.
void keepKeyboard(engine::Node* window, CE::GMyInputBox* box);

engine::Sprite* picture(engine::Node* parent, engine::Str file, Place place);   // "" for an empty one
engine::ImageView* image(engine::Node* parent, engine::Str file, Place place);  // one that can be touched
/// The middle of the picture stretches: its middle third, unless it is given in pixels.
engine::NineSprite* stretched(engine::Node* parent, engine::Str file, Place place, engine::Size size,
                              std::optional<engine::Rect> stretches = {});
/// What is chosen lies on dark jade with a light gold edge, in every window. The mark is as large as its parent, lies
/// behind what the parent holds, and is hidden at first.
engine::NineSprite* chosenMark(engine::Node* parent, int z = -1);
/// One colour; it may be transparent.
engine::Layout* ground(engine::Node* parent, engine::Rect box, engine::Color4B color);
void fill(engine::Layout* layout, engine::Color4B color);

/// What a click does: it is heard, and acts.
struct Click {
  Act act;
  int sound = UITools::SoundSmall;

  void operator()(const auto&...) const {
    UITools::playClick(sound);
    act();
  }
};
engine::Button* button(engine::Node* parent, engine::Str normal, engine::Str pressed, Place place, Act onClick,
                       int sound = UITools::SoundSmall);

// Buttons may be missing. The second tap of a double tap is for the button that the first one hit, not for one that has
// appeared there.
/// Of any kind: three pictures, or one called "img" that shrinks under the finger, or none that changes.
void onClick(engine::Widget* button, Act act);
void onClick(engine::Node* parent, engine::Str path, Act act);
/// Doesn't change under the finger, even with an "img".
void onTap(engine::Widget* button, Act act, int sound = UITools::SoundSmall);
void onTap(engine::Node* parent, engine::Str path, Act act);
/// In a dialog that it closes: it acts once for a double tap, even if the dialog is back at once.
void onAnswer(engine::Node* parent, engine::Str path, int soundKind, Act act);

/// Draws a text that many times larger and shows it as large as before: it is sharp where its window is scaled so.
void sharpen(engine::Label* label, float factor);
void sharpen(engine::Text* text, float factor);

/// Shows a text in this size or, where there is no room for it, smaller as far as it can be read, and then narrower.
void fit(engine::Label* label, engine::Str text, float room, float fontSize = 12);
void fit(engine::Text* label, engine::Str text, float room, float fontSize = 12);

/// Shows a menu beside the pointer: to its right or, where there is no room for it, to its left.
void openBeside(engine::Node* menu, engine::Vec2 pointer);

/// Moves a node no further than it takes to be seen as a whole. Of one that is too large, this corner is seen.
void keepOnScreen(engine::Node* node, engine::Vec2 corner = {0, 1});

}  // namespace kit
