// The siege of the castle.
#include "model/guild/GuildModel.h"
#include "net/messages/Common.h"
#include "scene/GSceneGame.h"

namespace GNET {

// Keeps the castle state of the game scene and the guild model in step over the siege. The scene
// may be absent and is then skipped, while the model is told in any case. The guilds are filled in
// before the siege is made active.
void GNetWorkMgr::onQRNStartNotify(GMsg* msg) {
  auto [first, unused, guilds] = read<Text, std::array<Text, 2>, List<u16, Text>>(msg);
  // The first guild goes ahead of the others: A with the list B, C gives A, B, C.
  if (!first.empty()) guilds.insert(guilds.begin(), first);
  if (auto* game = GGAME::GGameMgr::getInstance()->sceneGame) {
    game->castleState.guilds = guilds;
    game->castleState.setActive(true);
  }
  models()->getGuildModel()->setQRNGuilds(guilds);
  models()->getGuildModel()->setQRNActive(true);
}

void GNetWorkMgr::onQRNStopNotify(GMsg*) {
  if (auto* game = GGAME::GGameMgr::getInstance()->sceneGame) game->castleState.setActive(false);
  models()->getGuildModel()->setQRNActive(false);
}

void GNetWorkMgr::onQRNChangeOwnerNotify(GMsg* msg) {
  const auto [unused, owner] = read<Text, Text>(msg);
  auto* model = models()->getGuildModel();
  if (model->isQRNActive())
    addSystemLine(GSET::text(TextKey::guild) + " " + owner + " " + GSET::text(TextKey::guild_occupy_qrn_tip));
  // The owner is kept even when no siege is on; only the announcement depends on that. It is set
  // before the names are refreshed.
  model->setQRNOwner(owner);
  host()->updateNameDisplay();
  others()->updateAllNameDisplay();
}

}  // namespace GNET
