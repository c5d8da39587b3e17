// What a monster is and how it looks. What it does is in GMonsterActions.cpp.
#include "world/actors/monsters/GMonster.h"

#include "base/GRand.h"
#include "base/TextKeys.h"
#include "data/GMonsterConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/map/MinimapModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "res/GResMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/ClassicListener.h"
#include "scene/GLayer_GameObj.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/MonsterFigure.h"
#include "world/effects/GSkillAnimation.h"
#include "world/input/RolePointer.h"
#include "world/map/GMapTool.h"

using GASSIST::GMapTool;
using GSET::GMonsterConfig;

namespace GCORE {
namespace {

constexpr int defaultSimpleKind = 220, defaultBloodHeight = 90, nameHeight = 21;
constexpr int glowingKind = 47;                                  // while it appears
// Only showsDamage() uses this pair: on kind 145 a blow of 9999 is still shown and one of 10000
// isn't, while other kinds show any number.
constexpr unsigned modestKind = 145, mostDamageOfModest = 9999;  // larger numbers aren't shown on it
// Compared with <=, so a flinch still joins three waiting actions as the fourth, and is dropped
// once four are waiting.
constexpr int mostWaitingForFlinch = 3;
constexpr float voicePause = 3;  // seconds between two chances of a sound

/// The summoned pets show their level in the colour of their name.
constexpr bool hasLevelColor(int kind) { return kind == 1008 || kind == 1009; }
// Indexed by pet level, 0 to 7; a higher level falls back to entry 0, white.
constexpr engine::Color3B levelColors[] = {{255, 255, 255}, {0, 255, 255}, {140, 214, 239}, {57, 181, 239},
                                           {119, 136, 255}, {0, 123, 222}, {16, 74, 222},   {0, 0, 255}};

auto* hub() { return GGAME::GGameMgr::getInstance(); }
auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }
auto* classic() { return GGAME::ClassicListener::getInstance(); }
auto* minimap() { return GMODEL::models()->getMinimapModel(); }

}  // namespace

GMonster::GMonster(unsigned short id, unsigned short configId) : id_(id), configId_(configId) {}
GMonster::~GMonster() = default;

// What the table says

const GMonsterConfig* GMonster::config() const {
  // Looked up anew on each call, so name, times and life follow configId_ as soon as a switch
  // changes it.
  return GSET::GMonsterConfigMgr::getInstance()->getMonsterConfig(configId_);
}

std::string GMonster::getName() const {
  if (!config()) return "";
  return isPet() ? config()->dispname + "(" + ownerName_ + ")" : config()->dispname;
}

bool GMonster::isGod() const { return config() && config()->god; }
bool GMonster::isNPC() const { return config() && config()->detype == 1; }
// A kind without a table row is ignored only while it is hidden.
bool GMonster::isIgnore() const { return !visible_ || (config() && config()->detype == 9); }

// The fallback stands in only for a missing row; a zero in the table is returned as it is. The
// blood strip's height is read through this too, so not every column is a time.
int GMonster::timeOf(uint16_t GMonsterConfig::*column, int otherwise) const {
  const GMonsterConfig* row = config();
  return row ? row->*column : otherwise;
}

int GMonster::getMoveSpeed() const { return timeOf(&GMonsterConfig::moveSpeed, 700); }
int GMonster::getAtkSpeed() const { return timeOf(&GMonsterConfig::atkSpeed, 800); }
int GMonster::getIdleSpeed() const { return timeOf(&GMonsterConfig::idleSpeed, 2000); }
int GMonster::getDeadSpeed() const { return timeOf(&GMonsterConfig::deadSpeed, 500); }
int GMonster::getRebornSpeed() const { return timeOf(&GMonsterConfig::rebornSpeed, 1000); }
int GMonster::getHitedSpeed() const { return timeOf(&GMonsterConfig::hitSpeed, 1000); }

void GMonster::playVoice(Voice voice) const {
  if (config()) sounds()->playEffectMonster(config()->voice[voice]);
}

// The map and the frame

