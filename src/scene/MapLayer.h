// What the layers of the map share: a view around the player, and sprites for the cells in it.
#pragma once

#include <cstdint>
#include <vector>

#include "base/GCell.h"
#include "engine/scene/layer.h"
#include "engine/scene/spritepool.h"

namespace GCORE {
class GMap;
struct SMapNode;
}  // namespace GCORE

namespace GGAME {

/// The player stands in the middle of the screen. During a step the layer slides; at its end all is placed anew.
class MapLayer : public engine::Layer {
 public:
  static constexpr int cellWidth = 48, cellHeight = 32;
  static constexpr int displayHeight = 480;  // so much of the map fills the screen, whatever its size

  bool init() override;

  void onEnterMap(GCORE::GMap* map, GCORE::GCell centre);
  void updateMove(engine::Vec2 offset) { setPosition(offset); }
  virtual void updateMoveEnd(GCORE::GCell centre);

  virtual bool isDrawn() const { return true; }  // all that the screen holds, but for what is lost

  engine::Sprite* findSprite(int key) const { return sprites_.find(key); }

 protected:
  /// The view reaches `margin` cells beyond the screen, and downward `extraRows` more.
  MapLayer(int margin, int extraRows) : margin_(margin), extraRows_(extraRows) {}

  // Only cells of the map are told.
  virtual void clear() {}  // a map is entered
  virtual void enterCell(GCORE::GCell cell, GCORE::SMapNode& node) = 0;
  virtual void leaveCell(GCORE::GCell cell, GCORE::SMapNode& node) = 0;
  virtual void holdCell(GCORE::GCell cell, GCORE::SMapNode& node) = 0;  // it stays, and the centre has moved

  int keyOf(GCORE::GCell cell) const;
  GCORE::SMapNode* nodeOf(GCORE::GCell cell) const;                      // null outside the map
  bool isInView(GCORE::GCell upperLeft, GCORE::GCell lowerRight) const;  // any cell of this rectangle

  enum class Pictures { There, Coming, Lost };
  virtual Pictures picturesOf(GCORE::GCell cell) const;  // and asks for them

  /// Cells whose sprites have no picture yet, column by column.
  class PendingCells {
   public:
    void add(GCORE::GCell cell);
    void remove(GCORE::GCell cell);
    void clear() { packed_.clear(); }

   private:
    friend MapLayer;
    std::vector<int> packed_;
  };

  bool isDrawn(const PendingCells& pending) const;

  void startBudget();  // of the time that giving pictures to sprites may take in one go
  bool canDrawNow(GCORE::GCell cell) const { return picturesOf(cell) == Pictures::There && !isBudgetSpent(); }

  /// Stops at a cell whose pictures are on their way. Lost ones stay pending, as they may yet come after an outage.
  void drawPending(PendingCells& pending, auto&& draw) {
    bool stopped = false;
    std::erase_if(pending.packed_, [&](int packed) {
      if (stopped) return false;
      GCORE::GCell cell;
      cell.fromInt(packed);
      const Pictures pictures = picturesOf(cell);
      if (pictures == Pictures::There) draw(cell);
      stopped = pictures == Pictures::Coming || (pictures == Pictures::There && isBudgetSpent());
      return pictures == Pictures::There;
    });
  }

  int displayWidth() const;

  GCORE::GMap* map_ = nullptr;
  GCORE::GCell centre_;
  engine::SpritePool sprites_{this};

 private:
  bool isBudgetSpent() const;

  const int margin_, extraRows_;
  int sightX_ = 0, sightY_ = 0;  // cells to each side of the centre
  int64_t budgetStart_ = 0;
};

}  // namespace GGAME
