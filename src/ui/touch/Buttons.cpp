/*
 * Binds acts to the buttons of a parent node, in three styles of press that share the small click
 * sound. Each act is first wrapped by deliberately(), which compares a tap with the last accepted
 * one and drops it if it seems to belong to a double tap on another button.
 */
#include "ui/touch/Buttons.h"

#include "base/GTime.h"
#include "widget/UITools.h"

namespace GGAME {
namespace {

constexpr int64_t doubleTapTime = 300;  // ms
constexpr float doubleTapWidth = 20;

/// The second tap of a double tap is meant for the button that the first one hit, not for what has appeared there.
UITools::Callback deliberately(Act act) {
  return [act = std::move(act)](engine::Widget* button) {
    // One record for all buttons, since each wrapped act runs this same lambda. The button is only
    // compared and never followed, so it may be gone by then.
    static struct {
      const engine::Widget* button;
      int64_t time;
      engine::Vec2 place;
    } last{};
    const int64_t now = GBASE::GTime::getCurrentTick();
    const engine::Vec2 place = button->touchPosition();
    const bool isNear = now - last.time < doubleTapTime && place.distance(last.place) < doubleTapWidth;
    // After a tap on one button at 1000 ms, another in the same place ignores a tap at 1200 and
    // takes one at 1300. A dropped tap doesn't renew the record. Quick taps on the same button all
    // pass.
    if (isNear && button != last.button) return;
    last = {button, now, place};
    act();
  };
}

}  // namespace

void onPush(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeThreeTouchListener(parent, button, deliberately(std::move(act)), UITools::SoundSmall);
}

void onPress(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeScaleClickListener(parent->child<engine::Widget>(button), deliberately(std::move(act)),
                                     UITools::SoundSmall);
}

void onTap(engine::Node* parent, const char* button, Act act) {
  UITools::addNodeClickListener(parent->child<engine::Widget>(button),
                                [act = deliberately(std::move(act))](engine::Widget* sender) {
                                  UITools::playClick(UITools::SoundSmall);
                                  act(sender);
                                });
}

}  // namespace GGAME
