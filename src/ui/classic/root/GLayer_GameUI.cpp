/*
 * Builds the root for mouse and keyboard on top of ClassicRoot: the host of the panels, the dialog
 * layer, the bag tips, the main bar and the drag layer. init() sets host_ and dialogs_ before it
 * asks for the first panel, because the getters go through host_. update() hands the time on to
 * the parts that need it, and while the client leaves, a black cover hides all but the main bar.
 */
#include "ui/classic/root/GLayer_GameUI.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "ui/classic/hud/GDlgMainGuide.h"
#include "ui/classic/root/LowerLayer.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "ui/common/hud/FlashTip.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {

bool GLayer_GameUI::init() {
  if (!ClassicRoot::init()) return false;
  loading_->setScale(0.5f);
  // One layer under two pointers: host_ serves the shared getters, lower_ gives access to what
  // only LowerLayer has, such as appendRemoteStall().
  host_ = lower_ = kit::put(this, engine::create<LowerLayer>(), {.z = Depth::Window});
  dialogs_ = kit::put(this, Layer::create(), {.z = Depth::Dialog});
  bagTips = kit::put(this, BagTips::create(), {.at = {0, -38}, .z = Depth::Tip});  // below ping and position
  mainGuide = kit::put(this, engine::create<GDlgMainGuide>(), {.z = Depth::Hud});
  addMiniMap();
  getTeam();   // it asks about invitations
  getTrade();  // others begin trades too
  getRemoteStall();
  addSkillSetting();
  addGoodsOverlays();
  // What lies over the bar may keep the mouse from it. The bar shows its tip anew if it still has the pointer.
  dragLayer->listen(MouseHandlers{.move = [this](MouseEvent*) { mainGuide->hideTips(); }});
  loadGuild();
  return true;
}

void GLayer_GameUI::update(float dt) {
  bagTips->update(dt);
  mainGuide->update(dt);
  lower_->update(dt);
  updateContrastMenu(dt);
}

// The order matters: while a dialog or the lost line is shown the answer is true at once, and the
// bar is not offered the event.
bool GLayer_GameUI::touchInUiLayer(MouseEvent* event) {
  return isAsking() || mainGuide->captureMouseEvent(event) || pointInUILayer(event->location());
}

void GLayer_GameUI::closeTip() {
  mainGuide->hideTips();
  GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
}

void GLayer_GameUI::appendRemoteStall(Node* stall) { lower_->appendRemoteStall(stall); }

void GLayer_GameUI::startOutGame() {
  Node* cover = kit::put(this, ColorLayer::create(color::black), {.z = Depth::Leaving});
  cover_ = cover;
  const Size size = getContentSize();
  const std::string text = GSET::text(TextKey::main_tip_out_loading);
  // Half the width at size 12 is taken off the middle: a text 120 wide starts 60 to the left of
  // it.
  const int halfWidth = GASSIST::StringTool::stringWidth(text, 12) / 2;
  kit::label(cover, text, {{size.width / 2 - float(halfWidth), size.height - 200}});
  mainGuide->setLocalZOrder(Depth::Leaving);  // over the cover, which came before
  mainGuide->clearDisplay();
}

// The old cover goes and the bar returns to its usual depth in either case, so a repeated call
// with true ends with one cover, not two.
void GLayer_GameUI::setLeaving(bool waits) {
  if (Node* shown = cover_.get()) shown->removeFromParent();
  mainGuide->setLocalZOrder(Depth::Hud);
  if (waits) return startOutGame();
  mainGuide->showHero(true);
}

}  // namespace GGAME
