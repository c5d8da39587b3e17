#include "ui/classic/guild/GuildTabMember.h"

#include <algorithm>

#include "ui/classic/guild/GuildMemberItem.h"
#include "widget/GCommonUI.h"
#include "widget/GSpriteTool.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;

namespace GGAME {
namespace {

auto memberOf(auto& members, const std::string& name) { return std::ranges::find(members, name, &GuildMember::name); }

/// Others only stand for a title that nobody holds.
bool isPerson(const GuildMember& member) { return !member.name.empty() && !member.name.starts_with('@'); }

}  // namespace

bool GuildTabMember::init() {
  if (!GuildTabBase::init()) return false;
  step_ = 50;
  setPadding(15, 5, 0, 0);
  scheduleUpdate();
  return true;
}

// What changes

void GuildTabMember::setMembers(const std::vector<GuildMember>& members) {
  members_ = members;
  stale_ = true;
}

void GuildTabMember::addMember(const GuildMember& member) {
  const auto known = isPerson(member) ? memberOf(members_, member.name) : members_.end();
  (known == members_.end() ? members_.emplace_back() : *known) = member;
  stale_ = true;
}

void GuildTabMember::deleteMember(Name name) {
  if (const auto member = memberOf(members_, name); member != members_.end()) members_.erase(member);
  std::erase(masters_, name);
  stale_ = true;
}

void GuildTabMember::updateMemberTitle(Name name, Name title) {
  const auto member = memberOf(members_, name);
  if (member == members_.end()) return;
  const bool leads = titles().front() == title;
  member->title = title;
  std::erase(masters_, name);
  if (leads) masters_.push_back(name);
  stale_ = true;
}

void GuildTabMember::updateState(Name name, bool online) {
  if (const auto member = memberOf(members_, name); member != members_.end()) member->online = online;
  stale_ = true;
}

void GuildTabMember::updateTitle(Name before, Name after) {
  for (GuildMember& member : members_)
    if (member.title == before) member.title = after;
  stale_ = true;
}

void GuildTabMember::deleteTitle(Name title) {
  std::erase_if(members_, [&](const GuildMember& member) { return member.title == title && !isPerson(member); });
  stale_ = true;
}

void GuildTabMember::onSearchKey(const std::string& part) {
  search_ = part;
  stale_ = true;
}

// What is known

bool GuildTabMember::isMaster(Name name) const { return !name.empty() && std::ranges::count(masters_, name); }

std::string GuildTabMember::getMyTitle() const {
  const auto own = memberOf(members_, GCORE::GPlayerHost::getInstance()->getName());
  return own == members_.end() ? "" : own->title;
}

std::vector<GuildSection> GuildTabMember::kindByTitle(const std::string& part) const {
  std::vector<GuildSection> groups;
  for (const GuildMember& member : members_) {
    const bool master = isMaster(member.name);
    if (!master && member.name.find(part) == std::string::npos) continue;
    const auto known = std::ranges::find(groups, member.title, &GuildSection::title);
    GuildSection& group = known == groups.end() ? groups.emplace_back(GuildSection{.title = member.title}) : *known;
    group.master |= master;
    if (isPerson(member)) group.members.push_back({member.name, member.online});
  }
  std::ranges::stable_partition(groups, &GuildSection::master);
  return groups;
}

GuildTabMember::Names GuildTabMember::titles() const {
  const auto groups = kindByTitle("");
  Names titles;
  if (groups.empty() || !groups.front().master) titles.emplace_back();
  for (const GuildSection& group : groups) titles.push_back(group.title);
  return titles;
}

// What is shown

void GuildTabMember::update(float) {
  if (!GASSIST::GSpriteTool::isVisible(this, 10)) return;
  if (stale_) updateDisplay();
  for (GuildMemberListItem* block : blocks_) block->fillRowsNearScreen();
}

void GuildTabMember::updateDisplay() {
  stale_ = false;
  removeAllItems();
  blocks_.clear();
  for (const GuildSection& group : kindByTitle(search_)) {
    if (!group.master) addSeparator();
    const auto block = engine::create<GuildMemberListItem>(&menu, group);
    blocks_.push_back(block);
    pushBackItem(block);
  }
  autoJumpToLast();
}

void GuildTabMember::addSeparator() {
  const float width = size.width + 10;
  auto* separator = GCommonUI::createLayout(this);
  separator->setContentSize({width, 11});
  auto* line = GCommonUI::createLayout(separator);
  GCommonUI::_updateNodeUIPointAnchorSize(line, -10, 5, 0, 0, width, 1);
  line->setBackgroundSolid(true);
  line->setBackgroundColor({56, 51, 45});
}

}  // namespace GGAME
