// The table of the shop, "cfg_shop.json". It may change while the game runs.
#pragma once

#include <map>

#include "base/Singleton.h"
#include "data/Table.h"

namespace engine {
class SpriteFrame;
}

namespace GSET {

struct GShopGoodsConfig {
  uint8_t typeId = 0;  // the category, a tab of the shop
  std::string goodsName;
  uint32_t gold = 0, gem = 0;  // the price: gems unless that is 0
  std::string note, detail;

  // From the goods table when either of the two was read; 0 for unknown goods
  uint16_t goodsId = 0, modalid = 0;
  bool forGems = false;

  unsigned short getGoodsId() const;            // from the goods table as it is now
  engine::SpriteFrame* getSpriteFrame() const;  // the big picture; null for unknown goods
};

class GShopGoodsConfigMgr : public Singleton<GShopGoodsConfigMgr> {
 public:
  void Read(const char* data, int len);
  void findGoods();  // again, once the goods table was read: the two arrive in any order
  void Reset();

  const std::vector<GShopGoodsConfig>& rows() const { return rows_; }

  /// Appends a page, counted from 0. An empty category leaves everything as it is.
  void getCategoryByPage(std::vector<const GShopGoodsConfig*>& out, unsigned char type, int page, int pageSize,
                         int& pageCount) const;
  const GShopGoodsConfig* getShopGoods(unsigned char type, int index) const;

 private:
  std::vector<GShopGoodsConfig> rows_;
  std::map<uint8_t, std::vector<const GShopGoodsConfig*>> categories_;
};

}  // namespace GSET
