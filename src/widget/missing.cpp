// What the widgets don't do yet.
#include "base/Pending.h"
#include "widget/AlphaButton.h"
#include "widget/CEditBox.h"
#include "widget/CommonDialog.h"
#include "widget/CommonInputDialog.h"
#include "widget/CustomScrollBar.h"
#include "widget/GCommonUI.h"
#include "widget/GDialogListPopMenu.h"
#include "widget/GLableOutline.h"
#include "widget/GMultiListPopMenuMobil.h"
#include "widget/GMyInputBox.h"
#include "widget/GScrollViewBarExtend.h"
#include "widget/GScrollViewCycleList.h"
#include "widget/MessageContainer.h"
#include "widget/MultiListPopMenu.h"
#include "widget/PopTip.h"
#include "widget/SensitiveSprite.h"
#include "widget/TouchableLabel.h"
#include "widget/UITools.h"

using namespace engine;

#define NOT_YET(...) \
  {                  \
    PENDING();       \
    return __VA_ARGS__; \
  }

// UITools
void UITools::playClick(int) NOT_YET()
void UITools::updateQuorinScale(Node*) NOT_YET()
float UITools::getScaleWinSizeMax() NOT_YET(1)
void UITools::rectifyLabelFont(Label*) NOT_YET()
void UITools::rectifyTextFont(Text*) NOT_YET()
void UITools::rectifyTextFont(Node*, Str) NOT_YET()
void UITools::rectifyLabelFontNpc(Label*, float) NOT_YET()
void UITools::addNodeClickListener(Widget*, Callback) NOT_YET()
void UITools::addNodeScaleClickListener(Widget*, Callback, int) NOT_YET()
void UITools::addNodeTargetScaleClickListener(Widget*, Callback, int) NOT_YET()
void UITools::addNodeTouchListener(Widget*, Callback, Callback, Callback) NOT_YET()
void UITools::addNodeThreeTouchListener(Widget*, Callback, int, HoverCallback) NOT_YET()
void UITools::addNodeThreeTouchListener(Node*, Str, Callback, int, HoverCallback) NOT_YET()
void UITools::addNodeTouchBeginIntercept(Widget*, std::function<bool(Widget*, Event*)>) NOT_YET()
Widget* UITools::addCreateClickLayout(Node*, Callback, int) NOT_YET(nullptr)
void UITools::addTouchMoveLayout(Widget*, Callback) NOT_YET()
void UITools::addEscKeyListener(Node*, std::function<bool(Node*)>) NOT_YET()
void UITools::addMouseRightListener(Widget*, std::function<void(Widget*, int, int)>) NOT_YET()
void UITools::addMouseStopPropagation(Widget*) NOT_YET()
void UITools::addMouseMoveStopPropagation(Widget*, HoverCallback) NOT_YET()
void UITools::addMouseMoveTipDialogLayout(Widget*, std::function<void(int, int)>) NOT_YET()
void UITools::scrollMouse(ScrollView*, float) NOT_YET()
Label* UITools::createLabel(Node*, Str, int, Color4B) NOT_YET(nullptr)
RefPtr<CE::GLableOutline> UITools::createGLableOutline(Node*, Str) NOT_YET(nullptr)
RefPtr<Button> UITools::createButton(Node*, Str, Str, Str, int) NOT_YET(nullptr)
RefPtr<ImageView> UITools::createImageView(Node*, Str, int) NOT_YET(nullptr)
RefPtr<ImageView> UITools::createImageView(Node*, Str, Rect, int) NOT_YET(nullptr)
Layout* UITools::createLayout(Node*) NOT_YET(nullptr)
AlphaButton* UITools::createButtonClose(Node*, Callback) NOT_YET(nullptr)
AlphaButton* UITools::createAlphaImage(Node*, Str) NOT_YET(nullptr)
RefPtr<ImageView> UITools::createImageCheckBox(Str, Str, Callback) NOT_YET(nullptr)
CE::GMyInputBox* UITools::createEditBoxOnly(Node*, Str, int, int, int, bool, Color4B) NOT_YET(nullptr)
CE::GMyInputBox* UITools::createEditBox(Node*, Str, int, int, int, bool, Color4B) NOT_YET(nullptr)
CE::GMyInputBox* UITools::createEditBoxOther(Node*, int, int, int, bool) NOT_YET(nullptr)
ProgressTimer* UITools::createPropTimer(Sprite*) NOT_YET(nullptr)
Node* UITools::getNodeByName(Node*, Str) NOT_YET(nullptr)
Vec2 UITools::transformPoint(const Node*) NOT_YET({})

