/*
 * Adds a box to a settings page that shows the chosen entry and opens a list to choose from.
 * createChoiceBox has to come first, as it makes the label and the list that the other methods
 * use; setChoices then fills the list and showChoice picks the entry.
 */
#include "ui/classic/settings/ChoicePage.h"

#include <algorithm>

#include "base/StringTool.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float boxWidth = 75, indent = 3, widestList = 120;

}  // namespace

void ChoicePage::createChoiceBox(Node* parent, Vec2 at) {
  Layout* box = createLayout(parent);
  box->setName("choice");
  box->setClipping(true);
  box->setBackgroundPicture("ui/game_main/attr_menu/ic_scale_shadow.9.png");
  box->setBackgroundCapInsets({2, 2, 46, 46});
  _updateNodeUIPointAnchorSize(box, at.x, at.y, 0, 0.5f, boxWidth, boxHeight);
  label_ = createLabel(box, "", {indent, boxHeight / 2});
  addNodeClickListener(box, [this](Widget* sender) { openChoices(sender); });

  const auto list = GSettingSelectLayout::create(this);
  // The list is a child of the page and not of the box, which would clip it.
  addChild(list, 101);
  list_ = list;
  list->setName("choices");
  closeChoices();
}

void ChoicePage::setChoices(std::vector<std::string> names) {
  choices_ = std::move(names);
  // The box width is the least: texts 60 and 90 wide give 100, while one of 130 would give 140 and
  // is held to 120.
  float width = boxWidth;
  for (const std::string& name : choices_)
    width = std::max(width, float(GASSIST::StringTool::stringWidth(name, 12) + 10));
  list_->setLayoutWidth(std::min(width, widestList));
  list_->setData(choices_);
}

bool ChoicePage::showChoice(int index) {
  // A negative index turns into a huge one in the cast, so with three entries both -1 and 3 fall
  // back to 0.
  choiceIndex_ = size_t(index) < choices_.size() ? index : 0;
  kit::fit(label_, choices_.empty() ? "" : choices_[size_t(choiceIndex_)], boxWidth - indent - 1);
  return !choices_.empty();
}

void ChoicePage::openChoices(const Widget* box) {
  UITools::playClick(UITools::SoundSmall);
  list_->locationSelectIndex(choiceIndex_);
  // One point under the lower left corner of the box, taken through world space because box and
  // list have different parents.
  list_->setPosition(toLocal(box->toWorld({0, -1})));
  list_->setOpen();
}

void ChoicePage::finishInput() {
  GSettingMenuTBase::finishInput();
  closeChoices();
}

}  // namespace GGAME
