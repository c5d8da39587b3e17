/*
 * Sets the screen scales, draws a picture with a loading bar, and starts the network and the
 * resource loading. The loading is a chain of callbacks: the server list asks for the index, and
 * the index starts the role and background resources. Meanwhile updateScenes drives network,
 * resources and bar each frame and copies the progress to the bar twice a second. When the bar
 * finishes, the login scene is built, and the next update changes to it.
 */
#include "app/GSceneInit.h"

#include <algorithm>

#include "base/GRand.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "engine/scene/sprite.h"
#include "engine/ui/layout.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GDelaySocketEvent.h"
#include "net/wire/GSimpleNet.h"
#include "res/GResMgr.h"
#include "scene/Family.h"
#include "widget/UITools.h"
#include "widget/picture/LoadingBar.h"
#include "world/GGameMgr.h"

namespace GGAME {
namespace {

constexpr int progressPeriod = 500, routePeriod = 2000;  // ms
constexpr int barBottom = 50;
constexpr float mostWhilePending = 0.99f;  // of the bar, which ends the scene when it is full

auto* resources() { return GRES::GResMgr::getInstance(); }
auto* network() { return GNET::GNetWorkMgr::getInstance(); }

float fitInto(engine::Size screen, float width, float height) {
  return std::min(screen.width / width, screen.height / height);
}

}  // namespace

// The hub holds a plain pointer set in init, which would dangle if it outlived the scene.
GSceneInit::~GSceneInit() { GGameMgr::getInstance()->sceneInit = nullptr; }

bool GSceneInit::init() {
  if (!GSceneTemplate::init()) return false;
  resources()->initResourceMapping();

  auto* hub = GGameMgr::getInstance();
  hub->sceneInit = this;
  const auto screen = engine::Director::visibleSize();
  // The smaller ratio wins, so the whole design area fits. A 1920x1080 screen gives 1.5 here; on
  // mobile the classic scale is min(2.4, 1.8) * 1.4 = 2.52.
  UITools::setQuorinScale(fitInto(screen, 1280, 720));
  Screen::classicScale = Screen::mobile ? fitInto(screen, 800, 600) * 1.4f : 1;
  engine::Textures::prefersFine = Screen::classicScale > 1;

  GSET::StringConfigMgr::getInstance()->read();
  addPictures();
  startNetwork();
  progressTimer_.setTimer(progressPeriod);
  routeTimer_.setTimer(routePeriod);
  return true;
}

void GSceneInit::addPictures() {
  const auto screen = engine::Director::visibleSize();
  auto ground = engine::Layout::create();
  ground->setContentSize(screen);
  ground->setBackgroundSolid(true);
  addChild(ground);

  auto picture = engine::Sprite::create("HelloWorld_0.png");
  // An empty sprite stands in for a missing picture, because the logo and the bar are attached to
  // it below.
  if (!picture) picture = engine::Sprite::create();
  picture->setPosition(engine::Director::visibleOrigin() + engine::Vec2{screen.width / 2, screen.height / 2});
  picture->setScale(UITools::getQuorinScale());
  addChild(picture, 0, 1000);
  const auto size = picture->getContentSize();

  if (auto logo = engine::Sprite::create("preUI/logo/bg_20000.png")) {
    logo->setAnchorPoint({0.5f, 1});
    logo->setPosition(size.width / 2, size.height);
    picture->addChild(logo, 100);
  }

  auto bar = LoadingBar::create();
  bar->setAnchorPoint({0, 0});
  // Centred in the picture's own coordinates and cut to a whole number: widths of 1280 and 600
  // give x = 340.
  bar->setPosition(static_cast<int>((size.width - bar->getContentSize().width) / 2), barBottom);
  bar->onFinish = [this] { onLoadingFinish(); };
  picture->addChild(bar, 10);
  bar_ = bar;
}

void GSceneInit::startNetwork() {
  GBASE::GRand::seed();
  GNET::netInitialize();
  network()->openRoute();
  resources()->loadServerResource([this] { routeCheckCbk(); });
}

void GSceneInit::routeCheckCbk() {
  // Set before the index is requested, since indexCheckCbk starts no resources without it.
  routeReady_ = true;
  resources()->loadIndexResource([this](bool ok, bool changed) { indexCheckCbk(ok, changed); });
}

// Neither result is looked at, so loading goes on after a failed index too.
void GSceneInit::indexCheckCbk(bool /*ok*/, bool /*changed*/) {
  indexReady_ = true;
  if (!routeReady_) return;
  resources()->loadDefaultRoleResource();
  resources()->loadBgResource();
}

void GSceneInit::updateScenes(float dt) {
  // The exchange empties login_ while handing the scene over, and the return skips all other work
  // of this frame.
  if (login_) return changeScene(std::exchange(login_, nullptr));
  GASSIST::GDelaySocketEvent::getInstance()->update();
  network()->update(dt);
  resources()->update(dt);
  if (progressTimer_.update(dt)) showProgress();
  bar_->update(dt);
  // The timer is asked first, so its period restarts even when the channel is busy; only an idle
  // channel is opened again.
  if (routeTimer_.update(dt) && network()->state() == GNET::ChannelIdle) network()->openRoute();
}

void GSceneInit::showProgress() {
  int downloadDone = 0, downloadTotal = 0, decodeDone = 0, decodeTotal = 0;
  // With the index there and nothing left to do, polling stops, but this call still passes its
  // counts on.
  if (resources()->getProgress(downloadDone, downloadTotal, decodeDone, decodeTotal) <= 0 && indexReady_) {
    progressTimer_.killTimer();
  }
  checkLoading(downloadDone, downloadTotal, decodeDone, decodeTotal);
  // Comes after checkLoading so that the waiting text replaces the tip set there.
  if (resources()->isStartOverdue()) {
    showTip("on_waiting_for_server");
  } else if (!indexReady_) {
    bar_->setTips("");
  }
}

void GSceneInit::showTip(const char* key) { bar_->setTips(GSET::StringConfigMgr::getInstance()->getPreString(key)); }

void GSceneInit::checkLoading(int downloadDone, int downloadTotal, int decodeDone, int decodeTotal) {
  if (!routeReady_ || !indexReady_) return;
  const auto show = [this](int done, int total, const char* tipKey) {
    // While the start is pending, a finished total of 200 is shown as 198, which keeps the bar
    // from filling and ending the scene early.
    const float most = static_cast<float>(total) * (resources()->isStartPending() ? mostWhilePending : 1);
    bar_->setSmoothProgress(std::min(static_cast<float>(done), most), static_cast<float>(total));
    showTip(tipKey);
  };
  // Downloads go before decoding: 3 of 10 downloads and 1 of 4 decodings show 3 of 10. With
  // neither wanted, the bar goes to 100 of 100.
  if (downloadTotal >= 1)
    show(downloadDone, downloadTotal, "on_init_downloading");
  else if (decodeTotal < 1)
    show(100, 100, "on_loading");
  else
    show(decodeDone, decodeTotal, "on_init");
}

void GSceneInit::onLoadingFinish() {
  GControllerSettingMenu::getInstance()->delayReadGood();
  login_ = Family::current().createLoginScene();
}

}  // namespace GGAME
