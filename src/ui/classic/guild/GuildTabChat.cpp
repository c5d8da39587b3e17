/*
 * Appends the guild's messages as lines of text, drops the oldest ones and then shows the end of
 * the list.
 */
#include "ui/classic/guild/GuildTabChat.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "widget/GCommonUI.h"

namespace GGAME {
namespace {
constexpr int mostLines = 100;
constexpr engine::Size lineSize{530, 26};
}  // namespace

bool GuildTabChat::init() {
  if (!GuildTabBase::init()) return false;
  setPadding(20, 10, 0, 0);
  setItemsMargin(5);
  return true;
}

void GuildTabChat::addChats(const std::vector<Message>& messages) {
  int added = 0;
  for (const Message& message : messages) {
    if (message.type != MSG_GUILD) continue;
    auto* text = GCommonUI::createText(
        true, this,
        GSET::text(TextKey::msg_guild) + (message.name.empty() ? "" : message.name + ":") + message.content);
    // The area is measured before scaling: at a scale of 0.5 a width of 1060 fills the 530 of the
    // line.
    text->setArea({lineSize.width / text->scale(), lineSize.height / text->scale()});
    ++added;
  }
  checkMessageCount(added);
  jumpToBottom();
}

/// Leaves room for as many again.
void GuildTabChat::checkMessageCount(int added) {
  if (added < 1) return;
  // The new lines are already counted: 98 lines of which 3 are new give 98 + 3 - 100 = 1 to
  // remove, and 97 stay. The smaller value keeps the loop from removing more lines than there are.
  for (int surplus = std::min(childCount(), childCount() + added - mostLines); surplus > 0; --surplus) removeItem(0);
}

}  // namespace GGAME
