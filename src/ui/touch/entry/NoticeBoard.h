// The login view's notices: four tabs of lines. It opens by itself when there is news.
#pragma once

#include <array>
#include <functional>

#include "engine/ui/scrollview.h"

namespace GGAME {

class NoticeBoard {
 public:
  /// A layout without the panel has no notices.
  NoticeBoard(engine::Node* root, std::function<void()> onClose);
  void hide();  // and the button that shows it

 private:
  static constexpr size_t tabCount = 4;
  struct Tab {
    engine::Widget* button = nullptr;
    engine::ScrollView* lines = nullptr;
  };
  using Texts = std::array<std::string, tabCount>;

  static bool isNews(const Texts& texts);
  void fill(const Texts& texts);
  void chooseNotice(size_t index);
  static void updateNoticeScrollView(engine::ScrollView* view);

  engine::Widget* panel_ = nullptr;
  engine::Widget* opener_ = nullptr;
  std::array<Tab, tabCount> tabs_;
};

}  // namespace GGAME
