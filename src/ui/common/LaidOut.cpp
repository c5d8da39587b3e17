/*
 * Turns a layout file into the content of a widget. Both loaders end in adopt(), which fails when
 * the file gave no layout.
 */
#include "ui/common/LaidOut.h"

#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "engine/ui/layoutfile.h"

namespace GGAME {

bool LaidOut::loadLayout(const std::string& name) { return adopt(engine::LayoutFile::load(look.file(name))); }

bool LaidOut::loadFullScreen(const std::string& name) {
  return adopt(engine::LayoutFile::load(look.file(name), engine::Director::visibleSize()));
}

bool LaidOut::adopt(engine::RefPtr<engine::Layout> layout) {
  if (!Widget::init() || !layout) return false;
  // A plain pointer; the layout lives on as a child of this widget.
  layout_ = layout;
  addChild(layout);
  setAnchorPoint({0, 0});
  setContentSize(layout->getContentSize());
  return true;
}

engine::Node* LaidOut::standIn(const std::string& path, engine::RefPtr<engine::Node> node) {
  engine::logMissing("a node of a layout", path);
  // Kept here but not added as a child: it is never drawn, yet the pointer that need() returns
  // stays valid as long as this object.
  return standIns_.emplace_back(std::move(node));
}

engine::Widget* LaidOut::onClick(const std::string& path, Act act) {
  engine::Widget* button = need(path);
  kit::onClick(button, std::move(act));
  return button;
}

}  // namespace GGAME
