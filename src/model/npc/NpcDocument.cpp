/*
 * Turns the server's JSON into an NpcDocument. The text is either a set of new label texts or a
 * full page with a head and items, and the first form wins when both are there. Fields go through
 * small readers that supply defaults, and lengths, the font size and the number of entries are
 * held within the limits of NpcDocument.
 */
#include "model/npc/NpcDocument.h"

#include <algorithm>

#include "engine/io/json.h"

namespace GMODEL {
namespace {

using engine::Json;

// The fallback is also the place the value is read into, so for a missing key it comes back
// unchanged.
int number(const Json& from, const char* key, int fallback = 0) {
  from.GetCompatible(key, fallback);
  return fallback;
}

// Holds the length between 0 and longestSide: -5 becomes 0 and 9000 becomes 4096.
float length(const Json& from, const char* key, int fallback) {
  return float(std::clamp(number(from, key, fallback), 0, NpcDocument::longestSide));
}

std::vector<Json> entriesOf(const Json& document, const char* key) {
  const Json list = document.value(key, Json());
  // Anything but an array gives no entries, and those after the first mostItems are left out.
  std::vector<Json> entries(list.isArray() ? size_t(std::min(list.size(), NpcDocument::mostItems)) : 0);
  for (size_t index = 0; index < entries.size(); ++index) list.Get(int(index), entries[index]);
  return entries;
}

std::string tipLinesOf(const Json& item) {
  std::string lines;
  // Empty tips leave no blank line: with only tip1 and tip3 given, the result has two lines.
  for (const char* key : {"tip1", "tip2", "tip3", "tip4", "tip5"})
    if (const std::string line = item.value(key, ""); !line.empty()) lines += lines.empty() ? line : "\n" + line;
  return lines;
}

NpcItem itemOf(const Json& item) {
  // A missing channel counts as 255, so an item without any colour is white.
  const auto channel = [&](const char* key) { return uint8_t(number(item, key, 255)); };
  // The tip depends on tip0 and tip1 alone; an item with just tip3 has tip lines but hasTip stays
  // false. inTypeId tells a missing key from a 0, which the other ids don't. The switches are on
  // for exactly 1.
  return {.box = {float(number(item, "x")), float(number(item, "y")), length(item, "w", 10), length(item, "h", 10)},
          .color = {channel("r"), channel("g"), channel("b"), 255},
          .text = item.value("text", ""),
          .lmid = item.value("lmid", ""),
          .event = item.value("event", ""),
          .siteUrl = item.value("siteUrl", ""),
          .tipTitle = item.value("tip0", ""),
          .tipLines = tipLinesOf(item),
          .hasTip = !item.value("tip0", "").empty() || !item.value("tip1", "").empty(),
          .aniId = number(item, "aniId"),
          .imgId = number(item, "imgId"),
          .inpId = number(item, "inpId"),
          .goodId = number(item, "goodId"),
          .butId = number(item, "butId"),
          .goodImgId = number(item, "goodImgId"),
          .fashionGoodsId = number(item, "fashionGoodsId"),
          .inpLeg = number(item, "inpLeg"),
          .inpMode = number(item, "inpMode"),
          .inTypeId = item.has("inTypeId") ? std::optional(number(item, "inTypeId")) : std::nullopt,
          .lit = number(item, "butSta") == 1,
          .blinks = number(item, "blink") == 1,
          .follows = number(item, "auto") == 1,
          .fitsText = number(item, "var") == 1,
          .isDefault = number(item, "devent") == 1};
}

}  // namespace

NpcDocument::NpcDocument(const std::string& text) {
  const Json document(text);
  // The key's presence decides. If its value is no array, localModify is set but empty, and info
  // stays unset.
  if (document.has("localModify")) {
    localModify = std::vector<NewText>();
    for (const Json& entry : entriesOf(document, "localModify"))
      localModify->emplace_back(entry.value("lmid", ""), entry.value("text", ""));
    return;
  }
  const Json head = document.value("info", Json());
  if (!head.isObject()) return;
  info = Info{.id = number(head, "id"),
              .fontSize = std::clamp(number(head, "fsize", 12), 1, largestFont),
              .tab = number(head, "tab", 1),
              .size = {length(head, "w", 450), length(head, "h", 208)},
              .localEvent = head.value("localEvent", ""),
              .uuid = head.value("uuid", "")};
  for (const Json& entry : entriesOf(document, "data")) items.push_back(itemOf(entry));
}

}  // namespace GMODEL
