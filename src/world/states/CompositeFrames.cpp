/*
 * Draws the layers of a figure into one texture and keeps the results for reuse. A pose is first
 * put into drawing order for its direction, then looked up by exactly these frames in this order.
 * Only if that fails is it drawn, into a new entry or over the one unused for longest.
 */
#include "world/states/CompositeFrames.h"

#include "engine/scene/rendertexture.h"
#include "engine/scene/sprite.h"
#include "res/GShadowMgr.h"

using namespace engine;

namespace GCORE {

namespace {

constexpr size_t capacity = 256;  // standing, walking and running in all directions, and a fight

using Order = std::array<FigureLayer, 5>;

// From back to front. In direction 4, for example, the weapon lies behind the body, but in front
// of it when running.
Order orderFor(GDirection dir, bool running) {
  if (dir == 3 || (dir == 4 && running))
    return {ArmorEffectLayer, BodyLayer, HairLayer, WeaponLayer, WeaponEffectLayer};
  if (dir == 4 || dir == 5) return {WeaponLayer, WeaponEffectLayer, ArmorEffectLayer, BodyLayer, HairLayer};
  if (dir == 1 || dir == 2) return {BodyLayer, HairLayer, ArmorEffectLayer, WeaponLayer, WeaponEffectLayer};
  return {WeaponLayer, WeaponEffectLayer, BodyLayer, HairLayer, ArmorEffectLayer};
}

Vec2 largest(Vec2 a, Vec2 b) { return {std::max(a.x, b.x), std::max(a.y, b.y)}; }

RefPtr<Sprite> spriteOf(FigureLayer layer, SpriteFrame* frame) {
  auto* shaders = GRES::GShadowMgr::getInstance();
  auto sprite = Sprite::createWithFrame(frame);
  // The body's shader state depends on the size of its texture; a body without one gets the plain
  // shader at the end.
  if (layer == BodyLayer && frame->texture())
    sprite->setProgramState(shaders->getBlackShadowProgramState(frame->texture()->size()));
  else if (layer == WeaponEffectLayer || layer == ArmorEffectLayer)
    sprite->setProgram(shaders->getShadow_BlackFadeTransparent());
  else
    sprite->setProgram(shaders->getShadow_BlackToTransparent());
  sprite->setAnchorPoint({0, 0});
  return sprite;
}

RefPtr<SpriteFrame> draw(const Pose& pose, const Order& order) {
  // Example: a body of 40x80 with its anchor at (20, 30) and a weapon of 60x50 with (10, 10) give
  // before = (20, 30) and after = (50, 50). The canvas is 70x80, the body goes to (0, 0) and the
  // weapon to (10, 20), so both anchors meet at (20, 30). Starting after at 1 keeps the divisions
  // by width and height defined.
  Vec2 before, after{1, 1};  // the room to the left of and below the anchor; that from it on
  for (FigureLayer layer : order) {
    if (!pose[layer]) continue;
    const Vec2 anchor = anchorPixel(*pose[layer]);
    const Size size = pose[layer]->untrimmedSize();
    before = largest(before, anchor);
    after = largest(after, Vec2{size.width, size.height} - anchor);
  }
  const auto [width, height] = before + after;
  // Written as a negation so that NaN is turned away, too.
  if (!(width + height < 16384)) return nullptr;  // of a broken sheet
  const auto canvas = RenderTexture::create(int(width), int(height));
  if (!canvas) return nullptr;

  canvas->begin();
  for (FigureLayer layer : order) {
    if (!pose[layer]) continue;
    const auto sprite = spriteOf(layer, pose[layer]);
    sprite->setPosition(before - anchorPixel(*pose[layer]));
    canvas->draw(sprite);
  }
  canvas->end();
  canvas->texture()->setNearest(true);
  auto composite = SpriteFrame::create(canvas->texture(), {0, 0, width, height});
  composite->setAnchor({before.x / width, before.y / height});
  return composite;
}

}  // namespace

SpriteFrame* CompositeFrames::createCombinSpriteFrame(const Pose& pose, GDirection dir, bool running) {
  const Order order = orderFor(dir, running);
  if (std::ranges::none_of(order, [&](FigureLayer layer) { return pose[layer] != nullptr; })) return nullptr;

  // Comparing addresses is enough: the entry holds references to its frames, so no other frame can
  // take their place in memory while it is kept.
  auto entry = std::ranges::find_if(entries_, [&](const Entry& known) {
    return std::ranges::equal(known.stack, order, [&](auto& frame, auto layer) { return frame.get() == pose[layer]; });
  });
  if (entry == entries_.end()) {
    entry =
        entries_.size() < capacity ? entries_.emplace(entry) : std::ranges::min_element(entries_, {}, &Entry::lastUse);
    for (size_t i = 0; i < order.size(); ++i) entry->stack[i] = pose[order[i]];
    // A null from a failed drawing is kept as well, so the same pose isn't tried again in each
    // frame.
    entry->composite = draw(pose, order);
  }
  entry->lastUse = ++uses_;
  return entry->composite;
}

}  // namespace GCORE
