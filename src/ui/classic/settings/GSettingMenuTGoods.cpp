/*
 * Builds a page that lists the goods of a chosen type, narrowed by a search word, with two ticks
 * in each row. Choosing a type or confirming another word leads to updateData, which gathers the
 * matching goods and tells the list how many there are. The list then calls showRow for the rows
 * it displays, so a row belongs to no particular goods. A tapped tick is reported to the store
 * under the name that stands in its row.
 */
#include "ui/classic/settings/GSettingMenuTGoods.h"

#include "base/TextKeys.h"
#include "widget/Kit.h"
#include "widget/scroll/GScrollViewCycleList.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float nameRoom = 150;

}  // namespace

bool GSettingMenuTGoods::init() {
  static constexpr Title titles[] = {{TextKey::goods_name, {14, 192}},
                                     {TextKey::goods_auto_pickup, {157, 192}},
                                     {TextKey::goods_display_name, {274, 192}}};

  if (!GSettingMenuTBase::init()) return false;
  createList();
  createTitles(this, titles);
  createLine(this, {12, 182, 346, 1});
  createChoiceBox(this, {8, 14});
  // Ids and names are matched by position, since the index chosen among the names is used to look
  // up the id.
  typeIds_ = store()->goodsTypes;
  setChoices(store()->goodsTypeNames);
  // This fills the list, so createList and the type ids have to come first.
  onListenerSelect(0);
  auto* search = createEditBox(this, EventSMType::good_input_search, {90, 14}, 112);
  search->setString("");
  search->setPlaceText(getStringByTag(TextKey::goods_input_search));
  return true;
}

void GSettingMenuTGoods::createList() {
  const auto row = Widget::create();
  row->setContentSize({viewWidth, rowGap});
  createLabel(row, "", {14, 9})->setName("text");
  createCheckItem(row, GControllerSettingMenu::GoodsAutoPick, {169, 9})->setName("check1");
  createCheckItem(row, GControllerSettingMenu::GoodsShowName, {289, 9})->setName("check2");

  const auto list = GScrollViewCycleList::create();
  setScrollView(list, {0, 27, viewWidth, 153});
  goodsList_ = list;
  list->itemSpacing = 1;
  list->setItemModel(row);
  list->itemCallback = [this](Widget* shown, int index) { showRow(shown, index); };
}

void GSettingMenuTGoods::onListenerSelect(int index) {
  showChoice(index);
  updateData();
}

void GSettingMenuTGoods::updateData() {
  shownGoods_.clear();
  // Without types there is nothing to index, and the list simply becomes empty.
  if (!typeIds_.empty()) shownGoods_ = option_rules::goodsOf(typeIds_[size_t(choiceIndex_)], searchText_);
  goodsList_->updateViewByMaxNum(int(shownGoods_.size()));
}

void GSettingMenuTGoods::showRow(Widget* row, int index) const {
  // A negative index turns into a huge number in the cast and is refused here too.
  if (size_t(index) >= shownGoods_.size()) return;
  const Goodstruct& goods = *shownGoods_[size_t(index)];
  kit::fit(row->child<Text>("text"), goods.name, nameRoom);
  setTicked(row->childByName("check1"), goods.autoPick == 1);
  setTicked(row->childByName("check2"), goods.showName == 1);
}

void GSettingMenuTGoods::listenerChooseCheck(Widget* item) {
  store()->emitMessageGood(item->parent()->child<Text>("text")->getString(), item->tag(), turnOver(item));
}

void GSettingMenuTGoods::listenerInputSure(CE::GMyInputBox* box) {
  const std::string word = option_rules::searchWordOf(box->getString());
  // The exchange stores the new word and yields the old one, so confirming the same word twice
  // doesn't rebuild the list.
  if (std::exchange(searchText_, word) != word) updateData();
}

}  // namespace GGAME