void GMonster::onEnterMap(GMap* map, unsigned char enterType, unsigned life) {
  // The order matters: updateNameColor() and makeBloodStrip() do nothing without the figure, and
  // the strip is filled from hp and hpMax, so both are set before it is made.
  engine::Node& layer = *hub()->getObjLayer();
  setMap(map);
  takeLooks();
  figure_ = std::make_unique<MonsterFigure>(layer, getName());
  updateNameColor();
  pointer::listen(*this, *figure_->body);
  setHPMax(config() ? int(config()->hpMax) : 0);
  setHP(int(life));
  makeBloodStrip();
  place();
  stackBody(position_.y, StandingDepth);

  // A Lying one takes the pose of a body but isn't marked dead: it keeps its bar and gets a dot on
  // the minimap. Only Dead sets the flags below.
  if (enterType == Lying || enterType == Dead) {
    goDeadEnd();
  } else {
    ss_goIdle(direction_);
  }
  if (enterType == Alive) {
    playVoice(VoiceEnter);
    figure_->showName(true);
  } else if (enterType == Dead) {
    // No fall is shown for a body found on arrival, so deadOver is set by hand. That lets update()
    // play what waits, and lets setAutoShowHide() apply the option of hidden bodies.
    dead = deadOver = true;
    bloodStrip.hideStrip();
  }
  GASSIST::TargetMgr::getInstance()->onMonsterEnterMap(this);
  if (dead) return;
  minimap()->addRole(this);
}

void GMonster::onLeaveMap() {
  // Must come before the figure is destroyed, because it compares the captured mouse target with
  // the figure's body. After the reset, the display methods find figure_ null and return.
  dropOutOfSight();
  GASSIST::TargetMgr::getInstance()->onTargetLeave(id_, MAP_OBJ_MONSTER);
  ss_goClear();
  figure_.reset();
  setMap(nullptr);
  look_ = followEffect_ = nullptr;
  GRole::onLeaveMap();
}

/// It has died or gone: nobody aims at it any more.
void GMonster::dropOutOfSight() {
  // These are shared pointers of the game manager, so each is cleared only if it points to this
  // monster. Both goDead() and onLeaveMap() come through here, so a monster that dies and then
  // leaves does so twice.
  if (figure_ && hub()->mouseCaptured == figure_->body.get()) hub()->mouseCaptured = nullptr;
  if (hub()->getHoverRole() == this) hub()->setHoverRole(nullptr);
  hub()->onRoleLeave(this);
  GASSIST::TargetMgr::getInstance()->onRoleDelete(this);
  minimap()->deleteRole(this);
}

void GMonster::update(float dt) {
  stateMachine.update(dt);
  // Turning, lying and turning to stone never end, so nothing else would ask for what waits behind them.
  const auto state = stateMachine.getStateType();
  // In the dead state the queue is held until deadOver, so a waiting rebirth doesn't cut the fall
  // short.
  if (!behaviors_.empty() && stateMachine.getIdle() && (state != GStateType::Dead || deadOver)) doBehavior();

  // The clock runs only outside IdleWait and while alive. After more than three seconds it starts
  // again whether or not the roll of about one in ten gives a sound, so the next chance is another
  // three seconds away.
  sinceVoice_ = state == GStateType::IdleWait || dead ? 0 : sinceVoice_ + dt;
  if (sinceVoice_ <= voicePause) return;
  sinceVoice_ = 0;
  if (GBASE::GRand::range(0, 100) < 10) playVoice(VoiceIdle);
}

// Its sprites

void GMonster::takeLooks() {
  const auto* table = GSET::GMonsterConfigMgr::getInstance();
  unsigned short kind = configId_;
  // Only the sprites are swapped for the simple kind. configId_ stays, so name, life, speeds and
  // voice remain those of the real monster.
  if (GGAME::isOn(EventSMType::simple_monster)) kind = GSET::number(TextKey::simple_monster_id, defaultSimpleKind);
  const auto sheet = [](const std::string& name) {
    return name.empty() ? nullptr : GRES::GResMgr::getInstance()->getMonsterResource(name);
  };
  look_ = sheet(table->getMonsterModalName(kind));
  followEffect_ = sheet(table->getMonsterFollowEffectName(kind));
}

void GMonster::updateDisplay() {
  // The sheets are taken first, since the state machine gets them through getResColthes() and
  // getResFollowEffect().
  takeLooks();
  stateMachine.updateBodyResource();
  stateMachine.updateFollowEffectResource();
}

void GMonster::place() {
  // The drawn position is the cell plus the offset of a step under way; updateMoveEnd() sets the
  // offset back to zero. It is kept up to date even without a figure.
  vecPos_ = GMapTool::cellPos2worldPos(position_) + moveOffset_;
  if (!figure_) return;
  MonsterFigure& figure = *figure_;
  for (auto* sprite : {&figure.body, &figure.overlay, &figure.effect, &figure.followEffect, &figure.damage}) {
    updateSpritePosition(*sprite);
  }
  figure.nameLabel->setPosition(vecPos_.x, vecPos_.y + nameHeight);
  bloodStrip.setPosition(vecPos_);
  placeRoleAnimations(vecPos_);
}

