/*
 * Plays the server's messages about the shop, consignments, scripts and payment into the models,
 * and checks what the player would see and what is sent back. The view structs are hooked into a
 * model's notify pointer and hold the last state it reported. Questions to the player go through
 * SaidDialogs, where said is the text and yes and type are the replies, while chat lines are
 * collected by ChatLines. Requests are checked through sent and lastSent, so a test calls
 * forgetSent before the step it wants to watch.
 */
#include "data/GShopGoodsConfigMgr.h"
#include "engine/io/http.h"
#include "engine/io/platform.h"
#include "model/entry/AreaModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "model/shop/ConsignModel.h"
#include "model/shop/PayModel.h"
#include "model/shop/ShopModel.h"
#include "net/Hearing.h"
#include "net/HttpMgr.h"
#include "support/game/ChatLines.h"
#include "support/game/SaidDialogs.h"

using GMODEL::models;
using testing::IsEmpty;

namespace {

// These stand in for the windows, and keep what they were told last.
struct ShopView : GMODEL::ShopNotify {
  using Line = const std::string&;
  void updateDisplay(const Offers&, Line text, int) override { page = text; }
  void updateTreasure(const Offers&) override {}
  // The index reported here is what a test passes on to buy, as a window would.
  void onGoodsSelected(const GSET::GShopGoodsConfig*, int index, bool) override { marked = index; }

  std::string page;
  int marked = -1;
};

struct ConsignView : GMODEL::ConsignNotify {
  void updateBusinessman(const std::vector<BusinessMan>& merchants) override {
    names.clear();
    // Joined names show the whole order in one string, such as "ABxy".
    for (const BusinessMan& merchant : merchants) names += merchant.name;
  }
  void updateRecord(const std::vector<ConsignRecord>& list) override { records = list; }
  void onBusinessManSelected(int, const std::string&) override {}
  void notifyOpenView(bool open) override { isOpen = open; }

  std::string names;
  std::vector<ConsignRecord> records;
  bool isOpen = false;
};

struct PayView : GMODEL::PayNotify {
  void updateDisplay(const std::string& text, const std::string&, const std::string&) override { gems = text; }
  void notifyOpenView(bool) override {}
  std::string gems;
};

struct ShopMessages : Hearing, SaidDialogs {
  void hearConsign(int kind, const char* text) { hear(extended(Notify::Lua).u8(kind).s16(text)); }
  ChatLines chat;
};

}  // namespace

TEST_F(ShopMessages, WhatIsChosenOnALaterPageIsBoughtInACountThatFits) {
  std::string table = "[";
  // Eleven goods of one name come before the potion, which makes it number 12 and the second on
  // page two.
  for (int i = 0; i < 11; ++i) table += R"({"typeId":"0","goodsName":"Jade","gem":"1"},)";
  table += R"({"typeId":"0","goodsName":"Red Potion","gem":"2"}])";
  GSET::GShopGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  ShopView view;
  auto& shop = *models()->getShopModel();
  shop.notify = &view;
  shop.open();
  // Paging stops at both ends: prePage stays on page 1, and the second nextPage below stays on
  // page 2.
  shop.prePage();
  EXPECT_EQ(view.page, "1/2");
  shop.nextPage();
  shop.nextPage();
  EXPECT_EQ(view.page, "2/2");

  shop.selectGoods(1);
  shop.buy(view.marked, false);
  ASSERT_EQ(said, "Buy Red Potion ?");
  forgetSent();
  // Cut to 16 bits, 65537 would become an order for 1 piece, so it has to be refused rather than
  // shortened.
  for (const char* typed : {"0", "-1", "65537"}) type(typed);
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_THAT(said, testing::HasSubstr("65,535"));
  type("65535");
  const auto order = lastSent(GNET::ExtRequestId::ShopBuy);
  // Both numbers go out as 16 bits. The casts undo the signed reading, in which 65535 would be -1.
  EXPECT_EQ(uint16_t(order->readChar16()), 12);
  EXPECT_EQ(uint16_t(order->readChar16()), 65535);

  hear(extended(Notify::ShopBuyResponse).u16(12).u16(1).u8(46));
  EXPECT_EQ(said, GSET::text("buy_error_gem"));
  chat.take();
  // The count is added to the chat line only when more than one piece was bought.
  for (int count : {1, 3}) hear(extended(Notify::ShopBuyResponse).u16(12).u16(count).u8(0));
  EXPECT_THAT(chat.take(), ElementsAre("You bought Red Potion", "You bought Red Potion*3"));
}

TEST_F(ShopMessages, WhatHasComeOfAPurchaseIsToldOverTheShopThatCoversTheChat) {
  constexpr int bagFull = 29;
  // Five kinds of purchase carry the same result code at different places in their messages, and
  // each has to end in the same tip.
  for (const Message& refusal :
       {extended(Notify::ShopBuyResponse).u16(12).u16(1).u8(bagFull),
        extended(Notify::NPCBuyResponse).u16(55).u8(bagFull), extended(Notify::NPCBuyAutoResp).u16(12).u8(bagFull),
        extended(Notify::StallBuyResp).u16(7).u8(1).u8(bagFull), extended(Notify::TGStallBuyResp).u8(bagFull)}) {
    hear(refusal);
    EXPECT_THAT(std::exchange(tips, {}), ElementsAre("Your bag is full.")) << refusal.id();
  }
  hear(extended(Notify::ShopBuyResponse).u16(12).u16(3).u8(0));
  EXPECT_THAT(tips, ElementsAre("You bought Red Potion*3"));
}

