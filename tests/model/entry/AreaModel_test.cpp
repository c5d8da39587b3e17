/*
 * Runs the area model against a made-up server list and checks what it shows, which choice it
 * remembers and which login server and gold ratio follow from that. The fixture is the view as
 * well: the model shows names through it and asks it for the marked group and area. A choice
 * counts once submitArea has run; a later loadArea or takeRememberedArea then finds it again, or
 * falls back to the first area.
 */
#include "model/entry/AreaModel.h"

#include <gmock/gmock.h>

#include "data/ServerConfigMgr.h"
#include "model/entry/AreaNotify.h"
#include "net/GNetWorkMgr.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"

using testing::ElementsAre;

namespace {

/// Writes down what it is to show, and answers with what the player marked.
struct Areas : testing::Test, GMODEL::AreaNotify {
  Areas() {
    setenv("ENGINE_WRITABLE_DIR", device.path().c_str(), 1);
    // Three of the four entries have a gap or a bad value: n2 has no alias, so its area id is
    // shown instead, and no ratio either, while "abc" and "-5" are not usable as ratios.
    setList(R"({"region": [
      {"section": "North", "gameid": "7", "list": [
        {"ip": "1.2.3.4", "port": "50", "area": "n1", "alias": "Gate", "serverid": "11", "ratio": "3000"},
        {"ip": "1.2.3.4", "port": "51", "area": "n2", "alias": "", "serverid": "12"}]},
      {"section": "South", "gameid": "8", "list": [
        {"ip": "5.6.7.8", "port": "60", "area": "s1", "alias": "River", "serverid": "21", "ratio": "abc"},
        {"ip": "5.6.7.8", "port": "61", "area": "s2", "alias": "Island", "serverid": "22", "ratio": "-5"}]}]})");
    model.notify = this;
  }
  static void setList(const std::string& list) {
    GSET::ServerConfigMgr::getInstance()->Read(list.data(), int(list.size()));
  }

  void updateGroupData(const std::vector<std::string>& names, int marked) override { show(names, marked); }
  void updateAreaData(const std::vector<std::string>& names, int marked, int group) override {
    show(names, marked);
    markedGroup = group;
  }
  void updateHistoryName(const std::string& name) override { shown.push_back("last " + name); }
  int getIndexPanel() override { return markedGroup; }
  int getIndexArea() override { return markedArea; }
  void closeView() override { shown.push_back("closed"); }

  void show(const std::vector<std::string>& names, int marked) {
    std::string line;
    for (size_t i = 0; i < names.size(); ++i) line += (int(i) == marked ? "*" : " ") + names[i];
    shown.push_back(line);
  }
  std::vector<std::string> news() { return std::exchange(shown, {}); }
  // The marks are set first, because they are the view's answer when the model asks what was
  // chosen.
  void submit(int group, int area) {
    markedGroup = group, markedArea = area;
    model.submitArea();
  }
  static std::string server() { return GNET::GNetWorkMgr::getInstance()->config().loginServers.front(); }

  const LogLines log;
  const TempFolder device;
  GMODEL::AreaModel model;
  int markedGroup = 0, markedArea = 0;
  std::vector<std::string> shown;
};

}  // namespace

TEST_F(Areas, AreRememberedFromOneStartToTheNext) {
  model.loadArea();
  EXPECT_THAT(news(), ElementsAre("*North South", "*Gate n2", "last "));
  model.selectSection(1);
  EXPECT_THAT(news(), ElementsAre("*River Island"));
  submit(1, 1);
  EXPECT_THAT(news(), ElementsAre("closed"));
  EXPECT_EQ(server(), "5.6.7.8:61");
  // Joined without separators: area "s2", game "8" from the section, server "22" and the alias
  // "Island".
  EXPECT_EQ(model.areaId + model.gameId + model.serverId + model.getChooseAreaName(), "s2822Island");

  model.loadArea();
  EXPECT_THAT(news(), ElementsAre(" North*South", " River*Island", "last Island"));
  // Here s2 is missing from the list, so the first area is marked and the last name is empty.
  setList(R"({"region": [{"section": "North", "list": [{"area": "n1", "alias": "Gate"}]}]})");
  model.loadArea();
  EXPECT_THAT(news(), ElementsAre("*North", "*Gate", "last ")) << "the chosen one is gone";
}

TEST_F(Areas, AreTakenWithoutAViewAsRememberedOrElseTheFirst) {
  model.takeRememberedArea();
  EXPECT_EQ(model.getChooseAreaName(), "Gate");
  submit(1, 1);
  GNET::GNetWorkMgr::getInstance()->addLoginServer("elsewhere:1");
  model.takeRememberedArea();
  EXPECT_EQ(server(), "5.6.7.8:61");
}

TEST_F(Areas, KeepTheLastChoiceWhenThereIsNoServerList) {
  submit(1, 0);
  // Without a list the address falls back to the local default, yet the area id of the earlier
  // choice stays.
  setList("");
  submit(0, 0);
  EXPECT_EQ(server(), "127.0.0.1:6020");
  EXPECT_EQ(model.areaId, "s1");
  // The area s1 now lies in group 0 instead of 1, so it can't be found again by its old position.
  setList(R"({"region": [{"section": "South", "list": [{"area": "s1", "alias": "River"}]}]})");
  news();
  model.loadArea();
  EXPECT_THAT(news(), ElementsAre("*South", "*River", "last River"));
}

TEST_F(Areas, TellHowMuchGoldAGemIsWorth) {
  // Group, area and expected ratio: a missing, unreadable or negative ratio gives 2000.
  const int ratios[][3] = {{0, 0, 3000}, {0, 1, 2000}, {1, 0, 2000}, {1, 1, 2000}};
  for (auto& [group, area, ratio] : ratios) {
    submit(group, area);
    EXPECT_EQ(model.getRechargeRatio(), ratio) << group << area;
  }
}
