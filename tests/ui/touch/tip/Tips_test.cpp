/*
 * Builds tips for goods and skills and reads back what they say. The fixture is itself the UIRoot,
 * so a model that asks for a tip dialog gets the one held here; the model fills it with pages, and
 * pages() turns the visible ones into strings to compare. Goods and suits come from the small
 * tables below. The last tests go past the models and check the layout of the dialog, the box and
 * the short lines directly.
 */
#include "base/AttrCategory.h"
#include "base/StringTool.h"
#include "data/GGoodsConfigMgr.h"
#include "data/SuitConfigMgr.h"
#include "model/ModelManager.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/tip/AttrModel.h"
#include "model/tip/AttrModelMobile.h"
#include "support/Screen.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "ui/touch/character/RoleViewsMobile.h"
#include "ui/touch/goods/MoveGoodWidgetMobile.h"
#include "ui/touch/tip/TouchTips.h"
#include "widget/UIRoot.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using namespace GCORE;
using GASSIST::StringTool;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

// loc lists the cells in which a thing may be worn, parted by |. The same sign parts the rows of a
// note, where an empty piece gives no row.
constexpr std::string_view goodsTable = R"([
  {"id": "1", "modal": "m", "dispname": "Sword", "type": "4", "loc": "0", "weight": "9", "duration": "5000", "atk": "0|4", "hit": "5", "lucky": "2",
   "moburst": "3", "acneed": "7", "lvneed": "1", "note": "Old.||Sharp.|"},
  {"id": "2", "modal": "m", "dispname": "Band", "type": "4", "loc": "3|4"},
  {"id": "3", "modal": "m", "dispname": "Charm", "type": "4", "loc": "12", "duration": "9000", "zslvneed": "2"},
  {"id": "4", "modal": "m", "dispname": "Helmet", "type": "4", "loc": "2"},
  {"id": "5", "modal": "m", "dispname": "Hat", "type": "4", "loc": "13"}])";
constexpr std::string_view suitTable = R"([{"suitId": "1", "goodsName": "Hat", "attrs": "a:1/b%:2/c:3"}])";

void collect(engine::Node* node, std::string& text) {
  if (auto* label = dynamic_cast<engine::Label*>(node)) text += label->getString();
  for (const auto& child : node->children()) collect(child, text);
}

struct Tips : WorldStage, UIRoot {
  Tips() {
    readSampleTexts();
    GSET::StringConfigMgr::getInstance()->read();  // the packaged texts name the percent sign
    GSET::GGoodsConfigMgr::getInstance()->Read(goodsTable.data(), int(goodsTable.size()));
    GSET::SuitConfigMgr::getInstance()->Clear();
    GSET::SuitConfigMgr::getInstance()->Read(suitTable.data(), int(suitTable.size()));
    setInstance(this);
  }
  TipBuilder* createTipDialog() override { return tip; }
  void closeTipDialog() override { tip->setVisible(false); }
  static void put(GCarry& carry, int cell, uint16_t id, uint16_t count = 1) {
    carry.setGoods(cell, std::make_unique<GGoods>(id, count, ""));
  }
  /// The rows that say something, with "/" behind each.
  std::vector<std::string> pages() const {
    std::vector<std::string> all;
    for (const auto& page : tip->children()) {
      if (!page->isVisible()) continue;
      std::string& text = all.emplace_back();
      for (const auto& row : page->children()) {
        const size_t before = text.size();
        // Labels within one row are joined without a gap, which gives texts such as "Weight
        // 9Durability 3/5". The slash in there belongs to the label and does not end a row.
        collect(row, text);
        if (text.size() > before) text += "/";
      }
    }
    return all;
  }

  const engine::RefPtr<TipDialog> tip = engine::make<TipDialog>(touchTips);
  GMODEL::AttrModelMobile& model = *GMODEL::models()->getAttrModelMobile();
};

}  // namespace

TEST_F(Tips, APageTellsAllAboutItsGoods) {
  // The sword's 2500 of 5000 reads 3/5, in rounded thousands, while the charm below shows
  // 8000/9000 in full. The extra 2 raises the upper attack from 4 to 6, and a moburst of 3 reads
  // 30%.
  GGoods sword(1, 2500, R"([{"i": 3, "v": 2}])");
  sword.loadOrigin(R"({"map": "Pass", "mon": "NPC", "role": "Lan", "time": "May"})");
  ASSERT_TRUE(model.showGoodsAttr(GMODEL::TipNpcGoods, 4, &sword));
  EXPECT_THAT(pages(),
              ElementsAre("Sword/Weight 9Durability 3/5/Basics/Needs attack 7/Attack 0-6(+2)/Accuracy +5/Luck +2/"
                          "Specials/Finds from monsters +30%/Where it comes from/Place: Pass/"
                          "From: Made by a craftsman/Found by: Lan/Date: May/Old./Sharp./"));
  put(hero.body, 12, 3, 8000);
  model.showGoodsAttr(CarryBody, 12);
  EXPECT_THAT(pages(), ElementsAre("Charm/Durability 8000/9000/Basics/Needs 2x reborn/"));
}

