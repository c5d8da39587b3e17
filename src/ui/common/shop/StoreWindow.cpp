/*
 * Wires the page buttons to the store model and shows the window with the bag next to it. Buttons
 * only ask the model for a page; the cells and page marks change through the StoreNotify methods.
 */
#include "ui/common/shop/StoreWindow.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "ui/common/goods/BagWindow.h"
#include "ui/common/root/GameRoot.h"

namespace GGAME {
namespace {

using GMODEL::StoreModel;

constexpr float edgeGap = 100;  // to the left and the upper edge of the screen

StoreModel* model() { return GMODEL::models()->getStoreModel(); }

}  // namespace

bool StoreWindow::init() {
  if (!build({.layout = "game/gameMenu/GoodStore.csb"})) return false;
  setName("store");
  for (int page = 0; page < StoreModel::pageCount; ++page) {
    const std::string button = "panel/panelPage" + std::to_string(page + 1);
    onClick(button, [page] { model()->selectPage(page); });
    pageMarks_.push_back(need(button + "/imgs"));
  }
  if (!cells_.addAll(need("panel"), StoreModel::pageSize) || !isComplete()) return false;
  // Registered before the update below, so that what it reports can reach this window.
  model()->notify = this;
  model()->updateNowPage();
  return true;
}

void StoreWindow::onShown() {
  model()->updateNowPage();
  // Has to come before the bag is opened, whose place is taken from this window's right edge: x
  // 100 and width 350.5 give 450.
  placeAt({edgeGap, engine::Director::visibleSize().height - edgeGap});
  GameRoot* root = GameRoot::running();
  if (auto* bag = root ? root->get<BagWindow>(WindowId::Bag) : nullptr)
    bag->openViewByCoord(std::trunc(boundingBox().x + boundingBox().width));
}

void StoreWindow::updatePage(int page) {
  cells_.clearChosen();
  for (int i = 0; Node * mark : pageMarks_) mark->setVisible(i++ == page);
}

}  // namespace GGAME
