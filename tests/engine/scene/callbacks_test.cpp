// Whoever is called back may take away the ground that he stands on.
#include <gtest/gtest.h>

#include "engine/gfx/renderer.h"
#include "engine/scene/action.h"
#include "engine/scene/director.h"

using namespace engine;

namespace {
using Deed = std::function<void(Node& self)>;

// A node that reports each kind of callback by name and carries out one deed when the name
// matches. Without a deed it only listens, which is how the neighbours are used.
struct Called : Node {
  /// Does it once, where it is called so.
  void called(const std::string& how) {
    // The deed is taken out before it runs, so callbacks that it causes itself cannot start it
    // again. The temporary also keeps the function alive until it returns, even if the node is
    // destroyed meanwhile.
    if (deed && how == when) std::exchange(deed, nullptr)(*this);
  }
  bool init() override {
    const auto say = [this](const char* how) { return [this, how](auto&&...) { called(how); }; };
    // It claims the touch, since moves and the end go only to those who claimed it.
    const auto claim = [this](Touch*, Event*) { return called("touch"), true; };
    listen(TouchHandlers{.began = claim, .moved = say("move"), .ended = say("end"), .cancelled = say("cancel")});
    listen(MouseHandlers{.move = say("mouse")});
    listen(KeyHandlers{.pressed = say("key")});
    schedule("timer", 0, say("timer"));
    scheduleOnce("once", 0, say("once"));
    // The move lasts as long as the step in live(), so the function and the hiding behind it come
    // in the first round.
    runAction(Act::sequence({Act::moveTo(0.1f, {1, 1}), Act::call(say("action")), Act::hide()}));
    scheduleUpdate();
    return true;
  }
  void update(float) override { called("update"); }
  void onEnter() override { called("enter"); }
  void onEnterTransitionDidFinish() override { called("settle"); }
  void onExit() override { called("exit"); }
  // It does not pass the call on to Node, so hiding is reported but not carried out here.
  void setVisible(bool) override { called("hide"); }
  void visit(Renderer& renderer) override {
    called("draw");
    Node::visit(renderer);
  }

  std::string when;
  Deed deed;
};

void leaveAndReturn(Node& self) {
  // Between removal and return no parent holds the node, so this reference has to.
  const RefPtr<Node> held = &self;
  self.removeFromParent();
  Director::runningScene()->addChild(held, -1);
}

const std::pair<const char*, Deed> deeds[] = {
    {"leaves", [](Node& self) { self.removeFromParent(); }},
    {"removes its parent", [](Node& self) { self.parent()->removeFromParent(); }},
    {"empties its parent", [](Node& self) { self.parent()->removeAllChildren(); }},
    {"empties the scene", [](Node&) { Director::runningScene()->removeAllChildren(); }},
    {"changes the scene", [](Node&) { Director::replaceScene(Scene::create()); }},
    {"goes to the back", [](Node& self) { self.setLocalZOrder(-5); }},
    {"moves out", leaveAndReturn},
    {"brings others", [](Node& self) { self.parent()->addChild(create<Called>(), -1); }},
    {"starts anew",
     [](Node& self) {
       // init() sets all of this up again, so the old action, update and timer are ended first.
       self.stopAllActions();
       self.unscheduleUpdate();
       self.unschedule("timer");
       static_cast<Called&>(self).init();
     }},
};

/// Everything that calls nodes, twice.
void live() {
  // The first touch ends and the second is cancelled, so both ways out are called. Another round
  // shows that what the deed left behind can still be called.
  for (int round = 0; round < 2; ++round) {
    Input::touchBegan(1, {});
    Input::touchMoved(1, {});
    Input::touchEnded(1, {});
    Input::touchBegan(2, {});
    Input::touchCancelled(2);
    Input::mouseMove({});
    Input::keyDown(key::F1);
    Director::step(0.1f);
    Renderer renderer;
    renderer.begin(Director::visibleSize(), color::black);
    Director::runningScene()->visit(renderer);
  }
  // Leaving the stage is what calls "exit". A deed waiting for that name would otherwise not be
  // done.
  Director::runningScene()->removeAllChildren();
}
}  // namespace

TEST(Callbacks, MayDestroyAnything) {
  for (const char* when : {"enter", "settle", "exit", "touch", "move", "end", "cancel", "mouse", "key", "timer", "once",
                           "action", "hide", "update", "draw"}) {
    for (auto& [what, deed] : deeds) {
      SCOPED_TRACE(std::string("on ") + when + " it " + what);
      Director::runScene(Scene::create());
      // Without this the mouse handlers would hear nothing, and the "mouse" deeds would not be
      // done.
      Director::setMouseEvents(true);
      Node* parent = Director::runningScene();
      for (int depth = 0; depth < 2; ++depth) {
        const auto next = create<Called>();
        parent->addChild(next);
        parent = next;
      }
      // Neighbours before and behind, so that a deed changes a list of children that is being
      // walked through.
      for (const int z : {-1, 1}) parent->addChild(create<Called>(), z);

      bool isDone = false;
      const auto called = create<Called>();
      called->addChild(create<Called>());
      // Name and deed are set before the node is added, because entering the running scene already
      // calls "enter" and "settle".
      called->when = when;
      called->deed = [&isDone, &deed](Node& self) {
        // Noted first, since the deed may take away the node and all around it.
        isDone = true;
        deed(self);
      };
      parent->addChild(called);
      live();
      EXPECT_TRUE(isDone);
      Director::reset();
    }
  }
}
