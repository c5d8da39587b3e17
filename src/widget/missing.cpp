// What the widgets don't do yet.
#include "base/Pending.h"
#include "widget/MessageContainer.h"

using namespace engine;

// Stands for a whole function body, so a definition is its signature followed by the macro,
// without a semicolon. The argument is what the function returns after PENDING(): false, or {} for
// an empty value. With no argument it becomes a plain return, as the void functions need.
#define NOT_YET(...)    \
  {                     \
    PENDING();          \
    return __VA_ARGS__; \
  }

namespace GGAME {
// Chat lines
bool MessageContainer::init() NOT_YET(false) void MessageContainer::setMessage(const Message&, float)
    NOT_YET() std::string MessageContainer::getFullPrefix(const Message&)
        NOT_YET({}) std::string MessageContainer::getPrefix(const Message&)
            NOT_YET({}) std::string MessageContainer::getName(const Message&)
                NOT_YET({}) bool MessageContainer::specialName(MessageTypeEnum)
                    NOT_YET(false) Color4B MessageContainer::getTextColorByType(MessageTypeEnum) const
    NOT_YET({}) Color3B MessageContainer::getBackgroundByType(MessageTypeEnum) const
    NOT_YET({}) void MessageContainer::sendPrivateChatName() NOT_YET() void MessageContainer::highLightName(bool)
        NOT_YET()
}  // namespace GGAME
