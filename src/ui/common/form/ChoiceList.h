// A list of texts that drops from a box. Choosing one closes it, and so does a touch anywhere else.
#pragma once

#include "ui/common/LaidOut.h"

namespace GGAME {

class GScrollViewCycleList;

class ChoiceList : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;

  void setData(std::vector<std::string> entries);
  const std::vector<std::string>& entries() const { return entries_; }
  /// Marks this row and brings it to the top, as far as the rows below it allow.
  void locationSelectIndex(int index);
  /// Below the box, or above it where the screen ends. It keeps its mark, and the place to which it was scrolled.
  void openAt(engine::Node* box);
  void close();
  void keepTouchesBeside() { beside_->setSwallowTouches(true); }  // else they also do what they would without it

  std::function<void(int index)> onListenerSelect;

 private:
  void showRow(Widget* row, int index) const;
  void listenerChoose(Widget* row);

  std::vector<std::string> entries_;
  int current_ = 0;
  float rowHeight_ = 0, maxHeight_ = 0, rim_ = 0;
  Widget *beside_ = nullptr, *ground_ = nullptr;
  GScrollViewCycleList* rows_ = nullptr;
};

}  // namespace GGAME
