// The operations of StringTool that keep text sharp on large screens.
#include "base/StringTool.h"
#include "engine/scene/label.h"
#include "engine/ui/text.h"
#include "widget/Screen.h"
#include "widget/text/GLableOutline.h"

namespace GASSIST {

namespace {
/// Answers the font size from before.
template <class TextNode>
float rectify(TextNode* node, float scale) {
  if (!node) return 0;
  const float size = node->fontSize();
  node->setScale(1 / scale);
  node->setFontSize(size * scale);
  return size;
}
float windowScale() { return Screen::classicScale; }
}  // namespace

void StringTool::rectifyTextFont(engine::Text* text) { rectifyTextFont(text, windowScale()); }
void StringTool::rectifyTextFont(engine::Text* text, float scale) {
  if (Screen::mobile) rectify(text, scale);
}
void StringTool::rectifyLabelFont(engine::Label* label) { rectifyLabelFont(label, windowScale()); }
void StringTool::rectifyLabelFont(engine::Label* label, float scale) { rectify(label, scale); }
void StringTool::rectifyLabelFont(CE::GLableOutline* label) { rectifyLabelFont(label, windowScale()); }
void StringTool::rectifyLabelFont(CE::GLableOutline* outlined, float scale) {
  engine::Label* label = outlined ? outlined->label() : nullptr;
  const float size = rectify(label, scale);
  if (size > 0 && scale > 1) label->enableOutline(engine::color::black, static_cast<int>(2 * scale * size / 12));
}

}  // namespace GASSIST