TEST_F(ShopMessages, PinnedMerchantsComeFirstAndOnlySuccessClosesTheWindow) {
  ConsignView view;
  auto& model = *models()->getConsignModel();
  model.notify = &view;
  hearConsign(0, R"([{"name":"x"},{"name":"A","btop":true},{"name":"y"},{"name":"B","btop":true}])");
  std::set<std::string> orders;
  // Merchants that aren't pinned may change places from one opening to the next, while A and B
  // stay in front. The set gathers every order seen. If both were equally likely, 60 openings
  // would miss one with a chance of 2 in 2^60.
  for (int i = 0; i < 60; ++i) model.openConsign(true), orders.insert(view.names);
  EXPECT_THAT(orders, ElementsAre("ABxy", "AByx"));

  // Five billion doesn't fit into 32 bits, so the gold must be read into a wider number.
  hearConsign(1, R"([{"gold":5000000000}])");
  EXPECT_EQ(view.records.at(0).gold, 5'000'000'000);
  // An object where a list is expected empties the records instead of leaving the old ones on
  // show.
  hearConsign(1, R"({"gold":1})");
  EXPECT_THAT(view.records, IsEmpty());

  // A missing code or unreadable text must not count as code 0, or the window would close on a
  // failure.
  for (const char* refusal : {R"({"code":3})", "{}", "nonsense"}) hearConsign(2, refusal);
  EXPECT_TRUE(view.isOpen);
  hearConsign(2, R"({"code":0})");
  EXPECT_FALSE(view.isOpen);
}

TEST_F(ShopMessages, AConsignmentIsPaidForOnceHoweverOftenOneAsksForItMeanwhile) {
  ConsignView view;
  auto& model = *models()->getConsignModel();
  model.notify = &view;
  forgetSent();
  const auto consign = [&] { model.confirmConsign("wu", "Wu", "1000", "m1"), yes(); };
  // The second round comes before any answer to the first, so its yes sends nothing.
  for (int i = 0; i < 2; ++i) consign();
  EXPECT_EQ(sent().size(), 1u);
  // This question is still open when the answer to the first order arrives, and the answer takes
  // it away. The next consign then starts anew and is sent.
  model.confirmConsign("wu", "Wu", "1000", "m1");
  hearConsign(2, R"({"code":0})");
  EXPECT_EQ(said, "") << "the question has gone";
  consign();
  EXPECT_EQ(sent().size(), 2u);
  // Without an answer the model must not stay blocked for good: 5 seconds later a new order goes
  // out.
  engine::Clock::advance(5000);
  consign();
  EXPECT_EQ(sent().size(), 3u) << "the answer was lost";
}

TEST_F(ShopMessages, AScriptSaysALineAndMaySetAValue) {
  const auto notice = [](int kind, const char* line, const char* value) {
    return extended(Notify::ScriptNotify).u8(kind).s8(line).s8("lamps").s16(value);
  };
  chat.take();
  hear(notice(1, "Lit", "3"));
  // Kind 0 only says its line, so the value stays at 3. The cut message and the custom one after
  // it must change neither the value nor the chat.
  hear(notice(0, "Out", "4"));
  hearCut(notice(1, "Cut", "5"));
  hear(extended(Notify::LuaCustomMessage).s8("lamps").s16("6"));
  EXPECT_EQ(GCORE::GUserLocalMgr::getInstance()->getScriptCfg("lamps"), "3");
  EXPECT_THAT(chat.take(), ElementsAre("Lit", "Out"));
}

TEST_F(ShopMessages, ATypedAmountIsShownInGemsBeyond32Bits) {
  PayView view;
  auto& model = *models()->getPayModel();
  model.payNotify = &view;
  models()->getAreaModel()->rechargeRatio = "2000";
  // None of these may reach the view: empty, zero, not a plain number, negative or too large.
  for (const char* typed : {"", "0", "12a", "-5", "99999999999"}) model.confirmMoneyInput(typed);
  EXPECT_EQ(view.gems, "");
  // 9,999,999 times the ratio of 2,000 is 19,999,998,000, far above the 4,294,967,295 that 32 bits
  // can hold.
  model.confirmMoneyInput("9999999");
  EXPECT_EQ(view.gems, "19,999,998,000 Gems");
}

TEST_F(ShopMessages, TheEndpointsReplySaysHowAnOrderIsPaid) {
  std::string paid;
  // The handler notes what the host is given. The other two ways to end are the callbacks passed
  // to handleNewPayInfo below.
  engine::Platform::setHostHandler([&](engine::Str, engine::Str argument) { return paid = std::string(argument); });
  // Empty data leads to the browser, other data goes to the host with its quotes still escaped. A
  // reply without ErrorCode counts as failed, and so does one that never arrived, whatever its
  // body says.
  const std::tuple<bool, const char*, const char*> cases[] = {
      {true, R"({"ErrorCode":0,"Data":""})", "browser"},
      {true, R"({"ErrorCode":0,"Data":"a\"b"})", R"({"payType":2,"payInfo":"a\"b"})"},
      {true, R"({"ErrorCode":1,"Data":"x"})", "failed"},
      {true, R"({"Data":"x"})", "failed"},
      {true, "<html>", "failed"},
      {false, R"({"ErrorCode":0})", "failed"}};
  for (const auto& [arrived, body, expected] : cases) {
    paid.clear();
    GNET::HttpMgr::handleNewPayInfo(
        {.succeeded = arrived, .body = body}, [&] { paid = "browser"; }, [&] { paid = "failed"; });
    EXPECT_EQ(paid, expected) << body;
  }
  // The handler holds a reference to the local paid, so it has to go before the test returns.
  engine::Platform::setHostHandler({});
}
