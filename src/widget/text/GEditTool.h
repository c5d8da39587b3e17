// What the editors that draw themselves share: timers, and who has the keyboard.
#pragma once

#include <cstdint>

#include "base/Singleton.h"

namespace CE {

class GEditAction {
 public:
  enum GEditActionType { Idle, Left, Right, Up, Down, Delete, Backspace, Blink = 9, ApplyInput };

  static GEditActionType ofKey(int key);  // Idle for those that don't repeat

  void setAction(GEditActionType type, float interval);
  void clearAction() { type_ = Idle; }
  /// The type when it fires, else Idle. A held key fires ever sooner.
  GEditActionType update(float dt);

 private:
  GEditActionType type_ = Idle;
  float interval_ = 0, remaining_ = 0;
};

class GMyEditSeries {
 public:
  virtual ~GMyEditSeries();  // gives up the focus
  virtual void setFocus() = 0;
  virtual void killFocus() = 0;
  virtual bool getFocus() const = 0;

 protected:
  void takeKeyboard();  // from the editor that had it
  void leaveKeyboard();
};

class GEditTool : public Singleton<GEditTool> {
 public:
  bool getEditDblclk();  // asked at each click: is it the second of two?

  GMyEditSeries* focusedEdit = nullptr;

 private:
  int64_t lastClickTick_ = 0;
};

}  // namespace CE
