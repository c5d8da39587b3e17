// Shows solids from above at a slant: three tones of light from above left, cast shadows, an ink line along every edge.
#pragma once
#include "solids.h"

struct Look {
  int w = 0, h = 0;                // size of the picture; 0: as large as the solids and their shadows
  float x = 0, y = 0;              // where the origin lies in it
  float scale = 1, slant = 41.8f;  // at 41.8 degrees a cell as deep as it is wide covers 48 x 32
  float line = 0.9f;               // width of the ink line
  int samples = 4;                 // across each pixel
  bool shadow = true;              // on the ground
  V light{-0.58f, 0.30f, 0.80f};   // where the light comes from
};

Look fitted(const Solids& solids, Look look);  // with the smallest picture that holds everything
Picture draw(const Solids& solids, const Look& look);
