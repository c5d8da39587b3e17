/*
 * Fetches the touch chat panel from the host by its panel id and hands it the name for a private
 * chat.
 */
#include "ui/classic/chat/GDialogChatMobile.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"

namespace GGAME {

GDialogChatMobile* GLayer_GameUIMobile::getDialogChatMobile() { return host_->get<GDialogChatMobile>(Panel::Chat); }

void GLayer_GameUIMobile::privateChat(Text name) { getDialogChatMobile()->privateChat(name); }

}  // namespace GGAME
