// Gives a skill one of sixteen keys, or none.
#pragma once

#include "engine/scene/sprite.h"
#include "engine/ui/text.h"
#include "ui/common/WindowFrame.h"

namespace GGAME {

/// Codes 1 to 8 are F1 to F8, 11 to 18 the same behind `control`. Others have no name.
std::string skillKeyName(int code, const std::string& control);

class SkillKeyDialog : public WindowFrame {
 public:
  using WindowFrame::WindowFrame;
  bool init() override;
  void updateInfo(engine::SpriteFrame* icon, const std::string& name, int key);

 private:
  void onShown() override;
  void addCell(int number);
  void choose(int code);
  void listenerSure() { choose(0); }
  void listenerQuit();

  engine::Sprite* icon_ = nullptr;
  engine::Text *name_ = nullptr, *key_ = nullptr;
  std::vector<std::pair<int, Widget*>> marks_;  // with the codes of their cells
  int chosen_ = 0;
};

}  // namespace GGAME
