// The pedlar, the smith and the keeper: what they sell, buy and mend, and the keeper's games of chance.
#include <set>

#include "base/GRand.h"
#include "base/StringTool.h"
#include "sample/server/World.h"
#include "sample/server/goods/Carrying.h"
#include "sample/server/npc/Npcs.h"
#include "sample/server/npc/Prices.h"

namespace sample {
namespace {

constexpr int treasureNpc = 10101, treasureDraw = 10102, compassNpc = 10555;
// Draws have the bounds 0 and 7; index 8 of the prize list is the prize without a draw.
constexpr int prizeCount = 8, compassPoints = 10;

void show(Hero& hero, int npc, const std::string& page) {
  hero.tell(Message(ExtNotifyId::NPCResponse).u16(npc).s8("").s16(page));
}

/// Changes no more than this line: a new page would send the goods on the platform back.
std::string remark(const std::string& text) {
  engine::Json line(R"({"lmid": "price"})"), lines, page;
  line.set("text", text);
  lines.append(line);
  page.set("localModify", lines);
  return page.print();
}

// Works mainly through words registered with Npcs, whose talk() sends back what each function
// returns. The treasure game alone listens to NPCRequest itself, because Npcs ignores ids as high
// as treasureNpc. Slot 0 of the Platform is where appraising, selling, inspecting and mending find
// their goods.
class Services : public Topic {
 public:
  explicit Services(World& world) : Topic(world) { on(ExtRequestId::NPCRequest, &Services::playTreasure); }

  void start() override {
    Npcs& npcs = world.topic<Npcs>();
    each(readData("world/services.json"), "npcs", [&](const engine::Json& description) {
      npcs.add(description);
      // The "buy" words are not tied to an NPC: if two entries offer the same goods, the price
      // registered last holds for both.
      each(description, "wares",
           [&](const engine::Json& ware) { offer(ware.value("goods", 0), ware.value("price", 0)); });
    });
    world.topic<Carrying>().admit(Platform, [](auto&&...) { return Done; });

    openPlatform("offer", {3, 4, 8, 9, 12});
    openPlatform("anvil", {4});
    quote("appraise", worth, "I would give you ", "That is no use to me.");
    quote("inspect", repairCost, "Mending it costs ", "There is nothing to mend.");
    npcs.onWord("sell", [](Hero& hero, Npc&, const std::string&) { return sell(hero); });
    npcs.onWord("repair", [](Hero& hero, Npc&, const std::string&) { return repair(hero); });
    npcs.onWord("spin", [](Hero& hero, Npc&, const std::string&) {
      // The result travels as a page of its own under compassNpc. The word still needs an answer,
      // and an empty remark leaves the open page in place.
      show(hero, compassNpc, std::to_string(GBASE::GRand::range(0, compassPoints - 1)));
      return remark("");
    });
    npcs.onWord("chest", [this](Hero& hero, Npc& npc, const std::string&) {
      // Remembered for playTreasure(), whose requests carry treasureNpc instead of the id of the
      // NPC that holds the pages.
      keeper_ = &npc;
      if (rewarded_.contains(hero.name))
        hero.inform("You have had yours.");
      else
        show(hero, treasureNpc, Npcs::page(npc, "box"));
      return "";
    });
  }

  void entered(Hero& hero) override { hero.takeBack(Platform); }

 private:
  void offer(int goodsId, int price) {
    world.topic<Npcs>().onWord("buy" + std::to_string(goodsId), [=](Hero& hero, Npc&, const std::string&) {
      const Goods goods = Goods::fresh(goodsId);
      // Room is checked before payment, so a full bag costs nothing. addGold() with a negative sum
      // is check and payment in one: when it fails, the goods aren't given.
      if (!hero.hasRoomFor({goods}))
        hero.inform("Your bag is full.");
      else if (!hero.addGold(-price))
        hero.inform("You are short of coins.");
      else
        hero.give(goods);
      return remark("");
    });
  }

