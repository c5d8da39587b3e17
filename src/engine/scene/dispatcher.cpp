/*
 * Turns queued input into calls to listeners, widgets and the text editor. Events gather through
 * push() and pushMove() until handleEvents() plays them back in order, with mouse button 0 also
 * acting as touch 0. Whom to ask is read from the running scene, front to back, and cached until
 * orderChanged() drops it. A new touch is offered along that list, and its moves and its end go
 * only to those who claimed it or were added by share(). Handlers may change claims, order and
 * scene while they run, so the loops hold their own lists and check each taker just before calling
 * it.
 */
#include "engine/scene/dispatcher.h"

#include <algorithm>
#include <map>
#include <set>

#include "engine/base/clock.h"
#include "engine/scene/director.h"
#include "engine/scene/ime.h"

namespace engine {

/// Who is asked, front to back.
struct Dispatcher::Takers {
  std::vector<RefPtr<Listener>> touch, mouse, keys;
};

// One touch in progress: where it is, when it began, and who holds it, in the order they are told.
struct Dispatcher::Claims {
  Touch touch;
  int64_t began = 0;
  std::vector<RefPtr<Listener>> takers;
};

struct Dispatcher::State {
  std::vector<InputEvent> queue;
  std::shared_ptr<const Takers> takers;  // null while out of date
  std::map<int, Claims> touches;
  std::map<int, int64_t> buttons;  // held down, and since when
  std::set<int> keys;              // held down
  // When the press behind the latest press, release or touch event began. A release sets it back
  // to the start of its own press, so handlers can tell how long that lasted.
  int64_t pressTime = 0;
  bool mouseEvents = false;

