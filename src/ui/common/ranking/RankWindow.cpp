/*
 * Shows the rankings in two steps, first a choice of list and then the list itself, one page at a
 * time. Clicks go to the rank model, which holds the paging; the window registers itself there as
 * notify. Rows are written only in updateHuman(), and showList() keeps exactly one of the two
 * panels visible.
 */
#include "ui/common/ranking/RankWindow.h"

#include "model/ModelManager.h"

using engine::Text;
using GMODEL::RankModel;

namespace GGAME {
namespace {

// Two buttons, human and human_s, lead to the same tab, 0.
constexpr std::pair<const char*, unsigned char> tabs[] = {{"human", 0}, {"human_s", 0}, {"hero", 1}, {"teacher", 2}};
constexpr std::pair<const char*, RankModel::RankType> lists[] = {{"humanAll", RankModel::All},
                                                                 {"humanWarrior", RankModel::Warrior},
                                                                 {"humanMagic", RankModel::Magic},
                                                                 {"humanTaoist", RankModel::Taoist}};
// Each button is paired with the model's method that it calls, so another way to turn pages needs
// only a line here.
constexpr std::pair<const char*, void (RankModel::*)()> turns[] = {{"firstPage", &RankModel::firstPage},
                                                                   {"prePage", &RankModel::prePage},
                                                                   {"nextPage", &RankModel::nextPage},
                                                                   {"lastPage", &RankModel::lastPage},
                                                                   {"myPage", &RankModel::myRank}};

RankModel* model() { return GMODEL::models()->getRankModel(); }

}  // namespace

bool RankWindow::init() {
  if (!build({.layout = "game/gameMenu/RankLayer.csb", .anchor = {0.5f, 0.5f}, .escape = false, .draggable = true}))
    return false;
  setName("ranking");
  const std::string panel = "panel/", choice = "panel/humanRankMain", list = "panel/humanRank";
  choice_ = need(choice);
  list_ = need(list);
  for (const auto& [name, tab] : tabs) onClick(panel + name, [tab] { model()->chooseTab(tab); });
  for (const auto& [name, turn] : turns) onClick(list + "/" + name, [turn] { (model()->*turn)(); });
  for (const auto& [name, type] : lists) {
    onClick(choice + "/" + name, [this, type] {
      model()->showRank(type);
      // The list appears at once and keeps its former rows until updateHuman() is called.
      showList(true);
    });
  }
  // The lines of the layout count from 1, the rows from 0.
  for (int number = 1; Row & row : rows_) {
    const std::string line = list + "/humanRankBg/line" + std::to_string(number++);
    row = {need(line), need<Text>(line + "/rank"), need<Text>(line + "/name"), need<Text>(line + "/level")};
  }
  model()->notify = this;
  // A node missing from the layout shows up only here, after all have been asked for.
  return isComplete();
}

void RankWindow::openView() {
  // Opening a window that is already open leads back to the choice; a hidden one keeps the panel
  // it had.
  if (isVisible()) showList(false);
  WindowFrame::openView();
}

void RankWindow::updateHuman(std::span<const RankItem> rows) {
  for (size_t i = 0; i < rows_.size(); ++i) {
    // Lines without a row are hidden, as on a short last page: with 7 rows for 10 lines, the last
    // 3 vanish. Rows beyond the last line are ignored.
    rows_[i].line->setVisible(i < rows.size());
    if (i >= rows.size()) continue;
    rows_[i].rank->setString(std::to_string(rows[i].rank));
    rows_[i].name->setString(rows[i].name);
    rows_[i].level->setString(rows[i].levelText);
  }
}

void RankWindow::onTabSelected(unsigned char tab) {
  // Only the human tab has the choice of lists, so the others leave both panels as they are.
  if (tab == 0) showList(false);
}

void RankWindow::showList(bool shown) {
  choice_->setVisible(!shown);
  list_->setVisible(shown);
}

}  // namespace GGAME