  void openPlatform(const std::string& word, std::vector<int> types) {
    // Captures by value, because word and types are gone by the time a hero says the word. The
    // accepted types go out ahead of the page that the function returns.
    world.topic<Npcs>().onWord(word, [=](Hero& hero, Npc& npc, const std::string&) {
      Message accepted(ExtNotifyId::NPCFunctionTypesNotify);
      accepted.u8(1).u16(int(types.size()));
      for (int type : types) accepted.u8(type);
      hero.tell(accepted);
      return Npcs::page(npc, word);
    });
  }

  void quote(const std::string& word, int (*priceOf)(const Goods&), const std::string& lead,
             const std::string& refusal) {
    world.topic<Npcs>().onWord(word, [=](Hero& hero, Npc&, const std::string&) {
      const Goods& goods = hero.goodsAt(Platform, 0);
      if (!goods) return remark("Lay it here.");
      // A price of 0 stands for refusal, which lets worth and repairCost share this. Wear of 250
      // costs (250 + 99) / 100 = 3 coins, so each begun hundred counts.
      return remark(priceOf(goods) ? lead + GASSIST::StringTool::i2money(priceOf(goods)) + " coins." : refusal);
    });
  }

  static std::string sell(Hero& hero) {
    // The price has to be taken before remove() empties the slot.
    const int price = worth(hero.goodsAt(Platform, 0));
    if (!price) return remark("I see nothing to buy.");
    hero.remove(Platform, 0);
    hero.addGold(price);
    return remark("A pleasure.");
  }

  static std::string repair(Hero& hero) {
    // A copy, changed and put back once paid for. The cost must be asked before count is raised,
    // since it is 0 for an unworn piece.
    Goods goods = hero.goodsAt(Platform, 0);
    if (!repairCost(goods)) return remark("There is nothing to mend.");
    if (!hero.addGold(-repairCost(goods))) return remark("You are short of coins.");
    goods.count = unworn(goods);
    hero.put(Platform, 0, goods);
    return remark("As good as new.");
  }

  /// Each hero gets one prize: that of its draw, or the one in the middle without a draw.
  void playTreasure(Hero& hero, Fields fields) {
    // keeper_ is null until some hero has said "chest"; after that it is the NPC last asked, for
    // all heroes.
    if (fields.u16() != treasureNpc || !keeper_ || rewarded_.contains(hero.name)) return;
    const std::string word = fields.s8(), page = Npcs::page(*keeper_, "onBoxEnd");
    if (word == "onBoxEnd") return show(hero, treasureNpc, page);
    if (word == "startRandom") {
      // try_emplace() keeps the first draw, so asking again shows the same prize: a hero who drew
      // 3 stays with 3.
      const int prize = drawn_.try_emplace(hero.name, GBASE::GRand::range(0, prizeCount - 1)).first->second;
      return show(hero, treasureDraw, std::to_string(prize));
    }
    const bool hasDrawn = drawn_.contains(hero.name);
    // A hero who has drawn can take only the drawn prize, and one who hasn't only the middle one.
    if (word != (hasDrawn ? "pickRandom" : "pickCenter")) return;
    engine::Json item;
    int goodsId = 0;
    engine::Json(page).value("data", engine::Json()).Get(hasDrawn ? drawn_[hero.name] : prizeCount, item);
    item.GetCompatible("goodId", goodsId);
    // With a full bag the hero isn't marked as rewarded and the draw stays, so the same prize can
    // be fetched later.
    if (!hero.give(Goods::fresh(goodsId))) return hero.inform("Your bag is full.");
    rewarded_.insert(hero.name);
    show(hero, treasureNpc, "");
  }

  const Npc* keeper_ = nullptr;
  std::map<std::string, int> drawn_;
  std::set<std::string> rewarded_;
};
const Topic::Entry<Services> entry;

}  // namespace
}  // namespace sample
