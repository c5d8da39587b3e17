/*
 * Keeps a list for each rank type and shows the current one in pages. showRank() answers from
 * memory while a list is fresh; otherwise it asks the server, and onRankResp() stores and shows
 * the answer.
 */
#include "model/ranking/RankModel.h"

#include <algorithm>

#include "base/GTime.h"
#include "model/ModelManager.h"
#include "net/GNetBehaviorMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {
namespace {

using Requests = GNET::GNetBehaviorMgr;

constexpr int64_t keptFor = 3'600'000, longestAnswer = 10'000;  // ms
// Indexed by RankType, so the order must be that of the enum.
constexpr std::array requestOf{&Requests::requestRanklistAll, &Requests::requestRanklistWarrior,
                               &Requests::requestRanklistMagic, &Requests::requestRanklistTaoist};

}  // namespace

void RankModel::chooseTab(unsigned char tab) {
  if (tab == 0 && notify) notify->onTabSelected(tab);
}

void RankModel::showRank(RankType type) {
  const int64_t now = GBASE::GTime::getCurrentTick();
  if (now < lists_[type].expiry) {
    currentType_ = type;
    return showPage(0);
  }
  // A request is still open, so none is sent again for ten seconds. Until the answer comes, the
  // former type stays current.
  if (now < lists_[type].answerDue) return;
  lists_[type].answerDue = now + longestAnswer;
  (Requests::getInstance()->*requestOf[type])();
}

void RankModel::onRankResp(RankType type, std::vector<RankItem> items) {
  // This also sets answerDue back to 0.
  lists_[type] = {std::move(items), GBASE::GTime::getCurrentTick() + keptFor};
  currentType_ = type;
  showPage(0);
}

void RankModel::turnTo(int page) {
  // With 25 rows in pages of 10 the last index is 2. An empty list has -1, so no turn is possible.
  if (page != currentPage_ && page >= 0 && page <= lastPageIndex()) showPage(page);
}

void RankModel::myRank() {
  const auto own = std::ranges::find(current(), GCORE::GPlayerHost::getInstance()->getName(), &RankItem::name);
  // The row at index 23, with 10 to a page, is on page 2.
  if (own != current().end()) turnTo(int(own - current().begin()) / pageSize);
}

void RankModel::showPage(int page) {
  currentPage_ = page;
  const auto rest = std::span(current()).subspan(size_t(page * pageSize));
  if (notify) notify->updateHuman(rest.first(std::min<size_t>(rest.size(), size_t(pageSize))));
}

RankModel* ModelManager::getRankModel() { return get<RankModel>(); }

}  // namespace GMODEL
