/*
 * Lays out a window of twelve cells for zodiac goods and leaves their display to WornGoods. While
 * goods are being carried, both mayMove and captureDragItem let only zodiac goods through.
 */
#include "ui/classic/character/ZodiacBase.h"

#include "engine/scene/director.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/GLayer_Drag.h"

using namespace engine;

namespace GGAME {

bool ZodiacBase::init() {
  constexpr int rows = 3, columns = 4;
  constexpr Size cell{33, 31};
  const Size screen = Director::visibleSize();
  if (!initWindow(remote_ ? "otherZodiac" : "zodiac", "ui/game_main/zodiac/zodiac_bg.png", {1, 1},
                  {screen.width - 50, screen.height - 100}))
    return false;
  addCloseButton({getContentSize().width - 26, getContentSize().height - 22});
  for (int index = 0; index < rows * columns; ++index) {
    const int position = body::firstZodiac + index;
    // Four to a row, 48 apart: index 0 lies at (60, 161), index 4 starts the second row at (60,
    // 113), and index 11 ends the last at (204, 65).
    const Vec2 middle{float(60 + 48 * (index % columns)), float(161 - 48 * (index / columns))};
    addPosition(position, CellIcon::add(this, position, middle, cell),
                {middle.x - 17, middle.y - 16, cell.width, cell.height});
  }
  serveOn(this, TipZodiac, TipRemoteZodiac);
  return true;
}

void ZodiacBase::setRemoteInfo(const std::string& equipment) {
  close();
  lookAt(equipment);
}

bool ZodiacBase::mayMove(int) const {
  const GLayer_Drag* drag = GLayer_Drag::running();
  // With nothing in hand every cell may be moved; otherwise the carried goods decide.
  return !drag || !drag->isCarrying() || body::isZodiac(carriedGoods());
}

DropCode ZodiacBase::captureDragItem(Vec2 point) {
  return body::isZodiac(carriedGoods()) ? WornGoods::captureDragItem(point) : DropCode{};
}

}  // namespace GGAME
