// The program: derive once, then run().
#pragma once

#include "engine/base/types.h"

namespace engine {

struct GLAttributes {
  int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8, samples = 0;
};

struct Application {
  explicit Application(Str name);  // that of the writable folder
  virtual ~Application();
  virtual GLAttributes glAttributes() { return {}; }  // asked before the GL context is made
  virtual bool didFinishLaunching() = 0;              // false: run() answers 1 and nothing later runs
  virtual void didEnterBackground() {}                // the window was hidden or minimised
  virtual void willEnterForeground() {}               // and is shown again; any number of times
  int run();                                          // the frames, until Director::end()

  static Application* current();
};

}  // namespace engine
