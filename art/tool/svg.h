/*
 * Draws SVG text into a picture of w * zoom by h * zoom pixels.
 */
#pragma once
#include <string>

#include "picture.h"

Picture drawSvg(const std::string& svg, int w, int h, int zoom = 1);
