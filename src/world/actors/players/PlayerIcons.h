// The marks that the server puts on a player. One of them shows over the head.
#pragma once

#include <bitset>
#include <map>
#include <memory>
#include <vector>

#include "engine/base/types.h"

namespace CE {
class GBufferAnimation;
}

namespace GCORE {

class GRole;

class PlayerIcons {
 public:
  enum Id : uint8_t { Kuangbao = 2, Vip = 5, Merchant = 6, VipMerchant = 7 };

  PlayerIcons();
  ~PlayerIcons();

  /// It gets a picture if there is a layer and its table names one.
  void add(uint8_t id, GRole* role, engine::Node* layer);
  void remove(uint8_t id);
  void clear();
  bool has(uint8_t id) const { return ids_[id]; }
  bool hasPicture(uint8_t id) const { return icons_.contains(id); }
  std::vector<uint8_t> withPictures() const;

  void arrange(engine::Vec2 point);  // of the player; shows the one that counts
  void hide();
  void update(float dt);

 private:
  struct Icon {
    std::unique_ptr<CE::GBufferAnimation> animation;
    engine::Vec2 offset;
  };

  std::bitset<256> ids_;
  std::map<uint8_t, Icon> icons_;
};

}  // namespace GCORE
