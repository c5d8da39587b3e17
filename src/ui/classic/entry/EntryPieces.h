// What the classic entry scenes and their dialogs are made of. They are drawn for 800 x 600 and scaled to the window.
#pragma once

#include <functional>

#include "widget/Kit.h"

namespace GGAME {

/// Adds the backdrop and, as large as the window allows, the main picture, which it answers; null when that is missing.
engine::Sprite* addScenery(engine::Node* scene, engine::Str backdrop, engine::Str mainPicture);

/// Adds to one parent, with texts that are sharp at the scale at which it is shown.
struct EntryPieces {
  /// A button whose "ui/NAME.png" shows over "ui/NAME_normal.png" while it is pressed.
  struct Key {
    const char* name;
    engine::Vec2 corner;
    engine::Size margin{};  // around the picture, where it is hit too
    const char* textKey = "";
    int sound = UITools::SoundBig;
  };

  engine::Label* text(engine::Str text, engine::Vec2 place, engine::Vec2 anchor) const;
  engine::Label* caption(const char* textKey, engine::Vec2 place, engine::Vec2 anchor = {1, 0.5f}) const;
  void title(const char* textKey, float y) const;
  void ground(engine::Str picture, engine::Rect box) const;  // stretched in its middle
  /// In a recess; the place is the middle of its left edge.
  CE::GMyInputBox* box(engine::Vec2 place, float width, int maxLength, bool password) const;
  /// Of the one picture "ui/NAME.png", around its middle.
  engine::Widget* button(engine::Str name, engine::Vec2 middle, const char* textKey, std::function<void()> act) const;
  engine::Widget* key(const Key& key, std::function<void()> act) const;

  engine::Node* parent;
  float scale;
};

}  // namespace GGAME
