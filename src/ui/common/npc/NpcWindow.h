// The window in which an NPC talks. It has no layout of its own: the server describes each page.
#pragma once

#include "model/npc/FuncPlatModel.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/npc/NpcItems.h"

namespace GGAME {

class CompassView;
class FashionView;
class TreasureView;

class NpcWindow : public WindowFrame, public GMODEL::FuncPlatNotify, public DragInterface {
 public:
  explicit NpcWindow(const Look& look);
  bool init() override;
  void update(float dt) override;

  using WindowFrame::openView;
  void openView(const std::string& name, uint16_t npcId, const std::string& content);
  void closeView() override;
  void sendEvent(std::string event, std::string siteUrl);  // copies: the page may be gone before it returns
  void setOffsetX(int x);
  bool takesGoods() const { return isVisible() && items_.slots.node(0); }
  void startCompass(int end);
  void startTreasureGoods(int end);

  void onAddGoods(int cell, GCORE::GGoods* goods) override;
  void onDeleteGoods(int cell) override { onAddGoods(cell, nullptr); }
  void onHostMoveEnd(GCORE::GCell cell) override;
  void setChooseState(int cell, bool chosen) override;
  void clearChooseState() override;
  void notifyGoodsVisible(int cell, bool visible) override { items_.slots.setGoodsVisible(cell, visible); }
  DropCode captureDragItem(engine::Vec2 point) override { return items_.slots.capture(point); }

  bool isMain = false;  // of the root's three, the one that serves the function platform

 private:
  using Info = GMODEL::NpcDocument::Info;

  void clear();
  Node* buildFrame(const Info& info);  // answers where the items go
  Node* openDialogFrame();
  void place(const Info& info);
  void decorate(const Info& info);
  void addSubPanel(const Info& info);
  engine::ImageView* addPicture(const std::string& name, engine::Vec2 anchor, engine::Vec2 at);

  bool isDialog() const;        // the page stands in the root's NpcFrame
  std::string collectValues();  // "": the page has none
  bool doOwnEvent(const std::string& event, const std::string& siteUrl);
  bool sendToScripts(const std::string& event, std::string values);
  void command(const std::string& event) const;
  void onGoodsTap(int index);
  bool sendDefaultEvent();
  void returnLateGoods();

  NpcItems items_;
  engine::ImageView* background_ = nullptr;
  Widget *container_ = nullptr, *close_ = nullptr, *clickLayer_ = nullptr;
  CompassView* compass_ = nullptr;
  FashionView* fashion_ = nullptr;
  TreasureView* treasure_ = nullptr;

  std::string npcName_, historyKey_, localEvent_;
  uint16_t npcId_ = 0;
  int offsetX_ = 0, selectedGoods_ = -1;
};

}  // namespace GGAME
