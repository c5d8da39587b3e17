// The line below the chat: Enter opens and sends it, Up and Down bring back what was said, "/" answers a whisper.
#pragma once

#include "widget/text/GMyInputBox.h"

namespace GGAME {

class ChatInput : public CE::GMyInputBox {
 public:
  /// Who takes the lines and remembers them. An empty line brings nothing back.
  struct Keeper {
    std::function<bool(const std::string&)> send;  // false: it is refused, and stays
    std::function<std::string()> earlier, later;
    std::function<void()> opened = [] {};
  };

  /// Fills the place. The backdrop is shown while something is typed or stands there.
  static ChatInput* addTo(Node* place, Node* backdrop, Keeper keeper);

  void begin(const std::string& text);  // unless it is empty

 private:
  void onKeyPressed(int key);
  void onKeyReleased(int key);
  void recall(const std::function<std::string()>& next);

  Keeper keeper_;
};

}  // namespace GGAME
