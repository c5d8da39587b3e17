/*
 * Checks how the client runs its Lua scripts: in which order, with which signatures, and what
 * happens when they fail. The fixture writes scripts into a package folder and into a patch folder
 * that is searched first, opens the shared script engine and calls functions by name. Results come
 * back as numbers, and the lines in the log show what went wrong. Later tests run the packaged
 * scripts, the offered bindings and a window built by a script.
 */
#include "scripting/GScript.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/scene/director.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GMsgMgr.h"
#include "sample/pack/Signature.h"
#include "scripting/GLuaMessage.h"
#include "scripting/GUI.h"
#include "support/LogLines.h"
#include "support/SigningKey.h"
#include "support/TempPictures.h"
#include "widget/button/SensitiveSprite.h"

using namespace engine;
using testing::ElementsAre;

namespace {

/// A package with scripts of our own, and what a download has put in front of it.
struct Scripts : testing::Test {
  Scripts() {
    setenv("ENGINE_PACKAGE_DIR", package.path().c_str(), 1);
    Files::addSearchPath(patch.path(), true);
    package.write("settings.json", std::string(R"({"scriptPublicKey":")") + signingKeyPublic + "\"}");
  }
  ~Scripts() override {
    // The engine is shared by all tests, so it is closed to keep one test's globals from the next.
    scripts->close();
    unsetenv("ENGINE_PACKAGE_DIR");
  }
  // Signs the given text, which need not be what the file holds; that is how a test gets a
  // signature that does not match.
  void sign(const std::string& file, const std::string& text) const {
    patch.write(file + ".sig", pack::sign(text, signingKey));
  }

  // The number the script function returns, or 92 if the call fails.
  int number(const char* function) const { return scripts->callErrorFunc(function, nullptr); }

  TempFolder package, patch;
  LogLines log;
  GScript* scripts = GScript::getInstance();
};

}  // namespace

TEST_F(Scripts, RunInTheOrderInWhichTheyAreNamed) {
  package.write("script/main.lua",
                "require \"a\" \"missing\"\nrequire(\"b\") \"b\"b\" no\nrequire \"broken\"\nrequire \"c\"");
  package.write("script/a.lua", "order = 1");
  package.write("script/b.lua", "order = order * 10 + 2");
  package.write("script/broken.lua", "order = order * 10 + 3\nerror('stop')");
  package.write("script/c.lua", "function result() return order * 10 + 4 end");
  // Each script appends a digit, so 1234 proves the order and that b ran once. The second line of
  // main.lua is not valid Lua, yet nothing is logged about it: the file is searched for names, not
  // run. broken.lua keeps what it did before its error, and c still follows.
  scripts->open();
  EXPECT_EQ(number("result"), 1234);
  EXPECT_THAT(log.all(), ElementsAre("GScript::doString Error(script/broken.lua:2: stop)"));
}

TEST_F(Scripts, OfADownloadRunOnlyWhenTheyAreSigned) {
  const std::string ours = "function result() return 1 end", theirs = "function result() return 2 end";
  package.write("script/main.lua", "require \"a\"");
  package.write("script/a.lua", ours);
  const auto answer = [&](const std::string& text, const std::string& signedText) {
    patch.write("script/a.lua", text);
    sign("script/a.lua", signedText);
    // Only opening the engine again reads the scripts anew.
    scripts->close(), scripts->open();
    return number("result");
  };
  EXPECT_EQ(answer(theirs, theirs), 2);
  EXPECT_EQ(log.all().size(), 0U);
  // A single added space makes the signature invalid, so the script of the package runs in its
  // place.
  EXPECT_EQ(answer(theirs + " ", theirs), 1);
  std::filesystem::remove(patch.path() + "script/a.lua.sig");
  // Naming the file by its full path doesn't get round the signature either.
  EXPECT_FALSE(scripts->doFile(patch.path() + "script/a.lua"));
  // One line comes from the changed text, the other from the signature that was removed.
  EXPECT_EQ(log.count("no valid signature"), 2);
}

