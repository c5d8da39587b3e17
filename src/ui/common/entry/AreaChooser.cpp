/*
 * Shows two columns, groups and areas, and passes the player's choice to the area model. The model
 * answers through updateGroupData and updateAreaData, which fill a list, mark an item and then
 * scroll to it, in that order. Clicks take the same path as the model's own choice, through
 * listenerGroup and listenerArea. The tag of an item is its index in the names, and links what is
 * clicked to what the model is told.
 */
#include "ui/common/entry/AreaChooser.h"

#include <algorithm>

#include "engine/scene/director.h"
#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/entry/AreaModel.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

constexpr int newSignTag = 10112;
constexpr engine::Color3B stripe{38, 34, 30};  // behind every other area

auto* model() { return GMODEL::ModelManager::getInstance()->getAreaModel(); }

// Scaling doesn't change the content size, so the scale is multiplied in.
int shownWidth(const engine::Text& text) { return static_cast<int>(text.getContentSize().width * text.scaleX()); }

}  // namespace

// The texts over the lists

bool AreaChooser::CentredText::find(engine::Node* panel, const char* name) {
  // The x from the layout is kept as the centre before the anchor moves to the corner; from then
  // on show() has to work out the left edge itself.
  text = panel->child<engine::Text>(name);
  if (!text) return false;
  centre = static_cast<int>(text->position().x);
  text->setAnchorPoint({0, 0});
  return true;
}

void AreaChooser::CentredText::show(const std::string& string) {
  text->setString(string);
  // With the centre at 200 and a text 61 wide, the left edge comes to 200 - 30 = 170.
  text->setPositionX(static_cast<float>(centre - shownWidth(*text) / 2));
}

// The lists

bool AreaChooser::List::find(engine::Node* panel, const char* viewName, const char* sampleName) {
  view = panel->child<engine::ScrollView>(viewName);
  sample = panel->child<engine::Widget>(sampleName);
  if (!view || !sample) return false;
  view->setBarEnabled(false);
  view->setClipping(true);
  view->setBounce(false);
  sample->setVisible(false);
  return true;
}

// Items are reused and not removed: the list grows to the longest set of names so far. With 5
// names after 8, the items 5 to 7 are hidden and get the tag -1. The mark signs are left as they
// were, so mark() has to follow.
void AreaChooser::List::fill(const std::vector<std::string>& names) {
  const int count = static_cast<int>(names.size());
  while (view->childCount() < count) view->addChild(sample->clone());
  int number = 0;
  for (const auto& item : view->children()) {
    const bool used = number < count;
    item->setTag(used ? number : -1);
    item->setVisible(used);
    if (auto* text = item->child<engine::Text>("text"); used && text) {
      text->setString(names[number]);
      text->setPositionX(static_cast<float>((static_cast<int>(item->getContentSize().width) - shownWidth(*text)) / 2));
    }
    ++number;
  }
  place();
}

void AreaChooser::List::place() {
  const auto items = view->children();
  const auto size = view->getContentSize();
  float total = topMargin;
  for (const auto& item : items)
    if (item->isVisible()) total += item->getContentSize().height + spacing;
  // At least as high as the view, so a short list still starts at the top. With a margin of 20, a
  // spacing of 20 and three items 40 high, the total is 200; in a lower view the items get y =
  // 180, 120 and 60.
  const float height = std::max(size.height, std::trunc(total));
  view->setInnerContainerSize({size.width, height});
  float y = height - topMargin;
  for (const auto& item : items) {
    if (!item->isVisible()) continue;
    item->setPosition(0, y);
    y -= item->getContentSize().height + spacing;
  }
}

void AreaChooser::List::scrollToMarked() {
  const float height = view->getContentSize().height, hidden = view->innerContainerSize().height - height;
  const auto* item = view->childByTag(marked);
  // Also keeps the division below from a zero when everything fits.
  if (!item || hidden <= 0) return view->jumpToTop();
  // In a view 300 high over a container of 500, 200 are hidden: an item at y = 400 gives 1 - 100 /
  // 200, so 50 percent. One at y = 200 would give 150 and is clamped to 100.
  const float fromTop = 1 - (static_cast<int>(item->position().y) - height) / hidden;
  view->jumpToPercentVertical(std::clamp(fromTop * 100, 0.f, 100.f));
}

