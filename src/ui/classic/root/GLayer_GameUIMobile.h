// The classic root for fingers.
#pragma once

#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

class GDialogChatMobile;
class GDialogSkillSetMobile;
class LayerAdaptation;
class MobileDragLayer;

class GLayer_GameUIMobile : public ClassicRoot {
 public:
  static engine::RefPtr<GLayer_GameUIMobile> create() { return engine::create<GLayer_GameUIMobile>(); }
  static GLayer_GameUIMobile* running() { return dynamic_cast<GLayer_GameUIMobile*>(UIRoot::getInstance()); }

  bool init() override;
  void update(float dt) override;
  GLayer_GameUIMobile* touch() override { return this; }

  bool pointInUILayer(engine::Vec2 world);  // on a panel, or on the map?

  GDialogChatMobile* getDialogChatMobile();
  void privateChat(Text name) override;

  // What the corners show
  GDialogSkillSetMobile* getDialogSkillSetMobile();
  void fitNotch(bool on, int offset) override;

  LayerAdaptation* frame = nullptr;
  MobileDragLayer* dragLayer = nullptr;

 private:
  enum Depth { CatcherDepth = 0, FrameDepth = 1000, DragDepth = 1001 };

  // In topics/
  void addTapCatcher();
  void addGoodsOverlays();  // the drag layer and the tips
};

}  // namespace GGAME
