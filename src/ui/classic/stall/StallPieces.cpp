#include "ui/classic/stall/StallPieces.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME::stall {

CE::GLableOutline* addCaption(Node* face, const char* textKey, Color4B color) {
  const auto caption = CE::GLableOutline::createWithSystemFont(GSET::text(textKey), fontPath, 12);
  caption->setTextColor(color);
  GASSIST::StringTool::rectifyLabelFont(caption.get());
  return pieces::put(face, caption, {{face->getContentSize().width / 2, 4}, {0.5f, 0}});
}

Button* addButton(GCORE::UISprite* window, const std::string& pictures, const char* textKey, Vec2 at, Color4B color,
                  pieces::Act onClick) {
  Button* button = pieces::button(window, pictureOf(pictures + "_normal"), pictureOf(pictures + "_pressed"), {at},
                                  std::move(onClick));
  addCaption(button, textKey, color);
  window->addDragExclude(button);
  return button;
}

CE::GMyInputBox* addInput(GCORE::UISprite* window, const char* name, Vec2 topLeft, float width, int longest) {
  const auto box = CE::GMyInputBox::create("", fontPath, 12, width, 16, color::black, color::blue, color::white, false,
                                           GGameMgr::getInstance()->classicScale);
  box->setName(name);
  box->setBoxMaxLength(longest);
  window->addDragExclude(box);
  return pieces::put(window, box, {topLeft, {0, 1}, 100});
}

}  // namespace GGAME::stall
