// Not in the program: an editor of one line for mouse and keyboard.
#pragma once

#include <functional>

#include "engine/base/utf8.h"
#include "engine/scene/label.h"
#include "widget/text/DrawnEdit.h"

namespace CE {

class GMyEdit;

class GMyEditDelegate {
 public:
  virtual ~GMyEditDelegate() = default;
  virtual void onInsertText(GMyEdit* edit, const std::string& piece, int characters) = 0;
  virtual void onTextChange(GMyEdit* edit, const std::string& text) = 0;
};

/// It hears touches by itself.
class GMyEdit : public DrawnEdit {
 public:
  static engine::RefPtr<GMyEdit> create(engine::Str text, engine::Str fontName, float fontSize, float width,
                                        float height, engine::Color4B backgroundColor, engine::Color4B selectionColor,
                                        engine::Color4B textColor, bool password);

  void setString(engine::Str text);
  std::string getString() const { return text_.str(); }
  std::string getContentText() override { return getString(); }
  void setPlaceText(engine::Str text) { placeLabel_->setString(text); }
  void setMaxLength(int characters);  // 0: no limit. The text is cut once the caret passes it
  void doSelectAll() override;
  void doDelete();  // what is selected
  void doCut() override;

  void insertText(const char* bytes, size_t length) override;
  void deleteBackward() override;

  GMyEditDelegate* editDelegate = nullptr;
  std::function<void(GMyEdit*, bool focused)> focusCallback;

 private:
  void press(Key key) override;
  void takeEnter() override { killFocus(); }
  void moveToEnd(bool last) override { moveCaret(last ? text_.length() : 0); }
  void moveTo(engine::Vec2 world, bool selects) override { moveCaret(positionAt(world), selects); }
  void showCaret() override { updateDisplay(); }
  void tellFocus(bool has) override;
  void listenToTouches();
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
  bool password_ = false;

  engine::Color4B textColor_;
  engine::Label* placeLabel_ = nullptr;  // also keeps the font
  engine::Sprite *line_ = nullptr, *cover_ = nullptr;
};

}  // namespace CE
