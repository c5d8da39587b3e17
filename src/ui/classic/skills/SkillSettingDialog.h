// Gives a skill one of sixteen keys, or none. It takes all of the mouse until it is confirmed.
#pragma once

#include <functional>
#include <vector>

#include "engine/scene/layer.h"
#include "world/skills/SkillId.h"

namespace GGAME {

std::string shortcutPictureName(SkillKey key);  // "f1", "cf8"; "" for what is no key

class SkillSettingDialog : public engine::Layer {
 public:
  static engine::RefPtr<SkillSettingDialog> create() { return engine::create<SkillSettingDialog>(); }
  bool init() override;

  void show(unsigned short skillId, SkillKey key);  // not for an unknown skill
  void close();                                     // the chosen key holds from now on

  std::function<void()> onOpen;
  std::function<void(bool keysChanged)> onClose;

 private:
  struct KeyButton {
    SkillKey key;
    engine::Sprite* sprite;
  };

  void addKey(SkillKey key, engine::Vec2 place);
  const KeyButton* keyAt(engine::Vec2 world) const;
  void showSelected(SkillKey key);
  void giveKey() const;
  void onMouseDown(engine::Vec2 world);
  void onMouseUp(engine::Vec2 world);

  unsigned short skillId_ = 0;
  SkillKey openingKey_ = SkillKeyNone, selectedKey_ = SkillKeyNone;
  bool pressed_ = false;  // the click that has opened it is none of its own
  engine::Sprite *ground_ = nullptr, *icon_ = nullptr, *confirm_ = nullptr;
  engine::Label* title_ = nullptr;
  std::vector<KeyButton> keys_;
};

}  // namespace GGAME
