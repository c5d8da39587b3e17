#include "model/chat/TypedLine.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/utf8.h"

namespace GMODEL {

using namespace GGAME;

Message parseTypedLine(const std::string& typed) {
  constexpr std::pair<std::string_view, MessageTypeEnum> prefixes[] = {
      {ChatPrefix::team, MSG_TEAM}, {ChatPrefix::guild, MSG_GUILD}, {ChatPrefix::shout, MSG_SHOUT}};
  for (const auto& [prefix, type] : prefixes) {
    if (typed.starts_with(prefix)) return {.type = type, .content = typed.substr(prefix.size())};
  }
  if (typed.starts_with('@')) {
    constexpr int commandLength = 3;
    const engine::Utf8Text text(typed);
    if (text.sub(0, commandLength) == GSET::text(TextKey::cmd_sound)) {
      return {.type = MSG_SOUND, .content = text.sub(commandLength)};
    }
  }
  if (typed.starts_with(ChatPrefix::privateLine)) {
    const size_t blank = std::min(typed.find(' '), typed.size());
    return {.type = MSG_PRIVATE_OUT,
            .target = typed.substr(1, blank - 1),
            .content = typed.substr(std::min(blank + 1, typed.size()))};
  }
  return {.type = MSG_SAY, .content = typed};
}

}  // namespace GMODEL
