#include "ui/common/entry/FormKeyboard.h"

#include <algorithm>

namespace GGAME {

void FormKeyboard::update(Boxes inSight) {
  if (std::exchange(last_, inSight.data()) == inSight.data() || inSight.empty()) return;
  const auto empty = std::ranges::find_if(inSight, [](const auto* box) { return box->getString().empty(); });
  if (empty != inSight.end()) return (*empty)->openBoxKeyboard();
  inSight.back()->openBoxKeyboard();
  inSight.back()->selectAll();
}

void FormKeyboard::leave() {
  if (auto* editor = engine::TextInput::attached()) editor->detachWithIME();
}

}  // namespace GGAME
