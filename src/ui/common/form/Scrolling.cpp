/*
 * Puts a scrolling view over a place of a layout and gives it a bar. Both kinds of view go through
 * install, which sets up finger, wheel and bar alike; after that one takes over finished content
 * and the other a model for its rows.
 */
#include "ui/common/form/Scrolling.h"

#include "world/GGameMgr.h"

namespace GGAME::form {
namespace {

constexpr float wheelStep = 60;

void addBar(engine::Node* place, GScrollViewExtend* view) {
  constexpr engine::Rect middle{4, 12, 4, 16};
  const engine::Size size = place->getContentSize();
  const auto bar = GScrollViewBarExtend::create(view, {barWidth, size.height});
  bar->createClickButton("ui/scroll.up1.png", "ui/scroll.down1.png", "ui/scroll.up2.png", "ui/scroll.down2.png");
  bar->createBackground("ui/scroll.groove.png", middle);
  // Shorter than the bar by barWidth: at a height of 200 the groove has 172.
  bar->setBackgroundSize({12, size.height - barWidth});
  bar->createBarImage("ui/scroll.thumb.png", middle, {20, 40});
  bar->setPosition(size.width - barWidth, 0);
  place->addChild(bar);
  view->barExtend = bar.get();
}

void install(engine::Node* place, GScrollViewExtend* view) {
  view->setAnchorPoint({0, 0});
  view->setContentSize(place->getContentSize());
  // The view's own bar is off, since addBar places another beside it.
  view->setBarEnabled(false);
  view->setTouchEnabled(GGameMgr::isMobile());
  view->listen(engine::MouseHandlers{.scroll = [view](engine::MouseEvent* event) {
    // The wheel counts only over this view, and the event stops here so that nothing else scrolls
    // with it.
    if (!view->isMouseMove(event->location())) return;
    event->stop();
    view->scrollMouse(event->scrollY * wheelStep);
  }});
  place->addChild(view);
  addBar(place, view);
}

}  // namespace

GScrollViewExtend* scrollContent(engine::Node* place) {
  const auto view = GScrollViewExtend::create();
  // Keeps the content alive between its old parent and the view.
  const engine::RefPtr<engine::Node> content(place->childByName("content"));
  install(place, view);
  if (!content) return view;
  content->removeFromParent();
  view->addChild(content);
  view->setInnerContainerSize(content->getContentSize());
  view->jumpToTop();
  return view;
}

GScrollViewCycleList* scrollRows(engine::Node* place, engine::Widget* model) {
  const auto list = GScrollViewCycleList::create();
  install(place, list);
  list->setItemModel(engine::RefPtr<engine::Widget>(model));
  model->removeFromParent();
  return list;
}

}  // namespace GGAME::form
