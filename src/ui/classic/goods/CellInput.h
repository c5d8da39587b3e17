// Turns the mouse or a finger on cells of goods into cell numbers. What they mean is up to the delegate.
#pragma once

#include "widget/button/TouchableSprite.h"

namespace GCORE {
class GGoods;
}

namespace GGAME {

/// Points are in the world; the cell is -1 between cells.
class TableContainerDelegate {
 public:
  virtual GCORE::GGoods* getGoods(int cell) const = 0;  // or null
  virtual engine::Node* iconOf(int /*cell*/) const { return nullptr; }
  virtual bool onMouseClick(int /*cell*/, engine::Vec2 /*point*/) { return false; }  // a press, also of a finger
  virtual bool onMove(int /*cell*/, engine::Vec2 /*point*/) { return false; }        // a finger's has no cell
  virtual bool onDoubleClick(int /*cell*/) { return false; }                         // true: no click follows
  virtual void onMouseRelease() {}
  virtual bool onTouchUp(engine::Vec2 /*point*/) { return false; }
  virtual void onTouchLost() {}

 protected:
  ~TableContainerDelegate() = default;
};

class CellInput : public GCORE::TouchableSprite {
 public:
  virtual int indexOfCell(engine::Vec2 own) const = 0;  // or -1
  virtual bool canResponseClick(int /*cell*/) const { return true; }

  bool capturePoint(engine::Vec2 world) override;
  bool captureMouseEvent(engine::MouseEvent* event) override { return capturePoint(event->location()); }
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchMoved(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onTouchCancelled(engine::Touch* touch, engine::Event* event) override;

  TableContainerDelegate* delegate = nullptr;

 protected:
  virtual bool covers(engine::Vec2 own) const;  // by itself all of its box

 private:
  bool isWindowDragged() const;
};

}  // namespace GGAME
