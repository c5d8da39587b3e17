/*
 * Ties actions to buttons through the UITools listeners, each wrapped in deliberately(). The
 * listeners for three pictures and for scaling take the sound as an argument; the plain one
 * doesn't, so there the click is played by hand before the action.
 */
#include "ui/common/Buttons.h"

#include "widget/UITools.h"
#include "widget/button/DoubleTap.h"

namespace GGAME {

void bindButton(engine::Widget* button, Act act) {
  if (!button) return;
  // The children tell the kind. "img1" is tested first, so a button that has both names is treated
  // as one of three pictures.
  if (button->childByName("img1")) {
    UITools::addNodeThreeTouchListener(button, deliberately(std::move(act)), UITools::SoundSmall);
  } else if (button->childByName("img")) {
    UITools::addNodeScaleClickListener(button, deliberately(std::move(act)), UITools::SoundSmall);
  } else {
    // The sound is inside the wrapper here, so it plays only when the action runs.
    UITools::addNodeClickListener(button, deliberately([act = std::move(act)] {
                                    UITools::playClick(UITools::SoundSmall);
                                    act();
                                  }));
  }
}

void onPush(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeThreeTouchListener(parent, button, deliberately(std::move(act)), UITools::SoundSmall);
}

void onAnswer(engine::Node* parent, engine::Str button, int soundKind, Act act) {
  // Repeats::No sets this apart from onPush(), and the caller chooses the sound.
  UITools::addNodeThreeTouchListener(parent, button, deliberately(std::move(act), Repeats::No), soundKind);
}

void onPress(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeScaleClickListener(parent->child<engine::Widget>(button), deliberately(std::move(act)),
                                     UITools::SoundSmall);
}

void onTap(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeClickListener(parent->child<engine::Widget>(button),
                                [act = deliberately(std::move(act))](engine::Widget* sender) {
                                  // Outside the wrapper, so it sounds for each click that the
                                  // listener reports, before the wrapper decides about the action.
                                  UITools::playClick(UITools::SoundSmall);
                                  act(sender);
                                });
}

}  // namespace GGAME
