/*
 * Builds a window with a row of tabs and a page for each, paired by order. The subclass fills
 * tabNames_, then the base init() makes the tabs and the hidden pages, and the first selectTab()
 * shows one. A click on a tab ends in selectTab() with the tab's tag.
 */
#include "shelf/SettingMenu.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "shelf/SettingMenuTabs.h"
#include "ui/classic/settings/SettingPictures.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {

bool SettingMenuBase::init() {
  if (!PlainWindow::init(setting_pictures::window)) return false;
  const Size screen = Director::visibleSize();
  const Size size{getContentSize().width, getContentSize().height - 1};
  UITools::_updateNodeUIPointAnchorSize(this, screen.width / 2, screen.height / 2 + 50, 0.5f, 0.5f, size.width,
                                        size.height);
  addCloseButton({size.width - 12, size.height - 14});
  for (const std::string& name : tabNames_) addTab(name);
  addPage(engine::create<SettingMenuTabBasic>());
  addPage(engine::create<SettingMenuTabProtect>());
  addPage(engine::create<SettingMenuTabSkill>());
  addPage(engine::create<SettingMenuTabGoods>());
  return true;
}

void SettingMenuBase::addTab(const std::string& name) {
  ImageView* tab = kit::image(this, setting_pictures::tab, {});
  // The count before the push is the tab's index, which a click later hands to selectTab().
  tab->setTag(int(tabButtons_.size()));
  // With tabs 60 wide the third starts at 10 + 60 * 2 = 130.
  const float x = 10 + tab->getContentSize().width * float(tab->tag());
  tab->setPosition(x, getContentSize().height - 32);
  tab->setName("tab");
  UITools::addNodeClickListener(tab, [this](Widget* sender) { onTabClick(sender); });
  kit::caption(tab, name);
  tabButtons_.push_back(tab);
}

void SettingMenuBase::addPage(RefPtr<Node> page) {
  addChild(page);
  UITools::_updateNodeUIPointAnchorSize(page, 16, getContentSize().height - 36, 0, 0)->setVisible(false);
  tabPages_.push_back(page);
}

void SettingMenuBase::selectTab(int index) {
  for (ImageView* tab : tabButtons_)
    tab->setPicture(tab->tag() == index ? setting_pictures::selectedTab : setting_pictures::tab);
}

bool SettingMenu::init() {
  // The names must be there before the base init(), which loops over them to make the tabs.
  for (const char* key : {TextKey::basic, TextKey::protect, TextKey::skill, TextKey::goods})
    tabNames_.push_back(GSET::text(key));
  if (!SettingMenuBase::init()) return false;
  // No page is visible until this call.
  selectTab(0);
  return true;
}

void SettingMenu::selectTab(int index) {
  SettingMenuBase::selectTab(index);
  for (int at = 0; Node * page : tabPages_) page->setVisible(at++ == index);
}

}  // namespace GGAME
