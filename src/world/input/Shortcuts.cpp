/*
 * Finds the actions for a pressed key in a table and runs them. Each row names a key, the modifier
 * it needs and a plain function; many of these just pass a shortcut on to UIRoot. The table holds
 * no state: the modifiers are read from the held keys at the moment of the press.
 */
#include "world/input/Shortcuts.h"

#include "engine/scene/event.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/settings/UserConfigMgr.h"
#include "model/team/TeamModel.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/input/GKeyBoardState.h"

using GGAME::Shortcut;
namespace key = engine::key;

namespace GASSIST {

namespace {

// Serves as the index into isHeld in runShortcut(), so both need the same order.
enum Modifier { Any, Ctrl, Alt, NoCtrl };

auto* host() { return GCORE::GPlayerHost::getInstance(); }
constexpr int typing(char sign) { return key::Character + sign; }

// A template because the table holds plain function pointers, which can't carry the shortcut
// along. For the same reason its lambdas capture nothing.
template <Shortcut shortcut>
void tellWindows() {
  GGAME::UIRoot::getInstance()->onShortcut(shortcut);
}

void openGM() {
  if (host()->isGM) tellWindows<Shortcut::GM>();
}

const struct {
  int key;
  Modifier modifier;
  void (*run)();
} shortcuts[] = {
    {typing('`'), Any, [] { host()->compareTouchHostCell(true); }},
    {typing('A'), Ctrl, [] { host()->switchPetState(); }},
    {typing('B'), Ctrl, tellWindows<Shortcut::SortBag>},
    {typing('G'), Ctrl, tellWindows<Shortcut::Guild>},
    {typing('H'), Ctrl, [] { GMODEL::models()->getPanelModel()->changeAtkMode(); }},
    {typing('M'), Ctrl, openGM},
    {typing('Q'), Alt, tellWindows<Shortcut::Exit>},
    {typing('T'), Ctrl, tellWindows<Shortcut::Trade>},
    {typing('W'), Alt, [] { GMODEL::models()->getTeamModel()->fastCreateTeam(); }},
    {typing('X'), Alt, tellWindows<Shortcut::Leave>},
    {typing('Z'), Ctrl, [] { GSET::UserConfigMgr::getInstance()->changeSmoothMove(); }},
    {key::F9, Any, tellWindows<Shortcut::Bag>},
    {key::F10, Any, tellWindows<Shortcut::Role>},
    {key::F11, Any, tellWindows<Shortcut::Skills>},
    {key::F12, Any, [] { GGAME::GControllerSettingMenu::getInstance()->openSettingMenu(); }},
    {key::Tab, NoCtrl, tellWindows<Shortcut::Map>},
};

}  // namespace

void runShortcut(int pressed, const GKeyBoardState& held) {
  // With only Ctrl held this is {true, true, false, false}: Ctrl rows run, and Tab does nothing.
  // Further modifiers don't disturb a row, so Ctrl+Alt+B still sorts the bag.
  const bool isHeld[] = {true, held.getCtrlPressed(), held.getAltPressed(), !held.getCtrlPressed()};
  for (const auto& shortcut : shortcuts)
    if (shortcut.key == pressed && isHeld[shortcut.modifier]) shortcut.run();
}

}  // namespace GASSIST
