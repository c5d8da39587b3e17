// Makes each classic panel when it is first asked for, hidden, and keeps it.
#pragma once

#include <array>

#include "engine/scene/layer.h"

namespace GGAME {

enum class Panel {
  Bag,
  Property,
  RemoteProperty,
  Zodiac,
  RemoteZodiac,
  Guild,
  Friends,
  Rank,
  Shop,
  Team,
  Stall,
  StallTariff,
  RemoteStall,
  Npc,
  Settings,
  GM,
  Chat,
  SkillSet,
  Trade,  // stands beside the host, beneath all others
  Count
};

class PanelHost : public engine::Layer {
 public:
  engine::Node* existing(Panel id) const { return panels_[size_t(id)]; }

  /// The arguments are those of the constructor. The panel has its scale before its init() runs.
  template <class T, class... Args>
  T* get(Panel id, Args&&... args) {
    if (!existing(id)) {
      const auto made = engine::make<T>(std::forward<Args>(args)...);
      panels_[size_t(id)] = made;
      made->setScale(scaleOf(id));
      made->init();
      adopt(id, made);
    }
    return static_cast<T*>(existing(id));
  }

 protected:
  virtual float scaleOf(Panel /*id*/) const { return 1; }

 private:
  void adopt(Panel id, const engine::RefPtr<engine::Node>& panel);

  std::array<engine::Node*, size_t(Panel::Count)> panels_{};
};

}  // namespace GGAME
