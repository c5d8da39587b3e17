/*
 * Builds the tree of a running game and is the one place through which models and windows open,
 * stack and close things. Fixed parts hang directly on the root at a Depth, while windows other
 * than the map hang on world_ and are ordered there by topZ_. A family supplies its makers, its
 * HUD and its overlays, and what it lacks stays null, which is why the methods test their pointers
 * before use. Presses and dropped goods go through the same front-to-back search, so what stops a
 * press is also what receives goods.
 */
#include "ui/common/root/GameRoot.h"

#include <ranges>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/tip/AttrModel.h"
#include "model/tip/AttrModelMobile.h"
#include "ui/common/character/SkillKeyDialog.h"
#include "ui/common/dialog/InputDialog.h"
#include "ui/common/dialog/LostLine.h"
#include "ui/common/dialog/MessageDialog.h"
#include "ui/common/dialog/QuestionDialog.h"
#include "ui/common/goods/GoodsHand.h"
#include "ui/common/hud/Hud.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/common/root/Curtains.h"
#include "ui/common/root/Depth.h"
#include "ui/common/tip/TipDialog.h"
#include "ui/common/tip/TipView.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/picture/GCircularLoading.h"

namespace GGAME {
namespace {

using enum WindowId;

/// These have goods that glitter; the others have timers that run on while they are closed.
constexpr WindowId updatedWhileOpen[] = {Bag,   Role,  RemoteRole, Zodiac,   RemoteZodiac,
                                         Stall, Store, Trade,      Asterism, RemoteAsterism};
constexpr WindowId updatedAlways[] = {Npc, NpcPop, NpcTreasure, Guild};

WindowId windowOf(NpcSlot slot) { return slot == NpcSlot::Main ? Npc : slot == NpcSlot::PopUp ? NpcPop : NpcTreasure; }

}  // namespace

// Makes a part with the root's look and adds it only when its init succeeds. After a failure the
// part is let go and the caller's pointer is null, so a member set from here must be tested before
// use.
template <class Part>
Part* GameRoot::addOwn(int depth) {
  const auto part = engine::make<Part>(look);
  return part->init() ? add(part, depth) : nullptr;
}

// The order matters: own parts first, then the HUD, the early windows and the overlays. addHud and
// addOverlays are pure virtual, so they are called from here and not from the constructor, where
// the family's versions couldn't be reached yet.
bool GameRoot::init() {
  if (!Widget::init()) return false;
  // Registered before any part is made, so that a part or window which asks for the running root
  // while it is being built finds this one.
  UIRoot::setInstance(this);
  Dialogs::setInstance(this);
  setAnchorPoint({0, 0});
  setContentSize(engine::Director::visibleSize());

  death_ = addOwn<DeathCurtain>(Depth::Death);
  // The windows' common parent. However high topZ_ climbs, it orders them only among themselves: a
  // window raised to 500 still lies beneath everything at Depth::Tip.
  world_ = add(Node::create(), Depth::Window);
  npcFrame_ = addOwn<NpcFrame>(Depth::NpcPage);
  message_ = addOwn<MessageDialog>(Depth::Dialog);
  question_ = addOwn<QuestionDialog>(Depth::Dialog);
  input_ = addOwn<InputDialog>(Depth::Dialog);
  leaving_ = addOwn<LeavingCurtain>(Depth::Leaving);
  lostLine_ = addOwn<LostLine>(Depth::LostLine);
  loading_ = add(GCircularLoading::create(), Depth::Loading);
  setLoading(false);

  addHud();
  if (hud_) hud_->liftPassingLines(add(Node::create(), Depth::Tip));  // which has no size, and takes no taps
  // Runs from Bag (0) to Map (19), since FirstLate equals Shop (20). An id for which the family
  // has no maker is passed over.
  for (int id = 0; id < int(FirstLate); ++id) window(WindowId(id));
  addOverlays();
  closeTip();
  keepFromWorld();
  GMODEL::models()->getGuildModel()->loadGuildInfo();
  return true;
}

/// What is drawn takes the presses that none of its buttons wants.
void GameRoot::keepFromWorld() {
  listen(engine::TouchHandlers{
      .began = [this](engine::Touch* touch, engine::Event*) { return inAnyView(touch->location); }, .swallow = true});
  // A mouse handler returns nothing that could claim the press, so the event is stopped by hand.
  listen(engine::MouseHandlers{.down = [this](engine::MouseEvent* event) {
    if (inAnyView(event->location())) event->stop();
  }});
}

void GameRoot::update(float dt) {
  for (WindowId id : updatedWhileOpen) {
    // existing() and not window(): the latter would make every late window in the first frame,
    // opened or not.
    if (WindowFrame* shown = existing(id); shown && shown->isVisible()) shown->update(dt);
  }
  for (Node* part : std::initializer_list<Node*>{carrier_, hud_, advert_}) {
    if (part) part->update(dt);
  }
  for (WindowId id : updatedAlways) {
    if (existing(id)) existing(id)->update(dt);
  }
  if (!isTipDialogVisible()) return;
  // The two kinds of look keep the values of their tips in different models, and only the one in
  // use is brought up to date.
  look.goodsByDrag ? GMODEL::models()->getAttrModelMobile()->update() : GMODEL::models()->getAttrModel()->update();
}

// Windows

WindowFrame* GameRoot::window(WindowId id) {
  // A reference into windows_, so the assignment at the end is what remembers the window. When
  // making fails the slot stays null, and the next call tries again.
  WindowFrame*& slot = windows_[size_t(id)];
  const auto maker = std::ranges::find(makers_, id, &WindowMaker::id);
  if (slot || maker == makers_.end()) return slot;
  const auto made = maker->make();
  if (!made) {
    engine::logMissing("a window", std::to_string(int(id)));
  } else if (id == Map) {
    // The map hangs on the root itself, so it covers all windows and takes no part in their order.
    addChild(made, Depth::Map);
  } else {
    world_->addChild(made, topZ_);
  }
  return slot = made;
}

void GameRoot::open(WindowId id) {
  if (WindowFrame* wanted = window(id)) wanted->openView();
}

void GameRoot::prepare(LateWindow late) {
  // Whatever is neither Consignment nor RemoteRole makes the settings. The remote role brings its
  // two companion windows along, so that all three exist before any of them is opened.
  window(late == LateWindow::Consignment ? Consign : late == LateWindow::RemoteRole ? RemoteRole : Settings);
  if (late != LateWindow::RemoteRole) return;
  window(RemoteZodiac);
  window(RemoteAsterism);
}

/// What others open while the player types comes behind the window in which he does.
void GameRoot::updateLobalZOrder(Node* raised) {
  // Leaves alone what isn't a direct child of world_, such as the map, whose depth is fixed.
  if (raised->parent() != world_) return;
  raised->setLocalZOrder(++topZ_);
  const Node* typed = engine::TextInput::isTyping() ? engine::TextInput::place() : nullptr;
  // Climbs from the text field to the window that holds it. With topZ_ at 4, the raised window
  // gets 5 and the one being typed in gets 6, so it stays in front.
  for (Node* above = typed ? typed->parent() : nullptr; above; above = above->parent())
    if (above->parent() == world_) above->setLocalZOrder(++topZ_);
}

// Starts the count anew once nothing is visible; otherwise it would only grow. A closing window
// must be hidden before this is called, or it counts as visible itself. The map counts too, though
// it isn't in world_.
void GameRoot::closeViewUpdateLobalZOrder() {
  if (std::ranges::none_of(windows_, [](Node* shown) { return shown && shown->isVisible(); })) topZ_ = 0;
}

/// A dialog may open under a finger, or over the goods of a tip.
bool GameRoot::isBlocked(engine::Vec2 point) const {
  return std::ranges::any_of(std::initializer_list<Node*>{leaving_, lostLine_, message_, question_, input_},
                             [point](Node* node) { return GASSIST::GSpriteTool::worldPosInNode(node, point); });
}

DropCode GameRoot::captureItem(engine::Vec2 point) { return frontmostAt(point, *this); }

/// As presses are offered: front to back. What carries goods is over all of it, and no part of it.
DropCode GameRoot::frontmostAt(engine::Vec2 point, const Node& holder) const {
  // Children are walked in reverse, so the last drawn is asked first. At a point covered by both
  // the HUD (depth 4) and a window, world_ (depth 5) answers before the HUD does.
  const auto stack = holder.children();
  for (const auto& shown : stack | std::views::reverse) {
    DropCode code;
    if (shown == world_) {
      // world_ is a bare node without a size of its own, so its windows are searched instead of
      // testing the node.
      code = frontmostAt(point, *world_);
    } else if (shown != carrier_ && GASSIST::GSpriteTool::worldPosInNode(shown, point)) {
      auto* target = dynamic_cast<DragInterface*>(shown.get());
      // A view that knows nothing of goods still reports itself as covering the point, so that
      // goods aren't taken to fall through it.
      code = target ? target->captureDragItem(point) : DropCode{DropCode::covered};
    }
    // A negative container means that this child doesn't claim the point, and the search goes on
    // behind it.
    if (code.container >= 0) return code;
  }
  return {};
}

// Two shortcuts open windows of the root; the rest mean something only to the HUD and are dropped
// when there is none.
void GameRoot::onShortcut(Shortcut shortcut) {
  if (shortcut == Shortcut::GM) return open(GM);
  if (shortcut == Shortcut::Settings) return open(Settings);
  if (hud_) hud_->onShortcut(shortcut);
}

// Dialogs

void GameRoot::openSkillKeyDialog(engine::SpriteFrame* icon, const std::string& name, int key) {
  auto* dialog = get<SkillKeyDialog>(WindowId::SkillKey);
  if (!dialog) return;
  dialog->openView();
  dialog->updateInfo(icon, name, key);
}

void GameRoot::showMessage(Notice notice) {
  if (message_) message_->openDialog(std::move(notice));
}

void GameRoot::showQuestion(Question question) {
  if (question_) question_->openDialog(std::move(question));
}

void GameRoot::showPrompt(Prompt prompt) {
  if (!input_) return;
  input_->openDialog(prompt.text, std::move(prompt.onAnswer), prompt.initial);
  input_->setInputMode(prompt.mode);
  input_->setMaxLength(prompt.maxLength);
}

// The address serves only as a mark to compare with and is never followed. Prompts carry no such
// mark and stay open.
void GameRoot::withdraw(const void* about) {
  for (ModalDialog* dialog : std::initializer_list<ModalDialog*>{message_, question_})
    if (dialog && dialog->about == about) dialog->close();
}

bool GameRoot::isSpeaking() const {
  return std::ranges::any_of(std::initializer_list<const Node*>{message_, question_, input_},
                             [](const Node* dialog) { return dialog && dialog->isVisible(); });
}

void GameRoot::emptyHand() { GoodsHand::emptyHand(); }

// The pages of NPCs

void GameRoot::openNpcPage(NpcSlot slot, const std::string& title, unsigned short npc, const std::string& content) {
  auto* panel = get<NpcWindow>(windowOf(slot));
  if (!panel) return;
  panel->isMain = slot == NpcSlot::Main;
  panel->openView(title, npc, content);
}

void GameRoot::closeNpcPage(NpcSlot slot) {
  // Done first, so that no goods are still in hand when the page closes.
  emptyHand();
  // A page that was never made needs no closing, so none is made for it.
  if (WindowFrame* panel = existing(windowOf(slot))) panel->closeView();
}

void GameRoot::startCompass(int end) {
  if (auto* panel = get<NpcWindow>(Npc)) panel->startCompass(end);
}

void GameRoot::startTreasureGoods(int goods) {
  if (auto* panel = get<NpcWindow>(NpcTreasure)) panel->startTreasureGoods(goods);
}

// Tips

void GameRoot::addTips(const TipStyle& style) {
  tipView_ = add(engine::make<TipView>(style), Depth::Tip);
  tipDialog_ = add(engine::make<TipDialog>(style), Depth::Tip);
}

void GameRoot::showTipInfo(int colorType, const std::string& title, const std::string& body, engine::Vec2 at,
                           engine::Vec2 anchor) {
  if (!tipView_) return;
  tipView_->setTipInfo(colorType, body, title);
  tipView_->setAnchorPoint(anchor);
  tipView_->setPosition(at);
  tipView_->setVisible(true);
  // Comes last, because text, anchor and position together decide where the edges of the tip fall.
  kit::keepOnScreen(tipView_);
}

void GameRoot::closeTip() {
  if (tipView_) tipView_->setVisible(false);
}

TipBuilder* GameRoot::createTipDialog() { return tipDialog_; }

void GameRoot::closeTipDialog() {
  if (tipDialog_) tipDialog_->getNode()->setVisible(false);
}

bool GameRoot::isTipDialogVisible() const { return tipDialog_ && tipDialog_->getNode()->isVisible(); }

bool GameRoot::isOnTip(engine::Vec2 point) const {
  using GASSIST::GSpriteTool;
  return (tipView_ && GSpriteTool::isDrawnAt(tipView_, point)) ||
         (tipDialog_ && GSpriteTool::isDrawnAt(tipDialog_->getNode(), point));
}

// What covers the screen

void GameRoot::setLoading(bool shown) {
  if (loading_) loading_->setVisible(shown);
}

void GameRoot::showAdvert(const std::string& text) {
  // Keeps it to one notice at a time, since advert_ can remember only one.
  removeAdvert();
  advert_ = addOwn<AdvertCurtain>(Depth::Notice);
  if (advert_) advert_->setContent(text);
}

void GameRoot::removeAdvert() {
  // The pointer is cleared before the layer goes, so update() can't reach a layer that has been
  // removed.
  if (advert_) std::exchange(advert_, nullptr)->removeFromParent();
}

/// Whoever says no, or whose question another has pushed aside, is asked again by a tap on the grey world.
void GameRoot::showDeath(const Act& onRevive) {
  // death_ is handed over as the mark of the question, by which hideDeath finds it again. The
  // returned act repeats the offer and becomes the answer to a tap on the curtain.
  const Act askAgain = dialogs::offer(GSET::text(TextKey::reborn_tip), onRevive, death_);
  if (death_) death_->openView(askAgain);
}

void GameRoot::hideDeath() {
  if (death_) death_->setVisible(false);
  // Without this the question would outlive the death it asks about.
  dialogs::withdraw(death_);
}

void GameRoot::openOutGameLayer() {
  // Dialogs lie above the leaving curtain (14 against 12), so an open message would stay on top of
  // it.
  if (message_) message_->close();
  if (leaving_) leaving_->openView();
}

void GameRoot::setLeaving(bool waits) {
  if (waits) return openOutGameLayer();
  if (leaving_) leaving_->setVisible(false);
}

void GameRoot::setLineLost(bool lost) {
  if (lostLine_) lost ? lostLine_->openView() : lostLine_->close();
}

}  // namespace GGAME
