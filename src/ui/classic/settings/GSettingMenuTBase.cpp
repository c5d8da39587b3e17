/*
 * Builds the frame of a settings page and the controls that its subclasses place there. init makes
 * the scroll bar before the view, because setScrollView links the two, and then sets content_, the
 * parent for the controls. Ticks and edit boxes take their first values from the store, and their
 * listeners use the tag to write changes back. Tips are kept as areas in the content, so the
 * scroll position is taken off a point before the search and added again for the place of the tip.
 */
#include "ui/classic/settings/GSettingMenuTBase.h"

#include <algorithm>

#include "ui/classic/settings/SettingPictures.h"
#include "widget/Kit.h"
#include "widget/scroll/GScrollViewExtend.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float pageHeight = 206, barWidth = 16;
constexpr Size checkSize{20, 18};
constexpr Color4B labelColor{191, 191, 191, 255};

}  // namespace

bool GSettingMenuTBase::init() {
  if (!Layout::init()) return false;
  _updateNodeUIPointAnchorSize(this, 16, 18, 0, 0, viewWidth + barWidth, pageHeight);
  createScrollBar();
  setScrollView(GScrollViewExtend::create(), {0, 0, viewWidth, pageHeight});
  content_ = scrollView_->innerContainer();
  return true;
}

void GSettingMenuTBase::createScrollBar() {
  const auto picture = [](const char* part) { return std::string("ui/game_main/scroller/scroller_") + part + ".png"; };
  // The bar starts without a view; setScrollView gives it one.
  const auto bar = GScrollViewBarExtend::create(nullptr, {barWidth, pageHeight});
  addChild(bar);
  scrollBar_ = bar;
  bar->setPosition(viewWidth, 0);
  bar->createClickButton(picture("up_normal"), picture("down_normal"), picture("up_pressed"), picture("down_pressed"));
  bar->createBackground(picture("bg"));
  bar->setBackgroundSize({barWidth, pageHeight + 2});
  bar->createBarImage(picture("thumb"), Rect{5, 4, 6, 5}, {barWidth, 20});
  for (Node* part : {bar->upButton, bar->downButton, bar->thumb}) part->setPositionX(part->position().x + 1);
}

void GSettingMenuTBase::setScrollView(RefPtr<GScrollViewExtend> view, Rect box) {
  // There is no earlier view on the first call, the one from init.
  if (scrollView_) scrollView_->removeFromParent();
  // The old content goes with its view. Whoever calls this has to set content_ again before
  // creating controls in it, as init does.
  content_ = nullptr;
  addChild(view);
  scrollView_ = view;
  _updateNodeUIPointAnchorSize(view, box.x, box.y, 0, 0, box.width, box.height);
  // The view's own bar is off, since scrollBar_ stands in for it.
  view->setBarEnabled(false);
  // Dragging the content is for touch; elsewhere the bar and the wheel move it.
  view->setTouchEnabled(GGameMgr::isMobile());
  view->barExtend = scrollBar_;
  // The link goes both ways, and this half keeps the bar from pointing at the view just removed.
  scrollBar_->scrollView = scrollView_;
}

void GSettingMenuTBase::close() {
  // Being virtual, this also runs what a subclass has to end, such as closing an open list, before
  // the page is hidden.
  finishInput();
  setVisible(false);
}

void GSettingMenuTBase::finishInput() {
  scrollView_->stopAutoScroll();
  for (auto* box : inputBoxes_)
    if (box->isBoxKeyboard()) box->closeBoxKeyboard();
}

void GSettingMenuTBase::scrollMouse(float distance) { scrollView_->scrollMouse(distance); }

bool GSettingMenuTBase::getAnyKeyAttachIME() const {
  return std::ranges::any_of(inputBoxes_, &CE::GMyInputBox::isBoxKeyboard);
}

// Tips

int GSettingMenuTBase::updateMouseMove(float x, float y) const {
  // From the page's space to the content's: with the content at y -50, a point at y 100 is at 150
  // in it.
  const Vec2 point = Vec2{x, y} - scrollView_->innerContainerPosition();
  const auto found = std::ranges::find_if(tips_, [point](const Tip& tip) { return tip.area.contains(point); });
  // Where areas overlap, the first one added wins. The index is good for getShowTipInfo and
  // getShowTipPos.
  return found == tips_.end() ? -1 : int(found - tips_.begin());
}

std::string GSettingMenuTBase::getShowTipInfo(int index) const {
  // The cast makes -1 too large for the list, so "no tip" yields an empty text.
  return size_t(index) < tips_.size() ? tips_[size_t(index)].text : "";
}

