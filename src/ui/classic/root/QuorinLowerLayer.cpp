/*
 * Chooses the scale that a panel for fingers has before its init() runs.
 */
#include "ui/classic/root/QuorinLowerLayer.h"

#include "widget/Screen.h"

namespace GGAME {

float QuorinLowerLayer::scaleOf(Panel id) const {
  const float scale = Screen::classicScale;
  // With a classicScale of 1.4 the guild gets 1.2.
  if (id == Panel::Guild) return float(scale / 1.4 * 1.2);
  const bool scalesItself = id == Panel::GM || id == Panel::Chat || id == Panel::SkillSet || id == Panel::Trade;
  return scalesItself ? 1 : scale;
}

}  // namespace GGAME
