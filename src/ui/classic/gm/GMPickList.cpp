/*
 * Shows a scrolling list of names for whichever button opened it and reports the one tapped.
 * open() borrows that button's Choices and callback, the view asks showRow() to fill rows by
 * index, and a tap stores the row and scroll position back in the Choices. So each button finds
 * its own list as it left it.
 */
#include "ui/classic/gm/GMPickList.h"

#include "base/TextKeys.h"
#include "ui/classic/PopUpList.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float rowHeight = 18, indent = 5;

}  // namespace

bool GMPickList::init(Size size) {
  if (!Layout::init()) return false;
  setContentSize(size);
  setVisible(false);
  kit::fill(this, color::black);

  const auto row = UITools::createImageView(nullptr, fieldPicture, fieldInsets);
  row->setContentSize({size.width, rowHeight});
  UITools::addNodeClickListener(row, [this](Widget* sender) { onButtonClickTitle(sender); });
  kit::chosenMark(row, 0);
  kit::put(row, Text::create("", fontPath), {{indent, rowHeight / 2}, {0, 0.5f}})->setName("label");

  const auto view = GScrollViewCycleList::create();
  addChild(view);
  view_ = view;
  view->setContentSize(size);
  view->setBarColor(color::white);
  view->setItemModel(row);
  view->itemCallback = [this](Widget* shown, int index) { showRow(shown, index); };
  behaveAsPopUp(this, view);
  return true;
}

void GMPickList::open(Choices& choices, std::function<void(const std::string&)> chosen) {
  choices_ = &choices;
  chosen_ = std::move(chosen);
  setVisible(true);
  view_->updateViewByMaxNum(int(choices.names.size()));
  // Set after the view knows the new number of rows. Before the first pick there is no position to
  // restore.
  if (choices.scrollPosition) view_->setInnerContainerPosition({0, *choices.scrollPosition});
}

void GMPickList::showRow(Widget* row, int index) const {
  auto* label = row->child<Text>("label");
  // The indent is taken off on both sides: a list 150 wide leaves 140 for the name.
  kit::fit(label, choices_->names[size_t(index)], getContentSize().width - 2 * indent);
  label->setTextColor(nameColor);
  row->childByName("chosen")->setVisible(index == choices_->selectedRow);
}

void GMPickList::onButtonClickTitle(const Widget* row) {
  UITools::playClick(UITools::SoundSmall);
  choices_->scrollPosition = view_->innerContainerPosition().y;
  // The row's tag serves as its index in names.
  choices_->selectedRow = row->tag();
  // Hidden before the callback runs, so the callback may open the list again.
  setVisible(false);
  chosen_(choices_->names[size_t(row->tag())]);
}

}  // namespace GGAME
