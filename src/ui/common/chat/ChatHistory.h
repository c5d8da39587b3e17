// The last hundred lines of the chat, to scroll through.
#pragma once

#include <vector>

#include "ui/common/chat/GMessageListInterface.h"
#include "widget/scroll/GScrollViewExtend.h"

namespace GGAME {

/// Takes the glare off the white and bright grounds of the lines below that node.
void tintLikePaper(engine::Node* parentOfLines);

class ChatHistory : public GScrollViewExtend {
 public:
  static constexpr size_t mostLines = 101;

  static engine::RefPtr<ChatHistory> create(engine::Size size, GMessageListInterface* list);

  /// Who reads the newest line sees this one too; who has scrolled back keeps his place.
  void add(const Message& message);
  void showNewest();
  size_t lineCount() const { return lines_.size(); }

 private:
  bool isAllBy(const std::string& speaker) const;

  GMessageListInterface* list_ = nullptr;
  std::vector<Node*> lines_;  // the oldest first
};

}  // namespace GGAME
