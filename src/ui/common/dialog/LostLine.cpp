/*
 * While visible, takes every key press out of circulation except those in waysOut, so that the
 * shortcuts for leaving still reach their own handlers.
 */
#include "ui/common/dialog/LostLine.h"

#include <algorithm>

#include "engine/scene/event.h"
#include "engine/scene/ime.h"
#include "model/hud/PanelModel.h"
#include "widget/UIRoot.h"

namespace GGAME {
namespace {

namespace key = engine::key;
using GMODEL::PanelModel;

/// Those of the shortcuts for leaving the world and the program.
constexpr int waysOut[] = {key::LeftAlt, key::RightAlt, key::Character + 'Q', key::Character + 'X'};

}  // namespace

bool LostLine::init() {
  if (!load("dialog/LostLine.csb")) return false;
  onClick("panel/leave", PanelModel::askToLeave);
  onClick("panel/exit", PanelModel::askToExit);
  listen(engine::KeyHandlers{.pressed = [this](int key, engine::Event* event) {
    // The listener stays registered while the dialog is hidden, so it must let keys pass then.
    if (!isVisible() || std::ranges::count(waysOut, key)) return;
    event->stop();
    if (key::isEnter(key)) engine::TextInput::goesOn();
  }});
  return isComplete();
}

void LostLine::openView() {
  // The hand is emptied before the dialog covers the screen.
  UIRoot::getInstance()->emptyHand();
  setVisible(true);
}

}  // namespace GGAME
