/*
 * Fills the page from its layout: on/off options, one box for a number, and one slider. Each
 * option is tied to a control by its EventSMType, so a new one needs an entry here and a place in
 * the layout, which has to be loaded first.
 */
#include "ui/common/settings/BasicPage.h"

namespace GGAME {

bool BasicPage::init() {
  using enum EventSMType;
  static constexpr EventSMType checks[] = {
      display_name,  duration_warning, exempt_shift, show_name_title, show_name_all,  exp_filter,    goods_tip,
      goods_filter,  auto_pick,        pick_filter,  auto_repair,     equip_compare,  digital_blood, hide_body,
      mobile_rocker, mobile_screen,    auto_move,    fix_joystick,    simple_monster, simple_player};
  static constexpr EventSMType boxes[] = {exp_filter_num};

  if (!load("Basic")) return false;
  addChecks(checks);
  addBoxes(boxes);
  addSlider(mobile_screen_num);
  return isComplete();
}

void BasicPage::addSlider(EventSMType option) {
  Widget* place = controlOf(option);
  // Without a place to put it, no slider is made.
  if (!place) return;
  const auto slider = option_rules::makeSlider(option, look.file("game/func_set/func_slider_"));
  place->addChild(slider);
  UITools::setPointCenter(slider, place);
}

}  // namespace GGAME
