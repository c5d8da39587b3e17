/*
 * Checks that news from the network, the game manager and the target manager reaches the
 * registered listener. The fixture is both the listener and the dialogs, and it writes each call
 * as a text into one list, so the tests compare the order as well as the content. Answers are
 * either handed to the request manager directly or written as a message and sent through the
 * handler table.
 */
#include "scene/ClassicListener.h"

#include <gmock/gmock.h>

#include "net/Dispatch.h"
#include "net/GNetReqeustMgr.h"
#include "support/LogLines.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"

using namespace GNET;
using testing::ElementsAre;

namespace {

/// Panels that write down what they are told.
struct ClassicPanels : testing::Test, GGAME::ClassicListener, GGAME::Dialogs {
  ClassicPanels() {
    ClassicListener::setInstance(this);
    Dialogs::setInstance(this);
  }
  void onPing(int) override { told.push_back("ping"); }
  void onLookEquip(uint16_t id, Text name, Text title, Text equipment) override {
    told.push_back(std::to_string(id) + " " + name + " " + title + " " + equipment);
  }
  void onCarryChanged(int container) override { told.push_back("container " + std::to_string(container)); }
  void onTarget(GCORE::GRole* target) override { told.push_back(target ? "target" : "no target"); }
  void showMessage(GGAME::Notice) override { told.push_back("dialog"); }

  // Writes an extended message and turns it round for reading. The type byte is read off first
  // because dispatch gets the type as an argument, so the handler begins at the extended id.
  void receive(ExtNotifyId::Id id, const auto&... fields) {
    GMsg message(ServerMsgId::Extended, uint16_t(id), fields...);
    message.writeFinish();
    message.nextFrame();
    message.readChar8();
    dispatch(gameHandlers[ServerMsgId::Extended], ServerMsgId::Extended, &message);
  }

  LogLines log;
  GNetReqeustMgr& requests = *GNetReqeustMgr::getInstance();
  std::vector<std::string> told;
};

const std::string lan = "Lan";
constexpr uint8_t done = 0, refused = 11;

}  // namespace

TEST_F(ClassicPanels, HearOfThePingWithEachAnswer) {
  requests.onCreateRoleResp(done, lan, 1, 1);
  requests.onDeleteRoleResp(refused, lan);
  // Both answers report a ping, but just one of them brings up a dialog.
  EXPECT_THAT(told, ElementsAre("ping", "dialog", "ping"));
}

TEST_F(ClassicPanels, HearOfEquipmentContainersAndTheTarget) {
  const std::string worn = "[]", guild = "Pines", title = "Elder";
  // The fields must stand in the order in which the handler reads them. The listener gets the
  // name, the title and the equipment, but not the guild.
  receive(ExtNotifyId::LookEquipResponse, uint16_t(7), GMsg::LongText{worn}, lan, guild, title, uint16_t(0));
  GGAME::GGameMgr::getInstance()->updateCarryDisplay(3);
  // Losing the target is news too: the null is passed on and noted as "no target".
  GASSIST::TargetMgr::getInstance()->setTouchRole(nullptr);
  EXPECT_THAT(told, ElementsAre("ping", "7 Lan Elder []", "container 3", "no target"));
}
