// The word filter, and documents as large as the largest tables.
#include <string>
#include <vector>

#include "Goal.h"
#include "base/DFAMgr.h"
#include "engine/base/utf8.h"
#include "engine/io/json.h"

namespace {

// Times the filtering of a chat line and the reading of a large JSON table, whose input is built
// before the measuring starts. The words and the chat lines both take their characters from
// chinese(), which maps numbers to 3,000 code points, so the numbers alone decide which words a
// line contains.
std::string chinese(int number) { return engine::toUtf8(char32_t(0x4e00 + number % 3000)); }

/// 10,000 words of two to four characters; many begin alike.
const GSET::DFAMgr& filter() {
  static const auto* filter = [] {
    std::string words;
    for (int i = 0; i < 10000; ++i) {
      if (i) words += ',';
      // Words 0, 2500, 5000 and 7500 all begin with character 0 but go on in steps of 7, 8, 9 and
      // 10: word 0 is 0, 7 and word 2500 is 0, 8, 16.
      for (int length = 0; length < 2 + i % 3; ++length) words += chinese(i % 2500 + length * (i / 2500 + 7));
    }
    auto* made = new GSET::DFAMgr;
    made->read(words.data(), int(words.size()));
    return made;
  }();
  return *filter;
}

void ChatLine(benchmark::State& state, int (*character)(int position)) {
  std::string line;
  for (int i = 0; i < 100; ++i) line += chinese(character(i));
  // Builds the filter here, outside the measured part.
  filter();
  measure(state, 20e-6, [&] {
    std::string text = line;
    filter().replaceWords(text);
    benchmark::DoNotOptimize(text);
  });
}
// No word has a character beyond number 2529.
BENCHMARK_CAPTURE(ChatLine, CleanText, [](int position) { return 2600 + position; });
// Neighbours are 11 apart, a step that no word takes.
BENCHMARK_CAPTURE(ChatLine, EachCharacterBeginsAWord, [](int position) { return position * 11 % 2500; });
// The first 2,500 words take steps of 7 too: 7, 14, 21 is word 7.
BENCHMARK_CAPTURE(ChatLine, FullOfWords, [](int position) { return position * 7; });

struct Goods {
  std::string name;
  short low, high;
  std::vector<unsigned short> places;
  unsigned values[27];
};

void GoodsDocument(benchmark::State& state) {
  std::string text = "[";
  std::vector<std::string> keys;
  // Must match the length of Goods::values, which is filled by the index of the key.
  for (int i = 0; i < 27; ++i) keys.push_back("value" + std::to_string(i));
  for (int row = 0; row < 20000; ++row) {
    text += row ? ",{" : "{";
    text += R"("name":"木剑)" + std::to_string(row) + R"(","range":"3|12","places":"1|2|3")";
    for (auto& key : keys) text += ",\"" + key + "\":\"" + std::to_string(row % 977) + '"';
    text += '}';
  }
  text += ']';

  measure(state, 0.15, [&] {
    const engine::Json document(text);
    std::vector<Goods> table(size_t(document.size()));
    for (int row = 0; row < document.size(); ++row) {
      engine::Json entry;
      document.Get(row, entry);
      Goods& goods = table[size_t(row)];
      entry.Get("name", goods.name);
      entry.Get("range", goods.low, goods.high);
      entry.Get("places", goods.places);
      for (size_t i = 0; i < keys.size(); ++i) entry.GetCompatible(keys[i], goods.values[i]);
    }
    benchmark::DoNotOptimize(table);
  });
}
BENCHMARK(GoodsDocument)->Unit(benchmark::kMillisecond);

}  // namespace