TEST_F(Scripts, ThatFailAreLoggedAndGoOnWorking) {
  // A call before the engine is open does nothing and leaves no line in the log.
  scripts->callVoidFunc("early");
  scripts->open();
  scripts->doString(R"(
      function good() return 5 end
      function fail() error("no") end
      function fail_oddly() error({}) end
      function endless() return endless() + 1 end
      setmetatable(_G, {__index = function(_, name) error("who is " .. name .. "?") end}))");
  EXPECT_FALSE(scripts->doString("= 1", "bad"));
  EXPECT_FALSE(scripts->doFile("missing.lua"));
  scripts->callVoidFunc("fail");
  // The error is a table and has no text, so the log shows a question mark.
  scripts->callVoidFunc("fail_oddly", 1, "a");
  // The metatable raises an error as soon as an unknown global is looked up, so this fails before
  // there is anything to call.
  scripts->callVoidFunc("unknown", "a", "b");
  EXPECT_FALSE(scripts->callBoolFunc("fail", nullptr));
  EXPECT_EQ(number("fail"), 92);
  EXPECT_THAT(
      log.all(),
      ElementsAre("GScript::doString Error(bad:1: unexpected symbol near '=')",
                  "GScript::doFile Error(cannot read missing.lua)", "GScript::callVoidFunc Error(text:3: no)",
                  "GScript::callVoidFunc (fail_oddly) Error(?)",
                  "GScript::callVoidFunc (unknown) Error(text:6: who is unknown?)",
                  "GScript::callBoolFunc (fail) Error(text:3: no)", "GScript::callErrorFunc (fail) Error(text:3: no)"));
  // Recursion without end fills the Lua stack, which must come back as an ordinary failure.
  EXPECT_EQ(number("endless"), 92);
  // Each of these calls fails at the lookup. If one left something on the Lua stack, a thousand
  // would show, and good would no longer work.
  for (int i = 0; i < 1000; ++i) scripts->callVoidFunc("npc_onClicked", i, "script");
  EXPECT_EQ(number("good"), 5);
  // A number other than false or nil counts as true, as is usual in Lua.
  EXPECT_TRUE(scripts->callBoolFunc("good", nullptr));
}

TEST_F(Scripts, GetNumbersTextsAndObjectsInOrder) {
  scripts->open();
  // Joins its arguments with spaces, so one comparison checks their values, their number and their
  // order.
  scripts->doString("function join(...) seen = table.concat({...}, ' ') end");
  scripts->callVoidFunc("join", 1, "b", "c", "d");
  scripts->doString("function right() return seen == '1 b c d' and 1 or 0 end");
  EXPECT_EQ(number("right"), 1);
  scripts->callVoidFunc("join", "name", 100L);
  scripts->doString("function right() return seen == 'name 100' and 1 or 0 end");
  EXPECT_EQ(number("right"), 1);
  scripts->doString("function is_object(object) return type(object) == 'userdata' end");
  // Any pointer will do here, as the script only looks at the type.
  EXPECT_TRUE(scripts->callBoolFunc("is_object", this));
}

TEST_F(Scripts, ReadTheAnswersOfNPCs) {
  scripts->open();
  scripts->doString(R"(
      function npc_recvResponse(object) npc = tolua.cast(object, "GLuaMessage"):readUChar16() end
      function result() return npc end)");
  GNET::GMsg message(GNET::ServerMsgId::Extended, uint16_t(GNET::ExtNotifyId::NPCResponse), uint16_t(7));
  message.writeFinish();
  message.nextFrame();
  // The type byte is read off beforehand, as for every extended message. The client then reads the
  // id, so the script finds the 7 next.
  message.readChar8();
  GNET::GNetWorkMgr::getInstance()->updateGameExternMessage(&message);
  EXPECT_EQ(number("result"), 7);
}

// Without the fixture no package folder of our own is set, so the scripts that come with the
// client are run.
TEST(PackagedScripts, AnswerEveryCallOfTheClient) {
  const LogLines log;
  auto* scripts = GScript::getInstance();
  scripts->open();
  scripts->callVoidFunc("on_start_game", scripts);
  scripts->callVoidFunc("set_gui", GUI::getInstance());
  scripts->callVoidFunc("on_set_global_data", "name", 100L);
  scripts->callVoidFunc("npc_onClicked", 1, "wu");
  scripts->callVoidFunc("npc_recvCommand", 1, "Old Wu", "buy");
  scripts->callVoidFunc("npc_sendRequestVar1", 1, "Old Wu", "name", "#Li");
  // The answer is empty, so each function has to cope with a message that has nothing to read.
  GNET::GMsg answer;
  for (const char* function :
       {"npc_recvResponse", "npc_recvResponseVar1", "npc_recvGoodsBuyTypeList", "npc_recvGoodsSellTypeList"}) {
    readByScript(function, &answer);
  }
  // Comparing with an empty list makes a failure print the lines themselves.
  EXPECT_EQ(log.all(), std::vector<std::string>());
  scripts->close();
}

