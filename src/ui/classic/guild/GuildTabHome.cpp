/*
 * Fills the guild's home page with three rows, each a heading with a text below it. init makes the
 * rows once, and later news only replaces their texts, so the setters may be called only after
 * init.
 */
#include "ui/classic/guild/GuildTabHome.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Size rowSize{500, 80};
constexpr float textWidth = 530, titleHeight = 20;

// Puts spaces after each name, the last one too. An empty list gives an empty text, which clears
// the row.
std::string inOneLine(const std::vector<std::string>& guilds) {
  std::string line;
  for (const std::string& guild : guilds) line += guild + "    ";
  return line;
}

}  // namespace

bool GuildTabHomeItem::init() {
  if (!Layout::init()) return false;
  setContentSize(rowSize);
  title_ = kit::label(this, "", {{0, rowSize.height}, {0, 1}}, {245, 247, 203}, 14);
  content_ = kit::label(this, "", {{0, rowSize.height - titleHeight}, {0, 1}});
  // The width is divided by the scale, so the drawn text is textWidth wide at any scale; the
  // height holds five lines of the font's size.
  content_->setArea({textWidth / content_->scale(), 5 * content_->fontSize()});
  return true;
}

bool GuildTabHome::init() {
  if (!GuildTabBase::init()) return false;
  setPadding(20, 40, 0, 0);
  noticeRow_ = addRow(TextKey::guild_notice);
  allyRow_ = addRow(TextKey::guild_ally);
  enemyRow_ = addRow(TextKey::guild_enemy);
  return true;
}

// The key serves as the row's name and for looking up its heading. Rows appear in the order of
// these calls.
GuildTabHomeItem* GuildTabHome::addRow(const char* titleKey) {
  const auto row = engine::create<GuildTabHomeItem>();
  row->setName(titleKey);
  row->setTitle(GSET::text(titleKey));
  pushBackItem(row);
  return row;
}

// Replaces what the row showed before, so the whole list has to be passed each time.
void GuildTabHome::addAllies(const Names& all) { allyRow_->setContent(inOneLine(all)); }
void GuildTabHome::addEnemies(const Names& all) { enemyRow_->setContent(inOneLine(all)); }

}  // namespace GGAME
