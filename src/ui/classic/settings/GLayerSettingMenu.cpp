/*
 * Builds the settings window, switches between its pages and leads mouse moves and the wheel to
 * the current one. The index in tabs_ links a tab to its page, and currentTab_ is -1 until init
 * chooses the first, so the tabs have to be added before that. One tip serves the whole window: it
 * is filled and moved for the option under the mouse, and hidden when there is none or the window
 * closes.
 */
#include "ui/classic/settings/GLayerSettingMenu.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "ui/classic/PopUpList.h"
#include "ui/classic/settings/GSettingMenuTBasic.h"
#include "ui/classic/settings/GSettingMenuTGoods.h"
#include "ui/classic/settings/GSettingMenuTProtect.h"
#include "ui/classic/settings/GSettingMenuTSkill.h"
#include "ui/classic/settings/SettingPictures.h"
#include "widget/Kit.h"
#include "widget/dialog/PopTip.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Vec2 firstTab{10, 228}, tipOffset{20, -20};
constexpr float tabWidth = 48;

}  // namespace

bool GLayerSettingMenu::init() {
  if (!PlainWindow::init(setting_pictures::window)) return false;
  setName("settings");
  const Size screen = Director::visibleSize();
  UITools::_updateNodeUIPointAnchorSize(this, screen.width / 2, screen.height / 2 + 50, 0.5f, 0.5f, 416, 262);
  addCloseButton({404, 247});
  addTab(TextKey::basic, GSettingMenuTBasic::create());
  addTab(TextKey::protect, GSettingMenuTProtect::create());
  addTab(TextKey::skill, GSettingMenuTSkill::create());
  addTab(TextKey::goods, GSettingMenuTGoods::create());
  // currentTab_ is still -1, so this counts as a change: the first page opens and the other three
  // are closed.
  onListenerChoose(0);

  const auto tip = PopTip::create();
  addChild(tip, 200);
  popTip_ = tip;
  tip->setAnchorPoint({0, 1});
  hideTip();
  listen(MouseHandlers{.scroll = [this](MouseEvent* event) { onMouseScroll(event); }});
  return true;
}

void GLayerSettingMenu::addTab(const char* key, RefPtr<GSettingMenuTBase> page) {
  // The size before the new entry is added is the index that this tab will have.
  const int index = int(tabs_.size());
  // Tabs stand 48 apart, so the one with index 2 is at {106, 228}.
  Widget* tab = kit::image(this, setting_pictures::tab, {firstTab + Vec2{tabWidth * float(index), 0}});
  tab->setName(key);
  kit::onTap(tab, [this, index] { onListenerChoose(index); });
  Node* highlight = kit::picture(tab, setting_pictures::selectedTab, kit::centreOf(tab));
  kit::caption(tab, GSET::text(key));
  addChild(page, 1);
  tabs_.push_back({highlight, page});
}

void GLayerSettingMenu::onListenerChoose(int index) {
  // The range is tested first, so a bad index leaves currentTab_ alone. The exchange then stores
  // the new index and gives the old one, which ends a second tap on the same tab here.
  if (size_t(index) >= tabs_.size() || std::exchange(currentTab_, index) == index) return;
  for (const auto& [highlight, page] : tabs_) {
    // currentTab_ is already the new one, so currentPage() is the page to open.
    highlight->setVisible(page == currentPage());
    page == currentPage() ? page->open() : page->close();
  }
}

void GLayerSettingMenu::setVisible(bool visible) {
  // popTip_ is null until init has built the tabs, so a window hidden earlier doesn't ask for a
  // page that isn't there.
  if (!visible && popTip_) {
    currentPage()->finishInput();
    hideTip();
  }
  PlainWindow::setVisible(visible);
}

// The mouse

void GLayerSettingMenu::onMouseMove(MouseEvent* event) {
  PlainWindow::onMouseMove(event);
  if (!captureMouseEvent(event) || interceptMouseEvent()) return hideTip();
  const GSettingMenuTBase* page = currentPage();
  const Vec2 point = page->toLocal(event->location());
  // Two spaces are in use: the page's box is in the window's space, while updateMouseMove wants a
  // point in the page's own.
  const int tip =
      page->boundingBox().contains(toLocal(event->location())) ? page->updateMouseMove(point.x, point.y) : -1;
  // The tip's place is in the page's space, and the page's position brings it into the window's.
  // With the page at {16, 18}, a tip at {20, 100} comes to {36, 118}, and tipOffset then makes it
  // {56, 98}.
  tip < 0 ? hideTip() : showTip(page->getShowTipInfo(tip), page->getShowTipPos(tip) + page->position());
}

void GLayerSettingMenu::onMouseScroll(MouseEvent* event) {
  if (!captureMouseEvent(event)) return;
  currentPage()->scrollMouse(event->scrollY * pointsPerWheelNotch);
  // Stopped only once the window has taken it, so that what lies behind doesn't scroll too.
  event->stop();
}

void GLayerSettingMenu::showTip(const std::string& text, Vec2 at) {
  popTip_->setTips(text);
  popTip_->setPosition(at + tipOffset);
  // Comes after the text and the position, as both decide whether the tip fits.
  kit::keepOnScreen(popTip_);
  popTip_->setVisible(true);
}

void GLayerSettingMenu::hideTip() { popTip_->setVisible(false); }

}  // namespace GGAME
