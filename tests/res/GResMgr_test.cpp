#include "res/GResMgr.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include "data/GGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "data/ServerConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "res/Sheets.h"
#include "sample/pack/Folder.h"
#include "sample/server/Server.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"

using GRES::GResMgr;
using GRES::GResState;

namespace {

int freePort() {
  const int made = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t length = sizeof address;
  bind(made, reinterpret_cast<sockaddr*>(&address), length);
  getsockname(made, reinterpret_cast<sockaddr*>(&address), &length);
  close(made);
  return ntohs(address.sin_port);
}

/// A server with packed files of our own, and the settings that lead to it.
class GResMgrTest : public testing::Test {
 protected:
  GResMgrTest() {
    folder_.write("settings.json", "{\"routeUrl\":\"http://127.0.0.1:" + std::to_string(port_) + "/\"}");
    setenv("CLOUDPASS_SETTINGS", (folder_.path() + "settings.json").c_str(), 1);  // read once, by the first who asks

    write("config/cfg_goods.json", R"([{"id":"7","name":"sword","modal":"png_sword"}])");
    write("config/cfg_const_string.json", R"({"hello":"good day"})");
    writeSheet("png_icon_big", "png_sword.png");
    for (const char* name : {"editor", "Role/nuoti_nan", "Map/3c/047", "Monster/wolf", "NPC/dirnpc008", "Skill/liehuo",
                             "Weapon/png_xinrenren_nan", "Hair/nan1", "effect/png_glow"}) {
      writeSheet(name, "x.png");
    }
  }

  void write(const std::string& name, const std::string& content) { folder_.write("plain/" + name, content); }
  void writeSheet(const std::string& name, const std::string& frame) {
    write(name + ".png", smallPicture());
    write(name + ".plist", listOf({frame}));
  }

  void start() {
    ASSERT_TRUE(pack::packFolder({folder_.path() + "plain"}, folder_.path() + "served/res/platform/pc"));
    server_.emplace(sample::ServerOptions{.files = folder_.path() + "served", .http = port_});
    resources = GResMgr::getInstance();
    resources->initResourceMapping();
    resources->loadServerResource([this] {
      resources->loadIndexResource([this](bool, bool) {
        resources->loadDefaultRoleResource();
        resources->loadBgResource();
      });
    });
  }

  /// Runs frames until this holds, half a minute at most.
  bool reach(const std::function<bool()>& goal) {
    for (int frame = 0; frame < 6000; ++frame) {
      resources->update(0);
      if (goal()) return true;
      if (frame % 20 == 0) resources->askAgain();
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    return false;
  }

  GResMgr* resources = nullptr;
  std::optional<sample::Server> server_;
  const int port_ = freePort();
  const TempFolder folder_;
};

}  // namespace

TEST_F(GResMgrTest, ThreadsBringEverythingThoughTheServerFailsOnTheWay) {
  start();
  const LogLines log;
  ASSERT_TRUE(reach([&] { return resources->getIndexPassed(); }));

  server_->disturb(sample::Port::http, {.cut = 300});  // ends all transfers in the middle
  reach([&] { return log.count("ERROR") > 8; });
  server_->refuse(sample::Port::http);
  server_->hangUp(sample::Port::http);
  reach([&] { return log.count("perform error") > 100; });
  server_->disturb(sample::Port::http, {});
  server_->refuse(sample::Port::http, false);

  ASSERT_TRUE(reach([&] { return resources->getGoodsSpriteBig("sword") && GSET::text("hello") == "good day"; }));
}
