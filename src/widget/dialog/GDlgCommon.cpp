/*
 * Puts a picture in the middle of the visible screen as the ground of a dialog. The constructors
 * only obtain the picture; init places it, and fails if there is none. Enter and Tab reach the
 * virtual handlers only once a subclass has called listenToKeys.
 */
#include "widget/dialog/GDlgCommon.h"

#include "engine/scene/director.h"
#include "widget/AnswerKeys.h"

using namespace engine;

namespace CE {

GDlgCommon::GDlgCommon(Str picturePath) : dialogBackground(Sprite::create(picturePath)) {
  if (!dialogBackground) return;
  const Size size = dialogBackground->getContentSize();  // an even one lies on whole pixels when it is centred
  // Clearing the lowest bit rounds down to an even number: 301 becomes 300, whose half is a whole
  // 150.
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
  GGAME::answerKeys(
      this, {.enter = [this] { return onEnterPressed(), true; }, .tab = [this] { return onTabPressed(), true; }});
}

}  // namespace CE
