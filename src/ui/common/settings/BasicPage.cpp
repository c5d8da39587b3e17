#include "ui/common/settings/BasicPage.h"

#include "engine/ui/slider.h"

namespace GGAME {

bool BasicPage::init() {
  using enum EventSMType;
  static constexpr EventSMType checks[] = {
      display_name,  duration_warning, exempt_shift, show_name_title, show_name_all,  exp_filter,    goods_tip,
      goods_filter,  auto_pick,        pick_filter,  auto_repair,     equip_compare,  digital_blood, hide_body,
      mobile_rocker, mobile_screen,    auto_move,    fix_joystick,    simple_monster, simple_player};
  static constexpr Box boxes[] = {{exp_filter_num, 9}};

  if (!load("Basic")) return false;
  addChecks(checks);
  addBoxes(boxes);
  addSlider(mobile_screen_num);
  return isComplete();
}

void BasicPage::addSlider(EventSMType option) {
  Widget* place = controlOf(option);
  if (!place) return;
  const auto picture = [this](char number) { return look.file("game/func_set/func_slider_") + number + ".png"; };
  const auto slider = engine::Slider::create(picture('2'), picture('1'), picture('1'), picture('3'));
  slider->setPercent(store()->getNumberByTag(option));
  slider->setSliderListener([option](engine::Slider* moved, int event) {
    // The ball stays where it is also when the finger is lifted beside the bar.
    if (event == engine::Slider::BallUp || event == engine::Slider::BallCancelled)
      store()->emitMessageState(option, moved->percent());
  });
  place->addChild(slider);
  UITools::setPointCenter(slider, place);
}

}  // namespace GGAME
