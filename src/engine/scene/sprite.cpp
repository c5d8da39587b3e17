/*
 * Turns a SpriteFrame into textured quads or triangles. Every setter of a picture ends in
 * setSpriteFrame(), which also passes on its size and anchor. draw() stretches the untrimmed frame
 * to the content size and goes on to drawPolygon() for a frame with a polygon, else to drawPart().
 * ink() gives the place of the trimmed picture in the frame, and textureCoordinate() maps points
 * of the frame into the texture; ProgressTimer uses both as well.
 */
#include "engine/scene/sprite.h"

#include "engine/gfx/renderer.h"

namespace engine {

RefPtr<Sprite> Sprite::create() { return engine::create<Sprite>(); }

RefPtr<Sprite> Sprite::create(Str file) {
  auto sprite = create();
  return sprite->initWithFile(file) ? sprite : nullptr;
}

RefPtr<Sprite> Sprite::createWithFrame(RefPtr<SpriteFrame> frame) {
  auto sprite = create();
  sprite->initWithFrame(std::move(frame));
  return sprite;
}

RefPtr<Sprite> Sprite::createWithTexture(RefPtr<Texture> texture) {
  auto sprite = create();
  sprite->initWithTexture(std::move(texture));
  return sprite;
}

Sprite::Sprite() { Node::setAnchorPoint({0.5f, 0.5f}); }

bool Sprite::init() { return Node::init(); }

bool Sprite::initWithFile(Str file) { return setPicture(file); }

bool Sprite::initWithFrame(RefPtr<SpriteFrame> frame) {
  setSpriteFrame(std::move(frame));
  return frame_ != nullptr;
}

bool Sprite::initWithTexture(RefPtr<Texture> texture) {
  setTexture(std::move(texture));
  return frame_ != nullptr;
}

bool Sprite::setPicture(Str file) {
  setTexture(Textures::load(file));
  return frame_ != nullptr;
}

void Sprite::setTexture(RefPtr<Texture> texture) {
  if (!texture) return setSpriteFrame(nullptr);
  // Read before the texture is moved away.
  const auto [width, height] = texture->size();
  setSpriteFrame(SpriteFrame::create(std::move(texture), {0, 0, width, height}));
}

void Sprite::setSpriteFrame(RefPtr<SpriteFrame> frame) {
  frame_ = std::move(frame);
  takePictureSize(frame_ ? frame_->untrimmedSize() : Size{});
  // An anchor set earlier stays unless the frame brings its own.
  if (frame_ && frame_->hasAnchor()) setAnchorPoint(frame_->anchor());
}

void Sprite::setTextureRect(Rect rect) { setSpriteFrame(SpriteFrame::create(texture(), rect)); }

void Sprite::setProgram(RefPtr<Program> program) {
  setProgramState(program ? ProgramState::create(std::move(program)) : nullptr);
}

Rect Sprite::ink() const {
  if (!frame_) return {};
  const Rect cut = frame_->rect();
  const Size untrimmed = frame_->untrimmedSize();
  const Vec2 offset = frame_->offset();
  // The trimmed picture sits in the middle, moved by the offset: 60 of 100 pixels with an offset
  // of 5 begin at 20 + 5 = 25.
  return {(untrimmed.width - cut.width) / 2 + offset.x, (untrimmed.height - cut.height) / 2 + offset.y, cut.width,
          cut.height};
}

/// A rotated frame lies in the texture turned clockwise.
Vec2 Sprite::textureCoordinate(Vec2 inFrame) const {
  if (!texture()) return {};
  const Rect cut = frame_->rect(), shown = ink();
  const float right = inFrame.x - shown.x, down = shown.y + shown.height - inFrame.y;
  // With a cut at (10, 20), 60 wide and 40 high, the ink's top left corner lies at (10, 20), but
  // at (50, 20) when rotated, and going right then means going down in the texture. Width and
  // height are those of the upright picture, so a rotated one takes up 40 by 60 there.
  const Vec2 pixel =
      frame_->isRotated() ? Vec2{cut.x + cut.height - down, cut.y + right} : Vec2{cut.x + right, cut.y + down};
  const Size size = texture()->size();
  return {pixel.x / size.width, pixel.y / size.height};
}

/// Only ordinary blending by the default program is sure to show nothing at opacity 0.
bool Sprite::isInvisible(Color4B color) const {
  return color.a == 0 && !programState_ && (blend_ == blendNormal || blend_ == blendPremultiplied);
}

void Sprite::drawPart(Renderer& renderer, Rect shown, Rect place) {
  const Size size = getContentSize();
  // Mirrored within the content box: in a width of 100, a place at 10 that is 30 wide moves to 60.
  // corner() mirrors the coordinates too, or the part would move without being flipped.
  if (flippedX_) place.x = size.width - place.x - place.width;
  if (flippedY_) place.y = size.height - place.y - place.height;
  const Affine& world = worldTransform();
  if (!renderer.sees(world.bounds(place))) return;
  const Color4B color = shownColor();
  if (isInvisible(color)) return;

  const auto corner = [&](float x, float y) {
    const Vec2 at = world.apply({place.x + place.width * x, place.y + place.height * y});
    const float u = flippedX_ ? 1 - x : x, v = flippedY_ ? 1 - y : y;
    return Vertex{{at.x, at.y, 0}, color, textureCoordinate({shown.x + shown.width * u, shown.y + shown.height * v})};
  };
  renderer.drawQuad(texture(), programState_, blend_, {corner(0, 1), corner(1, 1), corner(0, 0), corner(1, 0)});
}

void Sprite::draw(Renderer& renderer) {
  if (!frame_) return;
  const Size size = getContentSize(), untrimmed = frame_->untrimmedSize();
  // An empty frame has nothing to stretch and would make the next line divide by 0.
  if (untrimmed.width <= 0 || untrimmed.height <= 0) return;
  const float stretchX = size.width / untrimmed.width, stretchY = size.height / untrimmed.height;
  if (frame_->polygon()) return drawPolygon(renderer, stretchX, stretchY);
  const Rect shown = ink();
  drawPart(renderer, shown, {shown.x * stretchX, shown.y * stretchY, shown.width * stretchX, shown.height * stretchY});
}

void Sprite::drawPolygon(Renderer& renderer, float stretchX, float stretchY) {
  const Size size = getContentSize();
  const Affine& world = worldTransform();
  if (!renderer.sees(world.bounds({0, 0, size.width, size.height}))) return;
  const Color4B color = shownColor();
  if (isInvisible(color)) return;
  // A copy, since other sprites may share the frame and its polygon. The texture coordinates stay
  // as they are; flips move only the positions.
  std::vector<Vertex> vertices = frame_->polygon()->vertices;
  for (auto& vertex : vertices) {
    Vec2 own{vertex.position.x * stretchX, vertex.position.y * stretchY};
    if (flippedX_) own.x = size.width - own.x;
    if (flippedY_) own.y = size.height - own.y;
    own = world.apply(own);
    vertex.position = {own.x, own.y, 0};
    vertex.color = color;
  }
  renderer.drawTriangles(texture(), programState_, blend_, vertices, frame_->polygon()->indices);
}

RefPtr<Node> Sprite::makeSame() const { return Sprite::create(); }

void Sprite::copyFrom(const Node& original) {
  Node::copyFrom(original);
  const auto& sprite = static_cast<const Sprite&>(original);
  // Set directly, not by setSpriteFrame(), which would put the picture's own size and anchor over
  // those of the node. Frame and program state are shared with the original, not cloned.
  frame_ = sprite.frame_;
  programState_ = sprite.programState_;
  blend_ = sprite.blend_;
  flippedX_ = sprite.flippedX_;
  flippedY_ = sprite.flippedY_;
}

}  // namespace engine
