// The first scene: shows how far the resources are, then gives way to the login scene.
#pragma once

#include "base/GSimpleTimer.h"
#include "scene/Family.h"

namespace GGAME {

class LoadingBar;

class GSceneInit : public GSceneTemplate {
 public:
  static engine::RefPtr<GSceneInit> create() { return engine::create<GSceneInit>(); }
  ~GSceneInit() override;
  bool init() override;
  void updateScenes(float dt) override;

  /// Shows the pipeline's progress: downloads done and wanted, decodings done and wanted.
  void checkLoading(int downloadDone, int downloadTotal, int decodeDone, int decodeTotal);
  void routeCheckCbk();  // the server list has come, or won't
  void indexCheckCbk(bool ok, bool changed);
  void onLoadingFinish();

 protected:
  std::vector<std::string> picturesToCome() const override { return Family::current().firstPictures; }

 private:
  void addPictures();
  void startNetwork();
  void showProgress();
  void showTip(const char* key);

  GASSIST::GSimpleTimer progressTimer_, routeTimer_;
  LoadingBar* bar_ = nullptr;
  engine::RefPtr<GSceneTemplate> login_;  // built a frame before it is shown: both at once would be a dear frame
  bool routeReady_ = false, indexReady_ = false;
};

}  // namespace GGAME
