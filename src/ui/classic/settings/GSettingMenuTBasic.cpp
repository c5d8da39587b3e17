/*
 * Lays out the basic page: three titled columns of four options, an edit box, and on mobile two
 * more options and a slider. The tables hold places in the scrolled content, with y going up,
 * columns 120 apart and rows 19 apart. The order of the entries is just the order of creation.
 */
#include "ui/classic/settings/GSettingMenuTBasic.h"

#include "base/TextKeys.h"
#include "world/GGameMgr.h"

namespace GGAME {

bool GSettingMenuTBasic::init() {
  using enum EventSMType;
  static constexpr Title titles[] = {{TextKey::basic_title_func_setting, {19, 187}},
                                     {TextKey::basic_title_goods_setting, {139, 187}},
                                     {TextKey::basic_title_assist_setting, {259, 187}}};
  // clang-format off
  static constexpr Check checks[] = {
      {display_name,     {19, 164}}, {goods_tip,    {139, 164}}, {auto_repair,   {259, 164}},
      {duration_warning, {19, 145}}, {goods_filter, {139, 145}}, {equip_compare, {259, 145}},
      {exempt_shift,     {19, 126}}, {auto_pick,    {139, 126}}, {digital_blood, {259, 126}},
      {exp_filter,       {19, 107}}, {pick_filter,  {139, 107}}, {hide_body,     {259, 107}}};
  // clang-format on
  static constexpr Check touchChecks[] = {{mobile_rocker, {259, 88}}, {mobile_screen, {259, 69}}};

  // The base makes content_, the parent of all that follows.
  if (!GSettingMenuTBase::init()) return false;
  createTitles(content_, titles);
  createLine(content_, {17, 177, 335, 1});
  for (const Check& check : checks) createCheckAndLabel(check);
  // One row under exp_filter, the check at y 107 to which this number belongs.
  createEditBox(content_, exp_filter_num, {20, 88}, 90);
  // The rest is for touch, so other platforms are done here.
  if (!GGameMgr::isMobile()) return true;

  // These go on in the third column, right below its last row at 107.
  for (const Check& check : touchChecks) createCheckAndLabel(check);
  const auto slider = option_rules::makeSlider(mobile_screen_num, "ui/game_main/func_set/func_slider_");
  content_->addChild(slider, 0, int(mobile_screen_num));
  // One row under mobile_screen and 20 to the right of it, which shows that the slider belongs to
  // that option.
  _updateNodeUIPointAnchorSize(slider, 279, 50, 0, 0.5f)->setName("slider");
  return true;
}

}  // namespace GGAME
