/*
 * Lays out the settings pages, each a list with a scroll bar beside it. The base init() must run
 * first, as it makes the list that addSheet() and the goods page fill. Three pages put headings
 * and check items on one sheet at fixed places; the goods page adds a row for each goods config
 * instead. Check items get their tag from the tables here and report to their page.
 */
#include "shelf/SettingMenuTabs.h"

#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "ui/classic/settings/SettingPictures.h"
#include "widget/Kit.h"
#include "widget/scroll/CustomScrollBar.h"

using namespace engine;

namespace GGAME {
namespace {

using namespace TextKey;

constexpr Size frame{368, 208}, sheetSize{332, 196};
constexpr float leftMargin = 18, columnWidth = 110, itemHeight = 20, headingY = 188;

}  // namespace

bool SettingMenuTabBase::init() {
  if (!Layout::init()) return false;
  const auto list = ListView::create();
  addChild(list);
  itemList_ = list;
  // The page's origin is its top, so the list starts at -208 and, being 196 high, ends at -12.
  UITools::_updateNodeUIPointAnchorSize(list, leftMargin, -frame.height, 0, 0, sheetSize.width, sheetSize.height);
  list->setBarEnabled(false);

  const auto bar = CustomScrollBar::create();
  addChild(bar);
  listBar_ = bar;
  bar->setPosition(frame.width, -frame.height);
  bar->scrollView = itemList_;
  bar->setHeight(int(frame.height));
  return true;
}

Layout* SettingMenuTabBase::addSheet() {
  const auto sheet = Layout::create();
  // As large as the list itself, so a single sheet fills the view.
  sheet->setContentSize(sheetSize);
  itemList_->pushBackItem(sheet);
  return sheet;
}

void SettingMenuTabBase::addHeading(Node* sheet, const char* key, Vec2 at, float lineWidth) {
  createGreyText(sheet, GSET::text(key), at);
  // The line runs 10 below the middle of the heading's text.
  kit::ground(sheet, {at.x, at.y - 10, lineWidth, 1}, color::gray);
}

void SettingMenuTabBase::addItems(Node* sheet, std::span<const Item> items, Vec2 first, float width) {
  for (float y = first.y; const auto& [tag, key] : items) {
    const auto item = SettingCheckItem::create(setting_pictures::checkOff, setting_pictures::checkOn);
    // The tag is what the item later reports as its type, so each number in the tables must lie
    // within 1 to 27.
    sheet->addChild(item, 0, tag);
    item->setName(key);
    UITools::_updateNodeUIPointAnchorSize(item, first.x, y, 0, 0, width, itemHeight);
    // Comes after the size is set, because the title is fitted to the width of that moment.
    item->setTitle(GSET::text(key));
    item->checkDelegate = this;
    // Items go downwards: from 158 the next ones stand at 138, 118 and 98.
    y -= itemHeight;
  }
}

void SettingMenuTabBase::addColumns(Node* sheet, const std::vector<Column>& columns) {
  // Three columns start at 0, 110 and 220 and end at 330, just within the sheet's 332.
  for (float x = 0; const auto& [titleKey, items] : columns) {
    addHeading(sheet, titleKey, {x, headingY}, columnWidth);
    addItems(sheet, items, {x, 158}, columnWidth);
    x += columnWidth;
  }
}

bool SettingMenuTabBasic::init() {
  if (!SettingMenuTabBase::init()) return false;
  addColumns(
      addSheet(),
      {{basic_title_func_setting, {{1, display_name}, {2, duration_warning}, {3, exempt_shift}, {4, exp_filter}}},
       {basic_title_goods_setting, {{6, goods_tip}, {7, goods_filter}, {8, auto_pick}, {9, pick_filter}}},
       {basic_title_assist_setting, {{10, auto_repair}, {11, equip_compare}, {12, digital_blood}, {13, hide_body}}}});
  return true;
}

bool SettingMenuTabProtect::init() {
  static constexpr Item lowLife[] = {{14, protect_hp_low}};
  static constexpr Item timed[] = {
      {15, protect_hp_normal}, {16, protect_mp_normal}, {17, protect_hp_special}, {18, protect_mp_special}};

  if (!SettingMenuTabBase::init()) return false;
  Layout* sheet = addSheet();
  addHeading(sheet, protect_percent, {0, headingY}, sheetSize.width);
  addItems(sheet, lowLife, {0, 158}, 150);
  addHeading(sheet, protect_drug_percent, {0, 132}, sheetSize.width);
  createGreyText(sheet, "HP/MP", {150, 132});
  createGreyText(sheet, GSET::text(protect_MS), {230, 132});
  // Four rows from 102 down to 42, clear of the heading at 132.
  addItems(sheet, timed, {0, 102}, 150);
  return true;
}

bool SettingMenuTabSkill::init() {
  if (!SettingMenuTabBase::init()) return false;
  Layout* sheet = addSheet();
  addColumns(sheet,
             {{skill_warrior,
               {{20, skill_bayonet_always}, {21, skill_auto_slave}, {22, skill_auto_fire}, {23, skill_step_bayonet}}},
              {skill_magic, {{24, skill_auto_def}}},
              {skill_taoist, {{25, skill_auto_hide}, {26, skill_auto_drug}}}});
  // Spans the second and third columns, from 110 to 330, below their items, the lowest of which
  // stands at 138.
  addHeading(sheet, skill_auto_practice, {columnWidth, 84}, 2 * columnWidth);
  return true;
}

bool SettingMenuTabGoods::init() {
  constexpr float headerY = -18, listHeight = 144;
  if (!SettingMenuTabBase::init()) return false;
  // The headings belong to the page and not to the list, so they stay in place while the rows
  // scroll.
  addHeading(this, goods_name, {leftMargin, headerY}, sheetSize.width);
  createGreyText(this, GSET::text(auto_pick), {leftMargin + 146, headerY});
  // The headings start at 146 and 256 from the margin, each 19 before the column of boxes that
  // GoodsItem puts at 165 and 275.
  createGreyText(this, GSET::text(display_name), {leftMargin + 146 + columnWidth, headerY});
  // Makes room for the headings: anchored by its top, the list now runs from -32 down to -176.
  UITools::_updateNodeUIPointAnchorSize(itemList_, leftMargin, headerY - 14, 0, 1, sheetSize.width, listHeight);
  GSET::GGoodsConfigMgr::getInstance()->enumGoodsConfig([this](const GSET::GGoodsConfig* config) {
    if (config) itemList_->pushBackItem(GoodsItem::create(config->name));
  });
  listBar_->stepDivisor = 18;
  // Stands after the loop so that the rows are already in the list.
  listBar_->computeAllHeight();
  return true;
}

}  // namespace GGAME
