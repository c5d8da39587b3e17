/*
 * Cuts a byte stream into frames and checks that the result doesn't depend on how the bytes
 * arrive. Stream feeds the parser, reads every frame of the messages it hands over, and notes each
 * as "id:text". The message belongs to the callback, which must give it back to GMsgMgr.
 */
#include "net/wire/GMsgPraser.h"

#include <gtest/gtest.h>

#include "net/wire/GMsgMgr.h"

using GNET::GMsg;
using GNET::GMsgMgr;
using GNET::GMsgPraser;
using namespace std::string_literals;

namespace {

struct Stream {
  // The reset returns a message that is only partly filled. Without it, the count below would take
  // that one for lost.
  ~Stream() {
    parser.reset();
    EXPECT_EQ(GMsgMgr::getInstance()->used(), 0) << "messages were lost";
  }

  bool feed(const std::string& bytes) {
    return parser.prase(bytes.data(), int(bytes.size()), [this](GMsg* msg) {
      while (msg->nextFrame()) {
        const auto id = uint8_t(msg->readChar8());
        payloads.push_back(std::to_string(id) + ":" + msg->readString16());
      }
      GMsgMgr::getInstance()->destroy(msg);
    });
  }

  GMsgPraser parser;
  std::vector<std::string> payloads;
};

// The length counts its own two bytes: 7 is 2 + 1 for the id + 2 for the text's length + 2 for
// "ab". The second frame is just an id, so its text reads as empty. The suffix s keeps the zero
// bytes.
const std::string three = "\x07\0\x05\x02\0ab\x03\0\x06\x08\0\x07\x03\0xyz"s;
const std::vector<std::string> found = {"5:ab", "6:", "7:xyz"};

}  // namespace

TEST(GMsgPraser, FindsTheSameFramesWhereverTheStreamIsCut) {
  for (size_t first = 0; first < three.size(); ++first) {
    for (size_t second = first; second < three.size(); ++second) {
      Stream stream;
      EXPECT_TRUE(stream.feed(three.substr(0, first)) && stream.feed(three.substr(first, second - first)) &&
                  stream.feed(three.substr(second)));
      EXPECT_EQ(stream.payloads, found) << "cut at " << first << " and " << second;
    }
  }
}

TEST(GMsgPraser, TakesTheLongestFrames) {
  // 65,530 characters and 5 bytes before them make 65,535, the most that a 16-bit length can say.
  const std::string text(65'530, 'x'), longest = "\xFF\xFF\x05\xFA\xFF"s + text;
  Stream stream;
  for (auto& chunk : {three, longest.substr(0, 60'000), longest.substr(60'000) + longest, longest + three})
    EXPECT_TRUE(stream.feed(chunk));
  // Three small frames, three long ones and three small ones, so the long ones have the indexes 3
  // to 5.
  ASSERT_EQ(stream.payloads.size(), 9u);
  for (int i : {3, 4, 5}) EXPECT_EQ(stream.payloads[size_t(i)], "5:" + text);
}

TEST(GMsgPraser, EndsABrokenStreamBehindItsLastFrame) {
  // A frame has at least 3 bytes. The length's first byte alone proves nothing yet, so the error
  // shows only with the second.
  for (char length : {0, 1, 2}) {
    Stream stream;
    EXPECT_TRUE(stream.feed(three + length));
    EXPECT_FALSE(stream.feed("\0\x01"s + three));
    EXPECT_EQ(stream.payloads, found);
  }
}

TEST(GMsgPraser, ForgetsAnUnfinishedFrame) {
  Stream stream;
  stream.feed("\x07\0\x05"s);
  // Without the reset, the next bytes would be taken as the rest of the frame begun above.
  stream.parser.reset();
  stream.feed(three);
  EXPECT_EQ(stream.payloads, found);
}
