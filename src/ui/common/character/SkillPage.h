// The player's skills, six at a time. A click on one asks for its key.
#pragma once

#include <array>
#include <span>

#include "engine/scene/sprite.h"
#include "engine/ui/text.h"
#include "ui/common/LaidOut.h"

namespace GCORE {
class GSkillBase;
}

namespace GGAME {

/// As large as its parent, whatever the frame; hidden without one.
void showSkillIcon(engine::Sprite* icon, engine::SpriteFrame* frame);

class SkillPage : public LaidOut {
 public:
  static constexpr int rowCount = 6;

  using LaidOut::LaidOut;
  bool init() override;
  void updateSkills(std::span<GCORE::GSkillBase* const> skills, const std::string& pageText);

 private:
  struct Row {
    Widget* button = nullptr;  // holds all the rest
    engine::Sprite* icon = nullptr;
    engine::Text *key = nullptr, *name = nullptr, *level = nullptr, *training = nullptr;
    unsigned short skillId = 0;

    void setSkill(const GCORE::GSkillBase* skill);
    void setShortcut(int code);
    void showIcon(bool pressed);
    void onTouch(int kind);
  };

  std::array<Row, rowCount> rows_;
  engine::Text* pageText_ = nullptr;
};

}  // namespace GGAME
