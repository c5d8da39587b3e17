// What can be done with the player whom one has chosen. It is about them until it closes, whoever is the target by
// then.
#pragma once

#include <span>

#include "widget/menu/GDialogListPopMenu.h"

namespace GCORE {
class GPlayerRemote;
}

namespace GGAME {

class PlayerMenu : public GDialogListPopMenu {
 public:
  struct Offer {
    const char* textKey;
    void (*run)(GCORE::GPlayerRemote& player);
  };

  bool init(std::span<const Offer> offers);  // which are kept by whoever gives them
  void openFor(const std::string& player, engine::Vec2 own);
  void update(float dt) override;

 private:
  GCORE::GPlayerRemote* player() const;  // null once they have left

  std::string name_;
};

}  // namespace GGAME
