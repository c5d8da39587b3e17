/*
 * Turns worn goods into five sheet names, and the names into sheets while they are held. Changes
 * pass through set(), which ignores an unchanged name, fetches the sheet if the looks are held,
 * and then has the state machine reload that part. release() drops the sheets but keeps the names,
 * so hold() can fetch them all again. hold() itself does not notify the machine.
 */
#include "world/actors/players/PlayerLooks.h"

#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "res/GResMgr.h"
#include "world/actors/players/GPlayer.h"

namespace GCORE {

namespace {

using GRES::GResMgr;

struct Source {
  GRES::GResUnit* (GResMgr::*fetch)(const std::string&);
  void (GStateMachine::*reload)();
};
// Indexed by Part, so the rows must stay in the order of that enum.
constexpr Source sources[PlayerLooks::PartCount] = {
    {&GResMgr::getRoleResource, &GStateMachine::updateBodyResource},
    {&GResMgr::getRoleResource, &GStateMachine::updateArmorEffectResource},
    {&GResMgr::getWeaponResource, &GStateMachine::updateWeapeonResource},
    {&GResMgr::getWeaponResource, &GStateMachine::updateWeaponEffectResource},
    {&GResMgr::getHairResource, &GStateMachine::updateHairResource},
};

std::string modalOf(unsigned short id) { return id ? GSET::GGoodsConfigMgr::getInstance()->getGoodsModal(id) : ""; }
std::string effectOf(unsigned short id) { return id ? GSET::GGoodsConfigMgr::getInstance()->getGoodsEffect(id) : ""; }
// An empty look stays empty, as a bare suffix would count as a name and be fetched.
std::string forSex(const std::string& look, bool male) { return look.empty() ? look : look + (male ? "_nan" : "_nv"); }

}  // namespace

void PlayerLooks::wearWeapon(unsigned short weapon, bool male, bool simple) {
  // 0 stays 0 in the simple look too, so an unarmed player is not given a weapon.
  shownWeapon_ = simple && weapon ? GSET::number(TextKey::simple_weapon_id, 1000) : weapon;
  set(Weapon, forSex(modalOf(shownWeapon_), male));
  set(WeaponEffect, forSex(effectOf(shownWeapon_), male));
}

void PlayerLooks::wearArmor(unsigned short armor, unsigned short suit, bool male, bool simple) {
  // The suit must go first, since it would otherwise win over the simple armour below.
  if (simple) suit = 0;
  if (simple && armor)
    armor = male ? GSET::number(TextKey::simple_armor_nan_id, 1100) : GSET::number(TextKey::simple_armor_nv_id, 1101);
  // The name from the goods table is used for the body without a suffix; only the fallback gets
  // one, as in "nuoti_nan". A suit also suppresses the armour's effect.
  const std::string body = modalOf(suit ? suit : armor);
  set(Body, body.empty() ? forSex("nuoti", male) : body);
  set(ArmorEffect, suit ? "" : effectOf(armor));
}

void PlayerLooks::wearHair(int kind, int sex) {
  // Kind 0 still gives a female the sheet "nv1", but a male none. Any other sex has no hair sheet.
  if (sex == SexFemale) return set(Hair, kind ? "nv2" : "nv1");
  set(Hair, sex == SexMale && kind ? "nan1" : "");
}

void PlayerLooks::hold() {
  held_ = true;
  for (int part = 0; part < PartCount; ++part) fetch(Part(part));
}

void PlayerLooks::release() {
  held_ = false;
  for (Look& look : looks_) look.sheet = nullptr;
}

void PlayerLooks::set(Part part, const std::string& name) {
  if (name == looks_[part].name) return;
  looks_[part].name = name;
  // The sheet is replaced before the reload, so that the machine finds the new one.
  if (held_) fetch(part);
  (machine_.*sources[part].reload)();
}

void PlayerLooks::fetch(Part part) {
  Look& look = looks_[part];
  look.sheet = look.name.empty() ? nullptr : (GResMgr::getInstance()->*sources[part].fetch)(look.name);
}

}  // namespace GCORE
