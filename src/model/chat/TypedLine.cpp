#include "model/chat/TypedLine.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/utf8.h"

namespace GMODEL {

using namespace GGAME;

namespace {

/// Input methods for Chinese write some signs, or all of them and the blank, twice as wide.
std::string withPlainSigns(const std::string& typed) {
  std::string plain;
  for (size_t from = 0, to = 0; from < typed.size(); from = to) {
    const char32_t character = engine::nextCodePoint(typed, to);
    if (character == U'　') {
      plain += ' ';
    } else if (character >= U'！' && character <= U'～') {
      plain += static_cast<char>(character - U'！' + '!');
    } else {
      plain.append(typed, from, to - from);
    }
  }
  return plain;
}

}  // namespace

Message parseTypedLine(const std::string& typed) {
  constexpr std::pair<std::string_view, MessageTypeEnum> prefixes[] = {
      {ChatPrefix::team, MSG_TEAM}, {ChatPrefix::guild, MSG_GUILD}, {ChatPrefix::shout, MSG_SHOUT}};
  const std::string plain = withPlainSigns(typed);
  const engine::Utf8Text text(typed);
  const auto behind = [&text](int characters) { return text.sub(characters); };
  for (const auto& [prefix, type] : prefixes) {
    if (plain.starts_with(prefix)) return {.type = type, .content = behind(int(prefix.size()))};
  }
  if (plain.starts_with('@')) {
    constexpr int commandLength = 3;
    if (engine::Utf8Text(plain).sub(0, commandLength) == GSET::text(TextKey::cmd_sound)) {
      return {.type = MSG_SOUND, .content = behind(commandLength)};
    }
  }
  if (plain.starts_with(ChatPrefix::privateLine)) {
    const std::string target = plain.substr(1, plain.find(' ') - 1);
    const int length = engine::Utf8Text(target).length();
    // Names may hold such signs, too. Who types even the slash wide, types all of them so.
    const bool isSpelled = typed.starts_with(ChatPrefix::privateLine);
    return {.type = MSG_PRIVATE_OUT, .target = isSpelled ? text.sub(1, length) : target, .content = behind(length + 2)};
  }
  return {.type = MSG_SAY, .content = typed};
}

}  // namespace GMODEL
