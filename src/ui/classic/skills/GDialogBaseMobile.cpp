/*
 * Draws a dialog frame from an upper and a lower edge of three pieces each, with a stretched
 * centre between them, and handles touches on it. init creates the pieces once, and
 * updateDialogSize arranges them for any size, so a derived dialog can call it again after init. A
 * press raises the dialog, and a move drags it if draggable is set.
 */
#include "ui/classic/skills/GDialogBaseMobile.h"

#include "ui/classic/corners/CornerPieces.h"
#include "widget/Kit.h"
#include "widget/button/UISprite.h"

using namespace engine;

namespace GGAME {
namespace {

std::string file(Str name) { return "ui/mobile/dialog/" + name + ".png"; }

}  // namespace

bool GDialogBaseMobile::init() {
  if (!Layout::init()) return false;
  setScale(Screen::touchScale);
  setAnchorPoint({0, 1});
  setPosition(0, 710);
  // The pieces must exist before the size is set, since the layout is worked out from the sizes of
  // their pictures.
  initLayoutBg();
  updateDialogSize({600, 400});
  setTouchEnabled(true);
  setTouchListener([this](Widget*, int kind) { onTouch(kind); });
  return true;
}

void GDialogBaseMobile::initLayoutBg() {
  top_ = addEdge("top", {39, 25, 42, 27});
  bottom_ = addEdge("bottom", {39, 25, 42, 8});
  centre_ = kit::stretched(this, file("dialog_center"), {}, {}, {{28, 6, 30, 8}});
  // Closing only hides the dialog, so it can be shown again with its contents.
  close_ =
      kit::button(this, file("btn_close"), file("btn_close"), {.anchor = kit::middle}, [this] { setVisible(false); });
  close_->setName("close");
  title_ = kit::label(this, "", {.anchor = kit::middle}, {182, 170, 121}, 22, Screen::touchScale);
}

GDialogBaseMobile::Edge GDialogBaseMobile::addEdge(const std::string& side, Rect capInsets) {
  const std::string start = "dialog_" + side;
  return {kit::picture(this, file(start + "_left"), {}), kit::stretched(this, file(start + "_fix"), {}, {}, capInsets),
          kit::picture(this, file(start + "_right"), {})};
}

void GDialogBaseMobile::updateDialogSize(Size size) {
  setContentSize(size);
  // The left corners set the heights of both edges, and the centre takes what remains between
  // them.
  const float above = top_.left->getContentSize().height, below = bottom_.left->getContentSize().height;
  placeEdge(top_, size.height - above);
  placeEdge(bottom_, 0);
  centre_->setPosition(0, below);
  centre_->setContentSize({size.width, size.height - above - below});
  close_->setPosition(size.width - 50, size.height - 30);
  title_->setPosition(size.width / 2, size.height - 30);
}

void GDialogBaseMobile::placeEdge(const Edge& edge, float y) const {
  const Size left = edge.left->getContentSize();
  // The corners keep their size and the middle is stretched to fill the gap. In a dialog 600 wide,
  // corners of 40 would leave a middle of 520 starting at 40.
  const float right = getContentSize().width - edge.right->getContentSize().width;
  edge.left->setPosition(0, y);
  edge.middle->setPosition(left.width, y);
  edge.middle->setContentSize({right - left.width, left.height});
  edge.right->setPosition(right, y);
}

void GDialogBaseMobile::onTouch(int kind) {
  if (kind == TouchBegan) {
    // The counter goes up with each press, so the dialog touched last gets the highest order so
    // far.
    setLocalZOrder(uiLayerZOrder++);
    placeAtPress_ = position();
  } else if (kind == TouchMoved && draggable) {
    // The place is worked out from where the dialog stood at the press plus the whole way of the
    // finger, so no rounding or clamping adds up between moves.
    UIGeometry::dragWithinScreen(this, placeAtPress_ + UIGeometry::distanceBeside(this, touchStart(), touchPosition()));
  }
}

}  // namespace GGAME