// Sprites
void PicturePixels::read(const Image*) NOT_YET()
bool PicturePixels::isBlank(int, int) const NOT_YET(false)
bool CloseArea::press(Vec2) NOT_YET(false)
bool CloseArea::release(Vec2) NOT_YET(false)

namespace GCORE {
bool TouchableSprite::init() NOT_YET(false)
bool TouchableSprite::captureMouseEvent(MouseEvent*) NOT_YET(false)
Vec2 TouchableSprite::getTouchPoint(MouseEvent*) NOT_YET({})
Vec2 TouchableSprite::getTouchPointInSprite(MouseEvent*) NOT_YET({})
void TouchableSprite::onMouseDown(MouseEvent*) NOT_YET()
void TouchableSprite::onMouseUp(MouseEvent*) NOT_YET()
void TouchableSprite::onMouseMove(MouseEvent*) NOT_YET()
bool TouchableSprite::onTouchBegan(Touch*, Event*) NOT_YET(false)
bool TouchableSprite::capturePoint(Vec2) NOT_YET(false)
bool TouchableSprite::checkVisible() const NOT_YET(false)
bool UISprite::init(Str) NOT_YET(false)
bool UISprite::updateFile(Str) NOT_YET(false)
void UISprite::toggle() NOT_YET()
void UISprite::show() NOT_YET()
void UISprite::close() NOT_YET()
void UISprite::raiseUp() NOT_YET()
bool UISprite::captureMouseEvent(MouseEvent*) NOT_YET(false)
bool UISprite::onTouchBegan(Touch*, Event*) NOT_YET(false)
bool UISprite::capturePoint(Vec2) NOT_YET(false)
bool UISprite::dragExclude(MouseEvent*) const NOT_YET(false)
bool UISprite::dragExclude(Touch*) const NOT_YET(false)
bool UISprite::superMouseDown(MouseEvent*) NOT_YET(false)
bool UISprite::superMouseMove(MouseEvent*) NOT_YET(false)
bool UISprite::superMouseUp(MouseEvent*) NOT_YET(false)
bool UISprite::superTouchBegan(Touch*, Event*) NOT_YET(false)
bool UISprite::superTouchMoved(Touch*, Event*) NOT_YET(false)
bool UISprite::superTouchEnded(Touch*, Event*) NOT_YET(false)
bool UISprite::onCloseUp(Vec2) NOT_YET(false)
bool UISprite::isCloseTouched(Touch*, Event*) NOT_YET(false)
}  // namespace GCORE

bool SensitiveSprite::init() NOT_YET(false)
void SensitiveSprite::mouseDown(MouseEvent*) NOT_YET()
void SensitiveSprite::mouseUp(MouseEvent*) NOT_YET()
bool SensitiveSprite::onTouchBegan(Touch*, Event*) NOT_YET(false)
void SensitiveSprite::onTouchEnded(Touch*, Event*) NOT_YET()
bool SensitiveSprite::capturePoint(Vec2) NOT_YET(false)
bool SensitiveSprite::inBlank(Vec2) const NOT_YET(false)

