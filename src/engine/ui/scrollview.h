// A window onto a larger content that follows the finger.
#pragma once

#include <optional>

#include "engine/ui/layout.h"

namespace engine {

enum : int { ScrollNone = 0, ScrollVertical = 1, ScrollHorizontal = 2, ScrollBoth = 3 };

struct ScrollView : Layout {
  static RefPtr<ScrollView> create();
  ScrollView();
  void setDirection(int direction) { direction_ = direction; }  // vertical at first
  void setBounce(bool bounce) { bounce_ = bounce; }             // off at first
  Layout* innerContainer() const;
  void setInnerContainerSize(Size size);  // at least that of the view
  Size innerContainerSize() const;
  void setInnerContainerPosition(Vec2 position);
  Vec2 innerContainerPosition() const;

  void jumpToTop();
  void jumpToBottom();
  void jumpToPercentVertical(float percent);
  void scrollToPercentVertical(float percent, float seconds, bool attenuated);
  void startAutoScroll(Vec2 innerPosition, float seconds, bool attenuated);
  virtual void stopScroll();                               // all movement
  virtual void stopAutoScroll();                           // all but the finger's
  virtual void updateScrollBar(Vec2 /*outOfBoundary*/) {}  // the hook for drawn bars and recycled rows
  void setScrollListener(std::function<void(ScrollView*)> listener) { scrollListener_ = std::move(listener); }

  void setBarEnabled(bool enabled);  // on at first
  void setBarWidth(float width);     // 4
  void setBarOffset(Vec2 offset);    // (2, 2)
  void setBarColor(Color3B color);

  void visit(Renderer& renderer) override;
  void onExit() override;
  void touchMoved(Touch*, Event*) override;
  void touchEnded(Touch*, Event*) override;
  void touchCancelled(Touch*, Event*) override;
  void touchForgotten(Touch*) override;
  void losePress(int touchId) override;
  /// Watches a touch that a widget of ours, or we, have taken: it may turn into scrolling.
  void follow(const Touch& touch, Widget* taker);

 protected:
  struct Inner;
  Node* childHolder() override;
  void boxChanged() override;
  void touchTaken(const Touch&) override;
  virtual void tapEnded(const Touch&) {}  // on us or a widget of ours, without scrolling
  virtual void contentChanged(Node* /*child*/, ChildChange) {}
  virtual void arrangeContent() {}
  void arrangeContentLater();
  void setContentHeight(float height);  // that of the inner container; its width stays
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  struct Sample {
    float time;
    Vec2 finger;
  };
  struct Drag {
    int touchId;
    Vec2 start;   // of the finger, in the world
    Vec2 origin;  // of the content, when the finger came
    bool scrolling = false;
    std::vector<WeakPtr<Widget>> takers;
    std::vector<Sample> way;  // of the last moments, in our space
  };
  struct Movement {  // without a finger
    Vec2 from, to;
    float seconds = 0, elapsed = 0;
    bool attenuated = false;
    Vec2 speed;  // instead, while the content runs out
  };

  Vec2 lowest() const;
  Vec2 clamped(Vec2 position) const;
  bool canScroll(int direction) const;
  void settle();
  void shift(Vec2 position);
  void place(Vec2 position);
  void jump(Vec2 position);
  void placeBar();
  void drag(const Touch& touch);
  void takeOver();
  void endPresses(const Drag& drag);
  void letGo(bool runOut);
  void start(const Movement& movement);
  void tick(float dt);
  Vec2 fingerSpeed() const;

  Inner* inner_ = nullptr;
  Size wanted_, viewSize_, innerSize_;  // as asked for; as they were when the content was placed
  int direction_ = ScrollVertical;
  bool bounce_ = false;
  std::function<void(ScrollView*)> scrollListener_;

  Sprite* bar_ = nullptr;
  bool barEnabled_ = true;
  float barWidth_ = 4;
  Vec2 barOffset_{2, 2};

  std::optional<Drag> drag_;
  std::optional<Movement> movement_;
  float clock_ = 0;
};

}  // namespace engine
