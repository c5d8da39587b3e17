// The chat panel of the classic touch HUD: the lines so far, filters, a box to write in.
#pragma once

#include <array>

#include "engine/ui/layout.h"
#include "ui/common/chat/SlidingChat.h"

namespace GGAME {

class GDialogChatMobile : public engine::Layout, public SlidingChat {
 public:
  static engine::RefPtr<GDialogChatMobile> create() { return engine::create<GDialogChatMobile>(); }
  GDialogChatMobile() : SlidingChat(this) {}
  bool init() override;  // hidden

  void privateChat(const std::string& name);        // begins a line to him
  bool isFilteredOut(MessageTypeEnum type) const;   // such lines reach neither this panel nor the HUD
  bool touchLayoutOther(engine::Vec2 world) const;  // on the panel or its tab?

 private:
  static constexpr size_t filterCount = 5;

  void setShown(bool shown) override;
  bool say(const std::string& line) override { return sendMessage(line); }
  void addGround();
  void addFilter(size_t index);
  void addInput();
  void addButton(const char* textKey, engine::Vec2 at, std::function<void()> act);
  void switchFilter(size_t index);

  engine::Widget* tab_ = nullptr;
  std::array<engine::Node*, filterCount> filterMarks_{};  // visible while the filter drops lines
};

}  // namespace GGAME
