/*
 * Shows a pile of gold or an item on its cell, with an icon, a name and, for some items, an
 * animated glow. onEnterMap() builds the nodes, updateHostMove() places them, and onLeaveMap()
 * removes them. The framed name is made only when the goods are first highlighted. update() waits
 * for the glow's resource, collects its frames and then plays them in a loop.
 */
#include "world/actors/fixed/GMapGoods.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "widget/text/GLableOutline.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/input/RolePointer.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {
namespace {

constexpr engine::Color3B paleBlue{165, 206, 247}, boxColor{103, 95, 45};

engine::Color3B colorOfQuality(size_t quality) {
  using namespace engine::color;
  constexpr engine::Color3B colors[] = {white, green, paleBlue, orange, red, yellow, gray, black};
  // A quality beyond the table, 8 or more, is shown in white.
  return quality < std::size(colors) ? colors[quality] : white;
}

std::string lookOfGold(int amount) {
  constexpr int steps[] = {100, 200, 500, 1000};
  // Counts the steps that the amount exceeds: 100 exceeds none and gives bmp_gold1, 500 exceeds
  // two and gives bmp_gold3, and 1001 gives bmp_gold5.
  return "bmp_gold" + std::to_string(1 + std::ranges::count_if(steps, [amount](int step) { return amount > step; }));
}

engine::RefPtr<CE::GLableOutline> createLabel(const std::string& text) {
  auto label = CE::GLableOutline::createWithSystemFont(text, fontPath, 12);
  GASSIST::StringTool::rectifyLabelFont(label.get(), GGAME::GGameMgr::getInstance()->getRealGameSceneScale());
  return label;
}

}  // namespace

const GSET::GGoodsConfig* GMapGoods::config() const {
  // Gold has no entry, so callers must expect null.
  return isGold() ? nullptr : GSET::GGoodsConfigMgr::getInstance()->getGoods(configId_);
}

std::string GMapGoods::getGoodsDisplayName() const {
  const auto* goods = config();
  return goods ? goods->dispname : "";
}

std::string GMapGoods::getName() const {
  const auto* goods = config();
  return goods ? goods->name : "";
}

void GMapGoods::onEnterMap(GMap* map) {
  setMap(map);
  // The icon must exist before the rest: showGold() and showGoods() set its frame, and the glow
  // becomes its child.
  icon_ = engine::Sprite::create();
  icon_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  show(icon_, depth::inRow(position_.y, 11));
  if (isGold()) showGold();
  if (const auto* goods = config()) showGoods(*goods);
  icon_->setAnchorPoint({0.5f, 0.5f});
  if (!GGAME::GGameMgr::isMobile()) pointer::listen(*this, *icon_);
  // Needs the icon and the label, so it comes after both are made.
  updateHostMove();
  GBattleNodeMgr::getInstance()->onEnterMapGoods(this, position_.x, position_.y);
}

void GMapGoods::onLeaveMap() {
  // The glow hangs on the icon, so it is taken off first.
  remove(effectSprite_, icon_, nameBox_, label_);
  effectFrames_.clear();
  effect_ = nullptr;
  setMap(nullptr);
  GBattleNodeMgr::getInstance()->onLeaveMapGoods(this, position_.x, position_.y);
}

void GMapGoods::showGold() {
  icon_->setSpriteFrame(GRES::GResMgr::getInstance()->getGoodsSpriteSmall(lookOfGold(count_)));
  displayName_ = GSET::text(TextKey::coin);
  showLabel(displayName_, paleBlue);
}

void GMapGoods::showGoods(const GSET::GGoodsConfig& goods) {
  // The frame is set before loadEffect(), which centres the glow by the icon's size.
  icon_->setSpriteFrame(GRES::GResMgr::getInstance()->getGoodsSpriteSmall(goods.modal));
  displayName_ = goods.dispname;
  // The count is added from two pieces up: five of a stacking item read as the name followed by
  // (5), a single one as the name alone.
  const bool isStack = goods.stacking == 1 && count_ >= 2;
  showLabel(displayName_ + (isStack ? "(" + std::to_string(count_) + ")" : ""), colorOfQuality(goods.quality));
  if (!goods.effect_small.empty()) loadEffect(goods.effect_small);
}

