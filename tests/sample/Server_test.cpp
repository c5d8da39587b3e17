/*
 * Talks to a running server over real sockets, byte by byte, the way a client does. Player sends
 * the key first, then gives each message its length and shifts its bytes. login() trades an
 * account and a digest for a token on the login port, and arrival() presents that token on the
 * game port, where the roles are listed and one is chosen. Further tests make the server fail on
 * request, fetch files over HTTP, and run the server as a program of its own. Messages come in one
 * stream, so waiting for one id throws away whatever arrives before it.
 */
#include "sample/server/Server.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <set>

#include "base/Settings.h"
#include "sample/Caller.h"
#include "support/TempFolder.h"

using namespace std::string_literals;
using sample::Port;

namespace {

const std::string demoDigest = "fe01ce2a7fbac8fafaed7c982a04e229";

/// Speaks frames: the id and the fields go in and come out in plain.
class Player : public Caller {
 public:
  // This first frame goes out unshifted. It opens with its own length, 9, low byte first, and its
  // key bytes give the 1 + 2 + 3 + 4 that shifted() starts from.
  explicit Player(int port) : Caller(port) { say("\x09\0\0\x01\x02\x03\x04\0\0"s); }  // the key bytes 1 to 4, no token

  // The length counts its own two bytes, goes low byte first and is not shifted: a message of
  // three bytes goes out as 5, 0 and three shifted bytes.
  void ask(const std::string& message) {
    const size_t length = message.size() + 2;
    say(char(length) + ""s + char(length >> 8) + shifted(message, 1));
  }
  // Gives an empty string when the connection ends before a length has come. The length bytes pass
  // through uint8_t because a plain char above 127 may be negative.
  std::string answer() {
    const std::string length = hear(2);
    if (length.size() < 2) return "";
    return shifted(hear(size_t(uint8_t(length[0])) + size_t(uint8_t(length[1])) * 256 - 2), -1);
  }
  /// The first answer with this id.
  std::string answer(int id) { return answer(std::string(1, char(id))); }
  // Drops each message that doesn't begin with the id, so answers must be asked for in the order
  // they arrive. At the end of the stream it gives an empty string instead of looping on.
  std::string answer(const std::string& id) {
    std::string message = answer();
    while (!message.empty() && !message.starts_with(id)) message = answer();
    return message;
  }

 private:
  // Adds (sign 1) or takes away (sign -1) a key that grows by streamKeyStep with each byte. The
  // key starts afresh for each message: with an offset of 0 and a step of 1, the first three bytes
  // would move by 10, 11 and 12. Both directions must walk the key alike, or the text does not
  // come back.
  static std::string shifted(std::string bytes, int sign) {
    int key = 1 + 2 + 3 + 4 + Settings::number("streamKeyOffset");
    for (char& byte : bytes) {
      byte = char(byte + sign * key);
      key += Settings::number("streamKeyStep");
    }
    return bytes;
  }
};

// The length is a single byte and counts bytes, not characters: 沈青 has 6 in UTF-8.
std::string s8(const std::string& text) { return char(text.size()) + text; }

/// Logs in and gives the token.
std::string login(const sample::Server& server, const std::string& account, const std::string& digest) {
  Player player(server.port(Port::login));
  player.ask("\x0a" + s8(account) + s8(digest) + s8("a1") + "\x14" + s8("device") + s8("1.6.0.0 "));
  // A good answer is 0x11, 0, a two-byte token length and the token, hence the start at 4.
  // Anything else, be it a refusal or a closed connection, gives an empty token.
  const std::string answer = player.answer();
  return answer.substr(0, 2) == "\x11\0"s ? answer.substr(4, size_t(answer[2])) : "";
}

/// Is the message made of these fields and nothing else? Digits are numbers of so many bytes, s and S texts with an
/// 8-bit and a 16-bit length.
bool isMadeOf(const std::string& message, const std::string& fields) {
  // Gives 0 past the end, so a message cut short is measured without reading beyond it and then
  // fails the last comparison.
  const auto byte = [&message](size_t i) { return i < message.size() ? size_t(uint8_t(message[i])) : 0; };
  // Starts behind the id. For the fields 1ss, a message of id, one byte, a text of two bytes and
  // an empty text takes this through 1, 2, 5 and 6, and 6 must be its size.
  size_t at = 1;
  for (const char field : fields) {
    if (field == 's')
      at += 1 + byte(at);
    else if (field == 'S')
      at += 2 + byte(at) + 256 * byte(at + 1);
    else
      at += size_t(field - '0');
  }
  return at == message.size();
}

// The token's length takes two bytes with the upper one fixed at 0, so a token must stay below 256
// bytes. Id 100 is a first arrival, 105 a return after a broken connection.
std::string arrival(const std::string& token, char id = 100) {
  return id + (char(token.size()) + "\0"s) + token + "\x14" + s8("device") + "\0\0\0\0"s;
}

}  // namespace

