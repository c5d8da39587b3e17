// The pictures that both windows of settings are made of.
#pragma once

namespace GGAME::setting_pictures {

inline constexpr const char* window = "ui/game_main/func_set/func_setting_bg.png";
inline constexpr const char* tab = "ui/game_main/func_set/func_tab_normal.png";
inline constexpr const char* selectedTab = "ui/game_main/func_set/func_tab_selected.png";
inline constexpr const char* checkOff = "ui/game_main/func_set/func_check_off.png";
inline constexpr const char* checkOn = "ui/game_main/func_set/func_check_on.png";

}  // namespace GGAME::setting_pictures
