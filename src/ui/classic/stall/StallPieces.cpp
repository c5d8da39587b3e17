/*
 * Makes buttons and inputs in the stall's style and excludes them from dragging the window, so
 * that pressing them does not move it.
 */
#include "ui/classic/stall/StallPieces.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"

using namespace engine;

namespace GGAME::stall {

CE::GLableOutline* addCaption(Node* face, const char* textKey, Color4B color) {
  // Anchored at its middle, so a text of any length stays centred on the face.
  return kit::outlined(face, GSET::text(textKey), {{face->getContentSize().width / 2, 4}, {0.5f, 0}}, color);
}

Button* addButton(GCORE::UISprite* window, const std::string& pictures, const char* textKey, Vec2 at, Color4B color,
                  kit::Act onClick) {
  // One base name gives both faces: "btn" leads to stall_btn_normal.png and stall_btn_pressed.png.
  Button* button =
      kit::button(window, pictureOf(pictures + "_normal"), pictureOf(pictures + "_pressed"), {at}, std::move(onClick));
  addCaption(button, textKey, color);
  window->addDragExclude(button);
  return button;
}

CE::GMyInputBox* addInput(GCORE::UISprite* window, const char* name, Vec2 topLeft, float width, int longest) {
  auto* box = kit::input(window, name, {topLeft, {0, 1}, 100}, {width, 16}, longest);
  window->addDragExclude(box);
  return box;
}

}  // namespace GGAME::stall
