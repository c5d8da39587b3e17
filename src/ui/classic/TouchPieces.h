// What the side panels of the touch HUD are made of. Each piece is added to its parent; texts are given by their keys.
#pragma once

#include "widget/GCommonUI.h"
#include "widget/UITools.h"

namespace GGAME::TouchPieces {

engine::ImageView* addCentred(engine::Node* parent, engine::Str picture, engine::Vec2 at);
engine::ImageView* addStretched(engine::Node* parent, engine::Str picture, engine::Rect insets, engine::Rect box);
engine::ImageView* addOverlay(engine::Node* parent, engine::Str picture);  // in its middle, hidden, named "img"

/// In its middle; one that is too long is drawn smaller.
void addCaption(engine::Node* parent, const char* textKey, int fontSize, engine::Color4B color);
/// On a narrow, high tab: one half above the other or, where they are letters, both as a word turned on its side.
void addUprightCaption(engine::Node* tab, const char* upperKey, const char* lowerKey);

void whenTapped(engine::Widget* widget, std::function<void()> act, int soundKind = UITools::SoundSmall);

}  // namespace GGAME::TouchPieces
