/*
 * Checks how a message is laid out in bytes and how it is read back, including texts and lists
 * that are too long and reads past the end. frame finishes a written message and copies its bytes,
 * and receive takes such bytes in and stops behind the id, where the fields begin.
 */
#include "net/wire/GMsg.h"

#include <gtest/gtest.h>

using GNET::GMsg;
using namespace std::string_literals;

namespace {

std::string frame(GMsg&& msg) {
  msg.writeFinish();
  return {msg.data(), msg.size()};
}

/// As it comes from a connection.
GMsg& receive(GMsg& msg, const std::string& bytes) {
  msg.clear();
  msg.writeData(bytes.data(), uint16_t(bytes.size()));
  EXPECT_TRUE(msg.nextFrame());
  msg.readChar8();  // the id
  return msg;
}

}  // namespace

TEST(GMsg, WritesLengthIdAndFieldsInOrder) {
  EXPECT_EQ(frame(GMsg(1)), "\x03\0\x01"s);
  EXPECT_EQ(frame(GMsg(GNET::ExtRequestId::AddFriend)), "\x05\0\x82\x2a\0"s);
  // Numbers are sent low byte first. The length 0x12 is 18: 2 + 1 + 1 + 2 + 4 + 8.
  EXPECT_EQ(frame(GMsg(9, uint8_t(255), uint16_t(0xFFFE), uint32_t(7), uint64_t(0x200000001))),
            "\x12\0\x09\xFF\xFE\xFF\x07\0\0\0\x01\0\0\0\x02\0\0\0"s);
  EXPECT_EQ(frame(GMsg(9, "", "沈", GMsg::LongText{"ab"})), "\x0c\0\x09\0\x03沈\x02\0ab"s);
}

TEST(GMsg, SendsTheFirst255EntriesOfAList) {
  const std::string sent = frame(GMsg(9, std::vector<uint16_t>(300, 7)));
  // Three bytes of length and id, one for the count, and 255 entries of two bytes make 514.
  EXPECT_EQ(sent.size(), 3u + 1 + 2 * 255);
  EXPECT_EQ(uint8_t(sent[3]), 255);
}

TEST(GMsg, ReadsWhatIsThereAndNothingBehindTheEnd) {
  GMsg msg;
  // The frame's 11 bytes end with the blank after \x05. The "abc" behind it is in the buffer but
  // must never be read.
  receive(msg, "\x0b\0\x09\xFE\xFF\x02 ab\x05 "s + "abc");
  EXPECT_EQ(msg.readChar16(), -2);
  EXPECT_STREQ(msg.readString8(), " a");
  EXPECT_TRUE(msg.ok());
  EXPECT_EQ(msg.readChar64(), 0) << "3 bytes are left";
  EXPECT_FALSE(msg.ok());
  EXPECT_EQ(msg.readChar8(), 'b') << "a failed read moves nothing";
  EXPECT_STREQ(msg.readString8(), "") << "5 characters are promised, 1 is there";
  // The failed text left its length byte unread, so it comes up here as a number.
  EXPECT_EQ(msg.readChar8(), 5);
  EXPECT_EQ(msg.readChar8(), ' ');
  EXPECT_STREQ(msg.readString16(), "");
}

TEST(GMsg, CanBeReadAgainFromItsIdWhetherScrambledOrNot) {
  GNET::makeFrameKeys(200);
  GMsg msg;
  for (const bool scrambled : {false, true}) {
    std::string bytes = frame(GMsg(9, uint32_t(0x01020304), "沈青"));
    // The two length bytes stay plain, since the frame must be found before it is decoded.
    if (scrambled) GNET::scramble(&bytes[2], int(bytes.size()) - 2);
    receive(msg, bytes);
    if (scrambled) msg.prepareForReadAndDecode();
    for (int i = 0; i < 2; ++i) {
      // This goes back to the id without decoding again, so the second round must read the same
      // values.
      msg.prepareForRead();
      EXPECT_EQ(msg.readChar8(), 9);
      EXPECT_EQ(msg.readChar32(), 0x01020304);
      EXPECT_STREQ(msg.readString8(), "沈青");
    }
  }
}

TEST(GMsg, CutsShortTextsBetweenCharactersAndLeavesOutWhatDoesntFit) {
  const std::string name = std::string(254, 'a') + "沈青";
  // A short text holds at most 255 bytes. One byte would be left after the 254 letters, too few
  // for the next character's three, so it is dropped whole.
  EXPECT_EQ(frame(GMsg(9, name)).substr(3), "\xFE"s + std::string(254, 'a'));

  // 2 + 1 + 2 + 65,530 bytes fill the message exactly. One byte more is left out and ok turns
  // false.
  GMsg full(9, GMsg::LongText{std::string(65'530, 'a')});
  EXPECT_TRUE(full.ok());
  EXPECT_EQ(full.size(), 65'535);
  full.writeChar8(1);
  EXPECT_FALSE(full.ok());
  EXPECT_EQ(full.size(), 65'535);
}
