/*
 * Assembles the main bar from a left, a right and a top piece with tiles between them, and hangs
 * blood, state, belt, chat, labels and buttons on these. Outside calls update the single parts,
 * while update drives those that change with time. Mouse events over the bar are stopped or marked
 * here, so that what lies behind can tell they are taken. The order in init matters: the tips come
 * first because chat, state and buttons add areas to them, and the pieces come before whatever is
 * placed on them.
 */
#include "ui/classic/hud/GDlgMainGuide.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/hud/BarBelt.h"
#include "ui/classic/hud/BarChat.h"
#include "ui/classic/hud/BarPictures.h"
#include "ui/classic/hud/BarTips.h"
#include "ui/classic/hud/GBloodCtrl.h"
#include "ui/classic/hud/GStateCtrl.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/team/Team.h"
#include "ui/common/hud/FlashTip.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/button/UISprite.h"
#include "widget/text/GLableOutline.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsMgr.h"
#include "world/map/GMap.h"

using namespace engine;
using GSET::text;

namespace GGAME {
namespace {

// Ground tiles lie below the end pieces, which may therefore cover the overhang of the last tile.
// Tips lie above all the rest.
enum Depth { GroundDepth = 1, EndDepth = 3, ButtonDepth = 5, ChatDepth = 99, TipDepth = 2000 };
constexpr float bandHeight = 159, buttonY = 134;

// On the right piece
constexpr Vec2 modeAt{100, 127};
// Used in two spaces, that of the right piece for clicks and that of the state for the tip. They
// agree as long as the state is put on the right piece without an offset.
constexpr Rect modeArea{100, 126, 60, 16};

// Indexed by the attack mode number, so the order must match those numbers.
constexpr const char* modeNames[] = {TextKey::gam_peace, TextKey::gam_all,  TextKey::gam_evil,
                                     TextKey::gam_guild, TextKey::gam_team, TextKey::gam_enemy};

constexpr struct {
  const char* name;
  float x;
  Panel panel;  // Count: the small map
  const char* tip;
} panelButtons[] = {
    {"map", 209, Panel::Count, TextKey::main_tip_minimap},      {"trade", 241, Panel::Trade, TextKey::main_tip_trade},
    {"guild", 273, Panel::Guild, TextKey::main_tip_guild},      {"team", 305, Panel::Team, TextKey::main_tip_team},
    {"friends", 336, Panel::Friends, TextKey::main_tip_friend}, {"rank", 367, Panel::Rank, TextKey::main_tip_rank},
};

constexpr struct {
  Rect area;
  Vec2 tipAt;
  const char* tip;
} stateTips[] = {
    {modeArea, {100, 140}, TextKey::main_tip_atk_mode},
    {{102, 166, 24, 24}, {116, 191}, TextKey::main_tip_atk_equip},
    {{141, 187, 24, 24}, {155, 211}, TextKey::main_tip_atk_bag},
    {{182, 207, 24, 24}, {206, 228}, TextKey::main_tip_atk_skill},
    {{224, 217, 24, 24}, {226, 239}, TextKey::main_tip_atk_vol},
    {{216, 21, 26, 26}, {216, 47}, TextKey::main_tip_atk_shop},
};

auto* hero() { return GCORE::GPlayerHost::getInstance(); }
auto* root() { return GLayer_GameUI::running(); }

std::string percentText(const char* key, float percent) {
  return text(key) + " " + GASSIST::StringTool::f2s(percent) + "%";
}

}  // namespace

// Tip areas added earlier win where they overlap, so those of the state go before those of the
// chat, and the buttons come last.
bool GDlgMainGuide::init() {
  if (!Layer::init()) return false;
  setName("mainBar");
  tips_ = kit::put(this, engine::create<BarTips>(), {.z = TipDepth});
  addGround();
  blood = kit::put(left_, engine::create<GBloodCtrl>(), {});
  state = kit::put(right_, engine::create<GStateCtrl>(), {});
  belt_ = kit::put(top_, engine::create<BarBelt>(), {});
  addLabels();
  addPassingTips();
  addStateTips();
  chat_ = kit::put(this, engine::create<BarChat>(*tips_), {.z = ChatDepth});
  addButtons();
  listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                       .up = [this](MouseEvent* event) { onMouseUp(event); },
                       .move = [this](MouseEvent* event) { onMouseMove(event); }});
  return true;
}

GCORE::UISprite* GDlgMainGuide::addPiece(const std::string& name, Vec2 at, float anchorX, int z) {
  const auto piece = engine::make<GCORE::UISprite>();
  piece->init(barPicture(name));
  piece->setInputEnabled(false);  // the bar listens for all of them
  return kit::put(this, piece, {at, {anchorX, 0}, z});
}

