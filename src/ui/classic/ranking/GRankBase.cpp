/*
 * Lets the player choose a kind of ranking and page through its list. openLayout1ButtonByTag()
 * asks RankModel for a list, the turn buttons call the model's paging directly, and updateHuman()
 * fills the rows and puts the list in the place of the choice. init() builds the tabs and both
 * layouts before openTitleByTag(), which needs them, and then gives the model this window and its
 * number of rows. A tap on a row marks it and opens a private chat with that name.
 */
#include "ui/classic/ranking/GRankBase.h"

#include "base/GTime.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "scene/ClassicListener.h"
#include "widget/GCommonUI.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"

using namespace engine;
using GMODEL::RankModel;

namespace GGAME {
namespace {

constexpr int64_t clickPause = 1000;  // ms
constexpr Rect rowsBox{0, 35, 280, 220};
constexpr std::array columns{33.f, 132.f, 240.f};

// Pictures go by numbers; that of a pressed button follows its normal one.
struct Title {
  int picture;
  float x;
};
constexpr Title titles[] = {{11, 28}, {13, 122}, {15, 217}};

struct Type {
  const char* name;
  int picture;
  float y;
  RankModel::RankType type;
};
constexpr Type types[] = {{"all", 3, 184, RankModel::All},
                          {"warriors", 5, 132, RankModel::Warrior},
                          {"mages", 7, 81, RankModel::Magic},
                          {"taoists", 9, 30, RankModel::Taoist}};

struct Turn {
  const char* name;
  int picture;
  float x;
  void (RankModel::*act)();
};
constexpr Turn turns[] = {{"first", 17, 2, &RankModel::firstPage},
                          {"top", 19, 57, &RankModel::firstPage},
                          {"next", 21, 109, &RankModel::nextPage},
                          {"last", 23, 160, &RankModel::lastPage},
                          {"own", 25, 215, &RankModel::myRank}};

RankModel* model() { return GMODEL::models()->getRankModel(); }

std::string picture(int number) { return "ui/game_main/rank/rank_" + std::to_string(number) + ".png"; }

void addButton(Node* parent, Str name, int number, Vec2 corner, kit::Act act) {
  kit::button(parent, picture(number), picture(number + 1), {corner}, std::move(act))->setName(name);
}

}  // namespace

bool GRankBase::init() {
  if (!PlainWindow::init(picture(1))) return false;
  setName("ranking");
  const Size screen = Director::visibleSize();
  // Divided as integers, so that the centre falls on whole units: a screen 801 wide gives 400.
  UITools::_updateNodeUIPointAnchorSize(this, float(int(screen.width) / 2), float(int(screen.height) / 2), 0.5f, 0.5f);
  addCloseButton({343, 372});
  initTitles();
  initLayout1();
  initLayoutList();
  openTitleByTag(0);
  model()->notify = this;
  // Must come after initLayoutList(), which makes the rows: 5 on mobile, otherwise 10.
  model()->pageSize = int(rows_.size());
  return true;
}

void GRankBase::initTitles() {
  for (const Title& title : titles) {
    auto* tab = GCommonUI::createSingleButton(this, picture(title.picture), {92, 25});
    UITools::_updateNodeUIPointAnchorSize(tab, title.x, 334, 0, 0);
    // Read before the push below, so the tags run from 0 in the order of titles and match the
    // places in titleMarks_.
    const int index = int(titleMarks_.size());
    tab->setName("title" + std::to_string(index));
    kit::onTap(tab, [this, index] { openTitleByTag(index); });
    addDragExclude(tab);
    titleMarks_.push_back(tab->childByName("img"));
  }
}

void GRankBase::initLayout1() {
  typeLayout_ = UITools::_updateNodeUIPointAnchorSize(UITools::createLayout(this), 27, 85, 0, 0, 280, 240);
  addDragExclude(typeLayout_);
  // The handlers keep references into types, which is static and so outlives the buttons.
  for (const Type& type : types)
    addButton(typeLayout_, type.name, type.picture, {58, type.y}, [this, &type] { openLayout1ButtonByTag(type.type); });
}

void GRankBase::initLayoutList() {
  listLayout_ = UITools::_updateNodeUIPointAnchorSize(UITools::createLayout(this), 25, 328, 0, 1, 284, 278);
  listLayout_->setName("list");
  addDragExclude(listLayout_);
  kit::picture(listLayout_, picture(2), {{0, 32}});
  const int count = GGameMgr::isMobile() ? 5 : 10;
  for (int i = 0; i < count; ++i) addRow(i, count);

  for (const Turn& turn : turns)
    addButton(listLayout_, turn.name, turn.picture, {turn.x, 4}, [&turn] { (model()->*turn.act)(); });
}

void GRankBase::addRow(int index, int count) {
  // Rows hang from their upper edge. Ten rows are 22 high each: row 0 starts at 255, and row 9
  // starts at 57 and ends at 35, the bottom of the box.
  const float height = rowsBox.height / float(count), top = rowsBox.y + rowsBox.height - float(index) * height;
  // The next emplace_back() may move the rows and end this reference, so the tap handler keeps the
  // index instead.
  Row& row = rows_.emplace_back(Row{.widget = UITools::createLayout(listLayout_)});
  UITools::_updateNodeUIPointAnchorSize(row.widget, rowsBox.x, top, 0, 1, rowsBox.width, height);
  row.mark = kit::chosenMark(row.widget);
  kit::onTap(row.widget, [this, index] { chooseListItem(index); });
  for (size_t i = 0; i < columns.size(); ++i) {
    const kit::Place place{{columns[i], height / 2}, kit::middle};
    row.texts[i] = kit::label(row.widget, "", place, color::white, GGameMgr::isMobile() ? 20 : 12);
  }
}

void GRankBase::setVisible(bool visible) {
  UISprite::setVisible(visible);
  // Showing the window again begins at the choice of types. The test of listLayout_ covers calls
  // that come before init() has built the layouts.
  if (visible && listLayout_) openTitleByTag(0);
}

// Choosing a list

void GRankBase::openTitleByTag(int title) {
  for (size_t i = 0; i < titleMarks_.size(); ++i) titleMarks_[i]->setVisible(int(i) == title);
  typeLayout_->setVisible(title == 0);
  // The list stays hidden until updateHuman() brings its rows.
  listLayout_->setVisible(false);
}

void GRankBase::openLayout1ButtonByTag(RankModel::RankType type) {
  const int64_t now = GBASE::GTime::getCurrentTick();
  // After a click at 5000, further ones up to and including 6000 are dropped; one at 6001 asks
  // again.
  if (now <= nextTypeClick_) return;
  nextTypeClick_ = now + clickPause;
  model()->showRank(type);
}

// The list

void GRankBase::updateHuman(std::span<const RankItem> rows) {
  for (size_t i = 0; i < rows_.size(); ++i) {
    rows_[i].widget->setVisible(i < rows.size());
    // Rows without an item are hidden and keep their old texts; items beyond the last row are not
    // shown.
    if (i >= rows.size()) continue;
    rows_[i].texts[0]->setString(std::to_string(rows[i].rank));
    rows_[i].texts[1]->setString(rows[i].name);
    standsFor(rows_[i].widget, rows[i].name);
    rows_[i].texts[2]->setString(std::to_string(rows[i].level));
  }
  // A mark would now stand beside another name than the one chosen; -1 matches no row and clears
  // it.
  markRow(-1);
  typeLayout_->setVisible(false);
  listLayout_->setVisible(true);
}

void GRankBase::chooseListItem(int row) {
  markRow(row);
  // The name is read from the label, as updateHuman() last wrote it, so it is the one the player
  // sees.
  ClassicListener::getInstance()->privateChat(rows_[size_t(row)].texts[1]->getString());
}

void GRankBase::markRow(int chosen) {
  for (size_t i = 0; i < rows_.size(); ++i) rows_[i].mark->setVisible(int(i) == chosen);
}

}  // namespace GGAME
