// The state of players: life, level, looks, modes, ranks.
#include "model/character/PropertyModel.h"
#include "model/character/RemotePropertyModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"
#include "widget/UIRoot.h"

namespace GNET {

namespace {

using GCORE::GPlayer;
using GCORE::GPlayerRemote;

// Shared by setHostAttribute() and onLuaAttrNotify(), since the host and the others put this
// fashion on in different ways.
constexpr const char* battleFashionKey = "shizhuang_chuzhan";

/// For messages that hold a player's id and one value.
template <class Value>
void setOnPlayer(GMsg* msg, auto setter) {
  // Value sets how many bytes are read, so it must match the wire and not just the setter's
  // parameter. An id that nobody here has is ignored.
  const auto [id, value] = read<u16, Value>(msg);
  if (auto* player = findPlayer(id)) (player->*setter)(value);
}

/// The local player's looks come from its goods.
void changeLook(GMsg* msg, unsigned short GPlayerRemote::*look, void (GPlayer::*refresh)()) {
  // The goods ids are fields of GPlayerRemote alone, hence findOther() and not findPlayer(). The
  // field is stored before the refresh, which takes no arguments and so can't be handed the new
  // id.
  const auto [id, goodsId] = read<u16, u16>(msg);
  auto* other = findOther(id);
  if (!other) return;
  other->*look = goodsId;
  (other->*refresh)();
}

bool isWorthATip(u32 gainedExp) {
  if (!gainedExp) return false;
  // With the filter off, every gain above zero is shown.
  if (!GGAME::isOn(EventSMType::exp_filter)) return true;
  const auto least = GGAME::GControllerSettingMenu::getInstance()->getStateStringByTag(EventSMType::exp_filter_num);
  // The limit itself still counts: with "500" a gain of 499 stays silent and 500 is shown. An
  // empty text makes atoi() return 0, which lets every gain through.
  return gainedExp >= u32(atoi(least.c_str()));
}

// A key that isn't listed changes nothing, so onLuaAttrNotify() can pass each key here first. The
// four levels keep only the low byte of the value, while killer and deader take all 16 bits.
void setHonour(GPlayer& player, const std::string& key, u16 value) {
  if (key == "shenmozhiti_lv") player.setDashenmoLv(u8(value));
  if (key == "xianshi_lv") player.setXiaoshenmoLv(u8(value));
  if (key == "xiantian_lv") player.setXiantianLv(u8(value));
  if (key == "xuelong_lv") player.setXuelongLv(u8(value));
  if (key == "killer") player.setKiller(value);
  if (key == "deader") player.setDeader(value);
}

// Takes the keys that concern the local player only; most go to the panel, the fashion to the
// body.
void setHostAttribute(const std::string& key, u16 value) {
  auto* panel = models()->getPanelModel();
  if (key == "zhansha") panel->setShutInfo(value);
  if (key == "fuhuo") panel->setRebornInfo(value);
  if (key == "zhiyong") panel->braverySeconds = value;
  if (key == "zidongchi") panel->autoUseMode = u8(value);
  if (key == battleFashionKey) host()->body.wearBattleFashion(value);
}

}  // namespace

void GNetReqeustMgr::requestSwitchPetState() { request(GMsg(ExtRequestId::SwitchPetState), false); }

void GNetReqeustMgr::requestLookEquip(unsigned short playerId) {
  request(GMsg(ExtRequestId::LookEquip, playerId), false);
}

void GNetReqeustMgr::onPetState(GMsg* msg) {
  // Comes before the read, which throws when the message is cut short: the wait ends even then.
  stopWaiting();
  const unsigned state = read<u8>(msg);
  reportPing();
  addSystemLine(GSET::text(state == 1 ? TextKey::pet_rest_tip : TextKey::pet_attack_tip), GGAME::MSG_TIP);
  // This answer names no pet, so the state is applied to the host's current one;
  // onPetStateNotifyResponse() gets the pet from the message.
  host()->onPetStateNotify(host()->petId, state);
}

void GNetBehaviorMgr::onPetStateNotifyResponse(GMsg* msg) {
  const auto [pet, state] = read<u8, u8>(msg);
  host()->onPetStateNotify(pet, state);
}

void GNetReqeustMgr::onRespLookEquip(GMsg* msg) {
  stopWaiting();
  // All six fields are read before either receiver is told, so a short message can't update one
  // and not the other.
  const auto [id, equipment, name, guild, title, fashionId] = read<u16, LongText, Text, Text, Text, u16>(msg);
  reportPing();
  classic()->onLookEquip(id, name, title, equipment);
  models()->getRemotePropertyModel()->onLookEquip(id, name, guild, title, equipment, fashionId);
}

// Life, mana and experience

void GNetWorkMgr::DoGameMessage_PlayerHPchange(GMsg* msg) {
  const auto [id, hp] = read<u16, u32>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  player->setHP(int(hp));
  player->updateBlood();
}

void GNetWorkMgr::DoGameMessage_PlayerHPMaxchange(GMsg* msg) {
  const auto [id, hp, hpMax] = read<u16, u32, u32>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  player->setHP(int(hp));
  player->setHPMax(int(hpMax));
  // Runs once, after both values are in place, so the display isn't refreshed between the new life
  // and the new maximum.
  player->updateBlood();
}

void GNetWorkMgr::DoGameMessage_PlayerMPchange(GMsg* msg) {
  // Mana messages carry no player id: they are always about the host.
  host()->setMP(int(read<u32>(msg)));
  host()->updateDisplay();
}

void GNetWorkMgr::DoGameMessage_PlayerMPMaxchange(GMsg* msg) {
  const auto [mp, mpMax] = read<u32, u32>(msg);
  host()->setMP(int(mp));
  host()->setMPMax(int(mpMax));
  host()->updateDisplay();
}

void GNetWorkMgr::DoGameMessage_PlayerEXPchange(GMsg* msg) {
  const auto [gain, exp] = read<u32, u32>(msg);
  // The new total is applied first and in any case; the filter below decides only about the tip.
  host()->onExperienceChange(exp);
  if (!isWorthATip(gain)) return;
  const std::string tip = GSET::text(TextKey::exp_value) + " +" + std::to_string(gain);
  classic()->addTip(TipColor::Red, tip);
  models()->getPanelModel()->addRightTips(1, tip);
}

void GNetWorkMgr::DoGameMessage_PlayerLevelchange(GMsg* msg) {
  const auto [id, level] = read<u16, u16>(msg);
  // The host is handled apart, as the manager of the others is given an id to look up.
  isHost(id) ? host()->onLevelChange(level) : others()->onLevelChange(id, level);
}

void GNetWorkMgr::DoGameMessage_PlayerAtkSpeedAdditchange(GMsg* msg) {
  const auto [id, addition] = read<u16, u16>(msg);
  if (auto* player = findPlayer(id)) player->atkSpeedAddition = addition;
}

void GNetWorkMgr::DoGameMessage_PlayerCastSpeedAdditchange(GMsg* msg) {
  const auto [id, addition] = read<u16, u16>(msg);
  if (auto* player = findPlayer(id)) player->castSpeedAddition = addition;
}

// Coming back to life

void GNetBehaviorMgr::requestReborn() { post(ExtRequestId::Reborn); }

void GNetBehaviorMgr::onRebornResp(GMsg* msg) {
  const int result = read<u8>(msg);
  engine::log("GNetBehaviorMgr::onRebornResp error = %d", result);
  // Any result but 0 is a refusal: it is logged, and the host stays dead with the death display
  // left open.
  if (result) return;
  host()->comeAlive();
  GGAME::UIRoot::getInstance()->hideDeath();
}

void GNetBehaviorMgr::onUserRebornNotify(GMsg* msg) {
  const auto seconds = read<u32>(msg);
  auto* panel = models()->getPanelModel();
  // 0 seconds means that rebirth is possible now; with 30 the panel gets ready = false and a
  // countdown of 30.
  panel->rebornReady = seconds == 0;
  panel->rebornCountdown = int(seconds);
}

// Looks

void GNetWorkMgr::DoGameMessage_PlayerWeapeonChange(GMsg* msg) {
  changeLook(msg, &GPlayerRemote::weaponGoodsId, &GPlayer::updateWeapeon);
}

void GNetWorkMgr::DoGameMessage_PlayerArmorChange(GMsg* msg) {
  changeLook(msg, &GPlayerRemote::armorGoodsId, &GPlayer::updateArmor);
}

void GNetWorkMgr::DoGameMessage_PlayerBamboohatChange(GMsg* msg) {
  // The hat has no refresh of its own here: the hair is redone instead.
  changeLook(msg, &GPlayerRemote::bambooHatGoodsId, &GPlayer::updateHair);
}

void GNetWorkMgr::DoGameMessage_PlayerFashionWeapeonChange(GMsg* msg) {
  // Uses the same refresh as the plain weapon, so updateWeapeon() serves both fields; the armor
  // pair shares updateArmor() likewise.
  changeLook(msg, &GPlayerRemote::fashionWeaponGoodsId, &GPlayer::updateWeapeon);
}

void GNetWorkMgr::DoGameMessage_PlayerFashionArmorChange(GMsg* msg) {
  changeLook(msg, &GPlayerRemote::fashionArmorGoodsId, &GPlayer::updateArmor);
}

void GNetBehaviorMgr::requestChangeHair(int hair) { post(ClientMsgId::ChangeHair, u8(hair)); }

void GNetWorkMgr::DoGameMessage_SetHair(GMsg* msg) { setOnPlayer<u8>(msg, &GPlayer::setHair); }

void GNetBehaviorMgr::requestChangeFashion(int shown) { post(ClientMsgId::ChangeFashion, u8(shown)); }
void GNetWorkMgr::DoGameMessage_SetFashion(GMsg* msg) { setOnPlayer<u8>(msg, &GPlayer::setFashion); }

void GNetBehaviorMgr::onOccuChangedBroadcast(GMsg* msg) {
  const auto [id, occupation] = read<u16, u8>(msg);
  // For other players the message is read and then dropped; only the host's occupation is set
  // here.
  if (!isHost(id)) return;
  host()->occupation = occupation;
  models()->getPanelModel()->isNewRole = true;
}

void GNetBehaviorMgr::onSexChangeBroadcast(GMsg*) {}  // DoGameMessage_ChangeSex brings the change

// Modes

void GNetWorkMgr::DoGameMessage_ControlState(GMsg* msg) { host()->controlled = read<bool>(msg); }

void GNetWorkMgr::DoGameMessage_PlayModeBroadcast(GMsg* msg) {
  const auto [id, mode] = read<u16, u8>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  player->playMode = GCORE::PlayMode(mode);
  player->updatePlayerMode();
}

void GNetBehaviorMgr::requestChangeAtkMode(int mode) { post(ExtRequestId::ChangeAtkMode, u8(mode)); }

void GNetBehaviorMgr::onChangeAtkMode(GMsg* msg) {
  using namespace TextKey;
  // The server's mode is the index, so the order of the keys is part of the protocol: 3 picks
  // gam_guild.
  constexpr const char* textKeys[] = {gam_peace, gam_all, gam_evil, gam_guild, gam_team, gam_enemy};
  const auto mode = read<u8>(msg);
  // Modes run from 0 to 5. A 6 would read past the array, so it is dropped before the host's mode
  // changes.
  if (mode >= std::size(textKeys)) return;
  host()->setAtkMode(mode);
  addSystemLine(GSET::text(textKeys[mode]), GGAME::MSG_TIP);
}

// The name plate

void GNetWorkMgr::onPKValNotify(GMsg* msg) { setOnPlayer<u16>(msg, &GPlayer::setPKVal); }
// One byte here, two for the PK value: the template argument has to follow the message.
void GNetWorkMgr::onGreyValNotify(GMsg* msg) { setOnPlayer<u8>(msg, &GPlayer::setGreyVal); }
void GNetBehaviorMgr::onTransmigrationNotify(GMsg* msg) { setOnPlayer<u8>(msg, &GPlayer::setTransmigration); }
void GNetBehaviorMgr::onOfficialNotify(GMsg* msg) { setOnPlayer<u8>(msg, &GPlayer::setOfficial); }
void GNetBehaviorMgr::onWuShenNotify(GMsg* msg) { setOnPlayer<u8>(msg, &GPlayer::setGodLevel); }

void GNetBehaviorMgr::onLuaAttrNotify(GMsg* msg) {
  // The second field isn't used but must be read, as the key and the value stand behind it.
  const auto [id, unused, key, value] = read<u16, Text, Text, u16>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  // Honours apply to every player, the host included, so they come before the two part ways.
  setHonour(*player, key, value);
  if (isHost(id)) return setHostAttribute(key, value);
  if (key != battleFashionKey) return;
  // Can't be null: the id isn't the host's, so findPlayer() above got its player from this same
  // lookup. The lookup is repeated because the field belongs to GPlayerRemote, not to GPlayer.
  findOther(id)->fashionArmorGoodsId = value;
  player->updateArmor();
}

}  // namespace GNET
