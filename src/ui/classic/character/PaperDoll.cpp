/*
 * The page shows worn goods twice over: as layers on a figure and as icons in slots around it.
 * Each position is registered by addPosition with its icon and its area, which is what WornGoods
 * works with. The order in init matters: the picture gives the page the size that the guild label
 * uses, and the rack needs the weapon's cell from addFigure. Head and hat share one place on the
 * figure, so several overrides translate between the two positions.
 */
#include "ui/classic/character/PaperDoll.h"

#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "widget/Kit.h"
#include "world/actors/players/GPlayer.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

// Areas are in the panel, all else is on this page.
constexpr struct {
  int position;
  // The hat has an empty area: presses and drops meet the head's area instead, and movedCell and
  // captureDragItem find out which position is meant.
  Rect area;
  // Armour at 85 lies under the hair at 90, while head, hat and weapon lie above it. The slots at
  // 96 cover them all.
  int z;
} layers[] = {{LocWeapon, {54, 191, 35, 96}, 95},
              {LocArmor, {89, 116, 75, 130}, 85},
              {body::head, {114, 246, 23, 30}, 93},
              {LocHat, {}, 95}};
constexpr struct {
  int position;
  Vec2 corner, middle;
} slots[] = {{3, {43, 117}, {23, 54}},   {4, {169, 117}, {148, 54}},  {5, {43, 156}, {23, 93}},
             {6, {169, 156}, {148, 93}}, {7, {169, 245}, {149, 182}}, {8, {169, 207}, {149, 144}},
             {9, {168, 79}, {148, 16}},  {10, {127, 79}, {107, 16}},  {11, {85, 79}, {65, 16}},
             {12, {43, 79}, {23, 16}}};

// The pictures of what is worn are those of the other families: they have the figure in their middle, and larger.
constexpr Vec2 figureMiddle{87, 115};
constexpr float figureScale = 0.9f;
constexpr int hairDepth = 90, slotDepth = 96;

std::string pictureOf(const char* name) { return std::string("ui/game_main/property/") + name + ".png"; }

Rect onPage(Rect area) {
  return {area.x - PaperDoll::placeInPanel.x, area.y - PaperDoll::placeInPanel.y, area.width, area.height};
}

}  // namespace

bool PaperDoll::init() {
  if (!Sprite::init()) return false;
  setName("equipment");
  updateSex(SexMale);
  guild_ = kit::label(this, "", {{6, getContentSize().height - 18}, {0, 0}, slotDepth}, {198, 198, 198, 255});
  addFigure();
  for (const auto& [position, corner, middle] : slots) {
    const CellIcon cell = CellIcon::add(this, position, middle, {34, 30});
    // The depth goes to the cell, because that of the icon would only count inside the cell.
    cell.icon->parent()->setLocalZOrder(slotDepth);
    addPosition(position, cell, onPage({corner.x, corner.y, 35, 31}));
  }
  addRack();
  addOrnaments();
  serveOn(this, CarryBody, TipRemoteBody);
  return true;
}

void PaperDoll::addFigure() {
  hair_ = kit::picture(this, "", {.z = hairDepth});
  hair_->setName("hair");
  for (const auto& [position, area, z] : layers) {
    const Rect place = onPage(area);
    Node* cell = kit::put(this, Node::create(), {{place.x, place.y}, {0, 0}, z});
    cell->setName("cell" + std::to_string(position));
    cell->setContentSize({place.width, place.height});
    SpriteStuff* icon = SpriteStuff::createIn(cell, figureScale);
    icon->onBody = true;
    // The offset of the cell is taken out again, so all layers meet at the same point of the page:
    // in a cell at 20, 50 the icon stands at 67, 65, which is 87, 115 on the page.
    icon->setPosition(figureMiddle - cell->position());
    addPosition(position, {icon}, place);
  }
}

