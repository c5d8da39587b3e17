/*
 * Fills the packaged and the delivered texts through one parser and looks keys up in them.
 */
#include "data/StringConfigMgr.h"

#include <charconv>

#include "engine/base/log.h"
#include "engine/io/files.h"
#include "engine/io/json.h"

namespace GSET {

void StringConfigMgr::read() {
  constexpr auto name = "preconfig/pre_string_config.json";
  const std::string text = engine::Files::readText(name);
  packaged_ = parse(name, text.data(), text.size());
}

void StringConfigMgr::read(const char* data, int len) { delivered_ = parse("cfg_const_string.json", data, len); }

// Builds a new table that replaces the old one, so keys absent from the new text are gone.
StringConfigMgr::Table StringConfigMgr::parse(const char* name, const char* data, size_t length) {
  engine::Json document;
  if (!document.parse(data, length)) engine::log("%s cannot be read", name);
  Table table;
  for (auto& key : document.keys()) {
    std::string text;
    if (document.Get(key, text)) table.emplace(key, std::move(text));
  }
  return table;
}

std::string StringConfigMgr::find(const Table& table, std::string_view key) {
  const auto found = table.find(key);
  if (found != table.end()) return found->second;
  // Silent while the table is empty, so asking before it is read logs nothing.
  if (!table.empty() && !key.empty()) engine::logMissing("text", std::string(key));
  return "";
}

// from_chars writes only on success: "12 x" gives 12, while a missing text, a leading blank or
// plus sign, or an overflow leaves the fallback.
int number(std::string_view key, int otherwise) {
  const std::string digits = text(key);
  std::from_chars(digits.data(), digits.data() + digits.size(), otherwise);
  return otherwise;
}

}  // namespace GSET
