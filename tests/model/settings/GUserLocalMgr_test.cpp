/*
 * Checks what GUserLocalMgr keeps on disk and what it takes from the server. The fixture directs
 * the writable folder to a temporary one and sets a protection key; the tests then save, look at
 * the raw text of the file and read it back. Settings that arrive as JSON live in memory and are
 * asked for by key. The last test uses a connected client instead and compares the frames that
 * reach the server.
 */
#include "model/settings/GUserLocalMgr.h"

#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/base/clock.h"
#include "engine/io/files.h"
#include "engine/io/platform.h"
#include "net/Online.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GUserLocalMgr;

class LocalFiles : public testing::Test {
 protected:
  // Members are built before this body runs: folder_ already has its path, but local_ exists
  // before the folder is set. It therefore has to look the folder up when it reads or writes.
  LocalFiles() {
    setenv("ENGINE_WRITABLE_DIR", folder_.path().c_str(), 1);
    engine::Platform::setProtectionKey(engine::Data(32, 7));
  }
  std::string file(const std::string& name) const { return engine::Files::readText(folder_.path() + name); }

  TempFolder folder_;
  GUserLocalMgr local_;
};

TEST_F(LocalFiles, NeverShowARememberedPassword) {
  // Created first, so that the check at the end covers the log lines of the whole test.
  const LogLines log;
  std::string account = "typed", password = "typed";
  local_.readMobileUser(account, password);
  EXPECT_EQ(account + password, "typedtyped") << "nothing is remembered yet";

  local_.saveMobileUser("李白", "secret!");
  // Saved between writing and reading the mobile account, to show that the two accounts don't
  // overwrite each other.
  local_.saveUser("desk", "other");
  EXPECT_EQ(file("login_user_mobile.json").find("secret"), std::string::npos);
  local_.readMobileUser(account, password);
  EXPECT_EQ(account, "李白");
  EXPECT_EQ(password, "secret!");
  local_.readUser(account, password);
  EXPECT_EQ(account + password, "deskother");

  // The account is stored as plain text and survives a change of key. The password can't be
  // opened, and the caller's string, which still held "secret!", must be emptied.
  engine::Platform::setProtectionKey(engine::Data(32, 8));
  local_.readMobileUser(account, password);
  EXPECT_EQ(account, "李白");
  EXPECT_EQ(password, "") << "sealed with another key";

  // Without a key nothing can be sealed. The password is then left out of the file instead of
  // being written in plain text.
  engine::Platform::setProtectionKey({});
  local_.saveMobileUser("nokey", "secret!");
  EXPECT_EQ(file("login_user_mobile.json"), R"({"account":"nokey","password":""})");
  local_.readMobileUser(account, password);
  EXPECT_EQ(account + password, "nokey");

  // None of these is a sealed password, whether it looks like base64, is malformed or is plain
  // text. Each must give an empty password and must not be handed through as it stands.
  for (const char* broken : {"c2VjcmV0", "====", "=", "secret!"}) {
    folder_.write("login_user.json", std::string(R"({"account":"a","password":")") + broken + "\"}");
    local_.readUser(account, password);
    EXPECT_EQ(password, "") << broken;
  }
  EXPECT_EQ(log.count("secret!"), 0);
}

TEST_F(LocalFiles, KeepTheChosenAreaAndTheNotices) {
  std::string a, b, c, d;
  EXPECT_FALSE(local_.getSection(a, b, c));
  local_.saveSection("Local", "a1", "");
  // The answer is false as long as the third part is empty, yet the parts that are known are still
  // filled in.
  EXPECT_FALSE(local_.getSection(a, b, c));
  EXPECT_EQ(a + b, "Locala1");
  local_.saveSection("Local", "a1", "Sample");
  EXPECT_TRUE(local_.getSection(a, b, c));
  EXPECT_EQ(c, "Sample");

  local_.saveNotice("open", "update", "merge", "service");
  local_.getNotice(a, b, c, d);
  EXPECT_EQ(a + b + c + d, "openupdatemergeservice");
  // The closing brace is missing. The four strings keep their values, even though "new" stands
  // before the break.
  folder_.write("local_notice.json", R"({"notice_open":1,"notice_merge":"new")");
  local_.getNotice(a, b, c, d);
  EXPECT_EQ(a + b + c + d, "openupdatemergeservice") << "a broken file changes nothing";
}

TEST_F(LocalFiles, KeepTheVoiceSettingsOfOnePlayer) {
  using Bytes = std::vector<unsigned char>;
  const auto read = [&](const char* name) {
    // Starts from 9, which is neither a default nor saved below, so that a value left unwritten
    // would show.
    unsigned char tab = 9, mic = 9, speaker = 9, mic1 = 9, speaker1 = 9;
    local_.getSpeechSetting(name, tab, mic, speaker, mic1, speaker1);
    return Bytes{tab, mic, speaker, mic1, speaker1};
  };
  EXPECT_EQ(read("me"), (Bytes{0, 1, 1, 1, 1}));
  local_.saveSpeechSetting("me", 2, 3, 4, 5, 200);
  // The file lists mic1 before speaker, while the arguments put speaker first: 3, 4, 5 become mic
  // 3, speaker 4, mic1 5. The 200 would turn negative in a signed byte.
  EXPECT_EQ(file("speech_config.json"), R"({"name":"me","tabIndex":2,"mic":3,"mic1":5,"speaker":4,"speaker1":200})");
  EXPECT_EQ(read("me"), (Bytes{2, 3, 4, 5, 200}));
  // The file holds the settings of one name. Another player gets the defaults, not those of "me".
  EXPECT_EQ(read("you"), (Bytes{0, 1, 1, 1, 1}));
}

