/*
 * Draws the hero's level, experience and load, a clock with a picture of the sky, and the round
 * buttons. init creates the nodes first and then fills them through the same setters that later
 * changes use. Both gauges share one way of cutting their bar and keep the percentage for the
 * tips. update looks at the clock from time to time, and showTime redraws only when the minute has
 * changed.
 */
#include "ui/classic/hud/GStateCtrl.h"

#include <ctime>

#include "base/GTime.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "ui/classic/hud/BarPictures.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {
namespace {

constexpr int gaugeWidth = 76, gaugeHeight = 13;
constexpr int framesPerLookAtTheClock = 100;

// Turns a shortcut into a plain function without arguments, as the table below holds function
// pointers, which can't carry a captured value.
template <Shortcut shortcut>
void press() {
  UIRoot::getInstance()->onShortcut(shortcut);
}

const struct {
  const char* name;
  engine::Vec2 at;
  void (*act)();
} buttons[] = {
    {"state", {104, 166}, press<Shortcut::Role>},
    {"bag", {143, 188}, press<Shortcut::Bag>},
    {"skill", {183, 207}, press<Shortcut::Skills>},
    {"vol", {225, 217}, [] { GMODEL::models()->getPanelModel()->changeSound(); }},
    {"shop", {214, 19}, [] { ClassicRoot::running()->toggle(Panel::Shop); }},
};

// The first row whose hour lies above the current one applies: 17 o'clock passes 15 and stops at
// 19, "morning", and 4 o'clock is already "night". The rows must stay in rising order and end with
// 24, so that hour 23 finds one too.
constexpr struct {
  int untilHour;
  const char* picture;
} skies[] = {{4, "midnight"}, {6, "night"},  {10, "morning"}, {15, "noon"},
             {19, "morning"}, {22, "night"}, {24, "midnight"}};

}  // namespace

bool GStateCtrl::init() {
  if (!Layer::init()) return false;
  clock_ = kit::label(this, "", {{154, 9}, {0.5f, 0}});
  sun_ = kit::picture(this, "", {{209, 118}});
  level_ = kit::digits(this, "", {{128, 92}});
  exp_.bar = kit::picture(this, barPicture("state/exp_weight"), {{126, 60}});
  exp_.bar->setName("experience");
  weight_.bar = kit::picture(this, barPicture("state/exp_weight"), {{126, 27}});
  addButtons();

  const auto* hero = GCORE::GPlayerHost::getInstance();
  setLevel(hero->level);
  setExp(hero->exp, hero->nextExp);
  updateBagWeight();
  showTime();
  return true;
}

void GStateCtrl::addButtons() {
  for (const auto& [name, at, act] : buttons) {
    const std::string picture = std::string("state/btn_") + name;
    kit::button(this, barPicture(picture + "_normal"), barPicture(picture), {at}, act)->setName(name);
  }
}

// Reads both the load and its limit afresh, so it is needed after a change of either.
void GStateCtrl::updateBagWeight() {
  auto* hero = GCORE::GPlayerHost::getInstance();
  setWeight(hero->getBagWeight(), hero->attributes[hero->bagLimitSlot]);
}

// A maximum below 1 is raised to 1, which avoids dividing by zero. Multiplying before dividing
// keeps the fraction: 50 of 200 gives 50 * 76 / 200 = 19 units of bar and 25 percent.
void GStateCtrl::Gauge::show(int64_t current, int64_t most) {
  most = std::max<int64_t>(most, 1);
  current = std::clamp<int64_t>(current, 0, most);
  bar->setTextureRect({0, 0, float(current * gaugeWidth / most), gaugeHeight});
  percent = float(100.0 * double(current) / double(most));
}

void GStateCtrl::update(float /*dt*/) {
  // Counts from 0 to 99 and looks at the clock on each return to 0.
  frames_ = (frames_ + 1) % framesPerLookAtTheClock;
  if (frames_ == 0) showTime();
}

void GStateCtrl::showTime() {
  const time_t now = GBASE::GTime::getCurrentTick() / 1000;
  // Stores the new minute and compares the old one in a single step, so the text and the picture
  // are left alone within the same minute.
  if (std::exchange(shownMinute_, now / 60) == now / 60) return;
  tm local{};
  localtime_r(&now, &local);
  // Pads only the minutes: five past nine reads 9:05.
  clock_->setString(std::to_string(local.tm_hour) + (local.tm_min < 10 ? ":0" : ":") + std::to_string(local.tm_min));
  const auto* sky = std::ranges::find_if(skies, [&](const auto& row) { return local.tm_hour < row.untilHour; });
  sun_->setPicture(barPicture(std::string("state/") + sky->picture));
}

}  // namespace GGAME