bool AlphaButton::init(Str, Str, Str, bool) NOT_YET(false)
void AlphaButton::addClickListener(std::function<void(Widget*)>, int) NOT_YET()
void AlphaButton::addMouseMoveListener(std::function<void(Widget*, bool)>) NOT_YET()
void AlphaButton::setTouchHighlight() NOT_YET()
void AlphaButton::addButtonText(Str, float, float, float) NOT_YET()
bool AlphaButton::onTouchBegan(Touch*, Event*) NOT_YET(false)

// Typing
namespace CE {
RefPtr<GMyInputBox> GMyInputBox::create(Str, Str, float, float, float, Color4B, Color4B, Color4B, bool, float)
    NOT_YET(nullptr)
bool GMyInputBox::initBox(Str, Str, float, float, float, Color4B, Color4B, Color4B, bool, float) NOT_YET(false)
void GMyInputBox::setInputMode(int) NOT_YET()
void GMyInputBox::setPosition(Vec2) NOT_YET()
void GMyInputBox::editBoxBegan(EditBox*) NOT_YET()
void GMyInputBox::editBoxChanged(EditBox*, Str) NOT_YET()
void GMyInputBox::editBoxReturn(EditBox*) NOT_YET()
}  // namespace CE

namespace GGAME {
RefPtr<CEditBox> CEditBox::create(Size, RefPtr<NineSprite>) NOT_YET(nullptr)
bool CEditBox::init(Size) NOT_YET(false)
bool CEditBox::init(Size, RefPtr<NineSprite>) NOT_YET(false)
bool CEditBox::init(Size, Str, int) NOT_YET(false)
void CEditBox::initLocal() NOT_YET()
void CEditBox::onMouseDown(MouseEvent*) NOT_YET()
bool CEditBox::captureMouseEvent(MouseEvent*) const NOT_YET(false)
void CEditBox::initMouseCursorSprite() NOT_YET()

bool TouchableLabel::init() NOT_YET(false)
void TouchableLabel::setString(Str) NOT_YET()
std::string TouchableLabel::getString() const NOT_YET({})
void TouchableLabel::setTextColor(Color4B, Color4B) NOT_YET()
void TouchableLabel::setFontSize(float) NOT_YET()
void TouchableLabel::enableUnderline(bool) NOT_YET()
void TouchableLabel::setTag(int) NOT_YET()
void TouchableLabel::setCustomContentSizeWidth(float) NOT_YET()
void TouchableLabel::mouseDown(MouseEvent*) NOT_YET()
void TouchableLabel::mouseUp(MouseEvent*) NOT_YET()
bool TouchableLabel::onTouchBegan(Touch*, Event*) NOT_YET(false)
void TouchableLabel::onTouchEnded(Touch*, Event*) NOT_YET()

// Ready-made widgets
std::string GCommonUI::getStringByTag(Str) NOT_YET({})
Text* GCommonUI::createText(bool, Node*, Str, int) NOT_YET(nullptr)
Text* GCommonUI::createTextTag(bool, Node*, Str) NOT_YET(nullptr)
Label* GCommonUI::createLabel(bool, Node*, Str, int) NOT_YET(nullptr)
Label* GCommonUI::createLabel(bool, Node*, Str, int, Color4B) NOT_YET(nullptr)
Label* GCommonUI::createLabelTag(bool, Node*, Str, int) NOT_YET(nullptr)
Label* GCommonUI::createLabelTag(bool, Node*, Str, int, Color4B) NOT_YET(nullptr)
Label* GCommonUI::createBMFont(Node*, Str, Str) NOT_YET(nullptr)
ImageView* GCommonUI::createImageView(Node*, Str) NOT_YET(nullptr)
ImageView* GCommonUI::createImageView(Node*, Str, Rect) NOT_YET(nullptr)
Sprite* GCommonUI::createSprite(Node*, Str) NOT_YET(nullptr)
Sprite* GCommonUI::createSprite(Node*, Str, Color3B) NOT_YET(nullptr)
Layout* GCommonUI::createLayout(Node*) NOT_YET(nullptr)
Button* GCommonUI::createButton(Node*, Str, Str, Str) NOT_YET(nullptr)
Widget* GCommonUI::createSingleButton(Node*, Str, Size) NOT_YET(nullptr)
Widget* GCommonUI::createSingleButtonTouch(Node*, Str, Size, Callback) NOT_YET(nullptr)
Widget* GCommonUI::createSingleButton(Node*, Size, Callback, Str, Str) NOT_YET(nullptr)
void GCommonUI::addNodeClickListener(Widget*, Callback) NOT_YET()
CE::GMyInputBox* GCommonUI::createEditBox(bool, Node*, Str, int, float, float, int, int, Size) NOT_YET(nullptr)
bool GCommonUI::exmpTouch(const Node*, const Node*, float, float) NOT_YET(false)

// Dialogs
bool CommonDialog::init() NOT_YET(false)
void CommonDialog::setTips(Str) NOT_YET()
void CommonDialog::setTipType(TipType) NOT_YET()
void CommonDialog::show() NOT_YET()
void CommonDialog::dismiss() NOT_YET()
void CommonDialog::onKeyPressed(int, Event*) NOT_YET()
void CommonDialog::onKeyReleased(int, Event*) NOT_YET()
void CommonDialog::onMouseDown(MouseEvent*) NOT_YET()
void CommonDialog::onMouseUp(MouseEvent*) NOT_YET()
void CommonDialog::onMouseMove(MouseEvent*) NOT_YET()
bool CommonDialog::onTouchBegan(Touch*, Event*) NOT_YET(false)
void CommonDialog::answer(std::function<void()>&) NOT_YET()
bool CommonInputDialog::init() NOT_YET(false)
void CommonInputDialog::setTips(Str) NOT_YET()
void CommonInputDialog::setMaxLength(int) NOT_YET()
void CommonInputDialog::setInputType(int) NOT_YET()
void CommonInputDialog::show() NOT_YET()
void CommonInputDialog::onConfirmClick() NOT_YET()
void CommonInputDialog::onCancelClick() NOT_YET()
bool PopTip::init() NOT_YET(false)
void PopTip::setTips(Str) NOT_YET()

// Scrolling
bool CustomScrollBar::init() NOT_YET(false)
bool CustomScrollBar::init(Str, Str, Str, Str, Str, Str) NOT_YET(false)
void CustomScrollBar::addScrollerThumbTwoSprite(Str) NOT_YET()
void CustomScrollBar::setHeight(int) NOT_YET()
void CustomScrollBar::computeAllHeight() NOT_YET()
void CustomScrollBar::doScroll(int) NOT_YET()
void GScrollViewExtend::scrollMouse(float) NOT_YET()
void GScrollViewExtend::onSizeChanged() NOT_YET()
void GScrollViewExtend::updateScrollBar(Vec2) NOT_YET()
bool GScrollViewBarExtend::init(GScrollViewExtend*, Size) NOT_YET(false)
void GScrollViewBarExtend::createClickButton(Str, Str, Str, Str, int) NOT_YET()
void GScrollViewBarExtend::createBackground(Str, int) NOT_YET()
void GScrollViewBarExtend::createBackground(Str, Rect, int) NOT_YET()
void GScrollViewBarExtend::setBackgroundSize(Size) NOT_YET()
void GScrollViewBarExtend::createBarImage(Str, Rect, Size, int) NOT_YET()
void GScrollViewBarExtend::createBarImage(Str, Str, int) NOT_YET()
void GScrollViewBarExtend::createBarImageStartDir(bool) NOT_YET()
void GScrollViewBarExtend::onScrolled(Vec2) NOT_YET()
void GScrollViewBarExtend::onTopClick(Widget*) NOT_YET()
void GScrollViewBarExtend::onBottonClick(Widget*) NOT_YET()
bool GScrollViewCycleList::init() NOT_YET(false)
void GScrollViewCycleList::setItemModel(RefPtr<Widget>) NOT_YET()
void GScrollViewCycleList::updateViewByMaxNum(int) NOT_YET()
void GScrollViewCycleList::onSizeChanged() NOT_YET()
void GScrollViewCycleList::updateScrollBar(Vec2) NOT_YET()

// Menus
bool GDialogListPopMenu::init() NOT_YET(false)
void GDialogListPopMenu::initLayoutBg() NOT_YET()
void GDialogListPopMenu::setMenuPoint(float, float) NOT_YET()
void GDialogListPopMenu::setMenuAnchorPoint(float, float) NOT_YET()
float GDialogListPopMenu::getMenuHeight() const NOT_YET(0)
void GDialogListPopMenu::addItem(const std::vector<std::string>&) NOT_YET()
void GDialogListPopMenu::addItem(const std::vector<std::string>&, const std::vector<int>&) NOT_YET()
bool GDialogListPopMenu::onTouchBegan(Touch*, Event*) NOT_YET(false)
bool ListPopMenu::init() NOT_YET(false)
void ListPopMenu::addItems(const std::vector<std::string>&) NOT_YET()
void ListPopMenu::onItemClick(Widget*) NOT_YET()
void ListPopMenu::onMouseDown(MouseEvent*) NOT_YET()
void ListPopMenu::onMouseMove(MouseEvent*) NOT_YET()
void ListPopMenu::onMouseUp(MouseEvent*) NOT_YET()
bool ListPopMenu::onTouchBegan(Touch*, Event*) NOT_YET(false)
void MultiListPopMenu::addLevel2Menu(unsigned char, const std::vector<std::string>&) NOT_YET()
void MultiListPopMenu::show(Node*, Vec2) NOT_YET()
void MultiListPopMenu::dismissLevel2Menu() NOT_YET()
void MultiListPopMenu::showLevel2Menu(int) NOT_YET()
int MultiListPopMenu::indexOfItems(MouseEvent*) const NOT_YET(-1)
void MultiListPopMenu::onItemClick(Widget*) NOT_YET()
void MultiListPopMenu::onMouseDown(MouseEvent*) NOT_YET()
void MultiListPopMenu::onMouseMove(MouseEvent*) NOT_YET()
void MultiListPopMenu::onMouseUp(MouseEvent*) NOT_YET()
void MultiListPopMenu::onPopMenuItemClick(int) NOT_YET()
bool GListPopMenuMobile::init() NOT_YET(false)
void GListPopMenuMobile::addItems(const std::vector<std::string>&) NOT_YET()
void GListPopMenuMobile::onItemClick(Widget*) NOT_YET()
bool GListPopMenuMobile::onTouchBegan(Touch*, Event*) NOT_YET(false)
bool GMultiListPopMenuMobil::init() NOT_YET(false)
void GMultiListPopMenuMobil::addLevel2Menu(unsigned char, const std::vector<std::string>&) NOT_YET()
void GMultiListPopMenuMobil::onLevel1Click(int) NOT_YET()
void GMultiListPopMenuMobil::onLevel2Click(int) NOT_YET()

// Chat lines
bool MessageContainer::init() NOT_YET(false)
void MessageContainer::setMessage(const Message&, float) NOT_YET()
std::string MessageContainer::getFullPrefix(const Message&) NOT_YET({})
std::string MessageContainer::getPrefix(const Message&) NOT_YET({})
std::string MessageContainer::getName(const Message&) NOT_YET({})
bool MessageContainer::specialName(MessageTypeEnum) NOT_YET(false)
Color4B MessageContainer::getTextColorByType(MessageTypeEnum) const NOT_YET({})
Color3B MessageContainer::getBackgroundByType(MessageTypeEnum) const NOT_YET({})
void MessageContainer::sendPrivateChatName() NOT_YET()
void MessageContainer::highLightName(bool) NOT_YET()
}  // namespace GGAME
