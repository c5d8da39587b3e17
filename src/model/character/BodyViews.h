// The three windows that share the positions of one body.
#pragma once

#include "model/Notified.h"

namespace GMODEL {

struct PositionRange {
  int first, count;
  constexpr bool holds(int position) const { return position >= first && position < first + count; }
};
inline constexpr PositionRange zodiacPositions{14, 12}, starPositions{32, 6};

/// Only windows that are played by touch mark what was chosen.
class ChooseNotify : public Notify {
 public:
  virtual void setChooseState(int /*position*/, bool /*on*/) {}
  virtual bool isChooseState(int /*position*/) { return false; }
  virtual void clearChooseState() {}

 protected:
  ~ChooseNotify() = default;
};

/// `View` is what all three are, `MainView` the one that has the positions outside both ranges.
template <class View, class MainView>
class BodyViews {
 public:
  Notified<MainView> propertyNotify;
  Notified<View> zodiacNotify, starNotify;

  void setChooseState(int position, bool on) {
    if (position < 0) return tellAll([=](View& view) { view.setChooseState(position, on); });
    if (View* view = viewOf(position)) view->setChooseState(position, on);
  }
  bool isChooseState(int position) {
    return position >= 0 && viewOf(position) && viewOf(position)->isChooseState(position);
  }
  void clearChooseState() {
    tellAll([](View& view) { view.clearChooseState(); });
  }

 protected:
  View* viewOf(int position) const {
    if (zodiacPositions.holds(position)) return zodiacNotify.get();
    return starPositions.holds(position) ? starNotify.get() : propertyNotify.get();
  }
  void tellAll(auto tell) {
    for (View* view : {static_cast<View*>(propertyNotify.get()), starNotify.get(), zodiacNotify.get()})
      if (view) tell(*view);
  }
};

}  // namespace GMODEL
