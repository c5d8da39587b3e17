// The options of the settings.
#pragma once

/// Each is called as in the table that defines them. Their order is their number, the tag of their control.
#define ALL_OPTIONS(OPTION)           \
  OPTION(display_name)                \
  OPTION(duration_warning)            \
  OPTION(exempt_shift)                \
  OPTION(exp_filter)                  \
  OPTION(exp_filter_num)              \
  OPTION(volume_num)                  \
  OPTION(goods_tip)                   \
  OPTION(goods_filter)                \
  OPTION(auto_pick)                   \
  OPTION(pick_filter)                 \
  OPTION(auto_repair)                 \
  OPTION(equip_compare)               \
  OPTION(digital_blood)               \
  OPTION(hide_body)                   \
  OPTION(mobile_screen)               \
  OPTION(mobile_rocker)               \
  OPTION(mobile_screen_num)           \
  OPTION(simple_monster)              \
  OPTION(simple_player)               \
  OPTION(protect_hero_name)           \
  OPTION(protect_drop_drug)           \
  OPTION(protect_drop_drug_1)         \
  OPTION(protect_drop_drug_1_percent) \
  OPTION(protect_drop_drug_1_time)    \
  OPTION(protect_drop_drug_2)         \
  OPTION(protect_drop_drug_2_percent) \
  OPTION(protect_drop_drug_2_time)    \
  OPTION(protect_drop_drug_3)         \
  OPTION(protect_drop_drug_3_percent) \
  OPTION(protect_drop_drug_3_time)    \
  OPTION(protect_drop_drug_4)         \
  OPTION(protect_drop_drug_4_percent) \
  OPTION(protect_drop_drug_4_time)    \
  OPTION(protect_drop_drug_5)         \
  OPTION(protect_drop_drug_5_percent) \
  OPTION(protect_drop_drug_5_time)    \
  OPTION(protect_hp_low)              \
  OPTION(protect_hp_low_num)          \
  OPTION(protect_hp_low_good)         \
  OPTION(protect_hp_normal)           \
  OPTION(protect_hp_normal_num)       \
  OPTION(protect_hp_normal_time)      \
  OPTION(protect_mp_normal)           \
  OPTION(protect_mp_normal_num)       \
  OPTION(protect_mp_normal_time)      \
  OPTION(protect_hp_special)          \
  OPTION(protect_hp_special_num)      \
  OPTION(protect_hp_special_time)     \
  OPTION(protect_mp_special)          \
  OPTION(protect_mp_special_num)      \
  OPTION(protect_mp_special_time)     \
  OPTION(skill_bayonet_always)        \
  OPTION(skill_auto_slave)            \
  OPTION(skill_auto_fire)             \
  OPTION(skill_step_bayonet)          \
  OPTION(skill_auto_def)              \
  OPTION(skill_auto_hide)             \
  OPTION(skill_auto_drug)             \
  OPTION(skill_auto_practice)         \
  OPTION(skill_auto_practice_time)    \
  OPTION(skill_auto_practice_num)     \
  OPTION(good_input_search)           \
  OPTION(auto_move)                   \
  OPTION(fix_joystick)                \
  OPTION(skill_auto_ktz)              \
  OPTION(skill_auto_sunsword)         \
  OPTION(show_name_title)             \
  OPTION(show_name_all)               \
  OPTION(scene_scale_num)             \
  OPTION(scene_scale)

// The values run from 0 without gaps in the order of the list: display_name is 0, duration_warning
// 1, exempt_shift 2. GControllerSettingMenu uses the number as index into its names and its
// definitions. The array of definitions has scene_scale + 1 places, so scene_scale has to stay
// last: an option behind it would find no place and read as undefined. The potion options, from
// protect_drop_drug to protect_mp_special_time, have to stay together, because changeState tests
// for them as a range.
enum class EventSMType : int {
// Makes an enumerator of an entry. It is undefined again below, while ALL_OPTIONS stays, because
// GControllerSettingMenu.cpp expands the list once more to get the names as text.
#define ENUMERATOR(name) name,
  // The expansion ends with a comma, which an enum allows. Renaming an entry also changes the tag
  // under which its definition and its stored value are looked up.
  ALL_OPTIONS(ENUMERATOR)
#undef ENUMERATOR
};
