// What the game asks of the interface that is running, whatever its family.
#pragma once

#include <functional>
#include <string>

#include "base/Running.h"
#include "engine/base/types.h"
#include "widget/SkillPad.h"

namespace GGAME {

class DualJoyStick;
class JoyStick;
class TipBuilder;

/// What a key opens, closes or does. Leave goes back to the heroes, Exit ends the program.
enum class Shortcut { Bag, SortBag, Role, Skills, Guild, Trade, Map, Settings, GM, Leave, Exit };
/// Where NPCs talk: one page of each can be open.
enum class NpcSlot { Main, PopUp, Treasure };
/// Windows that are made late, and that their model needs before anybody has opened them.
enum class LateWindow { Consignment, RemoteRole, Settings };

/// The root of each family derives from it, enters before it builds its windows, and overrides what it has.
/// Without a root the calls do nothing.
class UIRoot : public Running<UIRoot> {
 public:
  virtual ~UIRoot() = default;

  // Every family
  virtual void setLoading(bool /*shown*/) {}  // the spinner over everything
  virtual void showAdvert(const std::string& /*text*/) {}
  virtual void removeAdvert() {}
  virtual void showDeath(const std::function<void()>& /*onRevive*/) {}
  virtual void hideDeath() {}
  virtual void setLeaving(bool /*waits*/) {}  // until the server lets the hero go
  virtual void setLineLost(bool /*lost*/) {}  // until it has been taken up again
  /// Before something opens or changes without the player's doing, and whenever a window with goods closes. What he
  /// holds goes back, and the click or the finger that is on its way with it does nothing.
  virtual void emptyHand() {}
  virtual void onShortcut(Shortcut /*shortcut*/) {}
  virtual void closeTip() {}  // about what the pointer is on
  virtual void openNpcPage(NpcSlot /*slot*/, const std::string& /*title*/, unsigned short /*npc*/,
                           const std::string& /*content*/) {}
  virtual void closeNpcPage(NpcSlot /*slot*/) {}

  // Touch and desktop
  virtual void startCompass(int /*end*/) {}          // on the main page
  virtual void startTreasureGoods(int /*goods*/) {}  // on the treasure page
  virtual void prepare(LateWindow /*window*/) {}     // makes it, hidden; it registers with its model
  /// The key is -1 for a skill that has none.
  virtual void openSkillKeyDialog(engine::SpriteFrame* /*icon*/, const std::string& /*name*/, int /*key*/) {}
  virtual TipBuilder* createTipDialog() { return nullptr; }  // the one tip about goods or a skill
  virtual void closeTipDialog() {}
  virtual void updateLobalZOrder(engine::Node* /*window*/) {}  // raises it above the others
  virtual void closeViewUpdateLobalZOrder() {}                 // a window was closed

  // Classic. A dialog takes the place of the one of its kind before it.
  virtual void appendDialog(engine::Node* /*dialog*/) {}
  virtual void appendInputDialog(engine::Node* /*dialog*/) {}
  /// Asks the player for a text; the answer goes to the scripts with the first three.
  virtual void askNpcInput(int /*npc*/, const std::string& /*title*/, const std::string& /*command*/,
                           const std::string& /*prompt*/) {}

  // Touch and classic touch
  virtual JoyStick* getJoyStick() { return nullptr; }
  virtual DualJoyStick* getDualStick() { return nullptr; }
  virtual void switchJoyStick(bool /*dual*/) {}
  virtual void fitNotch(bool /*on*/, int /*offset*/) {}

  virtual SkillPad& skillPad() {
    static SkillPad none;
    return none;
  }
};

}  // namespace GGAME
