// All delivered tables: those of the sample world answer, and broken ones do no harm.
#include <gtest/gtest.h>

#include "data/Table.h"
#include "engine/io/json.h"
#include "sample/pack/Pack.h"
#include "support/Damage.h"
#include "support/LogLines.h"
#include "support/SampleTables.h"

namespace {

// The table inside ../world.json is the member "servers", so it is parsed out and printed again;
// what a test gets for it is therefore not the file byte for byte.
std::string delivered(const SampleTable& table) {
  const std::string text = pack::readFile(SAMPLE_DATA "config/" + std::string(table.file));
  return table.file == std::string("../world.json") ? engine::Json(text).value("servers", engine::Json()).print()
                                                    : text;
}

void feed(const SampleTable& table, const std::string& text) {
  // a buffer of its own, so that reading past its end is seen
  const std::vector<char> bytes(text.begin(), text.end());
  // A vector has no closing zero behind its last byte as a string has, so a reader must go by the
  // length alone.
  table.read(bytes.data(), int(bytes.size()));
}

// The search goes on behind what was put in, because `by` may itself contain `word`: `": "`
// becomes `": 7, "x": "`, which ends in the same four characters and would otherwise be replaced
// without end. `word` must not be empty, as it would be found again at each step.
std::string replaced(std::string text, const std::string& word, const std::string& by) {
  for (size_t at = 0; (at = text.find(word, at)) != text.npos; at += by.size()) text.replace(at, word.size(), by);
  return text;
}

/// The table again and again, until it has as many rows as one can be delivered with.
std::string longest(const std::string& table) {
  // The table needs at least one row, as the number of rows is a divisor below and the step of the
  // loop.
  const int rows = engine::Json(table).size();
  // Takes what lies between the first character, which must be the opening bracket, and the last
  // closing one: "[1,2]" gives "1,2", and a line end behind the bracket falls away.
  const std::string content = table.substr(1, table.rfind(']') - 1);
  std::string text = "[" + content;
  text.reserve((content.size() + 1) * size_t(65'535 / rows + 2));
  // Whole copies are added, so the count may pass the limit by up to rows - 1: 4 rows end at
  // 65,536, 3 rows at exactly 65,535.
  for (int count = rows; count < 65'535; count += rows) (text += ",") += content;
  text += "]";
  return text;
}

}  // namespace

TEST(Tables, OfTheSampleWorldAnswerEveryLookUp) {
  for (auto& table : sampleTables()) feed(table, delivered(table));
  for (auto& table : sampleTables()) EXPECT_TRUE(table.answers()) << table.file;
}

TEST(Tables, PassOverAByteOrderMarkAndCommentsAsTheEngineDoes) {
  struct Row {
    std::string name;
  };
  constexpr GSET::Column<Row> columns[] = {{"name", GSET::into<&Row::name>}};
  const std::pair<std::string, const char*> cases[] = {
      {"\xEF\xBB\xBF[{\"name\": \"a\"}]", "a"},
      {"// \"first\"\r[/*/ ] **/ {\"name\" /**/ : // }\n \"a\"} /* , */] // last", "a"},
      {R"([{"other": [1 /* ]" */, 2] /* } */, "name": "http://a/*b*/"}])", "http://a/*b*/"},
      {R"([{"name": "a"} /* never closed ])", ""},
      {R"([{"name": "a"} / ])", ""},
  };
  const LogLines log;
  for (auto& [text, name] : cases) {
    const auto rows = GSET::readRows("table", text.data(), int(text.size()), columns);
    EXPECT_EQ(rows.empty() ? "" : rows[0].name, name) << text;
    engine::Json first;
    engine::Json(text).Get(0, first);
    EXPECT_EQ(first.value("name", ""), name) << text;
  }
}

TEST(Tables, SurviveWhateverIsDelivered) {
  const LogLines log;
  for (auto& table : sampleTables()) {
    const std::string whole = delivered(table);
    ASSERT_FALSE(whole.empty()) << table.file;
    feed(table, whole);  // some tables keep what they read first
    readDamaged(whole, [&](const std::string& damaged) { feed(table, damaged); });
    // Each text is well formed but unexpected, or breaks off inside a string or an escape. None
    // has to give an answer; the tables only have to outlive them.
    const std::string others[] = {
        replaced(whole, "\": \"", "\": 7, \"x\": \""),  // numbers in place of texts, and members that nobody knows
        replaced(whole, "\": \"", "\": \"99999"),       // numbers out of range
        replaced(whole, "\": \"", "\": \"-"),
        replaced(whole, "\"", ""),
        replaced(whole, "{", "["),
        "{}",
        "7",
        "[7, null, [], \"\", {}, {\"id\": {}}]",
        "[{\"id\": \"\\u12\"}]",
        "[{\"name\": \"\\",
        "\"",
        "\0\xff\xfe",
    };
    for (const std::string& text : others) feed(table, text);
    // The good text comes last, so that the look-ups below show whether anything broken was left
    // behind.
    feed(table, whole);
  }
  for (auto& table : sampleTables()) EXPECT_TRUE(table.answers()) << table.file << " after it was read again";
  // So many lines show that the damage does reach the reader, and that refusals of one file are
  // not folded into a single line.
  EXPECT_GT(log.count("cfg_goods.json cannot be read"), 100);
}

TEST(Tables, MayHave65535Rows) {
  for (auto& table : sampleTables()) {
    const std::string whole = delivered(table);
    // longest() cuts off the outer brackets, so tables that are no array are left out. The
    // repeated rows carry the same ids again, and look-ups must cope with such duplicates.
    if (!whole.starts_with('[')) continue;
    feed(table, longest(whole));
    EXPECT_TRUE(table.answers()) << table.file;
  }
}
