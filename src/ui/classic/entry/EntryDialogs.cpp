/*
 * Shows one dialog at a time in the middle of a scene.
 */
#include "ui/classic/entry/EntryDialogs.h"

#include "engine/scene/director.h"
#include "world/GGameMgr.h"

namespace GGAME {

void EntryDialogs::show(engine::RefPtr<CommonDialog> dialog) {
  constexpr int z = 10000;
  // The form loses the keyboard before the dialog comes; giveKeyboard then passes it no boxes
  // while a child with this tag is there.
  keyboard_.leave();
  scene_->removeChildByTag(tag);
  if (!dialog) return;
  const float scale = GGameMgr::isMobile() ? Screen::classicScale : 1;
  const engine::Size screen = engine::Director::winSize(), size = dialog->getContentSize();
  dialog->setScale(scale);
  dialog->setPosition(std::trunc((screen.width - scale * size.width) / 2),
                      std::trunc((screen.height - scale * size.height) / 2));
  dialog->setTag(tag);
  scene_->addChild(dialog, z);
}

}  // namespace GGAME
