/*
 * Wires touch, mouse and key input to widgets and builds small ones such as labels, buttons and
 * check boxes. Touch listeners get a kind of touch and act on the sender they are given. Mouse
 * listeners share one event: whoever claims the pointer sets its mark, and the others then treat
 * themselves as not hit. hover() turns these moves into enter and leave calls and remembers in one
 * place for all widgets whose tip is showing. Texts are redrawn for the window scale kept in
 * Screen::touchScale, so set that scale before sharpening them.
 */
#include "widget/UITools.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "engine/scene/action.h"
#include "engine/scene/director.h"
#include "res/GTzFloorVoiceMgr.h"
#include "widget/AnswerKeys.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/Screen.h"
#include "widget/UIRoot.h"
#include "widget/button/AlphaButton.h"
#include "widget/button/Meant.h"
#include "widget/text/GLableOutline.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;
using GGAME::UIRoot;

namespace {

constexpr const char* systemFont = "Simsun";

// A missing child is passed over, so a button may lack some of its pictures.
void show(Node* parent, const char* name, bool visible) {
  if (auto* child = parent->childByName(name)) child->setVisible(visible);
}

// The target's resting scale has to be 1. Moves are ignored, so they don't restart the action; any
// kind other than a press or a move lets the target grow back.
void shrinkWhilePressed(Node* target, int touchKind) {
  if (!target || touchKind == TouchMoved) return;
  if (touchKind == TouchBegan) {
    // A quick second press may come while the target is still growing, so it starts again from
    // full size with no older action running against it.
    target->setScale(1);
    target->stopAllActions();
  }
  target->runAction(Act::scaleTo(0.05f, touchKind == TouchBegan ? 0.92f : 1));
}

void click(Widget* widget, const UITools::Callback& callback, int soundKind) {
  UITools::playClick(soundKind);
  // The callback comes last: it may close the window, and nothing here uses the widget afterwards.
  if (callback) callback(widget);
}

void takeTouches(Widget* widget) {
  widget->setTouchEnabled(true);
  widget->setSwallowTouches(true);
}

void showPressed(Widget* button, bool pressed) {
  show(button, "img1", !pressed);
  // The hover picture goes on press and on release alike; the next plain move over the button
  // brings it back.
  show(button, "img2", false);
  show(button, "img3", pressed);
}

bool isPlainMove(const MouseEvent* event) { return event->button < 0; }

struct Pixel {
  int x, y;
};
Pixel pointerIn(const Widget* widget, const MouseEvent* event) {
  const Vec2 own = widget->toLocal(event->location());
  // The cast cuts towards zero, so 12.7 becomes 12.
  return {int(own.x), int(own.y)};
}

}  // namespace

// Any other kind, SoundNone among them, stays silent.
void UITools::playClick(int soundKind) {
  auto* sounds = GRES::GTzFloorVoiceMgr::getInstance();
  if (soundKind == SoundSmall) sounds->playEffectClickButtonSmall();
  if (soundKind == SoundBig) sounds->playEffectClickButtonBig();
}

// Scale and fonts

void UITools::updateQuorinScale(Node* node) {
  // Replaces the scale the node had, and only in the family played by touch.
  if (node && Screen::mobile) node->setScale(scaleQuorin);
}

float UITools::getScaleWinSizeMax() {
  const Size size = Director::visibleSize();
  // The larger ratio wins: 1920 x 1200 gives 1.11 from its height, while 1280 x 720 stays at 1.
  return std::max({1.f, size.width / 1920, size.height / 1080});
}

void UITools::rectifyLabelFont(Label* label) {
  if (label && scaleQuorin != 1) kit::sharpen(label, scaleQuorin);
}

void UITools::rectifyTexts(Node* root) {
  // A node that isn't a Text casts to null, which rectifyTextFont passes over. The root itself
  // must not be null.
  rectifyTextFont(dynamic_cast<Text*>(root));
  for (const auto& child : root->children()) rectifyTexts(child);
}

void UITools::rectifyTextFont(Text* text) {
  if (!text || scaleQuorin == 1) return;
  // A sharpened text is known by a scale that undoes that of the window: with scaleQuorin at 1.5,
  // a text at 0.6667 gives 1.00005, which is within the tolerance.
  const bool isSharp = std::abs(text->scale() * scaleQuorin - 1) < 0.001f;
  if (!isSharp) kit::sharpen(text, scaleQuorin);
}

