// An editor of several lines for mouse and keyboard.
#pragma once

#include <compare>

#include "engine/base/utf8.h"
#include "engine/scene/label.h"
#include "widget/text/DrawnEdit.h"

namespace CE {

class GMyMultiEdit : public DrawnEdit {
 public:
  static engine::RefPtr<GMyMultiEdit> create(engine::Str text, engine::Str fontName, float fontSize, float width,
                                             float height, engine::Color4B backgroundColor,
                                             engine::Color4B selectionColor, engine::Color4B textColor);

  void setString(engine::Str text);  // however long it is
  std::string getString() const { return (composed_ > 0 ? typed_.text : text_).str(); }
  std::string getContentText() override { return getString(); }
  std::string getSelectedString() const;  // lines end in "\r\n"
  void doSelectAll() override;
  void doDelete();  // what is selected
  void doCut() override { doDelete(); }

  void insertText(const char* bytes, size_t length) override;
  void update(float dt) override;

  int maxLength = 100;  // characters; what is typed beyond it is dropped

 private:
  struct Place {
    int line = 0, column = 0;
    auto operator<=>(const Place&) const = default;
  };
  struct Line {
    int start, length;  // in characters, without its line break
  };
  struct State {
    engine::Utf8Text text;
    Place caret, anchor;
  };
  static constexpr float lineSpacing = 2;
  static constexpr Place textEnd{INT32_MAX, INT32_MAX};

  void press(Key key) override;
  void takeEnter() override;
  void moveToEnd(bool last) override { moveCaret(last ? textEnd : Place{}); }
  void moveTo(engine::Vec2 world, bool selects) override { moveCaret(placeAt(toLocal(world)), selects); }
  void showCaret() override { updateCursor(); }
  void finishInput() override { applyInput(); }
  void composing(engine::Str utf8) override;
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
  void cover(Place from, Place to, float height, engine::Color4B color);  // the lower part of the lines between them

  engine::Utf8Text text_;
  std::vector<Line> lines_;
  Place caret_, anchor_;  // what lies between them is selected
  int composed_ = 0;      // so many characters before the caret are shown by the input method,
  State typed_;           // and this is how it was before them
  std::string pendingInput_;
  GEditAction input_;

  engine::Color4B selectionColor_;
  engine::RefPtr<engine::Label> ruler_;  // measures, and is the pattern of the lines
  Node *lineLayer_ = nullptr, *coverLayer_ = nullptr;
};

}  // namespace CE