TEST(SampleServerThread, TakesAnAccountFromLoginIntoTheWorld) {
  const sample::Server server;
  Player stranger(server.port(Port::login));
  stranger.ask("\x0a" + s8("demo") + s8("wrong") + s8("a1") + "\x14" + s8("") + s8(""));
  EXPECT_EQ(stranger.answer(), "\x11\x10");

  const std::string token = login(server, "demo", demoDigest);
  Player player(server.port(Port::game));
  player.ask(arrival(token));
  // Id, result 0 and three roles. The literal is split before 2025 because a hex escape swallows
  // all hex digits that follow it; the same goes for demo below.
  EXPECT_EQ(player.answer(),
            "\x83\0\x03"
            "\x06沈青\x2a\0\x01\x01\0\0\0"
            "\x03兰\x11\0\x02\x02\0\0\0"
            "\x06青云\x09\0\x03\x01\0\x0a"
            "2025-01-31\0\0"s);

  player.ask("\x68" + s8("沈青") + "\0\0\0\0"s);
  const std::string entered = player.answer();
  EXPECT_EQ(entered.substr(0, 10), "\x87\0\0\x06沈青"s);
  // The two bytes behind the name are the hero's id in the world, and message 220 must carry the
  // same ones.
  const std::string id = entered.substr(10, 2);
  EXPECT_EQ(player.answer().substr(0, 13),
            "\x88\x04"
            "demo\x06沈青");
  EXPECT_EQ(player.answer().substr(0, 6), "\x8a\x04pass");
  EXPECT_EQ(player.answer(220), "\xdc" + id + '\0');

  // Each answer holds only the beginning of what must come back. The requests share one hero and
  // one stream, so their order matters: the last one leaves the world.
  const struct {
    std::string request, answer;
  } requests[] = {
      {"\x01", "\x01"},                                                      // still there?
      {"\x6a\x20\0\x14\0\0\0\0\0"s, "\x91\0\x20\0\x14\0\x04"s},              // walk
      {"\x6b\x64\0\x04\0\0\0\0"s, "\x9b\0\x64\0"s},                          // attack
      {"\x6c\x06\0\0\0\0\0\0"s, "\x9d\0\x06\0"s},                            // cast
      {"\x82\x31\0\x02兰\0\0\0\0"s, "\xfc"},                                 // mail
      {"\x82\x22\0\x01\0\x05hello"s, "\xfe\x34\x27\x01\0"s + s8("Old Wu")},  // talk
      {"\x82\x23\0\x02\0\x04name\0\0"s, "\xfe\x35\x27\x02\0"s + s8("Captain Ren")},
      {"\x82\x22\0\x09\0\x05hello"s, "\xfe\x34\x27\x09\0\0\0\0"s},  // to nobody
      {"\x82\x55\0"s, "\xfe\x8a\x27\0\x03\x06沈青"s},               // leave
  };
  for (auto& [request, answer] : requests) {
    player.ask(request);
    // Id 0xfe is followed by a second id of two bytes, and only the three together tell its
    // messages apart.
    const size_t idLength = answer[0] == '\xfe' ? 3 : 1;
    EXPECT_EQ(player.answer(answer.substr(0, idLength)).substr(0, answer.size()), answer);
  }

  Player again(server.port(Port::game));  // its connection broke
  again.ask(arrival(token, 105));
  // Behind the 6 bytes of id and map name come 11 of a second text, then x 32, y 20 and a
  // direction: the cell the hero walked to above.
  EXPECT_EQ(again.answer(138).substr(6 + 11), "\x20\0\x14\0\x04"s) << "stands where it stood";
}