void GMonster::updateHostMove() { place(); }

void GMonster::updatePosition(float dx, float dy, int /*frame*/) {
  moveOffset_ = {dx, dy};
  place();
  // position_ changes only when the step ends, so the row is taken from where the body is drawn.
  // It thus changes its stacking on the way and not at the end.
  stackBody(GMapTool::worldPos2cellPosWithoutScale(vecPos_).y, SteppingDepth);
}

// Runs for every movement update, hence the early return when the depth is unchanged. The body's
// depth stands for both sprites, as the two are set together.
void GMonster::stackBody(int row, RowDepth offset) {
  if (!figure_) return;
  const int z = depth::inRow(row, offset);
  if (figure_->body->localZOrder() == z) return;
  figure_->body->setLocalZOrder(z);
  figure_->damage->setLocalZOrder(z);
}

void GMonster::setDirection(GDirection dir) {
  if (dir == direction_) return;
  GRole::setDirection(dir);
  stackBody(position_.y, StandingDepth);
}

void GMonster::updateSpriteFrame_Body(engine::SpriteFrame* frame) {
  if (!figure_ || !frame) return;
  // The glow is decided for each frame, so it ends with the first frame after appearing_ is
  // cleared. A null frame leaves the last picture standing, whereas showFrame() passes null on to
  // its sprite.
  figure_->showBody(frame, isGlowing());
  updateSpritePosition(figure_->body);
  updateSpritePosition(figure_->overlay);
}

void GMonster::showFrame(engine::Sprite* sprite, engine::SpriteFrame* frame) {
  if (sprite->spriteFrame() == frame) return;
  sprite->setSpriteFrame(frame);
  updateSpritePosition(sprite);
}

void GMonster::updateSpriteFrame_Effect(engine::SpriteFrame* frame) {
  if (figure_) showFrame(figure_->effect, frame);
}

void GMonster::updateSpriteFrame_FollowEffect(engine::SpriteFrame* frame) {
  if (figure_) showFrame(figure_->followEffect, frame);
}

void GMonster::updateSpriteFrame_ZaZa(engine::SpriteFrame* frame) {
  if (figure_) showFrame(figure_->damage, frame);
}

bool GMonster::isGlowing() const { return configId_ == glowingKind && appearing_; }

void GMonster::setVisible(bool visible) {
  visible_ = visible;
  if (figure_) figure_->setVisible(visible);
  showBar();
  minimap()->onRoleMoved(this);  // its dot comes and goes with it
}

void GMonster::setAutoShowHide() {
  // Does nothing to a living or still falling monster. For a finished body it works both ways:
  // turning the option off brings the body back.
  if (deadOver) setVisible(!GGAME::isOn(EventSMType::hide_body));
}

void GMonster::setHighlight(bool on) {
  if (!figure_) return;
  // While kind 47 appears, a highlight is refused and its name hidden. Taking the highlight away
  // hides the name only of a dead one; a living one keeps it.
  const bool shown = on && !isGlowing();
  figure_->setHighlight(shown);
  if (on || dead) figure_->showName(shown);
}

// Life, owner, lasting effects

/// As high as its kind is tall.
void GMonster::makeBloodStrip() {
  // Called on entering and again after a switch, since the height depends on the kind. An unknown
  // kind gets a strip at height 90 that isn't filled.
  if (!figure_) return;
  const int height = timeOf(&GMonsterConfig::bloodHeight, defaultBloodHeight);
  bloodStrip.create(figure_->body->parent(), vecPos_, height, depth::bloodStrip);
  showBar();
  if (config()) bloodStrip.setHP(hp, hpMax);
}

void GMonster::showBar() { dead || !visible_ ? bloodStrip.hideStrip() : bloodStrip.setEmeny(); }

void GMonster::showLife() {
  if (!config()) return;
  showBar();
  bloodStrip.setHP(hp, hpMax);
  GMODEL::models()->getPanelModel()->setTargetRoleHP(this, hp, hpMax);
  classic()->onActorHP(*this);
}

// Life at 0 marks the monster dead at once, even if the fall still has to wait in the queue;
// deadOver follows when the fall has been shown. Until then the two flags differ.
void GMonster::updateBlood() {
  showLife();
  if (hp > 0) return;
  goDead();
  dead = true;
}

