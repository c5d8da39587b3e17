/*
 * Keeps one constant row for each state: how its clip is played, what is drawn besides the figure,
 * and which GRole method is called at its end. ruleOf() turns a state into its row by plain
 * indexing, so the reference it returns stays valid for the whole run.
 */
#include "world/states/StateRules.h"

#include "world/actors/GRole.h"

namespace GCORE {

namespace {

using CE::Clip;
using enum GStateType;
using enum StateRule::Play;
using enum StateRule::Shows;

constexpr StateRule rules[] = {
    {Idle, Loop, Clip::Idle, Whole | Follow | Damage},
    {Show, Once, Clip::Play, 0, &GRole::updateShowEnd},
    {IdleWait, Once, Clip::AtkEnd, Whole, &GRole::updateIdleWaitEnd},
    {Walk, Step, Clip::Walk, Whole},
    {Run, Step, Clip::Run, Whole},
    {Collision, Bump, Clip::Run, Whole},
    {Attack, Action, Clip::Atk, Whole | Follow | Skill, &GRole::updateAttackEnd, "cast"},
    {Collect, Once, Clip::Collect, Whole, &GRole::updateCollectEnd},
    {Cast, Action, Clip::Cast, Whole | Follow | Skill, &GRole::updateCastEnd, "cast"},
    {Stiff, Once, Clip::Atked, Whole | Follow, &GRole::updateStiffEnd},
    {Appear, Once, Clip::Appear, 0, &GRole::updateAppearEnd},
    {Fade, Once, Clip::Fade, 0, &GRole::updateFadeEnd},
    {Dead, Fall, Clip::Dead, Whole | Follow | Skill | Damage, &GRole::updateDeadOver, "dead"},
    {DeadEnd, LastFrame, Clip::Dead, Whole | Damage},
    {Hollow, LastFrame, Clip::Hollow},
    {Reborn, Once, Clip::Reborn, Skill, &GRole::updateRebornEnd, "reborn"},
    {Fossil, FirstFrame, Clip::Appear},
    {Switch, Once, Clip::Switch, Skill, &GRole::updateSwitchEnd, "reborn"},
};
// ruleOf() doesn't search, so a row must stand at its state's number: Walk is 3 and so has the
// fourth row. A state appended to the enum needs its row too, as this check runs over rows, not
// over states.
static_assert(std::ranges::all_of(rules, [](const StateRule& rule) { return int(rule.type) == &rule - rules; }));

}  // namespace

bool StateRule::rests() const {
  // Show and IdleWait are named by type because they are played Once, like Collect, which does not
  // rest.
  return play == Loop || play == Fall || play == FirstFrame || play == LastFrame || type == Show || type == IdleWait;
}

const StateRule& ruleOf(GStateType type) { return rules[int(type)]; }

}  // namespace GCORE
