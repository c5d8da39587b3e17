// The keys of most texts that the client shows, what chat lines begin with, and the patterns of valid input.
// The texts themselves are in the tables that GSET::StringConfigMgr reads.
#pragma once

#include <string>

// StringTool measures with this font; text drawn in another one would not keep to the widths and
// line breaks that it computes.
inline const std::string fontPath = "fonts/simsun.ttc";

namespace ChatPrefix {
// What a line begins with decides its channel, so these are compared with typed text and are not
// keys for the tables.
inline constexpr const char* privateLine = "/";
inline constexpr const char* team = "!!";
inline constexpr const char* guild = "!~";
// Also the beginning of the team and guild prefixes. Code that tells lines apart has to test "!!"
// and "!~" first, or "!!go" would count as a shout.
inline constexpr const char* shout = "!";
}  // namespace ChatPrefix

namespace Pattern {
// The plus demands at least one character. Under StringTool::match one fitting line is enough, so
// a text of several lines can pass.
inline constexpr const char* lettersAndDigits = "^[a-z0-9A-Z]+$";
inline constexpr const char* digits = "^[0-9]+$";
// The ends are U+4E00 and U+9FA5, the same range that StringTool::isChinese tests for a last
// character.
inline constexpr const char* chinese = "^[一-龥]+$";
}  // namespace Pattern

