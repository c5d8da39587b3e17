// One chat message as a widget: who says it, what, on how many lines, in the colours of its type.
#pragma once

#include "base/LabelSize.h"
#include "engine/scene/label.h"
#include "engine/ui/layout.h"
#include "ui/common/chat/GMessageListInterface.h"

namespace GGAME {

/// A touch on the name opens the list's menu about that player, one elsewhere begins a private line to him.
class MessageContainer : public engine::Layout {
 public:
  static engine::RefPtr<MessageContainer> create() { return engine::create<MessageContainer>(); }
  bool init() override;
  void setMessage(const Message& message, float width);  // once

  static std::string getFullPrefix(const Message& message);  // all that stands before the content
  static std::string getPrefix(const Message& message);      // what of it stands before the name
  static std::string getName(const Message& message);
  static bool specialName(MessageTypeEnum type);  // has it a name that one can click?
  engine::Color4B getTextColorByType(MessageTypeEnum type) const;
  engine::Color3B getBackgroundByType(MessageTypeEnum type) const;

  const std::string& speaker() const;  // or to whom it was whispered
  void sendPrivateChatName();
  void highLightName(bool on);

  GMessageListInterface* listener = nullptr;
  bool passive = false;  // takes no touches; set it before the message

 private:
  void createBackground(const LabelSize& layout);
  void createContent(const LabelSize& layout);
  float createSpeaker(std::string& line, float top);
  void createNameTouchArea();
  void createColorful(float width);
  float widthOf(engine::Str text) const;
  engine::Layout* addGround(engine::Rect box);
  engine::Label* addText(engine::Str text, engine::Vec2 upperLeft, engine::Color4B color, int z);

  // On the desktop
  void listenToMouse();
  void onMouseUp(engine::MouseEvent* event);
  bool isAccepted(engine::MouseEvent* event) const;
  bool inNameArea(engine::MouseEvent* event) const;
  bool inLineArea(engine::MouseEvent* event) const;

  Message message_;
  float fontSize_ = 0, rowHeight_ = 0;
  float scale_ = 1;  // of the screen: texts are drawn, and so measured, that much larger and shown smaller
  std::vector<engine::Layout*> grounds_;  // behind the text: the line itself, or one for its last row and one above
  engine::Label* nameLabel_ = nullptr;
};

}  // namespace GGAME
