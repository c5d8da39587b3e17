/*
 * Draws the map's objects, doors and safe area edges, and starts the effects of skills above them.
 * enterCell() gives a cell its sprite and either loads the picture at once or notes the cell in
 * pending_, which update() works off. Both ways lead to loadCell(), which sends cells with an
 * object to loadNode() and edge cells to loadGZ(). The skill calls look up an effect's name, build
 * an animation and hand it to MapEffects, to be played directly or queued; a skill without an
 * effect name shows nothing.
 */
#include "scene/GLayer_GameObj.h"

#include "base/GRand.h"
#include "data/AreaConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "engine/base/log.h"
#include "engine/scene/action.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/MapEffects.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/actors/GRole.h"
#include "world/effects/FrameTables.h"
#include "world/map/GMap.h"
#include "world/map/GMapBlock.h"
#include "world/map/GMapTool.h"
#include "world/skills/SkillId.h"

using engine::Vec2;
using GASSIST::GMapTool;
using GCORE::GCell;
using GCORE::SMapNode;
namespace depth = GCORE::depth;

namespace GGAME {

namespace {

constexpr int rowsForTallObjects = 20;  // they reach into the screen from so far below it
constexpr int effectRate = 15;          // frames a second
constexpr unsigned short meteorShower = 117;

// The animation byte of a node
constexpr int frameCountBits = 0x7f, lightBit = 0x80;

/// Some lights don't belong where their cell is.
Vec2 getAnimationDelta(const SMapNode& node) {
  constexpr int setOfLights = 98;
  static constexpr struct {
    int index;
    Vec2 delta;
  } lights[] = {{14257, {-96, 136}}, {10388, {-116, 182}}, {10431, {-96, 160}}, {10462, {-96, 160}},
                {10773, {-96, 160}}, {10528, {-96, 192}},  {10647, {-96, 128}}, {1187, {-96, 24}}};
  if (node.objectSet != setOfLights) return {};
  // The table counts from 0, but objectNumber() from 1, since 0 means no object. Number 14258 thus
  // finds 14257 and moves by (-96, 136).
  for (const auto& [index, delta] : lights)
    if (index == node.objectNumber() - 1) return delta;
  return {};
}

/// The picture begins in the lower left corner of its cell.
void placeObject(engine::Sprite& sprite, GCell cell, Vec2 delta) {
  const Vec2 anchor = sprite.anchorPoint();
  const engine::Size size = sprite.getContentSize();
  // A sprite's position is that of its anchor, so the anchor's distance from the picture's corner
  // is added, and half a cell taken off to get from the cell's middle to its corner. The size
  // comes from the current frame, which must therefore be set before.
  sprite.setPosition(
      GMapTool::cellPos2worldPos(cell) + delta +
      Vec2{anchor.x * size.width - MapLayer::cellWidth / 2.f, anchor.y * size.height - MapLayer::cellHeight / 2.f});
}

void loop(engine::Sprite& sprite, std::vector<engine::RefPtr<engine::SpriteFrame>> frames) {
  constexpr float secondsPerFrame = 0.2f;
  // Without frames the sprite keeps its still picture.
  if (frames.empty()) return;
  sprite.runAction(engine::Act::repeatForever(engine::Act::animate(secondsPerFrame, std::move(frames))));
}

const std::string& effectNameOf(unsigned short skill, int level = 1) {
  return GSET::GSkillConfigMgr::getInstance()->getSkillEffectName(skill, level);
}

int flySpeedOf(unsigned short skill) {
  // Read as a signed number: 65535 becomes -1 and so, like 0, gives the default of 50.
  const auto speed = int16_t(GSET::GSkillConfigMgr::getInstance()->getSkillFlySpeed(skill));
  return speed > 0 ? speed : 50;
}

// Frames for each direction. The callers make exceptions for single skills.
int flyFramesOf(unsigned short skill) { return skill < 51 ? 6 : 3; }

GCORE::GRole* findRole(MapObjType type, unsigned short id) { return GGameMgr::getInstance()->findRole(type, id); }

void showHit(unsigned short skill, GCORE::GRole& target) {
  target.playHit(skill);
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectSkillHit(skill);
}

}  // namespace

GLayer_GameObj::GLayer_GameObj() : MapLayer(8, rowsForTallObjects), effects_(std::make_unique<MapEffects>()) {}
GLayer_GameObj::~GLayer_GameObj() = default;

void GLayer_GameObj::update(float dt) {
  // Comes first, so that the pending cells are drawn on this frame's budget.
  startBudget();
  effects_->updateQueue(dt);
  drawPending(pending_, [this](GCell cell) { loadCell(cell); });
}

// Running effects advance with the player's update; update() above only serves their queue.
void GLayer_GameObj::updateHostPlayer(float dt) { effects_->update(dt); }
void GLayer_GameObj::removeAllAnimations() { effects_->clear(); }

void GLayer_GameObj::updateMoveEnd(GCell centre) {
  MapLayer::updateMoveEnd(centre);
  effects_->updateHostMove();
}

// Objects, and the edges of safe areas where no object stands

void GLayer_GameObj::clear() {
  removeAllAnimations();
  pending_.clear();
}

void GLayer_GameObj::enterCell(GCell cell, SMapNode& node) {
  if (!node.objectNumber()) {
    // A cell with neither an object nor a safe area's edge gets no sprite at all.
    if (!GSET::GSafeAreaConfigMgr::getInstance()->inAreaEdge(map_->name, cell)) return;
    // Fetched at the first edge cell and then held for all later ones.
    if (!edgeEffect_) edgeEffect_ = GRES::GResMgr::getInstance()->getCommonEffectResource("bmp_gza");
  }
  // The sprite exists before its picture does. A pending cell is found again by its key, and its
  // place in the drawing order depends on its row.
  sprites_.create(keyOf(cell), depth::inRow(cell.y, 1));
  canDrawNow(cell) ? loadCell(cell) : pending_.add(cell);
}

void GLayer_GameObj::leaveCell(GCell cell, SMapNode&) {
  sprites_.release(keyOf(cell));
  // Otherwise a cell out of view would still wait to be drawn.
  pending_.remove(cell);
  GCORE::GMapBlock* block = map_->getBlock(cell.x, cell.y);
  // The block's pictures are given up only when no part of it is in view. x1 and y1 lie just
  // outside the block, hence the -1: from 0 to 8 the last column is 7.
  if (block && !isInView({block->x0, block->y0}, {block->x1 - 1, block->y1 - 1})) block->clearResource();
}

void GLayer_GameObj::holdCell(GCell cell, SMapNode& node) {
  engine::Sprite* sprite = sprites_.find(keyOf(cell));
  // A sprite without a frame hasn't been loaded yet; loadCell() will place it.
  if (!sprite || !sprite->spriteFrame()) return;
  if (node.objectNumber()) {
    placeObject(*sprite, cell, node.animation ? getAnimationDelta(node) : Vec2{});
  } else {
    sprite->setPosition(GMapTool::cellPos2worldPos(cell));
  }
}

MapLayer::Pictures GLayer_GameObj::picturesOf(GCell cell) const {
  const SMapNode* node = nodeOf(cell);
  // An edge cell has no object whose pictures the base class could ask for, so the state of the
  // shared edge effect answers instead.
  if (!node || node->objectNumber()) return MapLayer::picturesOf(cell);
  if (edgeEffect_.isLoaded()) return Pictures::There;
  return CE::isOnItsWay(edgeEffect_.get()) ? Pictures::Coming : Pictures::Lost;
}

void GLayer_GameObj::loadCell(GCell cell) {
  engine::Sprite* sprite = sprites_.find(keyOf(cell));
  if (!sprite) return;
  // A cell can be loaded again, as when a door moves. The old endless animation would otherwise
  // run on and keep changing the frame.
  sprite->stopAllActions();
  const SMapNode& node = *nodeOf(cell);
  node.objectNumber() ? loadNode(cell, node, *sprite) : loadGZ(cell, *sprite);
}

void GLayer_GameObj::loadNode(GCell cell, const SMapNode& node, engine::Sprite& sprite) {
  GCORE::GMapBlock* block = map_->getBlock(cell.x, cell.y);
  const int set = node.objectSet, first = node.objectNumber() - 1;
  // An open door shows another picture of the same set: number 101 with an offset of 3 shows 100
  // when shut and 103 when open.
  engine::SpriteFrame* frame =
      block->getSpriteObjects(set, first + (node.doorIndex && node.doorOpen ? node.doorOffset : 0));
  // The sprite stays without a new frame, and the log tells which picture was wanted.
  if (!frame) {
    return engine::log("error get object sprite (nullptr) area = %d, idx = %d, block = %d, cell = (%d, %d)\n", set,
                       first, block->index, cell.x, cell.y);
  }
  // The byte holds both the light mark and the frame count: 0x85 is a light with 5 frames.
  const bool isLight = node.animation & lightBit;
  sprite.setSpriteFrame(frame);
  sprite.setProgramState(GRES::GShadowMgr::getInstance()->getBlackShadowProgramState(frame->texture()->size()));
  sprite.setBlend(isLight ? engine::blendScreen : engine::blendNormal);
  placeObject(sprite, cell, isLight ? getAnimationDelta(node) : Vec2{});

  std::vector<engine::RefPtr<engine::SpriteFrame>> frames;
  // Frames that can't be had are skipped, so the loop may be shorter than the count. A count of 0
  // leaves a still picture.
  for (int i = 0; i < (node.animation & frameCountBits); ++i)
    if (auto* next = block->getSpriteObjects(set, first + i)) frames.emplace_back(next);
  loop(sprite, std::move(frames));
}

void GLayer_GameObj::loadGZ(GCell cell, engine::Sprite& sprite) {
  std::vector<engine::SpriteFrame*> frames;
  // front() below relies on at least one frame being there when this succeeds.
  if (!edgeEffect_->getSpriteAll(frames)) return;
  sprite.setSpriteFrame(frames.front());
  sprite.setBlend(engine::blendScreen);
  sprite.setPosition(GMapTool::cellPos2worldPos(cell));
  loop(sprite, {frames.begin(), frames.end()});
}

// Doors

void GLayer_GameObj::setDoorState(int x, int y, bool open) {
  SMapNode* node = nodeOf({x, y});
  // Also ends early when the state is the same already, which saves loading the cell again.
  if (!node || !node->objectNumber() || !node->doorIndex || node->doorOpen == open) return;
  node->doorOpen = open;
  // If the cell has no sprite or its pictures aren't there, the new state is only stored, and
  // loadNode() reads it when the cell is drawn.
  if (sprites_.find(keyOf({x, y})) && picturesOf({x, y}) == Pictures::There) loadCell({x, y});
}

// Spreads from the start cell ring by ring and sets each door cell that touches a part found
// before. The rings themselves leave the start cell's own state alone.
void GLayer_GameObj::setDoorAroundState(int x, int y, bool open) {
  constexpr int farthestRing = 4;
  constexpr int splitDoor = 186;  // has a part that touches none of its others
  constexpr GCell splitPart{395, 239};

  const GCell start{x, y};
  if (!nodeOf(start)) return;
  std::vector<GCell> door{start};
  for (int ring = 1; ring <= farthestRing; ++ring) {
    const size_t known = door.size();
    start.enumDistance(ring, [&](int column, int row) {
      const GCell cell{column, row};
      const SMapNode* node = nodeOf(cell);
      if (!node || !node->doorIndex) return;
      // Keeps a second door nearby from moving too: its cells have a door index but touch no known
      // part. A cell added here counts at once for the rest of its ring.
      if (std::ranges::none_of(door, [&](GCell part) { return part.Distance(cell) < 2; })) return;
      setDoorState(column, row, open);
      door.push_back(cell);
    });
    // A ring without a new part separates the door from everything farther out.
    if (door.size() == known) break;
  }
  if (nodeOf(start)->doorIndex == splitDoor) setDoorState(splitPart.x, splitPart.y, open);
}

// Effects

std::unique_ptr<CE::GSkillAnimation> GLayer_GameObj::makeEffect(const std::string& name, const char* prefix,
                                                                int framesPerSecond, GCell cell) {
  auto effect =
      std::make_unique<CE::GSkillAnimation>(nullptr, this, name, prefix, framesPerSecond,
                                            GMapTool::cellPos2worldPos(cell), CE::GSkillAnimation::once, depth::effect);
  // The effect keeps its cell besides the world position made from it.
  effect->cell = cell;
  return effect;
}

void GLayer_GameObj::onSkillShellBroadcast(unsigned short skill, unsigned short x, unsigned short y,
                                           unsigned short level) {
  const std::string& name = effectNameOf(skill, level);
  if (name.empty()) return;
  effects_->play(makeEffect(name, "pos", skill == SKILL_ICE_STORM ? 20 : effectRate, {x, y}));
  if (skill == meteorShower) queueMeteors();
}

/// They fall around the player, wherever the shower was called. The skills behind it in the table are their looks.
void GLayer_GameObj::queueMeteors() {
  constexpr int count = 16, reach = 9;
  // Never below 0: around column 4 the range is 0 to 13.
  const auto near = [](int middle) { return GBASE::GRand::range(std::max(middle - reach, 0), middle + reach); };
  for (int i = 0; i < count; ++i) {
    const GCell cell{near(centre_.x), near(centre_.y)};
    // Meteors take the effects of skills 119 to 124, at random for each one.
    const std::string& name = effectNameOf(uint16_t(meteorShower + GBASE::GRand::range(2, 7)));
    // Queued and not played directly, unlike the shower's own effect.
    if (!name.empty()) effects_->enqueue(makeEffect(name, "pos", effectRate, cell));
  }
}

void GLayer_GameObj::onSkillShellDirectionBroadcast(unsigned short skill, unsigned short x, unsigned short y,
                                                    GCORE::GDirection dir) {
  const std::string& name = effectNameOf(skill);
  if (name.empty()) return;
  // Other skills show a single effect that is turned in the direction.
  if (skill != SKILL_HELLFIRE) {
    auto effect = makeEffect(name, "pos", effectRate, {x, y});
    effect->direction = dir;
    return effects_->play(std::move(effect));
  }
  // A row of flames, which stand a fifth closer together than the cells.
  constexpr int flames = 6;
  // One step from the zero cell, so each part is -1, 0 or 1.
  const GCell way = GCell{}.moved(dir);
  // Points against the way, a fifth of a cell long. Rows count downwards but world y upwards, so
  // only x changes its sign.
  const Vec2 back{float(-way.x * cellWidth) / 5, float(way.y * cellHeight) / 5};
  for (int i = 1; i <= flames; ++i) {
    auto flame = makeEffect(name, "pos", effectRate, GCell{x, y}.moved(dir, i));
    // The shift grows with the distance: flame 5 is put five cells away and drawn back by one
    // whole cell, so it stands four cells from the start.
    flame->offset = back * float(i);
    effects_->enqueue(std::move(flame));
  }
}

void GLayer_GameObj::onSkillCastBroadcast(unsigned short skill, unsigned short x, unsigned short y) {
  if (!effectNameOf(skill).empty()) effects_->play(makeEffect(effectNameOf(skill), "cast", effectRate, {x, y}));
}

void GLayer_GameObj::onSkillMissileBroadcast(unsigned short skill, MapObjType sourceType, unsigned short sourceId,
                                             MapObjType targetType, unsigned short targetId,
                                             unsigned short flightTime) {
  auto *source = findRole(sourceType, sourceId), *target = findRole(targetType, targetId);
  // A missile needs both ends; if either role is unknown here, nothing flies.
  if (effectNameOf(skill).empty() || !source || !target) return;
  auto missile = std::make_unique<CE::GSkillMissileAnimation>(flySpeedOf(skill), this, effectNameOf(skill), "fly",
                                                              effectRate, source, target, flightTime, depth::effect);
  missile->framesPerDirection = skill == 222 ? 1 : flyFramesOf(skill);
  if (hitsByMissile(skill)) {
    // Takes the types and ids along instead of the pointers, which may be stale when the missile
    // arrives, and looks both roles up again. The hit is shown only if both are still found.
    missile->onFinish = [=](CE::GSkillMissileAnimation*) {  // either may have left by then
      if (auto* hit = findRole(targetType, targetId); hit && findRole(sourceType, sourceId)) showHit(skill, *hit);
    };
  }
  effects_->play(std::move(missile));
}

// Aimed at a cell and not at a role, so no hit is shown at the end.
void GLayer_GameObj::onSkillMissileBroadcast(unsigned short skill, MapObjType sourceType, unsigned short sourceId,
                                             GCell target) {
  auto* source = findRole(sourceType, sourceId);
  if (effectNameOf(skill).empty() || !source) return;
  auto missile = std::make_unique<CE::GSkillMissileAnimation>(flySpeedOf(skill), this, effectNameOf(skill), "fly",
                                                              effectRate, source, target, depth::effect);
  missile->framesPerDirection = skill == 245 ? 10 : flyFramesOf(skill);
  effects_->play(std::move(missile));
}

void GLayer_GameObj::onMapTouch(GCell cell) {
  auto marker = makeEffect("darrow", "trap", 16, cell);
  // The marker is drawn with normal blending, not as a light.
  marker->screenBlend = false;
  effects_->play(std::move(marker));
}

void GLayer_GameObj::recvSkillHurt(unsigned short /*skill*/, unsigned damage, GCell cell, bool critical, bool /*flag*/,
                                   unsigned short kind, bool mirrored) {
  effects_->play(
      std::make_unique<CE::GBloodAnimation>(kind, std::to_string(damage), this, GMapTool::cellPos2worldPos(cell),
                                            critical, mirrored, depth::effect),
      cell);
}

}  // namespace GGAME
