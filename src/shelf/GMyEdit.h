// Not in the program: an editor of one line for mouse and keyboard. Its position is its upper left corner.
#pragma once

#include <functional>
#include <vector>

#include "engine/base/utf8.h"
#include "engine/scene/ime.h"
#include "engine/scene/label.h"
#include "engine/scene/sprite.h"
#include "widget/text/GEditTool.h"

namespace CE {

class GMyEdit;

class GMyEditDelegate {
 public:
  virtual ~GMyEditDelegate() = default;
  virtual void onInsertText(GMyEdit* edit, const std::string& piece, int characters) = 0;
  virtual void onTextChange(GMyEdit* edit, const std::string& text) = 0;
};

class GMyEdit : public engine::Sprite, public engine::IMEDelegate, public GMyEditSeries {
 public:
  static engine::RefPtr<GMyEdit> create(engine::Str text, engine::Str fontName, float fontSize, float width,
                                        float height, engine::Color4B backgroundColor, engine::Color4B selectionColor,
                                        engine::Color4B textColor, bool password);

  void setString(engine::Str text);
  std::string getString() const { return text_.str(); }
  void setPlaceText(engine::Str text) { placeLabel_->setString(text); }
  void setMaxLength(int characters);  // 0: no limit. The text is cut once the caret passes it
  void doSelectAll();
  void doDelete();  // what is selected
  void doCut();

  void setFocus() override;
  void killFocus() override;
  bool getFocus() const override { return hasFocus_; }

  // It hears touches by itself; the owner hands on the rest.
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent*) { dragging_ = false; }
  void onKeyPressed(int key, engine::Event* event);
  void onKeyReleased(int key, engine::Event* event);
  void insertText(const char* bytes, size_t length) override;
  void deleteBackward() override;
  void update(float dt) override;

  std::vector<int> passKeys;  // it leaves these to others
  GMyEditDelegate* editDelegate = nullptr;
  std::function<void(GMyEdit*, bool focused)> focusCallback;

 private:
  bool isAsleep() const override { return engine::TextInput::isHidden(*this); }
  void didDetachWithIME() override { killFocus(); }
  void listenToTouches();
  bool contains(engine::Vec2 world) const;
  bool takesKey(int key) const;
  void press(GEditAction::GEditActionType key);
  void erase(int from, int count);
  void tellChange();

  std::string shownUpTo(int end) const;
  float xOf(int position) const;
  int positionAt(engine::Vec2 world) const;
  void renderText();
  void moveCaret(int to, bool selects = false);
  void updateDisplay();

  engine::Utf8Text text_;
  int caretPos_ = 0, anchorPos_ = 0;  // what lies between them is selected
  int maxLength_ = 0;
  float scrollX_ = 0;
  GEditAction repeat_, blink_;
  bool password_ = false, hasFocus_ = false, dragging_ = false, ctrlHeld_ = false;

  engine::Color4B textColor_;
  engine::Label* placeLabel_ = nullptr;  // also keeps the font
  engine::Sprite *line_ = nullptr, *cover_ = nullptr, *cursor_ = nullptr;
};

}  // namespace CE
