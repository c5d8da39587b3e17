/*
 * Shows three lines about a role and a button that chooses it, on the left or the right of the
 * scene. The scene fills or clears the lines, and the button hands the pane itself back to the
 * scene, which tells by it which slot is meant.
 */
#include "ui/classic/entry/GRolePaneCtrl.h"

#include "ui/classic/entry/EntryPieces.h"
#include "ui/classic/entry/GSceneChoiceRole.h"
#include "ui/common/entry/RoleText.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

// The order is that of labels_, into which setLabel writes by index.
constexpr struct {
  const char* captionKey;
  Vec2 place;
} rows[] = {{"entry_name", {115, 94}}, {"entry_level", {115, 65}}, {"occupation", {115, 35}}};
constexpr EntryPieces::Key leftChoice{"choice2", {133, 113}, {}, "entry_choose"};
constexpr EntryPieces::Key rightChoice{"choice1", {685, 113}, {}, "entry_choose"};

bool GRolePaneCtrl::init() {
  if (!Layer::init()) return false;
  const EntryPieces add{this, GGameMgr::getInstance()->roleSceneScale};
  // The rows are placed for the left pane and moved for the right one: a name at 115 goes to 668.
  // The buttons are not moved, as each Key holds its own corner.
  const Vec2 offset = isRight_ ? Vec2{553, 0} : Vec2{};
  add.ground("ui/panel.png", {offset.x + 18, 2, 222, 160});
  for (size_t row = 0; row < labels_.size(); ++row) {
    add.caption(rows[row].captionKey, rows[row].place + offset - Vec2{10, 0}, {1, 0});
    labels_[row] = add.text("", rows[row].place + offset, {0, 0});
  }
  add.key(isRight_ ? rightChoice : leftChoice, [this] {
    if (auto* scene = GSceneChoiceRole::running()) scene->onClickedRoleChoice(this);
  });
  return true;
}

void GRolePaneCtrl::setLabel(const std::string& name, int level, int occupation) {
  setName(name);
  labels_[0]->setString(name);
  labels_[1]->setString(std::to_string(level));
  labels_[2]->setString(occupationText(occupation));
}

void GRolePaneCtrl::clearLabel() {
  setName("");
  for (auto* label : labels_) label->setString("");
}

}  // namespace GGAME
