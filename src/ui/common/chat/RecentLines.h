// As many of the newest lines of the chat as there is room for.
#pragma once

#include <vector>

#include "engine/ui/layout.h"
#include "model/chat/Message.h"

namespace GGAME {

class RecentLines : public engine::Layout {
 public:
  bool init() override;
  void add(const Message& message);  // whoever said it aloud gets his bubble

 private:
  void stackLines();

  std::vector<Node*> lines_;  // the oldest first
};

}  // namespace GGAME
