/*
 * Keeps the nodes of one player as siblings on a shared layer, so each is placed, ordered and
 * removed singly. Flags such as hidden, faint and highlighted, the tint and the depths are stored
 * here first, and dress() derives a sprite's look from them. The setters therefore store a value
 * and dress the sprites again, and a sprite made later catches up through the same method. The
 * texts follow the last point given to placeTexts().
 */
#include "world/actors/players/PlayerFigure.h"

#include "res/GShadowMgr.h"
#include "world/Depth.h"

using namespace engine;

namespace GCORE {

namespace {

constexpr Vec2 plateOffset{0, 33}, bubbleOffset{0, 68}, stallNameOffset{0, 80};

GRES::GShadowMgr& shadows() { return *GRES::GShadowMgr::getInstance(); }

}  // namespace

PlayerFigure::PlayerFigure(Node& layer) : layer_(layer), plate_(create<PlayerName>()) {
  // The body must exist from the start: fitShadow() uses body() without a test for null.
  createSprite(Body);
  plate_->setAnchorPoint({0.5f, 1});
  layer_.addChild(plate_, depth::name);
}

PlayerFigure::~PlayerFigure() {
  for (const auto& sprite : sprites_)
    if (sprite) sprite->removeFromParent();
  plate_->removeFromParent();
  if (stallName_) stallName_->removeFromParent();
  if (bubble_) bubble_->removeFromParent();
}

// The sprites

Sprite* PlayerFigure::show(Part part, SpriteFrame* frame) {
  if (!sprites_[part]) {
    if (!frame) return nullptr;
    createSprite(part);
  }
  Sprite* sprite = sprites_[part];
  // Each `!` turns a pointer into a bool, so this is true only when a frame appears where none
  // was, or the reverse. Visibility depends on that alone here, and a mere change of frame needs
  // no dressing.
  const bool cameOrWent = !frame != !sprite->spriteFrame();
  sprite->setSpriteFrame(frame);
  if (cameOrWent) dress(part);
  if (frame && part == Body) fitShadow(frame->texture());
  return frame ? sprite : nullptr;
}

void PlayerFigure::createSprite(Part part) {
  const auto& sprite = sprites_[part] = Sprite::create();
  if (part == Body || part == Weapon || part == Hair)
    sprite->setProgram(shadows().getShadow_BlackToTransparent());
  else
    sprite->setBlend(blendScreen);
  if (part == Overlay) {
    sprite->setFlippedY(true);  // its frames were drawn into a texture
    if (highlighted_) sprite->setProgram(shadows().getShadow_Hightlight());
  }
  layer_.addChild(sprite, depths_[part]);
  dress(part);
}

void PlayerFigure::fitShadow(Texture* texture) {
  // The program state is made for one texture size, so frames from textures of equal size keep the
  // one that is set.
  if (!texture || texture->size() == shadowSize_) return;
  shadowSize_ = texture->size();
  body()->setProgramState(shadows().getBlackShadowProgramState(shadowSize_));
}

void PlayerFigure::dress(Part part) {
  Sprite* sprite = sprites_[part];
  if (!sprite) return;
  sprite->setLocalZOrder(depths_[part]);
  // A sprite without a frame stays in place but invisible, ready for the next one.
  sprite->setVisible(sprite->spriteFrame() && !hidden_ && !(part == Overlay && overlayOff_));
  // The effect takes neither tint nor faintness.
  if (part == Effect) return;
  sprite->setColor(tint_);
  // The highlight wins over faintness: an overlay that is both gets 192, not 32.
  if (part == Overlay)
    sprite->setOpacity(highlighted_ ? 192 : faint_ ? 32 : 128);
  else
    sprite->setOpacity(faint_ ? 128 : 255);
}

void PlayerFigure::dressAll() {
  for (int part = 0; part < PartCount; ++part) dress(Part(part));
}

void PlayerFigure::stack(int row, GDirection dir, bool stepping) {
  const bool facesDown = dir >= 3 && dir <= 5;
  const bool weaponInFront = (dir >= 1 && dir <= 3) || (dir == 4 && stepping);
  // For direction 5 the weapon gets 18 and its effect 19, both behind the body at 20; for
  // direction 2 they get 23 and 24, in front of the hair at 21.
  const int weapon = depth::inRow(row, weaponInFront ? 23 : 18);
  std::array<int, PartCount> depths;
  depths[Body] = depth::inRow(row, 20);
  depths[Hair] = depth::inRow(row, 21);
  depths[ArmorEffect] = depth::inRow(row, facesDown ? 19 : 22);
  depths[Weapon] = weapon;
  depths[WeaponEffect] = weapon + 1;
  depths[Overlay] = depths[Effect] = depth::playerOverlay;
  // Getting up always passes this test: layDown() gives the weapon and its effect one depth, while
  // here they differ by one. So `overlayOff_` is reset.
  if (depths == depths_) return;
  depths_ = depths;
  overlayOff_ = false;
  dressAll();
}

void PlayerFigure::layDown(int row, bool withOverlay) {
  // `Overlay` serves as a count here: without the overlay only the five parts before it are
  // lowered, and the overlay and the effect keep their depths.
  std::fill_n(depths_.begin(), withOverlay ? PartCount : Overlay, depth::inRow(row, 4));
  overlayOff_ = !withOverlay;
  dressAll();
}

void PlayerFigure::setHidden(bool hidden) {
  // This comes before the test for a change because say() makes the bubble visible even on a
  // hidden figure. Showing the figure again does not bring the bubble back.
  if (hidden && bubble_) bubble_->setVisible(false);
  if (std::exchange(hidden_, hidden) == hidden) return;
  if (stallName_) stallName_->setVisible(!hidden);
  dressAll();
}

void PlayerFigure::setFaint(bool faint) {
  if (std::exchange(faint_, faint) != faint) dressAll();
}

void PlayerFigure::setTint(Color3B tint) {
  if (std::exchange(tint_, tint) != tint) dressAll();
}

void PlayerFigure::setHighlight(bool on) {
  // The flag is stored even if there is no overlay yet; createSprite() reads it when it makes one.
  if (std::exchange(highlighted_, on) == on || !sprites_[Overlay]) return;
  sprites_[Overlay]->setProgram(on ? shadows().getShadow_Hightlight() : shadows().getShadow_Custom());
  dress(Overlay);
}

// The texts

void PlayerFigure::placeTexts(Vec2 point) {
  point_ = point;
  plate_->setPosition(point + plateOffset);
  if (stallName_) stallName_->setPosition(point + stallNameOffset);
  if (bubble_) bubble_->setPosition(point + bubbleOffset);
}

void PlayerFigure::setStallName(const std::string& name, bool shadow) {
  // Once the label exists, an empty name only empties its text, and `shadow` no longer has an
  // effect.
  if (stallName_) return stallName_->setString(name);
  if (name.empty()) return;
  stallName_ = createFigureLabel(name, color::orange, shadow);
  stallName_->setVisible(!hidden_);
  layer_.addChild(stallName_, depth::stallName);
  placeTexts(point_);
}

void PlayerFigure::setStallNameLit(bool lit) {
  if (stallName_) stallName_->setTextColor(lit ? color::green : color::orange);
}

void PlayerFigure::say(const std::string& text, Color4B color) {
  if (!bubble_) {
    bubble_ = create<PlayerSay>();
    bubble_->setAnchorPoint({0.5f, 0});
    layer_.addChild(bubble_, depth::speech);
    // The new bubble takes the last known point, as it missed the earlier calls.
    placeTexts(point_);
  }
  bubble_->setString(text, color);
}

}  // namespace GCORE