void GMapGoods::updateHostMove() {
  const engine::Vec2 at = point();
  if (icon_) icon_->setPosition(at);
  if (nameBox_) nameBox_->setPosition(at + engine::Vec2{8, 8});
  // Cut to whole units, unlike the icon and the box.
  if (label_) label_->setPosition(std::trunc(at.x), std::trunc(at.y + 10));
}

// ---- Its name

void GMapGoods::showLabel(const std::string& text, engine::Color3B color) {
  const auto label = createLabel(text);
  label->setAnchorPoint({0.5f, 0});
  label->setTextColor(color);
  label_ = label;
  show(label_, depth::name);
  setAutoShowLabel();
}

void GMapGoods::setAutoShowLabel() {
  if (!label_) return;
  // Gold is never filtered; an item is hidden if the filter is on and its name isn't chosen to be
  // shown.
  const bool filteredOut = !isGold() && GGAME::isOn(EventSMType::goods_filter) &&
                           !GGAME::GControllerSettingMenu::getInstance()->getGoodShownameByName(getName());
  label_->setVisible(GGAME::isOn(EventSMType::goods_tip) && !filteredOut);
}

void GMapGoods::setHighlight(bool on) {
  // Without a label there is no box, and switching off a highlight that never was creates none.
  if (on && label_ && !nameBox_) createNameBox();
  if (nameBox_) nameBox_->setVisible(on);
}

void GMapGoods::createNameBox() {
  const auto name = createLabel(displayName_);
  // Leaves 4 units around the name on each side.
  const engine::Size size{name->getContentSize().width + 8, name->getContentSize().height + 8};
  name->setAnchorPoint({0.5f, 0.5f});
  name->setPosition(size.width / 2, size.height / 2);

  nameBox_ = engine::Sprite::createWithFrame(GRES::GResMgr::getInstance()->getSpriteFrameEditor("white.png"));
  nameBox_->setOpacity(155);
  nameBox_->setColor(boxColor);
  nameBox_->setAnchorPoint({0, 0});
  nameBox_->setPosition(icon_->position());
  nameBox_->setContentSize(size);
  nameBox_->addChild(name);
  show(nameBox_, depth::name + 1);
}

void GMapGoods::onMouseMove(engine::MouseEvent* event) { pointer::hover(*this, icon_, event); }

// ---- Its glow

void GMapGoods::loadEffect(const std::string& name) {
  const auto [width, height] = icon_->getContentSize();
  effectSprite_ = engine::Sprite::create();
  effectSprite_->setAnchorPoint({0.5f, 0.5f});
  effectSprite_->setPosition(std::trunc(width / 2) + 7, std::trunc(height / 2));
  icon_->addChild(effectSprite_);
  effect_ = GRES::GResMgr::getInstance()->getCommonEffectResource(name);
}

/// One round takes a second, however many frames it has.
void GMapGoods::update(float dt) {
  if (!effect_.isLoaded()) return;
  if (effectFrames_.empty()) {
    // The frames are collected once, and playing starts with the next update.
    effect_->getSpriteAll(effectFrames_);
    return;
  }
  frameTimer_ += dt;
  // With 8 frames each stays for at least 0.125 s. An update moves on by one frame at most,
  // however long dt is.
  if (frameTimer_ < 1 / float(effectFrames_.size())) return;
  frameTimer_ = 0;
  effectSprite_->setSpriteFrame(effectFrames_[nextFrame_]);
  // Wraps to the first frame: after 7 of 8 comes 0.
  nextFrame_ = (nextFrame_ + 1) % effectFrames_.size();
}

}  // namespace GCORE