void UITools::rectifyTextFont(Node* parent, Str name) {
  rectifyTextFont(dynamic_cast<Text*>(getNodeByName(parent, name)));
}

void UITools::rectifyLabelFontNpc(Label* label, float factor) {
  // Both scales count together: a factor of 1.2 in windows scaled by 1.5 sharpens for 1.8. There
  // is no check for a text already done.
  if (label) kit::sharpen(label, factor * scaleQuorin);
}

// Touches. The listeners look for what they switch below their sender: it may be a clone of the widget.

void UITools::addNodeClickListener(Widget* widget, Callback callback) {
  if (!widget) return;
  widget->setTouchEnabled(true);
  widget->setClickListener(std::move(callback));
}

// Only the child "img" shrinks, so the widget and the area it is touched on keep their size. A
// touch that finishes in any way but TouchEnded restores the picture without a click.
void UITools::addNodeScaleClickListener(Widget* widget, Callback callback, int soundKind) {
  if (!widget) return;
  takeTouches(widget);
  widget->setTouchListener([callback = std::move(callback), soundKind](Widget* sender, int touchKind) {
    shrinkWhilePressed(sender->childByName("img"), touchKind);
    if (touchKind == TouchEnded) click(sender, callback, soundKind);
  });
}

void UITools::addNodeTargetScaleClickListener(Widget* widget, Callback callback, int soundKind) {
  if (!widget) return;
  takeTouches(widget);
  widget->setTouchListener([callback = std::move(callback), soundKind](Widget* sender, int touchKind) {
    shrinkWhilePressed(sender, touchKind);
    if (touchKind == TouchEnded) click(sender, callback, soundKind);
  });
}

void UITools::addNodeTouchListener(Widget* widget, Callback began, Callback moved, Callback ended) {
  if (!widget) return;
  takeTouches(widget);
  widget->setTouchListener([=](Widget* sender, int touchKind) {
    // Whatever is neither a beginning nor a move goes to the last callback, so it also hears of
    // touches that were broken off.
    const Callback& callback = touchKind == TouchBegan ? began : touchKind == TouchMoved ? moved : ended;
    if (callback) callback(sender);
  });
}

void UITools::addNodeThreeTouchListener(Node* parent, Str name, Callback callback, int soundKind, HoverCallback hover) {
  addNodeThreeTouchListener(dynamic_cast<Widget*>(getNodeByName(parent, name)), std::move(callback), soundKind,
                            std::move(hover));
}

void UITools::addNodeThreeTouchListener(Widget* widget, Callback callback, int soundKind, HoverCallback hoverCallback) {
  if (!widget) return;
  showPressed(widget, false);
  // The order keeps the text readable: the hover picture comes above siblings at 0, and the text
  // above that picture.
  if (auto* picture = widget->childByName("img2")) picture->setLocalZOrder(1);
  if (auto* text = widget->childByName("text")) text->setLocalZOrder(2);
  rectifyTextFont(widget, "text");
  takeTouches(widget);
  widget->setTouchListener([callback = std::move(callback), soundKind](Widget* sender, int touchKind) {
    // Moves change nothing, so the button looks pressed until the touch is over, even when the
    // finger slides.
    if (touchKind == TouchMoved) return;
    showPressed(sender, touchKind == TouchBegan);
    if (touchKind == TouchEnded) click(sender, callback, soundKind);
  });
  if (Screen::mobile) return;
  widget->listen(MouseHandlers{.move = [widget, hoverCallback = std::move(hoverCallback)](MouseEvent* event) {
    if (!isPlainMove(event)) return;
    // A mark means that another listener has claimed the pointer, so this button doesn't light up
    // even if the pointer is within its bounds.
    const bool isHit = !event->mark && widget->isMouseMove(event->location());
    show(widget, "img2", isHit);
    // A button that takes no touches doesn't claim an unmarked move and leaves it to others. A
    // marked move still goes to hover(), so that a lit widget learns that it was left.
    if (event->mark || widget->isTouchEnabled()) hover(widget, event, isHit, hoverCallback);
  }});
}

void UITools::addNodeTouchBeginIntercept(Widget* widget, std::function<bool(Widget*, Event*)> intercept) {
  if (widget) widget->addTouchBeginInterceptListener(std::move(intercept));
}

