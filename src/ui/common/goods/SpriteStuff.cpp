/*
 * Shows one stack of goods in a cell: its picture, its count, animated effects and a mark. The
 * setters of goods lead to show(), which drops what the last goods left behind, picks a picture
 * and asks for effects. update() then runs the effect reels and tries again for a picture that had
 * not come yet. Count, mark and the glow of some goods are children of the cell, so hiding the
 * icon alone would leave them standing; setVisible() therefore passes the change on to them.
 */
#include "ui/common/goods/SpriteStuff.h"

#include "data/GGoodsConfigMgr.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "widget/text/GLableOutline.h"
#include "world/goods/GCarry.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {
namespace {

using engine::Size;
using engine::SpriteFrame;
using GCORE::GGoods;
using GCORE::goodsAt;

constexpr engine::Vec2 middle{0.5f, 0.5f};
enum Depth { MarkDepth = 1, IconDepth = 2, GlowDepth = 5, CountDepth = 100 };

GRES::GResMgr* resources() { return GRES::GResMgr::getInstance(); }

engine::Vec2 middleOf(const engine::Node* node) {
  const Size size = node->getContentSize();
  return {size.width / 2, size.height / 2};
}

/// Such an effect lies beside the icon and lights the figure up.
bool isScreened(const GGoods& goods) { return goods.config->effect_mode == 1; }

}  // namespace

// The local reference ends with this call and the cell's own keeps the icon alive, so take care
// with the pointer once the icon has left the cell.
SpriteStuff* SpriteStuff::createIn(Node* cell, float scale) {
  const auto icon = create();
  icon->setName("icon");
  icon->setPosition(middleOf(cell));
  icon->setScale(scale);
  cell->addChild(icon, IconDepth);
  return icon;
}

bool SpriteStuff::init() {
  if (!Sprite::init()) return false;
  setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  Sprite::setVisible(false);
  return true;
}

// Goods

void SpriteStuff::setGoods(GGoods* goods) { show(goods, Picture::Big); }

void SpriteStuff::setGoods(int container, int cell) {
  if (container == GCORE::CarryBody) return setBodyGoods(cell);
  setGoods(goodsAt(container, cell));
}

void SpriteStuff::setBodyGoods(int position) { setBodyGoods(goodsAt(GCORE::CarryBody, position), position); }

// The listed positions take the picture made for the figure, others the big one. For LocFashion
// findPicture() does nothing, and the frame stays as it is until an effect brings one.
void SpriteStuff::setBodyGoods(GGoods* goods, int position) {
  constexpr int drawnOnFigure[] = {0, 1, 2, 13, 30};
  if (position == GCORE::LocFashion) return show(goods, Picture::Kept);
  show(goods, std::ranges::count(drawnOnFigure, position) ? Picture::Figure : Picture::Big);
}

void SpriteStuff::showGold() {
  setGoods(nullptr);
  showCentred(resources()->getGoodsSpriteBig("bmp_gold5"));
  // Calls the base class directly: without goods the override would hide the coins again.
  Sprite::setVisible(true);
}

void SpriteStuff::show(GGoods* goods, Picture picture) {
  // Goods without a config count as none, so the steps below can read the config unchecked.
  goods_ = goods && goods->config ? goods : nullptr;
  picture_ = picture;
  ownReel_ = glowReel_ = {};
  // The glow is made anew for the next goods, because its parent and blending depend on them.
  if (glow_) std::exchange(glow_, nullptr)->removeFromParent();
  clearState();
  if (goods_) {
    standsFor(parent(), goods_->dispname);
    findPicture();
    requestEffects();
  }
  setVisible(true);
}

void SpriteStuff::findPicture() {
  const std::string& look = goods_->config->modal;
  if (picture_ == Picture::Big) showCentred(resources()->getGoodsSpriteBig(look));
  if (picture_ == Picture::Figure) setSpriteFrame(resources()->getGoodsSpriteShow(look));
}

void SpriteStuff::showCentred(SpriteFrame* frame) {
  setSpriteFrame(frame);
  setAnchorPoint(middle);
}

void SpriteStuff::setVisible(bool visible) {
  Sprite::setVisible(visible && goods_);
  setEffectVisible(visible);
  setStateCoverVisible(visible);
  updateCount();
}

