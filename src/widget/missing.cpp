// What the widgets don't do yet.
#include "base/Pending.h"
#include "widget/CommonDialog.h"
#include "widget/CommonInputDialog.h"
#include "widget/GMyInputBox.h"
#include "widget/MessageContainer.h"
#include "widget/PopTip.h"

using namespace engine;

#define NOT_YET(...)    \
  {                     \
    PENDING();          \
    return __VA_ARGS__; \
  }

// UITools

// Sprites

namespace GCORE {}  // namespace GCORE

// Typing
namespace CE {}  // namespace CE

namespace GGAME {
// Dialogs
bool CommonDialog::init() NOT_YET(false) void CommonDialog::setTips(Str)
    NOT_YET() void CommonDialog::setTipType(TipType) NOT_YET() void CommonDialog::show()
        NOT_YET() void CommonDialog::dismiss() NOT_YET() void CommonDialog::onKeyPressed(int, Event*)
            NOT_YET() void CommonDialog::onKeyReleased(int, Event*)
                NOT_YET() void CommonDialog::onMouseDown(MouseEvent*)
                    NOT_YET() void CommonDialog::onMouseUp(MouseEvent*)
                        NOT_YET() void CommonDialog::onMouseMove(MouseEvent*)
                            NOT_YET() bool CommonDialog::onTouchBegan(Touch*, Event*)
                                NOT_YET(false) void CommonDialog::answer(std::function<void()>&)
                                    NOT_YET() bool CommonInputDialog::init()
                                        NOT_YET(false) void CommonInputDialog::setTips(Str)
                                            NOT_YET() void CommonInputDialog::setMaxLength(int)
                                                NOT_YET() void CommonInputDialog::setInputType(int)
                                                    NOT_YET() void CommonInputDialog::show()
                                                        NOT_YET() void CommonInputDialog::onConfirmClick()
                                                            NOT_YET() void CommonInputDialog::onCancelClick()
                                                                NOT_YET() bool PopTip::init()
                                                                    NOT_YET(false) void PopTip::setTips(Str) NOT_YET()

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
