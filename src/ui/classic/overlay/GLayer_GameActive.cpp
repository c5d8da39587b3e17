/*
 * Puts an AdvertDialog on a fully opaque backdrop and lets the enter key do the same as the
 * dialog's button.
 */
#include "ui/classic/overlay/GLayer_GameActive.h"

#include "ui/classic/overlay/AdvertDialog.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"

namespace GGAME {

bool GLayer_GameActive::init(const std::string& advert) {
  if (!initBackdrop(255)) return false;
  const engine::Size size = getContentSize();
  // Rounded down to whole units: a layer 801 wide has its centre at 400, not 400.5.
  const engine::Vec2 centre{std::floor(size.width / 2), std::floor(size.height / 2)};
  auto* dialog = kit::put(this, engine::create<AdvertDialog>(), {centre, kit::middle, 1});
  if (GGameMgr::isMobile()) dialog->setScale(Screen::classicScale);
  dialog->setContent(advert);
  answerKeys(this, {.enter = [dialog] { return dialog->onConfirmClick(), true; }, .isModal = true});
  return true;
}

}  // namespace GGAME
