// What stands behind the window of another player's equipment.
#pragma once

#include <map>

#include "model/character/PropertyNotify.h"
#include "world/goods/GGoods.h"

namespace GMODEL {

// Sole owner of the goods shown for the player looked at.
class RemotePropertyModel : public BodyViews<RemoteWornNotify, RemotePropertyNotify> {
 public:
  // Views must drop their pointers before the map dies with the model.
  ~RemotePropertyModel() { takeAllOff(); }

  void onLookEquip(unsigned short playerId, const std::string& name, const std::string& guild, const std::string& title,
                   const std::string& equipment, unsigned short fashionId);
  void clear();  // and closes the windows
  // Null for an empty position; otherwise valid until that position is replaced or everything is
  // taken off.
  GCORE::GGoods* getGoods(int position) const;
  bool hasFashionArmor() const { return getGoods(GCORE::LocFashion); }

 private:
  void wear(int position, std::unique_ptr<GCORE::GGoods> goods);
  bool wearsAnyOf(PositionRange range) const;
  void takeAllOff();

  // Sorted by position, which wearsAnyOf needs for its search.
  std::map<int, std::unique_ptr<GCORE::GGoods>> goodsMap_;
};

}  // namespace GMODEL