namespace TextKey {

// Makes the constant's name its own text: KEY(rmb) defines rmb as "rmb". Renaming a constant
// therefore changes the key that is looked up, and the tables have to change with it. A misspelt
// constant fails to compile, where a misspelt literal would not. The macro is undefined again at
// the end, so files that include this one may use its name.
#define KEY(name) inline constexpr const char* name = #name

// Application name and loading
KEY(app_name);
// The suffix belongs to the key: this, the next one and the plain app_name are three separate
// entries.
KEY(app_name_qvtr);
KEY(app_name_pmwzak);
KEY(on_init_downloading);
// Also the beginning of on_init_downloading, so keys have to be compared whole and not by prefix.
KEY(on_init);
KEY(on_downloading);
KEY(on_loading);
KEY(str_percent);

// Start map
KEY(xinshoumap);

// Guild ranks
KEY(guild_master);
KEY(guild_member);

// NPC functions
KEY(npc_mima);
KEY(npc_kaihuang);
KEY(npc_youlongbazhu);
KEY(npc_vorlithjuanxian);
KEY(npc_jueweijuanxian);
KEY(npc_chuansongtucheng);

// Server notices
KEY(notice_update);
// Four kinds, update, merge, open and service, come in four forms: plain, _a, _b and _c. That
// makes sixteen entries; a new kind needs all four to keep the pattern.
KEY(notice_merge);
KEY(notice_open);
KEY(notice_service);
KEY(notice_update_a);
KEY(notice_merge_a);
KEY(notice_open_a);
KEY(notice_service_a);
KEY(notice_update_b);
KEY(notice_merge_b);
KEY(notice_open_b);
KEY(notice_service_b);
KEY(notice_update_c);
KEY(notice_merge_c);
KEY(notice_open_c);
KEY(notice_service_c);

// General words
KEY(suit_condition);
KEY(suit_effect);
KEY(sys_tip);
KEY(note_tip);
KEY(de);
// The C library has a global floor as well. After a using-directive for TextKey the bare name is
// ambiguous, so write TextKey::floor.
KEY(floor);
KEY(state_online);
KEY(rmb);
KEY(colon);
KEY(weight);
KEY(durable);
KEY(finded);
KEY(gain);
KEY(msg_team);
// The key of a word, not the mark that a guild line begins with; that is ChatPrefix::guild.
KEY(msg_guild);

// Attribute names
KEY(cur_exp);
KEY(lv_exp);
KEY(hp_val);
KEY(mp_val);
KEY(bag_weight);
KEY(wear_weight);
KEY(wrist);
KEY(accuracy);
KEY(agility);
KEY(magic_avoid);
KEY(poison_avoid);
KEY(poison_recovery);
KEY(spirit_recovery);
KEY(mp_recovery);
// Not the same entry as diamond further down.
KEY(diamond_num);
KEY(symbol_num);
KEY(ingot_num);
KEY(inner_recovery);
KEY(shortcut_set);
KEY(atk_stiff);
KEY(lucky);
KEY(swift);
KEY(exact);
KEY(body_bearing);
KEY(bag_bearing);
KEY(crit);
// With names this short, mind macros: one called def would replace the constant's name, while the
// text made by # would still be "def".
KEY(def);
KEY(pdef);
KEY(atk);
KEY(patk);
KEY(datk);
KEY(belong_to);
KEY(finish);
KEY(reborn_tip);
KEY(aggress);
KEY(reduce);
KEY(phreduce);
KEY(magreduce);
// Shares its name with std::ignore, so the bare word is ambiguous where both namespaces are
// opened.
KEY(ignore);
KEY(anti);
KEY(moburst);
KEY(huburst);
KEY(hpper);
KEY(mpper);
KEY(suck);
KEY(paralysis);
KEY(resurrection);
KEY(bodypro);
// The five _need keys have their prefixes in this order: lv, ac, ma, sc, zs.
KEY(lv_need);
KEY(ac_need);
KEY(ma_need);
KEY(sc_need);
KEY(zs_need);

// Item, occupation and unit words
KEY(element_attr);
KEY(basic_attr);
KEY(smooth_move);
KEY(normal_move);
KEY(occupation);
// The three occupations return below as skill_warrior, skill_magic and skill_taoist. Those are
// entries of their own, so a new wording here doesn't reach them.
KEY(warrior);
KEY(magic);
KEY(taoist);
KEY(goods_list);
KEY(cost);
KEY(repair);
KEY(sell);
KEY(coin);
KEY(diamond);
KEY(gem);
KEY(pay_for);
KEY(male);
KEY(female);
KEY(level);
KEY(turn);
KEY(second);
KEY(minute);
KEY(equip_body);
// std::left and std::right exist too; keep the TextKey qualifier where std is opened.
KEY(left);
KEY(right);

// Goods, combat and bag errors
KEY(err_magic);
KEY(err_distance);
KEY(err_in_control);
KEY(err_goods_not_found);
KEY(err_bag_space);
KEY(err_remote_bag_space);
KEY(err_bag_weight);
KEY(err_position);
KEY(err_goods_type);
KEY(err_throw);
// Gold and gem have an entry each, so the caller has to pick by the currency in which the price
// stands.
KEY(err_gold_not_enough);
KEY(err_gem_not_enough);
KEY(err_npc_not_exist);
KEY(err_repair_less);
KEY(err_sex_tip);
KEY(err_unknown);
KEY(err_atk_tip);
KEY(err_magic_tip);
KEY(err_datk_tip);
KEY(err_strength_tip);
KEY(err_level_tip);
KEY(err_level_study_tip);
KEY(err_bodycarry_tip);
KEY(err_pickup_tip);
KEY(err_bag_refresh_tip);
// A second entry beside the unnumbered one above, not a replacement for it.
KEY(err_bag_refresh_tip1);

// Login, registration and password errors
KEY(err_account_empty_tip);
KEY(err_password_tip);
KEY(err_login_tip);
KEY(err_login_server_tip);
// This and the next key differ in pc and mobile alone; a change to the wording of one usually
// concerns the other.
KEY(err_login_time_pc_tip);
KEY(err_login_time_mobile_tip);
KEY(err_server_maintain_tip);
KEY(err_account_wait_tip);
KEY(err_login_kicked_tip);
KEY(err_manager_kicked_tip);
KEY(err_other_kicked_tip);
KEY(err_login_push_tip);
KEY(err_login_many);
KEY(err_login_many_push);
KEY(err_login_verify_push);
KEY(err_say_tip);
KEY(err_zslv_tips);
KEY(err_reg_account_empty_tip);
KEY(err_reg_account_format_tip);
KEY(err_reg_password_empty_tip);
KEY(err_reg_password_format_tip);
KEY(err_reg_birthday_tip);
KEY(err_reg_password_different_tip);
KEY(err_reg_qa_tip);
KEY(err_reg_success_tip);
KEY(err_change_success_tip);
KEY(err_change_error_tip);
KEY(err_role_format_tip);
KEY(err_input_style_tip);
// Here reg comes before err, in the group above err before reg. Search for both orders before
// adding a registration error.
KEY(reg_err_account_exist_tip);
KEY(reg_err_account_unknown_tip);

// Input hints
KEY(input_tip_info);
KEY(input_tip_info_a);
KEY(input_tip_info_b);

// Consignment
KEY(consign_bus_title_tip);
// One more consign_ key, consign_confirm_tip, stands far below among the account, role and shop
// errors.
KEY(consign_acc_tip);
KEY(consign_name_tip);
KEY(consign_gem_tip);
KEY(consign_bus_err_tip);
KEY(consign_input_err_tip);
KEY(consign_req_bus_tip);

// Payment
KEY(wechat_pay_tip);
// Further payment keys stand below under signing and addresses.
KEY(err_pay_money_tip);

// Automatic combat
KEY(start_hook_tip);
KEY(stop_hook_tip);

// Skill and guild errors
KEY(err_no_amult_tip);
KEY(err_no_poison_tip);
KEY(err_safearea_forbid_firewall);
KEY(err_already_in_guild_tip);
KEY(err_guild_name_repeat_tip);
KEY(err_guild_none_tip);
KEY(err_not_in_guild_tip);
KEY(err_guild_title_eternal_tip);
KEY(err_guild_title_repeat_tip);

// Forbidden actions and stalls
KEY(goods_use_forbid_tips);
// The seven keys of this group about forbidden actions end in _forbid_tips, with the plural; the
// ending is part of the key.
KEY(skill_use_forbid_tips);
KEY(trade_forbid_tips);
KEY(discard_good_forbid_tips);
KEY(area_good_forbid_tips);
KEY(change_atk_mode_forbid_tips);
KEY(stall_forbid_tips);
KEY(stall_offline_confirm_tip);
KEY(stall_level_tips);

// Offline stall
KEY(tg_stall_start_tip);
KEY(tg_stall_stop_tip);
KEY(tg_stall_profit_empty_tip);
// This pair is numbered from 1 and has no plain form, unlike err_bag_refresh_tip with its tip1.
KEY(tg_stall_profit_take_tip1);
KEY(tg_stall_profit_take_tip2);
KEY(tg_stall_sell_empty);
KEY(tg_stall_time_up);
// From here on err_ comes before tg_, so a search for keys that begin with tg_ misses these five.
KEY(err_tg_stall_full_position);
KEY(err_tg_not_stall);
KEY(err_tg_stall_on);
KEY(err_tg_stall_empty);
KEY(err_tg_stall_position);

// Registration fields
KEY(reg_account_tip);
KEY(reg_password_tip);
KEY(reg_password_repeat_tip);
KEY(reg_name_tip);
KEY(reg_id_tip);
KEY(reg_birth_tip);
// Questions and answers pair by number: q1 with a1, q2 with a2.
KEY(reg_q1_tip);
KEY(reg_a1_tip);
KEY(reg_q2_tip);
KEY(reg_a2_tip);
KEY(reg_tel_tip);
KEY(reg_mobile_tip);
KEY(reg_email_tip);
KEY(reg_mobile_acc_tip);
KEY(reg_mobile_birth_tip);

// Goods and gold
KEY(can_not_put_goods);
KEY(can_not_repair_goods);
KEY(throw_gold_tip);
KEY(err_throw_gold_tip);

// Attack modes
KEY(gam_peace);
// The six modes return in the same order as mobile_gam_ keys for touch. A new mode needs an entry
// in both lists.
KEY(gam_all);
KEY(gam_evil);
KEY(gam_guild);
KEY(gam_team);
KEY(gam_enemy);

// Player menu and friends
KEY(private_chat);
KEY(trade);
KEY(iv_join_team);
KEY(add_friend);
KEY(look_equip);
KEY(iv_join_guild);
KEY(add_blacklist);
KEY(copy_name);
KEY(delete_friend);
// The plain key and the one with _tip are two entries; both compile, so the compiler won't notice
// a mix-up.
KEY(click_add_friend);
KEY(click_add_friend_tip);
KEY(err_add_self_friend);
KEY(use_book_tip);
KEY(shield);
KEY(player_not_exist);
KEY(err_player_offline);

// Team
KEY(team_invite_success_tip);
KEY(team_mode_open);
KEY(team_mode_close);
KEY(pick_mode_master);
KEY(pick_mode_all);
KEY(refuse_enter_team_tip);
KEY(kick_from_team);
KEY(rise_up_team_master);
KEY(team_not_exist);
KEY(team_full);
KEY(team_master_change);
KEY(err_no_team_tip);
KEY(leave_team_tip);
KEY(team_allow);
KEY(join_team_tip);
KEY(leave_team_confirm_tip);
KEY(forbid_invite_team);
// Differs from the next key by in and has alone. Check which of the two a call means before
// changing its text.
KEY(already_in_team);
KEY(already_has_team);
KEY(team_member_state_tip);
KEY(team_member_online);
KEY(team_member_offline);
KEY(can_not_change_pick_mode);
KEY(can_not_change_team_mode);
KEY(not_team_master);
KEY(player);
// The notify_ form is an entry apart from kick_from_team above.
KEY(notify_kicked_from_team);
KEY(invited_enter_team_tip);
KEY(invited_enter_team_tip1);

// Settings pages
KEY(basic);
KEY(protect);
// Plain words such as skill and goods are also likely names of variables. A local one hides the
// constant without an error when TextKey is opened, so qualify them.
KEY(skill);
KEY(key_press);
KEY(assist);
KEY(goods);

// Roles and bag
KEY(delete_role_tip);
KEY(create_role_tip);
KEY(start_err_role_tip);
KEY(target_is_friend);
// Without err_ this is another valid key than err_bag_refresh_tip among the bag errors.
KEY(bag_refresh_tip);

// Settings options
KEY(basic_title_func_setting);
KEY(basic_title_goods_setting);
KEY(basic_title_assist_setting);
KEY(display_name);
KEY(duration_warning);
KEY(exempt_shift);
KEY(exp_filter);
KEY(volume);
KEY(goods_tip);
KEY(goods_filter);
KEY(auto_pick);
KEY(pick_filter);
KEY(auto_repair);
KEY(equip_compare);
KEY(digital_blood);
KEY(hide_body);
KEY(protect_percent);
KEY(protect_hp_low);
KEY(protect_drug_percent);
// The capitals go into the text as they stand: the key is "protect_MS".
KEY(protect_MS);
// Four entries cross hp and mp with normal and special.
KEY(protect_hp_normal);
KEY(protect_mp_normal);
KEY(protect_hp_special);
KEY(protect_mp_special);
KEY(protect_hero_name);
KEY(protect_drop_drug);
KEY(protect_drop_hp);
KEY(protect_hp_mp);
KEY(protect_no_good);
KEY(skill_warrior);
KEY(skill_magic);
KEY(skill_taoist);
KEY(skill_bayonet_always);
KEY(skill_auto_slave);
KEY(skill_auto_fire);
KEY(skill_step_bayonet);
KEY(skill_auto_def);
KEY(skill_auto_hide);
KEY(skill_auto_drug);
KEY(skill_auto_practice);
KEY(skill_practice_interval);
KEY(goods_name);
KEY(goods_display_name);
KEY(goods_auto_pickup);
KEY(goods_input_search);

// Guild membership and titles
KEY(no_guild_tip);
KEY(guild_notice);
KEY(guild_ally);
KEY(guild_enemy);
KEY(already_has_guild);
KEY(you_already_have_guild);
KEY(guild_invite_tip1);
// ChatPrefix has a guild too, with the value "!~". Both are const char*, so the wrong qualifier
// compiles and passes a chat prefix as a key.
KEY(guild);
KEY(guild_title_default);
KEY(rename_title);
KEY(add_new_title);
KEY(delete_title);
KEY(change_title);
KEY(kick_from_guild);
// Numbered although no second one follows; the 1 has to stay, as it is part of the key.
KEY(kick_from_guild_tip1);
KEY(guild_title_error);
KEY(guild_delete_title_tip);
KEY(guild_rename_title_tip);
KEY(guild_rename_title_error_default);
KEY(guild_add_title_tip);
KEY(guild_change_title_tip);

// Small map and lookups
KEY(tips);
KEY(none_minimap);
KEY(not_exist);

// Guild leagues, wars and castle
KEY(target_guild_master_offline);
KEY(guild_league_invite_tip);
KEY(guild_league_ally_tip);
KEY(guild_league_ally_cancel_tip);
KEY(guild_league_enemy_tip);
KEY(guild_league_confirm_tip);
KEY(guild_league_ally_cancel_confirm_tip);
KEY(guild_war_confirm_tip);
KEY(guild_war_start_tip);
KEY(guild_war_keep_tip);
KEY(guild_war_end_tip);
KEY(guild_war_error_tip);
KEY(guild_war_league_tip);
KEY(guild_war_on);
KEY(guild_war_on_tip);
KEY(guild_new_member_tip);
KEY(guild_enter_tip1);
KEY(guild_enter_tip2);
KEY(guild_master_num_err_tip);
KEY(guild_member_leave_tip);
KEY(guild_invite_reject_tip);
KEY(guild_apply_reject_tip);
// Not kick_from_guild from the membership group: two letters apart, and both exist.
KEY(kicked_from_guild);
KEY(guild_leave_tip);
KEY(guild_leave_out_tip);
KEY(guild_league_tip);
KEY(guild_league_ally_delete_tip);
KEY(guild_occupy_qrn_tip);
// The three guild_qrn_ keys and guild_occupy_qrn_tip carry the same qrn as GASSIST::QRNState,
// which keeps whether the castle war is on.
KEY(guild_qrn_start_tip);
KEY(guild_qrn_end_tip);
KEY(guild_qrn_title);

// Stall
KEY(stall_title);
KEY(stall_err_location_tip);
KEY(stall_sell_price);
KEY(stall_start);
KEY(stall_stop);
KEY(stall_buy);
// Three numbered entries, while the err, note and sell_note series below have two each. A loop
// over numbers needs the right end for each series.
KEY(stall_buy_tip1);
KEY(stall_buy_tip2);
KEY(stall_buy_tip3);
KEY(stall_together);
KEY(stall_buy_err_tip1);
KEY(stall_buy_err_tip2);
KEY(stall_buy_note_tip1);
KEY(stall_buy_note_tip2);
KEY(stall_sell_note_tip1);
KEY(stall_sell_note_tip2);
KEY(stall_tariff_gold);
KEY(stall_tariff_gem);
KEY(stall_tariff_tip);
KEY(stall_tariff_range_tip);
KEY(stall_tariff_price_tip);
KEY(stall_tariff_lot_tip);
// Gold and gem each have a plain tariff key above and an _err_tip here.
KEY(stall_tariff_gold_err_tip);
KEY(stall_tariff_gem_err_tip);
KEY(stall_input_num_tip);

// Split
KEY(split_input_num_tip);

// Trade
KEY(trade_require_tip);
KEY(trade_take_back_tip);
KEY(trade_input_coin_tip);
KEY(along_with);
KEY(trade_start_tip);
KEY(trade_cancel_tip);
KEY(trade_success_tip);
KEY(trade_remote_confirm_tip);
KEY(trade_host_confirm_tip);

// Rebirth
KEY(reborn_count_tip);
KEY(reborn_ready_tip);

// Official ranks and levels
KEY(official_0);
// The ranks run from official_0 to official_11, twelve entries counted from zero. Code that has a
// rank as a number must form the text "official_" plus that number or keep an array, as a
// constant's name can't be computed. Sorted as texts, official_10 comes before official_2.
KEY(official_1);
KEY(official_2);
KEY(official_3);
KEY(official_4);
KEY(official_5);
KEY(official_6);
KEY(official_7);
KEY(official_8);
KEY(official_9);
KEY(official_10);
KEY(official_11);
KEY(transmigration_level);
KEY(god_level);
KEY(fb_time_tips);

// HUD tips and chat instructions
KEY(main_tip_minimap);
KEY(main_tip_trade);
KEY(main_tip_guild);
KEY(main_tip_team);
KEY(main_tip_talk);
KEY(main_tip_friend);
KEY(main_tip_rank);
KEY(main_tip_stall);
KEY(main_tip_level);
KEY(main_tip_atk_mode);
// The prefix main_tip_atk_ goes on through shop, equip, bag, skill and vol, so it doesn't single
// out the attack mode.
KEY(main_tip_atk_shop);
KEY(main_tip_atk_equip);
KEY(main_tip_atk_bag);
KEY(main_tip_atk_skill);
KEY(main_tip_atk_vol);
KEY(main_tip_out);
KEY(main_tip_out_loading);
// Begins with main_out_, not main_tip_out; main_out_game_error_tip below does the same.
KEY(main_out_refused_tip);
KEY(main_tip_exit);
KEY(main_tip_open);
KEY(main_tip_close);
KEY(main_tip_acc_public_info);
KEY(main_tip_ref_pro_info);
KEY(main_tip_ref_private_info);
KEY(main_tip_ref_guild_info);
KEY(main_tip_auto_pro_info);
KEY(main_tip_game_instruct_info);
KEY(err_message_level_tip);
KEY(main_tip_instruct_detect);
KEY(main_tip_instruct_move);
KEY(main_tip_instruct_join_sects);
KEY(main_tip_instruct_quit_sects);
// Five keys have allowed_ in them. For couples_transfer and master_transfer the same name without
// it exists as well, so dropping the word still compiles and shows another text.
KEY(main_tip_instruct_allowed_deal);
KEY(main_tip_instruct_allowed_group_call);
KEY(main_tip_instruct_allowed_guild_call);
KEY(main_tip_instruct_allowed_couples_transfer);
KEY(main_tip_instruct_allowed_master_transfer);
// Written groupcall in one word, but group_call in the allowed_ key above.
KEY(main_tip_instruct_groupcall);
KEY(main_tip_instruct_entrepot_unlock);
KEY(main_tip_instruct_entrepot_lock);
KEY(main_tip_instruct_set_password);
KEY(main_tip_instruct_change_password);
KEY(main_tip_instruct_query_couples);
KEY(main_tip_instruct_query_master);
KEY(main_tip_instruct_couples_transfer);
KEY(main_tip_instruct_master_transfer);
KEY(main_tip_instruct_yellow_call);
KEY(main_tip_instruct_guild_chat);
KEY(main_tip_instruct_team_chat);
KEY(main_tip_instruct_thousands_call);

// Role creation and leaving the game
KEY(create_role_error_name_exist);
KEY(create_role_error_exist);
KEY(cmd_sound);
KEY(main_tip_confirm_out);
KEY(main_tip_confirm_exit);
KEY(main_out_game_error_tip);

// Touch bag and chat
KEY(mobile_bag_sure);
KEY(mobile_bag_cancel);
KEY(mobile_chat_public_chat);
KEY(mobile_chat_propaganda);
KEY(mobile_chat_private_chat);
KEY(mobile_chat_guild);
KEY(mobile_chat_auto);
KEY(mobile_chat_world);
KEY(mobile_chat_send);
KEY(mobile_chat_edit_tip);

// GM panel
KEY(gm_mode);
KEY(gm_gm_mode);
// The prefix gm_ is part of each key in this group, which is why gm_gm_mode has it twice beside
// gm_mode.
KEY(gm_cloaking_mode);
KEY(gm_invincible_mode);
KEY(gm_change_coin_num);
KEY(gm_change_ingot_num);
KEY(gm_tailafter_player);
KEY(gm_subpoena_player);
KEY(gm_transfer_map);
KEY(gm_make_goods);
KEY(gm_make_goods2);
KEY(gm_creater_monster);
KEY(gm_change_level);
KEY(gm_change_skill);
KEY(gm_change_del_skill);
KEY(gm_change_property);
KEY(gm_clear_bag);
// Fifteen keys with gm_name_ follow; some of them end in _name again, as gm_name_map_name does.
KEY(gm_name_enter);
KEY(gm_name_quit);
KEY(gm_name_sure);
KEY(gm_name_del);
KEY(gm_name_player_name);
KEY(gm_name_num);
KEY(gm_name_map_name);
KEY(gm_name_posx);
KEY(gm_name_posy);
KEY(gm_name_goods_name);
KEY(gm_name_monster_name);
KEY(gm_name_skill_name);
KEY(gm_name_level);
KEY(gm_name_property_name);
KEY(gm_name_property_num);

// Touch labels
KEY(mobile_team_label1);
// Labels come in pairs, label1 and label2, for team, task, skill, out and skill_set. The skill and
// skill_set pairs differ by set_ alone.
KEY(mobile_team_label2);
KEY(mobile_task_label1);
KEY(mobile_task_label2);
KEY(mobile_skill_label1);
KEY(mobile_skill_label2);
KEY(mobile_out_label1);
KEY(mobile_out_label2);
KEY(mobile_skill_set_label1);
KEY(mobile_skill_set_label2);
KEY(mobile_skill_set_choose);
KEY(mobile_skill_set_title);

// Skill calls
KEY(fire_call_success_tip);
// Three calls, fire, opensky and sunsword, have a success and an end entry each. The order mixes
// them, so check both when adding a fourth.
KEY(opensky_call_success_tip);
KEY(fire_call_end_tip);
KEY(opensky_call_end_tip);
KEY(sunsword_call_success_tip);
KEY(sunsword_call_end_tip);
KEY(skill_out_range_tip);

// Experience, pet and voice
KEY(exp_value);
KEY(pet_attack_tip);
KEY(pet_rest_tip);
KEY(voice_open_tip);
KEY(code_empty);
KEY(voice_close_tip);

// Status effects
KEY(buffer_drag_red_tip);
KEY(buffer_drag_green_tip);
KEY(buffer_paralysis_tips);
KEY(buffer_frozen_tip);
// Ghost shield and holy armor have a second entry with dismiss; the other effects of this group
// have one text alone.
KEY(buffer_ghost_shield_tip);
KEY(buffer_ghost_shield_dismiss_tip);
KEY(buffer_holy_armor_tip);
KEY(buffer_holy_armor_dismiss_tip);

// Durability warnings
KEY(duration_warning_goods_duration);
KEY(duration_warning_goods_duration_1);
KEY(duration_warning_goods_43);

// Touch attack modes
KEY(mobile_gam_peace);
KEY(mobile_gam_all);
KEY(mobile_gam_evil);
KEY(mobile_gam_guild);
KEY(mobile_gam_team);
KEY(mobile_gam_enemy);
// Keeps its capitals in the key, unlike the mobile_ keys around it.
KEY(mobile_HangUp_skill_tip);

// Shop
KEY(shop_page);
KEY(shop_buy_tip);
KEY(shop_buy_suc);

// Goods tip titles
KEY(exp_goods_title);
KEY(accumulate);
// crit, aggress, def and pdef stand among the attribute names without _title. These are separate
// entries, so both wordings need care when a term changes.
KEY(crit_title);
KEY(aggress_title);
KEY(def_title);
KEY(pdef_title);
KEY(guard_break_title);
KEY(back_injury_title);
KEY(hp_increase_title);
KEY(mp_increase_title);
KEY(player_drop_title);
KEY(monster_drop_title);
KEY(anti_paralysis_title);
KEY(ad_injury_decrease_title);
KEY(ap_injury_decrease_title);
KEY(suck_blood_title);

// Guild and team talk
KEY(talk_guild_mode_free);
KEY(talk_guild_mode_all);
KEY(talk_guild_member_online);
KEY(talk_guild_voice_forbid);
KEY(talk_guild_voice_normal);
KEY(talk_not_guild_tip);
KEY(talk_enter_guild_tip);
KEY(talk_leave_guild_tip);
KEY(talk_enter_team_tip);
KEY(talk_leave_team_tip);

// Account, role and shop errors
KEY(buy_error_gem);
// This group writes error in full where earlier ones have err_; look for both spellings.
KEY(error_forbid_account);
KEY(error_forbid_role);
KEY(error_forbid_role_time);
KEY(error_password);
KEY(error_login_role);
KEY(error_delete_role);
KEY(error_restore_role);
// The key is spelt with one s before the underscore. A change here has to be made in the tables as
// well.
KEY(succes_restore_role);
KEY(restore_role_tip);
KEY(delete_forever_role_tip);
KEY(delete_failed_role_tip);
KEY(delete_success_role_tip);
KEY(skill_no_mp);
KEY(code_error);
KEY(consign_confirm_tip);

// Payment signing
KEY(pay_key_a);
// The constant holds the name of an entry, not its value. Signing has to look the value up first,
// or it would work with the literal text "pay_key_a".
KEY(pay_key_b);
KEY(pay_key_c);

// Goods origin
KEY(origin_title);
KEY(origin_map);
KEY(origin_type);
KEY(origin_mon);
KEY(origin_role);
KEY(origin_time);
KEY(origin_kill_mon);
KEY(origin_npc_make);

// Storage pages
KEY(open_store_tips1);
KEY(open_store_tips2);
KEY(open_store_success_tips);

// Titles and kill notices
KEY(xiantian_level);
KEY(xuelong_level);
KEY(official_level);
KEY(dashenmo);
KEY(xiaoshenmo);
KEY(kill_pre);
KEY(person);
KEY(dead_pre);
// POSIX declares a function of this name, so the bare word can clash where TextKey is opened.
KEY(times);
KEY(divider_c);
KEY(zhansha_tips);
// zhansha and fuhuo have a plain and a pre entry each; bao has the pre one alone.
KEY(zhansha_pre_tips);
KEY(fuhuo_tips);
KEY(fuhuo_pre_tips);
KEY(bao_pre_tips);

// Payment addresses
KEY(pay_addr_a);
// Addresses run from a to d but signing keys from a to c, so the letters don't pair up throughout.
KEY(pay_addr_b);
KEY(pay_addr_c);
KEY(pay_addr_d);

// Simplified display
KEY(simple_monster_id);
// As everywhere here, the constant is the key. An id has to be read from the table under it and is
// a text until it is converted.
KEY(simple_weapon_id);
KEY(simple_armor_nan_id);
KEY(simple_armor_nv_id);
KEY(simple_host_tag);

#undef KEY

}  // namespace TextKey
