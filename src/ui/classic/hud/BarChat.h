// The chat of the main bar: its lines, the line to type, the switches of the channels and the menu of commands.
#pragma once

#include <vector>

#include "engine/ui/layout.h"

namespace GGAME {

class BarTips;
class ChatInput;
class MessageList;

class BarChat : public engine::Node {
 public:
  using Node::init;
  bool init(BarTips& tips);
  void privateChat(const std::string& name);

 private:
  void addLines();
  void addInput();
  bool send(const std::string& line);
  std::string recall(int step);
  void repeatTypedLine();

  void addSwitches(BarTips& tips);
  void addCommandMenu();
  void showCommandMenu(bool shown);
  void onMouseOverMenu(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent* event);

  MessageList* lines_ = nullptr;
  ChatInput* input_ = nullptr;
  std::vector<std::string> history_;
  int historyCursor_ = 0;
  engine::Layout* menu_ = nullptr;
  Node* menuSwitch_ = nullptr;
};

}  // namespace GGAME
