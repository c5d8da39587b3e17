/*
 * Builds a tip from pages that stand side by side, and puts a tip next to a cell. A round runs
 * startDialog, then createDialogView once per page, whose rows the caller fills in, then
 * updateDialog, which lays out and shows the whole. Pages stay in pages_ for the next round, and
 * usedCount_ tells how many belong to the present one.
 */
#include "ui/common/tip/TipDialog.h"

#include "engine/scene/director.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {

TipDialog::TipDialog(const TipStyle& style) : style_(style) {
  setName("tip");
  setAnchorPoint({0, 1});
  setScale(style.look.scale());
  setVisible(false);
}

void TipDialog::startDialog() {
  usedCount_ = 0;
  for (TipDialogView* page : pages_) page->closeView();
}

TipDialogView* TipDialog::createDialogView(int width) {
  if (usedCount_ == pages_.size()) {
    const auto page = make<TipDialogView>(style_);
    addChild(page);
    pages_.push_back(page);
  }
  TipDialogView* page = pages_[usedCount_++];
  page->initView(width);
  return page;
}

void TipDialog::updateDialog() {
  const auto used = std::span(pages_).first(usedCount_);
  float width = 0, height = 0;
  for (TipDialogView* page : used) {
    page->openUpdateView();
    height = std::max(height, page->getContentSize().height);
  }
  // The greatest height must be known before a page is placed, hence the second pass. Pages 100
  // and 160 high both get y 160, which lines up their upper edges.
  for (TipDialogView* page : used) {
    page->setPosition(width, height);
    width += page->getContentSize().width;
  }
  setAnchorPoint({0, 1});
  setContentSize({width, height});
  setVisible(true);
}

void placeTipBeside(Node* tip, const Node* cell) {
  if (!tip || !cell) return;
  const Size size = cell->getContentSize();
  const Vec2 right = cell->toWorld({size.width, size.height}), left = cell->toWorld({0, size.height});
  const float width = tip->boundingBox().width;
  // On a screen 1000 wide, a tip 200 wide stays at the right for a corner at x 800; from 801 on it
  // goes left, where its right edge meets the cell's left one.
  tip->setPosition(right.x + width <= Director::visibleSize().width ? right : left - Vec2{width, 0});
  kit::keepOnScreen(tip);
}

}  // namespace GGAME
