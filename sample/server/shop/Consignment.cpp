// Merchants take coins on consignment. They keep them: nothing is paid out.
#include <ctime>

#include "sample/server/World.h"

namespace sample {
namespace {

using engine::Json;

// Sends the merchants and a hero's own records on entering, and takes orders in submit(). What it
// sends goes through one Lua message, whose first byte, a Kind, tells the client what the JSON is.
class Consignment : public Topic {
 public:
  explicit Consignment(World& world) : Topic(world) { on(ExtRequestId::ConsignSubmit, &Consignment::submit); }

  void entered(Hero& hero) override {
    if (hero.isTownsman()) return;
    tell(hero, Merchants, merchants_);
    // Asks contains() first, since the index operator would create an empty record.
    if (records_.contains(&hero)) tell(hero, Records, records_[&hero]);
  }

 private:
  enum Kind { Merchants, Records, Submitted };
  static constexpr int recordsKept = 50;

  static void tell(Hero& hero, Kind kind, const Json& what) {
    hero.tell(Message(ExtNotifyId::Lua).u8(kind).s16(what.print()));
  }

  static void answer(Hero& hero, Result result, const std::string& message) {
    Json reply;
    reply.set("code", int(result));
    reply.set("message", message);
    tell(hero, Submitted, reply);
  }

  std::string nameOf(const std::string& merchantId) const {
    Json merchant;
    for (int i = 0; merchants_.Get(i, merchant); ++i)
      if (merchant.value("mid", "") == merchantId) return merchant.value("name", "");
    // Empty stands for an unknown merchant, and submit() refuses the order on it.
    return "";
  }

  std::string timeText() const {
    // The world's clock counts milliseconds, time_t seconds. The text is in UTC, such as "12-31
    // 23:59", and strftime() returns its length for the string.
    const time_t now = world.now() / 1000;
    tm parts{};
    char text[20];
    return {text, strftime(text, sizeof text, "%m-%d %H:%M", gmtime_r(&now, &parts))};
  }

  void submit(Hero& hero, Fields fields) {
    // Skips a byte that isn't used; the order's text comes after it.
    fields.u8();
    const Json order(fields.s16());
    const std::string merchant = nameOf(order.value("merchantId", ""));
    const int64_t coins = order.value("gold", int64_t{0});
    // The sum must be above 0: it is negated for addGold(), so a negative one would pay the hero.
    if (merchant.empty() || coins <= 0) return answer(hero, Refused, "No merchant takes this order.");
    if (!hero.addGold(-coins)) return answer(hero, NoGold, "You have too few coins.");

    Json record, records, older;
    record.set("time", timeText());
    record.set("gold", coins);
    // Cuts the client's text to 80 bytes, which bounds what is stored and sent.
    record.set("name", order.value("name", "").substr(0, 80));
    record.set("merchantname", merchant);
    records.append(record);
    // The new record comes first, followed by at most 49 older ones, so the list stays within
    // recordsKept and the oldest drops out.
    for (int i = 0; i + 1 < recordsKept && records_[&hero].Get(i, older); ++i) records.append(older);
    tell(hero, Records, records_[&hero] = records);
    answer(hero, Done, merchant + " has taken your coins.");
  }

  const Json merchants_ = readData("world/shop.json").value("merchants", Json());
  std::map<const Hero*, Json> records_;  // newest first
};

const Topic::Entry<Consignment> entry;

}  // namespace
}  // namespace sample
