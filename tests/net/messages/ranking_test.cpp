/*
 * Feeds ranking lists to the model as network messages and checks the pages it hands to its view.
 * hearWarriors builds a list of any length, the model cuts it into pages of ten, and updateHuman
 * copies the one shown into page. The later tests move the clock to see when a list is shown from
 * memory and when it is requested anew.
 */
#include "engine/base/clock.h"
#include "model/ModelManager.h"
#include "model/ranking/RankModel.h"
#include "net/Hearing.h"

using GMODEL::RankModel;

namespace {

struct RankMessages : Hearing, GMODEL::RankNotify {
  RankMessages() { model.notify = this; }
  void updateHuman(std::span<const RankItem> rows) override { page.assign(rows.begin(), rows.end()); }
  void onTabSelected(unsigned char) override {}
  void hearWarriors(int count) {
    Message list = extended(::Notify::RanklistWarriorResponse).u16(count);
    // Row 1 has been reborn twice, so its level text differs from the others. Row 12 is the hero,
    // which puts myRank on the page that starts at 11.
    for (int i = 1; i <= count; ++i) list.s8(i == 12 ? hero.getName() : "Other").u16(50).u16(i == 1 ? 2 : 0);
    hear(list);
  }

  RankModel& model = *GMODEL::models()->getRankModel();
  std::vector<RankItem> page;
};

TEST_F(RankMessages, PagesEndWhereTheListDoes) {
  hearWarriors(25);
  EXPECT_EQ(page.at(0).levelText, "2x reborn 50 Lv");
  EXPECT_EQ(page.at(1).levelText, "50 Lv");
  // Each turn starts where the one before it ended. 25 rows make pages from 1, 11 and 21, the last
  // with 5 rows.
  const std::tuple<void (RankModel::*)(), int, size_t> turns[] = {
      {&RankModel::prePage, 1, 10},  {&RankModel::nextPage, 11, 10}, {&RankModel::lastPage, 21, 5},
      {&RankModel::nextPage, 21, 5}, {&RankModel::myRank, 11, 10},   {&RankModel::prePage, 1, 10}};
  for (const auto& [turn, first, rows] : turns) {
    (model.*turn)();
    EXPECT_EQ(page.at(0).rank, first);
    EXPECT_EQ(page.size(), rows);
  }
  page.clear();
  model.firstPage();  // it is shown already, and keeps its marks
  EXPECT_TRUE(page.empty());
  hearWarriors(0);
  for (const auto& turn : turns) (model.*std::get<0>(turn))();
  EXPECT_TRUE(page.empty());
}

TEST_F(RankMessages, AListIsKeptForAnHour) {
  model.showRank(RankModel::Warrior);
  hearWarriors(25);
  // After 3,599 seconds the list is still good and opens at rank 1. Two more make 3,601, and the
  // page stays at 21, where lastPage left it.
  for (const auto& [ms, first] : {std::pair(3'599'000, 1), std::pair(2'000, 21)}) {
    model.lastPage();
    engine::Clock::advance(ms);
    model.showRank(RankModel::Warrior);
    EXPECT_EQ(page.at(0).rank, first);  // an old list isn't shown again
  }
}

TEST_F(RankMessages, AListWhoseAnswerWasLostIsAskedForAgain) {
  model.showRank(RankModel::Warrior);
  // One second after the request the answer may still come, so nothing is sent. After 61 seconds
  // it is requested once more.
  for (const auto& [ms, times] : {std::pair(1'000, 0), std::pair(60'000, 1)}) {
    forgetSent();
    engine::Clock::advance(ms);
    model.showRank(RankModel::Warrior);
    EXPECT_EQ(std::ranges::count(sent(), GNET::ExtRequestId::RanklistWarrior), times);
  }
}

}  // namespace
