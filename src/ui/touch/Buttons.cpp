#include "ui/touch/Buttons.h"

#include "widget/UITools.h"

namespace GGAME {

void onPush(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeThreeTouchListener(
      parent, button, [act = std::move(act)](engine::Widget*) { act(); }, UITools::SoundSmall);
}

void onPress(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeScaleClickListener(
      parent->child<engine::Widget>(button), [act = std::move(act)](engine::Widget*) { act(); }, UITools::SoundSmall);
}

void onTap(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeClickListener(parent->child<engine::Widget>(button), [act = std::move(act)](engine::Widget*) {
    UITools::playClick(UITools::SoundSmall);
    act();
  });
}

}  // namespace GGAME
