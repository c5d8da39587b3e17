// The panel in which an NPC talks, and below it the warehouse, the repair table or the shop.
#pragma once

#include <array>
#include <map>

#include "base/GCell.h"
#include "engine/io/json.h"
#include "model/npc/ShopItem.h"
#include "ui/classic/goods/GoodsWindow.h"
#include "ui/classic/npc/NpcMarkup.h"
#include "widget/button/TouchableLabel.h"

namespace GGAME {

class DepositoryBase;
class NPCShop;
class RepairTableBase;

class NPCDialog : public GoodsWindow, public TouchLabelDelegate {
 public:
  using Text = const std::string&;
  using TableIds = const std::vector<uint16_t>&;

  bool init() override;
  void setVisible(bool visible) override;

  /// Shows a page of any form in place of the one before.
  void showPage(Text title, uint16_t npcId, Text content);
  // These add to what is there.
  void addContent(Text title, uint16_t npcId, Text markup);
  bool addContent2(Text title, uint16_t npcId, Text json);  // false: nothing that this panel is to show
  bool addContent3(Text title, uint16_t npcId, Text json);  // a page of the later interfaces: only its speaker counts
  void addContent(const std::vector<std::string>& lines);   // in place of the lines before
  void clearDisplay();

  void openRepair(bool special, uint16_t npcId, TableIds accepted);
  void openSell(uint16_t npcId, TableIds accepted);
  void openShop(uint16_t npcId, const std::vector<ShopItem>& kinds);
  void openShop(uint16_t npcId, uint16_t kind, int total, int page, const std::vector<ShopGoodsItem>& pieces);
  void openDepository();

  void onOpenInputNotify(int id, Text text1, Text text2, Text prompt);
  void onHostMoveEnd(GCORE::GCell cell);

  void onTouched(TouchableLabel* label) override;
  bool capturePoint(engine::Vec2 world) override { return UISprite::capturePoint(world) || isOnFunctionPanel(world); }

  DepositoryBase* depository = nullptr;
  RepairTableBase* repairTable = nullptr;
  NPCShop* shop = nullptr;

 private:
  enum Kind { Small = 0, SmallUnshown = 1, Large = 2, Question = 3 };

  void notePage(Text content);
  void setFrame(bool large);
  void addRow(const NpcRow& row);
  float addItem(const NPCContentItem& item, engine::Vec2 topLeft, int fontSize);  // answers its width
  float roomFrom(float x) const;
  float linesHeight() const;
  void fitWords(float room);
  void ask(const engine::Json& items);
  void run(Text command);
  void showOnly(const Node* functionPanel);  // null: none
  std::array<GCORE::TouchableSprite*, 3> functionPanels() const;
  void makeRoom();
  bool isOnFunctionPanel(engine::Vec2 world);

  std::string npcName_;
  uint16_t npcId_ = 0;  // 0: nobody
  bool large_ = false;
  Node *lines_ = nullptr, *contentArea_ = nullptr;  // of the markup, and of placed texts
  int rowCount_ = 0;
  std::map<std::string, std::string> commands_;  // by the text of their label
};

}  // namespace GGAME
