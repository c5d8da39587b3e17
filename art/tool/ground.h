// Ground that joins: each kind is one picture that repeats without a seam, cut into the tiles of the map.
#pragma once
#include "text.h"

constexpr int cellWidth = 48, cellHeight = 32;

Picture paintGround(const std::string& kind, const Words& words, int w, int h);

// The part of a ground that covers a cell whose corners are marked in `corners` (1 upper left, 2 upper right, 4 lower
// left, 8 lower right), for the cell that lies i cells right and j down in the repeating picture.
Picture groundEdge(const Picture& ground, int corners, int i, int j, float rough);

// A map in small: letters stand for land, in ink and washes on paper.
Picture drawChart(const Lines& rows, const Words& words, int w, int h);
