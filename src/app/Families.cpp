/*
 * Turns a word from the settings into a complete set of factories for the login scene, role scene
 * and root window, with the pictures to load first. chooseFamily builds its table on each call,
 * looks for the word and hands the matching row to Family::choose. GSceneInit gets its login scene
 * and first pictures through Family::current. A word without a row chooses nothing and gets an
 * explanation back.
 */
#include "app/Families.h"

#include "scene/Family.h"
#include "ui/classic/entry/GSceneChoiceRole.h"
#include "ui/classic/entry/GSceneLogin.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/desktop/entry/Scenes.h"
#include "ui/desktop/root/WorldView.h"
#include "ui/touch/entry/Scenes.h"
#include "ui/touch/root/WorldViewMobile.h"

namespace GGAME {

// Two paths depend on the look; the animation folder is the same for both.
static std::vector<std::string> loginPictures(const Look& look) {
  return {look.file("main/mainMenu/MainScene.json"), look.file("main/area/AreaLayer.json"),
          "csbMobile/main/mainMenu/ani"};
}

std::string chooseFamily(const std::string& word) {
  const struct {
    const char* word;
    Family family;
  } families[] = {
      {"touch", Family{.mobile = true,
                       .createLoginScene = MainSceneMobile::create,
                       .createRoleScene = RoleSceneMobile::create,
                       .createRoot = WorldViewMobile::create,
                       .firstPictures = loginPictures(touchLook)}},
      {"desktop", Family{.mobile = false,
                         .createLoginScene = MainScene::create,
                         .createRoleScene = RoleScene::create,
                         .createRoot = WorldView::create,
                         .firstPictures = loginPictures(desktopLook)}},
      {"classic", Family{.mobile = false,
                         .createLoginScene = GSceneLogin::create,
                         .createRoleScene = GSceneChoiceRole::create,
                         .createRoot = GLayer_GameUI::create}},
      {"classic-touch", Family{.mobile = true,
                               .createLoginScene = GSceneLogin::create,
                               .createRoleScene = GSceneChoiceRole::create,
                               .createRoot = GLayer_GameUIMobile::create}},
  };

  // The first row is the default, so reordering the table changes what an empty word chooses.
  const std::string wanted = word.empty() ? families[0].word : word;
  std::string known;
  for (auto& [name, family] : families) {
    if (name == wanted) {
      Family::choose(family);
      return "";
    }
    // A match returns early, so the list is complete only when the lookup fails: "phone" is
    // answered with "touch, desktop, classic, classic-touch".
    known += (known.empty() ? "" : ", ") + std::string(name);
  }
  return "There is no interface \"" + wanted + "\"; choose one of " + known + ".";
}

}  // namespace GGAME
