// One chat message as a widget: who says it, what, on how many lines, in the colours of its type.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/layout.h"
#include "widget/GMessageListInterface.h"

namespace GGAME {

class MessageContainer : public engine::Layout {
 public:
  static engine::RefPtr<MessageContainer> create() { return engine::create<MessageContainer>(); }
  bool init() override;
  void setMessage(const Message& message, float width);  // once

  static std::string getFullPrefix(const Message& message);
  static std::string getPrefix(const Message& message);  // of the first line, before the name
  static std::string getName(const Message& message);    // on which one can click
  static bool specialName(MessageTypeEnum type);         // has it such a name?
  engine::Color4B getTextColorByType(MessageTypeEnum type) const;
  engine::Color3B getBackgroundByType(MessageTypeEnum type) const;

  void sendPrivateChatName();
  void highLightName(bool on);

  GMessageListInterface* listener = nullptr;
  bool passive = false;  // takes no touches; set it before the message

 private:
  Message message_;
  float fontSize_ = 0, maxWidth_ = 0;
  engine::Layout *upperBackground_ = nullptr, *lastLineBackground_ = nullptr;  // of two lines and more
  engine::Label *prefixLabel_ = nullptr, *nameLabel_ = nullptr;
  engine::Widget* nameTouchArea_ = nullptr;
  bool mousePressed_ = false;
};

}  // namespace GGAME
