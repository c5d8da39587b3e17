/*
 * Keeps the tree of nodes: who owns whom, where they lie, how they look and what runs on them.
 * Setters mark a subtree stale, and worldTransform() works places out on demand, parents first. A
 * new child is marked for sorting, its listeners are counted upwards, and it enters the stage if
 * its parent is there. Entering, settling and leaving run hooks that may change the tree, so these
 * walks hold the node, copy the child lists and check the parent again.
 */
#include "engine/scene/node.h"

#include <algorithm>
#include <cstring>
#include <new>
#include <numbers>

#include "engine/base/census.h"
#include "engine/base/log.h"
#include "engine/scene/action.h"
#include "engine/scene/dispatcher.h"

namespace engine {

// Life

RefPtr<Node> Node::create() { return engine::create<Node>(); }

Node::Node() { ++Census::nodes; }

// Children and parts may outlive this node where someone else holds them, so they lose their
// parent and become stale. Tasks and listeners can be held elsewhere too and point back with a
// plain pointer, which must not dangle.
Node::~Node() {
  --Census::nodes;
  for (auto* family : {&children_, &parts_}) {
    for (auto& child : *family) {
      child->parent_ = nullptr;
      child->markStale();
    }
  }
  if (!extras_) return;
  for (auto& task : extras_->tasks) task->node = nullptr;
  for (auto& listener : extras_->listeners) listener->node_ = nullptr;
  if (extras_->widget) extras_->widget->node_ = nullptr;
}

Node::Extras& Node::extras() {
  if (!extras_) extras_ = std::make_unique<Extras>();
  return *extras_;
}

// Tree

void Node::addChild(RefPtr<Node> child) {
  if (child) holder().attach(child, child->z_);
}

void Node::addChild(RefPtr<Node> child, int z) { holder().attach(std::move(child), z); }

void Node::addChild(RefPtr<Node> child, int z, int tag) {
  if (child) child->tag_ = tag;
  holder().attach(std::move(child), z);
}

void Node::attach(RefPtr<Node> child, int z) {
  if (!child) return;
  for (const Node* above = this; above; above = above->parent_) {
    if (above == child) return log("a node can't be added to itself or below itself: \"%s\"", child->name_.c_str());
  }
  if (child->isPart_) return log("a part of another node can't be added: \"%s\"", child->name_.c_str());
  if (child->parent_ == this) {
    child->arriveAnew(z);
    return childChanged(child, ChildChange::Altered);
  }
  // Calls detach() rather than removeChild(), so that actions and timers go along to the new
  // parent.
  if (child->parent_) child->parent_->detach(*child);
  if (child->parent_) return;  // its exit put it somewhere else

  child->parent_ = this;
  child->markStale();
  children_.push_back(child);
  child->arriveAnew(z);
  changeTakers(child->takers_);
  childChanged(child, ChildChange::Came);
  if (!onStage_) return;
  // enterStage() runs hooks that may move the child or let go of this node. Hence the handle, and
  // the parent is checked anew before each step.
  const RefPtr<Node> held = this;
  if (child->parent_ == this) child->enterStage();
  if (settled_ && child->parent_ == this) child->settleOnStage();
}

namespace {
/// Removes an empty handle. Those behind it move as plain bytes, ten times as fast as one by one: a map has thousands.
void closeGap(std::vector<RefPtr<Node>>& handles, size_t gap) {
  RefPtr<Node>* const at = &handles[gap];
  // The handle in the gap is empty, so overwriting its bytes loses no reference. From A, empty, B,
  // C the move makes A, B, C, C; the last C is then overwritten with an empty handle without
  // running its destructor, which would count C down once too often.
  std::memmove(static_cast<void*>(at), at + 1, (handles.size() - gap - 1) * sizeof *at);
  new (&handles.back()) RefPtr<Node>;  // its bytes have moved on
  handles.pop_back();
}
}  // namespace

/// Takes the child out without ending what it does.
void Node::detach(Node& child) {
  // onExit() may remove the child or give it to another parent by itself, so its place in the list
  // is looked up only afterwards.
  child.leaveStage();
  if (child.parent_ != this) return;
  // The latest children leave most often, and all leave from the end.
  const auto found = std::find(children_.rbegin(), children_.rend(), &child);
  const RefPtr<Node> held = std::move(*found);
  closeGap(children_, size_t(children_.rend() - found) - 1);
  changeTakers(-child.takers_);
  child.parent_ = nullptr;
  child.markStale();
  childChanged(&child, ChildChange::Left);
}

void Node::removeFromParent() {
  if (parent_ && !isPart_) parent_->removeChild(this);
}

void Node::removeChild(Node* child) {
  Node& from = holder();
  if (!child || child->parent_ != &from || child->isPart_) return;
  const RefPtr<Node> held = child;
  from.detach(*child);
  if (!child->parent_) child->endTasksBelow();
}

void Node::removeChildByTag(int tag) { removeChild(childByTag(tag)); }

void Node::removeAllChildren() {
  const auto all = children();
  for (auto child = all.rbegin(); child != all.rend(); ++child) removeChild(*child);
}

void Node::addPart(RefPtr<Node> part) {
  if (!part || part->parent_) return;
  part->parent_ = this;
  part->isPart_ = true;
  part->markStale();
  changeTakers(part->takers_);
  parts_.push_back(part);
  if (onStage_) part->enterStage();
  if (settled_) part->settleOnStage();
}

bool Node::hasPicture() const {
  return std::ranges::any_of(parts_, [](const auto& part) { return part->isVisible() && part->hasPicture(); });
}

int Node::childCount() const { return int(holder().children_.size()); }

const std::vector<RefPtr<Node>>& Node::inOrder() const {
  const Node& from = holder();
  from.sortChildren();
  return from.children_;
}

Node* Node::childAt(int index) const {
  const auto& all = inOrder();
  return size_t(index) < all.size() ? all[size_t(index)].get() : nullptr;
}

std::vector<RefPtr<Node>> Node::children() const { return inOrder(); }

Node* Node::childByName(Str name) const {
  if (name.empty()) return nullptr;
  for (auto& child : inOrder()) {
    if (child->name_ == name) return child;
  }
  return nullptr;
}

Node* Node::childByTag(int tag) const {
  for (auto& child : inOrder()) {
    if (child->tag_ == tag) return child;
  }
  return nullptr;
}

Node* Node::findByName(Str name) const {
  for (auto& child : inOrder()) {
    if (child->name_ == name) return child;
    if (Node* below = child->findByName(name)) return below;
  }
  return nullptr;
}

Node* Node::childAtPath(Str path) const {
  const Node* at = this;
  // For "a/b" the steps take the bytes 0 to 1 and 2 to 3; begin is then 4, past the size of 3, and
  // the loop ends. An empty step, as in "a//b", finds nothing.
  for (size_t begin = 0; at && begin <= path.size();) {
    const size_t end = std::min(path.find('/', begin), path.size());
    at = at->childByName(path.substr(begin, end - begin));
    begin = end + 1;
  }
  return const_cast<Node*>(at);
}

// Order

void Node::arriveAnew(int z) {
  static uint64_t arrivals = 0;
  z_ = z;
  // The counter is shared by all nodes, so arrivals order siblings of equal z, the latest last.
  // Setting a new z counts as arriving: the node goes behind those that already have that z.
  arrival_ = ++arrivals;
  arrivedAnew_ = true;
  if (!parent_) return;
  parent_->orderStale_ = true;
  if (takers_ && onStage_) Dispatcher::orderChanged();
}

void Node::setLocalZOrder(int z) {
  if (z == z_) return;
  arriveAnew(z);
  if (parent_ && !isPart_) parent_->childChanged(this, ChildChange::Altered);
}

void Node::sortChildren() const {
  if (!std::exchange(orderStale_, false)) return;
  // Usually few have arrived since the last time: only those are sorted, then merged in behind their equals.
  static auto& arrived = *new std::vector<RefPtr<Node>>;  // keeps its room: figures change rows in most frames
  // Packs the settled children at the front and gathers the new ones. This relies on the unmarked
  // ones being in order among themselves, which is why setLocalZOrder() must go through
  // arriveAnew().
  auto settled = children_.begin();
  for (auto& child : children_) {
    if (std::exchange(child->arrivedAnew_, false)) {
      arrived.push_back(std::move(child));
    } else {
      *settled++ = std::move(child);
    }
  }
  std::sort(arrived.begin(), arrived.end(), [](const RefPtr<Node>& a, const RefPtr<Node>& b) {
    return a->z_ != b->z_ ? a->z_ < b->z_ : a->arrival_ < b->arrival_;
  });
  // Fills the list from the back. With A0 and B5 settled and C0 and D3 new, B5 moves to the last
  // place, D3 goes before it, and C0 lands behind A0, since only a greater z moves: A0, C0, D3,
  // B5. The shared vector is empty again afterwards, as the next call needs.
  for (auto place = children_.end(); !arrived.empty(); arrived.pop_back()) {
    while (settled != children_.begin() && settled[-1]->z_ > arrived.back()->z_) *--place = std::move(*--settled);
    *--place = std::move(arrived.back());
  }
}

// Place

void Node::markStale() const {
  // Whatever lies below a stale node is stale too.
  if (std::exchange(worldStale_, true)) return;
  for (auto& child : children_) child->markStale();
  for (auto& part : parts_) part->markStale();
}

void Node::transformChanged() {
  markStale();
  if (parent_) isPart_ ? parent_->partChanged() : parent_->childChanged(this, ChildChange::Altered);
}

void Node::setPosition(Vec2 position) {
  if (!areFinite(position.x, position.y) || position == position_) return;
  position_ = position;
  markStale();
}

Vec2 Node::position() const {
  if (parent_) parent_->renewArrangement();
  return position_;
}

void Node::setAnchorPoint(Vec2 anchor) {
  if (!areFinite(anchor.x, anchor.y) || anchor == anchor_) return;
  anchor_ = anchor;
  transformChanged();
}

void Node::setContentSize(Size size) {
  if (!areFinite(size.width, size.height)) return;
  size = {possibleLength(size.width), possibleLength(size.height)};
  if (size == size_) return;
  size_ = size;
  transformChanged();
}

void Node::setScale(float scale) {
  setScaleX(scale);
  setScaleY(scale);
}

void Node::setScaleX(float scale) {
  if (!std::isfinite(scale) || scale == scaleX_) return;
  scaleX_ = scale;
  transformChanged();
}

void Node::setScaleY(float scale) {
  if (!std::isfinite(scale) || scale == scaleY_) return;
  scaleY_ = scale;
  transformChanged();
}

void Node::setRotation(float degrees) {
  if (!std::isfinite(degrees) || degrees == rotation_) return;
  rotation_ = degrees;
  transformChanged();
}

Affine Node::localTransform() const {
  const Size size = getContentSize();
  const Vec2 pivot{anchor_.x * size.width, anchor_.y * size.height};
  Affine local{scaleX_, 0, 0, scaleY_, 0, 0};
  if (rotation_ != 0) {
    // Degrees run clockwise, while this matrix turns the other way with y up, hence the minus.
    const float angle = -rotation_ * std::numbers::pi_v<float> / 180;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    local = {cosine * scaleX_, sine * scaleX_, -sine * scaleY_, cosine * scaleY_, 0, 0};
  }
  // Moves the pivot to the position: at size 100 by 50, anchor (0.5, 0.5), scale 2 and position
  // (200, 100) the pivot (50, 25) scales to (100, 50), so the shift is (100, 50). A node placed by
  // its corner adds the pivot first and gets (150, 75).
  const Vec2 shift = position() + (isCorner_ ? pivot : Vec2{}) - local.apply(pivot);
  local.x = shift.x;
  local.y = shift.y;
  return local;
}

const Affine& Node::worldTransform() const {
  if (worldStale_) {
    const Affine local = localTransform();
    // The parent is brought up to date before this flag is cleared, so that no fresh node lies
    // below a stale one; markStale() relies on that when it stops early.
    world_ = parent_ ? parent_->worldTransform().after(local) : local;
    worldStale_ = false;
  }
  return world_;
}

Vec2 Node::toWorld(Vec2 own) const { return worldTransform().apply(own); }

Vec2 Node::toLocal(Vec2 world) const { return worldTransform().inverse().apply(world); }

Rect Node::boundingBox() const {
  const Size size = getContentSize();
  return localTransform().bounds({0, 0, size.width, size.height});
}

void Node::arrangeLater() {
  // A request made while arrangeChildren() runs is dropped, so its own changes can't start it
  // again without end. The children become stale because worldTransform() asks for their position,
  // and thereby for the arrangement, only when they are.
  if (arrangement_ != Arrangement::Done) return;
  arrangement_ = Arrangement::Stale;
  for (auto& child : children_) child->markStale();
}

void Node::renewArrangement() const {
  if (arrangement_ != Arrangement::Stale) return;
  arrangement_ = Arrangement::Working;
  const_cast<Node*>(this)->arrangeChildren();
  arrangement_ = Arrangement::Done;
}

// Look

void Node::setVisible(bool visible) { visible_ = visible; }

void Node::setOpacity(uint8_t opacity) { opacity_ = opacity; }

void Node::setColor(Color3B color) { color_ = color; }

void Node::setCascadeOpacity(bool cascade) {
  cascadeOpacity_ = cascade;
  // Children added here hang below the inner container, and shownColor() asks the direct parent;
  // without passing the flag on, the chain would break there.
  if (Node& below = holder(); &below != this) below.setCascadeOpacity(cascade);
}

void Node::setCascadeColor(bool cascade) {
  cascadeColor_ = cascade;
  if (Node& below = holder(); &below != this) below.setCascadeColor(cascade);
}

// Multiplies the own colour by what the parent shows, up the tree until a node takes neither
// opacity nor colour from above. Nothing is cached, so the colour setters have nobody to tell.
Color4B Node::shownColor() const {
  Color4B shown(color_);
  shown.a = opacity_;
  if (!parent_) return shown;
  const bool fades = isPart_ || parent_->cascadeOpacity_, tints = isPart_ || parent_->cascadeColor_;
  if (!fades && !tints) return shown;
  const Color4B above = parent_->shownColor();
  if (fades) shown.a = multiplied(shown.a, above.a);
  if (tints) {
    shown.r = multiplied(shown.r, above.r);
    shown.g = multiplied(shown.g, above.g);
    shown.b = multiplied(shown.b, above.b);
  }
  return shown;
}

void Node::setProgram(RefPtr<Program>) {}

void Node::setProgramState(RefPtr<ProgramState>) {}

void Node::visit(Renderer& renderer) {
  if (!visible_) return;
  sortChildren();
  // By index, and held: an overridden visit or draw may change the tree.
  size_t next = 0;
  const auto visitChild = [&] {
    const RefPtr<Node> child = children_[next++];
    if (showsChild(*child)) child->visit(renderer);
  };
  while (next < children_.size() && children_[next]->z_ < 0) visitChild();
  draw(renderer);
  while (next < children_.size()) visitChild();
}

void Node::visitIn(Renderer& renderer, const Affine& space) {
  // For this drawing the node hangs below a plain node that stands for the space.
  const RefPtr<Node> held = this;
  const RefPtr<Node> stand = make<Node>();
  // With its world set and marked fresh, the climb in worldTransform() ends at the stand. Its
  // cascade flags are off, and with the part flag cleared below, the real parents' opacity and
  // colour stay out as well.
  stand->world_ = space;
  stand->worldStale_ = false;
  Node* const parent = std::exchange(parent_, stand.get());
  const bool wasPart = std::exchange(isPart_, false);
  markStale();
  visit(renderer);
  // The first call threw away places worked out under the real parent; this one throws away those
  // in the given space, which would otherwise outlast the drawing.
  markStale();
  parent_ = parent;
  isPart_ = wasPart;
}

// Time

void Node::addTask(RefPtr<Task> task) {
  extras().tasks.push_back(task);
  if (onStage_) Schedule::add(task);
}

template <class Match>
void Node::endTasks(Match match) {
  if (!extras_) return;
  const auto tasks = extras_->tasks;  // a copy: ending a task may start or end others
  for (auto& task : tasks) {
    if (task->hasEnded() || !match(*task)) continue;
    task->end();
    task->stopped(*this);
  }
}

void Node::endTasksBelow() {
  endTasks([](const Task&) { return true; });
  for (auto* family : {&children_, &parts_}) {
    const auto copy = *family;
    for (auto& child : copy) child->endTasksBelow();
  }
}

namespace {
struct UpdateTask : Task {
  explicit UpdateTask(Node* node) : Task(Updates, node) {}
  void run(float dt) override { node->update(dt); }
};

struct TimerTask : Task {
  TimerTask(Node* node, Str key, float seconds, bool once, std::function<void(float)> callback)
      : Task(Timers, node), key(key), interval(seconds > 0 ? seconds : 0), once(once), callback(std::move(callback)) {}

