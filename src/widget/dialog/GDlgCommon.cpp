#include "widget/dialog/GDlgCommon.h"

#include "engine/scene/director.h"
#include "widget/GSpriteTool.h"
#include "widget/dialog/DialogParts.h"

using namespace engine;

namespace CE {

GDlgCommon::GDlgCommon(Str picturePath) : dialogBackground(Sprite::create(picturePath)) {
  if (!dialogBackground) return;
  const Size size = dialogBackground->getContentSize();  // an even one lies on whole pixels when it is centred
  dialogBackground->setContentSize({float(int(size.width) & ~1), float(int(size.height) & ~1)});
}

GDlgCommon::GDlgCommon(RefPtr<SpriteFrame> frame) : dialogBackground(Sprite::createWithFrame(std::move(frame))) {}

bool GDlgCommon::init() {
  if (!Layer::init() || !dialogBackground) return false;
  setContentSize(dialogBackground->getContentSize());
  const Size screen = Director::visibleSize();
  dialogBackground->setAnchorPoint({0.5f, 0.5f});
  dialogBackground->setPosition(screen.width / 2, screen.height / 2);
  addChild(dialogBackground, 0);
  return true;
}

void GDlgCommon::listenToKeys() {
  listen(KeyHandlers{.pressed = [this](int key, Event* event) { onKeyPressed(key, event); }});
}

void GDlgCommon::onKeyPressed(int key, Event* event) {
  if (key != key::Tab && !GGAME::DialogParts::isEnter(key)) return;
  if (!dialogBackground || !GASSIST::GSpriteTool::isVisible(dialogBackground, 10)) return;
  event->stop();
  key == key::Tab ? onTabPressed() : onEnterPressed();
}

}  // namespace CE
