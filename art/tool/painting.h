// Large pictures behind the entry screens: washes of ink, from far to near, and solids set into them.
#pragma once
#include <functional>

#include "figures.h"

using Looks = std::function<Lines(const std::string& name)>;

Picture paint(const Lines& painting, int w, int h, const Words& words, const Poses& poses, const Looks& look);
