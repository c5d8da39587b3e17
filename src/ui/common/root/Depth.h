// What lies over what in a running game, in every family: from the ground up.
#pragma once

namespace GGAME {

struct Depth {
  enum {
    TapCatcher,  // hears of the taps that nothing else has taken
    Readout,     // ping and position
    Death,       // beneath the HUD, which stays usable
    Trade,       // the classic one, which keeps input from what lies beneath it
    Hud,
    Window,
    NpcPage,  // a small one, over the window that it belongs to
    Tip,
    TouchIcon,  // a skill under a finger
    Map,
    PopUp,    // what belongs to a window, and covers it
    Notice,   // greets the player
    Leaving,  // covers all that is going
    LostLine,
    Dialog,   // also says why the player was thrown out
    Carrier,  // of goods on their way from one cell to another
    Loading
  };
};

}  // namespace GGAME
