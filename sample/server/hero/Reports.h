// The long messages about a hero.
#pragma once

#include "sample/server/hero/Hero.h"

namespace sample {

/// All that its own client knows of it.
Message wholeHero(const Hero& hero);
/// Level, life, mana, experience and powers, for its own client.
Message numbers(const Hero& hero);
/// What others see of it.
Message figure(const Hero& hero);

}  // namespace sample
