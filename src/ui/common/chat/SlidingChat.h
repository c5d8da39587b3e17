// What a chat panel for fingers does: it slides in from the left, keeps the lines, and has menus of the channels and
// about a player.
#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "engine/ui/widget.h"
#include "ui/common/chat/GMessageListInterface.h"

namespace CE {
class GMyInputBox;
}

namespace GGAME {

class ChatHistory;
class GDialogListPopMenu;

class SlidingChat : public GMessageListInterface {
 public:
  void openDialog();  // or closes it; nothing while it slides
  /// By a tap on the HUD's lines, and by Enter, which begins to write. The panel may not be there yet.
  static void openFrom(engine::Widget* lines, std::function<SlidingChat*()> panel);
  bool isOpen() const { return panel_->isVisible() && !moving_; }

  void addItem(const Message& message);
  bool sendMessage(const std::string& typed);  // why it is refused stands only here

  using GMessageListInterface::showDialog;
  void showDialog(Message message, engine::Vec2 world) override;
  void onPopMenuItemClick(int item);

 protected:
  explicit SlidingChat(engine::Widget* panel) : panel_(panel) {}

  virtual void setShown(bool shown) = 0;
  virtual bool say(const std::string& line) = 0;  // false: it is refused
  void showUnseen();                              // the panel calls it when it comes into sight

  // Once the panel has its size and scale
  void addHistory(engine::Node* holder);
  void addMenus();
  void toggleChannelMenu();
  void beginLine(const std::string& text);  // in sight, ready for the rest of it
  void sendLine();                          // a refused one stays in the box
  void listenToKeys();                      // Enter begins a line and sends it, Escape closes the panel

  CE::GMyInputBox* inputBox_ = nullptr;  // the panel makes it

 private:
  void beginLine();
  GDialogListPopMenu* addMenu(const std::vector<std::string>& texts, int z, std::function<void(int)> onItem);
  void slideTo(float x, bool stays);

  engine::Widget* const panel_;
  ChatHistory* history_ = nullptr;
  std::deque<Message> unseen_;  // came while it was hidden; made into lines when it opens
  GDialogListPopMenu *channelMenu_ = nullptr, *playerMenu_ = nullptr;
  Message menuMessage_;
  bool moving_ = false;
};

}  // namespace GGAME