/// The figure holds its weapon low, so it shows once more where it is taken and put.
void PaperDoll::addRack() {
  Node* cell = iconOf(LocWeapon)->parent();
  Node* rack = kit::put(cell, Node::create(), {});
  rack->setContentSize(cell->getContentSize());
  rack_ = SpriteStuff::createIn(rack, figureScale);
  // The rack isn't registered as a position, so it has to follow the weapon's visibility and be
  // updated here, in each frame in which the page is shown.
  schedule("rack", 0, [this](float dt) {
    if (!isShown()) return;
    rack_->setVisible(iconOf(LocWeapon)->isVisible());
    rack_->update(dt);
  });
}

void PaperDoll::addOrnaments() {
  constexpr float y = -44, halfEmblem = 18;
  // The ornaments lie below the page. With a middle of 86, the left container ends at 54 and the
  // right one begins at 119.
  const float middle = getContentSize().width / 2;
  kit::picture(this, pictureOf("emblem"), {{middle, y}, kit::middle});
  kit::picture(this, pictureOf("equip_container"), {{middle - halfEmblem - 14, y}, {1, 0.5f}});
  kit::picture(this, pictureOf("equip_container"), {{middle + halfEmblem + 15, y}, {0, 0.5f}});
}

// Who it is

void PaperDoll::updateSex(int sex) {
  // An unchanged sex returns before any picture is set, so sex_ must start with a value other than
  // SexMale for the call in init to have an effect.
  if (std::exchange(sex_, sex) == sex) return;
  setPicture(pictureOf(sex == SexFemale ? "property_equipment_female_bg" : "property_equipment_male_bg"));
  setAnchorPoint({0, 0});
}

void PaperDoll::updateHair(int sex, int hair) {
  const bool female = sex == SexFemale;
  // A man's hair is shown only for the value 1, a woman's always, with one picture for 0 and
  // another for the rest.
  hair_->setVisible(female || hair == 1);
  hair_->setPicture(pictureOf(!female ? "property_hair_male_on"
                              : hair  ? "property_hair_female_on"
                                      : "property_hair_female_off"));
  // The hair hangs from the middle of its upper edge, so pictures of different heights stay in
  // place at the top.
  hair_->setAnchorPoint({0.5f, 1});
  hair_->setPosition(female ? Vec2{87, 192} : Vec2{88, 190});
}

void PaperDoll::setGuild(const std::string& guild, const std::string& title) {
  // The title only follows a guild: without one the label is empty, whatever the title.
  guild_->setString(guild.empty() || title.empty() ? guild : guild + " " + title);
}

// What is worn. The head has two positions.

void PaperDoll::updateDisplay() {
  WornGoods::updateDisplay();
  rack_->setGoods(getGoods(LocWeapon));
  // A visible hat replaces the head. This comes after the base class has updated the icons, as it
  // builds on their visibility.
  if (iconOf(LocHat)->isVisible()) iconOf(body::head)->setVisible(false);
}

int PaperDoll::movedCell(int position) const {
  if (position != body::head) return position;
  // Goods being carried decide first, by the position they belong to. Otherwise the hat is meant
  // if one is worn, else the head.
  if (const int own = body::firstPosition(carriedGoods()); own >= 0) return own;
  return getGoods(LocHat) ? LocHat : body::head;
}

bool PaperDoll::mayMove(int position) const {
  const GLayer_Drag* drag = GLayer_Drag::running();
  // Without a running drag layer there is nothing to forbid the move.
  return !drag || drag->equipCanTouch(position);
}

DropCode PaperDoll::captureDragItem(Vec2 point) {
  DropCode place = WornGoods::captureDragItem(point);
  // A drop on the head goes to the position that the carried goods belong to, which may be the
  // hat's.
  if (place.cell == body::head) place.cell = body::firstPosition(carriedGoods());
  return place;
}

/// Beside the figure.
GoodsPanel::TipPlace PaperDoll::getTipPlace(int, float width) const {
  // Both points are in the space of the panel, not of this page: 62 below its upper edge, to the
  // left and right of the figure.
  const float y = parent()->getContentSize().height - 62;
  return hangingFrom(parent()->toWorld({34, y}), parent()->toWorld({210, y}), width);
}

}  // namespace GGAME
