/*
 * Shows the small map with its name, position and tip, and hands clicks and pointer positions to
 * the minimap model. The model holds the map's state and calls back: addMapSprite brings the
 * picture, changeMapMode sets the size, and updateLocationTips fills the tip.
 */
#include "ui/desktop/map/SmallMapView.h"

#include <utility>

#include "base/TextKeys.h"
#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "widget/UITools.h"
#include "widget/text/GLableOutline.h"

using namespace engine;

namespace GGAME {
namespace {

// Compared with the event's button number, so the order must stay 0, 1, 2.
enum Button { Left, Right, Middle };
constexpr float inset = 3;  // of the texts

GMODEL::MinimapModel* model() { return GMODEL::models()->getMinimapModel(); }

}  // namespace

bool SmallMapView::init() {
  if (!Widget::init()) return false;
  setName("smallMap");
  setAnchorPoint({0, 0});
  name_ = addLabel(14, 10);
  position_ = addLabel(14, 10);
  tip_ = addLabel(12, 20);
  tip_->setAnchorPoint({1, 1});
  tip_->setVisible(false);
  // Set after the labels are made, because the callbacks write to them.
  model()->notify = this;
  listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                       .up = [this](MouseEvent* event) { onMouseUp(event); },
                       .move = [this](MouseEvent* event) { onMouseMove(event); }});
  return true;
}

CE::GLableOutline* SmallMapView::addLabel(float fontSize, int z) {
  const auto label = CE::GLableOutline::createWithSystemFont("", fontPath, fontSize);
  addChild(label, z);
  return label;
}

void SmallMapView::setLocation(const std::string& name, const std::string& position) {
  name_->setString(name);
  position_->setString(position);
}

void SmallMapView::addMapSprite(Sprite* holder, int z) { addChild(holder, z); }

void SmallMapView::changeMapMode(Sprite* holder, Mode mode) {
  // Any other mode counts as closed: the width stays and the height becomes 0. A map 200 wide then
  // measures 200 by 0, and the position keeps its right edge at 197.
  const bool isOpen = mode == Small || mode == Big;
  const Size size = isOpen ? holder->getContentSize() : Size{getContentSize().width, 0};
  setContentSize(size);
  // On an open map the texts stand on its lower edge; on a closed one they hang below it.
  name_->setAnchorPoint({0, isOpen ? 0.f : 1.f});
  name_->setPosition(inset, 0);
  position_->setAnchorPoint({1, isOpen ? 0.f : 1.f});
  position_->setPosition(size.width - inset, 0);
  tip_->setVisible(false);
  // The parent takes the new size first, since the refit then works on the parent.
  parent()->setContentSize(size);
  engine::LayoutFile::refit(parent());  // the frame
}

void SmallMapView::updateLocationTips(const std::string& text, Vec2 point) {
  tip_->setString(text);
  tip_->setPosition(point);
  tip_->setVisible(true);
}

void SmallMapView::onMouseDown(MouseEvent* event) {
  // Remembers where the press began, as only a press and a release that both lie on the map make a
  // click.
  pressed_ = isMouseMove(event->location());
  if (pressed_) event->stop();
}

void SmallMapView::onMouseUp(MouseEvent* event) {
  // Read and cleared in one step, before any return, so that no old press is left for the next
  // release.
  const bool wasPressed = std::exchange(pressed_, false);
  if (event->mark) return setMouseMoveBright(false);
  if (!wasPressed || !isMouseMove(event->location())) return;
  event->stop();
  UITools::playClick(UITools::SoundSmall);
  if (event->button == Left) model()->switchMap();
  if (event->button == Right) model()->switchOpacity();
  // The model gets the point in the map's own coordinates, as it does for showLocation.
  if (event->button == Middle) model()->startTrace(toLocal(event->location()));
}

void SmallMapView::onMouseMove(MouseEvent* event) {
  const bool isOver = isMouseMove(event->location());
  setMouseMoveBright(isOver);
  if (!isOver) return tip_->setVisible(false);
  // Reached only with the pointer over the map; moves elsewhere hide the tip and leave the event
  // unmarked.
  event->mark = 1;
  model()->showLocation(toLocal(event->location()));
}

}  // namespace GGAME
