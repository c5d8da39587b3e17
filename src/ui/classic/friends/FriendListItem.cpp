/*
 * Draws one player as a row with an icon, a name, a level and an occupation, and turns input on it
 * into a menu or a chat. init creates the parts empty and has to run before setItem, which may be
 * called again when the list reuses the row.
 */
#include "ui/classic/friends/FriendListItem.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "scene/ClassicListener.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Color4B plainColor{213, 208, 176}, levelColor{243, 230, 86};
constexpr Color3B dividerColor{57, 49, 41};
constexpr float iconLeft = 25, textLeft = 73, upperLine = 32, lowerLine = 16, wordGap = 8;
/// The keys of their texts, and what their icons begin with.
constexpr const char* occupations[] = {TextKey::warrior, TextKey::magic, TextKey::taoist};

Label* addText(Node* row, float y, Color4B color) { return kit::label(row, "", {{textLeft, y}, {0, 0.5f}}, color); }

}  // namespace

bool FriendListItem::init() {
  if (!NameCell::init()) return false;
  setContentSize(size);
  chosen_ = kit::chosenMark(this);
  icon_ = kit::picture(this, "", {{iconLeft, 24}, {0, 0.5f}});
  name_ = addText(this, upperLine, plainColor);
  level_ = addText(this, lowerLine, levelColor);
  occupation_ = addText(this, lowerLine, plainColor);
  kit::ground(this, {0, 0, size.width, 1}, dividerColor);
  return true;
}

void FriendListItem::setItem(const FriendItem& item) {
  if (item.name.empty()) return;
  name_->setString(item.name);
  level_->setString(std::to_string(item.level) + GSET::text(TextKey::level));
  // Measured after the level text is set, since the occupation follows it: a width of 30.4 gives
  // 73 + 31 + 8 = 112.
  occupation_->setPositionX(textLeft + std::ceil(level_->boundingBox().width) + wordGap);
  occupation_->setString("");
  // Occupations count from 1, the array from 0. Any other number leaves the row with its name and
  // level but no occupation text.
  if (item.occupation < 1 || item.occupation > std::size(occupations)) return;
  const std::string word = occupations[item.occupation - 1];
  occupation_->setString(GSET::text(word));
  icon_->setPicture("ui/game_main/friend/" + word + (item.sex == 1 ? "_male" : "_female") +
                    (item.online == 1 ? "_on.png" : "_off.png"));
}

void FriendListItem::showSelected(bool selected) {
  chosen_->setVisible(selected);
  // With the mouse, being chosen also opens the private chat; on mobile only the mark changes.
  if (selected && !GGameMgr::isMobile()) ClassicListener::getInstance()->privateChat(playerName());
}

void FriendListItem::onMouseDown(MouseEvent* event) {
  if (!isMouseMove(event->location())) return;
  // Stopped for every button, though only button 1 opens the menu.
  event->stop();
  if (event->button == 1) openMenu(event->location());
}

void FriendListItem::openMenu(Vec2 world) {
  if (delegate) delegate->onPopMenuTrigger(this, world);
}

}  // namespace GGAME
