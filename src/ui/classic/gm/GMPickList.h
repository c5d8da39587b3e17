// The list that the game master picks a name from. It serves one button after the other.
#pragma once

#include "widget/scroll/GScrollViewCycleList.h"

namespace GGAME {

class GMPickList : public engine::Layout {
 public:
  /// What the list remembers for each button.
  struct Choices {
    std::vector<std::string> names;
    int selectedRow = 0;
    std::optional<float> scrollPosition{};
  };
  static constexpr engine::Color4B nameColor{255, 255, 198, 255};
  static constexpr const char* fieldPicture = "ui/game_main/attr_menu/ic_scale_shadow.9.png";
  static constexpr engine::Rect fieldInsets{2, 2, 46, 46};

  static engine::RefPtr<GMPickList> create(engine::Size size) { return engine::create<GMPickList>(size); }
  using Layout::init;
  bool init(engine::Size size);
  /// The choices have to live as long as the list.
  void open(Choices& choices, std::function<void(const std::string& name)> chosen);

 private:
  void showRow(Widget* row, int index) const;
  void onButtonClickTitle(const Widget* row);

  GScrollViewCycleList* view_ = nullptr;
  Choices* choices_ = nullptr;
  std::function<void(const std::string&)> chosen_;
};

}  // namespace GGAME
