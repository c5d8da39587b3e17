#include "ui/classic/guild/GuildMemberItem.h"

#include "ui/classic/guild/GuildMemberMenu.h"
#include "widget/GCommonUI.h"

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
  ground_ = GCommonUI::createImageView(this, plainGround);
  const Size size = ground_->getContentSize();
  setContentSize({size.width + 2 * border, size.height + 2 * border});
  GCommonUI::setPointCenter(ground_, this);
  name_ = GCommonUI::createText(true, this, text);
  GCommonUI::setPointCenter(name_, this);
  return true;
}

void GuildMemberItem::enableTitleColor() {
  isTitle_ = true;
  name_->setTextColor(titleColor);
}

void GuildMemberItem::setState(bool online) { name_->setTextColor(online ? onlineColor : offlineColor); }

void GuildMemberItem::showSelected(bool selected) { ground_->setPicture(selected ? selectedGround : plainGround); }

void GuildMemberItem::onMouseDown(MouseEvent* event) {
  const bool hit = isMouseMove(event->location());
  setSelected(hit);
  if (hit && event->button == 1) openMenu(event->location());
}

void GuildMemberItem::openMenu(Vec2 world) {
  isTitle_ ? menu_->openForTitle(getNameText(), world) : menu_->openForMember(getNameText(), world);
}

bool GuildMemberListItem::init(GuildMemberMenu* menu, const GuildSection& group) {
  if (!Layout::init()) return false;
  const auto title = engine::create<GuildMemberItem>(menu, group.title);
  title->enableTitleColor();
  const Size cell = title->getContentSize();
  const size_t rows = (group.members.size() + columns - 1) / columns;
  setContentSize({cell.width * columns, cell.height * float(rows + 1)});
  title->setPosition(0, cell.height * float(rows));
  addChild(title);

  for (size_t i = 0; i < group.members.size(); ++i) {
    const auto member = engine::create<GuildMemberItem>(menu, group.members[i].name);
    member->setState(group.members[i].online);
    member->setPosition(cell.width * float(i % columns), cell.height * float(rows - 1 - i / columns));
    addChild(member);
  }
  return true;
}

}  // namespace GGAME
