// What the corners of the touch screen are put together from. Their texts are sharp at the touch scale.
#pragma once

#include "ui/classic/Pieces.h"
#include "ui/classic/root/PanelHost.h"

namespace CE {
class GLableOutline;
}

namespace GGAME::corner {

using pieces::Place;

std::string file(engine::Str name);  // of a picture of the lower edge
Place centreOf(const engine::Node* node);

engine::Label* label(engine::Node* parent, engine::Str text, Place place, int fontSize,
                     engine::Color4B color = engine::color::white);
CE::GLableOutline* outlined(engine::Node* parent, engine::Str text, Place place, int fontSize,
                            engine::Color4B color = engine::color::white);
engine::NineSprite* stretched(engine::Node* parent, engine::Str picture, Place place, engine::Size size);

/// A picture to press, found by that name.
engine::Node* icon(engine::Node* parent, engine::Str name, engine::Str picture, Place place, pieces::Act onClick,
                   int sound = UITools::SoundBig);
/// In the middle of its ground, and named like its picture.
engine::Node* iconOn(engine::Node* ground, engine::Str name, pieces::Act onClick, int sound = UITools::SoundBig);
engine::Node* largeGround(engine::Node* parent, Place place);
engine::Node* smallGround(engine::Node* parent, engine::Vec2 middle);

void toggle(Panel panel);  // of the running root

}  // namespace GGAME::corner
