// Rankings.
#include "model/ranking/RankModel.h"
#include "net/messages/Common.h"

namespace GNET {
namespace {

using GMODEL::RankModel;

// Asks for four rankings and turns their replies into rows for the rank model. The replies share
// one layout, so readRanking serves them all, and the type alone tells the model which ranking has
// come. Rows keep the order of the message.
void readRanking(RankModel::RankType type, GMsg* msg) {
  struct Entry {
    Text name;
    u16 level, transmigration;
  };
  std::vector<RankItem> items;
  for (const auto& [name, level, transmigration] : read<List<u16, Entry>>(msg)) {
    // Left out at 0. With 2 and level 60 the row reads "2", the turn text, a space, "60" and the
    // level text.
    const Text lives = transmigration ? std::to_string(transmigration) + GSET::text(TextKey::turn) + " " : "";
    // The place is the number of rows so far plus one, so the first row gets 1.
    items.push_back({u16(items.size() + 1), level, name, lives + std::to_string(level) + GSET::text(TextKey::level)});
  }
  models()->getRankModel()->onRankResp(type, std::move(items));
}

}  // namespace

void GNetBehaviorMgr::requestRanklistAll() { post(ExtRequestId::RanklistAll); }
void GNetBehaviorMgr::requestRanklistMagic() { post(ExtRequestId::RanklistMagic); }
void GNetBehaviorMgr::requestRanklistTaoist() { post(ExtRequestId::RanklistTaoist); }
void GNetBehaviorMgr::requestRanklistWarrior() { post(ExtRequestId::RanklistWarrior); }

void GNetBehaviorMgr::onRanklistAllResponse(GMsg* msg) { readRanking(RankModel::All, msg); }
void GNetBehaviorMgr::onRanklistMagicResponse(GMsg* msg) { readRanking(RankModel::Magic, msg); }
void GNetBehaviorMgr::onRanklistTaoistResponse(GMsg* msg) { readRanking(RankModel::Taoist, msg); }
void GNetBehaviorMgr::onRanklistWarriorResponse(GMsg* msg) { readRanking(RankModel::Warrior, msg); }

}  // namespace GNET
