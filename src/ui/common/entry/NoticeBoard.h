// The login view's notices: four tabs of lines. It opens by itself when there is news.
#pragma once

#include <array>

#include "engine/ui/scrollview.h"
#include "ui/common/Look.h"

namespace GGAME {

class NoticeBoard {
 public:
  /// A layout without the panel has no notices.
  NoticeBoard(engine::Node* root, const Look& look);
  bool isOpen() const { return panel_ && panel_->isVisible(); }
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
  void updateNoticeScrollView(engine::ScrollView* view) const;

  const float fontSize_, lineGap_;
  engine::Widget* panel_ = nullptr;
  engine::Widget* opener_ = nullptr;
  std::array<Tab, tabCount> tabs_;
};

}  // namespace GGAME
