/*
 * Shows the guild's sections as blocks of cells, narrowed by the search. refresh and onSearchKey
 * only mark the page as stale; update does the rebuilding, so several pieces of news within a
 * frame cost one rebuild, and a page out of sight costs none. After that, update lets each block
 * make the rows that have come near the screen.
 */
#include "ui/classic/guild/GuildTabMember.h"

#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "ui/classic/guild/GuildMemberItem.h"
#include "ui/common/guild/NameBlocks.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME {

bool GuildTabMember::init() {
  if (!GuildTabBase::init()) return false;
  step_ = 50;
  setPadding(15, 5, 0, 0);
  // Both the rebuilding and the filling of rows hang on update, so without this the page would
  // stay empty.
  scheduleUpdate();
  return true;
}

void GuildTabMember::onSearchKey(const std::string& part) {
  search_ = part;
  refresh();
}

std::vector<GuildSection> GuildTabMember::kindByTitle(const std::string& part) const {
  // This is a copy, so erasing from it leaves the model's sections as they are.
  auto sections = GMODEL::models()->getGuildModel()->getSections();
  for (GuildSection& section : sections) {
    if (section.master) continue;
    std::erase_if(section.members, [&](const GuildPerson& one) { return one.name.find(part) == std::string::npos; });
  }
  // A named title without members stays while nothing is searched, so a master can still open its
  // menu. During a search, every section left empty goes.
  std::erase_if(sections, [&](const GuildSection& section) {
    return section.members.empty() && (section.title.empty() || !part.empty());
  });
  return sections;
}

void GuildTabMember::update(float) {
  if (!GASSIST::GSpriteTool::isVisible(this, 10)) return;
  if (stale_) updateDisplay();
  for (GuildMemberListItem* block : blocks_) block->fillRowsNearScreen();
}

void GuildTabMember::updateDisplay() {
  stale_ = false;
  removeAllItems();
  // The pointers are dropped together with the items, as update would otherwise call blocks that
  // may no longer exist.
  blocks_.clear();
  const auto groups = kindByTitle(search_);
  standsFor(this, namesIn(groups));
  for (const GuildSection& group : groups) {
    if (!group.master) addSeparator();
    const auto block = engine::create<GuildMemberListItem>(&menu, group);
    blocks_.push_back(block);
    pushBackItem(block);
  }
  // The list was emptied above, so the place last reached with the arrows is taken up again.
  autoJumpToLast();
}

void GuildTabMember::addSeparator() {
  const float width = size.width + 10;
  auto* separator = UITools::createLayout(this);
  separator->setContentSize({width, 11});
  kit::ground(separator, {-10, 5, width, 1}, {56, 51, 45});
}

}  // namespace GGAME
