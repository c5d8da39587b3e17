// A widget with a background that holds, clips and arranges others.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct Layout : Widget {
  enum : int { Absolute, Vertical, Horizontal };
  static RefPtr<Layout> create();
  Layout();
  void setArrangement(int arrangement);
  void setBackgroundSolid(bool solid);  // off at first
  void setBackgroundColor(Color3B color);
  void setBackgroundOpacity(uint8_t opacity);
  void setBackgroundPicture(Str name, int pictureKind = PictureFile);
  void setBackgroundCapInsets(Rect middle);
  void setClipping(bool clipping) { clipping_ = clipping; }

  void visit(Renderer& renderer) override;
  void childChanged(Node* child, ChildChange change) override;
  bool clipsOut(Vec2 world) const override { return clipping_ && !isInside(world); }

 protected:
  void boxChanged() override;
  void programChanged() override;
  void arrangeChildren() override;
  void draw(Renderer&) override {}  // the background lies behind all children
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  Sprite* ground();  // the solid background; made when first needed, as the next
  WidgetPicture* picture();
  Vec2 placeInRun(const Widget& child, Size box, float& run) const;

  Sprite* ground_ = nullptr;
  WidgetPicture* picture_ = nullptr;
  int arrangement_ = Absolute;
  bool clipping_ = false;
};

}  // namespace engine
