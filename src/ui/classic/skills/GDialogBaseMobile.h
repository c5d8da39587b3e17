// The frame of a classic touch dialog, of any size, with a title and a close button. A touch raises it.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/imageview.h"
#include "engine/ui/layout.h"

namespace GGAME {

class GDialogBaseMobile : public engine::Layout {
 public:
  static engine::RefPtr<GDialogBaseMobile> create() { return engine::create<GDialogBaseMobile>(); }
  bool init() override;
  void updateDialogSize(engine::Size size);
  void setTitle(engine::Str title) { title_->setString(title); }

  bool draggable = false;

 private:
  struct Edge {
    Node *left = nullptr, *middle = nullptr, *right = nullptr;
  };

  void initLayoutBg();
  Edge addEdge(const std::string& side, engine::Rect capInsets);
  void placeEdge(const Edge& edge, float y) const;
  void onTouch(int kind);

  Edge top_, bottom_;
  Node *centre_ = nullptr, *close_ = nullptr;
  engine::Label* title_ = nullptr;
  engine::Vec2 placeAtPress_;
};

}  // namespace GGAME
