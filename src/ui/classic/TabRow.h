// Tabs side by side, of which one is open.
#pragma once

#include <initializer_list>

#include "engine/ui/checkbox.h"
#include "engine/ui/layout.h"

namespace GGAME {

/// Its position is its upper left corner.
class TabRow : public engine::Layout {
 public:
  /// A tab "x" has the pictures prefix + "x_normal.png" and prefix + "x_selected.png". The first is open at first.
  static engine::RefPtr<TabRow> create(engine::Str prefix, std::initializer_list<const char*> names, float gap,
                                       std::function<void(int index)> onOpened);
};

}  // namespace GGAME
