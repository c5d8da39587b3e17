/*
 * Starts and stops the frames of a scene and loads pictures one scene ahead. changeScene stops the
 * running scene before replacing it, so it gets no further updateScenes.
 */
#include "scene/GSceneTemplate.h"

#include "engine/scene/director.h"

namespace GGAME {

void GSceneTemplate::onEnter() {
  Scene::onEnter();
  scheduleUpdate();
  active_ = true;
  // What the previous scene loaded ahead becomes current, the older set is freed, and loading for
  // the next scene begins.
  pictures_ = std::exchange(comingPictures_, std::make_unique<PicturesAhead>(picturesToCome()));
}

void GSceneTemplate::onEnterTransitionDidFinish() {
  Scene::onEnterTransitionDidFinish();
  engine::postToMain(engine::Director::purgeCachedData);  // in this frame the last scene still holds its pictures
}

void GSceneTemplate::update(float dt) {
  Scene::update(dt);
  if (active_) updateScenes(dt);
}

void GSceneTemplate::stopUpdateScene() {
  unscheduleUpdate();
  active_ = false;
}

void changeScene(engine::RefPtr<GSceneTemplate> scene) {
  if (!scene) return;
  if (auto* running = dynamic_cast<GSceneTemplate*>(engine::Director::runningScene())) running->stopUpdateScene();
  engine::Director::replaceScene(scene);
}

}  // namespace GGAME
