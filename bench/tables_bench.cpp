// The largest table that is delivered.
#include <string>

#include "Goal.h"
#include "data/GGoodsConfigMgr.h"

namespace {

/// 20,000 rows with the keys that goods usually have.
std::string goodsTable() {
  // The text is one JSON array. Rows after the first bring their own comma, so none is left before
  // the closing bracket.
  std::string text = "[";
  for (int i = 0; i < 20000; ++i) {
    const std::string number = std::to_string(i);
    if (i) text += ",\n";
    text += R"({"id":")" + number + R"(","name":"goods )" + number +
            R"(","dispname":"Moon Sabre","type":"4","modal":"sabre_)" + number + R"(","modalid":")" + number;
    // In a raw string the \n stays as two characters, which JSON reads as a line break within the
    // note.
    text +=
        R"(","note":"Forged at\nthe north wall.","cantrade":"1","cansell":"1","canthrow":"1","candestroy":"1","canrepair":"1",)"
        R"("loc":"0|28","duration":"40000","weight":"24","lvneed":"40","quality":"2","atk":"18|46","Def":"0|2","hit":"2",)"
        R"("lucky":"1","suits":"1|7","autopick":"1","showname":"1","usesound":"12"})";
  }
  return text + "]";
}

}  // namespace

static void ReadGoods(benchmark::State& state) {
  const std::string text = goodsTable();
  auto* goods = GSET::GGoodsConfigMgr::getInstance();
  measure(state, 0.15, [&] { goods->Read(text.data(), int(text.size())); });
  // This is the last row, so finding it under its name shows that the table was read to its end.
  // The text itself is built before the measuring.
  if (goods->getGoodsId("goods 19999") != 19999) state.SkipWithError("the table was not read");
}
BENCHMARK(ReadGoods)->Unit(benchmark::kMillisecond);
