#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"

namespace GGAME {

GDialogChatMobile* GLayer_GameUIMobile::getDialogChatMobile() {
  PENDING();
  return nullptr;
}

void GLayer_GameUIMobile::privateChat(Text /*name*/) { PENDING(); }

}  // namespace GGAME
