// Every test program starts here: without a screen, a sound device or traces in the home folder.
#include <gtest/gtest.h>

#include <cstdlib>

#include "support/TempFolder.h"

/// The software GL driver keeps a few blocks of its own for good.
extern "C" const char* __lsan_default_suppressions() {
  return "leak:swrast_dri.so\nleak:libgallium\nleak:libdbus-1\n";  // the last only where there is a display
}
/// The search for leaks takes thread-local blocks that begin 16 bytes behind a page for something else, and crashes.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
/// The picture library shares its formats behind a lock of its own, which the sanitizer doesn't see.
extern "C" const char* __tsan_default_suppressions() { return "race:plainPixels\n"; }

int main(int count, char** arguments) {
  testing::InitGoogleTest(&count, arguments);
  const TempFolder writable;
  setenv("ENGINE_WRITABLE_DIR", writable.path().c_str(), 1);
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", 0);
  setenv("LP_NUM_THREADS", "0", 0);  // tests run side by side: threads of the driver only get in their way
  return RUN_ALL_TESTS();
}
