// What all classic panels are put together from.
#pragma once

#include <functional>

#include "engine/scene/label.h"
#include "engine/scene/sprite.h"
#include "engine/ui/button.h"
#include "widget/UITools.h"

namespace GGAME::pieces {

using Act = std::function<void()>;

/// Where a piece stands in its parent: by its lower left corner, unless an anchor is given.
struct Place {
  engine::Vec2 at;
  engine::Vec2 anchor{0, 0};
  int z = 0;
};
inline constexpr engine::Vec2 middle{0.5f, 0.5f};

template <class T>
T* put(engine::Node* parent, const engine::RefPtr<T>& node, Place place) {
  node->setAnchorPoint(place.anchor);
  node->setPosition(place.at);
  parent->addChild(node, place.z);
  return node;
}

/// Sharp at the scale of the panels.
engine::Label* label(engine::Node* parent, engine::Str text, Place place, engine::Color4B color = engine::color::white,
                     int fontSize = 12);
void squeeze(engine::Label* label, float room);  // draws its text narrower, if that is too wide
engine::Label* digits(engine::Node* parent, engine::Str text, Place place);    // in the bitmap font
engine::Sprite* picture(engine::Node* parent, engine::Str file, Place place);  // "" for an empty one
engine::Button* button(engine::Node* parent, engine::Str normal, engine::Str pressed, Place place, Act onClick,
                       int sound = UITools::SoundSmall);

}  // namespace GGAME::pieces
