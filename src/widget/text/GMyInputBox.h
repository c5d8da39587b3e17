// The text field of the windows: the engine's edit box at full resolution, with callbacks.
#pragma once

#include "engine/ui/editbox.h"

namespace CE {

class GMyInputBox : public engine::EditBox, private engine::EditBoxDelegate {
 public:
  enum BoxInputMode : int { ModeSingleLine = 0, ModeNumeric = 1, ModeAny = 7 };  // other values: a single line

  /// Font name and colours have no effect.
  static engine::RefPtr<GMyInputBox> create(engine::Str text, engine::Str fontName, float fontSize, float width,
                                            float height, engine::Color4B color1, engine::Color4B color2,
                                            engine::Color4B color3, bool password, float scale);
  bool initBox(engine::Str text, engine::Str fontName, float fontSize, float width, float height,
               engine::Color4B color1, engine::Color4B color2, engine::Color4B color3, bool password, float scale);

  void setInputMode(int mode);
  void setPlaceText(engine::Str text) { setPlaceHolder(text); }
  void setEnable(bool on) { setTouchEnabled(on); }
  void setBoxMaxLength(int characters) { setMaxLength(characters); }
  void addActiveCode(int /*key*/) {}
  void openBoxKeyboard() { openKeyboard(); }
  void closeBoxKeyboard() { closeKeyboard(); }
  void keepBoxKeyboard() { closeKeyboard(), openKeyboard(); }  // in answer to Enter, which would end the typing
  bool isBoxKeyboard() const { return isKeyboardOpen(); }
  using Node::setPosition;
  void setPosition(engine::Vec2 position) override;                        // one unit to the left of it
  void setPositionY(float y) { EditBox::setPosition({position().x, y}); }  // x stays

  std::function<void(GMyInputBox*, bool editing)> focusCallback;
  std::function<void(GMyInputBox*, const std::string& text)> textChangeCallback;
  int boxInputMode = ModeSingleLine;  // the mode set last

 private:
  void tapped() override;
  void editBoxBegan(engine::EditBox* box) override;
  void editBoxChanged(engine::EditBox* box, engine::Str text) override;
  void editBoxReturn(engine::EditBox* box) override;
};

}  // namespace CE
