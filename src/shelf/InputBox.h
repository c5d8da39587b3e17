// Not in the program: a label that is one line to type into, with a caret, and that shows as much of its text as fits.
#pragma once

#include <functional>

#include "engine/base/utf8.h"
#include "engine/scene/ime.h"
#include "engine/scene/label.h"
#include "engine/scene/sprite.h"

namespace GCORE {

/// Places in the text count characters.
class InputBox : public engine::Label, public engine::IMEDelegate {
 public:
  enum InputType { Anything, NoDigitsOrChinese, NoChinese, WithDigit };  // said of each piece that is typed

  static engine::RefPtr<InputBox> createBySystem(engine::Str placeHolder, engine::Str fontName, float fontSize);
  bool init() override;
  void attachToParent(Node* parent);

  void setString(engine::Str text) override;
  std::string getString() const override { return content_.str(); }
  std::string getContentText() override { return getString(); }
  std::string getShownText() const { return Label::getString(); }  // a part of the text, its mask or the place-holder
  void setStringWithAttachIME(engine::Str text);
  void resetLocal();

  void setSecureTextEntry(bool on);
  void setPasswordTextStyle(engine::Str style);
  void setPlaceHolder(engine::Str text);
  void setColorSpaceHolder(engine::Color4B color);
  void setTextColor(engine::Color4B color) override;

  void setCursorPositionByChar(int position);
  void showDefault();                       // the caret goes behind what is shown
  void onSelectedMove(engine::Vec2 point);  // for an owner that follows a drag: marks from the press to here

  void insertText(const char* bytes, size_t length) override;
  void deleteBackward() override;
  void controlKey(int key) override;
  void update(float dt) override;

  uint8_t maxLength = 10;
  int boxWidth = 0, boxHeight = 0;  // from its own origin
  int inputType = Anything;
  bool inputEnabled = true;                    // for the mouse
  std::function<void(InputBox*)> tapCallback;  // a tap doesn't attach by itself
  std::function<void(InputBox*, bool attached)> attachCallback;

 private:
  void didAttachWithIME() override { setAttachWithIME(true); }
  void didDetachWithIME() override { setAttachWithIME(false); }
  bool isAsleep() const override { return engine::TextInput::isHidden(*this); }
  void setAttachWithIME(bool on);
  bool accepts(engine::Str piece) const;

  void listenToInput();
  bool contains(engine::Vec2 world) const;
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
  void showPointer(bool isInside);
  void onExit() override;

  void render();
  std::string fit(const engine::Utf8Text& text);
  int widthOf(engine::Str text) const;
  std::string shownUpTo(float x) const;

  engine::Utf8Text content_, shown_;
  int firstShown_ = 0, cursorPos_ = 0;
  std::string placeHolder_, passwordStyle_ = "*";
  engine::Color4B placeHolderColor_{127, 127, 127}, textColor_;
  bool secure_ = false, attached_ = false, mouseDown_ = false;
  float blinkTimer_ = 0;
  engine::Vec2 pressPoint_;
  engine::Sprite *caret_ = nullptr, *highlight_ = nullptr;
  Node* pointer_ = nullptr;
};

}  // namespace GCORE
