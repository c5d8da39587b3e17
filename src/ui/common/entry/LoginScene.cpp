/*
 * Holds the login view and, frame by frame, drives what the login needs: network, resources,
 * sound, the login model and the view, in this order. While no login server is known and the
 * channel is idle, it asks for the route again every two seconds or so.
 */
#include "ui/common/entry/LoginScene.h"

#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "net/GNetWorkMgr.h"
#include "res/GResMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/common/entry/LoginView.h"

namespace GGAME {

constexpr int serverListPeriod = 2000;  // ms

bool LoginScene::init(engine::RefPtr<LoginView> view) {
  if (!GSceneTemplate::init() || !view) return false;
  addChild(view);
  view_ = view;
  GRES::GTzFloorVoiceMgr::getInstance()->playBackgroundVoice("log-in-long2.mp3");
  serverListTimer_.setTimer(serverListPeriod);
  view->openLogin();
  return true;
}

std::vector<std::string> LoginScene::picturesToCome() const {
  return {view_->look.file("main/role/RoleScene.json"), "csbMobile/main/role"};
}

void LoginScene::updateScenes(float dt) {
  auto* network = GNET::GNetWorkMgr::getInstance();
  network->update(dt);
  const bool hasServer = !network->config().loginServers.empty();
  // The timer stands first in the condition, so it runs on in every frame, whatever the network
  // does.
  if (serverListTimer_.update(dt) && network->state() == GNET::ChannelIdle && !hasServer) network->openRoute();
  GRES::GResMgr::getInstance()->update(dt);  // the first time the music has to be fetched
  GRES::GTzFloorVoiceMgr::getInstance()->update(dt);
  GMODEL::ModelManager::getInstance()->getLoginModel()->update(dt);
  view_->update(dt);
}

}  // namespace GGAME
