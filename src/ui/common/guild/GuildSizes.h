// In what the guild windows of two families differ, beyond their layouts.
#pragma once

namespace GGAME {

struct GuildSizes {
  float leastName;    // the width of a short name's item
  float nameStep;     // from one line of names to the next
  float leastTitles;  // the width of the menu of titles,
  float titleMargin;  // and what it adds to the longest
};

}  // namespace GGAME
