/*
 * Keeps two charts of the current map, one around the hero and one of the whole, and shows at most
 * one of them according to the mode. Roles go to the near chart, the cells of team mates to the
 * whole one. Those cells and the hero's place are also passed on to the chart of EnterMapModel,
 * which gets its dots from here.
 */
#include "model/map/MinimapModel.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/map/EnterMapModel.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace GCORE;

namespace GMODEL {
namespace {

WholeChart& fullMap() { return models()->getEnterMapModel()->chart; }
void tellOfNoMinimap() { addSystemLine(GSET::text(TextKey::none_minimap)); }

}  // namespace

void MinimapModel::onEnterMap(GMap* map) {
  if (!notify) return;
  // Comes after the check of notify, so without a view the old charts are left as they are.
  onLeaveMap();
  const MinimapNotify::Style style = notify->chartStyle();
  near_.setSide(style.smallSide);
  whole_.setFit(style.bigFit);
  for (engine::Sprite* holder : {whole_.holder(), near_.holder()}) {
    holder->removeFromParent();  // the view may be a new one
    notify->addMapSprite(holder, 1);
  }
  if (auto chart = Chart::of(map)) {
    chart->dotSize = style.dotSize;
    near_.show(*chart);
    whole_.show(*chart);
    updateDisplay();
  } else if (mode_ != Mode::Hidden) {
    tellOfNoMinimap();
  }
  // The mode is the same, but whether there is a picture may have changed, so visibility and view
  // are set anew.
  setMode(mode_);
}

void MinimapModel::onLeaveMap() {
  near_.clear();
  whole_.clear();
}

void MinimapModel::updateDisplay() {
  const GCell here = GPlayerHost::getInstance()->getPosition();
  near_.centreOn(here);
  whole_.placeHost(here);
  fullMap().placeHost(here);
}

void MinimapModel::addRole(GRole* role) { near_.add(*role); }
void MinimapModel::deleteRole(GRole* role) { near_.remove(*role); }
void MinimapModel::onRoleMoved(GRole* role) { near_.update(*role); }

void MinimapModel::onTrackStep(const Path& remaining) {
  // One cell left means that the hero has arrived.
  if (remaining.size() == 1) return onTrackEnd();
  near_.showPath(remaining);
  whole_.showPath(remaining);
}

// The team

void MinimapModel::onTeamNotifySmall(const std::vector<GGAME::TeamMember>& members) {
  constexpr int online = 1;
  for (const auto& member : members) {
    near_.markAsMate(member.name);
    // Mates who aren't online lose their dots on the whole charts, though their names are still
    // marked on the near one. The 0 fills a parameter that isn't used.
    if (member.state != online) onTeamMatesLeave(0, member.name);
  }
}

void MinimapModel::onTeamNotifyBig(unsigned short, const std::string& name, const GCell& cell) {
  whole_.placeMate(name, cell);
  fullMap().placeMate(name, cell);
}

void MinimapModel::onTeamMatesLeave(unsigned short, const std::string& name) {
  whole_.removeMate(name);
  fullMap().removeMate(name);
}

void MinimapModel::onTeamMatesLeave(const std::vector<GGAME::TeamMember>& members) {
  for (const auto& member : members) onTeamMatesLeave(0, member.name);
}

void MinimapModel::onLeaveTeam() {
  updateDisplay();
  whole_.removeMates();
  fullMap().removeMates();
}

// What the player does

void MinimapModel::switchMap() { setMode(mode_ == Mode::Small ? Mode::Big : Mode::Small); }

void MinimapModel::changeState() {
  // Without a picture the mode stays as it was and the player is told why.
  if (!hasMiniMap()) return tellOfNoMinimap();
  setOpacity(255);
  // Steps through three values, the remainder leading from the last back to 0.
  setMode(Mode((mode_ + 1) % 3));
}

void MinimapModel::setMode(Mode mode) {
  mode_ = mode;
  // mode_ keeps the player's wish even without a picture, so the next map that has one opens in
  // it.
  const Mode shown = hasMiniMap() ? mode : Mode::NoPicture;
  near_.holder()->setVisible(shown == Mode::Small);
  whole_.holder()->setVisible(shown == Mode::Big);
  if (!notify) return;
  if (shown == Mode::Big) return notify->changeMapMode(whole_.holder(), shown);
  notify->changeMapMode(near_.holder(), Mode::Small);  // without a picture, the view keeps this width
  if (shown != Mode::Small) notify->changeMapMode(near_.holder(), shown);
}

// Switches between 255 and 127. Asking one holder is enough, as setOpacity gives both the same
// value.
void MinimapModel::switchOpacity() { setOpacity(near_.holder()->opacity() <= 200 ? 255 : 127); }

void MinimapModel::setOpacity(uint8_t opacity) {
  near_.holder()->setOpacity(opacity);
  whole_.holder()->setOpacity(opacity);
}

GCell MinimapModel::cellAt(engine::Vec2 point) const {
  // A point has a meaning only on a visible chart, and is read by the one that the mode shows.
  if (!hasMiniMap() || mode_ == Mode::Hidden) return GCell::CellNull;
  return mode_ == Mode::Small ? near_.cellAt(point) : whole_.cellAt(point);
}

void MinimapModel::showLocation(engine::Vec2 point) {
  const GCell cell = cellAt(point);
  // A negative coordinate sends an empty text to the view instead of a cell.
  if (notify) notify->updateLocationTips(cell.x < 0 || cell.y < 0 ? "" : locationText(cell), point);
}

// A refused walk is passed over in silence: the answer of walkTo isn't used.
void MinimapModel::startTrace(engine::Vec2 point) { walkTo(cellAt(point)); }

MinimapModel* ModelManager::getMinimapModel() { return get<MinimapModel>(); }

}  // namespace GMODEL
