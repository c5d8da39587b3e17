#include "ui/common/Buttons.h"

#include "base/GTime.h"
#include "widget/UITools.h"

namespace GGAME {
namespace {

constexpr int64_t doubleTapTime = 300;  // ms
constexpr float doubleTapWidth = 20;

enum class Repeats { Yes, No };  // may the same button act for both taps?

/// The second tap of a double tap is meant for the button that the first one hit, not for what has appeared there.
UITools::Callback deliberately(Act act, Repeats repeats = Repeats::Yes) {
  return [act = std::move(act), repeats](engine::Widget* button) {
    static struct {
      const engine::Widget* button;
      int64_t time;
      engine::Vec2 place;
    } last{};
    const int64_t now = GBASE::GTime::getCurrentTick();
    const engine::Vec2 place = button->touchPosition();
    const bool isSoon = now >= last.time && now - last.time < doubleTapTime;  // the clock may be set back
    const bool isSecond = isSoon && place.distance(last.place) < doubleTapWidth;
    if (isSecond && (button != last.button || repeats == Repeats::No)) return;
    last = {button, now, place};
    act();
  };
}

}  // namespace

void bindButton(engine::Widget* button, Act act) {
  if (!button) return;
  if (button->childByName("img1")) {
    UITools::addNodeThreeTouchListener(button, deliberately(std::move(act)), UITools::SoundSmall);
  } else if (button->childByName("img")) {
    UITools::addNodeScaleClickListener(button, deliberately(std::move(act)), UITools::SoundSmall);
  } else {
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
  UITools::addNodeThreeTouchListener(parent, button, deliberately(std::move(act), Repeats::No), soundKind);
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
