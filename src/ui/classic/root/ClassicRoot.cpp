/*
 * Draws and clears what both roots share on the screen: the ping and position readouts, the cover
 * of the dead, the loading ring, the dialogs, the advert and the notice of a lost line. init()
 * makes only what hangs on the root itself; dialogs_ and host_ are still null when it returns, and
 * the derived init() has to set them before a dialog, an advert or the lost line can be shown.
 * Messages and questions share one slot of the dialog layer and prompts have another, so a prompt
 * can stand beside a question. askedAbout_ keeps the topic of the last message or question, by
 * which withdraw() finds out whether its dialog is still the one in sight.
 */
#include "ui/classic/root/ClassicRoot.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/classic/overlay/GLayer_GameActive.h"
#include "ui/classic/overlay/GLayer_GameDead.h"
#include "ui/common/dialog/LostLine.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"
#include "widget/Palette.h"
#include "widget/dialog/CommonDialog.h"
#include "widget/dialog/CommonInputDialog.h"
#include "widget/picture/GCircularLoading.h"

using namespace engine;

namespace GGAME {
namespace {

enum Tag { PingTag = 1000, PositionTag = 2000, DialogTag = 7000, InputDialogTag = 8000 };
constexpr float sideTabsWidth = 40;
// Of the one window that the other interfaces have, too
constexpr Look byTouch{.folder = "csbMobile/", .iconScale = 1, .smallFont = 12, .touchScaled = true};
constexpr Look byMouse{.folder = "csb/", .iconScale = 1, .smallFont = 12, .keys = true};

// The label hangs by its top left corner, so fromTop is the gap above the text. Under touch x
// makes room for the side tabs: at a touchScale of 1.5 it is 5 + 40 * 1.5 = 65, with the mouse it
// is 5.
void addReadout(ClassicRoot* root, Tag tag, float fromTop) {
  const float x = 5 + (root->touch() ? sideTabsWidth * Screen::touchScale : 0);
  const auto label = Label::create("", "fonts/arial.ttf", 20);
  label->setTextColor(color::black);
  label->enableOutline(palette::paper, 2);  // for dark ground
  label->setTag(tag);
  kit::put(root, label, {{x, root->getContentSize().height - fromTop}, {0, 1}, Depth::Readout});
}

// The cast is unchecked, so the tag must be one that init() gave to addReadout().
void showReadout(Node* root, Tag tag, const std::string& text) {
  static_cast<Label*>(root->childByTag(tag))->setString(text);
}

}  // namespace

bool ClassicRoot::init() {
  if (!Layer::init()) return false;
  UIRoot::setInstance(this);
  Dialogs::setInstance(this);
  ClassicListener::setInstance(this);
  addReadout(this, PingTag, 5);
  addReadout(this, PositionTag, 25);
  death_ = kit::put(this, engine::create<GLayer_GameDead>(), {.z = Depth::Death});
  death_->setVisible(false);
  const Size size = getContentSize();
  loading_ =
      kit::put(this, GCircularLoading::create(), {{size.width / 2, size.height / 2}, kit::middle, Depth::Loading});
  setLoading(false);
  return true;
}

void ClassicRoot::onPingCallback(int milliseconds) {
  showReadout(this, PingTag, "Ping: " + std::to_string(milliseconds));
}

void ClassicRoot::onPositionCallback(int x, int y) {
  showReadout(this, PositionTag, std::to_string(x) + ". " + std::to_string(y));
  leaveFarNpc(x, y);
}

// Dialogs

void ClassicRoot::appendDialog(Node* dialog) { fillSlot(DialogTag, dialog); }

void ClassicRoot::appendInputDialog(Node* dialog) { fillSlot(InputDialogTag, dialog); }

// Null changes nothing, and a dialog that already stands in the layer stays as it is, whichever
// slot was meant. Otherwise the slot is emptied first, so it holds one dialog at a time. The
// counted reference keeps a newly made dialog alive until the layer has it.
void ClassicRoot::fillSlot(int tag, const RefPtr<Node>& dialog) {
  if (!dialog || dialog->parent() == dialogs_) return;
  dialogs_->removeChildByTag(tag);
  dialog->setTag(tag);
  dialogs_->addChild(dialog);
  closeTip();  // of what it may hide
}

void ClassicRoot::showMessage(Notice notice) {
  // The topic is read before the move below hands the notice on.
  askedAbout_ = notice.about;
  fillSlot(DialogTag, CommonDialog::create(std::move(notice)));
}

void ClassicRoot::showQuestion(Question question) {
  askedAbout_ = question.about;
  fillSlot(DialogTag, CommonDialog::create(std::move(question)));
}

void ClassicRoot::showPrompt(Prompt prompt) { fillSlot(InputDialogTag, CommonInputDialog::create(std::move(prompt))); }

// Dismisses the dialog only if the slot holds a CommonDialog and the last topic is this one; a
// question on another topic that has taken the slot stays. Prompts are not reached from here, as
// they stand in the other slot.
void ClassicRoot::withdraw(const void* about) {
  auto* dialog = dynamic_cast<CommonDialog*>(dialogs_->childByTag(DialogTag));
  if (dialog && askedAbout_ == about) dialog->dismiss();
}

// What covers the screen

void ClassicRoot::showAdvert(const std::string& text) {
  removeAdvert();
  // Put beside the dialog layer, not into it, so isAsking() does not count the advert as a dialog.
  advert_ = kit::put(dialogs_->parent(), engine::create<GLayer_GameActive>(text), {.z = Depth::Notice});
}

// The notice in sight goes first, so a second call with true replaces it and a call with false
// merely removes it. While lostLine_ holds one, isAsking() is true even without a dialog. The dash
// stays in the readout until the next ping overwrites it.
void ClassicRoot::setLineLost(bool lost) {
  if (Node* shown = lostLine_.get()) shown->removeFromParent();
  if (!lost) return;
  showReadout(this, PingTag, "Ping: -");
  const auto notice = engine::make<LostLine>(touch() ? byTouch : byMouse);
  if (!notice->init()) return;
  notice->openView();
  lostLine_ = kit::put(dialogs_->parent(), notice, {.z = Depth::LostLine});
}

void ClassicRoot::removeAdvert() {
  if (Node* shown = advert_.get()) shown->removeFromParent();
}

/// Whoever says no, or whose question another has pushed aside, is asked again by a tap on the dark world.
void ClassicRoot::showDeath(const std::function<void()>& onRevive) {
  death_->onTap = dialogs::offer(GSET::text(TextKey::reborn_tip), onRevive, death_);
  death_->setVisible(true);
}

// The question is a dialog of its own and would outlast the hidden cover, so it is withdrawn by
// the same pointer that showDeath() passed along.
void ClassicRoot::hideDeath() {
  death_->setVisible(false);
  dialogs::withdraw(death_);
}

}  // namespace GGAME
