// The bar along the bottom of the classic desktop: buttons, belt, chat, and the hero's state.
#pragma once

#include "engine/scene/layer.h"
#include "engine/ui/button.h"

namespace CE {
class GLableOutline;
}
namespace GCORE {
class GMap;
class UISprite;
}  // namespace GCORE

namespace GGAME {

class BagTips;
class BarBelt;
class BarChat;
class BarTips;
class GBloodCtrl;
class GStateCtrl;

// The parts are null until init has run, and most methods use them unchecked, so init must succeed
// before anything else is called.
class GDlgMainGuide : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;
  // Also tells others whether a point belongs to the bar; it does not stop or mark the event.
  bool captureMouseEvent(engine::MouseEvent* event);
  void clearDisplay() { showHero(false); }  // of what belongs to the hero who leaves
  void showHero(bool shown);

  // Puts goods from the bag on the belt; the result says whether a request was sent.
  bool moveUseGoods(unsigned short beltCell, unsigned short bagCell);
  void onEnterMap(GCORE::GMap* map);
  void updateLocation();
  // Expects an index into the table of mode names.
  void updateAtkMode(unsigned char mode);
  void teamModeOpen(bool on);
  void privateChat(const std::string& name);

  void hideTips();
  void onExitBtnClick();
  void onOutBtnClick();

  GBloodCtrl* blood = nullptr;
  GStateCtrl* state = nullptr;
  BagTips *rightTips = nullptr, *leftTips = nullptr;

 private:
  // Anchored at its lower edge; anchorX is 0 for the left, 1 for the right and 0.5 for the middle.
  GCORE::UISprite* addPiece(const std::string& name, engine::Vec2 at, float anchorX, int z);
  void addGround();
  void addLabels();
  void addPassingTips();
  void addButtons();
  void addStateTips();

  void onMouseDown(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);

  GCORE::UISprite *left_ = nullptr, *right_ = nullptr, *top_ = nullptr;
  CE::GLableOutline *location_ = nullptr, *mode_ = nullptr;
  // Kept apart from the other buttons because teamModeOpen changes its pictures.
  engine::Button* team_ = nullptr;
  BarBelt* belt_ = nullptr;
  BarChat* chat_ = nullptr;
  BarTips* tips_ = nullptr;
  // Kept so that updateLocation can rebuild the line when only the cell changes.
  std::string mapName_;
};

}  // namespace GGAME
