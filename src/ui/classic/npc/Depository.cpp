/*
 * Lays a grid of 5 rows by 9 columns, 45 cells, over the background picture and ties it to the
 * player's store container; a picture that fails to load makes init fail.
 */
#include "ui/classic/npc/Depository.h"

#include "world/goods/GCarry.h"

namespace GGAME {
namespace {

constexpr GridShape::Column columns[] = {{1, 32}, {2, 34}, {3, 33}, {2, 33}, {3, 34},
                                         {2, 33}, {2, 33}, {3, 34}, {3, 34}};
constexpr GridShape shape{.size = {321, 160}, .rows = 5, .columns = columns};

}  // namespace

bool DepositoryBase::init() {
  if (!TouchableSprite::init() || !initWithFile("ui/game_main/depository/depository_bg.png")) return false;
  setName("store");
  serve(this, {.container = GCORE::CarryStore});
  addGrid(this, shape, {10, 8});
  return true;
}

}  // namespace GGAME
