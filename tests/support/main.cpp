// Every test program starts here: without a screen, a sound device or traces in the home folder.
#include <gtest/gtest.h>

#include <cstdlib>

#include "support/TempFolder.h"

int main(int count, char** arguments) {
  testing::InitGoogleTest(&count, arguments);
  const TempFolder writable;
  setenv("ENGINE_WRITABLE_DIR", writable.path().c_str(), 1);
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", 0);
  return RUN_ALL_TESTS();
}