TEST_F(Tips, WhatIsNotThereChangesNothing) {
  put(hero.bag, 0, 2), put(hero.bag, 1, 999);
  model.showGoodsAttr(CarryBag, 0);
  const GGoods unknown(999, 1, "");
  // Cell 1 holds goods that the table does not know, cell 2 is empty, and -1 and 9999 lie outside
  // the bag. A call that fails must leave both the dialog and the remembered place as they were,
  // hence Band and (0, 0) at the end.
  for (auto [container, pos] : {std::pair{0, 1}, {0, 2}, {0, -1}, {0, 9999}, {6, 0}, {305, 0}, {307, 0}})
    EXPECT_FALSE(model.showGoodsAttr(container, pos, &unknown)) << container << " " << pos;
  EXPECT_FALSE(model.showSkillAttr(21));
  EXPECT_THAT(pages(), ElementsAre("Band/"));
  EXPECT_EQ(std::pair(model.lastContainer, model.lastPos), std::pair(0, 0));
}

TEST_F(Tips, WornGoodsStandBesideThoseOfTheBag) {
  put(hero.bag, 0, 2), put(hero.body, 3, 2), put(hero.body, 4, 2), put(hero.body, 2, 4), put(hero.body, 13, 5);
  auto& settings = *GControllerSettingMenu::getInstance();
  settings.emitMessageState(EventSMType::equip_compare, 1);
  model.showGoodsAttr(CarryBag, 0);
  EXPECT_THAT(pages(), ElementsAre("Band/", "(Equipped) (Right)/Band/", "(Equipped) (Left)/Band/"));
  EXPECT_EQ(tip->getDialogWidth(), 900);

  // Asking for the hat brings the helmet along, in front of it. In the suit's text two attributes
  // share a row, and the percent sign moves from the name b% to behind the value.
  model.showGoodsAttr(CarryBody, 13);
  EXPECT_THAT(pages(), ElementsAre("Helmet/", "Hat/Pieces worn (1/1)/Hat/The whole suit gives/a +1b +2%/c +3/"));
  settings.emitMessageState(EventSMType::equip_compare, 0);
  model.showGoodsAttr(CarryBag, 0);
  EXPECT_THAT(pages(), ElementsAre("Band/"));
  // Pages that are no longer wanted are hidden, not removed, so the dialog still has the three
  // from before.
  EXPECT_EQ(tip->childCount(), 3);
}

TEST_F(Tips, AFingerOnTheHelmetsCellFindsTheHatToo) {
  const auto hand = MoveGoodWidgetMobile::create();
  const auto window = RolePropertyMainViewMobile::create();
  scene().addChild(window);
  scene().addChild(hand);
  window->openView();
  // Hat and helmet share one cell of the window. Only the start is compared, as the hat's page
  // goes on with its suit.
  for (const auto& [position, id, told] : {std::tuple{13, 5, "Hat/"}, {2, 4, "Helmet/"}}) {
    hero.body.deleteGoods(13);
    put(hero.body, position, uint16_t(id));
    pass(0.4f);
    EXPECT_TRUE(screen::tap(screen::named("panel_helmet")));
    frame();
    EXPECT_THAT(pages(), testing::Contains(StartsWith(told)));
  }
}

TEST_F(Tips, ASkillTellsItsLevel) {
  GSkillMgr::getInstance()->addSkill(21, 2, 0, 0);
  ASSERT_TRUE(model.showSkillAttr(21));
  EXPECT_THAT(pages(), ElementsAre(testing::HasSubstr("/Level:2/")));
}

TEST_F(Tips, TheMouseHasTheSameGoodsDescribedOnceButNotOthersAtTheirAddress) {
  auto& hovered = *GMODEL::models()->getAttrModel();
  GGoods goods(2, 1, "");
  const auto nameShown = [&] { return hovered.showGoodsAttr(GMODEL::TipNpcGoods, 0, &goods), pages().at(0); };
  EXPECT_EQ(nameShown(), "Band/");
  // A page is not built again for goods already shown, so the new name stays unseen until
  // clearLastGood. Different goods assigned to the same object are noticed although the address is
  // the same.
  goods.dispname = "Renamed";
  EXPECT_EQ(nameShown(), "Band/");
  hovered.clearLastGood();
  EXPECT_EQ(nameShown(), "Renamed/");
  goods = GGoods(4, 1, "");
  EXPECT_EQ(nameShown(), "Helmet/");
  EXPECT_FALSE(hovered.showGoodsAttr(GMODEL::TipSkillSlot, 0, &goods));
}

