// An editor of several lines for mouse and keyboard. Its position is its upper left corner.
#pragma once

#include <compare>

#include "engine/base/utf8.h"
#include "engine/scene/ime.h"
#include "engine/scene/label.h"
#include "engine/scene/sprite.h"
#include "widget/text/GEditTool.h"

namespace CE {

class GMyMultiEdit : public engine::Sprite, public engine::IMEDelegate, public GMyEditSeries {
 public:
  static engine::RefPtr<GMyMultiEdit> create(engine::Str text, engine::Str fontName, float fontSize, float width,
                                             float height, engine::Color4B backgroundColor,
                                             engine::Color4B selectionColor, engine::Color4B textColor);

  void setString(engine::Str text);  // however long it is
  std::string getString() const { return text_.str(); }
  std::string getSelectedString() const;  // lines end in "\r\n"
  void doSelectAll();
  void doDelete();  // what is selected

  void setFocus() override;
  void killFocus() override;
  bool getFocus() const override { return hasFocus_; }

  // It listens to nothing by itself: its owner hands on what happens, or has `listenThrough` do so.
  void listenThrough(Node* owner);
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent*) { dragging_ = false; }
  void onKeyPressed(int key, engine::Event* event);
  void onKeyReleased(int key, engine::Event* event);
  void insertText(const char* bytes, size_t length) override;
  void update(float dt) override;

  int maxLength = 100;  // characters; what is typed beyond it is dropped

 private:
  using Key = GEditAction::GEditActionType;
  struct Place {
    int line = 0, column = 0;
    auto operator<=>(const Place&) const = default;
  };
  struct Line {
    int start, length;  // in characters, without its line break
  };
  static constexpr float lineSpacing = 2;
  static constexpr Place textEnd{INT32_MAX, INT32_MAX};

  bool isAsleep() const override { return engine::TextInput::isHidden(*this); }
  void didDetachWithIME() override { killFocus(); }
  bool takesKey(int key) const;
  void press(Key key);
  void applyInput();
  void replace(int from, int count, engine::Str inserted);

  void wrap();
  Place clamped(Place place) const;
  int offsetOf(Place place) const { return lines_[size_t(place.line)].start + place.column; }
  Place placeOf(int offset) const;
  Place placeAt(engine::Vec2 point) const;
  float widthOf(int from, int count) const;
  int fitting(int from, int count, float width) const;  // how many of these characters
  float lineHeight() const { return ruler_->fontSize() + lineSpacing; }
  engine::Vec2 pointOf(Place place) const;

  void moveCaret(Place to, bool selects = false);
  void updateDisplay();
  void updateCursor();

  engine::Utf8Text text_;
  std::vector<Line> lines_;
  Place caret_, anchor_;  // what lies between them is selected
  std::string pendingInput_;
  GEditAction repeat_, blink_, input_;
  bool hasFocus_ = false, dragging_ = false, ctrlHeld_ = false;

  engine::Color4B selectionColor_;
  engine::RefPtr<engine::Label> ruler_;  // measures, and is the pattern of the lines
  Node *lineLayer_ = nullptr, *coverLayer_ = nullptr, *cursor_ = nullptr;
};

}  // namespace CE
