// What the widgets don't do yet.
#include "base/Pending.h"
#include "widget/CommonDialog.h"
#include "widget/CommonInputDialog.h"
#include "widget/GDialogListPopMenu.h"
#include "widget/GMultiListPopMenuMobil.h"
#include "widget/GMyInputBox.h"
#include "widget/MessageContainer.h"
#include "widget/MultiListPopMenu.h"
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

    // Menus
    bool GDialogListPopMenu::init() NOT_YET(false) void GDialogListPopMenu::initLayoutBg()
        NOT_YET() void GDialogListPopMenu::setMenuPoint(float, float)
            NOT_YET() void GDialogListPopMenu::setMenuAnchorPoint(float, float)
                NOT_YET() float GDialogListPopMenu::getMenuHeight() const
    NOT_YET(0) void GDialogListPopMenu::addItem(const std::vector<std::string>&)
        NOT_YET() void GDialogListPopMenu::addItem(const std::vector<std::string>&, const std::vector<int>&)
            NOT_YET() bool GDialogListPopMenu::onTouchBegan(Touch*, Event*) NOT_YET(false) bool ListPopMenu::init()
                NOT_YET(false) void ListPopMenu::addItems(const std::vector<std::string>&)
                    NOT_YET() void ListPopMenu::onItemClick(Widget*)
                        NOT_YET() void ListPopMenu::onMouseDown(MouseEvent*)
                            NOT_YET() void ListPopMenu::onMouseMove(MouseEvent*)
                                NOT_YET() void ListPopMenu::onMouseUp(MouseEvent*)
                                    NOT_YET() bool ListPopMenu::onTouchBegan(Touch*, Event*)
                                        NOT_YET(false) void MultiListPopMenu::addLevel2Menu(
                                            unsigned char, const std::vector<std::string>&)
                                            NOT_YET() void MultiListPopMenu::show(Node*, Vec2)
                                                NOT_YET() void MultiListPopMenu::dismissLevel2Menu()
                                                    NOT_YET() void MultiListPopMenu::showLevel2Menu(int)
                                                        NOT_YET() int MultiListPopMenu::indexOfItems(MouseEvent*) const
    NOT_YET(-1) void MultiListPopMenu::onItemClick(Widget*) NOT_YET() void MultiListPopMenu::onMouseDown(MouseEvent*)
        NOT_YET() void MultiListPopMenu::onMouseMove(MouseEvent*)
            NOT_YET() void MultiListPopMenu::onMouseUp(MouseEvent*)
                NOT_YET() void MultiListPopMenu::onPopMenuItemClick(int) NOT_YET() bool GListPopMenuMobile::init()
                    NOT_YET(false) void GListPopMenuMobile::addItems(const std::vector<std::string>&)
                        NOT_YET() void GListPopMenuMobile::onItemClick(Widget*)
                            NOT_YET() bool GListPopMenuMobile::onTouchBegan(Touch*, Event*)
                                NOT_YET(false) bool GMultiListPopMenuMobil::init()
                                    NOT_YET(false) void GMultiListPopMenuMobil::addLevel2Menu(
                                        unsigned char, const std::vector<std::string>&)
                                        NOT_YET() void GMultiListPopMenuMobil::onLevel1Click(int)
                                            NOT_YET() void GMultiListPopMenuMobil::onLevel2Click(int) NOT_YET()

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
