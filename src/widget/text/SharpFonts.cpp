// The operations of StringTool that keep text sharp on large screens.
#include "base/StringTool.h"
#include "widget/Kit.h"

namespace GASSIST {

void StringTool::rectifyTextFont(engine::Text* text) { rectifyTextFont(text, Screen::classicScale); }
// Texts are sharpened on mobile only; the label overloads below have no such condition.
void StringTool::rectifyTextFont(engine::Text* text, float scale) {
  if (text && Screen::mobile) kit::sharpen(text, scale);
}
void StringTool::rectifyLabelFont(engine::Label* label) { rectifyLabelFont(label, Screen::classicScale); }
void StringTool::rectifyLabelFont(engine::Label* label, float scale) {
  if (label) kit::sharpen(label, scale);
}
void StringTool::rectifyLabelFont(CE::GLableOutline* label) { rectifyLabelFont(label, Screen::classicScale); }
void StringTool::rectifyLabelFont(CE::GLableOutline* outlined, float scale) {
  engine::Label* label = outlined ? outlined->label() : nullptr;
  if (!label) return;
  // The outline grows with scale and font size and is cut to a whole number: size 14 at scale 2
  // gives 56 / 12, so 4. It is worked out from the font size before sharpen runs.
  if (scale > 1) label->enableOutline(engine::color::black, static_cast<int>(2 * scale * label->fontSize() / 12));
  kit::sharpen(label, scale);
}

}  // namespace GASSIST