// Spare items are skipped. When no item has the tag, marked falls back to 0 although no sign is
// shown.
std::string AreaChooser::List::mark(int tag) {
  std::string name;
  marked = 0;
  for (const auto& item : view->children()) {
    if (!item->isVisible()) continue;
    const bool chosen = item->tag() == tag;
    if (auto* sign = item->childByName(markName)) sign->setVisible(chosen);
    if (!chosen) continue;
    marked = tag;
    if (const auto* text = item->child<engine::Text>("text")) name = text->getString();
  }
  return name;
}

// The view

bool AreaChooser::init() {
  if (!Widget::init() || !initUI()) return false;
  // The lists must have been found and the model must know its listener before loadArea, because
  // the answers fill those lists.
  model()->notify = this;
  model()->loadArea();
  return true;
}

bool AreaChooser::initUI() {
  const auto screen = engine::Director::visibleSize();
  setContentSize(screen);
  setAnchorPoint({0, 0});
  setTouchEnabled(true);
  UITools::addMouseStopPropagation(this);

  auto root = engine::LayoutFile::load(look_.file("main/area/AreaLayer.csb"), screen);
  if (!root) return false;
  addChild(root);
  UITools::rectifyTexts(root);
  auto* panel = root->child<engine::Widget>("panel");
  if (!panel || !groups_.find(panel, "view", "clonePanel") || !areas_.find(panel, "viewArea", "cloneArea") ||
      !last_.find(panel, "lastText") || !local_.find(panel, "localText"))
    return false;
  UITools::updateQuorinScale(panel);
  // The handler reads the tag at the click, so an item that fill() has reused answers with its new
  // number.
  UITools::addNodeClickListener(groups_.sample, [this](engine::Widget* item) { listenerGroup(item->tag()); });
  UITools::addNodeClickListener(areas_.sample, [this](engine::Widget* item) { listenerArea(item->tag()); });
  kit::onClick(panel, "panelSure", [] { model()->submitArea(); });
  answerKeys(this, {.enter = [] { return model()->submitArea(), true; }});
  return true;
}

void AreaChooser::updateGroupData(const std::vector<std::string>& groupNames, int groupIndex) {
  groups_.fill(groupNames);
  listenerGroup(groupIndex);
  // scrollToMarked goes by the mark that listenerGroup has just set.
  groups_.scrollToMarked();
}

void AreaChooser::updateAreaData(const std::vector<std::string>& areaNames, int areaIndex, int groupIndex) {
  areas_.fill(areaNames);
  showNewSign(groupIndex == 0);
  int number = 0;
  for (const auto& item : areas_.view->children())
    if (auto* row = dynamic_cast<engine::Layout*>(item.get())) {
      row->setBackgroundColor(stripe);
      // Counts from 0, so the second, fourth and sixth rows have the stripe.
      row->setBackgroundSolid(number++ % 2 == 1);
    }
  listenerArea(areaIndex);
  areas_.scrollToMarked();
}

/// The first area of the first group is the newest.
void AreaChooser::showNewSign(bool shown) {
  auto* item = areas_.view->childByTag(0);
  const auto* text = item ? item->child<engine::Text>("text") : nullptr;
  if (!text) return;
  auto* sign = item->childByTag(newSignTag);
  // The label is made when it is first needed and stays on the first item, which other groups use
  // as well; for them it is only hidden.
  if (!sign && shown) {
    sign = UITools::createLabel(item, "New~", int(16 * look_.iconScale), {0, 255, 0, 255});
    sign->setTag(newSignTag);
    sign->setAnchorPoint({0, 0});
  }
  if (!sign) return;
  sign->setVisible(shown);
  // Worked out anew on each call, because the name beside it may have another length.
  sign->setPosition(text->position().x + shownWidth(*text) + 20, text->position().y);
}

void AreaChooser::listenerGroup(int tag) {
  groups_.mark(tag);
  model()->selectSection(tag);
}

void AreaChooser::listenerArea(int tag) { local_.show(areas_.mark(tag)); }

}  // namespace GGAME
