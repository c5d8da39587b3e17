#include "ui/classic/entry/EntryDialogs.h"

#include "engine/scene/director.h"
#include "ui/common/entry/FormKeyboard.h"
#include "world/GGameMgr.h"

namespace GGAME {

void EntryDialogs::show(TipType type, Question question) {
  constexpr int z = 10000;
  if (CommonDialog::delays(scene_->childByTag(tag), [=, this] { show(type, question); })) return;
  FormKeyboard::leave();
  scene_->removeChildByTag(tag);
  const auto dialog = CommonDialog::create(type, std::move(question));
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
