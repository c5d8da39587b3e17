// The frames: events, time, scene changes, drawing.
#pragma once

#include "engine/gfx/image.h"
#include "engine/scene/layer.h"

namespace engine::Director {

bool openWindow(Str name, Str title = "");  // by which the system knows it, and what it shows: the name, too, if empty
bool hasWindow();
Size visibleSize();
Vec2 visibleOrigin();
Size winSize();
Size frameSize();

/// With no scene running these enter the scene at once, else at the end of the frame; the last request wins.
void runScene(RefPtr<Scene> scene);
void replaceScene(RefPtr<Scene> scene);
Scene* runningScene();  // null before the first
bool isChangingScene();

void end();  // the frame is finished, then Application::run() returns
bool hasEnded();
bool isHidden();               // is the window? Then only drawing stops
void purgeCachedData();        // drops cached textures and frames that nobody else holds
void setMouseEvents(bool on);  // off at first
void setCursorVisible(bool visible);

void step(float dt);              // one whole frame by hand
void update(float dt);            // the same without drawing it
void setHeadlessSize(Size size);  // the sizes while there is no window
RefPtr<Image> capture();          // what the last frame drew; null without GL
void reset();                     // between tests: scene, queues, input state, caches

}  // namespace engine::Director
