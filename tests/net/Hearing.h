// The running game, told things by a server that the test plays.
#pragma once

#include "net/GNetBehaviorMgr.h"
#include "sample/server/Message.h"
#include "scene/ClassicListener.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "widget/UIRoot.h"

namespace Server = GNET::ServerMsgId;
namespace Notify = GNET::ExtNotifyId;
using sample::Message;
using testing::ElementsAre;

// The id goes behind the Extended byte as two bytes of payload, so hearCut() cuts into the id as
// well.
inline Message extended(Notify::Id id) { return Message(Server::Extended).u16(id); }

struct Hearing : WorldStage, GGAME::ClassicListener {
  explicit Hearing(GGAME::Family family = {}) : WorldStage(std::move(family)) {
    readSampleTexts();
    // Makes this fixture the listener of the game, so that tips end up in tips.
    setInstance(this);
  }

  // A frame is two bytes of length, one of id, then the payload; the last argument leaves off that
  // many bytes at the end. It must not exceed the payload, or the 16-bit size wraps.
  void hear(const Message& message, size_t without = 0) {
    const std::string frame = message.frame();
    const auto bytes = std::make_unique<GNET::GMsg>(uint8_t(frame[2]));
    bytes->writeData(frame.data() + 3, uint16_t(frame.size() - 3 - without));
    receive(*bytes);
  }
  /// Every beginning of it, but never the whole.
  void hearCut(const Message& message) {
    // Ends with an empty payload; a message that has none is not heard at all.
    for (size_t without = 1; without <= message.frame().size() - 3; ++without) hear(message, without);
  }

  void addTip(TipColor, Text text) override { tips.push_back(text); }

  std::vector<std::string> tips;
  GNET::GNetBehaviorMgr& requests = *GNET::GNetBehaviorMgr::getInstance();
};
