// Ready-made widgets, added to a parent that must exist.
#pragma once

#include <functional>

#include "data/StringConfigMgr.h"
#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/text.h"
#include "widget/UITools.h"

namespace CE {
class GMyInputBox;
}

namespace GGAME {

/// The flag of texts and labels says what scale they are made sharp for: true the classic windows', false the touch
/// windows'. "Tag" in a name: the text is that of a key.
class GCommonUI : public UITools {
 public:
  static std::string getStringByTag(engine::Str key) { return GSET::text(key); }
  static engine::Text* createText(bool flag, engine::Node* parent, engine::Str text, int fontSize = 12);
  static engine::Text* createTextTag(bool flag, engine::Node* parent, engine::Str key) {
    return createText(flag, parent, getStringByTag(key));
  }
  static engine::Label* createLabel(bool flag, engine::Node* parent, engine::Str text, int fontSize = 20,
                                    engine::Color4B color = engine::color::white);
  static engine::Label* createLabelTag(bool flag, engine::Node* parent, engine::Str key, int fontSize = 20,
                                       engine::Color4B color = engine::color::white) {
    return createLabel(flag, parent, getStringByTag(key), fontSize, color);
  }
  static engine::Label* createBMFont(engine::Node* parent, engine::Str text, engine::Str fontFile);

  static engine::ImageView* createImageView(engine::Node* parent, engine::Str file);
  static engine::ImageView* createImageView(engine::Node* parent, engine::Str file, engine::Rect capInsets);
  static engine::Sprite* createSprite(engine::Node* parent, engine::Str file,
                                      engine::Color3B color = engine::color::white);
  static engine::Button* createButton(engine::Node* parent, engine::Str normal, engine::Str pressed,
                                      engine::Str disabled);

  /// A widget with the picture "img" in its middle.
  static engine::Widget* createSingleButton(engine::Node* parent, engine::Str file, engine::Size size);
  /// The same; the picture shows only while it is touched.
  static engine::Widget* createSingleButtonTouch(engine::Node* parent, engine::Str file, engine::Size size,
                                                 Callback callback);
  /// A widget with the pictures "normal" and, over it while touched, "selected" (may be "").
  static engine::Widget* createSingleButton(engine::Node* parent, engine::Size size, Callback callback,
                                            engine::Str normal, engine::Str selected);

  /// A box to type into, in a frame.
  static CE::GMyInputBox* createEditBox(bool flag, engine::Node* parent, engine::Str placeText, int tag, float x,
                                        float y, int inputMode, int maxLength, engine::Size size);
  static CE::GMyInputBox* createEditBox(engine::Node* parent, engine::Str placeText, int tag, float x, float y,
                                        int inputMode, int maxLength, engine::Size size) {
    return createEditBox(true, parent, placeText, tag, x, y, inputMode, maxLength, size);
  }

  static engine::Vec2 getTargetPosition(const engine::MouseEvent* event) { return event->location(); }
  /// Does the point of the ancestor's space lie in the node, and is all between them visible? Scales don't count.
  static bool exmpTouch(const engine::Node* ancestor, const engine::Node* node, float x, float y);
};

}  // namespace GGAME
