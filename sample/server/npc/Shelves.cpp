// The shops of the classic interfaces: a list of kinds, and of each kind some pieces to choose from.
#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

// showKinds() fills each shelf up to this number.
constexpr int piecesOfAKind = 12;

// "openShop" fills the shelves and lists the kinds; the client then asks for the pieces of one
// kind and buys by piece number. Shelves belong to an NPC and a kind and are shared by all
// customers, so a piece may be gone when a second hero asks for it. sell() then answers
// NoSuchGoods.
class Shelves : public Topic {
 public:
  explicit Shelves(World& world) : Topic(world) {
    on(ExtRequestId::NPCGoods, &Shelves::showPieces);
    on(ExtRequestId::NPCBuy, [this](Hero& hero, Fields fields) {
      // shelfOf() takes the fields by reference and reads two numbers, so the piece has to be read
      // after it.
      Shelf* shelf = shelfOf(hero, fields);
      const int piece = fields.u16();
      hero.tell(Message(ExtNotifyId::NPCBuyResponse).u16(piece).u8(sell(hero, shelf, piece)));
    });
    on(ExtRequestId::NPCBuyAuto, [this](Hero& hero, Fields fields) {
      Shelf* shelf = shelfOf(hero, fields);
      // Takes the piece with the lowest number. 0 is no piece's number, so an empty shelf ends in
      // NoSuchGoods, and a missing one in TooFar.
      const Result result = sell(hero, shelf, shelf && !shelf->pieces.empty() ? shelf->pieces.begin()->first : 0);
      hero.tell(Message(ExtNotifyId::NPCBuyAutoResp).u16(shelf ? shelf->kind : 0).u8(result));
    });
  }

  void start() override {
    world.topic<Npcs>().onWord("openShop", [this](Hero& hero, Npc& npc, const std::string&) {
      showKinds(hero, npc);
      return "";
    });
  }

 private:
  struct Shelf {
    int kind = 0, price = 0;  // of a new piece
    std::map<int, Goods> pieces;

    int priceOf(const Goods& goods) const {
      // In proportion to what is left: at a price of 1000, a piece with 1600 of 2000 costs 800.
      // The product is made in 64 bits, as it can exceed an int. Goods without durability cost the
      // full price.
      return goods.durationMax ? int(int64_t(price) * goods.count / goods.durationMax) : price;
    }
  };

  /// The shelves are filled up for each customer. Some of the equipment is second-hand, and cheaper.
  void showKinds(Hero& hero, const Npc& npc) {
    Message list(ExtNotifyId::NPCBuyNotify);
    list.u16(npc.id).u8(npc.description.value("wares", engine::Json()).size());
    each(npc.description, "wares", [&](const engine::Json& ware) {
      Shelf& shelf = shelves_[{npc.id, ware.value("goods", 0)}];
      shelf.kind = ware.value("goods", 0);
      shelf.price = ware.value("price", 0);
      while (shelf.pieces.size() < piecesOfAKind) {
        Goods goods = Goods::fresh(shelf.kind);
        // Pieces lose 0, 1, 2 or 3 tenths in turn: with durationMax 2000 that is 0, 200, 400, 600.
        // Where durationMax is 0 nothing is taken off.
        goods.count -= goods.durationMax / 10 * int(shelf.pieces.size() % 4);
        // Runs from 1 to 65535 and then back to 1, so it fits the u16 of the messages and is never
        // 0. One counter serves all shelves.
        lastPiece_ = lastPiece_ % UINT16_MAX + 1;
        shelf.pieces[lastPiece_] = goods;
      }
      list.u16(shelf.kind).u32(uint32_t(shelf.price));
    });
    hero.tell(list);
  }

  /// Of the NPC and the kind with which a request begins.
  Shelf* shelfOf(const Hero& hero, Fields& fields) {
    const int npc = fields.u16(), kind = fields.u16();
    const auto found = shelves_.find({npc, kind});
    // A shelf exists once somebody has opened that shop; the hero must still have the NPC in view
    // at each request.
    return found != shelves_.end() && Npcs::inViewOf(hero, npc) ? &found->second : nullptr;
  }

  void showPieces(Hero& hero, Fields fields) {
    // Reads from a copy, so that shelfOf() still finds the NPC's id at the front.
    const int npc = Fields(fields).u16();
    const Shelf* shelf = shelfOf(hero, fields);
    const int lines = fields.u8(), wanted = fields.u8();
    // Must come before the next line, which divides by lines.
    if (!shelf || !lines) return;
    // Clamps to the last page. With 12 pieces and 5 lines that is 11 / 5 = 2, so a wish for page 7
    // gives page 2, which holds 12 - 10 = 2 pieces. An empty shelf gives page 0 with none.
    const int total = int(shelf->pieces.size()), page = std::min(wanted, std::max(0, total - 1) / lines);
    const int count = std::min(lines, total - page * lines);
    Message list(ExtNotifyId::NPCSell2Level);
    list.u16(npc).u16(shelf->kind).u16(total).u8(page).u8(count);
    auto piece = std::next(shelf->pieces.begin(), page * lines);
    for (int line = 0; line < count; ++line, ++piece) {
      const Goods& goods = piece->second;
      list.u16(piece->first).u16(goods.count).u32(uint32_t(shelf->priceOf(goods))).s8(goods.attributes);
    }
    hero.tell(list);
  }

  static Result sell(Hero& hero, Shelf* shelf, int piece) {
    if (!shelf) return TooFar;
    if (!shelf->pieces.contains(piece)) return NoSuchGoods;
    const Goods goods = shelf->pieces[piece];
    if (!hero.hasRoomFor({goods})) return BagFull;
    // The last check, because it already takes the gold; whatever can refuse the sale stands
    // before it.
    if (!hero.addGold(-shelf->priceOf(goods))) return NoGold;
    hero.give(goods);
    shelf->pieces.erase(piece);
    return Done;
  }

  std::map<std::pair<int, int>, Shelf> shelves_;  // by NPC and kind
  int lastPiece_ = 0;
};
const Topic::Entry<Shelves> entry;

}  // namespace
}  // namespace sample
