// Where the picture lies in a window that the system has given another size: as large as fits, in the middle.
#pragma once

#include "engine/base/types.h"

namespace engine::Viewport {

void setWindowSize(Size pixels);  // while it is 0 x 0 the window is as large as any picture
Size windowSize(Size picture);

/// The window's pixels that show a picture of this size. All of these count from the lower left corner.
Rect of(Size picture);
Vec2 scale(Size picture);  // across and up: they differ by less than a pixel in all
Vec2 toWindow(Vec2 point, Size picture);
Vec2 toPicture(Vec2 pixel, Size picture);

}  // namespace engine::Viewport