// Places the fixed pieces first and then fills what is left between them from left to right.
void GDlgMainGuide::addGround() {
  const float width = getContentSize().width;
  left_ = addPiece("left", {0, 0}, 0, GroundDepth);
  right_ = addPiece("right", {width, 0}, 1, EndDepth);
  top_ = addPiece("top", {std::floor(width / 2), 151}, 0.5f, EndDepth);

  const auto addTile = [this](const char* name, float x, float anchorX, int z) {
    return kit::picture(this, barPicture(name), {{x, 0}, {anchorX, 0}, z})->getContentSize().width;
  };
  // The gap to fill, narrowed from both sides by the two joining pieces; the right one is anchored
  // at its right edge and so grows towards the left.
  float from = left_->getContentSize().width, to = width - right_->getContentSize().width;
  from += addTile("fixleft", from, 0, GroundDepth);
  to -= addTile("fixright", to, 1, EndDepth);
  // At least one tile is laid, even without a gap. With a gap from 300 to 430 and tiles 64 wide
  // they stand at 300, 364 and 428, and the last reaches under the right end. The minimum step of
  // 1 ends the loop even if a picture has no width.
  do {
    from += std::max(addTile("fix", from, 0, GroundDepth), 1.f);
  } while (from < to);
}

void GDlgMainGuide::addLabels() {
  const auto addLabel = [](Node* parent, Vec2 at) {
    return kit::put(parent, CE::GLableOutline::createWithSystemFont("", fontPath, 12), {.at = at, .z = 100});
  };
  location_ = addLabel(left_, {19, 6});
  mode_ = addLabel(right_, modeAt);
  updateAtkMode(hero()->atkMode);
}

/// Their lines begin at the top of the screen unless they are moved.
void GDlgMainGuide::addPassingTips() {
  // Shifts the start of the lines from the top of the bar's area to the top of the right piece.
  // With heights of 768 and 250 this is -518; adding 64 + 60 gives -394, so lines from 768 begin
  // at 374, which is 124 above the piece. The left lines use the same shift.
  const float down = right_->getContentSize().height - getContentSize().height;
  rightTips = kit::put(right_, BagTips::create(), {.at = {64, down + 64 + 60}, .z = 300});
  // Measured from the tips' own x, so 64 is taken off again and 8 stay free at the right edge.
  rightTips->alignRight(right_->getContentSize().width - 64 - 8);
  leftTips = kit::put(left_, BagTips::create(), {.at = {-10, down + 33 + 20}, .z = 300});
  leftTips->maxLines = 3;
  leftTips->holdTime = rightTips->holdTime = 2;
}

void GDlgMainGuide::addButtons() {
  const auto add = [this](Node* parent, const std::string& name, const std::string& normal, const std::string& pressed,
                          Vec2 at, const char* tip, kit::Act act) {
    Button* button = kit::button(parent, barPicture(normal), barPicture(pressed), {.at = at, .z = ButtonDepth}, act);
    button->setName(name);
    tips_->addAbove(button, tip);
    return button;
  };
  // The rows are captured by reference, which holds because the table is a constant of the file.
  // The Count row has no panel of its own and goes out as the map shortcut.
  for (const auto& row : panelButtons) {
    const std::string name = row.name;
    Button* button =
        add(this, name, "btn_" + name + "_normal", "btn_" + name + "_selected", {row.x, buttonY}, row.tip,
            [&row] { row.panel == Panel::Count ? root()->onShortcut(Shortcut::Map) : root()->toggle(row.panel); });
    if (row.panel == Panel::Team) team_ = button;
  }
  // Needs the team button that the loop above has just stored. The left click toggles the panel as
  // for the others; the right one opens the team's state.
  UITools::addMouseRightListener(team_, [](Widget*, int, int) {
    UITools::playClick(UITools::SoundSmall);
    root()->getTeam()->openState();
  });
  // The left edge of the right piece, around which the next two buttons stand, so both follow the
  // width of the bar.
  const float end = getContentSize().width - right_->getContentSize().width;
  add(this, "out", "btn_out_normal", "btn_out_pressed", {end - 8, buttonY}, TextKey::main_tip_out,
      [this] { onOutBtnClick(); });
  add(this, "exit", "btn_exit_normal", "btn_exit_pressed", {end + 23, buttonY}, TextKey::main_tip_exit,
      [this] { onExitBtnClick(); });
  // The anchor changes after the tip area was added. That is fine because the area lies in the
  // button's own space and moves along with it.
  add(right_, "stall", "stall_normal_btn", "stall_pressed_btn", {93, 160}, TextKey::main_tip_stall, [] {
    root()->toggle(Panel::Stall);
  })->setAnchorPoint({1, 0});
}