  void run(float dt) override {
    elapsed += dt;
    sinceLast += dt;
    // Frames add up to a hair less than the interval where their numbers have no exact form.
    constexpr double hair = 1e-5;
    if (elapsed + hair < interval) return;
    // Keeps what exceeds whole intervals, so the rhythm doesn't drift: at an interval of 0.1 a
    // frame of 0.25 uses up two and leaves 0.05, and the callback runs once with the full 0.25.
    // After firing a hair early, elapsed is slightly negative and the next wait longer by as much.
    elapsed = interval > hair ? elapsed - std::floor((elapsed + hair) / interval) * interval : 0;
    const float passed = float(std::exchange(sinceLast, 0));
    if (once) end();
    callback(passed);
  }

  const std::string key;
  const double interval;
  const bool once;
  const std::function<void(float)> callback;
  double elapsed = 0, sinceLast = 0;
};

auto timerOf(Str key) {
  return
      [&key](const Task& task) { return task.kind == Task::Timers && static_cast<const TimerTask&>(task).key == key; };
}
}  // namespace

void Node::scheduleUpdate() {
  if (extras_ && std::ranges::any_of(extras_->tasks, [](auto& task) { return task->kind == Task::Updates; })) return;
  addTask(make<UpdateTask>(this));
}

void Node::unscheduleUpdate() {
  endTasks([](const Task& task) { return task.kind == Task::Updates; });
}

void Node::schedule(Str key, float seconds, std::function<void(float dt)> callback) {
  // The key names one timer at a time, and a null callback just ends the old one.
  unschedule(key);
  if (callback) addTask(make<TimerTask>(this, key, seconds, false, std::move(callback)));
}

void Node::scheduleOnce(Str key, float seconds, std::function<void(float dt)> callback) {
  unschedule(key);
  if (callback) addTask(make<TimerTask>(this, key, seconds, true, std::move(callback)));
}

void Node::unschedule(Str key) { endTasks(timerOf(key)); }

void Node::runAction(RefPtr<Action> action) {
  if (!action) return;
  const RefPtr<ActionTask> task = make<ActionTask>(this, std::move(action));
  addTask(task);
  task->begin();
}

void Node::stopAllActions() {
  endTasks([](const Task& task) { return task.kind == Task::Actions; });
}

// Stage

void Node::enterStage() {
  if (onStage_) return;
  const RefPtr<Node> held = this;
  // Set before the hooks: a child added in onEnter() then enters from attach(), and enterStage()
  // returns at once for it in the loop below.
  onStage_ = true;
  if (takers_) Dispatcher::orderChanged();
  if (extras_) {
    for (auto& task : extras_->tasks) Schedule::add(task);
  }
  onEnter();
  sortChildren();
  for (auto* family : {&parts_, &children_}) {
    const auto copy = *family;
    for (auto& child : copy) {
      if (onStage_ && child->parent_ == this) child->enterStage();
    }
  }
}

void Node::settleOnStage() {
  if (!onStage_ || settled_) return;
  const RefPtr<Node> held = this;
  settled_ = true;
  onEnterTransitionDidFinish();
  for (auto* family : {&parts_, &children_}) {
    const auto copy = *family;
    for (auto& child : copy) {
      if (settled_ && child->parent_ == this) child->settleOnStage();
    }
  }
}

void Node::leaveStage() {
  if (!onStage_) return;
  const RefPtr<Node> held = this;
  // Cleared before onExit(), so that children added by the hook don't enter a stage that is being
  // left.
  onStage_ = settled_ = false;
  if (takers_) Dispatcher::orderChanged();
  if (extras_) Dispatcher::nodeLeft(*this);
  onExit();
  if (onStage_) return;  // the hook put it back
  for (auto* family : {&parts_, &children_}) {
    const auto copy = *family;
    for (auto& child : copy) {
      if (child->parent_ == this) child->leaveStage();
    }
  }
}

void Node::onEnter() {}

void Node::onEnterTransitionDidFinish() {}

void Node::onExit() {}

// Listeners

void Node::changeTakers(int by) {
  if (by == 0) return;
  // takers_ counts the whole subtree, so attaching a child that has 3 takers adds 3 to each node
  // from here up to the root, and detaching it takes 3 away.
  for (Node* node = this; node; node = node->parent_) node->takers_ += by;
  if (onStage_) Dispatcher::orderChanged();
}

static RefPtr<Listener> newListener() { return make<Census::Counted<Listener, Census::listeners>>(); }

Listener* Node::addListener(RefPtr<Listener> listener, int kind) {
  listener->kind_ = Listener::Kind(kind);
  listener->node_ = this;
  extras().listeners.push_back(listener);
  changeTakers(1);
  return listener;
}

Listener* Node::listen(TouchHandlers handlers) {
  auto listener = newListener();
  listener->touch_ = std::move(handlers);
  return addListener(listener, Listener::ForTouches);
}

Listener* Node::listen(MouseHandlers handlers) {
  auto listener = newListener();
  listener->mouse_ = std::move(handlers);
  return addListener(listener, Listener::ForMouse);
}

Listener* Node::listen(KeyHandlers handlers) {
  auto listener = newListener();
  listener->keys_ = std::move(handlers);
  return addListener(listener, Listener::ForKeys);
}

void Listener::remove() {
  if (!node_) return;
  // The node's list may hold the last reference, and erasing it there would destroy this listener
  // in the middle of its own method. Clearing node_ makes a second call return at once.
  const RefPtr<Listener> held = this;
  Node* const node = std::exchange(node_, nullptr);
  std::erase(node->extras_->listeners, held);
  node->changeTakers(-1);
}

RefPtr<Listener> Node::ownTaker() {
  auto& taker = extras().widget;
  if (!taker) {
    taker = newListener();
    taker->node_ = this;
    taker->kind_ = Listener::Widget;
    // Starts disabled and uncounted; touchInterestChanged() switches it on and counts it, so
    // takers_ and the flag stay in step.
    taker->enabled_ = false;
  }
  return taker;
}

void Node::touchInterestChanged() {
  const bool takes = touchTarget()->isTouchEnabled();
  const auto taker = ownTaker();
  if (taker->enabled_ == takes) return;
  taker->enabled_ = takes;
  changeTakers(takes ? 1 : -1);
}

// Copies

RefPtr<Node> Node::clone() const {
  // Node::copyFrom() takes over neither listeners nor tasks, so actions and timers of the original
  // don't run on the copy.
  RefPtr<Node> copy = makeSame();
  copy->copyFrom(*this);
  copyChildrenTo(*copy);
  return copy;
}

RefPtr<Node> Node::makeSame() const { return Node::create(); }

void Node::copyFrom(const Node& original) {
  name_ = original.name_;
  tag_ = original.tag_;
  z_ = original.z_;
  // The base setters are named outright, since overrides do more: a nine-part sprite would take
  // the size for one of its own, and a label for its area.
  Node::setAnchorPoint(original.anchor_);
  Node::setContentSize(original.size_);
  Node::setPosition(original.position());
  setScaleX(original.scaleX_);
  setScaleY(original.scaleY_);
  setRotation(original.rotation_);
  visible_ = original.visible_;
  opacity_ = original.opacity_;
  color_ = original.color_;
  setCascadeOpacity(original.cascadeOpacity_);
  setCascadeColor(original.cascadeColor_);
  mouseMoveBright_ = original.mouseMoveBright_;
}

void Node::copyChildrenTo(Node& clone) const {
  for (auto& child : children()) {
    const auto copy = child->clone();
    copy->pin = child->pin;  // below another copy of its parent it fits as well
    // Children go in at their own z and in drawing order, so siblings of equal z keep their order
    // in the copy.
    clone.addChild(copy);
  }
}

}  // namespace engine
