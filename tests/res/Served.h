// Resources packed from plain files, a server that offers them, and settings that lead to it.
#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <optional>

#include "engine/base/clock.h"
#include "res/GResMgr.h"
#include "sample/pack/Folder.h"
#include "sample/server/Server.h"
#include "support/FreePort.h"
#include "support/Png.h"
#include "support/TempFolder.h"

class Served : public testing::Test {
 protected:
  Served() {
    folder_.write("settings.json", R"({"routeUrl":"http://127.0.0.1:)" + std::to_string(port) + "/\"}");
    std::filesystem::create_directories(plain(""));
    setenv("CLOUDPASS_SETTINGS", (folder_.path() + "settings.json").c_str(), 1);  // read once, by the first who asks
    resources = GRES::GResMgr::getInstance();
  }

  std::string plain(const std::string& name) const { return folder_.path() + "plain/" + name; }
  void write(const std::string& name, const std::string& content) { folder_.write("plain/" + name, content); }

  /// One page with this frame, of format 2.
  void writeSheet(const std::string& name, const std::string& frame = "x.png") {
    write(name + ".png", png(2, 2, std::vector<uint8_t>(16, 200)));
    write(name + ".plist",
          "<plist><dict><key>frames</key><dict><key>" + frame +
              "</key><dict><key>frame</key><string>{{0,0},{2,2}}</string><key>sourceSize</key><string>{2,2}</string>"
              "</dict></dict><key>metadata</key><dict><key>format</key><integer>2</integer></dict></dict></plist>");
  }

  /// Packs what was written, and offers it.
  void serve() {
    ASSERT_TRUE(pack::packFolder({plain("")}, served("")));
    if (!server) server.emplace(sample::ServerOptions{.files = folder_.path() + "served", .http = port});
  }
  /// Adds a packed file that the index doesn't list.
  void offer(const std::string& name, const std::string& content) {
    folder_.write("served/res/platform/pc/" + name, content);
  }
  std::string served(const std::string& name) const { return folder_.path() + "served/res/platform/pc/" + name; }

  /// Serves, and loads the server list and the index.
  void start() {
    serve();
    bool known = false;
    resources->loadServerResource([&] { resources->loadIndexResource([&](bool ok, bool) { known = ok; }); });
    ASSERT_TRUE(reach([&] { return known; }));
  }

  /// Runs frames until this holds, half a minute at most. A held clock gains so many ms in each.
  bool reach(const std::function<bool()>& goal, int milliseconds = 0) {
    for (int frame = 1; frame < 6000; ++frame) {
      resources->update(0);
      if (goal()) return true;
      engine::Clock::advance(milliseconds);
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    return false;
  }
  bool reach(const GRES::GResUnit* unit, GRES::GResState state, int milliseconds = 0) {
    return reach([&] { return unit->state == state; }, milliseconds);
  }

  GRES::GResMgr* resources;
  std::optional<sample::Server> server;

 private:
  static inline const int port = freePort();
  const TempFolder folder_;
};
