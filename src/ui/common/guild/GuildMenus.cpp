/*
 * Offers the actions on a title or a member and passes the chosen one to the guild model. init()
 * binds each row once; open() then stores which section and member are meant, and the rows read
 * these when they are pressed. A row or a press beside the menus hides the whole layer. The list
 * of titles is a second menu that opens beside the member menu and moves the member to the section
 * picked there.
 */
#include "ui/common/guild/GuildMenus.h"

#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "ui/common/Arrange.h"
#include "ui/common/guild/NameBlocks.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int titleRows = 10;

GMODEL::GuildModel* model() { return GMODEL::models()->getGuildModel(); }

}  // namespace

bool GuildMenus::init() {
  if (!loadLayout("game/gameMenu/GuildMenus.csb")) return false;
  UITools::addNodeTouchListener(need("panelDialog"), [this](Widget*) { setVisible(false); }, {}, {});
  titleMenu_ = need("panelDialog/panelOne");
  memberMenu_ = need("panelDialog/panelOne2");
  titles_ = need("panelDialog/panelTwo");
  changeTitle_ = need("panelDialog/panelOne2/panel3");
  kick_ = need("panelDialog/panelOne2/panel4");

  // The handlers read section_ and member_ at the press, not now, so one binding serves each later
  // open().
  bindRow("panelOne/panel1", [this] { model()->renameTitle(section_); });
  bindRow("panelOne/panel2", [] { model()->addTitle(); });
  bindRow("panelOne/panel3", [this] { model()->deleteTitle(section_); });
  bindRow("panelOne2/panel1", [this] { model()->privateChat(section_, member_); });
  bindRow("panelOne2/panel2", [this] { model()->inviteTeam(section_, member_); });
  bindRow("panelOne2/panel4", [this] { model()->kick(section_, member_); });
  for (int row = 0; row < titleRows; ++row) {
    const std::string path = "panelTwo/panel" + std::to_string(row + 1);
    need<Text>("panelDialog/" + path + "/text");
    // The row number doubles as the index of the new section, because openTitles() fills the rows
    // in the order of the sections: panel1 is row 0 and stands for sections[0].
    bindRow(path, [this, row] { model()->changeTitle(section_, member_, row); });
  }
  bindChangeTitle();
  setVisible(false);
  return isComplete();
}

// Hides the layer before it acts, so the menu is already gone when the model answers.
void GuildMenus::bindRow(const std::string& path, Act act) {
  onClick("panelDialog/" + path, [this, act = std::move(act)] {
    setVisible(false);
    act();
  });
}

/// A finger opens the titles by a tap. They are open under the mouse as long as it is on that row or on them.
void GuildMenus::bindChangeTitle() {
  if (!look.keys) return kit::onClick(changeTitle_, [this] { openTitles(); });
  UITools::addNodeThreeTouchListener(
      changeTitle_, [this](Widget*) { setVisible(false); }, UITools::SoundSmall,
      [this](Widget*, bool over) {
        if (over) openTitles();
      });
  need("panelDialog")->listen(MouseHandlers{.move = [this](MouseEvent* event) {
    const Vec2 at = event->location();
    // Both places are tested, so the pointer can pass from the row to the list without closing it.
    if (event->button < 0 && !titles_->isMouseMove(at) && !changeTitle_->isMouseMove(at)) titles_->setVisible(false);
  }});
}

void GuildMenus::open(int section, int member, Vec2 world) {
  const bool isMaster = model()->isMasterPlayer();
  const auto& sections = model()->getSections();
  // The cast turns a negative section into a huge number, so one comparison covers both ends of
  // the range.
  if (size_t(section) >= sections.size() || (member == theTitle && !isMaster)) return;
  section_ = section;
  member_ = member;
  changeTitle_->setVisible(isMaster);
  kick_->setVisible(isMaster && !sections[size_t(section)].master);
  // The list of titles may still be open from the last time, so all three are hidden before one is
  // shown.
  for (Node* menu : {titleMenu_, memberMenu_, titles_}) menu->setVisible(false);
  show(member == theTitle ? titleMenu_ : memberMenu_, toLocal(world));
  setVisible(true);
}

void GuildMenus::openTitles() {
  // Hovering can ask again while the list is open; it is then left as it is.
  if (titles_->isVisible()) return;
  const auto& sections = model()->getSections();
  const std::vector<Node*> rows = childrenOf(titles_);
  float width = sizes_.leastTitles;
  for (size_t i = 0; i < rows.size(); ++i) {
    auto* text = rows[i]->child<Text>("text");
    rows[i]->setVisible(text && i < sections.size());
    if (!rows[i]->isVisible()) continue;
    text->setString(sections[i].title);
    // With a least width of 80 and a margin of 20, a title 70.4 wide gives 90, while one of 50
    // leaves it at 80.
    width = std::max(width, std::floor(text->boundingBox().width + sizes_.titleMargin));
  }
  titles_->setContentSize({width, titles_->getContentSize().height});
  LayoutFile::refit(titles_);
  // The row's box is relative to its menu, so the two are added. A menu at 100 with a row at 30,
  // 20 high, puts the list's top at 150, level with the top of the row.
  const Rect row = changeTitle_->boundingBox(), menu = memberMenu_->boundingBox();
  show(titles_, {menu.x + menu.width, menu.y + row.y + row.height});
}

/// As high as its rows, and never below the window's foot.
void GuildMenus::show(Node* menu, Vec2 corner) {
  const std::vector<Node*> rows = childrenOf(menu);
  const float height = stackRows(menu, rows);
  menu->setContentSize({menu->getContentSize().width, height});
  stackRows(menu, rows);  // from its new top
  // The corner is the top, so it must be at least the height: a menu 100 high asked for at 60 goes
  // to 100 and ends at 0.
  menu->setPosition(std::round(corner.x), std::round(std::max(corner.y, height)));
  menu->setVisible(true);
}

}  // namespace GGAME
