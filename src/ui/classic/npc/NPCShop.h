// What an NPC sells: first its kinds of goods, then the single pieces of one kind, a page at a time.
#pragma once

#include <array>
#include <optional>

#include "model/npc/ShopItem.h"
#include "ui/classic/npc/KeepsMouse.h"
#include "widget/button/SensitiveSprite.h"
#include "widget/button/TouchableLabel.h"

namespace GGAME {

class NPCShopBase : public SensitiveSprite, public TouchLabelDelegate {
 public:
  struct PiecePage {
    uint16_t kind;
    int total, page;  // how many pieces there are on all pages, and which one this is
  };

  NPCShopBase();
  bool init() override;
  void setVisible(bool visible) override;

  void setShopItems(uint16_t npcId, const std::vector<ShopItem>& kinds);
  void setShopItems(uint16_t npcId, PiecePage page, const std::vector<ShopGoodsItem>& pieces);
  void notifyBuySuccess(uint16_t id);  // of the piece, or of the NPC

  void prePage() { turnPage(-1); }
  void nextPage() { turnPage(1); }
  void onOkClick();
  void onTouched(TouchableLabel* label) override;

 private:
  static constexpr int none = -1;
  struct Line {
    engine::Node* mark;  // while it is selected
    std::array<TouchableLabel*, 3> labels;
    int row = none;  // of the kinds or the pieces: which one it shows
  };

  void initLines();
  int linesPerPage() const { return int(lines_.size()); }
  void clearDisplay();
  void showLine(int line, int row, const std::string& name, uint32_t price, const std::string& third);
  void showLevel1List();
  void showLevel2List();
  void turnPage(int by);
  void leaveEmptyPage();
  void selectLine(int line);
  void showSelectGoodsAttr(int line);
  std::string selectedWares() const;

  std::vector<Line> lines_;
  uint16_t npcId_ = 0, boughtPiece_ = 0;
  std::vector<ShopItem> kinds_;
  int kindPage_ = 0;
  std::vector<ShopGoodsItem> pieces_;
  std::optional<PiecePage> piecePage_;  // without it, the kinds are shown
  int selectedRow_ = none;
};

/// For mouse and touch alike.
class NPCShop : public KeepsMouse<NPCShopBase> {};

}  // namespace GGAME