void SpriteStuff::updateCount() {
  // setVisible() has just hidden the icon if there are no goods, so goods_ is not null when it is
  // read here.
  const bool counts = isVisible() && goods_->isStacking();
  if (counts && !count_ && parent()) {
    constexpr float fontSize = 12, inset = 2;
    // Never under 12: a scale of 1.5 gives 18, one of 0.5 still gives 12. The size is settled
    // once, when the cell first needs a count.
    const float size = std::max(fontSize, fontSize * scale());
    const auto label = CE::GLableOutline::createWithSystemFont("", "fonts/simsun.ttc", size);
    UITools::rectifyLabelFont(label->label());
    label->setName("count");
    label->setAnchorPoint({1, 0});
    label->setPosition(parent()->getContentSize().width - inset * 2, inset);
    parent()->addChild(label, CountDepth);
    count_ = label;
  }
  if (!count_) return;
  count_->setVisible(counts);
  if (counts) count_->setString(std::to_string(goods_->count));
}

// Effects

void SpriteStuff::requestEffects() {
  // The reels are chosen here once for each goods, so onBody has to be set before the goods are.
  // Screened goods get a glow only on the body.
  const GSET::GGoodsConfig& row = *goods_->config;
  if (onBody && !row.bodyEffect.empty())
    ownReel_ = {.unit = resources()->getAnimationShowResource(row.bodyEffect), .slowFrom = 20};
  if (!onBody && !row.bagEffect.empty()) ownReel_.unit = resources()->getAnimationBigResource(row.bagEffect);
  if (!row.effect_big.empty() && (onBody || !isScreened(*goods_)))
    glowReel_.unit = resources()->getCommonEffectResource(row.effect_big);
}

SpriteFrame* SpriteStuff::Reel::advance(float dt) {
  if (frames.empty()) {
    // Gives nothing until the unit has loaded, and then the first frame at once, without waiting
    // for its time.
    if (unit.isLoaded()) unit->getSpriteAll(frames);
    return frames.empty() ? nullptr : frames[index];
  }
  // The time is for a whole round, so more frames change faster: 10 frames take 0.1 each. With
  // slowFrom at 20, 20 frames share 1.5 and take 0.075 each.
  const float round = slowFrom && frames.size() >= slowFrom ? 1.5f : 1;
  if ((elapsed += dt) < round / float(frames.size())) return nullptr;
  elapsed = 0;
  index = (index + 1) % frames.size();
  return frames[index];
}

void SpriteStuff::update(float dt) {
  if (!goods_ || !GASSIST::GSpriteTool::isVisible(this, 10)) return;
  if (!spriteFrame()) findPicture();  // its atlas was still on the way
  // On a figure the frame keeps the anchor the icon has; elsewhere it is centred like the still
  // picture.
  if (SpriteFrame* frame = ownReel_.advance(dt)) onBody ? setSpriteFrame(frame) : showCentred(frame);
  if (SpriteFrame* frame = glowReel_.advance(dt)) showGlow(frame);
}

// A glow beside the icon does not follow it by itself, so it copies scale and anchor when it is
// made and the position with each new frame.
void SpriteStuff::showGlow(SpriteFrame* frame) {
  const bool beside = isScreened(*goods_) && parent();
  if (!glow_) {
    glow_ = Sprite::create();
    (beside ? parent() : this)->addChild(glow_, GlowDepth);
    if (beside) {
      glow_->setBlend(engine::blendScreen);
      glow_->setScale(scale());
      glow_->setAnchorPoint(anchorPoint());
    }
  }
  glow_->setSpriteFrame(frame);
  if (!beside) glow_->setAnchorPoint(middle);
  glow_->setPosition(beside ? position() : middleOf(this));
}

void SpriteStuff::setEffectVisible(bool visible) {
  if (glow_) glow_->setVisible(visible);
}

// Marks

void SpriteStuff::setMark(Mark mark) {
  if (!goods_ || !parent()) return;
  mark_ = mark;
  // Any mark but Stall brings back full opacity, so going from Stall straight to Chosen leaves
  // nothing faint.
  setOpacity(mark == Mark::Stall ? faintOpacity : 255);
  if (!ground_) ground_ = kit::chosenMark(parent(), MarkDepth);
  setStateCoverVisible(true);
}

void SpriteStuff::clearState() {
  if (std::exchange(mark_, Mark::None) == Mark::Stall) setOpacity(255);
  setStateCoverVisible(false);
}

void SpriteStuff::setStateCoverVisible(bool visible) {
  if (ground_) ground_->setVisible(visible && mark_ != Mark::None);
}

}  // namespace GGAME
