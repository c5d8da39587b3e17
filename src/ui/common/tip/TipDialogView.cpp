/*
 * Fills one page of a tip with rows and lays them out from top to bottom. initView empties the
 * page and sets its width, the create methods append rows and put texts or pictures in them, and
 * openUpdateView measures, places and shows the result. A row's height may therefore still change
 * until openUpdateView runs, which createParagraph makes use of.
 */
#include "ui/common/tip/TipDialogView.h"

#include "base/TextKeys.h"
#include "widget/Kit.h"
#include "widget/text/GLableOutline.h"

using namespace engine;

namespace GGAME {

namespace {
constexpr float indent = 10;

/// What has no place of its own follows what stands before it.
void lineUp(Node* row) {
  float x = indent;
  for (const auto& part : row->children()) {
    // An x of 0 counts as not placed. With the indent of 10, a first part 50 wide goes to 10 and
    // the next one to 60.
    if (part->position().x == 0) part->setPosition(x, part->position().y);
    x = std::floor(part->position().x + part->getContentSize().width);
  }
}
}  // namespace

TipDialogView::TipDialogView(const TipStyle& style) : style_(style), ground_(style.addGround(this)) {
  // The position is thus the upper left corner, which TipDialog::updateDialog relies on when it
  // lines up the pages.
  setAnchorPoint({0, 1});
}

void TipDialogView::initView(int width) {
  // rows_ is empty before the first row goes, so it keeps no pointer to a removed row. The ground
  // isn't in rows_ and stays.
  for (Row* row : std::exchange(rows_, {})) row->removeFromParent();
  width_ = float(width);
}

void TipDialogView::openUpdateView() {
  // y grows upwards, so top becomes the upper edge of the first row. With a margin of 5 and rows
  // of 20 and 30 it is 55, the page is 60 high, and the rows are put at 55 and 35.
  float top = style_.margin;
  for (Row* row : rows_) top += row->getContentSize().height;
  setContentSize({width_, top + style_.margin});
  ground_->setContentSize(getContentSize());
  for (Row* row : rows_) {
    lineUp(row);
    row->setPosition(0, top);
    top -= row->getContentSize().height;
  }
  setVisible(true);
}

auto TipDialogView::createPanelRow(const std::function<void(Row*)>& filler, int height) -> Row* {
  const auto row = Widget::create();
  row->setAnchorPoint({0, 1});
  row->setContentSize({width_, float(height)});
  addChild(row);
  rows_.push_back(row);
  // The filler runs last, when the row has its size and parent, so it can centre things by the
  // row's height as createImageCutOffRule does.
  if (filler) filler(row);
  return row;
}

// Texts

CE::GLableOutline* TipDialogView::addLabel(Row* row, const std::string& text, Color4B color, int fontSize,
                                           float wrapAt) {
  auto* label = kit::put(row, CE::GLableOutline::createWithSystemFont(text, fontPath, float(fontSize), {wrapAt, 0}));
  kit::sharpen(label->label(), style_.look.scale());
  label->setTextColor(color);
  return label;
}

void TipDialogView::createParagraph(const std::string& text, Color4B color, int fontSize, int rowHeight) {
  Row* row = createPanelRow({}, rowHeight);
  const float height = addLabel(row, text, color, fontSize, width_ - 18)->getContentSize().height;
  // rowHeight is meant for a single line. At font size 12, a text 14 high leaves it alone, while a
  // wrapped one 28 high sets the row to 28.
  if (height >= 2 * float(fontSize)) row->setContentSize({width_, std::ceil(height)});
}

Node* TipDialogView::createLabelAuto(Row* row, const std::string& text, Color4B color, int fontSize) {
  // Sets no x, unlike createLabelConstant, and leaves the place to lineUp.
  return addLabel(row, text, color, fontSize);
}

Node* TipDialogView::createLabelConstant(Row* row, const std::string& text, int x, float anchorX, Color4B color,
                                         int fontSize) {
  Node* label = addLabel(row, text, color, fontSize);
  // anchorX picks the point of the label that lies at x. For x 100 and a label 40 wide, 0 covers
  // 100 to 140 and 0.5 covers 80 to 120.
  label->setAnchorPoint({anchorX, 0});
  label->setPosition(float(x), 0);
  return label;
}

Node* TipDialogView::createLabelConstant(Row* row, const std::string& text, int x, Color4B color, int fontSize) {
  return createLabelConstant(row, text, x, 0, color, fontSize);
}

Node* TipDialogView::createLabelAnchorMiddle(Row* row, const std::string& text, int x, Color4B color, int fontSize) {
  return createLabelConstant(row, text, x, 0.5f, color, fontSize);
}

// Pictures

void TipDialogView::createImageCutOffRule(Row* row) {
  ImageView* rule = style_.addRule(row, {0, 0.5f});
  // Leaves 4 free at both ends: on a page 200 wide the rule runs from 4 to 196.
  rule->setContentSize({width_ - 8, 4});
  rule->setPosition(4, row->getContentSize().height / 2);
}

ImageView* TipDialogView::createImageEquipIcon(Row* row) {
  const kit::Place place{{indent, row->getContentSize().height / 2}, {0, 0.5f}};
  return kit::image(row, style_.look.file("public/public_21.png"), place);
}

}  // namespace GGAME
