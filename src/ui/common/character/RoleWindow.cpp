/*
 * Assembles the own character's window from its pages, joins it to the property model and copies
 * in what the hero wears. From then on the model pushes changes through the notify methods, while
 * showing the window asks the model for fresh values.
 */
#include "ui/common/character/RoleWindow.h"

#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {
namespace {

GMODEL::PropertyModel* model() { return GMODEL::models()->getPropertyModel(); }

}  // namespace

bool RoleWindow::init() {
  if (!buildFrame("game/gameMenu/rolePropertyMain.csb", Whose::Own)) return false;
  // The order of adding is the order of the tabs: state is 2, attributes 3, and skills 4. Without
  // look.keys there is no skill page and skills_ stays null.
  if (!addPage(state_) || !addPage(attributes_) || (look.keys && !addPage(skills_)) || !isComplete()) return false;
  setName("character");
  updateTitle(0);

  model()->propertyNotify = this;
  const auto* hero = GCORE::GPlayerHost::getInstance();
  for (int position = 0; position < hero->body.getSize(); ++position)
    updateEquip(position, hero->body.getGoods(position));
  setRoleName(hero->getName());
  onFashionChanged(hero->fashion == 1);
  return true;
}

// The model's attribute and skill notifications are switched along with the window, before the
// frame changes its own visibility.
void RoleWindow::setVisible(bool visible) {
  model()->openAttrNotify(visible);
  if (look.keys) model()->openSkillNotify(visible);
  WindowFrame::setVisible(visible);
}

void RoleWindow::onShown() {
  equip_->updateSex(model()->getSex());
  model()->notifyGuildInfoChanged();
  model()->onAttrChanged();
  model()->onStateChanged();
  model()->loadSkill();
  model()->updateSkillInfo();  // the icons may have arrived since the page was written
}

// A drop goes to the dress cells while that page is visible, and to the equipment cells otherwise.
DropCode RoleWindow::captureDragItem(engine::Vec2 point) {
  return (dress_->isVisible() ? dress_->cells : equip_->cells).capture(point);
}

void RoleWindow::updateSkill(const std::vector<GCORE::GSkillBase*>& skills, const std::string& pageText) {
  if (skills_) skills_->updateSkills(skills, pageText);
}

void RoleWindow::notifyGoodsVisible(int position, bool visible) {
  onBoth([=](GoodsCells& cells) { cells.setGoodsVisible(position, visible); });
}

void RoleWindow::showAllGoods() {
  equip_->onShowAll();
  dress_->onShowAll();
}

}  // namespace GGAME
