/*
 * Rebuilds another player's equipment from one server answer and shows it. onLookEquip first
 * clears the former player, then reads the JSON list, puts each item on through wear, and last
 * sends the name, guild and range flags to the main view. The model owns the goods and the views
 * see bare pointers, so views are told of a removal before the item is destroyed.
 */
#include "model/character/RemotePropertyModel.h"

#include "engine/io/json.h"
#include "model/ModelManager.h"
#include "widget/UIRoot.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/goods/GoodsEntry.h"

using namespace GCORE;

namespace GMODEL {

void RemotePropertyModel::onLookEquip(unsigned short playerId, const std::string& name, const std::string& guild,
                                      const std::string& title, const std::string& equipment,
                                      unsigned short fashionId) {
  clear();
  const GPlayerRemote* player = GPlayerRemoteMgr::getInstance()->findPlayer(playerId);
  if (!player) return;
  // Comes before the first wear, which reports only to views registered by then.
  GGAME::UIRoot::getInstance()->prepare(GGAME::LateWindow::RemoteRole);

  engine::Json list, entry;
  list.parse(equipment.data(), equipment.size());
  for (int i = 0; i < list.size(); ++i) {
    // Entries that aren't objects are skipped; one without "pos" goes to position 0.
    if (list.Get(i, entry) && entry.isObject()) wear(entry.value("pos", 0), goodsOf(entry));
  }
  // Id 0 means no fashion. Otherwise it replaces whatever the list put there.
  if (fashionId) wear(LocFashion, std::make_unique<GGoods>(fashionId, 1, ""));
  if (!propertyNotify) return;
  propertyNotify->updateRemoteInfo(name, guild + " " + title, wearsAnyOf(zodiacPositions), wearsAnyOf(starPositions),
                                   player->sex);
}

void RemotePropertyModel::wear(int position, std::unique_ptr<GGoods> goods) {
  goodsMap_[position].swap(goods);  // what was there lives until its window has let go of it
  if (auto* view = viewOf(position)) view->onGoodsAdd(position, getGoods(position));
}

bool RemotePropertyModel::wearsAnyOf(PositionRange range) const {
  // The first worn position not below the range decides: with only 13 and 27 worn, the zodiac
  // search from 14 finds 27, which lies outside 14 to 25, so the answer is no.
  const auto first = goodsMap_.lower_bound(range.first);
  return first != goodsMap_.end() && range.holds(first->first);
}

GGoods* RemotePropertyModel::getGoods(int position) const {
  return goodsMap_.contains(position) ? goodsMap_.at(position).get() : nullptr;
}

void RemotePropertyModel::takeAllOff() {
  // Views let go first; clearing the map destroys the goods.
  for (const auto& [position, goods] : goodsMap_)
    if (auto* view = viewOf(position)) view->onGoodsDelete(position);
  goodsMap_.clear();
}

void RemotePropertyModel::clear() {
  takeAllOff();
  tellAll([](RemoteWornNotify& view) { view.closeRemote(); });
}

RemotePropertyModel* ModelManager::getRemotePropertyModel() { return get<RemotePropertyModel>(); }

}  // namespace GMODEL
