// What every window of the running game does: it opens, comes to the front, keeps input from the map, and closes.
#pragma once

#include <optional>

#include "ui/common/LaidOut.h"

namespace GGAME {

class WindowFrame : public LaidOut {
 public:
  using LaidOut::LaidOut;

  virtual void openView();  // closes it when it is open
  void showView();          // in front of the others
  virtual void closeView();
  virtual void updateTitle(int /*page*/) {}  // turns to it, in a window that has pages

 protected:
  struct Setup {
    std::string layout;             // below the family's folder; a node named "close" in it closes the window
    engine::Vec2 anchor{0, 1};      // this point of the window ..
    engine::Vec2 at{0.5f, 0.5f};    // lies at this share of the screen,
    engine::Vec2 offset{};          // moved by so many points of the layout
    bool escape = true;             // closes it
    std::optional<bool> draggable;  // else as the family's windows are
  };
  /// Loads the layout, scales and places the window, and hides it. Texts made later are sharpened by their maker.
  bool build(const Setup& setup);
  /// As near to there as it can be with all of it on the screen.
  void placeAt(engine::Vec2 position);

  virtual void onShown() {}
  virtual void onClosed() {}
};

}  // namespace GGAME
