// Nodes that can be touched.
#pragma once

#include <functional>

#include "engine/scene/ninesprite.h"

namespace engine {

enum : int { TouchBegan = 0, TouchMoved = 1, TouchEnded = 2, TouchCancelled = 3 };  // touch kinds
enum : int { PictureFile = 0, PictureFrame = 1 };  // picture kinds: a file, the name of a frame
enum : int {
  GravityNone,
  GravityLeft,
  GravityTop,
  GravityRight,
  GravityBottom,
  GravityCenterVertical,
  GravityCenterHorizontal
};

struct Margin {
  float left = 0, top = 0, right = 0, bottom = 0;
};

/// A part that fills the box of its widget, whatever anchor its frame carries.
struct WidgetPicture : NineSprite {
  WidgetPicture();
  /// Null for "" and, with a log line, for what is missing.
  static RefPtr<SpriteFrame> find(Str name, int pictureKind);
  void show(RefPtr<SpriteFrame> frame);
  void fill(Rect box);
  Size pictureSize() const;
  void copy(const WidgetPicture& original) { copyFrom(original); }
};

/// The left share of a picture, over the same share of a box.
struct PictureShare {
  WidgetPicture* picture;
  RefPtr<SpriteFrame> whole;
  float percent = 100;
  void fill(Size box);
};

struct Widget : Node, TouchTarget {
  static RefPtr<Widget> create();
  Widget();
  bool init() override;
  RefPtr<Widget> clone() const;

  void setTouchEnabled(bool enabled);
  bool isTouchEnabled() const override { return touchEnabled_; }
  void setSwallowTouches(bool swallow) { swallowTouches_ = swallow; }  // on at first
  bool isSwallowTouches() const override { return swallowTouches_; }
  void setEnabled(bool enabled);  // off: no touches, a button shows its disabled picture
  bool isEnabled() const { return enabled_; }
  void setBright(bool bright);  // off: drawn grey; touches stay

  void setTouchListener(std::function<void(Widget* sender, int touchKind)> listener);  // one; a new one replaces it
  void setClickListener(std::function<void(Widget* sender)> listener);
  /// Asked before a press; false leaves this touch alone.
  void addTouchBeginInterceptListener(std::function<bool(Widget* sender, Event*)> listener);
  Vec2 touchStart() const { return served_.start; }  // world points of the touch being served
  Vec2 touchPosition() const { return served_.location; }
  Vec2 touchEnd() const { return served_.location; }
  Vec2 touchDelta() const { return served_.delta(); }

  virtual bool isMouseMove(Vec2 world) const;  // the hit test
  virtual bool onTouchBegan(Touch*, Event*);   // true claims the touch
  virtual void onTouchMoved(Touch*, Event*);
  virtual void onTouchEnded(Touch*, Event*);
  virtual void onTouchCancelled(Touch*, Event*);
  virtual void onSizeChanged() {}  // also runs during init(): test your members
  void setContentSize(Size size) override;
  void setPropagateTouches(bool propagate) { propagateTouches_ = propagate; }  // to the enclosing scroll view
  void onExit() override;
  void setProgram(RefPtr<Program> program) override;
  void setProgramState(RefPtr<ProgramState> state) override;

  void setMargin(float left, float top, float right, float bottom);  // in a linear layout, as gravity
  const Margin& margin() const { return margin_; }
  void setGravity(int gravity);
  int gravity() const { return gravity_; }

  // The dispatcher's side: keeps account of the touches, then calls the functions above
  TouchTarget* touchTarget() override { return this; }
  bool touchBegan(Touch*, Event*) override;
  void touchMoved(Touch*, Event*) override;
  void touchEnded(Touch*, Event*) override;
  void touchCancelled(Touch*, Event*) override;
  void touchForgotten(Touch*) override;
  /// The press no longer counts: its end will be no tap. The touch stays.
  virtual void losePress(int touchId);

 protected:
  bool beginPress(Touch*, Event*);  // asks the intercept, then starts the press
  bool isPressed() const;
  /// Did the last callback take us off the stage? What the next one refers to may be gone with our window.
  bool isGone(bool wasOnStage) const;

  // For the widgets of the engine
  WidgetPicture* addPicture();      // in the constructor; drawn in this order
  void fitTo(Size natural);         // takes this size unless another was set
  virtual Rect touchBox() const;    // in the own space
  bool isInside(Vec2 world) const;  // that box
  virtual void boxChanged();        // the size is new: by itself all pictures fill it
  virtual void lookChanged() {}     // pressed, enabled or bright has changed
  virtual void programChanged();    // by itself all pictures are drawn with it
  ProgramState* shownProgram() const;
  virtual void tapped() {}                // runs between the kind "ended" and the click
  virtual void touchTaken(const Touch&);  // onTouchBegan() answered true
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  struct Claim {
    int touchId;
    bool pressed;
  };
  Claim* claimOn(int touchId);
  void endClaim(int touchId);
  void tell(int touchKind);
  void resize(Size size);
  void placeChanged();  // in a linear layout

  bool touchEnabled_ = false, swallowTouches_ = true, enabled_ = true, bright_ = true;
  bool propagateTouches_ = true, sized_ = false;
  int gravity_ = GravityNone;
  Margin margin_;
  std::vector<WidgetPicture*> pictures_;
  RefPtr<ProgramState> programState_;
  std::function<void(Widget*, int)> touchListener_;
  std::function<void(Widget*)> clickListener_;
  std::function<bool(Widget*, Event*)> interceptListener_;
  std::vector<Claim> claims_;
  Touch served_;
};

}  // namespace engine
