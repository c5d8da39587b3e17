/*
 * Draws the names on the member page: single cells, and blocks that put a title above rows of five
 * members. A block takes its full height at once but makes only the title's cell; the members'
 * cells follow row by row, as repeated calls of fillRowsNearScreen find them close to the screen.
 * A press of button 1 on a cell hands its text and the place to the GuildMemberMenu that all cells
 * of a block share.
 */
#include "ui/classic/guild/GuildMemberItem.h"

#include "engine/scene/director.h"
#include "ui/classic/guild/GuildMemberMenu.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr const char *plainGround = "ui/game_main/guild/member_bg.png",
                     *selectedGround = "ui/game_main/guild/member_bg_selected.png";
constexpr Color4B titleColor{247, 232, 196}, onlineColor{0, 255, 0}, offlineColor{172, 166, 168};
constexpr float border = 5;
constexpr size_t columns = 5;

}  // namespace

bool GuildMemberItem::init(GuildMemberMenu* menu, Str text) {
  if (!NameCell::init()) return false;
  menu_ = menu;
  ground_ = kit::picture(this, plainGround, {.anchor = kit::middle});
  const Size size = ground_->getContentSize();
  // The border is added on both sides, so cells laid edge to edge still leave 10 between their
  // pictures.
  setContentSize({size.width + 2 * border, size.height + 2 * border});
  UITools::setPointCenter(ground_, this);
  name_ = kit::caption(this, text);
  return true;
}

void GuildMemberItem::enableTitleColor() {
  isTitle_ = true;
  name_->setTextColor(titleColor);
}

void GuildMemberItem::setState(bool online) { name_->setTextColor(online ? onlineColor : offlineColor); }

void GuildMemberItem::showSelected(bool selected) { ground_->setPicture(selected ? selectedGround : plainGround); }

// A press that misses the cell takes its selection away.
void GuildMemberItem::onMouseDown(MouseEvent* event) {
  const bool hit = isMouseMove(event->location());
  setSelected(hit);
  if (hit && event->button == 1) openMenu(event->location());
}

// The menu later hands this very text to the models, so the label must hold the bare name or title
// and nothing else.
void GuildMemberItem::openMenu(Vec2 world) {
  isTitle_ ? menu_->openForTitle(getNameText(), world) : menu_->openForMember(getNameText(), world);
}

bool GuildMemberListItem::init(GuildMemberMenu* menu, const GuildSection& group) {
  if (!Layout::init()) return false;
  const auto title = engine::create<GuildMemberItem>(menu, group.title);
  title->enableTitleColor();
  menu_ = menu;
  group_ = group;
  cell_ = title->getContentSize();
  // Rounds up: 11 members give (11 + 4) / 5 = 3 rows, and none give 0, which leaves a block of
  // just the title.
  const size_t rows = (group.members.size() + columns - 1) / columns;
  isFilled_.resize(rows);
  setContentSize({cell_.width * columns, cell_.height * float(rows + 1)});
  // The y counts from the block's lower edge, so the title lies above all rows of members.
  title->setPosition(0, cell_.height * float(rows));
  addChild(title);
  return true;
}

void GuildMemberListItem::fillRowsNearScreen() {
  const float screen = Director::visibleSize().height;
  // A quarter of the screen is added beyond both edges: on a screen 800 high, rows are made when
  // their lower edge lies between -200 and 1000, before they scroll into sight.
  const float lowest = toLocal({0, -screen / 4}).y, highest = toLocal({0, screen * 1.25f}).y;
  for (size_t row = 0; row < isFilled_.size(); ++row)
    if (!isFilled_[row] && bottomOf(row) >= lowest && bottomOf(row) <= highest) fillRow(row);
}

void GuildMemberListItem::fillRow(size_t row) {
  // The mark is never taken back, so a row's cells are made only once in the block's life.
  isFilled_[row] = true;
  // The last row may be short: with 12 members, row 2 runs over 10 and 11 instead of up to 14.
  for (size_t i = row * columns; i < std::min((row + 1) * columns, group_.members.size()); ++i) {
    const auto member = engine::create<GuildMemberItem>(menu_, group_.members[i].name);
    member->setState(group_.members[i].online);
    // Row 0 is the uppermost: of three rows it lies two cells high, and row 2 lies at 0.
    member->setPosition(cell_.width * float(i % columns), bottomOf(row));
    addChild(member);
  }
}

}  // namespace GGAME
