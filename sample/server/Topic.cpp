/*
 * Keeps the register of topic makers and files each topic's handlers in its world.
 */
#include "sample/server/Topic.h"

#include "sample/server/World.h"

namespace sample {

std::map<std::string, Topic::Maker>& Topic::makers() {
  // Entries register while static objects are still being set up; a local static is there at the
  // first call.
  static std::map<std::string, Maker> all;
  return all;
}

void Topic::on(ClientMsgId::Id id, Handler handler) { world.requests_.emplace(id, std::move(handler)); }
void Topic::on(ExtRequestId::Id id, Handler handler) { world.extendedRequests_.emplace(id, std::move(handler)); }
void Topic::onTownsfolkHear(int messageId, Handler handler) { world.reactions_.emplace(messageId, std::move(handler)); }

}  // namespace sample
