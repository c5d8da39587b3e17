// The tree that everything on the screen is a part of.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/affine.h"
#include "engine/base/ref.h"
#include "engine/base/types.h"
#include "engine/scene/event.h"
#include "engine/scene/schedule.h"

namespace engine {

/// What the dispatcher knows of widgets.
struct TouchTarget {
  virtual bool isTouchEnabled() const = 0;
  virtual bool isSwallowTouches() const = 0;
  virtual bool touchBegan(Touch*, Event*) = 0;  // true claims it
  virtual void touchMoved(Touch*, Event*) = 0;
  virtual void touchEnded(Touch*, Event*) = 0;
  virtual void touchCancelled(Touch*, Event*) = 0;
  virtual void touchForgotten(Touch*) = 0;  // its end never came: another taker stopped it

 protected:
  ~TouchTarget() = default;
};

enum class ChildChange { Came, Left, Altered };  // altered: its size, anchor, scale or z

/// What stays when the parent's size changes, on each axis: the near or far edge, the middle, or both edges.
struct Pin {
  enum : uint8_t { Near, Middle, Far, Both };
  uint8_t x = Near, y = Near;
  Size parentSize;  // at the last fit
};

struct Node : Ref {
  static RefPtr<Node> create();
  Node();
  ~Node() override;
  virtual bool init() { return true; }

  // Tree. Parents own their children.
  void addChild(RefPtr<Node> child);  // at the child's own z
  void addChild(RefPtr<Node> child, int z);
  void addChild(RefPtr<Node> child, int z, int tag);
  void removeFromParent();
  void removeChild(Node* child);
  void removeChildByTag(int tag);
  void removeAllChildren();
  Node* parent() const { return parent_; }
  int childCount() const;
  Node* childAt(int index) const;
  std::vector<RefPtr<Node>> children() const;  // a copy in drawing order: change the tree while you walk it
  Node* childByName(Str name) const;           // direct children, the first match, as the next
  Node* childByTag(int tag) const;
  Node* findByName(Str name) const;  // the whole subtree, depth first
  /// By a path like "panel/title"; null when absent or no T.
  template <class T>
  T* child(Str path) const {
    return dynamic_cast<T*>(childAtPath(path));
  }
  void setName(Str name) { name_ = name; }
  std::string name() const { return name_; }
  void setTag(int tag) { tag_ = tag; }
  int tag() const { return tag_; }

  // Place. The position is where the anchor point lies in the parent.
  virtual void setPosition(Vec2 position);
  void setPosition(float x, float y) { setPosition({x, y}); }
  void setPositionX(float x) { setPosition({x, position().y}); }
  void setPositionY(float y) { setPosition({position().x, y}); }
  Vec2 position() const;
  virtual void setAnchorPoint(Vec2 anchor);  // in fractions of the content size
  Vec2 anchorPoint() const { return anchor_; }
  virtual void setContentSize(Size size);
  virtual Size getContentSize() const { return size_; }
  void setScale(float scale);
  void setScaleX(float scale);
  void setScaleY(float scale);
  float scale() const { return scaleX_; }
  float scaleX() const { return scaleX_; }
  float scaleY() const { return scaleY_; }
  void setRotation(float degrees);  // clockwise
  float rotation() const { return rotation_; }
  Vec2 toWorld(Vec2 own) const;
  Vec2 toLocal(Vec2 world) const;
  Rect boundingBox() const;  // in the parent's space

  // Look
  virtual void setVisible(bool visible);
  bool isVisible() const { return visible_; }  // the own flag only
  void setLocalZOrder(int z);
  int localZOrder() const { return z_; }
  void setOpacity(uint8_t opacity);
  uint8_t opacity() const { return opacity_; }  // the own values
  void setColor(Color3B color);
  Color3B color() const { return color_; }
  void setCascadeOpacity(bool cascade);  // do my children take them on?
  void setCascadeColor(bool cascade);
  virtual void setProgram(RefPtr<Program> program);  // sprites and widgets; null: the default, as the next
  virtual void setProgramState(RefPtr<ProgramState> state);
  virtual bool hasPicture() const;  // one of its own, to be seen: not only letters, or what its children show
  bool isMouseMoveBright() const { return mouseMoveBright_; }  // a flag for the client; draws nothing
  void setMouseMoveBright(bool bright) { mouseMoveBright_ = bright; }

  // Time, on stage only
  virtual void update(float /*dt*/) {}
  void scheduleUpdate();
  void unscheduleUpdate();
  void schedule(Str key, float seconds, std::function<void(float dt)> callback);      // again and again
  void scheduleOnce(Str key, float seconds, std::function<void(float dt)> callback);  // asking again starts anew
  void unschedule(Str key);
  void runAction(RefPtr<Action> action);
  void stopAllActions();

