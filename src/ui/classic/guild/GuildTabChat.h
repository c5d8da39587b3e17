// The last lines that were said in the guild.
#pragma once

#include "model/chat/Message.h"
#include "ui/classic/guild/GuildTabBase.h"

namespace GGAME {

class GuildTabChat : public GuildTabBase {
 public:
  bool init() override;
  void addChat(const Message& message) { addChats({message}); }
  void addChats(const std::vector<Message>& messages);  // those of other channels are passed over

 private:
  void checkMessageCount(int added);
};

}  // namespace GGAME
