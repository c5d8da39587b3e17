// What classic panels are put together from.
#pragma once

#include "widget/Kit.h"

namespace GGAME::pieces {
using namespace kit;
}