  // Stage: the tree below the running scene. Parents first; overrides call the base.
  virtual void onEnter();
  virtual void onEnterTransitionDidFinish();
  virtual void onExit();
  bool isOnStage() const { return onStage_; }
  virtual void visit(Renderer& renderer);  // draws the subtree

  Listener* listen(TouchHandlers handlers);  // the answer lives with the node
  Listener* listen(MouseHandlers handlers);
  Listener* listen(KeyHandlers handlers);
  RefPtr<Node> clone() const;

  // For the engine's own classes
  const Affine& worldTransform() const;  // of the own space
  Color4B shownColor() const;            // own colour and opacity, with what cascades from above
  virtual TouchTarget* touchTarget() { return nullptr; }
  virtual bool clipsOut(Vec2 /*world*/) const { return false; }  // does it cut off what its children show there?
  void visitIn(Renderer& renderer, const Affine& space);  // draws the subtree as if it had no parent, in that space
  void enterStage();                                      // the subtree enters the running scene,
  void settleOnStage();                                   // all of it has,
  void leaveStage();                                      // and it leaves
  void endTasksBelow();                                   // all actions, timers and updates of the subtree
  virtual void childChanged(Node* /*child*/, ChildChange) {}
  std::optional<Pin> pin;  // of nodes from layout files

 protected:
  virtual void draw(Renderer&) {}  // the own picture, between the children below z 0 and the others

  /// Where children go that are added, counted and found here; a scroll view names its inner container.
  virtual Node* childHolder() { return this; }
  /// Parts are the own pictures of a class. They follow this node's place, opacity and colour, whatever cascades, and
  /// live as long as it, but aren't children: nobody counts, finds, clones or draws them but the class (by visit()).
  void addPart(RefPtr<Node> part);
  virtual void partChanged() {}  // the size, anchor or scale of one

  /// Has arrangeChildren() run before anybody sees the place of a child, by position() or in the world.
  void arrangeLater();
  virtual void arrangeChildren() {}
  virtual bool showsChild(const Node& /*child*/) const { return true; }  // false: out of sight, not worth a visit

  /// Cloning makes an object of the same engine class, then copies what stands in this class and its bases.
  virtual RefPtr<Node> makeSame() const;
  virtual void copyFrom(const Node& original);
  virtual void copyChildrenTo(Node& clone) const;

  void transformChanged();      // place, size or pivot has changed
  void touchInterestChanged();  // touchTarget()->isTouchEnabled() has changed

 private:
  friend struct Dispatcher;
  friend struct Layer;
  friend struct Listener;
  friend struct Task;
  /// What few nodes have.
  struct Extras {
    std::vector<RefPtr<Listener>> listeners;
    RefPtr<Listener> widget;  // stands for the node itself, once it has taken touches
    std::vector<RefPtr<Task>> tasks;
  };
  enum class Arrangement : uint8_t { Done, Stale, Working };

  const std::vector<RefPtr<Node>>& inOrder() const;
  Node& holder() const { return *const_cast<Node*>(this)->childHolder(); }
  Node* childAtPath(Str path) const;
  void attach(RefPtr<Node> child, int z);
  void detach(Node& child);
  void arriveAnew(int z);
  void sortChildren() const;
  void markStale() const;
  void renewArrangement() const;
  Affine localTransform() const;
  void changeTakers(int by);
  Listener* addListener(RefPtr<Listener> listener, int kind);
  RefPtr<Listener> ownTaker();
  Extras& extras();
  void addTask(RefPtr<Task> task);
  template <class Match>
  void endTasks(Match match);

  // What drawing reads comes first.
  mutable Affine world_;
  mutable bool worldStale_ = true, orderStale_ = false;
  mutable Arrangement arrangement_ = Arrangement::Done;
  bool visible_ = true, isPart_ = false, isCorner_ = false;  // the last: placed like a Layer
  bool cascadeOpacity_ = false, cascadeColor_ = false;
  bool onStage_ = false, settled_ = false, arrivedAnew_ = false, mouseMoveBright_ = false;
  uint8_t opacity_ = 255;
  Color3B color_;
  int z_ = 0, tag_ = -1;
  Node* parent_ = nullptr;
  mutable std::vector<RefPtr<Node>> children_;  // in drawing order, once sorted
  Vec2 position_, anchor_;
  Size size_;
  float scaleX_ = 1, scaleY_ = 1, rotation_ = 0;
  int takers_ = 0;  // listeners and touchable widgets in the subtree
  uint64_t arrival_ = 0;
  std::vector<RefPtr<Node>> parts_;
  std::unique_ptr<Extras> extras_;
  std::string name_;
};

}  // namespace engine