TEST(SampleServerThread, TellsWhoeverEntersWhatTheClientReads) {
  const sample::Server server;
  Player player(server.port(Port::game));
  player.ask(arrival(login(server, "demo", demoDigest)));
  player.ask("\x68" + s8("兰") + "\0\0\0\0"s);
  // The layouts use the letters of isMadeOf(); the blanks only group them and are erased before
  // the check.
  const std::map<int, std::string> fields = {
      {131, "1 1 s211sss s211sss s211sss s"},
      {135, "1ss2S1"},
      {136, "ss121188 444444 2 22222 22222 22 SSSSS SSSSS SSS 4111s111 11 11111 1111 222 1"},
      {138, "ss221"},
      {139, "222111 22222 22 41s2 1111 44s 1 111 1111 222"},
      {152, "2s122"},
      {189, "22222"},
      {170, "222214 14s"},
      {191, "2sss22"},
      {220, "21"},
      {254, "22sS"},  // the tasks
  };
  std::set<int> heard;
  // Message 220 ends the reading. at() throws on an id without a layout, so a message not
  // described here fails the test, and the size compared at the end demands that each one
  // described was heard.
  while (!heard.contains(220)) {
    const std::string message = player.answer();
    ASSERT_FALSE(message.empty());
    const int id = uint8_t(message[0]);
    std::string expected = fields.at(id);
    std::erase(expected, ' ');
    // Id 254 carries several kinds of message, so any one of their layouts will do.
    const bool isWelcome = id == 254 && isMadeOf(message, "2S1");
    const bool isMerchants = id == 254 && isMadeOf(message, "21S");
    const bool isOfflineStall = id == 254 && isMadeOf(message, "22ss22122211");
    const bool isPet = id == 254 && isMadeOf(message, "211");
    EXPECT_TRUE(isWelcome || isPet || isOfflineStall || isMerchants || isMadeOf(message, expected)) << id;
    heard.insert(id);
  }
  EXPECT_EQ(heard.size(), fields.size());
}

TEST(SampleServerThread, KeepsRolesAsTheyAreMadeDeletedAndRestored) {
  const sample::Server server;
  Player newcomer(server.port(Port::login));
  newcomer.ask("\x0b" + s8("lan") + s8("digest") + "\0\0\0\0\0\0\0\0"s);
  EXPECT_EQ(newcomer.answer(), "\x12\0\x03lan\0"s);

  Player player(server.port(Port::game));
  player.ask(arrival(login(server, "lan", "digest")));
  EXPECT_EQ(player.answer(), "\x83\0\x01\x06江枫\x01\0\x01\x01\0\0\0\0"s) << "a first hero waits";
  // Each step builds on those before it: 林 must be made before it can be deleted, and restored
  // before forgetting it is refused.
  const struct {
    std::string request, answer;
  } steps[] = {
      {"\x65\x06江枫\x03\x02", "\x84\x0b\x06江枫\x03\x02"s},  // the name is taken
      {"\x65\x03林\x03\x02", "\x84\0\x03林\x03\x02"s},        // create
      {"\x66\x03林", "\x85\0\x03林"s},                        // delete
      {"\x68\x03林", "\x87\x0c"s},                            // a deleted role cannot play
      {"\x67\x03林", "\x86\0\x03林"s},                        // restore
      {"\x78\x03林", "\xe9\x0c\x03林"s},                      // only a deleted one can be forgotten
  };
  for (auto& step : steps) {
    player.ask(step.request);
    // Reads without an id, so nothing else may come between request and answer.
    EXPECT_EQ(player.answer(), step.answer);
  }
}