Widget* UITools::addCreateClickLayout(Node* parent, Callback callback, int z) {
  if (!parent) return nullptr;
  auto layout = Widget::create();
  layout->setAnchorPoint({0, 0});
  // The size is taken once; a parent that grows later isn't covered by the new part.
  layout->setContentSize(parent->getContentSize());
  layout->setTouchEnabled(true);
  layout->setSwallowTouches(false);
  layout->setTouchListener([callback = std::move(callback)](Widget* sender, int touchKind) {
    if (touchKind == TouchBegan && callback) callback(sender);
  });
  // From here the parent keeps the layout alive, so the returned pointer is good only as long as
  // the layout stays there.
  parent->addChild(layout, z);
  return layout;
}

void UITools::addTouchMoveLayout(Widget* widget, Callback callback) {
  if (!widget) return;
  takeTouches(widget);
  widget->setTouchListener([callback = std::move(callback)](Widget* sender, int touchKind) {
    if (touchKind == TouchBegan && callback) callback(sender);
    if (touchKind != TouchMoved) return;
    // The finger's last step is measured in world points and then turned into the parent's space.
    // With the finger at (300, 200) and a delta of (30, 0), it came from (270, 200); under a
    // parent scaled by 1.5 the widget moves by 20.
    const Vec2 finger = sender->touchPosition(), before = finger - sender->touchDelta();
    dragWithinScreen(sender, sender->position() + distanceBeside(sender, before, finger));
  });
}

void UITools::addEscKeyListener(Node* node, std::function<bool(Node*)> callback) {
  // The node is captured as a plain pointer, and an empty callback registers nothing.
  if (node && callback) GGAME::answerKeys(node, {.escape = [node, callback] { return callback(node); }});
}

// The mouse

void UITools::addMouseRightListener(Widget* widget, std::function<void(Widget*, int, int)> callback) {
  if (!widget) return;
  // The press and the release are two separate closures, so they share this flag through a
  // pointer.
  const auto pressed = std::make_shared<bool>(false);
  const auto isHit = [widget](MouseEvent* event) {
    return event->button == 1 && widget->isMouseMove(event->location());
  };
  const auto released = [=, callback = std::move(callback)](MouseEvent* event) {
    // The exchange stands first so that each release clears the flag, even one that is then turned
    // down. A click counts only if both press and release hit the widget and nobody claimed the
    // release.
    if (!std::exchange(*pressed, false) || event->mark || !isHit(event)) return;
    // Claimed before the callback is considered, so later listeners that heed the mark leave this
    // click alone.
    event->mark = 1;
    const auto [x, y] = pointerIn(widget, event);
    if (callback && GGAME::isMeantFor(widget)) callback(widget, x, y);
  };
  widget->listen(MouseHandlers{.down = [=](MouseEvent* event) { *pressed = isHit(event); }, .up = released});
}

// Presses, releases and the wheel end at this widget. Moves are only marked and go on, because
// widgets behind must still hear them to notice that the pointer has left them.
void UITools::addMouseStopPropagation(Widget* widget) {
  if (!widget || Screen::mobile) return;
  const auto stopHits = [widget](MouseEvent* event) {
    if (widget->isMouseMove(event->location())) event->stop();
  };
  widget->listen(MouseHandlers{.down = stopHits,
                               .up = stopHits,
                               .move =
                                   [widget](MouseEvent* event) {
                                     const bool over = widget->isMouseMove(event->location());
                                     if (over) event->mark = 1;
                                     widget->setMouseMoveBright(over);
                                   },
                               .scroll = stopHits});
}

void UITools::addMouseMoveStopPropagation(Widget* widget, HoverCallback callback) {
  if (!widget || Screen::mobile) return;
  widget->listen(MouseHandlers{.move = [widget, callback = std::move(callback)](MouseEvent* event) {
    // Drags are left out, so the hover state stays as it was while a button is held.
    if (isPlainMove(event)) hover(widget, event, widget->isMouseMove(event->location()), callback);
  }});
}

