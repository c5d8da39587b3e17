/*
 * Compares the bytes of the client's requests with what the test server receives. The clock is
 * held, so the time that many requests end with is a known value. The first test covers the
 * account requests on the login connection and the first message to the game server. The second
 * covers the player's requests, and shows that while one waits for its answer a further one is
 * dropped.
 */
#include "net/GMAC.h"
#include "net/GNetBehaviorMgr.h"
#include "net/Online.h"

using namespace std::string_literals;
using sample::Port;

namespace {

/// What the servers get to read.
struct RequestsThread : Online {
  RequestsThread() { engine::Clock::hold(1'700'000'000'123); }

  // Waits until a message with this id has come and returns the latest, without the two length
  // bytes in front. The cast matters because ids above 127 would be negative in a signed char.
  std::string last(Port port, int id) {
    EXPECT_TRUE(until([&] { return server.count(port, id) > 0; })) << id;
    std::string found;
    for (auto& frame : server.received(port))
      if (uint8_t(frame[2]) == id) found = frame.substr(2);
    return found;
  }
};

// A text behind a length of one byte, good for up to 255 bytes.
std::string s8(const std::string& text) { return char(text.size()) + text; }

// 1,700,000,000 is 0x6553F100, sent lowest byte first. The suffix s is needed because the text
// begins with a zero byte, where a plain literal would end.
const std::string now = "\0\xF1\x53\x65"s;  // 1,700,000,000 seconds

}  // namespace

TEST_F(RequestsThread, OfAnAccountNameTheDeviceAndTheVersion) {
  std::string device;
  GBASE::GMAC::getMACAddress(device);
  ASSERT_EQ(device.substr(16, 2), "A/");
  const std::string end = s8(device) + s8("1.6.0.0 ");
  const struct {
    std::function<void()> open;
    std::string request;
  } cases[] = {
      {[&] { net.openRegister("lan", "digest", "a1"); }, "\x0b" + s8("lan") + s8("digest") + "\0\0\0\0\0\0"s + end},
      {[&] { net.openRegisterMobile("555", "digest", "2468"); }, "\x0c" + s8("555") + s8("digest") + s8("2468") + end},
      {[&] { net.openChangePassword("lan", "old", "new"); }, "\x0e" + s8("lan") + s8("old") + s8("new") + end},
      {[&] { net.openChangePassMobile("555", "new", "2468"); }, "\x0f" + s8("555") + s8("2468") + s8("new") + end},
      {[&] { net.openVerifyCode("555"); }, "\x10" + s8("555") + end},
      {[&] { net.openLogin("demo", demoDigest, "a1"); },
       "\x0a" + s8("demo") + s8(demoDigest) + s8("a1") + "\x14" + end},
  };
  // The first byte of the expected request is its id, which picks the frame to compare.
  // openChangePassMobile sends the code before the new password, although it takes them the other
  // way round.
  for (auto& [open, request] : cases) {
    open();
    EXPECT_EQ(last(Port::login, request[0]), request);
  }
  const std::string arrival = last(Port::game, GNET::ClientMsgId::GameLogin);
  // The token differs from run to run, so it is skipped: one byte for the id, two for the token's
  // length, then the token. Taking the length from its low byte alone works for tokens under 128
  // bytes.
  EXPECT_EQ(arrival.substr(3 + size_t(arrival[1])), "\x14" + s8(device) + now) << "behind the token";
}

TEST_F(RequestsThread, OfThePlayerGoOutOneAtATime) {
  ASSERT_TRUE(login());
  // Keeps the server's answers away, so that a request goes on waiting until stopWaiting ends it.
  server.disturb(Port::game, {.delay = 60'000});
  const auto turned = GCORE::GDirection(6);
  auto& features = *GNET::GNetBehaviorMgr::getInstance();
  // Numbers of two bytes go lowest byte first: 300 is 0x012C and appears as 2C 01. In the casts,
  // the byte behind the skill number tells which form follows, from 0 for no target to 3 for a
  // cell with further values.
  const struct {
    std::function<void()> ask;
    std::string request;
    // False for requests that are sent without waiting for an answer and so don't block the next
    // one.
    bool waits = true;
  } cases[] = {
      {[&] {
         requests.requestMove({5, 300});
       },
       "\x6a\x05\0\x2c\x01"s + now},
      {[&] { requests.requestAtk(105, turned); }, "\x6b\x69\0\x06"s + now},
      {[&] { requests.requestCast(7); }, "\x6c\x07\0\0"s + now},
      {[&] { requests.requestCast(7, turned); }, "\x6c\x07\0\x01\x06"s + now},
      {[&] { requests.requestCast(7, 5, 6); }, "\x6c\x07\0\x02\x05\0\x06\0"s + now},
      {[&] { requests.requestCast(7, 5, 6, 3, 9); }, "\x6c\x07\0\x03\x05\0\x06\0\x03\x09\0"s + now},
      {[&] { requests.requestCreateRole("lan", 2, 1); }, "\x65\x03lan\x02\x01"},
      {[&] { requests.requestDeleteRole("lan"); }, "\x66\x03lan"},
      {[&] { requests.requestRestoreRole("lan"); }, "\x67\x03lan"},
      {[&] { requests.requestDeleteRoleReal("lan"); }, "\x78\x03lan"},
      {[&] { requests.requestEnterGame("lan"); }, "\x68\x03lan"s + now},
      {[&] { requests.requestSendMail("lan", "hello", "text", true); }, "\x82\x31\0\x03lan\x05hello\x04\0text\x01"s},
      {[&] { requests.requestAddFriend("lan"); }, "\x82\x2a\0\x03lan"s, false},
      {[&] { requests.requestDeleteFriend("lan"); }, "\x82\x2b\0\x03lan"s, false},
      {[&] { requests.requestCreateGuild("lan"); }, "\x82\x41\0\x03lan"s, false},
      {[&] { requests.requestCloseGuild("lan"); }, "\x82\x42\0\x03lan"s, false},
      {[&] { requests.requestSwitchPetState(); }, "\x82\x64\0"s, false},
      {[&] { requests.requestLookEquip(300); }, "\x82\x65\0\x2c\x01"s, false},
      {[&] {
         features.requestPickupGoods(5, 6, {7, 8});
       },
       "\x82\x01\0\x05\0\x06\0\x02\x07\0\x08\0"s, false},
  };
  size_t count = server.received(Port::game).size();
  for (auto& [ask, request, waits] : cases) {
    ask();
    EXPECT_EQ(requests.isRequesting(), waits);
    // If this went out, it would take the next place in the server's list, and the following
    // comparison would fail.
    if (waits) requests.requestDeleteFriend("nobody");  // is dropped
    requests.stopWaiting();
    ASSERT_TRUE(until([&] { return server.received(Port::game).size() > count; }));
    EXPECT_EQ(server.received(Port::game).at(count++).substr(2), request);
  }
  // One dropped request for each of the twelve cases that wait.
  EXPECT_EQ(log.count("is Requesting"), 12);

  // With the other fields the message comes to 65,546 bytes, more than the 65,535 that a length of
  // two bytes can tell. Nothing is sent, so nothing may be waited for, or later requests would be
  // blocked.
  requests.requestSendMail("lan", "hello", std::string(65'530, 'a'), true);
  EXPECT_FALSE(requests.isRequesting()) << "it was too long to go out";
}
