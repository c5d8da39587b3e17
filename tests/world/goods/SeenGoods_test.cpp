/*
 * Checks a reference to goods in a container cell, which finds them again only while the cell
 * still holds what was seen. find() bears a smaller stack or worn equipment on the body, findAll()
 * wants them unchanged.
 */
#include "world/goods/SeenGoods.h"

#include "data/GGoodsConfigMgr.h"
#include "support/game/WorldStage.h"

using namespace GCORE;

namespace {

enum : unsigned short { Potion = 10, Sabre = 1000, Sword = 1001 };

using Seen = WorldStage;

TEST_F(Seen, GoodsAreFoundUntilOthersTakeTheirPlace) {
  const std::string table = R"([{"id": "10", "modal": "m", "type": "3", "stacking": "1", "duration": "50"},
                                {"id": "1000", "modal": "m", "type": "4", "loc": "0"},
                                {"id": "1001", "modal": "m", "type": "4", "loc": "0"}])";
  GSET::GGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  const GGoods potions(Potion, 5, ""), fewer(Potion, 4, ""), sabre(Sabre, 90, ""), worn(Sabre, 80, ""),
      better(Sabre, 90, R"([{"i": 3, "v": 2}])"), sword(Sword, 90, "");

  // In the bag a sabre at 80 instead of 90 is another sabre, but on the body it has merely worn,
  // so find() accepts it. Four potions of five are still found, though not all of them.
  const struct {
    int container;
    const GGoods *seen, *there;
    bool found, allFound;
  } cases[] = {{CarryBag, &sabre, &sabre, true, true},     {CarryBag, &sabre, &better, false, false},
               {CarryBag, &sabre, &sword, false, false},   {CarryBag, &sabre, &worn, false, false},
               {CarryBody, &sabre, &worn, true, false},    {CarryBag, &potions, &fewer, true, false},
               {CarryBag, &potions, nullptr, false, false}};
  for (int number = 0; const auto& [container, seen, there, found, allFound] : cases) {
    SCOPED_TRACE(number++);
    GCarry& carry = *hero.getCarry(container);
    carry.setGoods(0, std::make_unique<GGoods>(*seen));
    // The reference must be made while the first goods lie in the cell; only then are they
    // exchanged.
    const SeenGoods goods(container, 0);
    carry.setGoods(0, there ? std::make_unique<GGoods>(*there) : nullptr);
    EXPECT_EQ(goods.find(), found ? carry.getGoods(0) : nullptr);
    EXPECT_EQ(goods.findAll(), allFound ? carry.getGoods(0) : nullptr);
  }
  // An empty cell, an unknown container and a reference to nothing all give null.
  EXPECT_FALSE(SeenGoods(CarryBag, 3).find() || SeenGoods(77, 0).find() || SeenGoods().find());
}

}  // namespace
