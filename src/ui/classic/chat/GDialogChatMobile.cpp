#include "ui/classic/chat/GDialogChatMobile.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/chat/SystemLine.h"
#include "ui/classic/TouchPieces.h"
#include "widget/UITools.h"
#include "widget/button/UISprite.h"
#include "widget/text/GMyInputBox.h"
#include "world/GGameMgr.h"

using namespace engine;
using namespace TextKey;

namespace GGAME {
namespace {

using namespace TouchPieces;

constexpr Size leastSize{600, 720};
constexpr Rect groundInsets{10, 10, 20, 20};
constexpr const char *recess = "ui/mobile/chat/chat_inner_bg.png", *tabPicture = "ui/mobile/chat/chat_btn_left.png";
constexpr const char *buttonUp = "ui/mobile/dialog/h_btn_normal.png",
                     *buttonDown = "ui/mobile/dialog/h_btn_pressed.png";
constexpr Color4B captionColor{255, 190, 139};

constexpr struct {
  const char *caption, *notice;
  MessageTypeEnum drops;
} filters[] = {
    {mobile_chat_public_chat, main_tip_acc_public_info, MSG_SAY},
    {mobile_chat_propaganda, main_tip_ref_pro_info, MSG_SHOUT},
    {mobile_chat_private_chat, main_tip_ref_private_info, MSG_PRIVATE_IN},
    {mobile_chat_guild, main_tip_ref_guild_info, MSG_GUILD},
    {mobile_chat_auto, main_tip_auto_pro_info, MSG_NONE},
};

}  // namespace

bool GDialogChatMobile::init() {
  if (!Layout::init()) return false;
  setName("chat");
  setScale(GGameMgr::getInstance()->touchScale);
  setContentSize({leastSize.width, std::max(leastSize.height, Director::visibleSize().height / scale())});
  setTouchEnabled(true);
  setVisible(false);

  addGround();
  for (size_t i = 0; i < filterCount; ++i) addFilter(i);
  addInput();
  addButton(mobile_chat_world, {78, 39}, [this] { toggleChannelMenu(); });
  addButton(mobile_chat_send, {518, 39}, [this] {
    sendMessage(inputBox_->getString());
    inputBox_->setString("");
  });
  addMenus();
  UITools::addCreateClickLayout(
      this, [this](Widget*) { setLocalZOrder(uiLayerZOrder++); }, 100);
  return true;
}

void GDialogChatMobile::addGround() {
  const auto [width, height] = getContentSize();
  tab_ = GCommonUI::createButton(this, tabPicture, tabPicture, "");
  tab_->setName("tab");
  tab_->setPosition(618, height - 353);
  whenTapped(tab_, [this] { openDialog(); });

  addStretched(this, "ui/mobile/chat/chat_bg.png", groundInsets, {0, 0, width, height});
  addStretched(this, recess, groundInsets, {150, 77, 437, height - 88});
  Layout* lines = GCommonUI::createLayout(this);
  UITools::_updateNodeUIPointAnchorSize(lines, 160, 83, 0, 0, 420, height - 100);
  addHistory(lines);
}

void GDialogChatMobile::addFilter(size_t index) {
  Widget* button = addCentred(this, buttonDown, {78, getContentSize().height - 68 - 70 * float(index)});
  filterMarks_[index] = addOverlay(button, buttonUp);
  addCentred(filterMarks_[index], "ui/mobile/chat/chat_muted.png", {122, 47});
  addCaption(button, filters[index].caption, 22, captionColor);
  whenTapped(button, [this, index] { switchFilter(index); });
}

void GDialogChatMobile::addInput() {
  Widget* ground = addStretched(this, recess, groundInsets, {150, 12, 295, 54});
  const auto box =
      CE::GMyInputBox::create("", fontPath, 24, 280, 30, color::black, color::blue, color::white, false, scale());
  box->setName("input");
  box->setPlaceText(GSET::text(mobile_chat_edit_tip));
  box->setInputMode(CE::GMyInputBox::ModeSingleLine);
  UITools::_updateNodeUIPointAnchorSize(box, 8, 28, 0, 0.5f);
  ground->addChild(box);
  inputBox_ = box;
}

void GDialogChatMobile::addButton(const char* textKey, Vec2 at, std::function<void()> act) {
  Button* button = GCommonUI::createButton(this, buttonUp, buttonDown, buttonDown);
  button->setPosition(at);
  addCaption(button, textKey, 22, captionColor);
  whenTapped(button, std::move(act));
}

void GDialogChatMobile::setShown(bool shown) {
  setVisible(shown);
  if (!shown) return;
  setLocalZOrder(uiLayerZOrder++);
  showUnseen();
}

bool GDialogChatMobile::touchLayoutOther(Vec2 world) const { return isMouseMove(world) || tab_->isMouseMove(world); }

void GDialogChatMobile::privateChat(const std::string& name) {
  if (!name.empty()) inputBox_->setString(ChatPrefix::privateLine + name + " ");
}

void GDialogChatMobile::switchFilter(size_t index) {
  const bool drops = !filterMarks_[index]->isVisible();
  filterMarks_[index]->setVisible(drops);
  GMODEL::addSystemLine(
      "[" + GSET::text(drops ? main_tip_close : main_tip_open) + GSET::text(filters[index].notice) + "]", MSG_TIP);
}

bool GDialogChatMobile::isFilteredOut(MessageTypeEnum type) const {
  for (size_t i = 0; i < filterCount; ++i) {
    if (filters[i].drops == type) return filterMarks_[i]->isVisible();
  }
  return false;
}

}  // namespace GGAME
