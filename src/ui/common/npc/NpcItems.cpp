/*
 * Turns the items of one page into widgets, a cell for each, and keeps hold of those that are
 * needed again later. build() walks the items in order and fill() picks the kind for each; taps
 * leave through the send callback given to the constructor, and update() drives the pictures and
 * the blinking texts. Check marks, labels, boxes and animations are held by counted reference, so
 * they outlive their removal from the tree until clear() or dropThoseOutside() lets them go. Goods
 * records are owned here as well, while the goods cells only borrow them.
 */
#include "ui/common/npc/NpcItems.h"

#include <cmath>

#include "base/GRand.h"
#include "model/tip/GoodsTip.h"
#include "ui/common/root/GameRoot.h"
#include "widget/Kit.h"
#include "widget/button/AlphaButton.h"
#include "widget/button/Meant.h"

namespace GGAME {
namespace {

using namespace engine;

// An image with the id invisibleImage is built like the others but at opacity 0, and its cell
// still takes taps.
constexpr int invisibleImage = 100000, inputTag = 100;
constexpr Color4B pressedInk{255, 0, 0, 255}, hoveredInk{0, 255, 0, 255}, litInk{255, 255, 0, 255};

Look withPlainIcons(Look look) {
  look.iconScale = 1;
  return look;
}

// Serves as the ground of an input box and, one unit high, as the line under a link, where
// Ink::paint() replaces the black.
Layout* putSolid(Node* cell, Size size) { return kit::ground(cell, {0, 0, size.width, size.height}, color::black); }

// Two nodes are in the same tree exactly when this gives the same node for both; a node without a
// parent is its own top.
const Node* topOf(const Node* node) { return node->parent() ? topOf(node->parent()) : node; }

void showTip(Node* cell, const GMODEL::NpcItem& item) {
  GameRoot* root = GameRoot::running();
  if (!root || (item.tipTitle.empty() && item.tipLines.empty())) return;
  const Vec2 at = cell->toWorld({0, 0});
  root->showTipInfo(!item.tipTitle.empty(), item.tipTitle, item.tipLines, {std::trunc(at.x), std::trunc(at.y)}, {0, 1});
}

}  // namespace

// The two GoodsCells are built from look_, not from the argument, so look_ must stay declared
// before them in the class.
NpcItems::NpcItems(const Look& look, Send send, GoodsCells::CellAct onGoodsTap)
    : look_(withPlainIcons(look)),
      slots(look_, {.container = GCORE::CarryFunction, .clickSound = UITools::SoundSmall}),
      goods(look_, {.tipContainer = GMODEL::TipNpcGoods, .onTap = std::move(onGoodsTap)}),
      send_(std::move(send)) {}

// The page

void NpcItems::build(const std::vector<Item>& items, const Page& page) {
  float rightEdge = 0;
  for (const Item& item : items) {
    Widget* cell = kit::put(page.target, Widget::create());
    cell->setContentSize({item.box.width, item.box.height});
    // An item that follows starts where the one before it ended: after a cell at x 10 with width
    // 50 it stands at 60. As the first item it stands at 0.
    cell->setPosition(item.follows ? rightEdge : item.box.x, item.box.y);
    inputType = item.inTypeId.value_or(inputType);
    fill(cell, item, page);
    // Read only after fill(), because a fitted text or an animation changes the width of its cell.
    rightEdge = std::trunc(cell->position().x + cell->getContentSize().width);
    // A text with an event is left out: addLabel() already shows its tip from the hover handler of
    // the link.
    if (item.hasTip && (item.inpId || item.imgId || item.butId || item.event.empty())) addTip(cell, item);
  }
}

// The order of the tests is the precedence when an item carries several ids: with aniId 5 and
// imgId 3 it becomes an animation, not a check box. The special image ids must be tested before
// the general one, which would take them as pictures.
void NpcItems::fill(Widget* cell, const Item& item, const Page& page) {
  if (item.aniId >= 1) return addAnimation(cell, item);
  if (item.inpId) return addInput(cell, item, page);
  if (item.goodId) return addGoods(cell, item);
  if (item.imgId == 2 || item.imgId == 13) return addSlot(cell, item);
  if (item.imgId == 3 || item.imgId == 4) return addCheck(cell, item, page);
  if (item.imgId) return addImage(cell, item);
  item.butId ? addButton(cell, item, page) : addLabel(cell, item, page);
}

// The goods cells are emptied before records_, since they were given plain pointers into it.
// dialogInputs and defaultEvent are left alone; NpcWindow empties those itself.
void NpcItems::clear() {
  slots.removeAll();
  goods.removeAll();
  records_.clear();
  slotCount_ = inputType = 0;
  inputs.clear();
  labels_.clear();
  checks_.clear();
  animations_.clear();
  blinking_.clear();
}

void NpcItems::dropThoseOutside(const Node* window) {
  // A dialog's widgets hang elsewhere in the same tree as the window, so comparing tops keeps them
  // too; only what has been detached is dropped.
  const auto isGone = [top = topOf(window)](const Node* node) { return topOf(node) != top; };
  std::erase_if(checks_, isGone);
  std::erase_if(dialogInputs, isGone);
  std::erase_if(labels_, [&](const auto& entry) { return isGone(entry.second); });
  std::erase_if(animations_, [&](const AnimationItem& animation) { return isGone(animation.image); });
  std::erase_if(blinking_, [&](const Ink& ink) { return isGone(ink.label); });
}

void NpcItems::update(float dt) {
  slots.update(dt);
  goods.update(dt);
  for (auto& [image, reel, frame, elapsed] : animations_) {
    // A reel takes about a second for a full round whatever its length: with 10 frames the picture
    // changes once more than 0.1 seconds have passed. The division needs at least one frame, which
    // addAnimation() sees to.
    if ((elapsed += dt) <= 1.f / float(reel.frames)) continue;
    elapsed = 0;
    frame = (frame + 1) % reel.frames;
    image->setPicture(reel.frame(frame));
  }
  // Blinking texts change colour five times a second at most. The return ends the whole update, so
  // work needed on each tick belongs above it.
  if ((blinkTimer_ += dt) < 0.2f) return;
  blinkTimer_ = 0;
  const auto channel = [] { return uint8_t(GBASE::GRand::range(1, 255)); };
  for (const Ink& ink : blinking_) ink.paint({channel(), channel(), channel(), 255});
}

void NpcItems::setText(const std::string& lmid, const std::string& text) {
  if (const auto found = labels_.find(lmid); found != labels_.end()) found->second->setString(text);
}

// One entry for each check box in the order of building, 1 for ticked and 0 for not. NpcWindow
// stores this list and hands it back as Page::ticks.
std::vector<int> NpcItems::ticks() const {
  std::vector<int> states;
  for (const auto& mark : checks_) states.push_back(mark->isVisible());
  return states;
}

// Texts

void NpcItems::Ink::paint(Color4B color) const {
  label->setTextColor(color);
  if (line) line->setBackgroundColor({color.r, color.g, color.b});
}

RefPtr<Label> NpcItems::createLabel(const Item& item, int fontSize) {
  auto label = Label::create(item.text, "fonts/simsun.ttc", float(fontSize));
  label->setTextColor(item.color);
  // When two items share an lmid the later one takes the entry, and setText() then reaches only
  // that one.
  if (!item.lmid.empty()) labels_[item.lmid] = label;
  return label;
}

void NpcItems::sharpen(Label* label) const {
  if (look_.touchScaled) UITools::rectifyLabelFontNpc(label, look_.pageScale);
}

void NpcItems::addButton(Widget* cell, const Item& item, const Page& page) {
  const auto [normal, second, third] = npc::buttonPictures(look_, item.butId);
  AlphaButton* button = kit::put(cell, AlphaButton::create(normal, second, third, true));
  Label* label = kit::put(button, createLabel(item, page.fontSize), {.z = 2});
  const Size outer = button->getContentSize(), inner = label->getContentSize();
  label->setName("text");
  // addTip() finds the button by this name.
  button->setName("button");
  label->setPosition(std::trunc((outer.width - inner.width) / 2), std::trunc((outer.height - inner.height) / 2));
  sharpen(label);
  if (item.isDefault) defaultEvent = item.event;
  // A lit button gets no listener and so sends nothing. On a dialog even a button without an event
  // gets one, because sending an empty event closes the dialog.
  if (item.lit) {
    button->setTouchHighlight();
    label->setTextColor(litInk);
  } else if (page.isDialog || !item.event.empty()) {
    // The item is copied: the document it came from is local to NpcWindow::openView() and is gone
    // by the time of the click.
    button->addClickListener(deliberately([this, item] { send_(item.event, item.siteUrl); }), UITools::SoundSmall);
  }
}

void NpcItems::addLabel(Widget* cell, const Item& item, const Page& page) {
  constexpr float edge = 10;
  Ink ink{kit::put(cell, createLabel(item, page.fontSize)), nullptr};
  // On a target 400 wide a cell at x 300 leaves 90 for its text, so a text of 120 is fitted into
  // 90. Where no room is left at all, the text keeps its own width.
  const float room = page.target->getContentSize().width - edge - cell->position().x;
  const float ownWidth = std::trunc(ink.label->getContentSize().width);
  const bool isTooWide = ownWidth > room && room > 0;
  const float textWidth = isTooWide ? room : ownWidth;
  if (item.fitsText) cell->setContentSize({textWidth, item.box.height});
  sharpen(ink.label);
  if (isTooWide) kit::fit(ink.label.get(), item.text, room, float(page.fontSize));
  if (!item.event.empty()) {
    // Needs the final width of the cell, so it comes after the cell has been fitted to the text.
    ink.line = putSolid(cell, {look_.linksFillCells ? cell->getContentSize().width : textWidth, 1});
    ink.line->setAnchorPoint({0, 1});
    ink.paint(item.color);
    UITools::addNodeTouchListener(
        cell, [ink](Widget*) { ink.paint(pressedInk); }, {}, [ink, color = item.color](Widget*) { ink.paint(color); });
    UITools::addMouseMoveStopPropagation(cell, [ink, item](Widget* link, bool over) {
      ink.paint(over ? hoveredInk : item.color);
      if (over) showTip(link, item);
    });
    sendOnTap(cell, item);
  }
  if (item.blinks) blinking_.push_back(ink);
}

// Boxes

void NpcItems::addInput(Widget* cell, const Item& item, const Page& page) {
  putSolid(cell, cell->getContentSize());
  auto* box = kit::input(cell, "", {}, {item.box.width, item.box.height}, std::max(item.inpLeg, 0),
                         float(page.fontSize), look_.pageScale);
  // Modes outside 0 to 6 fall back to 0.
  box->setInputMode(item.inpMode >= 0 && item.inpMode <= 6 ? item.inpMode : 0);
  box->setTag(inputTag);
  (page.isDialog ? dialogInputs : inputs).emplace_back(box);
  // The box is already in its list, so the first one is "input1". Boxes of a dialog are counted
  // apart from those of the page, and can be forgotten without losing the page's own.
  box->setName("input" + std::to_string((page.isDialog ? dialogInputs : inputs).size()));
}

void NpcItems::addCheck(Widget* cell, const Item& item, const Page& page) {
  Node* box = kit::put(cell, UITools::createImageCheckBox(npc::picture(look_, "public/public_11_1"),
                                                          npc::picture(look_, "public/public_11_2"), {}));
  // The place among all boxes still held, those of an earlier page included. It selects the saved
  // tick; a box beyond the saved list takes its default, ticked for imgId 3 and empty for 4.
  const size_t index = checks_.size();
  checks_.emplace_back(box->childByName("check"))
      ->setVisible(index < page.ticks.size() ? page.ticks[index] == 1 : item.imgId == 3);
  box->setName("box" + std::to_string(index + 1));
}

// Goods

ImageView* NpcItems::addGoodsFrame(Widget* cell, bool marked) {
  return kit::put(cell, ImageView::create(npc::picture(look_, marked ? "public/public_18" : "public/public_12")));
}

void NpcItems::addGoods(Widget* cell, const Item& item) {
  auto record = std::make_unique<GCORE::GGoods>(uint16_t(item.goodId), 1, "");
  // Goods without a config are skipped before anything is built, so they use up no index.
  if (!record->config) return;
  ImageView* frame = addGoodsFrame(cell, item.goodImgId != 0);
  Widget* place = kit::put(cell, Widget::create());
  place->setContentSize(frame->getContentSize());
  // A goodImgId of 0 gives the plain frame and other values the marked one. With -1 the frame is
  // hidden but still built, since the place takes its size from it.
  frame->setVisible(item.goodImgId != -1);
  const int index = int(records_.size());
  place->setName("goods" + std::to_string(index + 1));
  goods.add(index, place);
  // The vector holds pointers to the records, so its growth doesn't move them and the one given to
  // the cell stays valid until clear().
  goods.setGoods(index, records_.emplace_back(std::move(record)).get());
}

void NpcItems::addSlot(Widget* cell, const Item& item) {
  ImageView* frame = addGoodsFrame(cell, item.imgId == 13);
  // Slots count from 0, as the platform's cells do in NpcWindow::onAddGoods(), while the names
  // count from 1: slot 0 is "plate1".
  slots.add(slotCount_++, frame);
  frame->setName("plate" + std::to_string(slotCount_));
}

// Pictures

void NpcItems::addImage(Widget* cell, const Item& item) {
  kit::put(cell, ImageView::create(npc::imagePicture(look_, item.imgId)))
      ->setOpacity(item.imgId == invisibleImage ? 0 : 255);
  cell->setTouchEnabled(true);
  sendOnTap(cell, item);
}

void NpcItems::addAnimation(Widget* cell, const Item& item) {
  const npc::Reel reel = npc::reelOf(look_, item.aniId);
  // An unknown id builds no picture, which also keeps a reel of 0 frames out of update().
  if (!reel.frames) return;
  ImageView* image = kit::put(cell, ImageView::create(reel.frame(0)));
  // The taps and the next item that follows go by the size of the picture, not by the box in the
  // page.
  cell->setContentSize(image->getContentSize());
  animations_.push_back({image, reel});
  sendOnTap(cell, item);
}

// Input

void NpcItems::sendOnTap(Widget* cell, const Item& item) {
  if (item.event.empty()) return;
  kit::onTap(cell, [this, event = item.event, siteUrl = item.siteUrl] { send_(event, siteUrl); });
}

void NpcItems::addTip(Widget* cell, const Item& item) {
  // With goodsByDrag a touch shows the tip; otherwise hovering does.
  if (look_.goodsByDrag) {
    UITools::addCreateClickLayout(
        cell, [item](Widget* touched) { showTip(touched, item); }, 3);
    return;
  }
  UITools::addMouseMoveStopPropagation(cell, [item](Widget* hovered, bool over) {
    if (over) showTip(hovered, item);
  });
  auto* button = cell->child<AlphaButton>("button");
  if (!button) return;
  // It keeps the mouse from its cell.
  button->addMouseMoveListener([cell, item](Widget*, bool over) {
    if (over) showTip(cell, item);
  });
}

}  // namespace GGAME
