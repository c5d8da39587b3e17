#include "engine/io/json.h"

#include <gtest/gtest.h>

#include "support/Damage.h"
#include "support/LogLines.h"

using namespace engine;

TEST(Json, ReadsOnlyWhatHasTheRightKind) {
  const Json document(R"({"a":"12","b":300,"c":"3|5|7","d":1.5,"e":true,"f":-1})");
  int whole = 7;
  EXPECT_FALSE(document.Get("a", whole));
  EXPECT_FALSE(document.Get("d", whole));
  EXPECT_FALSE(document.Get("e", whole));
  EXPECT_FALSE(document.Get("absent", whole));
  EXPECT_EQ(whole, 7);
  EXPECT_TRUE(document.GetCompatible("a", whole));
  EXPECT_EQ(whole, 12);
  EXPECT_FALSE(document.GetCompatible("b", whole));
  char low = 0;
  EXPECT_TRUE(document.Get("b", low));
  EXPECT_EQ(low, 44);
  uint64_t wide = 0;
  EXPECT_TRUE(document.Get("f", wide));
  EXPECT_EQ(wide, UINT64_MAX);
  EXPECT_EQ(document.value("b", 0.f), 300.f);
  EXPECT_EQ(document.value("b", "none"), "none");
  EXPECT_EQ(document.value("e", false), true);
}

TEST(Json, ReadsListsAndPairsOfNumbersFromTexts) {
  const Json document(
      R"({"three":"3|5|7","empty":"","gap":"1||2","odd":" a|70000 \n","one":"3","blank":" 3 | 5 ","no":35})");
  const auto list = [&](const char* key) { return document.value(key, std::vector<unsigned short>{99}); };
  using List = std::vector<unsigned short>;
  EXPECT_EQ(list("three"), (List{3, 5, 7}));
  EXPECT_EQ(list("empty"), (List{0}));
  EXPECT_EQ(list("gap"), (List{1, 0, 2}));
  EXPECT_EQ(list("odd"), (List{0, 4464}));
  EXPECT_EQ(list("no"), (List{99}));

  const auto pair = [&](const char* key) {
    short first = 9, second = 9;
    const bool found = document.Get(key, first, second);
    return std::tuple(found, first, second);
  };
  EXPECT_EQ(pair("three"), std::tuple(true, 3, 5));
  EXPECT_EQ(pair("blank"), std::tuple(true, 3, 5));
  EXPECT_EQ(pair("one"), std::tuple(false, 0, 0));
  EXPECT_EQ(pair("no"), std::tuple(false, 0, 0));
}

TEST(Json, PrintsWhatItReadsInTheSameOrder) {
  for (const char* text : {R"({"z":1,"a":[1,-2,3.5,1e+30,true,false,null,"x"],"m":{},"l":[]})", R"("中文\"\\\n\u0001")",
                           "[2.0]", "18446744073709551615"}) {
    EXPECT_EQ(Json(text).print(), text);
  }
  EXPECT_EQ(Json(" { \"a\" : 1 } // said by hand\n").print(), R"({"a":1})");
}

TEST(Json, IsEmptyWhenTheTextIsNone) {
  for (const char* text : {"", "{", "{\"a\":1}}", "nonsense", "[1,]", "{'a':1}"}) {
    Json document("[1]");
    EXPECT_FALSE(document.parse(text, strlen(text))) << text;
    EXPECT_TRUE(document.isEmpty()) << text;
  }
  const auto nested = [](size_t depth) { return Json(std::string(depth, '[') + std::string(depth, ']')); };
  EXPECT_TRUE(nested(200).isArray());
  EXPECT_TRUE(nested(201).isEmpty());
}

TEST(Json, SurvivesDamage) {
  const LogLines log;
  int read = 0;
  const std::string good =
      R"({"name":"a\u4e2d\n","list":[1,-2.5e3,{"id":7,"on":true},{"id":8}],"text":"3|5","none":null})";
  readDamaged(good, [&](const std::string& damaged) {
    Json document(damaged);
    read += !document.isEmpty();
    document.set("name", document.value("text", std::vector<unsigned short>()).size());
    EXPECT_EQ(Json(document.print()).print(), document.print());
  });
  EXPECT_GT(read, 0);
  EXPECT_GT(log.count("a document is broken at byte"), 0);
  for (const char* element : {"{},", "0,", "{\"a\":0},{\"b\":0},"}) {
    std::string many = "[";
    while (many.size() < 1 << 20) many += element;
    many.back() = ']';
    EXPECT_LE(peakMemory([&] { EXPECT_TRUE(Json(many).isArray()); }), 64u << 20) << element;
  }
}

TEST(Json, ReplacesBrokenCharacters) { EXPECT_EQ(Json("[\"a\xff\xe4\xb8z\"]").print(), "[\"a\uFFFD\uFFFD\uFFFDz\"]"); }

TEST(Json, CopiesDoNotSeeLaterChanges) {
  Json document(R"([{"name":"sword","cost":5},{"name":"shield","cost":7}])");
  Json first, second;
  ASSERT_TRUE(document.Get(0, first) && document.Get(1, second));
  first.set("cost", 6);
  first.set("new", first);
  second.remove("name");
  EXPECT_EQ(document.print(), R"([{"name":"sword","cost":5},{"name":"shield","cost":7}])");
  EXPECT_EQ(first.print(), R"({"name":"sword","cost":6,"new":{"name":"sword","cost":6}})");
  EXPECT_EQ(second.print(), R"({"cost":7})");
}

TEST(Json, GrowsFromNothing) {
  Json list;
  for (int i = 0; i < 3; ++i) {
    Json entry;
    entry.set("id", i);
    entry.set("text", "t");
    list.append(entry);
  }
  list.set("no", "object");
  EXPECT_EQ(list.print(), R"([{"id":0,"text":"t"},{"id":1,"text":"t"},{"id":2,"text":"t"}])");
}

TEST(Json, FindsEachOfManyMembers) {
  Json object;
  for (int i = 0; i < 1000; ++i) object.set("key" + std::to_string(i), i);
  object.remove("key500");
  for (const Json& same : {object, Json(object.print())}) {
    EXPECT_EQ(same.size(), 999);
    for (int i = 0; i < 1000; ++i) EXPECT_EQ(same.value("key" + std::to_string(i), -1), i == 500 ? -1 : i);
  }
}

TEST(Json, KeepsApartObjectsWhoseNamesDiffer) {
  const char* text = R"([{"a":1,"b":2},{"a":3},{"a":4,"c":5},{},{"a":6,"c":7,"d":8},{"b":[{"a":9}]}])";
  EXPECT_EQ(Json(text).print(), text);
}