TEST_F(Scripts, CanCallWhatTheyAreOffered) {
  TempPictures pictures;
  pictures.add("window.png", 40, 40);
  pictures.add("other.png", 8, 8);
  // The file is not part of the package, so it needs a full path. This one depends on the working
  // folder, which must be the one that holds tests.
  const std::string text = Files::readText(std::filesystem::absolute("tests/scripting/bindings.lua"));
  const int messages = GNET::GMsgMgr::getInstance()->used();
  scripts->open();
  ASSERT_TRUE(scripts->doString(text, "bindings.lua"));
  scripts->callVoidFunc("use_gui", GUI::getInstance());
  scripts->callVoidFunc("use_sprites");

  GLuaMessage* request = createMessageNPCRequest();
  scripts->callVoidFunc("write_message", request);
  request->writeFinish();
  // This is a copy, so it can still be read after the request is destroyed.
  GNET::GMsg received = request->message();
  destroyMessage(request);
  // Destroying the request must give its message back, so the count is what it was at the start.
  EXPECT_EQ(GNET::GMsgMgr::getInstance()->used(), messages);
  ASSERT_TRUE(received.nextFrame());
  readByScript("read_message", &received);
  // The script reads from this very message, so reading goes on here where the script stopped.
  EXPECT_EQ(received.readChar16(), 0x0061);
  scripts->callVoidFunc("make_mistakes", GUI::getInstance());
  scripts->callVoidFunc("check_calls");
  EXPECT_EQ(log.count("Error"), 0) << testing::PrintToString(log.all());

  // This error is wanted. It comes last because the check above allows none.
  scripts->callVoidFunc("read_too_late");
  EXPECT_EQ(log.count("'object that still exists' expected"), 1) << testing::PrintToString(log.all());
}

struct ScriptWindows : PictureTest {};

TEST_F(ScriptWindows, ShowWhatTheScriptPutsIntoThemAndClose) {
  auto ground = Sprite::create("main/bg.png");
  ground->setAnchorPoint({0, 0});
  auto* scripts = GScript::getInstance();
  scripts->open();
  scripts->callVoidFunc("set_gui", GUI::getInstance());
  // Under the number 1 the script can name this node as the parent of its window.
  GUI::getInstance()->addUi(1, ground);
  // The four slots stand 64 apart, at 64 * i - 42: 22, 86, 150 and 214.
  ASSERT_TRUE(scripts->doString(R"(
      local window = gui:createWindow(1, "shop", "csbMobile/public/public_2.png", 490, 270)
      for i, goods in ipairs{"goods/gold.png", "goods/gem.png", "skill/sabre.png", "skill/heal.png"} do
        local slot = gui:createWindow(window, "slot" .. i, "ui/slot.png", 64 * i - 42, 26)
        gui:createImage(slot, goods, goods, 30, 30)
      end
      gui:createImage(window, "merchant", "icon/shop.png", 50, 130)
      gui:createImage(window, "cross", "ui/cross.png", 274, 154)
      gui:windowSetCloseable(window, true)
      gui:windowSetCloseOffset(window, 267, 144)
      function shop() return window end)"));
  show(ground);
  save("window of a script");
  // The script knows its window by a number, so that number is fetched first and then turned into
  // the node.
  const Node* window = GUI::getInstance()->findTarget(scripts->callErrorFunc("shop", nullptr));
  ASSERT_TRUE(window && window->isVisible());
  // The cross was put at 274, 154 in a window at 490, 270, so the tap goes to 764, 424 on the
  // screen.
  Input::tap({490 + 274, 270 + 154});
  Director::step(0);
  // Closing only hides the window; the node still exists and can be asked until the ground is
  // removed below.
  EXPECT_FALSE(window->isVisible());
  GUI::getInstance()->windowRemove(1);
  scripts->close();
}
