/*
 * Turns raw touches into presses, taps and listener calls for nodes drawn from stretched pictures.
 * touchBegan() and its siblings keep a claim for each touch id and hold a reference to the widget
 * while the onTouch functions run; these tell the listeners, and a tap goes on to tapped() and the
 * click. Callbacks may take the widget off the stage, so isGone() is checked before the next one.
 * Changes of size, press or brightness reach derived widgets through boxChanged(), lookChanged()
 * and programChanged().
 */
#include "engine/ui/widget.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "engine/ui/scrollview.h"

namespace engine {

namespace {

Widget* asWidget(Node* node) { return static_cast<Widget*>(node->touchTarget()); }  // only widgets are targets

/// The left share of what the frame shows, its trimmed edges included.
RefPtr<SpriteFrame> cut(const SpriteFrame& frame, float share) {
  // Say a picture is 100 wide, trimmed to 80, with offset 0: left is 10. A share of 0.5 makes
  // width 50, keeps 40 of the rect and gives an offset of 5, so that the visible part still starts
  // at (50 - 40) / 2 + 5 = 10.
  const Size whole = frame.untrimmedSize();
  const float width = whole.width * share;
  Rect rect = frame.rect();
  const float left = (whole.width - rect.width) / 2 + frame.offset().x;
  rect.width = std::clamp(width - left, 0.f, rect.width);
  const Vec2 offset{left - (width - rect.width) / 2, frame.offset().y};
  return SpriteFrame::create(frame.texture(), rect, frame.isRotated(), offset, {width, whole.height});
}

// One program state shared by all widgets that are not bright, made on first use and never
// deleted.
ProgramState* grey() {
  static const auto* state =
      new RefPtr<ProgramState>(ProgramState::create(Program::create(Program::standardVertexSource(), R"(
        uniform sampler2D uTexture;
        varying vec4 vColor;
        varying vec2 vTexCoord;
        void main() {
          vec4 c = vColor * texture2D(uTexture, vTexCoord);
          gl_FragColor = vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a);
        })")));
  return *state;
}

}  // namespace

WidgetPicture::WidgetPicture() {
  setNinePatch(false);
  setAnchorPoint({0, 0});
}

RefPtr<SpriteFrame> WidgetPicture::find(Str name, int pictureKind) {
  if (name.empty()) return nullptr;
  if (pictureKind == PictureFrame) {
    auto frame = Frames::find(name);
    if (!frame) logMissing("frame", name);
    return frame;
  }
  auto texture = Textures::load(name);
  if (!texture) return nullptr;
  const Size size = texture->size();
  return SpriteFrame::create(texture, {0, 0, size.width, size.height});
}

void WidgetPicture::show(RefPtr<SpriteFrame> frame) {
  // Remembered and put back below, so that a frame of another size or anchor doesn't move or
  // resize the part.
  const Rect box{position().x, position().y, getContentSize().width, getContentSize().height};
  setSpriteFrame(std::move(frame));
  fill(box);
}

void WidgetPicture::fill(Rect box) {
  setAnchorPoint({0, 0});
  setPosition(box.x, box.y);
  setContentSize({box.width, box.height});
}

Size WidgetPicture::pictureSize() const { return spriteFrame() ? spriteFrame()->untrimmedSize() : Size{}; }

void PictureShare::fill(Size box) {
  const float share = percent / 100;
  const bool empty = !whole || share <= 0;
  // A share of 0.25 shows the left quarter of the picture, which then covers 50 of a box 200 wide.
  // From 1 up the frame is used uncut. show() puts the old box back, so fill() has to come after
  // it.
  picture->show(empty ? nullptr : share < 1 ? cut(*whole, share) : whole);
  picture->fill({0, 0, box.width * share, box.height});
}

RefPtr<Widget> Widget::create() { return engine::create<Widget>(); }

Widget::Widget() { Node::setAnchorPoint({0.5f, 0.5f}); }

bool Widget::init() {
  if (!Node::init()) return false;
  onSizeChanged();
  return true;
}

RefPtr<Widget> Widget::clone() const {
  const auto same = Node::clone();
  return static_cast<Widget*>(same.get());
}

RefPtr<Node> Widget::makeSame() const { return create(); }

void Widget::copyFrom(const Node& original) {
  Node::copyFrom(original);
  auto& from = static_cast<const Widget&>(original);
  // Through the setter, so that touchInterestChanged() runs if the value differs. Claims are not
  // copied: a clone starts without a press.
  setTouchEnabled(from.touchEnabled_);
  swallowTouches_ = from.swallowTouches_;
  enabled_ = from.enabled_;
  bright_ = from.bright_;
  propagateTouches_ = from.propagateTouches_;
  sized_ = from.sized_;
  gravity_ = from.gravity_;
  margin_ = from.margin_;
  programState_ = from.programState_;
  touchListener_ = from.touchListener_;
  clickListener_ = from.clickListener_;
  interceptListener_ = from.interceptListener_;
  for (size_t i = 0; i < std::min(pictures_.size(), from.pictures_.size()); ++i) {
    pictures_[i]->copy(*from.pictures_[i]);
  }
}

// Size and look

void Widget::setContentSize(Size size) {
  if (!areFinite(size.width, size.height)) return;
  // From now on fitTo() leaves the size alone.
  sized_ = true;
  resize(size);
}

void Widget::fitTo(Size natural) {
  if (!sized_) resize(natural);
}

void Widget::resize(Size size) {
  // Node's own size, not the virtual getter: Text answers that one from its label, which may have
  // changed already.
  const Size before = Node::getContentSize();
  Node::setContentSize(size);
  if (Node::getContentSize() == before) return;
  // With a count of 0, as in a constructor, taking and dropping a reference would delete the
  // object.
  const RefPtr<Widget> held(refCount() ? this : nullptr);  // a constructor may size us
  boxChanged();
  onSizeChanged();
}

void Widget::boxChanged() {
  const Size size = getContentSize();
  for (auto* picture : pictures_) picture->fill({0, 0, size.width, size.height});
}

WidgetPicture* Widget::addPicture() {
  auto picture = make<WidgetPicture>();
  pictures_.push_back(picture);
  picture->setProgramState(shownProgram());
  addPart(picture);
  return pictures_.back();
}

void Widget::draw(Renderer& renderer) {
  for (auto* picture : pictures_) picture->visit(renderer);
}

void Widget::setEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  enabled_ = enabled;
  lookChanged();
}

void Widget::setBright(bool bright) {
  if (bright_ == bright) return;
  bright_ = bright;
  programChanged();
  lookChanged();
}

void Widget::setProgram(RefPtr<Program> program) {
  setProgramState(program ? ProgramState::create(std::move(program)) : nullptr);
}

void Widget::setProgramState(RefPtr<ProgramState> state) {
  programState_ = std::move(state);
  programChanged();
}

// A program set by hand wins even over grey. Null means that the widget is bright and has no
// program of its own.
ProgramState* Widget::shownProgram() const { return programState_ || bright_ ? programState_.get() : grey(); }

void Widget::programChanged() {
  for (auto* picture : pictures_) picture->setProgramState(shownProgram());
}

void Widget::setMargin(float left, float top, float right, float bottom) {
  if (!areFinite(left, top, right, bottom)) return;
  margin_ = {left, top, right, bottom};
  placeChanged();
}

void Widget::setGravity(int gravity) {
  gravity_ = gravity;
  placeChanged();
}

void Widget::placeChanged() {
  if (parent()) parent()->childChanged(this, ChildChange::Altered);
}

// Touches

void Widget::setTouchEnabled(bool enabled) {
  if (touchEnabled_ == enabled) return;
  touchEnabled_ = enabled;
  touchInterestChanged();
}

void Widget::setTouchListener(std::function<void(Widget*, int)> listener) { touchListener_ = std::move(listener); }

void Widget::setClickListener(std::function<void(Widget*)> listener) { clickListener_ = std::move(listener); }

void Widget::addTouchBeginInterceptListener(std::function<bool(Widget*, Event*)> listener) {
  interceptListener_ = std::move(listener);
}

void Widget::tell(int touchKind) {
  // A copy, since the listener may set another one while it runs.
  const auto listener = touchListener_;
  if (listener) listener(this, touchKind);
}

bool Widget::isMouseMove(Vec2 world) const {
  if (!isVisible() || !enabled_ || !isInside(world)) return false;
  // A widget can't be hit through a hidden parent, outside what a parent clips or under a disabled
  // widget.
  for (Node* above = parent(); above; above = above->parent()) {
    if (!above->isVisible() || above->clipsOut(world)) return false;
    if (above->touchTarget() && !asWidget(above)->enabled_) return false;
  }
  return true;
}

bool Widget::isInside(Vec2 world) const {
  const Rect own = touchBox();
  if (own.width <= 0 || own.height <= 0) return false;
  const Affine toOwn = worldTransform().inverse();
  // With a to d all 0, every world point would land on one spot, which may lie in the box; such a
  // widget can't be hit.
  const bool flat = toOwn.a == 0 && toOwn.b == 0 && toOwn.c == 0 && toOwn.d == 0;
  return !flat && own.contains(toOwn.apply(world));
}

Rect Widget::touchBox() const {
  const Size size = getContentSize();
  return {0, 0, size.width, size.height};
}

bool Widget::onTouchBegan(Touch* touch, Event* event) {
  return isMouseMove(touch->location) && beginPress(touch, event);
}

bool Widget::beginPress(Touch* touch, Event* event) {
  const RefPtr<Widget> held(this);
  const bool onStage = isOnStage();
  const auto intercept = interceptListener_;
  if (intercept && !intercept(this, event)) return false;
  if (isGone(onStage)) return true;  // the intercept saw to it, but it took the touch
  // The claim comes before the calls below, so that isPressed() is already true in them.
  claims_.push_back({touch->id, true});
  lookChanged();
  tell(TouchBegan);
  return true;
}

void Widget::onTouchMoved(Touch*, Event*) { tell(TouchMoved); }

void Widget::onTouchEnded(Touch* touch, Event*) {
  const RefPtr<Widget> held(this);
  const bool onStage = isOnStage();
  const Claim* claim = claimOn(touch->id);
  // A tap needs a press that was not lost on the way and a finger that is still on the widget.
  const bool tap = claim && claim->pressed && isMouseMove(touch->location);
  // Ended before anyone is told, so the listeners no longer find this touch pressed.
  endClaim(touch->id);
  tell(tap ? TouchEnded : TouchCancelled);
  if (!tap || isGone(onStage)) return;
  tapped();
  const auto click = clickListener_;
  if (click && !isGone(onStage)) click(this);
}

// A widget that was not on the stage beforehand never counts as gone, so its callbacks all run.
bool Widget::isGone(bool wasOnStage) const { return wasOnStage && (!isOnStage() || Director::isChangingScene()); }

void Widget::onExit() {
  Node::onExit();
  if (claims_.empty()) return;
  // Later moves and ends of these touches find no claim and are dropped, so no listener hears of a
  // cancel.
  claims_.clear();
  lookChanged();
}

void Widget::onTouchCancelled(Touch* touch, Event*) {
  endClaim(touch->id);
  tell(TouchCancelled);
}

Widget::Claim* Widget::claimOn(int touchId) {
  for (auto& claim : claims_) {
    if (claim.touchId == touchId) return &claim;
  }
  return nullptr;
}

void Widget::endClaim(int touchId) {
  if (!std::erase_if(claims_, [&](const Claim& claim) { return claim.touchId == touchId; })) return;
  lookChanged();
}

bool Widget::isPressed() const {
  return std::any_of(claims_.begin(), claims_.end(), [](const Claim& claim) { return claim.pressed; });
}

// The claim stays and only its press goes: moves still arrive, and the end is told as
// TouchCancelled without a click.
void Widget::losePress(int touchId) {
  Claim* claim = claimOn(touchId);
  if (!claim || !claim->pressed) return;
  claim->pressed = false;
  lookChanged();
}

bool Widget::touchBegan(Touch* touch, Event* event) {
  if (!enabled_) return false;
  const RefPtr<Widget> held(this);
  endClaim(touch->id);  // left over from a touch whose end was lost
  served_ = *touch;
  if (!onTouchBegan(touch, event)) {
    endClaim(touch->id);
    return false;
  }
  // An onTouchBegan() may answer true without beginPress(). Without this claim, the moves and the
  // end of the touch would be dropped.
  if (!claimOn(touch->id)) claims_.push_back({touch->id, false});
  touchTaken(*touch);
  return true;
}

void Widget::touchTaken(const Touch& touch) {
  if (!propagateTouches_ || !isOnStage()) return;
  for (Node* above = parent(); above; above = above->parent()) {
    // Only the nearest scroll view gets to follow the touch.
    if (auto* view = dynamic_cast<ScrollView*>(above)) return view->follow(touch, this);
  }
}

void Widget::touchMoved(Touch* touch, Event* event) {
  if (!claimOn(touch->id)) return;
  const RefPtr<Widget> held(this);
  served_ = *touch;
  onTouchMoved(touch, event);
}

void Widget::touchEnded(Touch* touch, Event* event) {
  if (!claimOn(touch->id)) return;
  const RefPtr<Widget> held(this);
  served_ = *touch;
  onTouchEnded(touch, event);
  // For overrides that don't call Widget::onTouchEnded(); otherwise the claim is gone by now and
  // this does nothing.
  endClaim(touch->id);
}

void Widget::touchCancelled(Touch* touch, Event* event) {
  if (!claimOn(touch->id)) return;
  const RefPtr<Widget> held(this);
  served_ = *touch;
  onTouchCancelled(touch, event);
  endClaim(touch->id);
}

// Drops the claim without telling the listeners.
void Widget::touchForgotten(Touch* touch) { endClaim(touch->id); }

}  // namespace engine
