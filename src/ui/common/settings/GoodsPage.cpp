/*
 * Lists the goods of one chosen type, narrowed by a search word, with two switches on each row. A
 * new type or word leads to updateData, which collects the matching goods and has the list draw
 * its rows through showRow. A tick goes straight to the store, which also owns the goods; the page
 * keeps only pointers to them.
 */
#include "ui/common/settings/GoodsPage.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/common/form/ChoiceList.h"
#include "ui/common/form/Scrolling.h"

namespace GGAME {

bool GoodsPage::init() {
  if (!load("Goods") || !addChoice("type", [this](int index) { onListenerSelect(index); })) return false;
  addSwitch("list/row/check1", GControllerSettingMenu::GoodsAutoPick);
  addSwitch("list/row/check2", GControllerSettingMenu::GoodsShowName);
  need<engine::Text>("list/row/text");
  addSearchBox();
  if (!isComplete()) return false;

  goodsList_ = form::scrollRows(need("list"), need("list/row"));
  goodsList_->itemCallback = [this](Widget* row, int index) { showRow(row, index); };
  // Ids and names must run in parallel, because the index chosen among the names picks the id.
  typeIds_ = store()->goodsTypes;
  choices_->setData(store()->goodsTypeNames);
  onListenerSelect(0);
  return true;
}

void GoodsPage::addSwitch(const std::string& path, int flag) {
  form::onTick(need(path), [flag](Widget* check, bool on) {
    // The row's text tells the store which goods are meant, so showRow must put the exact name
    // there.
    store()->emitMessageGood(check->parent()->child<engine::Text>("text")->getString(), flag, on);
  });
}

void GoodsPage::addSearchBox() {
  auto* box = editBoxes_.emplace_back(form::addBox(need("search"), look, CE::GMyInputBox::ModeSingleLine, 10));
  box->setPlaceText(GSET::text(TextKey::goods_input_search));
  box->focusCallback = [this](CE::GMyInputBox* edited, bool editing) {
    // The search runs when the box loses focus, not at each letter.
    if (!editing) search(edited->getString());
  };
}

void GoodsPage::onListenerSelect(int index) {
  showChoice(index);
  updateData();
}

void GoodsPage::search(const std::string& typed) {
  const std::string text = option_rules::searchWordOf(typed);
  // Stores the new word and compares it with the old one in one step, so leaving the box unchanged
  // doesn't rebuild the list.
  if (std::exchange(searchText_, text) != text) updateData();
}

void GoodsPage::updateData() {
  shownGoods_.clear();
  // Without types, even index 0 would lie outside typeIds_.
  if (!typeIds_.empty()) shownGoods_ = option_rules::goodsOf(typeIds_[size_t(choiceIndex_)], searchText_);
  goodsList_->updateViewByMaxNum(int(shownGoods_.size()));
}

void GoodsPage::showRow(Widget* row, int index) const {
  // A negative index turns into a huge size_t and is refused here as well.
  if (size_t(index) >= shownGoods_.size()) return;
  const Goodstruct& goods = *shownGoods_[size_t(index)];
  row->child<engine::Text>("text")->setString(goods.name);
  form::setTicked(row->childByName("check1"), goods.autoPick == 1);
  form::setTicked(row->childByName("check2"), goods.showName == 1);
}

}  // namespace GGAME
