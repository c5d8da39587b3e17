// What the editors that draw themselves share: the focus, the keys and the mouse.
#pragma once

#include <vector>

#include "engine/scene/ime.h"
#include "engine/scene/sprite.h"
#include "widget/text/GEditTool.h"

namespace CE {

/// Its position is its upper left corner. It hears nothing of mouse and keys by itself: its owner hands on what
/// happens, or has `listenThrough` do so.
class DrawnEdit : public engine::Sprite, public engine::IMEDelegate, public GMyEditSeries {
 public:
  void setFocus() override;
  void killFocus() override;
  bool getFocus() const override { return hasFocus_; }
  virtual void doSelectAll() = 0;
  virtual void doCut() = 0;

  void listenThrough(Node* owner);
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent*) { dragging_ = false; }
  void onKeyPressed(int key, engine::Event* event);
  void onKeyReleased(int key, engine::Event* event);
  void update(float dt) override;

  std::vector<int> passKeys;  // it leaves these to others

 protected:
  using Key = GEditAction::GEditActionType;
  virtual void press(Key key) = 0;  // again and again while it is held
  virtual void takeEnter() = 0;
  virtual void moveToEnd(bool last) = 0;  // of the text, else to its beginning
  virtual void moveTo(engine::Vec2 world, bool selects) = 0;
  virtual void showCaret() = 0;            // or hides it, with what is selected
  virtual void finishInput() {}            // before a key, a click or the end counts
  virtual void tellFocus(bool /*has*/) {}  // may destroy it

  bool isAsleep() const override { return engine::TextInput::isHidden(*this); }
  void composing(engine::Str /*utf8*/) override { repeat_.clearAction(), dragging_ = false; }
  bool isDragging() const { return dragging_; }
  bool contains(engine::Vec2 world) const;

  engine::Sprite* cursor_ = nullptr;
  GEditAction blink_;

 private:
  void didDetachWithIME() override { killFocus(); }
  bool takesKey(int key) const;

  GEditAction repeat_;
  bool hasFocus_ = false, dragging_ = false, ctrlHeld_ = false;
};

}  // namespace CE
