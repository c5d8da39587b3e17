// The root of the windows of a running game: it makes them, stacks them and lets them find each other.
#pragma once

#include <array>
#include <span>

#include "base/Singleton.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/goods/DragInterface.h"
#include "ui/common/root/WindowId.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"

namespace GGAME {

class AdvertCurtain;
class DeathCurtain;
class Hud;
class InputDialog;
class LeavingCurtain;
class LostLine;
class MessageDialog;
class NpcFrame;
class QuestionDialog;
class TipView;
struct TipStyle;

struct WindowMaker {
  WindowId id;
  engine::RefPtr<WindowFrame> (*make)();
};
template <class Window>
engine::RefPtr<WindowFrame> makeWindow() {
  return Window::create();
}

/// A part or a window whose layout can't be loaded is logged and left out; the rest goes on.
class GameRoot : public engine::Widget, public UIRoot, public Dialogs {
 public:
  static GameRoot* running() { return dynamic_cast<GameRoot*>(UIRoot::getInstance()); }  // or null

  GameRoot(const Look& look, std::span<const WindowMaker> makers) : look(look), makers_(makers) {}
  bool init() override;
  void update(float dt) override;

  // Windows. Null: this family has no such window.
  WindowFrame* window(WindowId id);  // makes it if need be
  template <class Window>
  Window* get(WindowId id) {
    return dynamic_cast<Window*>(window(id));
  }
  WindowFrame* existing(WindowId id) const { return windows_[size_t(id)]; }
  void open(WindowId id);  // as the window opens: most close when they are open
  void prepare(LateWindow window) override;
  void updateLobalZOrder(Node* window) override;
  void closeViewUpdateLobalZOrder() override;
  DropCode captureItem(engine::Vec2 point);  // where goods dropped there would land
  bool inAnyView(engine::Vec2 point) { return captureItem(point) != DropCode{}; }  // or on the map?
  bool isBlocked(engine::Vec2 point) const;                                        // by a dialog

  // Dialogs, one of each kind
  void showMessage(Notice notice) override;
  void showQuestion(Question question) override;
  void showPrompt(Prompt prompt) override;
  void withdraw(const void* about) override;
  bool isSpeaking() const override;
  void openSkillKeyDialog(engine::SpriteFrame* icon, const std::string& name, int key) override;

  // The pages of NPCs
  void openNpcPage(NpcSlot slot, const std::string& title, unsigned short npc, const std::string& content) override;
  void closeNpcPage(NpcSlot slot) override;
  void startCompass(int end) override;
  void startTreasureGoods(int goods) override;
  NpcFrame* getNpcFrame() const { return npcFrame_; }

  // Tips
  void showTipInfo(int colorType, const std::string& title, const std::string& body, engine::Vec2 at,
                   engine::Vec2 anchor);
  void closeTip() override;
  TipBuilder* createTipDialog() override;
  void closeTipDialog() override;
  bool isTipDialogVisible() const;
  bool isOnTip(engine::Vec2 point) const;  // of either kind

  // What covers the screen
  void setLoading(bool shown) override;
  void showAdvert(const std::string& text) override;
  void removeAdvert() override;
  void showDeath(const Act& onRevive) override;
  void hideDeath() override;
  void openOutGameLayer();
  void setLeaving(bool waits) override;
  void setLineLost(bool lost) override;
  void emptyHand() override;

  Hud* getHud() const { return hud_; }
  void onShortcut(Shortcut shortcut) override;

  const Look& look;

 protected:
  // What a family says
  virtual void addHud() = 0;       // before the windows
  virtual void addOverlays() = 0;  // after them: tips, and what carries goods

  template <class Part>
  Part* add(const engine::RefPtr<Part>& part, int depth) {
    if (part) addChild(part, depth);
    return part;
  }

  void addTips(const TipStyle& style);

  Hud* hud_ = nullptr;
  Node* carrier_ = nullptr;  // of goods on their way from one cell to another

 private:
  template <class Part>
  Part* addOwn(int depth);
  void keepFromWorld();
  DropCode frontmostAt(engine::Vec2 point, const Node& holder) const;

  const std::span<const WindowMaker> makers_;
  Node* world_ = nullptr;  // holds the windows
  std::array<WindowFrame*, size_t(WindowId::Count)> windows_{};
  int topZ_ = 0;

  TipView* tipView_ = nullptr;
  TipBuilder* tipDialog_ = nullptr;
  MessageDialog* message_ = nullptr;
  QuestionDialog* question_ = nullptr;
  InputDialog* input_ = nullptr;
  NpcFrame* npcFrame_ = nullptr;
  DeathCurtain* death_ = nullptr;
  LeavingCurtain* leaving_ = nullptr;
  LostLine* lostLine_ = nullptr;
  AdvertCurtain* advert_ = nullptr;
  Node* loading_ = nullptr;
};

/// How the windows of one family reach what only its root has.
template <class Root>
struct RootHolder : Singleton<RootHolder<Root>> {
  Root* root() const { return dynamic_cast<Root*>(UIRoot::getInstance()); }  // null outside the game
};

}  // namespace GGAME
