/*
 * Assembles the touch chat panel: filters at the left, lines at the right, input and buttons at
 * the foot, and a tab that opens it. The mark on each filter button is also its state:
 * switchFilter flips its visibility, and isFilteredOut reads it for each message type. SlidingChat
 * supplies sending, history and menus, and calls back through setShown.
 */
#include "ui/classic/chat/GDialogChatMobile.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/chat/SystemLine.h"
#include "widget/Kit.h"
#include "widget/Palette.h"
#include "widget/button/UISprite.h"

using namespace engine;
using namespace TextKey;

namespace GGAME {
namespace {

constexpr Size leastSize{600, 720};
constexpr Rect groundInsets{10, 10, 20, 20};
constexpr const char *recess = "ui/mobile/chat/chat_inner_bg.png", *tabPicture = "ui/mobile/chat/chat_btn_left.png";
constexpr const char *buttonUp = "ui/mobile/dialog/h_btn_normal.png",
                     *buttonDown = "ui/mobile/dialog/h_btn_pressed.png";

// One row per filter button, from top to bottom; filterCount has to match, as it sizes the marks
// and bounds the loops.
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
  setScale(Screen::touchScale);
  // The size is in units before scaling, so the screen height is divided by the scale, which must
  // be set by now. At scale 1.5 a screen 1200 high gives 800; one 900 high gives 600 and is raised
  // to 720.
  setContentSize({leastSize.width, std::max(leastSize.height, Director::visibleSize().height / scale())});
  setTouchEnabled(true);
  setVisible(false);

  addGround();
  for (size_t i = 0; i < filterCount; ++i) addFilter(i);
  addInput();
  addButton(mobile_chat_world, {78, 39}, [this] { toggleChannelMenu(); });
  addButton(mobile_chat_send, {518, 39}, [this] { sendLine(); });
  listenToKeys();
  addMenus();
  UITools::addCreateClickLayout(
      this, [this](Widget*) { setLocalZOrder(uiLayerZOrder++); }, 100);
  return true;
}

void GDialogChatMobile::addGround() {
  const auto [width, height] = getContentSize();
  // Centred at 618 while the panel is 600 wide, so it sticks out at the right edge. It is added
  // before the ground, which therefore covers the part that lies inside.
  tab_ = kit::button(this, tabPicture, tabPicture, {{618, height - 353}, kit::middle}, [this] { openDialog(); });
  tab_->setName("tab");

  kit::stretched(this, "ui/mobile/chat/chat_bg.png", {}, {width, height}, groundInsets);
  kit::stretched(this, recess, {{150, 77}}, {437, height - 88}, groundInsets);
  Layout* lines = kit::put(this, Layout::create(), {{160, 83}});
  lines->setContentSize({420, height - 100});
  addHistory(lines);
}

void GDialogChatMobile::addFilter(size_t index) {
  // Counted down from the top edge, 70 apart, so the buttons stay at the top when the panel is
  // taller.
  const Vec2 place{78, getContentSize().height - 68 - 70 * float(index)};
  Widget* button = kit::image(this, buttonUp, {place, kit::middle});
  filterMarks_[index] = kit::picture(button, "ui/mobile/chat/chat_off.png", kit::centreOf(button));
  filterMarks_[index]->setName("img");
  filterMarks_[index]->setVisible(false);
  kit::picture(filterMarks_[index], "ui/mobile/chat/chat_muted.png", {{122, 47}, kit::middle});
  kit::caption(button, GSET::text(filters[index].caption), palette::paper, 22, scale());
  kit::onTap(button, [this, index] { switchFilter(index); });
}

void GDialogChatMobile::addInput() {
  Node* ground = kit::stretched(this, recess, {{150, 12}}, {295, 54}, groundInsets);
  inputBox_ = kit::input(ground, "input", {{8, 28}, {0, 0.5f}}, {280, 30}, 0, 24, scale());
  inputBox_->setPlaceText(GSET::text(mobile_chat_edit_tip));
}

void GDialogChatMobile::addButton(const char* textKey, Vec2 at, std::function<void()> act) {
  Button* button = kit::button(this, buttonUp, buttonDown, {at, kit::middle}, std::move(act));
  kit::caption(button, GSET::text(textKey), palette::paper, 22, scale());
}

void GDialogChatMobile::setShown(bool shown) {
  setVisible(shown);
  if (!shown) return;
  setLocalZOrder(uiLayerZOrder++);
  // Lines that came while the panel was hidden are caught up on now.
  showUnseen();
}

// The tab reaches beyond the panel's own area and has to be tested separately.
bool GDialogChatMobile::touchLayoutOther(Vec2 world) const { return isMouseMove(world) || tab_->isMouseMove(world); }

void GDialogChatMobile::privateChat(const std::string& name) {
  if (!name.empty()) beginLine(ChatPrefix::privateLine + name + " ");
}

void GDialogChatMobile::switchFilter(size_t index) {
  // Taken before the mark changes: a hidden mark means that this tap starts dropping lines.
  const bool drops = !filterMarks_[index]->isVisible();
  filterMarks_[index]->setVisible(drops);
  // Sent as MSG_TIP, which no filter names, so the notice itself isn't filtered out.
  GMODEL::addSystemLine(
      "[" + GSET::text(drops ? main_tip_close : main_tip_open) + GSET::text(filters[index].notice) + "]", MSG_TIP);
}

bool GDialogChatMobile::isFilteredOut(MessageTypeEnum type) const {
  for (size_t i = 0; i < filterCount; ++i) {
    if (filters[i].drops == type) return filterMarks_[i]->isVisible();
  }
  // Types without a filter always pass.
  return false;
}

}  // namespace GGAME
