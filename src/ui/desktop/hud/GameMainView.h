// The HUD for mouse and keyboard: a bar along the foot with the globes, the chat, the belt and small buttons.
#pragma once

#include "engine/ui/loadingbar.h"
#include "ui/common/hud/Hud.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

// Declared only by name, since this header holds nothing but pointers to them.
class ChatHistory;
class ChatInput;
class SmallMapView;

class GameMainView : public Hud {
 public:
  static engine::RefPtr<GameMainView> create() { return engine::create<GameMainView>(); }

  GameMainView() : Hud(desktopLook) {}
  bool init() override;
  void update(float dt) override;

  void openSkill() override;
  void openSmallMap() override;
  // No override, unlike its neighbours, but public like them, so that the buttons table can take
  // its address.
  void openTeam();

  // PanelNotify
  void setLevel(const std::string& level, const std::string& tip) override;
  void setExp(unsigned value, unsigned max, const std::string& tip) override;
  void setWeight(int value, int max, const std::string& tip) override;
  void setAtkMode(const std::string& name) override { mode_->setString(name); }
  void setLocation(const std::string& map, const std::string& cell) override;
  // The first argument is not shown; the clock takes the finished text.
  void notifyTime(int, const std::string& clock) override { clock_->setString(clock); }
  void onTeamModeChanged(bool open) override { teamMark_->setVisible(open); }
  // Hiding it also halts its animation, because update returns early for an invisible fling.
  void notifyGuildFling(bool on) override { fling_->setVisible(on); }
  void privateChat(const std::string& beginning) override;
  void getInputText(std::string& out) override;

 private:
  using TipText = std::function<std::string()>;

  // Has to run before bindTips, which attaches tips to expBar_ and weightBar_.
  void findParts();
  void bindButtons();
  void bindFilters();
  void bindTips();
  void addChatInput();
  bool say(const std::string& line);
  void addPanels();
  void animateGlobe(const std::string& name);
  static UITools::HoverCallback tipAbove(TipText text);
  void onKeyPressed(int key);

  // The widgets below are plain pointers into the HUD's tree, null until init has found or made
  // them.
  SmallMapView* smallMap_ = nullptr;
  engine::Text *level_ = nullptr, *mode_ = nullptr, *location_ = nullptr, *clock_ = nullptr;
  engine::LoadingBar *expBar_ = nullptr, *weightBar_ = nullptr;
  // The latest tips from the model; they are read when the mouse comes over the level or a bar.
  std::string levelTip_, expTip_, weightTip_;
  Node* teamMark_ = nullptr;
  engine::ImageView* fling_ = nullptr;  // pulses on the guild's button
  int flingFrame_ = 0;
  // Seconds since the fling's picture last changed; set to 0 at each change.
  float flingElapsed_ = 0;
  ChatInput* input_ = nullptr;
  ChatHistory* chatLines_ = nullptr;
};

}  // namespace GGAME
