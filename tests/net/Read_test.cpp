/*
 * Checks that read() takes typed fields, nested records, lists and arrays out of a GMsg in the
 * order they were written, and throws CutShort when bytes are missing.
 */
#include "net/Read.h"

#include <gmock/gmock.h>

using namespace GNET;

namespace {

struct Entry {
  Text name;
  Cell cell;
};
struct Record {
  bool flag;
  List<u8, Entry> entries;
  std::array<u16, 2> pair;
  LongText note;
};

// Cuts before writeFinish(), so the frame itself is consistent and only fields are missing. The id
// is read off last, which leaves read() at the first field.
std::unique_ptr<GMsg> sampleWithout(int bytes) {
  // The flag is 2 and must read as true; 0xffff must become the coordinate -1.
  auto msg = std::make_unique<GMsg>(u8{0}, u32{70'000}, u8{2}, u8{2}, "a", u16{1}, u16{0xffff}, "bc", u16{3}, u16{4},
                                    u16{5}, u16{6}, GMsg::LongText{"note"}, u64{1} << 40);
  msg->cutTo(u16(msg->size() - bytes));
  msg->writeFinish();
  msg->nextFrame();
  msg->readChar8();
  return msg;
}

}  // namespace

TEST(Read, TakesFieldsAndRecordsInWireOrder) {
  const auto [first, record, last] = read<u32, Record, u64>(sampleWithout(0).get());
  EXPECT_EQ(first, 70'000u);
  EXPECT_TRUE(record.flag);
  ASSERT_EQ(record.entries.size(), 2u);
  EXPECT_EQ(record.entries[0].cell.y, -1);
  EXPECT_EQ(record.entries[1].name, "bc");
  EXPECT_THAT(record.pair, testing::ElementsAre(5, 6));
  EXPECT_EQ(record.note, "note");
  EXPECT_EQ(last, u64{1} << 40);
}

TEST(Read, NeverReturnsFromAMessageThatIsCutShort) {
  // From an empty payload up to a single missing byte.
  for (int bytes = sampleWithout(0)->size() - GMsg::minFrame; bytes > 0; --bytes)
    EXPECT_THROW((read<u32, Record, u64>(sampleWithout(bytes).get())), CutShort) << bytes;
}