// The first three texts are functions that ask the state each time the tip is shown, so they give
// the current numbers. All areas belong to the state node, so they stop answering when showHero
// hides it.
void GDlgMainGuide::addStateTips() {
  tips_->add(state, {125, 57, 80, 20}, {126, 74},
             [this] { return percentText(TextKey::cur_exp, state->getExpPercent()); });
  tips_->add(state, {125, 24, 80, 20}, {126, 41},
             [this] { return percentText(TextKey::bag_bearing, state->getWeightPercent()); });
  tips_->add(state, {126, 93, 36, 20}, {126, 108},
             [this] { return text(TextKey::main_tip_level) + state->getLevel(); });
  for (const auto& [area, tipAt, tip] : stateTips) tips_->add(state, area, tipAt, BarTips::of(tip));
}

// Passes the time on to the parts that need it; blood is missing because it is redrawn only when
// its values are set.
void GDlgMainGuide::update(float dt) {
  for (Node* part : std::initializer_list<Node*>{rightTips, leftTips, belt_, state}) part->update(dt);
}

void GDlgMainGuide::showHero(bool shown) {
  for (Node* part : std::initializer_list<Node*>{state, blood, location_}) part->setVisible(shown);
}

// What it shows

bool GDlgMainGuide::moveUseGoods(unsigned short beltCell, unsigned short bagCell) {
  const GCORE::GGoods* goods = hero()->bag.getGoods(bagCell);
  if (!goods || !GASSIST::GoodsMgr::isForBelt(goods->type)) return false;
  GNET::GNetBehaviorMgr::getInstance()->requestMoveGoods(GCORE::CarryBag, bagCell, GCORE::CarryBelt, beltCell);
  return true;
}

// Without a map the name becomes empty and only the cell is shown.
void GDlgMainGuide::onEnterMap(GCORE::GMap* map) {
  mapName_ = map ? map->name : "";
  updateLocation();
}

void GDlgMainGuide::updateLocation() {
  const GCORE::GCell cell = hero()->getPosition();
  location_->setString(mapName_ + " " + std::to_string(cell.x) + ":" + std::to_string(cell.y));
}

// A mode beyond the table gives empty brackets instead of a read past its end.
void GDlgMainGuide::updateAtkMode(unsigned char mode) {
  mode_->setString("[" + (mode < std::size(modeNames) ? text(modeNames[mode]) : "") + "]");
}

void GDlgMainGuide::teamModeOpen(bool on) {
  team_->setPictures(barPicture(on ? "btn_team_light_normal" : "btn_team_normal"),
                     barPicture(on ? "btn_team_light_pressed" : "btn_team_selected"), "");
}

void GDlgMainGuide::privateChat(const std::string& name) { chat_->privateChat(name); }
void GDlgMainGuide::hideTips() { tips_->hideTips(); }

// Leaving

void GDlgMainGuide::onExitBtnClick() { GMODEL::PanelModel::askToExit(); }
void GDlgMainGuide::onOutBtnClick() { GMODEL::PanelModel::askToLeave(); }

// The mouse

bool GDlgMainGuide::captureMouseEvent(MouseEvent* event) {
  return event->location().y <= bandHeight || left_->captureMouseEvent(event) || top_->captureMouseEvent(event) ||
         right_->captureMouseEvent(event);
}

void GDlgMainGuide::onMouseDown(MouseEvent* event) {
  if (!captureMouseEvent(event)) return;
  // Stopped for every button, so that a right click on the bar doesn't go through it either; only
  // button 0 goes on to press the mode.
  event->stop();
  if (event->button != 0) return;
  if (!modeArea.contains(right_->toLocal(event->location()))) return;
  // The shift by one is both the pressed look and the only record of the press, which onMouseUp
  // reads back.
  mode_->setPosition(modeAt + Vec2{1, -1});
  hideTips();
}

// Not limited to the bar, so a press that is released elsewhere still puts the label back. The
// mode changes only if both press and release were on it; the new name arrives through
// updateAtkMode.
void GDlgMainGuide::onMouseUp(MouseEvent* event) {
  const bool modeWasPressed = mode_->position() != modeAt;
  mode_->setPosition(modeAt);
  if (modeWasPressed && modeArea.contains(right_->toLocal(event->location()))) {
    UITools::playClick(UITools::SoundSmall);
    hero()->changeAtkMode();
  }
}

void GDlgMainGuide::onMouseMove(MouseEvent* event) {
  // Has to be read before the next line, or the bar's own mark would pass for that of a panel and
  // hide its tips.
  const bool covered = event->mark;  // by a panel
  if (captureMouseEvent(event)) event->mark = 1;
  covered ? hideTips() : tips_->showTipAt(event->location());
}

}  // namespace GGAME
