#include "ui/classic/ranking/GRankBase.h"

#include <algorithm>
#include <memory>

#include "base/GTime.h"
#include "engine/scene/director.h"
#include "net/GNetBehaviorMgr.h"
#include "scene/ClassicListener.h"
#include "widget/GCommonUI.h"
#include "widget/UITools.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;

namespace GGAME {
namespace {

using Requests = GNET::GNetBehaviorMgr;

constexpr int64_t keptFor = 3'600'000, clickPause = 1000;  // ms
constexpr Color4B chosenColor{44, 226, 44};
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
  void (Requests::*request)();
};
constexpr Type types[GRankBase::typeCount] = {{"all", 3, 184, &Requests::requestRanklistAll},
                                              {"warriors", 5, 132, &Requests::requestRanklistWarrior},
                                              {"mages", 7, 81, &Requests::requestRanklistMagic},
                                              {"taoists", 9, 30, &Requests::requestRanklistTaoist}};

std::string picture(int number) { return "ui/game_main/rank/rank_" + std::to_string(number) + ".png"; }

void onClick(Widget* widget, std::function<void()> act) {
  GCommonUI::addNodeClickListener(widget, [act = std::move(act)](Widget*) {
    UITools::playClick(UITools::SoundSmall);
    act();
  });
}

void addButton(Node* parent, Str name, int number, Vec2 corner, std::function<void()> act) {
  auto* button = GCommonUI::createButton(parent, picture(number), picture(number + 1), "");
  GCommonUI::_updateNodeUIPointAnchorSize(button, corner.x, corner.y, 0, 0);
  button->setName(name);
  onClick(button, std::move(act));
}

}  // namespace

bool GRankBase::init() {
  if (!PlainWindow::init(picture(1))) return false;
  setName("ranking");
  const Size screen = Director::visibleSize();
  GCommonUI::_updateNodeUIPointAnchorSize(this, float(int(screen.width) / 2), float(int(screen.height) / 2), 0.5f,
                                          0.5f);
  addCloseButton({343, 372});
  initTitles();
  initLayout1();
  initLayoutList();
  openTitleByTag(0);
  return true;
}

void GRankBase::initTitles() {
  for (const Title& title : titles) {
    auto* tab = GCommonUI::createSingleButton(this, picture(title.picture), {92, 25});
    GCommonUI::_updateNodeUIPointAnchorSize(tab, title.x, 334, 0, 0);
    const int index = int(titleMarks_.size());
    tab->setName("title" + std::to_string(index));
    onClick(tab, [this, index] { openTitleByTag(index); });
    addDragExclude(tab);
    titleMarks_.push_back(tab->childByName("img"));
  }
}

void GRankBase::initLayout1() {
  typeLayout_ = GCommonUI::_updateNodeUIPointAnchorSize(GCommonUI::createLayout(this), 27, 85, 0, 0, 280, 240);
  addDragExclude(typeLayout_);
  for (int i = 0; i < typeCount; ++i)
    addButton(typeLayout_, types[i].name, types[i].picture, {58, types[i].y}, [this, i] { openLayout1ButtonByTag(i); });
}

void GRankBase::initLayoutList() {
  listLayout_ = GCommonUI::_updateNodeUIPointAnchorSize(GCommonUI::createLayout(this), 25, 328, 0, 1, 284, 278);
  listLayout_->setName("list");
  addDragExclude(listLayout_);
  GCommonUI::_updateNodeUIPointAnchorSize(GCommonUI::createImageView(listLayout_, picture(2)), 0, 32, 0, 0);
  const int count = GGameMgr::isMobile() ? 5 : 10;
  for (int i = 0; i < count; ++i) addRow(i, count);

  addButton(listLayout_, "first", 17, {2, 4}, [this] { turnTo(0); });
  addButton(listLayout_, "top", 19, {57, 4}, [this] { turnTo(0); });
  addButton(listLayout_, "next", 21, {109, 4}, [this, count] { turnTo(first_ + count); });
  addButton(listLayout_, "last", 23, {160, 4}, [this] { turnTo(int(entries().size()) - 1); });
  addButton(listLayout_, "own", 25, {215, 4}, [this] { turnTo(ownEntry()); });
}

