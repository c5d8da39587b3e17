// The little language in which NPCs talk to the classic panel: lines end at "\", "<label/@command>" can be clicked, and
// by touch a line may begin with its place, "(/Lx,y)".
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace GGAME {

struct NPCContentItem {
  std::string text, command;  // plain text has no command
  int x = 0, y = 0;           // from the upper left; both above 0, or it goes with the flow

  bool operator==(const NPCContentItem&) const = default;
};
using NpcRow = std::vector<NPCContentItem>;

/// A row for each line. Whatever is broken stays plain text.
std::vector<NpcRow> decodeNpcMarkup(std::string_view markup, bool withPlaces);

}  // namespace GGAME
