// A node that shows a picture.
#pragma once

#include "engine/gfx/program.h"
#include "engine/gfx/spriteframe.h"
#include "engine/scene/node.h"

namespace engine {

struct Sprite : Node {
  static RefPtr<Sprite> create();                                    // empty
  static RefPtr<Sprite> create(Str file);                            // null when the file is missing
  static RefPtr<Sprite> createWithFrame(RefPtr<SpriteFrame> frame);  // null gives an empty sprite, as the next
  static RefPtr<Sprite> createWithTexture(RefPtr<Texture> texture);
  Sprite();
  bool init() override;
  bool initWithFile(Str file);  // these never call init(); called again they only exchange the picture
  bool initWithFrame(RefPtr<SpriteFrame> frame);
  bool initWithTexture(RefPtr<Texture> texture);

  bool setPicture(Str file);  // missing or null empties the sprite, as the next two
  void setTexture(RefPtr<Texture> texture);
  void setSpriteFrame(RefPtr<SpriteFrame> frame);
  SpriteFrame* spriteFrame() const { return frame_; }
  Texture* texture() const { return frame_ ? frame_->texture() : nullptr; }
  /// In texture pixels. Without a texture: a solid rectangle of that size in the sprite's colour.
  void setTextureRect(Rect rect);
  void setFlippedX(bool flipped) { flippedX_ = flipped; }
  void setFlippedY(bool flipped) { flippedY_ = flipped; }
  void setBlend(Blend blend) { blend_ = blend; }
  Blend blend() const { return blend_; }
  void setProgram(RefPtr<Program> program) override;
  void setProgramState(RefPtr<ProgramState> state) override { programState_ = std::move(state); }
  bool hasPicture() const override { return frame_ && !isInvisible(shownColor()); }

 protected:
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

  virtual void takePictureSize(Size size) { setContentSize(size); }  // that of a new picture
  /// Where the picture's ink lies in the untrimmed frame, y up; nothing when there is none.
  Rect ink() const;
  /// Draws the part `shown` of the untrimmed frame so that it fills `place` in the own space.
  void drawPart(Renderer& renderer, Rect shown, Rect place);

 private:
  friend struct ProgressTimer;
  Vec2 textureCoordinate(Vec2 inFrame) const;
  void drawPolygon(Renderer& renderer, float stretchX, float stretchY);
  bool isInvisible(Color4B color) const;

  RefPtr<SpriteFrame> frame_;
  RefPtr<ProgramState> programState_;
  Blend blend_ = blendNormal;
  bool flippedX_ = false, flippedY_ = false;
};

}  // namespace engine
