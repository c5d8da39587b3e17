/*
 * Starts the client and passes pauses on to audio and speech. Launching first settles the family
 * and the window, the two steps that can refuse the start. Then come the random seed, the patch
 * folder, the options reader and the scripts, and only after them the first scene.
 */
#include "app/ClientApplication.h"

#include <cstdio>

#include "app/Families.h"
#include "app/GSceneInit.h"
#include "base/GRand.h"
#include "base/Settings.h"
#include "engine/io/audio.h"
#include "engine/io/files.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/voice/SpeechModel.h"
#include "res/GFileUtilsWrap.h"
#include "res/TableFiles.h"
#include "scene/GSceneGame.h"
#include "scripting/GScript.h"
#include "scripting/GUI.h"

namespace {

auto* speech() { return GMODEL::ModelManager::getInstance()->getSpeechModel(); }

// False while no scene runs. Speech is paused and resumed only within the game scene, while other
// audio is paused in any.
bool isInGame() {
  const auto* scene = engine::Director::runningScene();
  return scene && scene->name() == GGAME::GSceneGame::sceneName;
}

}  // namespace

bool ClientApplication::didFinishLaunching() {
  if (const auto refusal = GGAME::chooseFamily(Settings::text("interface")); !refusal.empty()) {
    std::fprintf(stderr, "%s\n", refusal.c_str());
    return false;
  }
  // A window that is open already is kept.
  if (!engine::Director::hasWindow() && !engine::Director::openWindow("myclient", "Cloud Pass")) return false;
  GBASE::GRand::seed();

  // What patches have brought stands before the packaged file of the same name.
  std::string writable;
  GRES::GFileUtilsWrap::getInstance()->Wrap_getWritablePath(writable);
  engine::Files::addSearchPath(writable + "patch/", true);
  GRES::setOptionsReader(
      [](const char* data, int length) { GGAME::GControllerSettingMenu::getInstance()->Read(data, length); });

  auto* scripts = GScript::getInstance();
  // The scripts must be open before functions in them are called.
  scripts->open();
  scripts->callVoidFunc("on_start_game", this);
  scripts->callVoidFunc("set_gui", GUI::getInstance());

  engine::Director::runScene(GGAME::GSceneInit::create());
  speech()->init();
  return true;
}

void ClientApplication::didEnterBackground() {
  engine::Audio::pauseAll();
  if (isInGame()) speech()->pause();
}

void ClientApplication::willEnterForeground() {
  engine::Audio::resumeAll();
  if (isInGame()) speech()->resume();
}