  bool holds(int left, int right) const { return keys.contains(left) || keys.contains(right); }
};

Dispatcher::State& Dispatcher::state() {
  static auto* only = new State;
  return *only;
}

void Dispatcher::reset() { state() = State(); }

int64_t Dispatcher::pressTime() { return state().pressTime; }

void Dispatcher::setMouseEvents(bool on) { state().mouseEvents = on; }

// Who is asked

void Dispatcher::orderChanged() { state().takers = nullptr; }

// Shared ownership lets a caller finish walking its list although a handler calls orderChanged()
// meanwhile; that only drops the cached pointer.
std::shared_ptr<const Dispatcher::Takers> Dispatcher::takers() {
  auto& cached = state().takers;
  if (!cached) {
    const auto found = std::make_shared<Takers>();
    if (Scene* scene = Director::runningScene()) collect(*scene, *found);
    cached = found;
  }
  return cached;
}

// Walks from front to back: children with z of 0 or more, last first, then the parts, the node
// itself, and the children below 0. Children at z -1, 0 and 2 are asked as 2, 0, the node, -1.
void Dispatcher::collect(Node& node, Takers& found) {
  // A count of 0 leaves out the node and its whole subtree.
  if (node.takers_ == 0) return;
  // The search for the first child with z of 0 or more splits the list properly only when it is in
  // order.
  node.sortChildren();
  const auto& children = node.children_;
  const auto own = std::ranges::find_if(children, [](auto& child) { return child->z_ >= 0; });
  for (auto child = children.end(); child != own;) collect(**--child, found);
  for (auto part = node.parts_.end(); part != node.parts_.begin();) collect(**--part, found);
  if (node.extras_) {
    for (auto& listener : node.extras_->listeners) {
      auto& list = listener->kind_ == Listener::ForTouches ? found.touch
                   : listener->kind_ == Listener::ForMouse ? found.mouse
                                                           : found.keys;
      list.push_back(listener);
    }
    // Comes after the node's own listeners, so these may stop a touch before the widget sees it.
    if (node.extras_->widget && node.extras_->widget->enabled_) found.touch.push_back(node.extras_->widget);
  }
  for (auto child = own; child != children.begin();) collect(**--child, found);
}

// Checked right before each call, as the handler before may have taken the node off the stage.
// Once another scene is asked for, no taker is called until the change is done.
bool Dispatcher::mayCall(const Listener& taker) {
  return taker.node_ && taker.node_->isOnStage() && !Director::isChangingScene();
}

// The queue

void Dispatcher::push(InputEvent event) { state().queue.push_back(std::move(event)); }

void Dispatcher::pushMove(InputEvent event) {
  auto& queue = state().queue;
  // Only the newest event is replaced. Two moves of touch 1 in a row become one, but a move of
  // touch 2 or a press between them keeps both, so the order of events holds.
  if (!queue.empty() && queue.back().kind == event.kind && queue.back().id == event.id) queue.pop_back();
  push(std::move(event));
}

void Dispatcher::handleEvents() {
  TextInput::nextFrame();
  // The queue is swapped for an empty one first. What handlers push goes there and waits for the
  // next call, and the loop's own events stay put.
  for (auto& event : std::exchange(state().queue, {})) handle(event);
}

void Dispatcher::handle(const InputEvent& event) {
  auto& held = state();
  const bool left = event.id == 0;
  switch (event.kind) {
    case InputEvent::TouchBegan:
      return touchBegan(event.id, event.place);
    case InputEvent::TouchMoved:
    case InputEvent::TouchEnded:
    case InputEvent::TouchCancelled:
      return touchContinued(event.id, event.place, event.kind);
    case InputEvent::MouseDown:
      held.pressTime = held.buttons[event.id] = Clock::now();
      if (left) touchBegan(0, event.place);
      return mouse(event, &MouseHandlers::down);
    case InputEvent::MouseUp:
      // The button stops being held before anybody is told. Pressed at 1000 and released at 1400,
      // it gives a press time of 1000 during the release.
      if (const auto pressed = held.buttons.extract(event.id)) held.pressTime = pressed.mapped();
      if (left) touchContinued(0, event.place, InputEvent::TouchEnded);
      return mouse(event, &MouseHandlers::up);
    case InputEvent::MouseMove:
      // Moves count as touch moves only while button 0 is down; mouse listeners hear of them
      // either way.
      if (held.buttons.contains(0)) touchContinued(0, event.place, InputEvent::TouchMoved);
      return mouse(event, &MouseHandlers::move);
    case InputEvent::Scroll:
      return mouse(event, &MouseHandlers::scroll);
    case InputEvent::KeyDown:
      held.keys.insert(event.id);
      return keyDown(event.id, false);
    case InputEvent::KeyRepeat:
      return keyDown(event.id, true);
    case InputEvent::KeyUp:
      held.keys.erase(event.id);
      return tellKey(event.id, &KeyHandlers::released);
    case InputEvent::Text:
      if (!Director::isChangingScene()) TextInput::textTyped(event.text);
      return;
    case InputEvent::Composition:
      if (!Director::isChangingScene()) TextInput::composing(event.text);
      return;
    case InputEvent::WindowLeft:
      return TextInput::keepComposition();
  }
}

// Touches

void Dispatcher::touchBegan(int id, Vec2 place) {
  // A touch left over under the same id is ended first, so that its claims don't pass to the new
  // one.
  forget(id);
  if (Director::isChangingScene()) return;
  TextInput::touchBegins(place);

  Claims& claims = state().touches[id];
  claims.touch = {id, place, place, place};
  claims.began = state().pressTime = Clock::now();
  Event event;
  const auto asked = takers();
  for (auto& taker : asked->touch) {
    if (!mayCall(*taker) || !taker->enabled_) continue;
    // Keeps the node alive through the call, even if the handler removes it.
    const RefPtr<Node> node = taker->node_;
    // It claims while it is asked, so that whoever shares the touch with it comes after it.
    const bool heldBefore = std::ranges::find(claims.takers, taker) != claims.takers.end();
    if (!heldBefore) claims.takers.push_back(taker);
    bool claimed = false;
    if (taker->kind_ == Listener::Widget) {
      claimed = node->touchTarget()->touchBegan(&claims.touch, &event);
    } else if (taker->touch_.began) {
      claimed = taker->touch_.began(&claims.touch, &event);
    }
    // A refusal takes back the provisional claim, but not one that share() had given this taker
    // earlier in the same touch.
    if (!claimed && !heldBefore) std::erase(claims.takers, taker);
    const bool swallows =
        taker->kind_ == Listener::Widget ? node->touchTarget()->isSwallowTouches() : taker->touch_.swallow;
    // A claim without swallowing lets those further back be asked as well, so several takers can
    // hold one touch.
    if (event.isStopped() || (claimed && swallows)) return;
  }
}

void Dispatcher::touchContinued(int id, Vec2 place, InputEvent::Kind kind) {
  const auto found = state().touches.find(id);
  if (found == state().touches.end()) return;
  Claims& claims = found->second;
  state().pressTime = claims.began;
  // Cancellations may come without a place, as those from cancelAllTouches() do, so the last known
  // one is used.
  if (kind == InputEvent::TouchCancelled) place = claims.touch.location;
  claims.touch.previous = std::exchange(claims.touch.location, place);
  const bool isOver = kind != InputEvent::TouchMoved;
  Event event;
  // A copy, because handlers may alter the claims. Whoever loses its claim on the way is skipped
  // below, and whoever is added hears only of later events.
  const auto told = claims.takers;
  for (auto& taker : told) {
    if (event.isStopped()) break;
    if (!mayCall(*taker) || std::ranges::find(claims.takers, taker) == claims.takers.end()) continue;
    // Dropped before its last call, so that the forget() at the end reaches only those who weren't
    // told, for instance because the event was stopped.
    if (isOver) std::erase(claims.takers, taker);
    tell(*taker, claims.touch, event, kind);
  }
  if (isOver) forget(id);
}

void Dispatcher::tell(Listener& taker, Touch& touch, Event& event, InputEvent::Kind kind) {
  const RefPtr<Node> node = taker.node_;
  if (taker.kind_ == Listener::Widget) {
    TouchTarget& widget = *node->touchTarget();
    if (kind == InputEvent::TouchMoved) return widget.touchMoved(&touch, &event);
    if (kind == InputEvent::TouchEnded) return widget.touchEnded(&touch, &event);
    return widget.touchCancelled(&touch, &event);
  }
  const auto& handler = kind == InputEvent::TouchMoved   ? taker.touch_.moved
                        : kind == InputEvent::TouchEnded ? taker.touch_.ended
                                                         : taker.touch_.cancelled;
  if (handler) handler(&touch, &event);
}

/// Ends a touch without a call. Widgets that still hold it lose their pressed look.
void Dispatcher::forget(int id) {
  // Taken out of the map before the widgets are called, so the touch no longer exists for anything
  // they do.
  auto touch = state().touches.extract(id);
  if (!touch) return;
  for (auto& taker : touch.mapped().takers) {
    const RefPtr<Node> node = taker->node_;
    if (node && taker->kind_ == Listener::Widget) node->touchTarget()->touchForgotten(&touch.mapped().touch);
  }
}

// Strips the node from every touch at once, without the usual cancelled call. A widget gets
// touchForgotten() for each touch it held.
void Dispatcher::nodeLeft(Node& node) {
  for (auto& [id, claims] : state().touches) {
    const auto lost = std::erase_if(claims.takers, [&](auto& taker) { return taker->node_ == &node; });
    if (lost > 0 && node.touchTarget()) node.touchTarget()->touchForgotten(&claims.touch);
  }
}

// Adds a widget to a running touch, behind the present holders. An unknown touch, a node without a
// touch target and a repeated request change nothing.
void Dispatcher::share(int touchId, Node* widget) {
  const auto touch = state().touches.find(touchId);
  if (!widget || !widget->touchTarget() || touch == state().touches.end()) return;
  auto& takers = touch->second.takers;
  const RefPtr<Listener> taker = widget->ownTaker();
  if (std::ranges::find(takers, taker) == takers.end()) takers.push_back(taker);
}

// Only queues the events; the claims stand until these are handled.
void Dispatcher::cancelAllTouches() {
  for (auto& [id, claims] : state().touches) push({InputEvent::TouchCancelled, id});
}

// Mouse and keys

void Dispatcher::mouse(const InputEvent& input, std::function<void(MouseEvent*)> MouseHandlers::* handler) {
  if (!state().mouseEvents) return;
  const auto& buttons = state().buttons;
  const bool isPress = input.kind == InputEvent::MouseDown || input.kind == InputEvent::MouseUp;
  MouseEvent event;
  // Moves and scrolls name the lowest button held, or -1 for none: with 0 and 2 down it is 0.
  event.button = isPress ? input.id : buttons.empty() ? -1 : buttons.begin()->first;
  event.cursorX = input.place.x;
  // Measured from the full height: y 700 in a height of 720 gives -20.
  event.cursorY = input.place.y - Director::visibleSize().height;
  event.scrollX = input.scroll.x;
  event.scrollY = input.scroll.y;
  const auto asked = takers();
  for (auto& taker : asked->mouse) {
    if (event.isStopped()) return;
    if (!mayCall(*taker) || !taker->enabled_ || !(taker->mouse_.*handler)) continue;
    const RefPtr<Node> node = taker->node_;
    (taker->mouse_.*handler)(&event);
  }
}

void Dispatcher::keyDown(int key, bool repeated) {
  const auto& held = state();
  const bool ctrl = held.holds(key::LeftCtrl, key::RightCtrl), alt = held.holds(key::LeftAlt, key::RightAlt);
  const bool shift = held.holds(key::LeftShift, key::RightShift);
  // Remembered before the listeners run, to notice afterwards whether they changed the editor.
  const IMEDelegate* const editor = TextInput::attached();
  // Listeners hear a key once per press, and not at all when the text input holds it back. Repeats
  // go to the editor alone.
  if (!repeated && !TextInput::holdsBack(key, ctrl, alt)) tellKey(key, &KeyHandlers::pressed);
  // The editor acts after the listeners, unless one of them has closed it or opened another.
  const bool isStillOpen = editor && editor == TextInput::attached();
  if (isStillOpen && !Director::isChangingScene()) TextInput::keyPressed(key, repeated, ctrl, shift);
}

void Dispatcher::tellKey(int key, std::function<void(int, Event*)> KeyHandlers::* handler) {
  Event event;
  // Holds the list for the whole loop, as a key handler may well change who is asked.
  const auto asked = takers();
  for (auto& taker : asked->keys) {
    if (event.isStopped()) return;
    if (!mayCall(*taker) || !taker->enabled_ || !(taker->keys_.*handler)) continue;
    const RefPtr<Node> node = taker->node_;
    (taker->keys_.*handler)(key, &event);
  }
}

}  // namespace engine
