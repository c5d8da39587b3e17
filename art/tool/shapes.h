// Looks: solids written down as text. One line is one shape: its kind, its paints, its numbers.
#pragma once
#include <map>

#include "solids.h"
#include "text.h"

// A paint is a colour with marks behind it: "steel*" shines, "lamp!" glows, "stone:b" has bricks, "leaf-" a thin ink
// line. This puts the colours themselves in place of their words.
Lines painted(Lines look, const Words& words);

using Joints = std::map<std::string, Place>;  // "at NAME" moves there; without them everything stands at the origin

void build(Solids& solids, const Lines& look, const Joints& joints = {}, bool mask = false);
