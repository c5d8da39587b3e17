/*
 * Runs the main view of the game by touch: sticks, buttons, map, chat, belt and the figures of the
 * hero. init() finds the parts of the layout first, binds the buttons to them, adds the panels
 * that have models of their own and joins its model last. After that the setters show what the
 * model tells, while button handlers slide the menu, fold the chat or open windows. Most methods
 * use the found parts unchecked, so they need a completed init().
 */
#include "ui/touch/hud/GameMainViewMobile.h"

#include <algorithm>

#include "engine/scene/action.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/map/MinimapModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/common/root/GameRoot.h"
#include "ui/touch/chat/MessageChatMobile.h"
#include "ui/touch/chat/MessageMobile.h"
#include "ui/touch/map/SmallMapViewMobile.h"
#include "ui/touch/pad/SkillTouchListMobile.h"
#include "ui/touch/task/TaskViewCtrl.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/input/DualJoyStick.h"
#include "world/input/JoyStick.h"

using engine::Text;
using engine::Vec2;

namespace GGAME {
namespace {

constexpr int guideNpc = 10008;
constexpr float menuHeight = 80, slideTime = 0.2f, skillNameTime = 3;
constexpr float chatHeight = 116, foldedChatHeight = 22;
constexpr float expSegmentWidth = 47;
// The first segment stands for 10 per cent and the other six for 15 each, though all have the same
// full width on the screen.
constexpr int expSegmentEnds[] = {10, 25, 40, 55, 70, 85, 100};  // per cent
constexpr float skillWindowInset = 40;

}  // namespace

bool GameMainViewMobile::init() {
  if (!build()) return false;
  findParts();
  addSticks();
  bindButtons();
  bindStatusTips();
  target_.bind(layout());
  // The panels below are hung into parts of the layout without a check, so an incomplete one has
  // to end here.
  if (!isComplete()) return false;
  addPanels();
  updatePetPickState();
  changeSound();
  // Last, so that whatever the model tells finds the parts and panels in place.
  joinModel();
  return true;
}

/// What has a model of its own.
void GameMainViewMobile::addPanels() {
  // The view goes on without a skill pad if it can't be made; skillPad is then left as it was.
  if (const auto pad = SkillTouchListMobile::create()) {
    pad->onHangUp = [this](const std::string& notice) { setLabelSkillName(notice); };
    find("rightPanel")->addChild(pad);
    skillPad = pad;
  }
  const auto map = SmallMapViewMobile::create();
  map->onSizeChange = [this] { onMapResized(); };
  find("mapPanel")->addChild(map);

  // Tasks and the team
  if (const auto tabs = TaskViewCtrl::create(need("leftPanel"))) need<Node>("leftPanel/nodeBg")->addChild(tabs);

  // The chat
  MessageMobile::create(find("messagePanel/panel"));
}

void GameMainViewMobile::findParts() {
  level_ = find<Text>("lvText");
  exp_ = find<Text>("textExp");
  mode_ = find<Text>("modePanel/text");
  location_ = find<Text>("textMap");
  skillName_ = outlined("skillName");
  // The layout counts from 1: index 0 belongs to "panelExp/panel1/img1".
  for (size_t i = 0; i < expSegments_.size(); ++i)
    expSegments_[i] = find("panelExp/panel" + std::to_string(i + 1) + "/img1");
  middle_ = find("middlePanel");
  left_ = find("leftPanel");
  menuArrow_ = find("statePanel/panel2/bg");
  pet_ = find("rightPanel/panel1");
  beltPanel_ = find<engine::Layout>("equipPanel");
  openTouchStateEquip(false);
  target_ = {.panel = find("panelTarget"),
             .close = find("panelTarget/panelClose"),
             .ascriptionPlate = find("panelTarget/img3"),
             .nameLabel = find<Text>("panelTarget/textName"),
             .hpLabel = find<Text>("panelTarget/textHp"),
             .ascription = find<Text>("panelTarget/ascription"),
             .bar = find<engine::LoadingBar>("panelTarget/bar")};
}

void GameMainViewMobile::addSticks() {
  const auto single = JoyStick::create();
  const auto dual = DualJoyStick::create();
  dual->setAnchorPoint({0, 0});
  dual->setPosition(0, 0);
  // Both sticks stay in the panel for good; switchJoyStick() only changes which of them is
  // visible.
  find("joyPanel")->addChild(joyStick = single);
  find("joyPanel")->addChild(dualStick = dual);
  switchJoyStick(true);
}

void GameMainViewMobile::bindButtons() {
  using View = GameMainViewMobile;
  const std::pair<const char*, void (View::*)()> buttons[] = {
      {"statePanel/panel1", &View::openRolePro},
      {"statePanel/panel2", &View::openBottonAction},
      {"panelBag", &View::openBag},
      {"talk_btn", &View::openSpeech},
      {"modePanel", &View::changeAtkMode},
      {"btnSwitch", &View::switchChatHeight},
      {"but_out", &View::openQuit},
      {"but_stall", &View::openPitch},
      {"bottom/panel/panel1", &View::openDeals},
      {"bottom/panel/panel2", &View::openGuild},
      {"bottom/panel/panel4", &View::openShop},
      {"bottom/panel/panel5", &View::openRank},
  };
  // Each method is bound to this view, so the handlers must not be called after the view is gone.
  for (const auto& [path, act] : buttons) kit::onClick(find(path), std::bind_front(act, this));
  kit::onClick(find("bottom/panel/panel3"), [] { GControllerSettingMenu::getInstance()->openSettingMenu(); });
  kit::onClick(find("strategey"), [] { talkTo(guideNpc); });
  kit::onClick(find("rightPanel/panel1"), [] { model()->onRestClick(); });
  kit::onClick(find("rightPanel/panel2"), [] { model()->onPickClick(); });
  UITools::addNodeScaleClickListener(
      find("but_sound"), [this](Widget*) { switchSound(); }, UITools::SoundNone);
  UITools::addNodeTouchBeginIntercept(need("touchPanel"), [this](Widget*, engine::Event*) {
    // A touch here folds the menu if it is up. During a slide openBottonAction() ignores the call.
    if (middle_->position().y > 0) openBottonAction();
    return false;
  });
}

void GameMainViewMobile::bindStatusTips() {
  for (Status status : {Reborn, Shut, Bravery}) {
    // The status is captured by value, since the loop variable is gone by the time a badge is
    // touched.
    const auto show = [status](Widget* badge) {
      if (GameRoot* root = GameRoot::running()) root->showTipInfo(1, "", statusTip(status), badge->toWorld({}), {0, 1});
    };
    UITools::addNodeTouchListener(badges_[status].panel, show, {}, [](Widget*) { UIRoot::getInstance()->closeTip(); });
  }
}

// What moves

void GameMainViewMobile::openBottonAction() {
  using namespace engine::Act;
  // Presses during a slide are ignored. The flag falls only in the call that ends the sequence
  // below, so stopping the actions of middle_ midway would leave the menu stuck.
  if (std::exchange(menuSlides_, true)) return;
  // The menu rests at 0 when folded and at menuHeight when open, so its position alone tells the
  // direction.
  const bool opens = middle_->position().y <= 0;
  const auto slide = moveTo(slideTime, {0, opens ? menuHeight : 0});
  find<Node>("belowMap")->setVisible(!opens);  // the skills rise to where these buttons are
  menuArrow_->runAction(rotateTo(slideTime, opens ? 180 : 0));
  middle_->runAction(sequence({opens ? easeSineOut(slide) : easeSineIn(slide), call([this] { menuSlides_ = false; })}));
}

void GameMainViewMobile::switchChatHeight() {
  Node* chat = find("messagePanel");
  const engine::Size size = chat->getContentSize();
  const bool unfolds = size.height < chatHeight;
  const float height = unfolds ? chatHeight : foldedChatHeight;
  chat->setContentSize({size.width, height});
  // The belt moves with the edge of the chat: unfolding from 22 to 116 raises it by 94, and
  // folding lowers it by the same.
  beltPanel_->setPositionY(beltPanel_->position().y + height - size.height);
  find<engine::ImageView>("btnSwitch/img")
      ->setPicture(look.file("game/gameMenu/panel/msg_arrow_") + (unfolds ? "down.png" : "up.png"));
}

/// What stands left of the small map and below it keeps its distance.
void GameMainViewMobile::onMapResized() {
  const Node* map = find("mapPanel");
  const engine::Size size = map->getContentSize();
  // With the map at x 1000 and 200 wide, the node goes to 800. The next line does the same with
  // the height.
  find<Node>("besideMap")->setPositionX(map->position().x - size.width);
  find<Node>("belowMap")->setPositionY(map->position().y - size.height);
}

void GameMainViewMobile::switchJoyStick(bool dual) {
  dualStick->setVisible(dual);
  joyStick->setVisible(!dual);
}

void GameMainViewMobile::fitNotch(bool on, int offset) {
  const float x = on ? float(offset) : 0;
  // Only this panel gets the offset divided by the scale: 60 at a scale of 1.5 becomes 40. The
  // windows below take the 60 as it is.
  left_->setPositionX(x / look.scale());
  GameRoot* root = GameRoot::running();
  if (!root) return;
  if (auto* npc = root->get<NpcWindow>(WindowId::Npc)) npc->setOffsetX(int(x));
  if (Node* chat = root->existing(WindowId::Chat)) chat->setPositionX(x);
  // This window keeps its inset even without a notch: an offset of 60 puts it at 100, and none
  // puts it at 40.
  if (Node* skills = root->existing(WindowId::SkillSlots)) skills->setPositionX(x + skillWindowInset);
}

void GameMainViewMobile::setLabelSkillName(const std::string& name) {
  // Without this the timer of an earlier name would hide the new one too soon. An empty name hides
  // the label at once.
  skillName_->stopAllActions();
  skillName_->setString(name);
  skillName_->setVisible(!name.empty());
  skillName_->runAction(engine::Act::sequence({engine::Act::delay(skillNameTime), engine::Act::hide()}));
}

void GameMainViewMobile::openSmallMap() { GMODEL::models()->getMinimapModel()->switchMap(); }

// The belt

bool GameMainViewMobile::isTouchLayoutEquip(float x, float y) const {
  return GASSIST::GSpriteTool::worldPosInNode(beltPanel_, {x, y});
}

int GameMainViewMobile::updateTouchEndLayoutEquip(float x, float y) const {
  constexpr int cells = GCORE::GBeltCarry::MaxSize;
  if (!isTouchLayoutEquip(x, y)) return -1;
  // The share of the width picks the cell. If the belt had 6 cells on a width of 300, x 130 would
  // give 2.6 and so cell 2; the right edge would give 6, which the limit turns into 5.
  return std::min(int(beltPanel_->toLocal({x, y}).x / beltPanel_->getContentSize().width * cells), cells - 1);
}

// What the model tells

void GameMainViewMobile::setExp(unsigned value, unsigned max, const std::string&) {
  exp_->setString(std::to_string(value) + "/" + std::to_string(max));
  // Multiplied in 64 bits, because values above 42949672 times 100 don't fit into 32. A value
  // beyond the maximum counts as 100, and so does any value but 0 when the maximum is 0.
  const int percent = max ? int(uint64_t(std::min(value, max)) * 100 / max) : value ? 100 : 0;
  int start = 0;
  // The step moves start to the end of the segment just done, before i grows. At 30 per cent the
  // calls are share(30, 10), share(20, 15), share(5, 15) and share(-10, 15), and the later ones
  // are more negative still.
  for (size_t i = 0; i < expSegments_.size(); start = expSegmentEnds[i++]) {
    const float width = share(percent - start, expSegmentEnds[i] - start) * expSegmentWidth;
    expSegments_[i]->setContentSize({width, expSegments_[i]->getContentSize().height});
    expSegments_[i]->setVisible(width > 0);
  }
}

void GameMainViewMobile::setLocation(const std::string& map, const std::string& cell) {
  location_->setString(map + ":" + cell);
}

void GameMainViewMobile::updatePetPickState() {
  const auto* host = GCORE::GPlayerHost::getInstance();
  pet_->setVisible(host->petId != 0);
  // Exactly one of the two pictures is visible: the second for state 1, the first for any other.
  find("rightPanel/panel1/img/spr1")->setVisible(host->petPickState != 1);
  find("rightPanel/panel1/img/spr2")->setVisible(host->petPickState == 1);
}

void GameMainViewMobile::onAutoFightChanged(bool on) {
  // The button gives way to the picture while the automatic fight is on.
  find("rightPanel/panel2")->setVisible(!on);
  find("autoActImg")->setVisible(on);
}

void GameMainViewMobile::notifyGuildFling(bool on) {
  // The mark goes on the button that slides the menu as well as on the guild's own, so it can be
  // noticed before the menu is open.
  for (const char* mark : {"statePanel/panel2/redTip", "bottom/panel/panel2/redTip"}) find(mark)->setVisible(on);
}

void GameMainViewMobile::changeSound() {
  // The picture marks the silent state: it shows while no voice is playing.
  find("but_sound/imgChoose")->setVisible(!GRES::GTzFloorVoiceMgr::getInstance()->isVoicePlaying());
}

void GameMainViewMobile::privateChat(const std::string& beginning) {
  if (auto* chat = MessageChatMobile::running()) chat->privateChat(beginning);
}

void GameMainViewMobile::getInputText(std::string& out) {
  // Without a running chat, out keeps what the caller put there.
  if (auto* chat = MessageChatMobile::running()) chat->getInputText(out);
}

}  // namespace GGAME
