// The program: opens the window and the scripts, and runs the first scene.
#pragma once

#include "engine/scene/application.h"

class ClientApplication : public engine::Application {
 public:
  ClientApplication() : Application("cloudpass") {}
  bool didFinishLaunching() override;
  void didEnterBackground() override;
  void willEnterForeground() override;
};
