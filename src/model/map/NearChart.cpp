/*
 * Draws a square cut from a map's picture around a centre cell, with the host's dot fixed in the
 * middle and the map moving beneath it. show() sets up both; centreOn() then cuts the picture
 * anew, redraws the way and corrects the dots, since their places are relative to the centre. In
 * between, add(), update() and remove() keep single dots current, found by object type and id.
 */
#include "model/map/NearChart.h"

#include <utility>

#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

using namespace engine;
using namespace GCORE;

namespace GMODEL {
namespace {

enum Depth { MonsterDepth = 2, PeopleDepth = 3, HostDepth = 10000 };

const GRole* findRole(MapObjType type, unsigned short id) {
  if (type == MAP_OBJ_MONSTER) return GMonsterMgr::getInstance()->findMonster(id);
  if (type == MAP_OBJ_NPC) return GMapNPCMgr::getInstance()->findNPC(id);
  return GPlayerRemoteMgr::getInstance()->findPlayer(id);
}

// The first rule that fits wins. In the QRN area, while QRN is active, guilds alone decide and the
// team is not looked at. In a guild war, a guild that is neither ally nor enemy falls through to
// the team check, but an enemy who is a team mate still shows as Enemy.
MiniMapRole roleOf(const GPlayer& player) {
  using enum MiniMapRole;
  const GuildModel& guilds = *models()->getGuildModel();
  const std::string& guild = player.getGuildName();
  if (player.inQRNArea() && guilds.isQRNActive()) {
    if (!guilds.inQRNWar(guild)) return Bystander;
    return guilds.isAlly(guild) ? Ally : Enemy;
  }
  if (!guild.empty() && player.inWarArea() && guilds.inGuildWar()) {
    if (guilds.isAlly(guild)) return Ally;
    if (guilds.isGuildWarEnemy(guild)) return Enemy;
  }
  return models()->getTeamModel()->isTeamMates(player.getName()) ? TeamMate : Player;
}

MiniMapRole roleOf(const GMonster& monster) {
  if (monster.isPet()) return MiniMapRole::Pet;
  return monster.isNPC() ? MiniMapRole::Npc : MiniMapRole::Monster;
}

}  // namespace

NearChart::NearChart() {
  holder_->setAnchorPoint({0, 0});
  holder_->setCascadeOpacity(true);
}

void NearChart::show(const Chart& chart) {
  clear();
  chart_ = chart;
  const auto picture = Sprite::create();
  holder_->addChild(picture);
  picture_ = picture;
  host_ = addDot(holder_, MiniMapRole::Host, chart.dotSize, HostDepth);
  // This dot is placed once and not moved again, so the side must be set before.
  host_->setPosition(middle());
}

void NearChart::clear() {
  if (!isShown()) return;
  std::exchange(picture_, nullptr)->removeFromParent();
  std::exchange(host_, nullptr)->removeFromParent();
  for (const auto& [key, dot] : std::exchange(dots_, {})) dot->removeFromParent();
  showPath({});
  // The texture is dropped last, when the sprite that shows it has left the holder.
  Textures::drop(std::exchange(chart_, {}).file);
}

void NearChart::centreOn(GCell cell) {
  if (!isShown()) return;
  centre_ = cell;
  cutPicture();
  drawPath();
  // The test also does the work: a role that still exists gets its dot corrected, and one that is
  // gone loses first its sprite, then its entry.
  std::erase_if(dots_, [this](const auto& entry) {
    const auto& [key, dot] = entry;
    const GRole* role = findRole(key.first, key.second);
    role ? mark(*role, dot) : dot->removeFromParent();
    return !role;
  });
}

/// Where the map ends, the holder stays empty.
void NearChart::cutPicture() {
  // Left and top are picture pixels and may be negative. With side 150, cells 2 wide and the
  // centre at x 10, left is 20 - 75 = -55: the cut runs from 0 to 95 and is placed at x 55, so the
  // centre cell stays in the middle.
  const float left = std::trunc(float(centre_.x) * chart_.cellSize().x - middle().x);
  const float top = std::trunc(float(centre_.y) * chart_.cellSize().y - middle().y);
  const Vec2 from{std::max(left, 0.f), std::max(top, 0.f)};
  const Vec2 to{std::min(left + side(), chart_.size.width), std::min(top + side(), chart_.size.height)};
  picture_->setVisible(to.x > from.x && to.y > from.y);
  if (!picture_->isVisible()) return;
  picture_->setSpriteFrame(SpriteFrame::create(chart_.texture, {from.x, from.y, to.x - from.x, to.y - from.y}));
  picture_->setAnchorPoint({0, 0});
  // Picture rows count downwards but the holder's y upwards, so the gap at the bottom is what the
  // cut lacks at its lower end.
  picture_->setPosition(from.x - left, top + side() - to.y);
}

Vec2 NearChart::pointOf(GCell cell) const {
  return middle() +
         Vec2{float(cell.x - centre_.x) * chart_.cellSize().x, float(centre_.y - cell.y) * chart_.cellSize().y};
}

// Reverses pointOf(), with fractions cut off. With cells of 2 by 2 and the centre at (50, 50), a
// point 9 right of and 9 above the middle gives (54, 46).
GCell NearChart::cellAt(Vec2 point) const {
  const Vec2 away = point - middle();
  return {int(float(centre_.x) + away.x / chart_.cellSize().x), centre_.y - int(away.y / chart_.cellSize().y)};
}

void NearChart::add(const GRole& role) {
  const auto* monster = dynamic_cast<const GMonster*>(&role);
  if (!isShown() || role.dead || (monster && monster->isIgnore())) return;
  // A new key starts with a null dot, a known one keeps its sprite, so adding a role twice makes
  // no second dot. The Npc colour lasts for roles that are neither monster nor player; mark()
  // recolours those two.
  Sprite*& dot = dots_[{role.getObjType(), role.getID()}];
  if (!dot) dot = addDot(holder_, MiniMapRole::Npc, chart_.dotSize, monster ? MonsterDepth : PeopleDepth);
  mark(role, dot);
}

void NearChart::update(const GRole& role) {
  if (const auto found = dots_.find({role.getObjType(), role.getID()}); found != dots_.end()) mark(role, found->second);
}

void NearChart::remove(const GRole& role) {
  if (const auto entry = dots_.extract({role.getObjType(), role.getID()})) entry.mapped()->removeFromParent();
}

void NearChart::markAsMate(const std::string& name) {
  const GRole* player = GPlayerRemoteMgr::getInstance()->findPlayer(name);
  const auto found = player ? dots_.find({MAP_OBJ_PLAYER, player->getID()}) : dots_.end();
  // This colour holds until the next mark(), which asks the team model again.
  if (found != dots_.end()) found->second->setColor(colorOf(MiniMapRole::TeamMate));
}

void NearChart::mark(const GRole& role, Sprite* dot) const {
  dot->setPosition(pointOf(role.getPosition()));
  bool isSeen = Rect{0, 0, side(), side()}.contains(dot->position());
  if (const auto* monster = dynamic_cast<const GMonster*>(&role)) {
    dot->setColor(colorOf(roleOf(*monster)));
    isSeen &= monster->isVisible();
  } else if (const auto* player = dynamic_cast<const GPlayer*>(&role)) {
    dot->setColor(colorOf(roleOf(*player)));
    isSeen &= player->playMode != PlayWaiting;
  }
  dot->setVisible(isSeen);
}

void NearChart::showPath(const Path& path) {
  // The cells are kept because their points change with every new centre.
  way_.assign(path.begin(), path.end());
  drawPath();
}

void NearChart::drawPath() {
  path_.clear();
  for (GCell cell : way_) path_.add(holder_, pointOf(cell), chart_.zoom);
}

}  // namespace GMODEL
