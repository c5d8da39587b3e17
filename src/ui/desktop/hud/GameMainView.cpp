/*
 * Builds the desktop's HUD and ties it to the models. init looks up the widgets, binds mouse and
 * tips, adds the panels and joins the model last, so that the model's callbacks find their targets
 * in place. Presses run the methods in the buttons table, and the digit keys use goods of the
 * belt. The set methods write what the model reports into the widgets and keep the tip texts until
 * the mouse asks for them.
 */
#include "ui/desktop/hud/GameMainView.h"
#include "ui/desktop/map/SmallMapView.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/hud/PanelModel.h"
#include "model/map/MinimapModel.h"
#include "model/team/TeamModel.h"
#include "ui/common/chat/ChatInput.h"
#include "ui/common/chat/MessageList.h"
#include "ui/common/root/GameRoot.h"
#include "ui/desktop/task/TaskCtrlView.h"
#include "world/goods/Carries.h"

using engine::Text;
using GMODEL::models;

namespace GGAME {
namespace {

constexpr int skillPage = 4;  // of the character window
constexpr float globeFrameTime = 0.1f, flingFrameTime = 0.067f;
constexpr int flingFrames = 15;

using View = GameMainView;
// Each row joins a widget to its action and its tip. The key is only text that is added to the
// tip, as in " (Tab)"; changing it here changes no shortcut.
const struct {
  const char* path;
  void (View::*act)();
  const char* tip;
  const char* key;
} buttons[] = {
    {"middleLayer/layer1", &View::openSmallMap, TextKey::main_tip_minimap, " (Tab)"},
    {"middleLayer/layer2", &View::openDeals, TextKey::main_tip_trade, " (Ctrl+T)"},
    {"middleLayer/layer3", &View::openGuild, TextKey::main_tip_guild, " (Ctrl+G)"},
    {"middleLayer/layer4", &View::openTeam, TextKey::main_tip_team, ""},
    {"middleLayer/layer5", &View::openSpeech, TextKey::main_tip_talk, ""},
    {"middleLayer/layer6", &View::openQuit, TextKey::main_tip_out, " (Alt+X)"},
    {"middleLayer/layer7", &View::openClose, TextKey::main_tip_exit, " (Alt+Q)"},
    {"middleLayer/layerRank", &View::openRank, TextKey::main_tip_rank, ""},
    {"rightPanel/text_mode", &View::changeAtkMode, TextKey::main_tip_atk_mode, " (Ctrl+H)"},
    {"rightPanel/layer1", &View::openShop, TextKey::main_tip_atk_shop, ""},
    {"rightPanel/layer2", &View::openRolePro, TextKey::main_tip_atk_equip, " (F10)"},
    {"rightPanel/layer3", &View::openBag, TextKey::main_tip_atk_bag, " (F9)"},
    {"rightPanel/layer4", &View::openSkill, TextKey::main_tip_atk_skill, " (F11)"},
    {"rightPanel/layer5", &View::switchSound, TextKey::main_tip_atk_vol, ""},
    {"rightPanel/layer6", &View::openPitch, TextKey::main_tip_stall, ""},
};

// The order counts: entry i belongs to leftPanel/layer(i + 1) and to message state i, so entry 0
// describes layer1.
constexpr const char* filterTips[] = {TextKey::main_tip_acc_public_info, TextKey::main_tip_ref_pro_info,
                                      TextKey::main_tip_ref_private_info, TextKey::main_tip_ref_guild_info,
                                      TextKey::main_tip_auto_pro_info};

}  // namespace

bool GameMainView::init() {
  if (!build()) return false;
  findParts();
  bindButtons();
  bindFilters();
  bindTips();
  addChatInput();
  animateGlobe("hpPanel");
  animateGlobe("mpPanel");
  // Checks the parts that were looked up so far. A missing one ends init here, before the panels,
  // the key listener and the model are joined to an unfinished HUD.
  if (!isComplete()) return false;
  addPanels();
  listen(engine::KeyHandlers{.pressed = [this](int key, engine::Event*) { onKeyPressed(key); }});
  joinModel();
  return true;
}

/// What has a model of its own.
void GameMainView::addPanels() {
  const auto map = SmallMapView::create();
  need("mapPanel")->addChild(map);
  // A plain pointer for setLocation; as a child of mapPanel the map outlives this function.
  smallMap_ = map;

  // Tasks
  if (const auto tracker = TaskCtrlView::create(need("taskPanel"))) need("taskPanel")->addChild(tracker);

  // The chat
  Node* chat = need("middleLayer/messageLayer");
  if (const auto lines = MessageList::create(chat->getContentSize())) {
    lines->setAnchorPoint({0, 0});
    chat->addChild(lines);
    // Kept apart from the list itself, because say scrolls this inner view.
    chatLines_ = lines->scrollView;
    models()->getMessageModel()->addNotify(lines);
  }
}

void GameMainView::findParts() {
  level_ = need<Text>("rightPanel/touchLv/text");
  mode_ = need<Text>("rightPanel/text_mode/text");
  clock_ = need<Text>("rightPanel/text_time");
  location_ = need<Text>("leftPanel/text_location");
  expBar_ = need<engine::LoadingBar>("rightPanel/expBar");
  weightBar_ = need<engine::LoadingBar>("rightPanel/wetBar");
  teamMark_ = need("middleLayer/layer4/img4");
  fling_ = need<engine::ImageView>("middleLayer/layer3/fling");
  for (const char* bar : {"leftPanel", "middleLayer", "rightPanel"}) UITools::addMouseStopPropagation(need(bar));
}

void GameMainView::addChatInput() {
  need<Text>("middleLayer/inputLayer/hint")->setString(GSET::text(TextKey::input_tip_info));
  // What the box sends passes through say, so that the list can scroll; the other two functions
  // ask the model for the text at the time of the call.
  input_ = ChatInput::addTo(need("middleLayer/inputLayer"), need("middleLayer/inputLayer/backdrop"),
                            {.send = [this](const std::string& line) { return say(line); },
                             .earlier = [] { return model()->getPreContent(); },
                             .later = [] { return model()->getNextContent(); }});
}

// Text of one's own brings the list to its newest line before it is sent. An empty line leaves the
// scrolling alone but still goes to the model, whose answer is returned.
bool GameMainView::say(const std::string& line) {
  if (!line.empty()) chatLines_->showNewest();
  return model()->sendMessage(line);
}

// Buttons and their tips

UITools::HoverCallback GameMainView::tipAbove(TipText text) {
  // The text is a function that runs at each hover, so a tip shows what is current then and not
  // what was known at binding.
  return [text = std::move(text)](Widget* node, bool over) {
    GameRoot* root = GameRoot::running();
    if (!over || !root) return;
    const engine::Size size = node->getContentSize();
    // The point lies 2 above the top middle. With a root 1000 wide and a node centred at x = 750,
    // the anchor is 0.75, so three quarters of the tip lie to the left of the point.
    const engine::Vec2 top = node->toWorld({size.width / 2, size.height + 2});
    // The further right it stands, the more of it lies to the left: so it stays on the screen.
    root->showTipInfo(0, "", text(), top, {top.x / root->getContentSize().width, 0});
  };
}

void GameMainView::bindButtons() {
  // A reference into the static table, not a copy: the callbacks keep it and run long after the
  // loop has ended.
  for (const auto& button : buttons) {
    UITools::addNodeThreeTouchListener(
        need(button.path), [this, &button](Widget*) { (this->*button.act)(); },
        button.act == &View::switchSound ? UITools::SoundNone : UITools::SoundSmall,
        tipAbove([&button] { return GSET::text(button.tip) + button.key; }));
  }
  // A second action on the same widget: the table gives layer4 its press, and this adds the right
  // button.
  UITools::addMouseRightListener(need("middleLayer/layer4"),
                                 [](Widget*, int, int) { models()->getTeamModel()->changeOpenState(); });
}

void GameMainView::bindFilters() {
  for (int i = 0; i < int(std::size(filterTips)); ++i) {
    const std::string path = "leftPanel/layer" + std::to_string(i + 1);
    // img4 stands for the filter being off: it shows when clickMessageState returns false. The
    // pointer is looked up once and kept by the callback.
    Node* offMark = need(path + "/img4");
    UITools::addNodeThreeTouchListener(
        need(path), [i, offMark](Widget*) { offMark->setVisible(!models()->getMessageModel()->clickMessageState(i)); },
        UITools::SoundSmall, tipAbove([i] { return GSET::text(filterTips[i]); }));
  }
}

void GameMainView::bindTips() {
  UITools::addMouseMoveStopPropagation(need("rightPanel/touchLv"), tipAbove([this] { return levelTip_; }));
  UITools::addMouseMoveStopPropagation(expBar_, tipAbove([this] { return expTip_; }));
  UITools::addMouseMoveStopPropagation(weightBar_, tipAbove([this] { return weightTip_; }));
  // These tips differ from tipAbove: they start at the badge's local origin, and the anchor {0.5,
  // 1} lets them hang below it.
  for (Status status : {Reborn, Shut, Bravery}) {
    UITools::addMouseMoveStopPropagation(badges_[status].panel, [status](Widget* badge, bool over) {
      GameRoot* root = GameRoot::running();
      if (over && root) root->showTipInfo(1, "", statusTip(status), badge->toWorld({}), {0.5f, 1});
    });
  }
}

void GameMainView::openSkill() { openRolePage(skillPage); }
void GameMainView::openSmallMap() { models()->getMinimapModel()->changeState(); }
void GameMainView::openTeam() { models()->getTeamModel()->openTeamView(); }

/// Digits that are typed into a box never get here.
void GameMainView::onKeyPressed(int key) {
  // '1' gives cell 0 and '2' cell 1, while '0' gives -1 and is refused, as is a cell beyond the
  // belt. The goods vanish from the cell only if useGoods returns true.
  const int cell = key - (engine::key::Character + '1');
  if (cell >= 0 && cell < GCORE::GBeltCarry::MaxSize && model()->useGoods(cell)) notifyGoodsVisible(cell, false);
}

// What moves

void GameMainView::animateGlobe(const std::string& name) {
  Node* globe = find(name);
  // Without children there is no frame to show, and the modulo below would divide by zero.
  if (globe->childCount() == 0) return;
  globe->childAt(0)->setVisible(true);
  // The callback keeps its own frame number, so each globe runs by itself. Three children are
  // shown in the order 0, 1, 2, 0, one step each 0.1 seconds.
  globe->schedule("tide", globeFrameTime, [globe, frame = 0](float) mutable {
    globe->childAt(frame)->setVisible(false);
    frame = (frame + 1) % globe->childCount();
    globe->childAt(frame)->setVisible(true);
  });
}

void GameMainView::update(float dt) {
  Hud::update(dt);
  // Time is added only while the fling is visible. With updates of 0.016 seconds, four make 0.064
  // and wait; the fifth makes 0.08, which passes 0.067 and changes the picture.
  if (!fling_->isVisible() || (flingElapsed_ += dt) <= flingFrameTime) return;
  flingElapsed_ = 0;
  // Runs from 0 to 14 and starts again at 0, so the folder needs a picture for each of these
  // numbers.
  flingFrame_ = (flingFrame_ + 1) % flingFrames;
  fling_->setPicture(look.file("public/pc_fling_" + std::to_string(flingFrame_) + ".png"));
}

// What the model tells

void GameMainView::setLevel(const std::string& level, const std::string& tip) {
  level_->setString(level);
  levelTip_ = tip;
}

void GameMainView::setExp(unsigned value, unsigned max, const std::string& tip) {
  expBar_->setPercent(100 * share(value, max));
  expTip_ = tip;
}

void GameMainView::setWeight(int value, int max, const std::string& tip) {
  weightBar_->setPercent(100 * share(value, max));
  weightTip_ = tip;
}

// The place is shown twice: joined by a space in the left panel, and as two separate texts on the
// small map.
void GameMainView::setLocation(const std::string& map, const std::string& cell) {
  location_->setString(map + " " + cell);
  smallMap_->setLocation(map, cell);
}

void GameMainView::privateChat(const std::string& beginning) { input_->begin(beginning); }
void GameMainView::getInputText(std::string& out) { out = input_->getString(); }

}  // namespace GGAME
