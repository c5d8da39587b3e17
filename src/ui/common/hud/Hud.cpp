/*
 * Ties the nodes of a loaded layout to the player's model, and turns buttons and keys into calls
 * on models, windows and scripts. build() finds the nodes and makes the tickers; joinModel() comes
 * after it, because from then on the model's notifications write straight into those nodes.
 * update() passes time on to the tickers and the belt, and also needs build() to have succeeded,
 * as the tickers are null until then.
 */
#include "ui/common/hud/Hud.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "model/voice/SpeechModel.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scripting/GScript.h"
#include "ui/common/hud/FlashTip.h"
#include "ui/common/root/GameRoot.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"

using GMODEL::models;
using GSET::text;

namespace GGAME {
namespace {

constexpr int firstActivityNpc = 10000;

}  // namespace

Hud::Hud(const Look& look)
    : LaidOut(look),
      belt_(look, {.container = GCORE::CarryBelt,
                   .dragsAtOnce = true,
                   .onUse = [](int cell) { model()->useGoods(cell); },
                   .tips = !look.goodsByDrag}) {}

bool Hud::build() {
  if (!loadFullScreen("game/gameMenu/GameMenuLayer.csb")) return false;
  const engine::Size screen = getContentSize();
  // Divided by the scale so that the layout covers the screen once it is scaled: at 1.25, a screen
  // 1000 wide needs a layout of 800. The size must be set before refit() arranges the contents by
  // it.
  layout()->setContentSize({screen.width / look.scale(), screen.height / look.scale()});
  engine::LayoutFile::refit(layout());
  look.fit(layout());

  life_ = findGlobe("hpPanel", "hpText");
  mana_ = findGlobe("mpPanel", "mpText");
  attributes_ = outlined("viewTipInfo");
  badges_ = {findSign("panelReborn"), findSign("panelShut"), findSign("panelBao")};
  rebornPlate_ = findSign("imgLive");
  instancePlate_ = findSign("imgMap");
  // Kept from the layout, because showPlate() moves this plate later.
  secondPlateY_ = instancePlate_.panel->position().y;
  panelCall_ = find<Node>("panelCall");
  topLeftTips_ = addTicker("nodeLabel3", 0);
  leftTips_ = addTicker("nodeLabel1", 0);
  rightTips_ = addTicker("nodeLabel2", 1);
  // The x is within the ticker, so lines end at its right edge, and longer ones grow to the left.
  rightTips_->alignRight(rightTips_->getContentSize().width);
  bindActivities();
  return belt_.addAll(find("equipPanel"), GCORE::GBeltCarry::MaxSize);
}

// Notifications cover only what changes after the model knows this object, so the belt's present
// contents are fetched cell by cell.
void Hud::joinModel() {
  model()->notify = this;
  model()->setAtkMode(GCORE::GPlayerHost::getInstance()->atkMode);
  for (int cell = 0; cell < GCORE::GBeltCarry::MaxSize; ++cell) onGoodsChanged(cell, model()->getBeltGoods(cell));
}

void Hud::update(float dt) {
  for (FlashTip* tips : {topLeftTips_, leftTips_, rightTips_}) tips->update(dt);
  belt_.update(dt);
}

GMODEL::PanelModel* Hud::model() { return models()->getPanelModel(); }

engine::Text* Hud::outlined(const std::string& path) {
  auto* label = find<engine::Text>(path);
  label->label()->enableOutline(engine::color::black, 2);
  return label;
}

// The divisor is at least 1, so a maximum of 0 is harmless: 0 of 0 gives 0, and 5 of 0 is held to
// 1. A usual case is 30 of 120, which gives 0.25.
float Hud::share(double value, double max) { return float(std::clamp(value / std::max(max, 1.0), 0.0, 1.0)); }

// Globes, signs and passing lines

Hud::Globe Hud::findGlobe(const std::string& filling, const std::string& label) {
  // The height is read here, before the first show() shrinks the filling; it is the measure for a
  // full globe from then on.
  Node* node = find(filling);
  return {node, outlined(label), node->getContentSize().height};
}

void Hud::Globe::show(int value, int max, const std::string& text) const {
  label->setString(text);
  filling->setContentSize({filling->getContentSize().width, share(value, max) * fullHeight});
}

Hud::Sign Hud::findSign(const std::string& name) { return {find(name), outlined(name + "/text")}; }

void Hud::Sign::show(bool shown, const std::string& text) const {
  panel->setVisible(shown);
  label->setString(text);
}

// A sign can be available and still counting: it then shows "5s" under its shade. At 0 both text
// and shade go. The shade is optional, unlike the text.
void Hud::Sign::count(bool available, int seconds) const {
  show(available, seconds > 0 ? std::to_string(seconds) + "s" : "");
  if (Node* shade = panel->childByName("imgoff")) shade->setVisible(seconds > 0);
}

std::string Hud::statusTip(Status status) {
  if (status == Bravery) return model()->getBaoInfo();
  // Reborn and Shut share one path. Not available gives a plain hint; otherwise a prefix is
  // followed by the ready text or by the seconds left.
  const auto& power = status == Reborn ? model()->reborn : model()->shut;
  if (!power.available) return text(status == Reborn ? TextKey::fuhuo_tips : TextKey::zhansha_tips);
  return text(status == Reborn ? TextKey::fuhuo_pre_tips : TextKey::zhansha_pre_tips) +
         (power.seconds < 1 ? text(TextKey::reborn_ready_tip) : std::to_string(power.seconds) + text(TextKey::second));
}

void Hud::updateRebornTips(bool shown, const std::string& line, engine::Color4B color) {
  showPlate(rebornPlate_, shown, line, color);
}

void Hud::updateFBTimeTips(bool shown, const std::string& line, engine::Color4B color) {
  showPlate(instancePlate_, shown, line, color);
}

// The instance plate moves up into the reborn plate's place while that one is hidden. With places
// at 200 and 170 it stands at 200 alone and at 170 below the other. Visibility is read after
// show(), and the place is worked out on each call, whichever plate has changed.
void Hud::showPlate(const Sign& plate, bool shown, const std::string& line, engine::Color4B color) {
  plate.show(shown, line);
  plate.label->setTextColor(color);
  const Node* first = rebornPlate_.panel;
  instancePlate_.panel->setPositionY(first->isVisible() ? secondPlateY_ : first->position().y);
}

// The anchor's y of 1 hangs the ticker down from its node, and an x of 1 lets it reach to the
// left. The node it is added to keeps it alive; the pointer returned does not.
FlashTip* Hud::addTicker(const std::string& place, float anchorX) {
  const auto ticker = FlashTip::create();
  ticker->setAnchorPoint({anchorX, 1});
  find<Node>(place)->addChild(ticker);
  return ticker;
}

// The tickers become children of `over`, but update() here still drives them, so `over` must not
// go before the HUD stops updating.
void Hud::liftPassingLines(Node* over) {
  for (FlashTip* tips : {topLeftTips_, leftTips_, rightTips_}) tips->liftTo(over);
}

void Hud::addTopLeftTips(int kind, const std::string& line) { topLeftTips_->addToQueue({line, kind}); }
void Hud::addLeftTips(int kind, const std::string& line) { leftTips_->addToQueue({line, kind}); }
void Hud::addRightTips(int kind, const std::string& line) { rightTips_->addToQueue({line, kind}); }

// The belt

DropCode Hud::captureDragItem(engine::Vec2 point) {
  // The belt is asked first, since its cells lie on the layout too and would otherwise be reported
  // as merely covered. A default code means that the HUD draws nothing at this point.
  if (const DropCode code = belt_.capture(point); code.cell != DropCode::none) return code;
  return worldPosInView(point) ? DropCode{DropCode::covered} : DropCode{};
}

// Activities

void Hud::bindActivities() {
  activities_ = find("activityNode/list");
  expandButton_ = find("activityNode/open");
  kit::onClick(find("activityNode/open"), [this] { openActivity(true); });
  kit::onClick(find("activityNode/list/fold"), [this] { openActivity(false); });
  // Names count up from "activity3", and the first missing number ends the loop, so a gap would
  // leave later buttons without a handler. Index 0 is "activity3" and index 2 is "activity5".
  for (int i = 0; auto* button = activities_->child<Widget>("activity" + std::to_string(i + 3)); ++i)
    kit::onClick(button, [this, i] { listenerActivity(i); });
  openActivity(true);
}

void Hud::openActivity(bool expanded) {
  activities_->setVisible(expanded);
  expandButton_->setVisible(!expanded);
}

void Hud::listenerActivity(int index) {
  // An index without a button is ignored. Index 2 needs "activity5" and calls the script with
  // 10002.
  if (activities_->childByName("activity" + std::to_string(index + 3))) talkTo(firstActivityNpc + index);
}

void Hud::talkTo(int npc) { GScript::getInstance()->callVoidFunc("npc_onClicked", npc, ""); }

// Buttons and keys

void Hud::onShortcut(Shortcut shortcut) {
  switch (shortcut) {
    case Shortcut::Bag:
      return openBag();
    case Shortcut::SortBag:
      return models()->getBagModel()->sortBag();
    case Shortcut::Role:
      return openRolePro();
    case Shortcut::Skills:
      return openSkill();
    case Shortcut::Guild:
      return openGuild();
    case Shortcut::Trade:
      return openDeals();
    case Shortcut::Map:
      return openSmallMap();
    case Shortcut::Leave:
      return openQuit();
    case Shortcut::Exit:
      return openClose();
    case Shortcut::Settings:  // the root opens these two
    case Shortcut::GM:
      return;
  }
}

void Hud::open(WindowId id) {
  if (GameRoot* root = GameRoot::running()) root->open(id);
}

// Does nothing until a root is running and has the window. The page is set before opening, so that
// the view comes up on it.
void Hud::openRolePage(int page) {
  WindowFrame* window = GameRoot::running() ? GameRoot::running()->window(WindowId::Role) : nullptr;
  if (!window) return;
  window->updateTitle(page);
  window->openView();
}

void Hud::openPitch() { models()->getStallModel()->openStallView(); }
void Hud::openDeals() { models()->getTradeModel()->launchTrade(nullptr); }
void Hud::openGuild() { models()->getGuildModel()->openGuild(); }
void Hud::openSpeech() { models()->getSpeechModel()->openSpeechPanel(true); }
void Hud::changeAtkMode() { model()->changeAtkMode(); }

void Hud::switchSound() {
  model()->changeSound();
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectClickButtonSmallConstraint();
}

void Hud::openQuit() { GMODEL::PanelModel::askToLeave(); }
void Hud::openClose() { GMODEL::PanelModel::askToExit(); }

}  // namespace GGAME
