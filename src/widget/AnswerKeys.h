// How windows hear of Enter, Escape and Tab.
#pragma once

#include <functional>

#include "engine/scene/node.h"

namespace GGAME {

/// True when the text that is being typed stands elsewhere: then Enter and Escape end that, and answer no window.
bool isTypingOutside(const engine::Node& window);

struct AnswerKeys {
  using Answer = std::function<bool()>;  // false: the key goes on to what lies beneath

  Answer enter, escape, tab;
  bool isModal = false;                        // no other key goes on, either
  std::function<const engine::Node*()> annex;  // a part of the window that lies elsewhere, or null
};

/// While the window is in sight. Give them once.
void answerKeys(engine::Node* window, AnswerKeys keys);

}  // namespace GGAME
