// Not in the program: the mouse pointer over text.
#pragma once

#include "engine/scene/node.h"

engine::RefPtr<engine::Node> createIBeam(engine::Color4B color, float fontSize);  // hidden