void UITools::addMouseMoveTipDialogLayout(Widget* widget, std::function<void(int, int)> callback) {
  if (!widget || Screen::mobile) return;
  widget->listen(MouseHandlers{.move = [widget, callback = std::move(callback)](MouseEvent* event) {
    if (!isPlainMove(event) || event->mark || !GASSIST::GSpriteTool::isVisible(widget, 10)) return;
    // An unmarked move elsewhere closes the tip. The mark set below keeps widgets of this kind
    // that are asked later from closing what this one is about to show.
    if (!widget->isMouseMove(event->location())) return UIRoot::getInstance()->closeTipDialog();
    event->mark = 1;
    const auto [x, y] = pointerIn(widget, event);
    if (callback) callback(x, y);
  }});
}

void UITools::hover(Widget* widget, MouseEvent* event, bool isHit, const HoverCallback& callback) {
  // Shared by all widgets and weak, so an owner that has been destroyed reads as null and isn't
  // kept alive.
  static WeakPtr<Widget> tipOwner;
  const bool over = isHit && !event->mark;
  // Marked before the early return below: a pointer that rests on the widget has to be claimed on
  // each move, not only on entering.
  if (over) event->mark = 1;
  if (over == widget->isMouseMoveBright()) return;
  widget->setMouseMoveBright(over);
  // Entering closes whatever tip was there; leaving closes only the widget's own. When the pointer
  // goes from A to B and B hears of it first, B is already the owner, so A goes dark without
  // closing B's tip. The callback runs after this, so a tip it opens stays.
  if (over || tipOwner.get() == widget) UIRoot::getInstance()->closeTip();
  if (over) tipOwner = widget;
  if (callback) callback(widget, over);
}

void UITools::scrollMouse(ScrollView* view, float delta) {
  if (!view) return;
  // The inner container's y runs from this negative value at the top to 0 at the bottom. A view of
  // 300 with contents of 500 gives -200.
  const int lowest = int(view->getContentSize().height) - int(view->innerContainerSize().height);
  // Contents that fit can't scroll, and leaving here also keeps the division below from meeting
  // zero.
  if (lowest >= 0) return;
  const float y = std::clamp(view->innerContainerPosition().y + delta, float(lowest), 0.f);
  // With lowest at -200, a y of -200 is 0 percent, -150 is 25 and 0 is 100.
  view->jumpToPercentVertical((1 - y / lowest) * 100);
}

// Factories

Label* UITools::createLabel(Node* parent, Str text, int fontSize, Color4B color) {
  auto label = Label::create(text, systemFont, float(fontSize));
  label->setTextColor(color);
  // The parent must not be null: it holds the label, and what is returned is a plain pointer.
  parent->addChild(label);
  rectifyLabelFont(label);
  return label;
}

RefPtr<CE::GLableOutline> UITools::createGLableOutline(Node* parent, Str text) {
  auto label = CE::GLableOutline::createWithSystemFont(text, fontPath, 18);
  label->setAnchorPoint({0, 0});
  rectifyLabelFont(label->label());
  if (parent) parent->addChild(label);
  // Returned as a RefPtr, because without a parent the caller's reference is what keeps the label
  // alive.
  return label;
}

RefPtr<Button> UITools::createButton(Node* parent, Str normal, Str pressed, Str disabled, int pictureKind) {
  auto button = Button::create(normal, pressed, disabled, pictureKind);
  if (parent) parent->addChild(button);
  return button;
}

RefPtr<ImageView> UITools::createImageView(Node* parent, Str picture, int pictureKind) {
  auto view = ImageView::create(picture, pictureKind);
  if (parent) parent->addChild(view);
  return view;
}

RefPtr<ImageView> UITools::createImageView(Node* parent, Str picture, Rect capInsets, int pictureKind) {
  auto view = createImageView(parent, picture, pictureKind);
  view->setNinePatch(true);
  view->setCapInsets(capInsets);
  return view;
}

Layout* UITools::createLayout(Node* parent) {
  auto layout = Layout::create();
  parent->addChild(layout);
  return layout;
}

AlphaButton* UITools::createButtonClose(Node* parent, Callback callback) {
  auto button = AlphaButton::create("csbMobile/public/public_1_1.png", "csbMobile/public/public_1_2.png",
                                    "csbMobile/public/public_1_3.png", false);
  const Size size = parent->getContentSize();
  button->setAnchorPoint({1, 1});
  // The anchor is the button's upper right corner, so in a parent of 400 x 300 that corner lies at
  // (394, 294). Give the parent its size first, since it is read once.
  button->setPosition(float(int(size.width) - 6), float(int(size.height) - 6));
  button->addClickListener(std::move(callback), SoundSmall);
  parent->addChild(button);
  return button;
}

