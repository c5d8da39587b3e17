// The pictures and round buttons in the corners of the touch screen.
#pragma once

#include "ui/classic/root/PanelHost.h"
#include "widget/Kit.h"

namespace GGAME::corner {

std::string file(engine::Str name);  // of a picture of the lower edge

/// A picture to press, found by that name.
engine::Node* icon(engine::Node* parent, engine::Str name, engine::Str picture, kit::Place place, kit::Act onClick,
                   int sound = UITools::SoundBig);
/// In the middle of its ground, and named like its picture.
engine::Node* iconOn(engine::Node* ground, engine::Str name, kit::Act onClick, int sound = UITools::SoundBig);
engine::Node* largeGround(engine::Node* parent, kit::Place place);
engine::Node* smallGround(engine::Node* parent, engine::Vec2 middle);

/// On a narrow, high tab: one half above the other or, where they are letters, both as a word turned on its side.
void uprightCaption(engine::Node* tab, const char* upperKey, const char* lowerKey);

void toggle(Panel panel);  // of the running root

}  // namespace GGAME::corner
