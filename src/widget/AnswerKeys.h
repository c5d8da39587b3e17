// How windows hear of Enter, Escape and Tab.
#pragma once

#include <functional>

#include "engine/scene/node.h"

namespace GGAME {

/// True when the text that is being typed stands elsewhere: then Enter is for the window with the text, whatever lies
/// in front of it, and an Escape in front of it only ends the typing.
bool isTypingOutside(const engine::Node& window);

struct AnswerKeys {
  using Answer = std::function<bool()>;  // false: the key goes on to what lies beneath

  Answer enter, escape, tab;
  bool isModal = false;                // no other key goes on, either,
  const bool* leavesDigits = nullptr;  // but digits may, to the belt
  /// Of a dialog: may Enter be meant for the chat? It is so from the moment when a text elsewhere has taken one, since
  /// who writes line after line presses the next one soon.
  bool* leavesEnter = nullptr;
  bool isChat = false;  // it alone hears an Enter that a dialog has left while nobody was typing
};

/// While the window is in sight. Give each key once.
void answerKeys(engine::Node* window, AnswerKeys keys);

/// From the box that is being edited to the next one in the window, and from the last to the first. False: none is.
bool openNextBox(const engine::Node& window);

}  // namespace GGAME