TEST_F(Tips, AnOpenOneTellsTheNewWearAndGoesWithItsGoods) {
  const auto follows = [&](auto& model) {
    put(hero.body, 12, 3, 8000);
    model.showGoodsAttr(CarryBody, 12);
    // The count changes in place and showGoodsAttr is not called again: update has to notice this
    // by itself, and later that the cell is empty.
    hero.body.getGoods(12)->count = 7000;
    model.update();
    EXPECT_THAT(pages(), ElementsAre(StartsWith("Charm/Durability 7000/")));
    hero.body.deleteGoods(12);
    model.update();
    EXPECT_FALSE(tip->isVisible());
  };
  follows(model);
  follows(*GMODEL::models()->getAttrModel());
}

TEST_F(Tips, RowsHangFromTheTopAndLabelsFollowEachOther) {
  tip->startDialog();
  TipDialogView& page = *tip->createDialogView(300);
  auto *first = page.createPanelRow({}, 20), *second = page.createPanelRow({}, 78);
  const auto white = engine::color::white;
  auto *a = page.createLabelAuto(first, "a", white, 18), *b = page.createLabelConstant(first, "b", 150, white, 18);
  auto* c = page.createLabelAuto(first, "c", white, 18);
  tip->updateDialog();
  // The rows take 20 + 78 = 98, and 15 above and below make 128. Heights count from the bottom:
  // the first row hangs at 128 - 15 = 113, the second 20 lower at 93.
  EXPECT_EQ(tip->getContentSize(), (engine::Size{300, 128}));
  EXPECT_EQ(std::pair(first->position().y, second->position().y), std::pair(113.f, 93.f));
  EXPECT_EQ(a->position().x, 10);
  // c follows b, which begins at its fixed 150 however short a is.
  EXPECT_NEAR(c->position().x, 150 + b->getContentSize().width, 1);

  page.createParagraph("A note that is far too long for one row of a page like this.", white, 18, 20);
  tip->updateDialog();
  EXPECT_GT(tip->getContentSize().height, 128 + 36);

  const auto cell = engine::Node::create();
  cell->setContentSize({60, 60});
  cell->setPosition(1100, 0);
  placeTipBeside(tip, cell);
  // The tip is 300 wide and ends where the cell begins: 1100 - 300 = 800.
  EXPECT_EQ(std::pair(tip->boundingBox().x, tip->boundingBox().y), std::pair(800.f, 0.f));
}

TEST_F(Tips, ABoxIsAsWideAsItsLongerTextAndMakesRoomForATitle) {
  const auto box = engine::make<TipView>(touchTips);
  box->setTipInfo(0, "Life", "");
  const engine::Size bare = box->getContentSize();
  box->setTipInfo(1, "Life", "A long title");
  EXPECT_GT(box->getContentSize().width, bare.width + 30);
  EXPECT_EQ(box->getContentSize().height, bare.height + 22);
}

TEST_F(Tips, ShortLinesNameAWeaponsAccuracyLastAndItsNeedInRed) {
  const GGoods sword(1, 2500, ""), charm(3, 3, "");
  EXPECT_EQ(StringTool::getEquipDisplayLine1(&sword), "Weight 9 Durability 3/5");
  EXPECT_EQ(StringTool::getEquipDisplayLine1(&charm), "Weight 0 Durability 3/9000");
  // For a weapon the attack has a line to itself and accuracy and luck go to the next. For cell 3
  // all of them stand on one line, in another order, and the next stays empty.
  EXPECT_EQ(StringTool::getEquipDisplayLine2(&sword, LocWeapon), "Attack 0-4 ");
  EXPECT_EQ(StringTool::getEquipDisplayLine3(&sword, LocWeapon), "Accuracy +5 Luck +2 ");
  EXPECT_EQ(StringTool::getEquipDisplayLine2(&sword, EquipLoc(3)), "Luck +2 Accuracy +5 Attack 0-4 ");
  EXPECT_EQ(StringTool::getEquipDisplayLine3(&sword, EquipLoc(3)) + StringTool::getEquipDisplayLine1(nullptr), "");

  engine::Label* label = UITools::createLabel(tip, "", 12, engine::color::blue);
  // The sword needs an attack of 7: with 6 the text is red, with 7, just enough, it is white.
  for (auto [attack, color] : {std::pair{6, engine::Color4B{203, 0, 0}}, {7, engine::color::white}}) {
    hero.attributes[5] = attack;
    StringTool::setNeedDisplay(&sword, label);
    EXPECT_EQ(label->getString(), "Needs attack 7");
    EXPECT_EQ(label->textColor(), color);
  }
  // The label still holds the sword's text, which has to go even when there is nothing to put in
  // its place.
  StringTool::setNeedDisplay(&charm, label);
  EXPECT_EQ(label->getString(), "");
}
