// A classic root with a few made-up goods, and the gestures that move them.
#pragma once

#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "data/SuitConfigMgr.h"
#include "support/game/ClassicStage.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/goods/LayerDragBase.h"
#include "ui/classic/tip/ContrastMenu.h"
#include "world/goods/GoodsUnderWay.h"

struct ClassicGoodsStage : ClassicStage {
  using Texts = std::vector<std::string>;
  using Target = screen::Target;
  enum : uint16_t { Sword = 1, Band, Charm, Helmet, Hat, Sign, Potion, Book, Stone, Gown };
  static constexpr engine::Vec2 ground{700, 400};

  explicit ClassicGoodsStage(Controls controls) : ClassicStage(controls) {
    constexpr std::string_view goods = R"([
      {"id": "1", "modal": "m", "dispname": "Sword", "type": "4", "loc": "0", "weight": "9", "duration": "5000", "atk": "1|4", "hit": "5",
       "lvneed": "30", "note": "Old."},
      {"id": "2", "modal": "m", "dispname": "Band", "type": "4", "loc": "5|6"},
      {"id": "3", "modal": "m", "dispname": "Charm", "type": "4", "loc": "12", "duration": "1000"},
      {"id": "4", "modal": "m", "dispname": "Helmet", "type": "4", "loc": "2"},
      {"id": "5", "name": "Hat", "modal": "m", "dispname": "Hat", "type": "4", "loc": "13"},
      {"id": "6", "modal": "m", "dispname": "Sign", "type": "4", "loc": "16"},
      {"id": "7", "modal": "m", "dispname": "Potion", "type": "3", "stacking": "1", "duration": "99", "note": "Red."},
      {"id": "8", "modal": "m", "dispname": "Book", "type": "5"},
      {"id": "9", "modal": "m", "dispname": "Stone", "type": "6"},
      {"id": "10", "modal": "m", "dispname": "Gown", "type": "4", "loc": "1", "sexneed": "2"}])";
    constexpr std::string_view suits =
        R"([{"suitId": "1", "suitname": "Rain", "goodsName": "Hat", "attrs": "a:1/b%:2/c:3"}])";
    GSET::GGoodsConfigMgr::getInstance()->Read(goods.data(), int(goods.size()));
    GSET::StringConfigMgr::getInstance()->read();  // the packaged texts name the percent sign
    GSET::SuitConfigMgr::getInstance()->Clear();
    GSET::SuitConfigMgr::getInstance()->Read(suits.data(), int(suits.size()));
    bag().show();
    pass(1);
    forgetSent();
  }

  static GGAME::BagBase& bag() { return *root().getBag(); }
  static GGAME::LayerDragBase& hand() { return *GGAME::LayerDragBase::running(); }
  static void put(GCORE::GCarry& carry, int cell, uint16_t id, uint16_t count = 1) {
    carry.setGoods(cell, std::make_unique<GCORE::GGoods>(id, count, ""));
  }
  static Target cell(int number, const std::string& panel = "bag") {
    return screen::named(panel + "/cell" + std::to_string(number));
  }
  static bool showsGoods(int tipContainer, int number) {
    return GGAME::GoodsPanel::of(tipContainer)->iconOf(number)->isVisible();
  }

  void slides(const Target& from, const Target& to) {  // and stays down
    presses(placeOf(from));
    byTouch() ? engine::Input::touchMoved(0, placeOf(to)) : engine::Input::mouseMove(placeOf(to));
    frame();
  }
  void brings(const Target& from, const Target& to) {
    if (byTouch()) return slides(from, to), releases(placeOf(to));
    taps(from), taps(to);
  }
  void looksAt(const Target& goods) { byTouch() ? taps(goods) : (hovers(goods), pass(0.2f)); }
  void uses(const Target& goods) { byTouch() ? (taps(goods), taps(goods)) : doubleTaps(goods); }

  /// The bytes of the last such request since the last call; none if there was none. It isn't under way any longer.
  std::vector<int> took(int request, int bytes) {
    std::vector<int> fields;
    if (std::ranges::count(sent(), request)) {
      const auto message = lastSent(request);
      while (bytes--) fields.push_back(message->readChar8());
    }
    forgetSent();
    GCORE::GoodsUnderWay::getInstance()->clear();
    return fields;
  }
  std::vector<int> moved() { return took(GNET::ExtRequestId::MoveGoods, 4); }

  /// The cards of the tip, with "/" behind each text.
  static Texts cards() {
    Texts all;
    for (const auto& card : root().contrastMenu->children())
      if (root().contrastMenu->isVisible() && card->isVisible()) collect(card, all.emplace_back());
    return all;
  }

 private:
  static void collect(engine::Node* node, std::string& text) {
    if (auto* label = dynamic_cast<engine::Label*>(node)) text += label->getString() + "/";
    for (const auto& child : node->children()) collect(child, text);
  }
};

struct ClassicGoodsDesktop : ClassicGoodsStage {
  ClassicGoodsDesktop() : ClassicGoodsStage(Mouse) {}
};
struct ClassicGoodsTouch : ClassicGoodsStage {
  ClassicGoodsTouch() : ClassicGoodsStage(Touch) {}
};
struct ClassicGoodsBoth : ClassicGoodsStage, testing::WithParamInterface<WorldStage::Controls> {
  ClassicGoodsBoth() : ClassicGoodsStage(GetParam()) {}
};