void GRankBase::addRow(int index, int count) {
  const float height = rowsBox.height / float(count), top = rowsBox.y + rowsBox.height - float(index) * height;
  Row& row = rows_.emplace_back(Row{GCommonUI::createLayout(listLayout_), {}});
  GCommonUI::_updateNodeUIPointAnchorSize(row.widget, rowsBox.x, top, 0, 1, rowsBox.width, height);
  onClick(row.widget, [this, index] { chooseListItem(index); });
  for (size_t i = 0; i < columns.size(); ++i) {
    row.texts[i] = GCommonUI::createText(true, row.widget, "", GGameMgr::isMobile() ? 20 : 12);
    GCommonUI::_updateNodeUIPointAnchorSize(row.texts[i], columns[i], height / 2, 0.5f, 0.5f);
  }
}

void GRankBase::setVisible(bool visible) {
  UISprite::setVisible(visible);
  if (visible && listLayout_) openTitleByTag(0);
}

// Choosing a list

void GRankBase::openTitleByTag(int title) {
  for (size_t i = 0; i < titleMarks_.size(); ++i) titleMarks_[i]->setVisible(int(i) == title);
  typeLayout_->setVisible(title == 0);
  listLayout_->setVisible(false);
}

void GRankBase::openLayout1ButtonByTag(int type) {
  const int64_t now = GBASE::GTime::getCurrentTick();
  if (now <= nextTypeClick_) return;
  nextTypeClick_ = now + clickPause;
  if (lists_[size_t(type)].currentUntil > now) return updateListData(type, 0);
  (Requests::getInstance()->*types[type].request)();
}

void GRankBase::onResponseData(int type, const GNET::GMsg& message) {
  if (type < 0 || type >= typeCount) return;
  const auto copy = std::make_unique<GNET::GMsg>(message);
  List list{.currentUntil = GBASE::GTime::getCurrentTick() + keptFor};
  for (auto left = uint16_t(copy->readChar16()); left > 0; --left) {
    Entry entry{copy->readString8(), uint16_t(copy->readChar16())};
    copy->readChar16();  // how often reborn
    if (!copy->ok()) break;
    list.entries.push_back(std::move(entry));
  }
  lists_[size_t(type)] = std::move(list);
  updateListData(type, 0);
}

// The list

void GRankBase::updateListData(int type, int first) {
  type_ = type;
  first_ = first;
  auto index = size_t(first);
  for (const Row& row : rows_) {
    row.widget->setVisible(index < entries().size());
    if (index >= entries().size()) continue;
    const Entry& entry = entries()[index++];
    row.texts[0]->setString(std::to_string(index));
    row.texts[1]->setString(entry.name);
    row.texts[2]->setString(std::to_string(entry.level));
  }
  colorRows(-1);
  typeLayout_->setVisible(false);
  listLayout_->setVisible(true);
}

void GRankBase::turnTo(int entry) {
  const int first = entry - entry % int(rows_.size());
  if (size_t(entry) < entries().size() && first != first_) updateListData(type_, first);
}

int GRankBase::ownEntry() const {
  return int(std::ranges::find(entries(), GCORE::GPlayerHost::getInstance()->getName(), &Entry::name) -
             entries().begin());
}

void GRankBase::chooseListItem(int row) {
  colorRows(row);
  ClassicListener::getInstance()->privateChat(rows_[size_t(row)].texts[1]->getString());
}

void GRankBase::colorRows(int chosen) {
  for (size_t i = 0; i < rows_.size(); ++i)
    for (Text* text : rows_[i].texts) text->setTextColor(int(i) == chosen ? chosenColor : Color4B(color::white));
}

}  // namespace GGAME