// The owner's name is what makes a monster a pet: an empty one turns it back into an ordinary
// monster, with label and colour to match.
void GMonster::setOwner(const std::string& name) {
  ownerName_ = name;
  if (figure_) figure_->nameLabel->setString(getName());
  minimap()->updateDisplay();
  updateNameColor();
}

void GMonster::setPetLevel(unsigned short value) {
  petLevel_ = value;
  updateNameColor();
}

void GMonster::updateNameColor() {
  if (!figure_) return;
  // The later test wins: the table's colour, then yellow, then the pet's level, then red. A pet of
  // kind 1008 at level 2 with the yellow buffer shows levelColors[2]; with the red one as well, it
  // is red.
  engine::Color3B color = MonsterFigure::nameColorOf(config() ? config()->nameColor : 0);
  if (findBufferId(BUF_NAME_YELLOW)) color = engine::color::yellow;
  if (isPet() && hasLevelColor(configId_)) color = levelColors[petLevel_ < std::size(levelColors) ? petLevel_ : 0];
  if (findBufferId(BUF_NAME_RED)) color = engine::color::red;
  figure_->nameLabel->setTextColor(color);
}

void GMonster::initBuffers(uint32_t bits) {
  for (BUFID id : {BUF_POISON_RED, BUF_POISON_GREEN, BUF_PARALYSED, BUF_FROZEN, BUF_NAME_YELLOW, BUF_NAME_RED}) {
    if (bits & id) addBuffer(id);
  }
  if (bits & BUF_INVISIBLE) bufferIds_.insert(BUF_INVISIBLE);  // it doesn't fade: it was never seen
  setVisible(!(bits & BUF_INVISIBLE));
  setAutoShowHide();  // a body may have lain there before the player came
  // Last, because goFossil() acts only on a visible monster and visibility has just been settled
  // above. One that is invisible as well doesn't turn to stone.
  if (bits & BUF_FOSSIL) addBuffer(BUF_FOSSIL);
}

void GMonster::addBuffer(uint32_t id) {
  bufferIds_.insert(id);
  updateBuffers(false);
  if (id == BUF_FOSSIL) goFossil();
  if (id == BUF_INVISIBLE) goFade();
}

void GMonster::deleteBuffer(uint32_t id) {
  // Erased before the update, so tint and name colour are worked out without it. The end of stone
  // and that of invisibility are both shown as an appearance.
  bufferIds_.erase(id);
  updateBuffers(false);
  if (id == BUF_FOSSIL || id == BUF_INVISIBLE) goAppear();
}

void GMonster::updateBuffers(bool force) {
  if (!figure_) return;
  updateNameColor();
  const bool holdsStill = findBufferId(BUF_PARALYSED) || findBufferId(BUF_FROZEN);
  // A monster paralysed or frozen in mid-step keeps its old tint until the step ends; doBehavior()
  // then forces the update. Without the force the new tint would be missed, as nothing else asks
  // again.
  if (force || !holdsStill || !stateMachine.getMoving()) figure_->setTint(bufferTint());
}

// What skills do to it

bool GMonster::showsDamage(unsigned damage) const { return configId_ != modestKind || damage <= mostDamageOfModest; }

void GMonster::flinch(unsigned short) {
  if (behaviors_.size() <= mostWaitingForFlinch) goStiff(uint16_t(getHitedSpeed()));
}

void GMonster::recvSkillEffectOver(unsigned short skill) { playEffect(effectOf(skill), "hit", 20); }

// Fingers and the mouse

bool GMonster::onTouchBegan(engine::Touch* touch, engine::Event* event) {
  return !dead && visible_ && figure_ && pointer::touchTarget(*this, figure_->body, touch, event);
}

void GMonster::onMouseDown(engine::MouseEvent* event) {
  // The cheap tests come first, so the hit test runs only with a figure to test against. Hovering
  // below has no test for dead, so bodies still react to the mouse.
  if (event->button != 0 || dead || !visible_ || !figure_ || !pointer::mouseHits(*this, figure_->body, event)) return;
  pointer::capture(figure_->body, event);
  // A click on a pet is captured all the same, but starts no walk unless the player attacks
  // anybody.
  if (!isPet() || pointer::attacksAnybody()) GPlayerHost::getInstance()->trackTo(this);
}

void GMonster::onMouseMove(engine::MouseEvent* event) {
  if (visible_ && figure_) pointer::hover(*this, figure_->body, event);
}

}  // namespace GCORE