AlphaButton* UITools::createAlphaImage(Node* parent, Str childName) {
  // Held by reference, since removeFromParent below may drop the last other one. Its place and
  // parent are read before it is taken out.
  const RefPtr<ImageView> picture = dynamic_cast<ImageView*>(getNodeByName(parent, childName));
  if (!picture) return nullptr;
  auto button = AlphaButton::create(picture->pictureName(), "", "", true);
  button->setAnchorPoint(picture->anchorPoint());
  button->setPosition(picture->position());
  // Drawn behind siblings at 0 or above, so texts and pictures there stay visible over the button.
  picture->parent()->addChild(button, -1);
  picture->removeFromParent();
  return button;
}

RefPtr<ImageView> UITools::createImageCheckBox(Str background, Str tick, Callback callback) {
  auto box = ImageView::create(background);
  auto check = ImageView::create(tick);
  for (Node* picture : {box.get(), check.get()}) picture->setAnchorPoint({0, 0});
  check->setName("check");
  box->addChild(check);
  addNodeClickListener(box, [callback = std::move(callback)](Widget* sender) {
    // The tick changes before the callback runs, so the callback can read the new state from the
    // child's visibility.
    if (auto* mark = sender->childByName("check")) mark->setVisible(!mark->isVisible());
    if (callback) callback(sender);
  });
  return box;
}

namespace {
CE::GMyInputBox* addEditBox(Node* place, Rect box, int inputMode, int maxLength, float fontSize, bool password) {
  auto* input = kit::input(place, "", {{box.x, box.y}}, {box.width, box.height}, maxLength, fontSize, 1);
  input->setInputMode(inputMode);
  input->setPassword(password);
  return input;
}
}  // namespace

CE::GMyInputBox* UITools::createEditBoxOnly(Node* parent, Str childName, int inputMode, int maxLength, int tag,
                                            bool password, Color4B /*color*/) {
  auto* place = getNodeByName(parent, childName);
  // Null tells the caller that the layout has no such child, so check the result before using it.
  if (!place) return nullptr;
  const Size size = place->getContentSize();
  auto* input = addEditBox(place, {0, 0, size.width, size.height}, inputMode, maxLength, 18, password);
  input->setTag(tag);
  return input;
}

CE::GMyInputBox* UITools::createEditBox(Node* parent, Str childName, int inputMode, int maxLength, int tag,
                                        bool password, Color4B color) {
  return createEditBoxOnly(parent, childName, inputMode, maxLength, tag, password, color);
}

CE::GMyInputBox* UITools::createEditBoxOther(Node* node, int inputMode, int maxLength, int fontSize, bool password) {
  const Size size = node->getContentSize();
  // Leaves a margin of 2 on each side: a node of 200 x 30 gets a box of 196 x 26.
  return addEditBox(node, {2, 2, size.width - 4, size.height - 4}, inputMode, maxLength, float(fontSize), password);
}

ProgressTimer* UITools::createPropTimer(Sprite* sprite) {
  if (!sprite || !sprite->parent()) return nullptr;
  // The sprite may belong to its parent alone, so this reference carries it past removeFromParent.
  // Anchor, position and z-order are copied while it is still in place.
  const RefPtr<Sprite> held(sprite);
  Node* parent = sprite->parent();
  auto timer = ProgressTimer::create(held);
  timer->setReverse(true);
  timer->setAnchorPoint(sprite->anchorPoint());
  timer->setPosition(sprite->position());
  parent->addChild(timer, sprite->localZOrder());
  sprite->removeFromParent();
  return timer;
}

// Look-up

Node* UITools::getNodeByName(Node* parent, Str name) { return parent ? parent->childByName(name) : nullptr; }

Vec2 UITools::transformPoint(const Node* node) {
  const Size size = node->getContentSize();
  const Vec2 anchor = node->anchorPoint();
  // Position (100, 50), anchor (0.5, 0.5) and size 40 x 20 give (80, 40). The node's own scale and
  // rotation don't enter into it.
  return node->position() - Vec2{anchor.x * size.width, anchor.y * size.height};
}
