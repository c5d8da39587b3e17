// The texts, buttons, pictures, boxes and goods on an NPC's page.
#pragma once

#include <memory>

#include "model/npc/NpcDocument.h"
#include "ui/common/goods/GoodsCells.h"
#include "ui/common/npc/NpcPictures.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

/// A member of its window. It holds counted references: the frame of dialog pages may be emptied by another window.
class NpcItems {
 public:
  using Send = std::function<void(const std::string& event, const std::string& siteUrl)>;
  struct Page {
    engine::Node* target;
    int fontSize;
    bool isDialog;
    std::vector<int> ticks;  // as the player left them
  };

  NpcItems(const Look& look, Send send, GoodsCells::CellAct onGoodsTap);

  void build(const std::vector<GMODEL::NpcItem>& items, const Page& page);
  void clear();                                       // the widgets stay where they are
  void dropThoseOutside(const engine::Node* window);  // of the tree that it is in
  void update(float dt);

  void setText(const std::string& lmid, const std::string& text);
  std::vector<int> ticks() const;

  using Inputs = std::vector<engine::RefPtr<CE::GMyInputBox>>;
  Inputs inputs, dialogInputs;
  int inputType = 0;
  std::string defaultEvent;

 private:
  const Look look_;  // the page is scaled as a whole, so its icons are not

 public:
  GoodsCells slots, goods;  // of the function platform, and those that are only shown

 private:
  using Item = GMODEL::NpcItem;
  struct AnimationItem {
    engine::RefPtr<engine::ImageView> image;
    npc::Reel reel;
    int frame = 0;
    float elapsed = 0;
  };
  struct Ink {  // a text and the line under it, if it has one
    engine::RefPtr<engine::Label> label;
    engine::RefPtr<engine::Layout> line;
    void paint(engine::Color4B color) const;
  };

  void fill(engine::Widget* cell, const Item& item, const Page& page);
  void addAnimation(engine::Widget* cell, const Item& item);
  engine::RefPtr<engine::Label> createLabel(const Item& item, int fontSize);
  void addButton(engine::Widget* cell, const Item& item, const Page& page);
  void addLabel(engine::Widget* cell, const Item& item, const Page& page);
  void addInput(engine::Widget* cell, const Item& item, const Page& page);
  void addGoods(engine::Widget* cell, const Item& item);
  void addSlot(engine::Widget* cell, const Item& item);
  void addCheck(engine::Widget* cell, const Item& item, const Page& page);
  void addImage(engine::Widget* cell, const Item& item);
  engine::ImageView* addGoodsFrame(engine::Widget* cell, bool marked);
  void addTip(engine::Widget* cell, const Item& item);
  void sendOnTap(engine::Widget* cell, const Item& item);
  void sharpen(engine::Label* label) const;

  const Send send_;
  std::map<std::string, engine::RefPtr<engine::Label>> labels_;
  std::vector<engine::RefPtr<engine::Node>> checks_;  // their marks
  std::vector<AnimationItem> animations_;
  std::vector<Ink> blinking_;
  std::vector<std::unique_ptr<GCORE::GGoods>> records_;
  int slotCount_ = 0;
  float blinkTimer_ = 0;
};

}  // namespace GGAME
