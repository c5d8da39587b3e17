// The players behind the lines of the chat.
#pragma once

#include <vector>

#include "model/chat/Message.h"

namespace GGAME::speakers {

void showBubble(const Message& message);  // over the head of whoever said it aloud, if he is on the map

// What can be done about the other player of a line
std::vector<std::string> menuTexts();
void onMenuItem(int item, const Message& message);

}  // namespace GGAME::speakers
