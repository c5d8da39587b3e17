/*
 * Keeps a player's state and mirrors it to a PlayerFigure, which is there only while the player is
 * on a map with a layer. Values such as names and ranks are stored with or without a figure, and
 * createRoleSprite puts them on a new plate. placeFigure moves sprites, texts, blood strip and
 * effects together, while resetZOrder decides stacking and hiding. Buffers are kept as a set of
 * ids from which pictures, faintness and tint are worked out anew. Attacks and casts play their
 * sounds, then hand the pose to the ss_ calls.
 */
#include "world/actors/players/GPlayer.h"

#include "base/TextKeys.h"
#include "data/AreaConfigMgr.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GRoleAttributeConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/map/MinimapModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/GLayer_GameObj.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/NameColor.h"
#include "world/actors/players/PlayerFigure.h"
#include "world/effects/GBufferAnimation.h"
#include "world/input/RolePointer.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"
#include "world/skills/SkillId.h"

using namespace engine;
using GMODEL::models;

namespace GCORE {

namespace {

constexpr float bloodStripHeight = 75;
constexpr Vec2 progressOffset{0, 110};
constexpr int stallDepth = 8;
constexpr int masterLevel = 4;  // from which a skill shows its second effect

// Two skills whose pictures are part of the pose, and the one whose picture shows on the rooted
constexpr unsigned short plainPoseSkill = 22, directedPoseSkill = 30, rootingSkill = 217;

// Ties a lasting effect to the skill and level whose picture is drawn for it.
struct BufferPicture {
  BUFID id;
  unsigned short skill, level;
};
// Two rows may share a skill and differ by level: BUF_SHIELD asks effectOf for level 1 of the
// magic shield, BUF_GREAT_SHIELD for level 4.
constexpr BufferPicture bufferPictures[] = {{BUF_SHIELD, SKILL_MAGIC_SHIELD, 1},
                                            {BUF_GREAT_SHIELD, SKILL_MAGIC_SHIELD, masterLevel},
                                            {BUF_ROOTED, rootingSkill, 1}};

GRES::GTzFloorVoiceMgr& sounds() { return *GRES::GTzFloorVoiceMgr::getInstance(); }

// Null when the table has no row for this occupation and level; the speed and stiffness getters
// then fall back on GRole's values.
const GSET::GRoleAttributeConfig* levelRow(const GPlayer& player) {
  return GSET::GRoleAttributeConfigMgr::getInstance()->getLvCfg(player.occupation, player.level);
}

// The map is that of the player asked, but the position is the local player's. Without a map the
// answer is false.
template <class Areas>
bool hostStandsIn(const GMap* map) {
  return map && Areas::getInstance()->inArea(map->name, GPlayerHost::getInstance()->getPosition());
}

}  // namespace

// Both are defined here because the header only declares PlayerFigure, and the unique_ptr that
// holds it needs the complete type to delete it.
GPlayer::GPlayer() = default;
GPlayer::~GPlayer() = default;

// The map

void GPlayer::onEnterMap(GMap* map, Node* layer) {
  // Paired with the release in onLeaveMap. The figure is made after this and destroyed before
  // that, so it lives wholly within the hold.
  looks_.hold();
  setMap(map);
  if (layer) createRoleSprite(*layer);
  goIdle();
}

void GPlayer::onLeaveMap() {
  // The states are cleared while the figure they draw on still exists.
  ss_goClear();
  destroyRoleSprite();
  setMap(nullptr);
  looks_.release();
  GRole::onLeaveMap();
  icons_.clear();
  // Left set, this would make isStalling true on the next map, and showStall would then add no
  // animation there.
  stallAnimation_ = nullptr;
}

// Brings the display in line after playMode has changed: figure, plate and icons each ask isHide
// again.
void GPlayer::onActivePlayer() {
  resetZOrder(position_);
  updateNameDisplay();
  updateLBuffer();
  tellMinimap();
}

void GPlayer::tellMinimap() { models()->getMinimapModel()->updateDisplay(); }

bool GPlayer::inSafeArea() const { return hostStandsIn<GSET::GSafeAreaConfigMgr>(map_); }
bool GPlayer::inQRNArea() const { return hostStandsIn<GSET::GQRNAreaConfigMgr>(map_); }
bool GPlayer::inMiningArea() const { return hostStandsIn<GSET::GMiningAreaConfigMgr>(map_); }
// The configured areas are the exceptions here: true means that the local player stands in none of
// them. No map, or one without a name, gives false.
bool GPlayer::inWarArea() const {
  return map_ && !map_->name.empty() && !hostStandsIn<GSET::GNGWarAreaConfigMgr>(map_);
}

void GPlayer::update(float dt) {
  stateMachine.update(dt);
  updateBufferAnimations(dt);
  if (figure_) figure_->plate().update(dt);
}

// The figure

void GPlayer::createRoleSprite(Node& layer) {
  // An earlier figure goes first, together with a mouse capture that points at its body.
  destroyRoleSprite();
  figure_ = std::make_unique<PlayerFigure>(layer);
  PlayerName& plate = figure_->plate();
  plate.setRoleName(roleName_);
  if (!isStandIn()) {
    plate.setGuildName(guildName_);
    plate.setOfficial(official);
    plate.setTransmigration(transmigration);
    plate.setDsmAndXsm(dashenmoLv, xiaoshenmoLv);
    plate.setXiantianLv(xiantianLv);
    plate.setXuelongLv(xuelongLv);
    plate.setKillerAndDeader(killer, deader);
    updateNameColor();
    bloodStrip.create(&layer, cellPoint(), bloodStripHeight, depth::bloodStrip);
  }
  updateNameDisplay();
  placeFigure(cellPoint());
  resetZOrder(position_);
  listenToPointer();
}

// Follows figure_ without a check, so it needs a figure; createRoleSprite calls it as its last
// step.
void GPlayer::listenToPointer() { pointer::listen(*this, *figure_->body()); }

void GPlayer::destroyRoleSprite() {
  // The release of the mouse would never reach it.
  if (void*& captured = GGAME::GGameMgr::getInstance()->mouseCaptured; captured == bodySprite()) captured = nullptr;
  // Must come after the comparison above: once the figure is gone bodySprite gives null, and a
  // capture of the old body would go unnoticed.
  figure_.reset();
  bloodStrip.destroy();
}

Sprite* GPlayer::bodySprite() const { return figure_ ? figure_->body() : nullptr; }
Node* GPlayer::objLayer() const { return figure_ ? &figure_->layer() : nullptr; }
Vec2 GPlayer::cellPoint() const { return GASSIST::GMapTool::cellPos2worldPos(position_); }

void GPlayer::placeFigure(Vec2 point) {
  // The point is kept even without a figure.
  setVecPos(point);
  if (!figure_) return;
  figure_->eachShown([this](Sprite* sprite) { updateSpritePosition(sprite); });
  figure_->placeTexts(point);
  bloodStrip.setPosition(point);
  placeRoleAnimations(point);
  // The progress effect is shifted by 110 in y: for a point of {200, 300} it is placed at {200,
  // 410}. The others sit on the point itself.
  for (auto& [id, animation] : bufferAnimations_)
    animation->setPosition(id == BUF_PROGRESS ? point + progressOffset : point, depth::effect);
  updateLBuffer();
}

void GPlayer::setDirection(GDirection dir) {
  // The exchange stores the new direction and yields the old one, so the parts, whose stacking
  // depends on the direction, are restacked only on a real change.
  if (std::exchange(direction_, dir) != dir) resetZOrder(position_);
}

void GPlayer::resetZOrder(GCell cell, int frame) {
  if (!figure_) return;
  // A frame of 0 or more means that a step is being drawn; the default of -1 means none.
  figure_->stack(cell.y, direction_, frame >= 0);
  const bool hidden = isHide();
  figure_->setHidden(hidden);
  // Hiding always takes the plate along, but a dead player's plate is not shown again here, so
  // restacking a body on the ground doesn't bring its name back.
  if (hidden || !dead) figure_->plate().setVisible(!hidden);
}

void GPlayer::layDown() {
  if (figure_) figure_->layDown(position_.y, false);
}

void GPlayer::setHighlight(bool on) {
  if (!figure_) return;
  figure_->setHighlight(on);
  if (!isStandIn()) setAutoUpdateDisplay(on);
  // Lit only while a stall is open; with the highlight off this passes false in either case.
  figure_->setStallNameLit(on && isStalling());
}

Sprite* GPlayer::showFrame(int part, SpriteFrame* frame) {
  Sprite* sprite = figure_ ? figure_->show(PlayerFigure::Part(part), frame) : nullptr;
  // The sprite is placed at once, since a player who stands still may get no placeFigure call to
  // do it.
  if (sprite) updateSpritePosition(sprite);
  return sprite;
}

// Feeds the overlay part alone; the body, the weapon and the rest have their own calls below.
void GPlayer::updateSpriteFrame_All(SpriteFrame* frame) { showFrame(PlayerFigure::Overlay, frame); }
void GPlayer::updateSpriteFrame_Body(SpriteFrame* frame) { showFrame(PlayerFigure::Body, frame); }
void GPlayer::updateSpriteFrame_Weapon(SpriteFrame* frame) { showFrame(PlayerFigure::Weapon, frame); }
void GPlayer::updateSpriteFrame_Hair(SpriteFrame* frame) { showFrame(PlayerFigure::Hair, frame); }
void GPlayer::updateSpriteFrame_Effect(SpriteFrame* frame) { showFrame(PlayerFigure::Effect, frame); }
void GPlayer::updateSpriteFrame_WeaponEffect(SpriteFrame* frame) { showFrame(PlayerFigure::WeaponEffect, frame); }
void GPlayer::updateSpriteFrame_ArmorEffect(SpriteFrame* frame) { showFrame(PlayerFigure::ArmorEffect, frame); }

// The name plate

void GPlayer::setRoleName(const std::string& name) {
  roleName_ = name;
  if (figure_) figure_->plate().setRoleName(name);
}

void GPlayer::setGuildName(const std::string& name) {
  guildName_ = name;
  if (figure_) figure_->plate().setGuildName(name);
  updateNameDisplay();
  updateNameColor();
  tellMinimap();
}

// Unlike the role and guild names, this one is not stored: without a figure it goes nowhere.
void GPlayer::setStallName(const std::string& name) {
  if (figure_) figure_->setStallName(name, isStandIn());
}

void GPlayer::setOfficial(uint8_t value) {
  official = value;
  if (figure_) figure_->plate().setOfficial(value);
}

void GPlayer::setTransmigration(uint8_t value) {
  transmigration = value;
  if (figure_) figure_->plate().setTransmigration(value);
  // Whether the name cycles depends on this value, so the colour is worked out again.
  updateNameColor();
}

void GPlayer::setGodLevel(uint8_t value) { godLevel = value; }  // the plate has no line for it

void GPlayer::setDashenmoLv(uint8_t value) {
  dashenmoLv = value;
  if (figure_) figure_->plate().setDsmAndXsm(dashenmoLv, xiaoshenmoLv);
}

void GPlayer::setXiaoshenmoLv(uint8_t value) {
  xiaoshenmoLv = value;
  if (figure_) figure_->plate().setDsmAndXsm(dashenmoLv, xiaoshenmoLv);
}

void GPlayer::setXiantianLv(uint8_t value) {
  xiantianLv = value;
  if (figure_) figure_->plate().setXiantianLv(value);
}

void GPlayer::setXuelongLv(uint8_t value) {
  xuelongLv = value;
  if (figure_) figure_->plate().setXuelongLv(value);
}

void GPlayer::setKiller(uint16_t count) {
  killer = count;
  if (figure_) figure_->plate().setKillerAndDeader(killer, deader);
}

void GPlayer::setDeader(uint16_t count) {
  deader = count;
  if (figure_) figure_->plate().setKillerAndDeader(killer, deader);
}

void GPlayer::setPKVal(uint16_t value) {
  pkValue = value;
  updateNameColor();
  models()->getPropertyModel()->onAttrChanged();
}

void GPlayer::setGreyVal(uint8_t value) {
  greyValue = value;
  updateNameColor();
}

void GPlayer::setAutoUpdateDisplay(bool highlight) {
  if (figure_) figure_->plate().setAutoUpdateDisplay(highlight, isHide(), dead);
}

// The first that applies wins: a telling colour other than white, then cycling for a
// transmigration above 0, then the Kuangbao icon, then the Vip icon. With transmigration 2, a red
// telling colour gives steady red, while a white one lets the name cycle.
void GPlayer::updateNameColor() {
  if (!figure_) return;
  PlayerName& plate = figure_->plate();
  const Color3B telling = nameColorOf(*this);
  const bool cycles = telling == color::white && transmigration > 0;
  // Also called with false, so that the plate stops cycling before it gets a fixed colour.
  plate.setIsTransmigration(cycles);
  if (cycles) return;
  if (telling != color::white) return plate.setTextColor(telling);
  if (icons_.has(PlayerIcons::Kuangbao)) return plate.setIsKuangbao(true);
  // Passing false matters too: it tells the plate that the icon is not there.
  plate.setIsVip(icons_.has(PlayerIcons::Vip));
}

void GPlayer::say(const std::string& text) {
  // Without a figure or with empty text there is no bubble. The words of the dead are grey.
  if (figure_ && !text.empty()) figure_->say(roleName_ + ":" + text, dead ? color::gray : color::white);
}

// Looks

bool GPlayer::looksSimple() const { return GGAME::isOn(EventSMType::simple_player); }

void GPlayer::updateWeapeon() { looks_.wearWeapon(outfit().weapon, sex == SexMale, looksSimple()); }
void GPlayer::updateHair() { looks_.wearHair(hair, sex); }

void GPlayer::updateArmor() {
  const Outfit worn = outfit();
  // With fashion off, 0, the id for nothing, stands in for the fashion armour, so the switch needs
  // no change to the outfit.
  looks_.wearArmor(worn.armor, fashion ? worn.fashionArmor : 0, sex == SexMale, looksSimple());
}

void GPlayer::setHair(int kind) {
  hair = kind;
  if (figure_) updateHair();
}

void GPlayer::setFashion(int shown) {
  fashion = shown;
  if (!figure_) return;
  updateWeapeon();
  updateArmor();
}

// Lasting effects

void GPlayer::initBuffers(uint32_t bits) {
  // Each id serves as a mask on the bits, so several effects can start together. Bits outside this
  // list, other than BUF_GUARD, are ignored.
  for (BUFID id : {BUF_SHIELD, BUF_GREAT_SHIELD, BUF_ROOTED, BUF_POISON_RED, BUF_POISON_GREEN, BUF_INVISIBLE,
                   BUF_PARALYSED, BUF_FROZEN, BUF_FIRE_SWORD, BUF_KAITIAN, BUF_SUN_SWORD})
    if (bits & id) addBuffer(id);
  if (bits & BUF_GUARD) bufferIds_.insert(BUF_GUARD);  // it isn't raised just now
}

void GPlayer::addBuffer(uint32_t id) {
  // The set changes first, because updateBuffers works from it; deleteBuffer keeps the same order.
  bufferIds_.insert(id);
  updateBuffers();
  if (id == BUF_GUARD) playEffect("dun", "bufed", 15);
}

void GPlayer::deleteBuffer(uint32_t id) {
  bufferIds_.erase(id);
  updateBuffers();
  if (id == BUF_GUARD) playEffect("dun", "dead", 15);
}

// Can be called at any time, as it compares the wanted pictures with those there are. A picture
// whose id has left the set is erased, a missing one is made, and one that findBuffer still finds
// runs on without starting over. A skill without an effect name gets no picture.
void GPlayer::updateBuffers() {
  if (!figure_) return;
  for (const auto& [id, skill, skillLevel] : bufferPictures) {
    if (!findBufferId(id))
      bufferAnimations_.erase(id);
    else if (const std::string& effect = effectOf(skill, skillLevel); !findBuffer(id) && !effect.empty())
      bufferAnimations_[id] = std::make_unique<CE::GBufferAnimation>(id, this, objLayer(), effect, "buf", 3, vecPos_,
                                                                     CE::GSkillAnimation::once, depth::effect);
  }
  figure_->setFaint(findBufferId(BUF_INVISIBLE));

  // A tint waits until the figure is at rest, but goes at once.
  const Color3B tint = bufferTint();
  if (takesTint() || tint == color::white) figure_->setTint(tint);
}

void GPlayer::updateBufferAnimations(float dt) {
  // An animation whose update returns true has finished and is dropped.
  std::erase_if(bufferAnimations_, [dt](const auto& entry) { return entry.second->update(dt); });
  icons_.update(dt);
}

void GPlayer::setStartLBuffers(const std::vector<uint8_t>& ids) {
  for (uint8_t id : ids) addLBuffer(id);
}

void GPlayer::addLBuffer(uint8_t id) {
  icons_.add(id, this, objLayer());
  updateLBuffer();
  // updateNameColor looks at the Kuangbao and Vip icons, so a new icon may change the colour.
  updateNameColor();
}

void GPlayer::deleteLBuffer(uint8_t id) { icons_.remove(id); }
// The dead and the hidden show no icons. The others have them lined up at vecPos_, which is why
// placeFigure calls this after every move.
void GPlayer::updateLBuffer() { dead || isHide() ? icons_.hide() : icons_.arrange(vecPos_); }
void GPlayer::clearLBuffer() { icons_.hide(); }
std::vector<uint8_t> GPlayer::shownLBuffers() const { return icons_.withPictures(); }

bool GPlayer::isBusinessMan() const {
  return icons_.hasPicture(PlayerIcons::Merchant) || icons_.hasPicture(PlayerIcons::VipMerchant);
}

// Actions

int GPlayer::getMoveSpeed() const {
  const auto* row = levelRow(*this);
  return row ? row->MoveSpeed : GRole::getMoveSpeed();
}

int GPlayer::getAtkSpeed() const {
  const auto* row = levelRow(*this);
  return row ? row->AtkSpeed : GRole::getAtkSpeed();
}

int GPlayer::getCastSpeed() const {
  const auto* row = levelRow(*this);
  return row ? row->CastSpeed : GRole::getCastSpeed();
}

int GPlayer::getAtkStiff() const {
  const auto* row = levelRow(*this);
  // The addition is a percentage of speed, so it shortens the stiffness: 600 with an addition of
  // 50 gives 600 * 100 / 150 = 400. The addition is unsigned, so the divisor is at least 100.
  return row ? row->AtkStiff * 100 / (100 + atkSpeedAddition) : GRole::getAtkStiff();
}

int GPlayer::getCastStiff() const {
  const auto* row = levelRow(*this);
  // As for attacks: 900 with an addition of 20 gives 900 * 100 / 120 = 750.
  return row ? row->CastStiff * 100 / (100 + castSpeedAddition) : GRole::getCastStiff();
}

void GPlayer::goCollect(GDirection dir) {
  setDirection(dir);
  ss_goCollect(dir);
}

void GPlayer::goAttack(GDirection dir, unsigned short skill, unsigned short skillLevel) {
  setDirection(dir);
  sounds().playEffectCastSkill(skill, sex);
  // Bare hands have a fixed sound, and a weapon brings its own from the goods table. A weapon
  // without a row there adds no sound.
  if (!looks_.shownWeapon())
    sounds().playEffectRoleAttack("57.mp3");
  else if (const auto* weapon = GSET::GGoodsConfigMgr::getInstance()->getGoods(looks_.shownWeapon()))
    sounds().playEffectRoleAttack(weapon->acsound);
  ss_goAttack(dir, effectOf(skill, skillLevel));
}

void GPlayer::goCast(unsigned short skill, unsigned short skillLevel) {
  sounds().playEffectCastSkill(skill, sex);
  playCast(skill, skillLevel, skill == plainPoseSkill);
}

void GPlayer::goCast(unsigned short skill, GDirection dir, unsigned short skillLevel) {
  sounds().playEffectCastSkill(skill, sex);
  setDirection(dir);
  // The savage bump gets only its sound and the turn here, with no casting pose.
  if (skill != SKILL_SAVAGE_BUMP) playCast(skill, skillLevel, skill == directedPoseSkill);
}

void GPlayer::goCast(unsigned short skill, GCell cell, unsigned short skillLevel) {
  sounds().playEffectCastSkill(skill, sex);
  setDirection(cell.DirectionTo(position_));
  playCast(skill, skillLevel, false);
}

// Shows a skill's effect in one of two ways. In the pose, the effect's name goes to the state and
// the level plays no part; otherwise the pose runs with an empty name and the effect of that level
// plays as an animation of its own.
void GPlayer::playCast(unsigned short skill, unsigned short skillLevel, bool inPose) {
  if (inPose) return ss_goCast(direction_, effectOf(skill));
  ss_goCast(direction_, "");
  playEffect(effectOf(skill, skillLevel), "cast", 15);
}

// The direction is part of the effect's name: 3 gives "yeman3".
void GPlayer::playPushEffect() { playEffect("yeman" + std::to_string(direction_), "buf", 10); }

void GPlayer::showStall(const std::string& name, GDirection dir) {
  // A stall that is already open keeps its animation and only gets the new name.
  if (figure_ && !isStalling()) {
    // The role takes over the animation and gives back a plain pointer, whose being set is what
    // isStalling reports. Direction 3 has its own picture; the others share "stall6".
    stallAnimation_ = addRoleSkillAnimation(
        std::make_unique<CE::GSkillAnimation>(nullptr, objLayer(), dir == 3 ? "stall4" : "stall6", "trap", 1, vecPos_,
                                              CE::GSkillAnimation::forEver, stallDepth));
    stallAnimation_->screenBlend = false;
  }
  setStallName(name);
}

void GPlayer::hideStall() {
  // This clears stallAnimation_, so isStalling is already false when the name is emptied.
  onDeleteFixedAnimation();
  setStallName("");
}

void GPlayer::onDeleteFixedAnimation() {
  GRole::onDeleteFixedAnimation();
  // The pointer only borrows one of the role's animations, so it is cleared together with the base
  // class's clean-up.
  stallAnimation_ = nullptr;
}

// What skills do to it

void GPlayer::cryOut() { sounds().playEffectRoleHurt(sex == SexMale); }
int GPlayer::effectDepth() const { return depth::effect; }

// The effect is the same whichever skill was warded off.
void GPlayer::recvAegisProtected(unsigned short) { playEffect("dun", "hit", 15); }

// The value is not compared with the old level: each call plays the sound and the effect.
void GPlayer::onLevelChange(int value) {
  setLevel(value);
  sounds().playEffectRoleLevelUp();
  playEffect("levelup", "cast", 15);
}

}  // namespace GCORE