TEST(SampleServerThread, FailsOnDemand) {
  sample::Server server;
  const int port = server.port(Port::login);
  server.refuse(Port::login);
  EXPECT_FALSE(Caller(port).connected());
  server.refuse(Port::login, false);
  EXPECT_TRUE(Caller(port).connected());

  // Holds for one request only: the next 11 gets code 77 (0x4d), the one after it is served.
  server.refuseNext(11, 77);
  Player player(port);
  const std::string request = "\x0b" + s8("lan") + s8("digest");
  player.ask(request);
  EXPECT_EQ(player.answer(), "\x12\x4d\x03lan\0"s);
  // The last byte of the answer, otherwise 0, must arrive as an exclamation mark, while sending it
  // split must leave no trace in what is heard.
  server.disturb(Port::login, {.split = 1, .damage = [](std::string& frame) { frame.back() = '!'; }});
  player.ask(request);
  EXPECT_EQ(player.answer(), "\x12\0\x03lan!"s);
  // The refused request is counted too.
  EXPECT_EQ(server.count(Port::login, 11), 2);

  server.disturb(Port::login, {.cut = 1});
  Player cut(port);
  cut.ask("\x01");
  // One byte gets through, then the connection ends, which is what lets hearAll() return.
  EXPECT_EQ(cut.hearAll().size(), 1u);
  server.hangUp(Port::login);
  EXPECT_EQ(player.hearAll(), "");
}

TEST(SampleServerThread, ServesTheFilesOfItsFolderOnly) {
  const TempFolder folder;
  // Lies beside the served folder, so ../secret and the absolute path both name a file that exists
  // and still must give 404.
  folder.write("secret", "secret");
  folder.write("files/res/a.img", "content");
  const sample::Server server({.files = folder.path() + "files"});
  const struct {
    std::string request, status, content;
  } cases[] = {
      {"GET /res/a.img", "200", "content"}, {"HEAD /res/a.img", "200", ""},
      {"GET /res/b.img", "404", ""},        {"GET /res", "404", ""},
      {"GET /../secret", "404", ""},        {"GET " + folder.path() + "secret", "404", ""},
      {"PUT /res/a.img", "405", ""},        {"nonsense", "405", ""},
  };
  for (auto& [request, status, content] : cases) {
    Caller caller(server.port(Port::http));
    caller.say(request + " HTTP/1.1\r\nHost: here\r\n\r\n");
    const std::string answer = caller.hearAll();
    // The protocol version and its blank take 9 characters; the status follows.
    EXPECT_EQ(answer.substr(9, 3), status) << request;
    // substr() throws when it starts behind the end, so the start is held to the answer's size.
    EXPECT_EQ(answer.substr(std::min(answer.size(), answer.find("\r\n\r\n") + 4)), content) << request;
    // The file has 7 bytes; HEAD announces them too, though it sends none.
    EXPECT_EQ(answer.find("Content-Length: 7\r\n") != std::string::npos, status == "200") << request;
  }
}

TEST(SampleServerProgram, EndsWithWhoeverStartedIt) {
  // the pipe stays open for as long as the server lives
  const std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("cloudpass-server");
  const TempFolder folder;
  // The shell starts the server in the background and then waits for a file to appear. It is the
  // starter whose end the server has to notice.
  const std::string waiting = "until [ -e " + folder.path() + "over ]; do sleep 0.02; done";
  // Port 0 asks the system for a free port; the line read below tells which ones were given.
  FILE* output = popen((program + " --http=0 --login=0 --game=0 & " + waiting).c_str(), "r");
  char line[100] = "";
  EXPECT_TRUE(fgets(line, sizeof line, output));
  int http = 0, login = 0, game = 0;
  EXPECT_EQ(sscanf(line, "http %d, login %d, game %d", &http, &login, &game), 3) << line;
  EXPECT_TRUE(Caller(game).connected());
  // Lets the shell finish. The next fgets() then waits until the server has closed the pipe as
  // well, so the end of input means that it is gone.
  folder.write("over", "");
  EXPECT_FALSE(fgets(line, sizeof line, output));
  EXPECT_EQ(pclose(output), 0);
  EXPECT_FALSE(Caller(game).connected());
}