Vec2 GSettingMenuTBase::getShowTipPos(int index) const {
  if (size_t(index) >= tips_.size()) return {};
  const Rect area = tips_[size_t(index)].area;
  // The way back from updateMouseMove: an area at y 150 in content that stands at -50 is at 100 on
  // the page.
  return Vec2{area.x, area.y} + scrollView_->innerContainerPosition();
}

// Controls

std::string GSettingMenuTBase::nameOf(EventSMType option) {
  const SetMenuConfig* config = store()->getConfig(option);
  // An option that the store doesn't know has an empty name.
  return config ? config->name : "";
}

Text* GSettingMenuTBase::createLabel(Node* parent, Str text, Vec2 at, float room) {
  Text* label = createText(true, parent, "");
  kit::fit(label, text, room);
  label->setTextColor(labelColor);
  _updateNodeUIPointAnchorSize(label, at.x, at.y, 0, 0.5f);
  return label;
}

void GSettingMenuTBase::createTitles(Node* parent, std::span<const Title> titles) {
  for (const auto& [key, at] : titles) createLabel(parent, getStringByTag(key), at);
}

void GSettingMenuTBase::createLine(Node* parent, Rect box) { kit::ground(parent, box, {127, 127, 127}); }

Widget* GSettingMenuTBase::createCheckItem(Node* parent, int tag, Vec2 at, bool ticked) {
  const auto item = Widget::create();
  parent->addChild(item, 0, tag);
  _updateNodeUIPointAnchorSize(item, at.x, at.y, 0, 0.5f, checkSize.width, checkSize.height);
  // The "off" picture stays visible and "on" lies over it, so a tick needs just the second one
  // shown or hidden.
  for (const auto& [name, picture] : {std::pair{"off", setting_pictures::checkOff}, {"on", setting_pictures::checkOn}})
    _updateNodeUIPointAnchorSize(createImageView(item, picture), 0, checkSize.height / 2, 0, 0.5f)->setName(name);
  setTicked(item, ticked);
  // The listener is virtual, so a subclass can handle its own tags.
  addNodeClickListener(item, [this](Widget* sender) { listenerChooseCheck(sender); });
  return item;
}

void GSettingMenuTBase::createCheckAndLabel(const Check& check, float room) {
  const SetMenuConfig* config = store()->getConfig(check.option);
  if (!config) return;
  Widget* item = createCheckItem(content_, int(check.option), check.at, store()->getStateByTag(check.option));
  item->setName(config->tag);
  // No label runs past the right edge: at x 259 the room shrinks from 117 to 109, which leaves 87
  // for the text; at x 139 it stays 117.
  room = std::min(room, viewWidth - check.at.x);
  const Text* label = createLabel(item, config->name, {labelGap, checkSize.height / 2}, room - labelGap);
  // Widened over the label, so that a tap on the text counts too. A text 60 wide makes the item 82
  // wide. The tip below takes this size, so the order matters.
  item->setContentSize({labelGap + label->boundingBox().width, checkSize.height});
  if (!config->tip.empty()) tips_.push_back({item->boundingBox(), config->tip});
}

CE::GMyInputBox* GSettingMenuTBase::createEditBox(Node* parent, EventSMType option, Vec2 at, float width) {
  const option_rules::BoxRule rule = option_rules::boxRuleOf(option);
  auto* box =
      GCommonUI::createEditBox(parent, "", int(option), at.x, at.y, rule.inputMode, rule.maxLength, {width, boxHeight});
  box->setName(GControllerSettingMenu::tagOf(option));
  // The box stays empty if the store doesn't know the option.
  if (const SetMenuConfig* config = store()->getConfig(option)) box->setString(config->value);
  box->focusCallback = [this](CE::GMyInputBox* edited, bool editing) {
    // Stored when the focus goes, not with each letter.
    if (!editing) listenerInputSure(edited);
  };
  // Kept in the list so that finishInput and getAnyKeyAttachIME can find it.
  return inputBoxes_.emplace_back(box);
}

void GSettingMenuTBase::setTicked(Node* item, bool ticked) { item->childByName("on")->setVisible(ticked); }

bool GSettingMenuTBase::turnOver(Widget* item) {
  UITools::playClick(UITools::SoundSmall);
  // The visible picture is itself the state of the control, so the new state is the opposite of
  // what shows.
  const bool ticked = !item->childByName("on")->isVisible();
  setTicked(item, ticked);
  return ticked;
}

void GSettingMenuTBase::listenerChooseCheck(Widget* item) {
  // turnOver changes the picture and plays the click, and its result is what the store gets.
  store()->listenerChooseCheckState(EventSMType(item->tag()), turnOver(item));
}

void GSettingMenuTBase::listenerInputSure(CE::GMyInputBox* box) {
  option_rules::storeBox(EventSMType(box->tag()), box);
}

}  // namespace GGAME