TEST_F(LocalFiles, KeepOneCodeForTheInstallation) {
  std::string first, second;
  local_.getUniqueCode(first);
  EXPECT_EQ(first.size(), 16u);
  engine::Clock::hold(engine::Clock::now() + 60'000);  // a code drawn in the same second would be the same
  // A new object has nothing in memory, so an equal code must come from the disk.
  GUserLocalMgr().getUniqueCode(second);
  engine::Clock::release();
  EXPECT_EQ(second, first);
}

TEST_F(LocalFiles, KeepWhichGoodsOptionsAreOff) {
  const struct {
    // Letters and spaces stay as they are in the file name, while a slash becomes %2F and a line
    // break %0A. An account name with "../" thus stays a single file name inside the folder.
    const char *account, *file;
  } cases[] = {{"李 白", "李 白_good.json"}, {"../../x\n", "..%2F..%2Fx%0A_good.json"}};
  for (auto& [account, name] : cases) {
    GCORE::GPlayerHost::getInstance()->account = account;
    local_.readLocalGoodJson();
    // Both accounts share one manager, so the reading before this must also drop the "sword" of
    // the account before.
    EXPECT_EQ(local_.getUserLocalGoodByKey("sword"), "");
    local_.saveUserLocalGood("sword", "0");
    local_.saveUserLocalGood("shield", "0");
    local_.saveUserLocalGood("shield", "1");
    // Goods that are off are written, those that are on are left out. The shield went back to "1"
    // and is missing here; memory still answers "1" until the next reading, after which it is
    // unknown.
    EXPECT_EQ(file(name), R"([{"name":"sword","value":"0"}])");
    EXPECT_EQ(local_.getUserLocalGoodByKey("shield"), "1");
    local_.readLocalGoodJson();
    EXPECT_EQ(local_.getUserLocalGoodByKey("sword"), "0");
    EXPECT_EQ(local_.getUserLocalGoodByKey("shield"), "");
  }
}

TEST_F(LocalFiles, TakeThePlayersSettingsFromTheServer) {
  // The entry without a key and the bare 7 are passed over without spoiling the rest. The skill
  // getter finds 3 under "u_skill_3".
  local_.loadFromJson(R"([{"k":"music","v":"1"},{"k":"music","v":"2"},{"k":"u_skill_3","v":"100"},{"v":"x"},7])");
  EXPECT_EQ(local_.getUserLocalByKey("music"), "1") << "the first of a repeated key counts";
  EXPECT_EQ(local_.getUserLocalSkillByKey(3), "100");
  EXPECT_EQ(local_.getUserLocalByKey("unknown"), "");
  local_.saveUserLocal("music", "a");
  local_.saveUserLocal("music", "b");
  EXPECT_EQ(local_.getUserLocalByKey("music"), "b");

  local_.loadScriptCfg(R"([{"k":"step","v":"1"}])");
  local_.loadScriptCfg(R"([{"k":"step","v":"2"},{"k":"more","v":"3"}])");
  // An unreadable text still empties the player's settings, but not the script values. Those are
  // only added to by loadScriptCfg: "step" keeps its first value 1 and "more" joins with 3, until
  // setScriptCfg replaces a value.
  local_.loadFromJson("no document");
  EXPECT_EQ(local_.getUserLocalByKey("music"), "");
  EXPECT_EQ(local_.getScriptCfg("step") + local_.getScriptCfg("more"), "13");
  local_.setScriptCfg("step", "4");
  EXPECT_EQ(local_.getScriptCfg("step"), "4");
}

using SettingsThread = Online;

TEST_F(SettingsThread, TellsTheServerEachChange) {
  ASSERT_TRUE(login());
  GUserLocalMgr local;
  local.saveUserLocal("music", "a");
  local.saveUserLocalSkill(3, "100");
  ASSERT_TRUE(until([this] { return server.count(sample::Port::game, 130) == 2; }));
  const auto setting = [](const char* key, const char* value) {
    // The layout of one change: message 130, the request number 13, a byte 1, the key behind a
    // length of one byte and the value behind a length of two.
    return sample::Message(130).u16(13).u8(1).s8(key).s16(value).frame();
  };
  const auto received = server.received(sample::Port::game);
  // Logging in has sent messages as well, so the two changes are looked for among others.
  EXPECT_THAT(received, testing::IsSupersetOf({setting("music", "a"), setting("u_skill_3", "100")}));
}
