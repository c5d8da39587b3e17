/*
 * Builds the equipment and dress pages, each with a figure wearing its goods in layers and cells
 * around it. Both register their places in the same GoodsCells object by body position, so later
 * updates need only a position to reach the right icon. Whose body it is decides what the cells
 * permit and which windows the buttons open.
 */
#include "ui/common/character/WornPage.h"

#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/tip/GoodsTip.h"
#include "ui/common/root/GameRoot.h"
#include "widget/Kit.h"
#include "world/actors/players/GPlayer.h"
#include "world/goods/Carries.h"

using namespace GCORE;

namespace GGAME {
namespace {

constexpr int helmet = 2, shield = 30;
// The order is that of the layout's nodes: position 6 belongs to panel_1, 4 to panel_2. Reordering
// the list moves goods to other cells.
constexpr int equipPositions[] = {6, 4, 26, 27, 3, 5, 8, 7, 12, 11, 10, 9, 31, 28};
constexpr int dressPositions[] = {31, 32, 33, 34, 30};

}  // namespace

GoodsCells::Setup bodyCells(Whose whose) {
  if (whose == Whose::Remote) return {.tipContainer = GMODEL::TipRemoteBody};
  // The own body's goods may be moved, except those at LocFashion.
  return {.container = CarryBody, .mayMove = [](int position) { return position != LocFashion; }};
}

void WornPage::addLayers(std::initializer_list<Place> places) {
  Node* figure = need<Node>("panel/role");
  for (int depth = 0; const auto& [node, position] : places) {
    // The reference keeps the icon alive between leaving its old parent and joining the figure.
    const engine::RefPtr<SpriteStuff> icon = cells.add(position, need(std::string("panel/") + node));
    icon->onBody = true;
    icon->removeFromParent();
    icon->setPosition(0, 0);
    // Depths start at 1 and follow the list, so on the equipment page armour gets 1 and the hat,
    // listed last, gets 5 and covers the rest.
    figure->addChild(icon, ++depth);
  }
}

void WornPage::addCells(const std::string& name, std::span<const int> positions, bool onBody) {
  for (int number = 0; const int position : positions)
    cells.add(position, need("panel/" + name + std::to_string(++number)))->onBody = onBody;
}

// Runs over the body's whole range of positions, not just those with a cell on this page.
void WornPage::onShowAll() {
  for (int position = 0; position < GBodyCarry::MaxSize; ++position) cells.setGoodsVisible(position, true);
}

bool EquipPage::init() {
  if (!loadLayout("game/gameMenu/roleProEquip.csb")) return false;
  setName("equipment");
  body_ = need<engine::ImageView>("panel/bg");
  guild_ = need<engine::Text>("panel/guildName");
  zodiac_ = addOpener("panel/panelZodiac", WindowId::Zodiac, WindowId::RemoteZodiac);
  star_ = addOpener("panel/panelStar", WindowId::Asterism, WindowId::RemoteAsterism);
  addLayers({{"panel_armor", LocArmor},
             {"panel_weapeon", LocWeapon},
             {"panel_shield", shield},
             {"panel_helmet", helmet},
             {"hat", LocHat}});
  cells.node(LocHat)->setTouchEnabled(false);  // it lies on the helmet's cell, only for the mouse's tip
  cells.cover(helmet, LocHat);
  addCells("panel_", equipPositions, false);
  return isComplete();
}

engine::Widget* EquipPage::addOpener(const std::string& path, WindowId own, WindowId remote) {
  // The window is picked once, when the page is built, but the root is looked up at each click;
  // without a running root the click does nothing.
  return onClick(path, [id = whose_ == Whose::Own ? own : remote] {
    if (GameRoot* root = GameRoot::running()) root->open(id);
  });
}

void EquipPage::enable(Widget* button, bool on) {
  button->setTouchEnabled(on);
  // The dimming picture is optional; a button without one only stops taking touches.
  if (Node* dimmed = button->childByName("imgNone")) dimmed->setVisible(!on);
}

void EquipPage::updateSex(int sex) {
  // Any value other than SexFemale gets the male picture.
  body_->setPicture(
      look.file(sex == SexFemale ? "game/gameMenu/role/equip_female_bg.png" : "game/gameMenu/role/equip_male_bg.png"));
}

bool DressPage::init() {
  if (!loadLayout("game/gameMenu/roleProDress.csb")) return false;
  setName("dress");
  tick_ = need("butPanel/img");
  // Only the own dress can be switched, so another player's page hides the button together with
  // its tick.
  need("butPanel")->setVisible(whose_ == Whose::Own);
  kit::onTap(layout(), "butPanel", [] { GMODEL::models()->getPropertyModel()->changeFashion(); });
  addLayers({{"panel_armor", LocFashion}, {"panel_weapeon", LocFashionWeapon}});
  addCells("panel", dressPositions, true);
  return isComplete();
}

}  // namespace GGAME
