// What the stall and its price dialog are both made of.
#pragma once

#include "widget/Kit.h"
#include "widget/button/UISprite.h"
#include "widget/text/GLableOutline.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME::stall {

inline std::string pictureOf(const std::string& name) { return "ui/game_main/stall/stall_" + name + ".png"; }

CE::GLableOutline* addCaption(engine::Node* face, const char* textKey, engine::Color4B color);
// No drag of the window begins on these two.
engine::Button* addButton(GCORE::UISprite* window, const std::string& pictures, const char* textKey, engine::Vec2 at,
                          engine::Color4B color, kit::Act onClick);
CE::GMyInputBox* addInput(GCORE::UISprite* window, const char* name, engine::Vec2 topLeft, float width, int longest);

}  // namespace GGAME::stall
